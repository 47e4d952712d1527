#include "arcade/ArcadeTest.h"

namespace {

// Each upgrade begins at 100 points and ends with level 5. What its game uses starts at 50 and changes by 0.5 or, where points
// are whole, by 2.
class ArcadeShopTest : public ArcadeTest {
protected:
    struct Effect {
        float (ArcadeShop::*value)() const;
        const char *start, *step;
        double change; // with a level
        const char* reading;
    };
    struct Upgrade {
        const char* id;
        int step;
        std::vector<Effect> effects;
    };

    ArcadeShopTest() {
        for (const auto& [id, step, effects] : upgrades) {
            Tune("ArcadeShop." + std::string(id) + "StartCost", 100);
            Tune("ArcadeShop." + std::string(id) + "MaxLevel", 5);
            for (const Effect& effect : effects) {
                Tune("ArcadeShop." + std::string(effect.start), 50);
                Tune("ArcadeShop." + std::string(effect.step), std::abs(effect.change));
            }
        }
    }

    static std::string Buy(const std::string& id) { return "ArcadeShop.Purchase" + id; }
    std::string Texts(const std::string& id) const {
        return Text("TextHandler." + id + "LevelText") + " " + Text("TextHandler." + id + "CostText");
    }

    const Upgrade upgrades[8] = {
        {"MG1AU1",
         3250,
         {{&ArcadeShop::PointBoosterPlingPlongTOUCH, "PointsPerBallTouchStart", "PointsPerBallTouchAdd", 2, "52"},
          {&ArcadeShop::PointBoosterPlingPlongGOAL, "PointsPerGoalStart", "PointsPerGoalAdd", 2, "52"}}},
        {"MG1AU2",
         4300,
         {{&ArcadeShop::MovementSpeedPlingPlong, "PlingPlongMovementStart", "PlingPlongMovementAdd", 0.5, "50.50"}}},
        {"MG1AU3",
         7000,
         {{&ArcadeShop::EnemySizePlingPlong, "PlingPlongEnemySizeStart", "PlingPlongEnemeSizeSubtract", -0.5, "49.50"}}},
        {"MG1AU4", 8300, {}},
        {"MG2AU1",
         2150,
         {{&ArcadeShop::PointBoosterSnekTOUCH, "PointsPerQuorbStart", "PointsPerQuorbAdd", 2, "52"},
          {&ArcadeShop::PointBoosterSnekGOAL, "PointsPerBigQuorbStart", "PointsPerBigQuorbAdd", 2, "52"}}},
        {"MG2AU2", 3300, {{&ArcadeShop::MovementSpeedSnek, "SnekMovementStart", "SnekMovementAdd", -0.5, "49.50"}}},
        {"MG2AU3",
         5000,
         {{&ArcadeShop::ObstacleSpawnsSnek, "SnekObstacleSpawnRateStart", "SnekObstacleSpawnRateAdd", 0.5, "50.50"}}},
        {"MG2AU4", 8300, {}},
    };
};

}

TEST_F(ArcadeShopTest, EachUpgradeCostsItsStepMoreALevelAndRaisesWhatItNames) {
    const auto values = [&] {
        std::vector<double> all;
        for (const Upgrade& upgrade : upgrades)
            for (const Effect& effect : upgrade.effects)
                all.push_back((game.arcadeShop.*effect.value)());
        return all;
    };
    for (const auto& [id, step, effects] : upgrades) {
        SCOPED_TRACE(id);
        std::vector<double> expected = values();
        const std::string name = id;
        for (int level = 0; level < 5; ++level) {
            const int cost = 100 + step * level;
            EXPECT_EQ(Texts(id), "LEVEL " + std::to_string(level) + " " + std::to_string(cost));
            EXPECT_EQ(Fill("ArcadeShop." + name + "Fill"), level / 5.0);

            MM.ArcadePoints = cost - 1;
            EXPECT_FALSE(Flag("ButtonRecoloring." + name + "Recolor"));
            ExpectRefused(Buy(id), silence);
            MM.ArcadePoints = cost;
            EXPECT_TRUE(Flag("ButtonRecoloring." + name + "Recolor"));
            EXPECT_EQ(Tap(Buy(id)), By(-cost, "ArcadePoints") + By(1, name + "Level"));
            EXPECT_EQ(heard, silence);

            for (std::size_t at = 0, effect = 0; const Upgrade& other : upgrades)
                for (const Effect& one : other.effects) {
                    if (&other.effects == &effects) {
                        expected[at] += one.change;
                        const std::string text = "TextHandler." + name + "Bonus" + std::to_string(++effect) + "Text";
                        EXPECT_EQ(level > 0 ? one.reading : Text(text), one.reading);
                    }
                    ++at;
                }
            EXPECT_EQ(values(), expected);
        }
        MM.ArcadePoints = 1'000'000;
        EXPECT_TRUE(Flag("ArcadeShop." + name + "MaxOverlay"));
        ExpectRefused(Buy(id), silence);
    }
}

TEST_F(ArcadeShopTest, ALevelAboveALoweredMaximumIsCutWhenTheGameStarts) {
    MM.MGAULevel[1][3] = 5;
    MM.MGAULevel[2][2] = 2;
    Tune("ArcadeShop.MG1AU3MaxLevel", 3);
    EXPECT_EQ(Fill("ArcadeShop.MG1AU3Fill"), 1);
    Restart();
    EXPECT_EQ(MM.MGAULevel[1][3], 3);
    EXPECT_EQ(MM.MGAULevel[2][2], 2);
}
