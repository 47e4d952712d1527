#include "shops/Achievements.h"

#include "ui/Converter.h"

namespace {

using enum Achievement::Goal::Formula;
using enum Achievement::Guard;
using enum Gain;
using S = SavedState;

}

// clang-format off
const Table<Achievement, achievementCount> startAchievements = {{
    // title                sign          ship  goal: start, step, base           reward: first, step
    //     count, level, notice
    //     names: claim, start, reward, step, base
    {"Levels gained",       "levelPoint", 1,    {Multiples, 3, 0, 1},             {Diamonds, 50, 50},   WholeNumber,
           &S::AchievementPlayerLevelProgress, &S::AchievementPlayerLevelLevel, {Never},
           {"ClaimPlayerLevelAchievement", "PlayerLevelStartGoal", "PlayerLevelDiamondsReward"}},
    {"Ticks",               "hourglass",  1,    {Steps, 200.0, 50.f, 2},          {Tokens, 20, 60},     WholeNumber,
           &S::AchievementTickProgress, &S::AchievementTicksLevel, {OnceAGoal, "Tick", &S::TickAhicevementReady},
           {"ClaimTickachievement", "TickStartGoal", "TickTokenReward", "TicksExponent"}},
    {"Quorbs made",         "quorb",      1,    {Powers, 1e9f, 1e10f, 1e10f},     {LevelPoints, 1},     TwoDecimals,
           &S::AchievementQuorbProgress, &S::AchievementQuorbsLevel, {OnceAGoal, "Quorb", &S::QuorbAchievementReady},
           {"ClaimQuorbAchievement", "QuorbsStartGoal", "QuorbsLPReward", "QuorbsGrowthExponent", "QuorbsExponent"}},
    {"Mod points won",      "modPoint",   3,    {Powers, 10.f, 1.f, 5.f},         {Diamonds, 100},      TwoDecimals,
           &S::AchievementMPProgress, &S::AchievementMPLevel, {EachTime, "MP"},
           {"ClaimMPAchievement", "MPStartGoal", "MPDiamondsReward", "MPGrowthExponent", "MPExponent"}},
    {"Shards mined",        "shard",      5,    {Powers, 100.f, 1.f, 5.f},        {Diamonds, 150},      TwoDecimals,
           &S::AchievementShardProgress, &S::AchievementShardsLevel, {EachTime, "Shard"},
           {"ClaimShardAchievement", "ShardStartGoal", "ShardDiamondsReward", "ShardGrowthExponent", "ShardExponent"}},
    {"Generators bought",   "generators", 1,    {Steps, 100.f, 50.f, 3},          {Diamonds, 50},       WholeNumber,
           &S::AchievementManualGenProgress, &S::AchievementManualGenLevel,
           {OnceAGoal, "Manual Generator", &S::ManualGenAchievementReady},
           {"ClaimManualGenAchievement", "ManualGenStartGoal", "ManualGenDiamondReward", "ManualGenExponent"}},
    {"Tech upgrades bought", "chip",      2,    {Steps, 50, 10, 2},               {Tokens, 30, 20},     WholeNumber,
           &S::AchievementTechUpsProgress, &S::AchievementTechUpsLevel, {OnceAGoal, "Tech Upgrade", &S::TechUpgAchievemenReady},
           {"ClaimTechUpsAchievement", "TechUpsStartGoal", "TechUpsTokenReward", "TechUpsAdditive"}},
    {"Automations bought",  "loadout",    4,    {Steps, 10, 0, 1},                {Tokens, 50, 20},     WholeNumber,
           &S::AchievementAutomationProgress, &S::AchievementAutomationsLevel, {EachTime, "Automation"},
           {"ClaimAutomationAchievement", "AutomationStartGoal", "AutomationTokenReward"}},
    {"Mining operations",   "operation",  5,    {Multiples, 25, 0, 2},            {Diamonds, 100},      WholeNumber,
           &S::AchievementOperationsProgress, &S::AchievementOperationsLevel, {EachTime, "Operations"},
           {"ClaimOperationAchievement", "OperationsStartGoal", "OperationsReward"}},
    {"Modifier levels bought", "loop",    3,    {Steps, 250, 20, 1},              {LevelPoints, 3},     WholeNumber,
           &S::AchievementLoopModProgress, &S::AchievementLoopModsLevel, {OnceAStart, "Loop Mods"},
           {"ClaimLoopModsAchievement", "LoopModsStartGoal", "LoopModsReward"}},
    {"Tokens from the bank", "token",     1,    {Multiples, 50, 0, 1.3f},         {Tokens, 40, 40},     TwoDecimals,
           &S::AchievementBankClaimProgress, &S::AchievementBankClaimLevel, {OnceAStart, "Bank Claim"},
           {"ClaimBankClaimAchievement", "BankClaimStartGoal", "BankClaimReward", nullptr, "BankClaimExponent"}},
    {"Research points won", "research",   6,    {Powers, 1000.f, 1.f, 5.f},       {Tokens, 300, 20},    TwoDecimals,
           &S::AchievementResearchPointsProgress, &S::AchievementResearchPointsLevel, {OnceAStart, "Research"},
           {"ClaimResearchAchievement", "ResearchStartGoal", "ResearchTokensReward", "ResearchGrowthExponent",
            "ResearchExponent"}},
    {"Academy points won",  "academy",    7,    {Rounded, 100, 0.5f, 3.f},        {Tokens, 500, 35},    WholeNumber,
           &S::AchievementAcademyPointsProgress, &S::AchievementAcademyPointsLevel, {OnceAStart, "AP"},
           {"ClaimAcademyPointsAchievement", "AcademyPointsStartGoal", "AcademyPointsReward",
            "AcademyPointsGrowthExponent", "AcademyPointsExponent"}},
    {"Projects built",      "material",   7,    {Steps, 3, 1, 1},                 {Diamonds, 200},      WholeNumber,
           &S::AchievementConstructionProgress, &S::AchievementProjectsLevel, {OnceAGoal, "Projects", &S::ProjectsAchievementReady},
           {"ClaimProjectsAchievement", "ProjectsStartGoal", "ProjectsReward"}},
    {"Gear levels gained",  "unit",       7,    {Steps, 50, 100, 1},              {LevelPoints, 1},     WholeNumber,
           &S::AchievementGearProgress, &S::AchievementGearLevel, {OnceAGoal, "Gear", &S::GearAchievementReady},
           {"ClaimGearAchievement", "GearStartGoal", "GearReward"}},
    {"Quorbmas gifts",      "gift",       1,    {Steps, 26, 0, 1},                {Tokens, 500},        WholeNumber,
           &S::AchievementGiftsCollected, nullptr, {Never},
           {"ClaimQuorbmasAchievement", "QuorbmasStartGoal", "QuorbmasReward"}},
}};
// clang-format on
