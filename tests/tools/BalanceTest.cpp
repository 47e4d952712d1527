#include "mechanisms/SavedFields.h"
#include "platform/DataFolder.h"
#include "player/Player.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <unistd.h>
#include <utility>

// Loose bounds around the first days: nobody gets stuck, and nothing runs away. The exact times are for tools/player to tell.

namespace {

const Profile& ProfileOf(const std::string& name) {
    return *std::ranges::find(profiles, name, &Profile::name);
}

struct Span {
    const char* milestone;
    double earliest, latest;
};

void ExpectToReach(Player& player, std::initializer_list<Span> spans) {
    for (const auto& [milestone, earliest, latest] : spans) {
        while (!player.diary.Reached(milestone) && player.time < latest)
            player.Play(5 * minute);
        const double time = player.diary.Reached(milestone).value_or(latest);
        EXPECT_GT(time, earliest) << milestone;
        EXPECT_LT(time, latest) << milestone;
    }
}

double Latest(const Player& player, const std::string& figure) {
    return player.diary.samples.back().values.at(
        static_cast<std::size_t>(std::ranges::find(figures, figure, &Figure::name) - figures.begin()));
}

std::filesystem::path TemporaryFolder() {
    return std::filesystem::temp_directory_path() / ("quorbs-player-" + std::to_string(getpid()));
}

// His game, as it goes on from his save.
std::unique_ptr<Game> GameOf(Player& player, Phone& phone) {
    player.LeaveSave(TemporaryFolder());
    phone.files["/DATA.text"] = DataFolder(TemporaryFolder()).Read("/DATA.text").value();
    std::filesystem::remove_all(TemporaryFolder());
    auto game = std::make_unique<Game>(phone.platform());
    game->Start();
    return game;
}

// Unlocks what is open, and buys every level that costs no more than that.
void BuyShardUpgradesUpTo(Game& game, const BigDouble& price) {
    ShardUpgrades& upgrades = game.shardUpgrades;
    for (int before = -1; before != upgrades.TotalMilestoneLevels();) {
        before = upgrades.TotalMilestoneLevels();
        for (int upgrade = 1; upgrade <= milestoneCount; ++upgrade) {
            upgrades.UnlockMilestone(upgrade);
            game.state.Shards = price;
            upgrades.BuyMilestone(upgrade);
            game.events.Take();
        }
    }
}

// Of all that are not finished, or of the open ones among them. 0: none.
int CheapestResearch(const Game& game, bool open) {
    const ResearchUpgrades& upgrades = game.researchUpgrades;
    int cheapest = 0;
    for (int research = 1; research <= researchCount; ++research)
        if ((open ? upgrades.CanResearch(research) : game.state.RULevel[research] < MaxResearchLevel(research)) &&
            (cheapest == 0 || upgrades.FinalRUCost(research) < upgrades.FinalRUCost(cheapest)))
            cheapest = research;
    return cheapest;
}

}

TEST(BalanceTest, TheKeenPlayersFirstDaysLeadOn) {
    Player player(ProfileOf("keen"));
    // clang-format off
    ExpectToReach(player, {
        {"first purchase",    0,           minute},
        {"level 1",           0,           4 * minute},
        {"MK2",               0,           8 * minute},
        {"ship 2 affordable", 0,           20 * minute},
        {"ship 3 affordable", 40 * minute, 90 * minute},
        {"ship 4 affordable", hour,        3 * hour},
        {"first automation",  hour,        3 * hour},
        {"first modifier",    80 * minute, 3 * hour},
        {"first card",        15 * minute, day},
        {"MK4",               3 * hour,    day},
        {"daily rewards",     0,           day},
        {"arcade",            0,           day},
        {"reset 10",          16 * hour,   3 * day},
    });
    // clang-format on
    const auto& visits = player.diary.visits;
    EXPECT_EQ(std::ranges::count_if(visits, [](double time) { return time < day - minute; }), 13); // at 0 h, and from 4 h to 15 h
    const auto tooQuick = [](double one, double next) { return next - one < 0.49; };
    EXPECT_EQ(std::ranges::adjacent_find(player.diary.purchases, tooQuick), player.diary.purchases.end());

    double last = 0;
    for (const double time : player.diary.purchases)
        if (const double before = std::exchange(last, time); before < hour) {
            EXPECT_LT(std::min(time, hour) - before, 3 * minute) << "without a purchase from " << before;
        }

    const auto& resets = player.diary.resets;
    ASSERT_GE(resets.size(), 10u);
    EXPECT_LT(resets[0].caughtUp.value_or(day), 0.8 * resets[0].length);
    EXPECT_GT(resets[9].paid, 10 * resets[0].paid);
    EXPECT_LT(Log10(resets[9].paid), 8);
    EXPECT_LT(Log10(resets[9].quorbs), 110);
}

TEST(BalanceTest, EveryFewDaysBringAShipOrAMark) {
    Player player(ProfileOf("keen"));
    ExpectToReach(player, {{"10 automations", 4 * hour, 1.5 * day},
                           {"loadout 4", 12 * hour, 2.5 * day},
                           {"MK5", 1.5 * day, 4.5 * day},
                           {"ship 5", 2 * day, 4.5 * day}});
    const double built = player.diary.Reached("ship 5").value_or(0);
    ExpectToReach(player, {{"first shards spent", built, built + day}, {"3 shard upgrades", built + 4 * hour, built + 3 * day}});
    EXPECT_GT(Latest(player, "Shards"), 3);
    EXPECT_LT(Latest(player, "Shards"), 8);

    ExpectToReach(player, {{"ship 6", 3.5 * day, 7.5 * day}});
    const double opened = player.diary.Reached("ship 6").value_or(0);
    ExpectToReach(player, {{"first study", opened, opened + 3 * minute},
                           {"research level 1", opened, opened + 10 * hour}, // his visit may end before
                           {"research level 10", opened + 30 * minute, opened + 3 * day}});
    for (const char* item : {"BioScient", "Equipment", "QuantumTech"})
        EXPECT_TRUE(player.diary.bought.contains("ResearchLaboratory.Buy" + std::string(item))) << item;
    EXPECT_LT(Latest(player, "RP"), 12);

    ExpectToReach(player, {{"MK6", 5 * day, 10.5 * day}, {"ship 7 affordable", 7 * day, 15 * day}});
    const auto& resets = player.diary.resets;
    EXPECT_GT(resets.size(), 30u);
    EXPECT_LT(resets.size(), 75u);
    EXPECT_TRUE(std::all_of(resets.end() - 5, resets.end() - 1, [](const auto& reset) { return reset.rebuilt >= 5; }));

    ExpectToReach(player, {{"ship 7", 7 * day, 15.5 * day}});
    const double founded = player.diary.Reached("ship 7").value_or(0);
    ExpectToReach(player, {{"outpost", founded, founded + day},
                           {"first mission", founded, founded + day},
                           {"badge 1", founded + hour, founded + 2 * day},
                           {"unit 1 evolution 1", founded + 6 * hour, founded + 5 * day},
                           {"1 pieces of gear", founded, founded + day},
                           {"project 1", founded + hour, founded + 2 * day},
                           {"planet 2", founded + 2 * day, founded + 8 * day}});
    EXPECT_GT(Latest(player, "AP a day"), 3);
    EXPECT_LT(Latest(player, "AP a day"), 8);
    ExpectToReach(player, {{"expansion 1", founded + 4 * day, founded + 11 * day}});
    EXPECT_GT(player.diary.Reached("3 pieces of gear"), founded);
    EXPECT_FALSE(player.diary.Reached("22 pieces of gear"));

    Phone phone;
    const auto game = GameOf(player, phone);
    const char* notCounted[] = {"OuroborosPoints*", "DNAPoints*",    "TotalLoops*",
                                "QuorbGenerators*", "SMOperations*", "MissionsCompleted*"};
    for (const SavedField& field : SavedFields())
        if ((field.Fits("*ThisConstruction") || field.Fits("*ThisCR")) &&
            std::ranges::none_of(notCounted, [&](auto names) { return field.Fits(names); }))
            field.In(game->state, [&]<class T>(const T* value) {
                if constexpr (std::is_same_v<T, BigDouble> || std::is_arithmetic_v<T>) {
                    EXPECT_GT(*value, T()) << field.name;
                }
            });

    // He has heard every clip but these.
    const std::pair<std::string, const char*> others[] = {
        {"CloseTooltipClip", "NavigationManager.Back"},           // leaves the leaderboards, where he never goes
        {"OpenMenuClip", "NavigationManager.OpenNavConsole"},     // he finds each page without it
        {"OpenArcade", "DropDownButton.DropDownMethod"},          // and the arcade
        {"GenericSwapClip", "StartGameSetter.ChangeMK1State"},    // he folds no mark
        {"AutomationStop", "AutomationManager.ToggleAutomation"}, // and lets it run
    };
    game->navigationManager.Open("MainLeaderboardCanvas");
    for (const auto& [clip, tap] : others) {
        game->Tap(tap);
        EXPECT_EQ(std::ranges::count(game->events.Take(), clip, &Event::name), 1) << clip;
        EXPECT_TRUE(player.diary.heard.insert(clip).second) << clip;
    }
    for (const std::string_view clip : Clip::all)
        EXPECT_TRUE(player.diary.heard.contains(std::string(clip))) << clip;
}

// A project opens with a mission's loot or with badges.
TEST(BalanceTest, EachProjectCanBePaidWhenItOpens) {
    Phone phone;
    Game game(phone.platform());
    MasterManager& MM = game.state;
    const auto expectToBegin = [&](int projects) {
        int open = 0;
        for (int project = 1; project <= projectCount; ++project)
            if (game.constructionProjects.IsOpen(project)) {
                ++open;
                EXPECT_TRUE(game.constructionProjects.CanBegin(project)) << project;
            }
        EXPECT_GE(open, projects);
    };
    for (int mission = 1; mission <= missionCount; ++mission) {
        if (IsFarm(mission))
            continue;
        SCOPED_TRACE(mission);
        const int planet = PlanetOf(mission);
        MM.PlanetUnlocked[planet] = MM.CampaignMissionCompleted[planet][NumberOf(mission)] = true;
        const auto bring = [&](int from, double times) {
            for (const Loot& loot : game.missions.Row(from).loot)
                if (Loot::IsMaterial(loot.kind))
                    game.inventory.Add(loot.kind, loot.amount * times);
        };
        bring(mission, 1);
        for (int farm = 1; farm <= farmCount; ++farm)
            if (game.missions.IsOpen(FarmMission(planet, farm)))
                bring(FarmMission(planet, farm), 1e4);
        game.inventory.ClaimAllLootReports();
        expectToBegin(mission > 1);
    }
    std::ranges::fill(MM.BadgeAcquired, true);
    for (BigDouble& stock : MM.Material)
        stock = 1e12; // what farms have brought by then
    expectToBegin(projectCount);
}

// The campaigns and the projects of seven expansions pay for all, the third mission for the first.
TEST(BalanceTest, EachConstructionPaysForItsBadges) {
    Phone phone;
    Game game(phone.platform());
    MasterManager& MM = game.state;
    const auto buyBadges = [&] {
        for (int before = -1; before != game.badges.BadgesAcquired();) {
            before = game.badges.BadgesAcquired();
            for (int badge = 1; badge <= MM.BadgeAcquired.size; ++badge)
                game.badges.BuyBadge(badge);
        }
    };
    for (int mission = 1; mission <= missionCount; ++mission) {
        if (IsFarm(mission))
            continue;
        for (const Loot& loot : game.missions.Row(mission).loot)
            if (loot.kind == Loot::InnovationCores)
                MM.InnovationCores += static_cast<int>(loot.amount);
        buyBadges();
        EXPECT_EQ(game.badges.BadgesAcquired() > 0, mission >= 3) << mission;
    }
    EXPECT_LT(game.badges.BadgesAcquired(), badgeCount);
    MM.InnovationCores += 28 * 35 / 4;
    buyBadges();
    EXPECT_EQ(game.badges.BadgesAcquired(), badgeCount);
    EXPECT_GT(game.tickHandler.MaxTickTime(), 7.5);
}

TEST(BalanceTest, MissionsTakeTheirTimeAndComeToAnEnd) {
    Phone phone;
    Game game(phone.platform());
    const auto duration = [&](int mission, int unit) {
        Crew crew;
        crew[unit] = game.missions.Row(mission).MaxPersonnel;
        return game.missions.Duration(mission, crew);
    };
    EXPECT_LT(game.missions.Duration(1, {{{1, 0, 0, 0}}}), 2 * minute);
    for (int planet = 1; planet <= planetCount; ++planet)
        for (int farm = 1; farm <= farmCount; ++farm) {
            EXPECT_GT(duration(FarmMission(planet, farm), planet), 30) << planet << "." << farm;
            EXPECT_LT(duration(FarmMission(planet, farm), planet), hour) << planet << "." << farm;
        }

    game.state.PersonnelEvo = {{5, 5, 5, 5}};
    game.state.BadgeAcquired[6] = true;
    for (int mission = 1; mission <= missionCount; ++mission)
        EXPECT_LT(duration(mission, unitCount), 20 * day) << missionCodes.WordOf(mission);
}

TEST(BalanceTest, EachAutomationHasLevelsForTheFirstMonths) {
    Phone phone;
    Game game(phone.platform());
    MasterManager& MM = game.state;
    MM.ShipFirstUnlockStat[4] = true;
    std::ranges::fill(MM.AutomationPurchased, true);
    for (int item = 1; item <= automationCount; ++item) {
        const Automation& row = game.automationManager.Row(item);
        MM.AutomationLevel[item] = row.maxLevel - 1;
        EXPECT_TRUE(row.prices == Automation::Short || row.price < 1e15 || row.price >= 1e21) << item; // else the form changes
    }
    int levels = 0;
    for (const Offer& offer : game.offers)
        if (offer.in == "AutomationMenu" && offer.tap != "AutomationManager.BuyShip8CrewAutomation") {
            ++levels;
            EXPECT_GT(Log10(offer.price(offer.number)), 400) << offer.tap;
            EXPECT_LT(Log10(offer.price(offer.number)), 1000) << offer.tap;
        }
    EXPECT_EQ(levels, automationCount - 1);
}

TEST(BalanceTest, ThePlayerPlansHisRankPoints) {
    Player player(ProfileOf("keen"));
    player.Play(3 * day);
    Phone phone;
    const auto game = GameOf(player, phone);
    const MasterManager& MM = game->state;
    EXPECT_TRUE(MM.AutomationStatus);
    for (int ship = 1; ship <= 4; ++ship) {
        EXPECT_TRUE(MM.ShipLoadoutActivated[ship]) << ship;
        EXPECT_GT(MM.ShipLoadoutList[ship][1].size(), 5u) << ship;
    }
}

TEST(BalanceTest, CheapestFirstLeadsThroughAllResearchWithoutAWall) {
    Phone phone;
    Game game(phone.platform());
    const ResearchUpgrades& upgrades = game.researchUpgrades;
    const auto share = [&](Goal goal) { return game.bonuses.Share(Feature::Research, goal); };
    double dearest = 0;
    while (const int research = CheapestResearch(game, true)) {
        const int levels = upgrades.TotalResearchLevels();
        SCOPED_TRACE("RU" + std::to_string(research) + " after " + std::to_string(levels) + " levels");
        const double power = Log10(upgrades.FinalRUCost(research));
        EXPECT_LT(power, dearest + (levels < 120 ? 1.5 : 3.5));
        EXPECT_LT(power, Log10(upgrades.FinalRUCost(CheapestResearch(game, false))) + 1) << "a cheaper one is locked";
        EXPECT_EQ(research <= 40, levels < 120);
        EXPECT_EQ(research <= 50, levels < 180);
        dearest = std::max(dearest, power);

        const BigDouble exponent = share(Goal::BankExponent);
        game.state.RULevel[research] += 1;
        EXPECT_EQ(share(Goal::BankExponent) > exponent, research == 5 || research == 13 || research == 33);
        EXPECT_LT(Log10(share(Goal::ResearchPoints) * share(Goal::ScientistsAPrint)), 0.3 * power);
        EXPECT_LT(Log10(share(Goal::ModPoints) * share(Goal::Shards)), 0.3 * power);
    }
    EXPECT_EQ(upgrades.TotalResearchLevels(), 360);
    EXPECT_NEAR(dearest, 180, 20);
}

TEST(BalanceTest, FinishedResearchKeepsItsLimits) {
    Phone phone;
    Game game(phone.platform());
    MasterManager& MM = game.state;
    for (int research = 1; research <= researchCount; ++research)
        MM.RULevel[research] = MaxResearchLevel(research);
    for (int node = 1; node <= modifierCount; ++node)
        MM.LMLevel[node] = std::min(startModifiers[node].maxLevel, 100);
    BuyShardUpgradesUpTo(game, Pow(10, 200));
    EXPECT_GT(game.tickHandler.MaxTickTime(), 0.9);
    EXPECT_GE(game.researchLaboratory.FinalStudyTickGoal(), 5);

    MM.Operations[AllTime] = MM.Studies[AllTime] = 1000;
    for (const Goal kept : {Goal::KeptStudies, Goal::KeptOperations})
        EXPECT_LT(game.bonuses.Share(Feature::Research, kept), 300);

    MM.BankedTokens = game.tokenShop.TokenBankCap();
    EXPECT_LT(game.tokenShop.ClaimableBankTokens(), 1000); // chests bring about 2,000 a day by then
}

TEST(BalanceTest, EachShardUpgradeOpensShortlyBeforeItCanBePaid) {
    Phone phone;
    Game game(phone.platform());
    int open = 0;
    for (int power = 0; power <= 75; ++power) {
        BuyShardUpgradesUpTo(game, Pow(10, power));
        for (; open < milestoneCount && game.state.SUUnlocked[open + 1]; ++open) {
            const double ahead = Log10(startMilestones[open + 1].startCost) - power;
            EXPECT_GE(ahead, 0) << "SU" << open + 1;
            EXPECT_LT(ahead, 4) << "SU" << open + 1;
        }
        EXPECT_LE(open, 3 + power / 2) << "with 1e" << power;
    }
    EXPECT_EQ(open, milestoneCount);
    EXPECT_EQ(game.shardUpgrades.MilestonesMaxLevel(), 100);
}

TEST(BalanceTest, ShardUpgradesGiveFarFewerShardsThanTheyCost) {
    Phone phone;
    Game game(phone.platform());
    game.state.LMLevel[Node("234").position] = 4; // twice the levels
    for (const int power : {5, 13, 35, 70, 130, 200}) {
        SCOPED_TRACE(power);
        BuyShardUpgradesUpTo(game, Pow(10, power));
        const auto share = [&](Goal goal) { return Log10(game.bonuses.Share(Feature::Shards, goal)); };
        EXPECT_LT(share(Goal::Shards), 0.2 * power);
        EXPECT_LT(share(Goal::ModPoints), 0.3 * power);
        EXPECT_GT(share(Goal::Quorbs), 0.1 * power);
        EXPECT_LT(share(Goal::Quorbs), 0.8 * power);
        EXPECT_EQ(Reading(game, "ShardMining.FastBuyButton").Shows(), power == 200);
    }
}

TEST(BalanceTest, ThePlayerUsesFastBuy) {
    Phone phone;
    Game game(phone.platform());
    game.Start();
    MasterManager& MM = game.state;
    MM.ShipIntroDone = MM.ShipFirstUnlockStat[2] = MM.ShipFirstUnlockStat[5] = true;
    MM.LMLevel[Node("234").position] = 4;
    BuyShardUpgradesUpTo(game, Pow(10, 160));
    const int levels = game.shardUpgrades.TotalMilestoneLevels();
    MM.Shards = Pow(10, 190);
    game.saveSystem.SaveGame();
    DataFolder(TemporaryFolder()).Write("/DATA.text", phone.files.at("/DATA.text"));
    Player player(ProfileOf("keen"), 1, {}, TemporaryFolder());
    std::filesystem::remove_all(TemporaryFolder());

    player.Play(minute); // 120 taps
    player.Measure();
    EXPECT_GT(Latest(player, "SU levels"), levels + 300);
}

TEST(BalanceTest, ThreeVisitsADayAreEnough) {
    Player player(ProfileOf("busy"));
    ExpectToReach(player, {{"first modifier", 0, 30 * hour}, {"MK4", 0, 3 * day}, {"reset 10", 0, 7 * day}});
}

TEST(BalanceTest, AllWeekTheShopsHaveSomethingWithinReachAndStaySlight) {
    for (const char* name : {"keen", "busy"}) {
        SCOPED_TRACE(name);
        Player player(ProfileOf(name));
        player.Play(7 * day);
        for (const Diary::Purse& purse : player.diary.purses) {
            EXPECT_LT(purse.LongestOutOfReach(player.time), 2 * day) << purse.name;
            EXPECT_GT(purse.longestWait, hour) << purse.name;
            const auto hadAGift = [](const auto& entry) { return entry.second.income.contains("daily rewards"); };
            EXPECT_TRUE(std::ranges::any_of(purse.days, hadAGift)) << purse.name;
            for (const char* source : {"chests", "achievements", "lanes", "welcome"})
                EXPECT_TRUE(purse.days.at(1).income.contains(source)) << purse.name << " from " << source;
        }
        const double bonus = Latest(player, "of shops");
        EXPECT_GT(bonus, 1);
        EXPECT_LT(bonus, 6);
        EXPECT_FALSE(player.diary.Reached("12 cards") || player.diary.Reached("tier 3"));
        EXPECT_TRUE(player.diary.Reached("tier 2") || !player.diary.offered.contains("TokenShop.BuyATU13"));
    }
}

TEST(BalanceTest, NoPurchaseIsADeadEnd) {
    for (const unsigned seed : {1, 2}) {
        SCOPED_TRACE(seed);
        Player player(ProfileOf("careless"), seed);
        ExpectToReach(player, {{"ship 3 affordable", 0, 3 * hour}, {"first modifier", 0, day}, {"MK4", 0, 6 * day}});
    }
}

TEST(BalanceTest, ThePlayerGoesOnFromHisSave) {
    const auto folder = TemporaryFolder();
    Player before(ProfileOf("busy"));
    before.Play(5 * minute);
    before.LeaveSave(folder);
    Player after(ProfileOf("busy"), 1, {}, folder);
    std::filesystem::remove_all(folder);
    EXPECT_NEAR(after.time, before.time, 20);
    ExpectToReach(after, {{"ship 2 affordable", 5 * minute, 13 * minute}});
}

// From a save of the 160th day, with all but the last research: to the last ship, and through the beginning after her.
TEST(BalanceTest, TheLastShipLeadsToANewBeginning) {
    Player player(ProfileOf("keen"), 1, {}, LATE_SAVE);
    const double start = player.time;
    ExpectToReach(player, {{"ship 8", start + hour, start + 12 * day},
                           {"begun anew", start + hour, start + 13 * day},
                           {"all ships again", start + 2 * hour, start + 16 * day}});
    EXPECT_TRUE(player.diary.Reached("research level 360"));
    for (const Diary::Sample& sample : player.diary.samples)
        EXPECT_TRUE(std::ranges::all_of(sample.values, [](double value) { return std::isfinite(value) && value >= 0; }));

    // A new life is quick, not instant.
    player.Play(day);
    EXPECT_GT(player.diary.resets.size(), 5u);
}

TEST(BalanceTest, RankPointsReachEveryInstall) {
    Phone phone;
    Game game(phone.platform());
    std::vector<Offer> installs;
    std::ranges::copy_if(game.offers, std::back_inserter(installs),
                         [](const Offer& offer) { return offer.currency == Currency::RankPoints; });
    ASSERT_EQ(installs.size(), std::size_t{treeCount * installCount});
    for (int& points : game.state.ShipRankPoints)
        points = 10'000;
    for (int round = 0; round < 100; ++round)
        for (const Offer& install : installs)
            game.Tap(install.tap);
    for (int ship = 1; ship <= treeCount; ++ship)
        for (int install = 1; install <= installCount; ++install)
            EXPECT_EQ(game.state.InstallLevel[ship][install], game.fleetManager.FinalInstallMaxLevel(ship, install))
                << ship << "." << install;
}

// What no tuning may undo: beyond these a modifier does harm, does nothing, or runs away.
TEST(BalanceTest, ModifiersKeepTheirLimits) {
    const auto isWhole = [](double number) { return number == std::floor(number); };
    double endlessFeed = 0; // powers of ten of mod points for each one spent
    for (const Modifier& row : startModifiers) {
        SCOPED_TRACE(row.node.id);
        const Price& price = row.price;
        if (price.shape == Price::None)
            continue;
        for (const Node& parent : row.parents)
            EXPECT_TRUE(parent.position == 0 || price.start.value >= startModifiers[parent.position].price.start.value);
        EXPECT_TRUE(price.shape == Price::Flat ? row.maxLevel <= 3 : price.exponent.value > 1);

        const bool onlyShown = std::ranges::all_of(row.Effects(), [](const Effect& effect) { return effect.raises.empty(); });
        const bool switches = row.deed.kind == Deed::DoublesBought || row.effects[0].formula == Effect::Beyond42;
        EXPECT_TRUE(row.maxLevel == 1 || !(onlyShown || switches));

        for (const Effect& effect : row.Effects()) {
            const double amount = effect.amount.value.ToDouble();
            const auto raises = [&](Goal goal) { return std::ranges::count(effect.raises, goal, &Target::goal) > 0; };
            EXPECT_TRUE(effect.formula != Effect::Power || amount > 1);
            EXPECT_TRUE(effect.formula != Effect::Proportional || amount >= 1);
            EXPECT_TRUE(effect.formula != Effect::Leap || amount >= 2);
            EXPECT_TRUE(!raises(Goal::KeptMissions) || amount * row.maxLevel <= 1);
            EXPECT_TRUE(!(raises(Goal::Requirement) || raises(Goal::ShardLevelCap)) || isWhole(4 * amount));
            EXPECT_TRUE(!(raises(Goal::MinerFactor) || raises(Goal::RankPoints) || raises(Goal::FreeRanks)) || isWhole(amount));
            if (row.maxLevel == Modifier::endless && raises(Goal::ModPoints))
                endlessFeed += std::log10(amount) / Log10(price.exponent.value);
        }
    }
    EXPECT_LT(endlessFeed, 0.5);

    // Their words and what they pay are fixed.
    const auto amount = [](Node node, std::size_t effect) { return startModifiers[node.position].effects[effect].amount.value; };
    EXPECT_TRUE(amount("38", 0) == 1000 && amount("40", 0) == 6 && amount("40", 1) == 0);

    Phone phone;
    Game game(phone.platform());
    MasterManager& MM = game.state;
    for (int node = 1; node <= modifierCount; ++node)
        MM.LMLevel[node] = std::min(startModifiers[node].maxLevel, 100);
    MM.PlayerLevel = 200;
    MM.LoopResetsPerformedThisConstruction = 200;
    EXPECT_GT(game.tickHandler.MaxTickTime(), 2); // shards and research take a second more
    EXPECT_GT(game.loopCycle.ResetRequirement(), 100);
    EXPECT_LT(game.bonuses.Total(Goal::TickGoal), 1000);

    const auto stepAfter = [&](int goals) {
        MM.CurrentQuorbLoopAmount = goals;
        const BigDouble before = game.loopCycle.FinalQuorbsNeeded();
        MM.CurrentQuorbLoopAmount += 1;
        return game.loopCycle.FinalQuorbsNeeded() / before;
    };
    EXPECT_GT(stepAfter(0), 1000);
    EXPECT_GT(stepAfter(100), stepAfter(0));
}
