#include "academy/AcademyTest.h"

namespace {

// What each item, project, milestone and piece of gear raises, and how its price leaps. Bonuses are told by their place: the first
// one doubles, the second one triples, and so on.
class AcademyTablesTest : public AcademyTest {
protected:
    static constexpr int factors[] = {2, 3, 5, 7, 11}, points = 13;

    // "Quorbs RP 3": twice the Quorbs, three times the research points, and points for ship 3; - leaves out a place.
    static Amounts Raised(const std::string& names) {
        Amounts moves;
        int place = 0;
        for (const std::string& name : Words(names))
            if (std::isdigit(name[0]))
                moves["goal " + std::to_string(static_cast<int>(Goal::RankPoints)) + "/" + name] = points;
            else if (const int factor = factors[place++]; name != "-")
                for (const auto& [one, by] : By(factor, name))
                    moves[one] = (moves.contains(one) ? moves[one] : 1) * by;
        return moves;
    }

    std::map<int, double> Installs() const {
        std::map<int, double> totals;
        for (int ship = 1; ship <= treeCount; ++ship)
            for (int install = 1; install <= installCount; ++install)
                totals[10 * ship + install] = game.bonuses.Total({Goal::Install, InstallNumber(ship, install)}).ToDouble();
        return totals;
    }
};

const Names pieceWords = Words("Purple1 Purple2 Purple3 Orange1 Orange2 Orange3 Orange4 Red1 Red2 Red3 Red4 Red5 "
                               "Green1 Green2 Green3 Green4 Green5 Blue1 Blue2 Blue3 Blue4 Blue5");

std::string Item(const std::string& word) { // "PurpleItem1"
    return word.substr(0, word.size() - 1) + "Item" + word.back();
}

}

TEST_F(AcademyTablesTest, EachItemRaisesThreeThings) {
    const struct {
        const char* item;
        struct {
            int per;
            const char* raises;
        } bonuses[3];
    } items[] = {{"TechSample", {{1, "Marks"}, {5, "Shards"}, {50, "MP"}}},
                 {"FuelQuorb", {{1, "Quorbs"}, {50, "RP"}, {100, "MP"}}},
                 {"DataCube", {{1, "AP"}, {5, "Quorbs"}, {250, "Shards"}}}};
    const auto tuned = [](const char* item, int per) {
        return "Inventory.Base" + std::string(item) + "BonusPer" + std::to_string(per);
    };
    for (const auto& [item, bonuses] : items)
        for (const auto& bonus : bonuses)
            Tune(tuned(item, bonus.per), 0);
    int number = 0;
    for (const auto& [item, bonuses] : items) {
        const std::string count = item + std::string("s"), level = item + std::string("MultiplierLevel");
        ++number;
        for (const auto& [per, raises] : bonuses) {
            SCOPED_TRACE(tuned(item, per));
            Set(count, 0);
            Tune(tuned(item, per), 1);
            EXPECT_EQ(Moves([&] { Set(count, per - 1); }), nothing);
            EXPECT_EQ(Moves([&] { Set(count, per); }), By(2, raises));
            EXPECT_EQ(Moves([&] { Set(count, 2 * per); }), By(1.5, raises));
            EXPECT_EQ(Moves([&] { Set(level, 2); }), By(1.14, raises)); // 1 + 2 x 1.21
            Tune(tuned(item, per), 0);
            Set(level, 0);
        }
        // Whatever strengthens an exchange strengthens all three.
        Tune(tuned(item, bonuses[2].per), 1);
        game.bonuses.Raise(Feature::Core, {Goal::Exchange, number}, [] { return 4; });
        Set(count, 0);
        EXPECT_EQ(Moves([&] { Set(count, bonuses[2].per); }), By(5, bonuses[2].raises));
        Tune(tuned(item, bonuses[2].per), 0);
    }
}

TEST_F(AcademyTablesTest, EachProjectRaisesWhatItNames) {
    const Table<const char*, projectCount> projects = {
        {"Quorbs", "Marks", "MP", "Shards", "RP", "AP", "Marks RP AP", "MP RP AP", "Shards Materials"}};
    for (int project = 1; project <= projectCount; ++project) {
        SCOPED_TRACE(project);
        const std::string raises = projects[project];
        const auto count = Words(raises).size();
        for (std::size_t place = 1; place <= count; ++place)
            Tune("ConstructionProjects.Project" + std::to_string(project) + "BaseBonus" + (count > 1 ? std::to_string(place) : ""),
                 factors[place - 1]);
        EXPECT_EQ(Moves([&] { MM.ProjectLevel[project] = 1; }), Raised(raises));
        EXPECT_EQ(Moves([&] { MM.ProjectLevel[project] = 2; }), Raised(raises)); // once more
    }
}

// In their order, with one blueprint each. Three are open, but for the last ones of the first dozen.
TEST_F(AcademyTablesTest, EachMilestoneGivesWhatItNames) {
    const Table<const char*, blueprintMilestoneCount> milestones = {
        {"Quorbs Shards", "MP",           "RP Quorbs 3", "AP 2",          "Shards 1", "Quorbs MP",    "RP 5 6",
         "Quorbs Shards", "MP Shards RP", "Shards RP 3", "AP Quorbs 6",   "2 7 5",    "MP Shards AP", "Quorbs AP 7",
         "RP AP 6",       "MP AP 3",      "Shards AP 5", "Quorbs Shards", "MP",       "RP Quorbs 3",  "AP 2",
         "Shards 1",      "Quorbs MP",    "RP 5 6",      "MP Shards RP",  "AP",       "1 2 5",        "Quorbs MP",
         "Quorbs Shards", "Quorbs RP",    "AP Quorbs 6", "Quorbs AP 7",   "MP AP 3"}};
    for (int milestone = 1; milestone <= blueprintMilestoneCount; ++milestone) {
        const std::string name = "ConstructionMilestones.Milestone" + std::to_string(milestone);
        Tune(name + "Requirement", 1);
        int place = 0;
        for (const std::string& gift : Words(milestones[milestone]))
            if (std::isdigit(gift[0]))
                Tune(name + "Ship" + gift + "Points", points);
            else {
                Tune(name + "Bonus" + std::to_string(place + 1), factors[place]);
                ++place;
            }
    }
    std::map<int, int> given;
    for (int milestone = 1; milestone <= blueprintMilestoneCount; ++milestone) {
        SCOPED_TRACE(milestone);
        const int before = milestone - 1, last = before <= 9 ? before + 3 : before < 12 ? 12 : before - before % 3 + 3;
        for (int other = 1; other <= blueprintMilestoneCount; ++other) {
            const std::string number = std::to_string(other);
            EXPECT_EQ(game.constructionMilestones.IsOpen(other), other >= milestone && other <= last) << other;
            MM.Blueprints = 1;
            if (other < milestone || other > last)
                ExpectRefused("ConstructionMilestones.BuyMilestone" + number, silence);
        }
        const auto unspent = MM.ShipRankPoints;
        EXPECT_EQ(MovesOf("ConstructionMilestones.BuyMilestone" + std::to_string(milestone)), Raised(milestones[milestone]));
        EXPECT_EQ(MM.Blueprints, 0);
        for (int ship = 1; ship <= treeCount; ++ship) {
            const bool isNamed = std::ranges::count(Words(milestones[milestone]), std::to_string(ship)) > 0;
            EXPECT_EQ(MM.ShipRankPoints[ship] - unspent[ship], isNamed * points) << ship;
            given[ship] += isNamed * points;
        }
    }
    game.loopCycle.PerformLoop();
    for (int ship = 1; ship <= treeCount; ++ship)
        EXPECT_EQ(MM.ShipRankPoints[ship], given[ship]) << ship;
}

TEST_F(AcademyTablesTest, EachPieceRaisesTwoInstallsAndEachSetItsOwn) {
    const Names installs = Words("66 52 64 43 65 26 67 25 63 24 66 21 62 23 41 33 51 34 32 35 37 31 56 36 "
                                 "11 45 32 46 65 41 56 47 44 42 22 53 52 51 45 54 43 57 56 55");
    Tune("Gear.GearBaseBonus1", 2);
    Tune("Gear.GearBaseBonus2", 3);
    for (int piece = 1; piece <= pieceCount; ++piece) {
        const auto before = Installs();
        MM.GearItemLevel[piece] = 2;
        std::map<int, double> moved;
        for (const auto& [install, total] : Installs())
            if (total != before.at(install))
                moved[install] = total / before.at(install);
        const auto first = installs.begin() + 2 * (piece - 1);
        EXPECT_EQ(moved, (std::map<int, double>{{std::stoi(first[0]), 4}, {std::stoi(first[1]), 9}})) << pieceWords[piece - 1];
    }

    const struct {
        const char *set, *raises;
        int pieces;
    } sets[] = {{"Purple", "Shards Quorbs RP", 3},
                {"Orange", "AP - RP Shards", 4},
                {"Red", "Quorbs RP AP Quorbs MP", 5},
                {"Green", "Quorbs MP RP AP Quorbs", 5},
                {"Blue", "RP Shards Quorbs Quorbs AP", 5}};
    for (const auto& [set, raises, pieces] : sets) {
        for (int place = 1; place <= pieces; ++place)
            Tune("Gear." + std::string(set) + "SetBonus" + std::to_string(place), factors[place - 1]);
        const std::string progress = "Gear" + std::string(set) + "SetProgress";
        EXPECT_EQ(Moves([&] { Set(progress, pieces - 1); }), nothing) << set;
        EXPECT_EQ(Moves([&] { Set(progress, pieces); }), Raised(raises)) << set;
    }
}

// The step enters once more after each so many levels. Without it all prices here would stay at 1,000.
TEST_F(AcademyTablesTest, PricesLeapAtTheirSteps) {
    const auto expect = [](const BigDouble& price, double growth, int level) {
        EXPECT_NEAR((price / (1000 * Pow(growth, level))).ToDouble(), 1, 1e-3) << growth << " at " << level;
    };
    const struct {
        const char* material;
        double step;
        int every;
    } exchanges[] = {{"Difar", 0.0005, 500},   {"Kento", 0.003, 500},       {"Chromium", 0.009, 500}, {"Exon", 0.0005, 500},
                     {"Organium", 0.003, 500}, {"Adamorphium", 0.009, 500}, {"Moskom", 0.0005, 500},  {"Darkseid", 0.006, 100}};
    int number = 0;
    for (const auto& [material, step, every] : exchanges) {
        Tune("Inventory." + std::string(material) + "StartCost", 1000);
        Tune("Inventory." + std::string(material) + "CostExponent", 1);
        ++number;
        for (const auto& [level, steps] : {std::pair{0, 0}, {1, 1}, {every, 1}, {every + 1, 2}, {3 * every, 3}}) {
            MM.MaterialExchangeLevel[number] = level;
            expect(game.materialExchanges.Cost(number), 1 + steps * step, level);
        }
    }
    for (const auto& [level, cost] : {std::pair{500, 1284}, {501, 1650}}) {
        MM.MaterialExchangeLevel[1] = level;
        EXPECT_EQ(game.materialExchanges.Cost(1), cost);
    }

    const Table<double, projectCount> projects = {{0.016, 0.05, 0.09, 0.07, 0.08, 0.11, 0.2, 0.25, 0.5}};
    for (int project = 1; project <= projectCount; ++project) {
        const std::string name = "ConstructionProjects.Project" + std::to_string(project);
        Tune(name + "BaseCost1", 1000);
        Tune(name + "CostExponent", 1);
        const int every = project == 9 ? 10 : 100;
        for (const auto& [level, steps] : {std::pair{0, 0}, {every - 1, 0}, {every, 1}, {2 * every, 2}}) {
            MM.ProjectLevel[project] = level;
            expect(game.constructionProjects.Cost(project, 1), 1 + steps * projects[project], level);
        }
    }

    const double tiny = 0.013, small = 0.018, mid = 0.022, big = 0.024, huge = 0.026;
    const Table<double, pieceCount> pieces = {{big, mid,  small, big, small, huge, small, big,  huge, small, small,
                                               mid, tiny, big,   mid, mid,   huge, mid,   huge, tiny, mid,   mid}};
    for (int tier = 1; tier <= 5; ++tier)
        Tune("Gear.Tier" + std::to_string(tier) + "Cost", tier);
    for (int piece = 1; piece <= pieceCount; ++piece) {
        const int tier = piece % 5 + 1;
        Tune("Gear." + Item(pieceWords[piece - 1]) + "CostTier", tier);
        Tune("Gear." + Item(pieceWords[piece - 1]) + "BaseCost", 1000);
        for (const auto& [level, steps] : {std::pair{1, 0}, {999, 0}, {1000, 1}, {2000, 2}}) {
            MM.GearItemLevel[piece] = level;
            expect(game.gear.UpgradeCost(piece), tier + steps * pieces[piece], level);
        }
    }
    Tune("Gear.GearUnlockBaseCost", 1.5);
    Tune("Gear.GearUnlockCostExponent", 3);
    MM.GearUnlockedCount = 2;
    EXPECT_EQ(game.gear.UnlockNewPieceCost(), 14); // rounded once, after the power
    MM.ProjectLevel = {};
    for (const auto& [base, price] : {std::pair{12.5, 12}, {13.5, 14}}) { // halves to even
        Tune("ConstructionProjects.Project1BaseCost1", base);
        EXPECT_EQ(game.constructionProjects.Cost(1, 1), price);
    }
}
