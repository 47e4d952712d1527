#include "persistence/Resets.h"

#include "mechanisms/SavedFields.h"

#include <algorithm>
#include <ranges>
#include <stdexcept>

namespace {

enum Fate {
    Stays,
    Clear, // 0, false or empty, until the reset gives what the new one begins with
    Moved, // the last loop or construction takes what this one had
    Set,   // by the reset before the table is applied
};

// The first pattern that fits holds. A new game needs no table: it keeps only what has been seen.
// clang-format off
constexpr struct Fates {
    std::string_view fields;
    Fate loop, construction;
} fates[] = {
    // What has been seen, the clock and the settings
    {"*Tutorial* ShipIntro* ReachedLevel1 FirstMK?Bought First*Open First*Done First*Active FirstArcadeUnlock "
     "OutpostBuilt PersonnelBuilt AcademyAfterP* AcademyFirstP* AfterFirst*",                    Stays, Stays},
    {"LastCheckFailed LoadTimeSuccess TimeOfSave AdCountersResetTime FirstTimeOpened PlayTime*", Stays, Stays},
    {"NewPlayerBool Username PlayerFileID NetworkErrorStrings AutoBackup PrivacyPolicyAccepted", Stays, Stays},
    {"MuteVolume MuteMusic FPSSetting DimScreenSetting *Sorting *AutoToggle LMCostIndicators ModTreeIsZoomedOut", Stays, Stays},

    // The player, who begins with the first level
    {"PlayerLevel CurrentXP GoalXP AvailableLPLevels CurrentSpendLPLevels NeededSpendLPLevels LPMultiplierFlatAmount "
     "LP*BonusLevel",                                                                            Stays, Clear},

    // Balances
    {"Quorbs Shards ResearchPoints ModPointsToBeGained",                                         Clear, Clear},
    {"ModPoints",                                                                                Set,   Clear},
    {"AcademyPoints",                                                                            Stays, Clear},
    {"Diamonds AdTokens ArcadePoints",                                                           Stays, Stays},

    // Statistics of the loop
    {"QuorbGeneratorsMK*LastLoop",                                                               Set,   Stays},
    {"MissionsCompletedLastLoop",                                                                Set,   Set},
    {"Tech*LastLoop *LoopsLastLoop ModPointsLastLoop StudiesLastLoop NewSMOperationsLastLoop",   Set,   Clear},
    {"ResearchScientistsLastLoop ResearchEquipmentRatingLastLoop ResearchQuantumTechLastLoop",   Set,   Clear},
    {"SMOp*",                                                                                    Stays, Stays}, // of earlier saves
    {"*LastLoop",                                                                                Moved, Clear},
    {"StudiesThisLoop MissionsCompletedThisLoop NewSMOperationsThisLoop",                        Set,   Clear},
    {"MK?UnlockedThisLoop ModPointsThisLoop ResearchQuantumTechThisLoop",                        Stays, Clear},
    {"*ThisLoop",                                                                                Clear, Clear},

    // Statistics of the construction, and for all time
    {"Ticks*Construction Studies*Construction MissionsCompleted*Construction QuorbGeneratorsMK*Construction", Stays, Stays},
    {"LoopModLevelsLastConstruction",                                                            Stays, Set},
    {"ModPointsThisConstruction LoopResetsPerformedThisConstruction ResearchScientistsThisConstruction "
     "ResearchEquipmentRatingThisConstruction ResearchQuantumTechThisConstruction",              Set,   Clear},
    {"OuroborosPoints* DNAPoints* TotalLoops*",                                                  Stays, Stays}, // nothing earns them
    {"*ThisConstruction *ThisCR",                                                                Stays, Clear},
    {"*LastConstruction *LastCR",                                                                Stays, Moved},
    {"ModPointsAllTime LoopResetsPerformedAllTime",                                              Set,   Stays},
    {"*AllTime*",                                                                                 Stays, Stays},

    // Shops, gifts and the arcade
    {"*AdCount BoosterAd* BankedTokens ATU*Level Tier?TokensUnlocked DU*Level *CardPurchased IS*Level", Stays, Stays},
    {"AccountCreatedReward CheckOutOtherGamesReward TalkToUsOnDiscordReward",                    Stays, Stays},
    {"Claim Daily* FirstDailyTime *Claims S2ED ALMT HT1 QuorbmasCompleted CM*",                  Stays, Stays},
    {"ArcadeRewardsLoading",                                                                     Stays, Clear}, // it ends with the visit
    {"SnakeNext BlingBlongNext MG?AU?Level Snek* BlingBlong* ArcadeCooldown",                    Stays, Stays},

    // Achievements
    {"AchievementMPProgress",                                                                    Set,   Stays},
    {"Achievement* *Ach*Ready TickAhicevementReady",                                             Stays, Set}, // by their reward

    // Generators and tech upgrades
    {"GeneratorLevelCheckDone MK?FirstTimeUnlocked TU*FirstUnlockStat",                          Stays, Stays},
    {"MK?FirstUnlockStat MK?GenIsMinimized TUQ*Level",                                           Stays, Clear},
    {"QuorbGeneratorsMK* MK?UnlockedBool TU*Level",                                              Clear, Clear},

    // The loop and its modifiers, whose root outlasts all
    {"CurrentLoop* CurrentQuorbLoopAmount CurrentTickLoopAmount LoopsFilled",                    Clear, Clear},
    {"LM0Level TicksPerTickLoop",                                                                Stays, Stays},
    {"LM*Level LoopMK?Unlocked",                                                                 Stays, Clear},

    // Automation, and all of ship 8, who outlasts both resets
    {"AutomationStatus AutomationUnlocked *AutomationPurchased *AutomationEnabled *AutomationLevel *Activated", Stays, Clear},
    {"Ship8* RU*OuroborosLevel",                                                                 Stays, Stays},

    // Loadouts: the first list of each ship begins anew
    {"Ship?LoadoutProgress",                                                                     Clear, Clear},
    {"Ship?LoadoutList Ship?*LevelGoal",                                                         Stays, Clear},
    {"Ship?Loadout* LoadoutBulkMode Loadout?Purchased AutomationsAcquired",                      Stays, Stays},

    // Shards
    {"NewSMOpsFromMining SMPhase* SMCooldown*",                                                  Clear, Clear},
    {"NewSMOp*",                                                                                 Set,   Clear},
    {"SU*Level SU*Unlocked",                                                                     Stays, Clear},

    // Fleet
    {"RU13AcademyLevel",                                                                         Stays, Stays}, // nothing sells it
    {"Ship?FirstUnlocked",                                                                       Stays, Stays},
    {"RU*GenLevel RU*TechLevel RU*LoopLevel RU*AutoLevel RU*ShardLevel RU*ResearchLevel RU*AcademyLevel", Clear, Clear},
    {"Ship?FirstUnlockStat Ship?EvoLevel",                                                       Stays, Clear},
    {"Ship?Unlocked Ship?CrewLevel Ship?Rank*",                                                  Clear, Clear},

    // Research
    {"Research*FirstUnlockStat RU68Check",                                                       Stays, Stays},
    {"Research*Level ResearchTickProgress ResearchTotalScientistsPrinted",                       Clear, Clear},
    {"RU*Level RU*CurrentDrain RU*Active RUpicker FullyCompletedResearches",                     Stays, Clear},

    // Academy
    {"TokeniumDiamondUpgLevel OrangeSetDiamondsRewarded CrytonUnlocked EgetuarUnlocked MasteryLevel", Stays, Stays},
    {"Badge*",                                                                                   Stays, Set},
    {"Mastery* MiningPod* FireteamCarrier* TitanHauler* CombatCorvette* MissionPersonnel* Wasta* Cryton* Egetuar*", Stays, Clear},
    {"Difar* Kento* Chromium* Exon* Organium* Adamorphium* Moskom* Darkseid* Tokenium* Claimable*", Stays, Clear},
    {"TechSample* FuelQuorb* DataCube* Project* Expansion* ConstructionActive Blueprints Milestone*", Stays, Clear},
    {"InnovationCore* Gear* PurpleItem* OrangeItem* RedItem* GreenItem* BlueItem*",              Stays, Clear},

    // What the game only keeps
    {"ContractorPoints AutomationPoints TechUpgradesUnlocked LoopModsUnlocked ParagonLevel LastSave* CD TotalShardMilestones "
     "ShardMenuUnlocked OneTimeResetFunction InitializeTesting* HoursSkipped Small* Medium* Large*", Stays, Stays},
};
// clang-format on

struct Change {
    const SavedField* field;
    const SavedField* source; // whose value it takes; none if it is cleared
};

const SavedField* SourceOf(const SavedField& field) {
    std::string name = field.name;
    const std::size_t last = name.find("Last");
    const SavedField* source = last == std::string::npos ? nullptr : FindSavedField(name.replace(last, 4, "This"));
    if (!source)
        throw std::logic_error("From where do the resets move " + field.name + "?");
    return source;
}

std::vector<Change> ChangesBy(Fate Fates::*reset) {
    struct Pattern {
        std::string_view text;
        Fate fate;
        bool isUsed = false;
    };
    std::vector<Pattern> patterns;
    for (const Fates& row : fates)
        for (const auto word : std::views::split(row.fields, ' '))
            patterns.push_back({{word.begin(), word.end()}, row.*reset});

    std::vector<Change> changes;
    for (const SavedField& field : SavedFields()) {
        if (!field.IsKept())
            continue;
        const auto pattern = std::ranges::find_if(patterns, [&](const Pattern& one) { return field.Fits(one.text); });
        if (pattern == patterns.end())
            throw std::logic_error("What do the resets make of " + field.name + "?");
        pattern->isUsed = true;
        if (pattern->fate == Clear || pattern->fate == Moved)
            changes.push_back({&field, pattern->fate == Moved ? SourceOf(field) : nullptr});
    }
    for (const Pattern& pattern : patterns)
        if (!pattern.isUsed)
            throw std::logic_error(std::string(pattern.text) + " fits no field that a row above doesn't name");
    return changes;
}

void Perform(const std::vector<Change>& changes, SavedState& state) {
    const SavedState before = state;
    for (const auto& [field, source] : changes)
        field->In(state, [&]<class T>(T* value) { *value = source ? source->Value<T>(before) : T(); });
}

}

void EndLoop(SavedState& state) {
    static const std::vector<Change> changes = ChangesBy(&Fates::loop);
    Perform(changes, state);
}

void EndConstruction(SavedState& state) {
    static const std::vector<Change> changes = ChangesBy(&Fates::construction);
    Perform(changes, state);
}
