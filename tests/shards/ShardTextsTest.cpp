#include "shards/ShardTest.h"

TEST_F(ShardTest, TheTimeToPayRunsOutWithTheSixthPhase) {
    StagesLast({3, 0, 3, 3, 3, 3, 5});
    for (const int operation : {16, 21}) {
        const BigDouble before = MM.Shards;
        for (int left = operation; left > 0; --left) {
            char time[16];
            std::snprintf(time, sizeof time, "%02d:%02d", 8 * left / 60, 8 * left % 60);
            EXPECT_EQ(Shown("SMTimeToPayText"), time);
            EXPECT_EQ(MM.Shards, before);
            Ticks(1);
        }
        EXPECT_GT(MM.Shards, before);
    }
}

TEST_F(ShardTest, ARowSaysWhatItsNextLevelGives) {
    for (int tier = 1; tier <= 4; ++tier)
        Tune(SU(4, "Bonus", tier), tier < 4 ? 1.1 : 0.01);
    EXPECT_EQ(Text(SU(4, "GainText")), "Mod points x1.10");
    const std::pair<int, const char*> cases[] = {
        {23, "Next: Mod points x1.10"},
        {24, "Next: Mod points x1.77"},
        {74, "Next: Mod points x1.33, Tick length -0.05s"},
        {75, "Next: Mod points x1.33, Tick length -0.01s"},
        {100, "In all: Mod points x5.34b, Tick length -0.30s"},
    };
    for (const auto& [level, text] : cases) {
        Own(4, level);
        EXPECT_EQ(Text(SU(4, "GainText")), text);
    }
    EXPECT_TRUE(Text("ShardMining.DescBox").ends_with("MUST RISE FIRST"));
    RaiseTheCapBy(0.5);
    EXPECT_EQ(Text(SU(4, "GainText")), "Next: Mod points x1.33");
    EXPECT_EQ(Text("ShardMining.DescBox"), "FAST BUY OPENS AT 3900 LEVELS");
}

TEST_F(ShardTest, OnlyALevelThatCanBeBoughtCallsForSpending) {
    MM.Shards = 39;
    Own(2, 1);
    EXPECT_FALSE(Flag("ShardMining.AnyMilestoneToBuy"));
    MM.Shards = 40;
    EXPECT_TRUE(Flag("ShardMining.AnyMilestoneToBuy"));
}
