/*
 * Plays the crafting and upgrading of gear: a point pays for a choice, the choice offers up to two
 * pieces, and taking one ends it and leads to the next offer. The cases follow this through
 * interruptions, resets and loading, and check it against the texts shown and the gear fields of
 * MM. What is offered is partly random, so cases read the offer before they craft and don't assume
 * a piece.
 */
#include "academy/AcademyTest.h"

namespace {

// Every craft costs one academy point.
class GearTest : public AcademyTest {
protected:
    // The gear is initialized after the tuning and makes its first offer there. The exponent of 1
    // keeps the price at one point however many pieces there are.
    GearTest() {
        MM.FirstLootClaimDone = true;
        Tune("Gear.GearUnlockBaseCost", 1);
        Tune("Gear.GearUnlockCostExponent", 1);
        game.gear.InitializeGear();
    }

    // The offer is read from the text on the page, so these cases also cover how it is displayed.
    Names Offer() const { return Words(Text("Gear.Offer")); }
    // Exactly one point is handed out and must be gone afterwards. With a choice already paid for,
    // the point would stay and the check would fail.
    void Pay() {
        MM.AcademyPoints = 1;
        game.Tap("Gear.ShowTwoUnlockablePieces");
        EXPECT_EQ(MM.AcademyPoints, 0);
    }
    void Craft(const std::string& piece) {
        Pay();
        game.Tap("Gear.Unlock" + piece);
        EXPECT_TRUE(Flag("Gear." + piece + "Crafted")) << piece;
    }
    // At most pieceCount may be asked for, since the offer is empty once the last piece is crafted
    // and has no back to take.
    void CraftUntil(int pieces) {
        while (MM.GearUnlockedCount < pieces)
            Craft(Offer().back());
    }
};

// The order matters: the saved lists and levels use the same one, counted from 0, so index 3 is
// Orange1.
const Names all = Words("Purple1 Purple2 Purple3 Orange1 Orange2 Orange3 Orange4 Red1 Red2 Red3 Red4 Red5 "
                        "Green1 Green2 Green3 Green4 Green5 Blue1 Blue2 Blue3 Blue4 Blue5");

}

TEST_F(GearTest, TheOfferComesWithShipSeven) {
    // Ten points are there from the start, so the missing ship is what holds the offer back.
    MM.GearAvailbleForUnlock.clear();
    MM.ShipUnlocked[7] = false;
    MM.AcademyPoints = 10;
    ExpectRefused("Gear.ShowTwoUnlockablePieces", silence);
    MM.Quorbs = BigDouble::Huge(1e9);
    game.Tap("FleetManager.UnlockShip7");
    EXPECT_EQ(Offer(), Words("Purple1 Purple2"));
}

TEST_F(GearTest, PurpleIsOfferedFirstThenAnyTwoAndAtTheEndNone) {
    const std::map<std::string, const char*> purple = {{"Purple1", "Purple2 Purple3"}, {"Purple2", "Purple1 Purple3"}};
    std::set<std::string> seen;
    // This counter hides the fixture's game inside the loop, which is why the end of the loop
    // writes this->game.
    for (int game = 1; game <= 12; ++game) {
        SCOPED_TRACE(game);
        EXPECT_EQ(Offer(), Words("Purple1 Purple2"));
        // The two choices among the purple pieces follow different bits of the counter, so four
        // games in a row go through the four combinations.
        const std::string first = Offer()[game % 2];
        Craft(first);
        EXPECT_EQ(Offer(), Words(purple.at(first)));
        const std::string last = Offer()[game / 2 % 2];
        Craft(Offer()[1 - game / 2 % 2]);
        EXPECT_EQ(Offer(), Names{last});
        Craft(last);
        for (int crafted = 3; crafted < pieceCount; ++crafted) {
            const Names offer = Offer();
            // Two pieces are offered until a single one is left, and the two must differ. For that
            // single one the check below compares with an empty name instead.
            ASSERT_EQ(offer.size(), crafted == pieceCount - 1 ? 1 : 2);
            if (crafted == 3)
                seen.insert(offer.begin(), offer.end());
            EXPECT_NE(offer.front(), crafted == pieceCount - 1 ? "" : offer.back());
            for (const std::string& piece : offer)
                EXPECT_FALSE(Flag("Gear." + piece + "Crafted"));
            Craft(offer[static_cast<std::size_t>(crafted * game) % offer.size()]);
        }
        EXPECT_EQ(Offer(), Names{});
        EXPECT_TRUE(Flag("Gear.AllGearAcquiredOverlay"));
        MM.AcademyPoints = 5;
        ExpectRefused("Gear.ShowTwoUnlockablePieces", silence);
        // A level or an entry in the list is enough to count a piece as crafted, so both are
        // cleared before the gear is set up anew.
        MM.GearItemLevel = {};
        MM.GearUnlockedList.clear();
        this->game.gear.InitializeGear();
    }
    // Twelve games give 24 draws for the first free offer. A fixed offer would leave just 2 names
    // in the set.
    EXPECT_GT(seen.size(), 8); // of nineteen
}

TEST_F(GearTest, ACraftIsPaidOnceWhateverComesBetween) {
    CraftUntil(4);
    const Names offer = Offer();
    MM.AcademyPoints = 1;
    // A point in the purse is not enough; it has to be spent on opening the choice first.
    ExpectRefused("Gear.Unlock" + offer.front(), silence); // it isn't paid
    Pay();
    // With nine points at hand, opening the choice again could charge a second time, and the count
    // would show it.
    MM.AcademyPoints = 9;
    // These run one after another on the same paid choice, so the payment and the offer have to
    // outlast the whole series.
    const std::pair<const char*, std::function<void()>> interruptions[] = {
        {"he leaves", [&] { game.Tap("NavigationManager.Back"); }},
        {"he goes elsewhere", [&] { game.navigationManager.Open("Generators"); }},
        {"the app is closed", [&] { Restart(100); }},
        {"it is killed",
         [&] {
             game.saveSystem.SaveGame();
             Reopen();
             SettleTheTime();
         }},
        {"a loop ends", [&] { game.loopCycle.PerformLoop(); }},
        {"the ship is built again",
         [&] {
             // Building ship 7 is also what creates the first offer, so here it must leave the
             // existing one alone.
             MM.Quorbs = BigDouble::Huge(1e9);
             game.Tap("FleetManager.UnlockShip7");
         }},
    };
    for (const auto& [what, interrupt] : interruptions) {
        SCOPED_TRACE(what);
        interrupt();
        game.Tap("Gear.ShowTwoUnlockablePieces");
        EXPECT_TRUE(game.navigationManager.Showing("SelectGearPanel"));
        EXPECT_EQ(MM.AcademyPoints, 9);
        EXPECT_EQ(Offer(), offer);
    }
    for (const std::string& piece : all)
        if (!std::ranges::count(offer, piece))
            ExpectRefused("Gear.Unlock" + piece, silence);
    EXPECT_EQ(game.navigationManager.Waits("GearPanel"), 1);
    EXPECT_EQ(Tap("Gear.Unlock" + offer.back()).at("AchievementGearProgress"), 1);
    EXPECT_EQ(MM.GearUnlockedCount, 5);
    // The other piece of the offer is lost with the first choice, although there are points enough
    // for another craft.
    game.Tap("Gear.Unlock" + offer.front());
    EXPECT_EQ(MM.GearUnlockedCount, 5);
}

// The choice closes, also under the celebration of something else, and its own takes the place of that.
TEST_F(GearTest, ANewPieceIsCelebrated) {
    Pay();
    EXPECT_TRUE(game.navigationManager.Showing("SelectGearPanel"));
    game.spaceAcademyMain.PlayMilestoneAnimation(1);
    Pass(2);
    game.Tap("Gear.UnlockPurple2");
    // Three seconds after the craft, five after the milestone began, the piece is still
    // celebrated. Its time therefore counts from the craft, and one more second ends it.
    Pass(3);
    EXPECT_TRUE(game.navigationManager.Showing("GearUnluckAnimation"));
    EXPECT_EQ(Text("SpaceAcademyMain.NewPiece"), "Purple2");
    Pass(1);
    EXPECT_FALSE(game.navigationManager.PanelIsOpen());
    EXPECT_TRUE(game.navigationManager.Showing("GearPanel"));
}

TEST_F(GearTest, TheOrangeSetPaysItsDiamondsOnceAGame) {
    Tune("Gear.OrangeSetBonus2", 3000);
    // The second round completes the same set after a reset and must pay 0, so the reset doesn't
    // make the reward available again.
    for (const int diamonds : {3000, 0}) {
        const int before = MM.DiamondsAllTime;
        CraftUntil(pieceCount);
        EXPECT_EQ(MM.DiamondsAllTime - before, diamonds);
        OuroborosReset();
        EXPECT_EQ(MM.GearUnlockedCount, 0);
        EXPECT_EQ(Offer(), Names{}); // until ship 7 is there again
        MM.ShipUnlocked[7] = MM.OutpostBuilt = true;
        game.gear.PreSelectNextUnlockPieces();
    }
}

TEST_F(GearTest, APieceTellsOfBothInstallsThatItRaises) {
    EXPECT_EQ(Text("Gear.Purple1Ship1") + " " + Text("Gear.Purple1Raises1"), "KOIOS Mod points and shards");
    EXPECT_EQ(Text("Gear.Purple1Ship2") + " " + Text("Gear.Purple1Raises2"), "DEMETER Shards");
    MM.InstallLevel[5][2] = 1;
    EXPECT_FALSE(Flag("Gear.Purple1Installed1"));
    EXPECT_TRUE(Flag("Gear.Purple1Installed2"));
}

TEST_F(GearTest, UpgradesAreBoughtTheCheapestFirst) {
    for (int tier = 1; tier <= 5; ++tier)
        Tune("Gear.Tier" + std::to_string(tier) + "Cost", 1);
    for (const std::string& piece : all) {
        // Turns a name such as Blue5 into BlueItem5, the form used by the base costs and the level
        // fields.
        const std::string item = piece.substr(0, piece.size() - 1) + "Item" + piece.back();
        Tune("Gear." + item + "BaseCost", piece == "Blue5" ? 3 : piece == "Red2" ? 4 : 5);
    }
    MM.AcademyPoints = 1000;
    ExpectRefused("Gear.UpgradeRed1", silence); // there is none
    CraftUntil(pieceCount);
    MM.AcademyPoints = 2;
    ExpectRefused("Gear.UpgradeBlue5", silence);
    // The price is base times tier: 3 * 2 = 6 for Blue5, which takes the whole purse.
    Tune("Gear.Tier3Cost", 2);
    MM.AcademyPoints = 6;
    EXPECT_EQ(Tap("Gear.UpgradeBlue5"), (Amounts{{"AcademyPoints", -6}, {"BlueItem5Level", 1}, {"AchievementGearProgress", 1}}));
    Tune("Gear.Tier3Cost", 1);

    // Blue5 costs 3, Red2 4 and the others 5. Ten points buy the first two and leave 3, too few
    // for a third; 17 also pay for two at 5, and among equals the earlier in the order go first.
    const struct {
        double points;
        const char* bought;
    } purses[] = {{2, ""}, {3, "BlueItem5"}, {10, "BlueItem5 RedItem2"}, {17, "BlueItem5 RedItem2 PurpleItem1 PurpleItem2"}};
    for (const auto& [points, bought] : purses) {
        SCOPED_TRACE(points);
        MM.AcademyPoints = points;
        const Names names = Words(bought);
        EXPECT_EQ(Text("Gear.AffordableText"), std::to_string(names.size()));
        Amounts changes = Tap("Gear.FastBuyButtonMethodGear");
        for (const std::string& piece : names)
            EXPECT_EQ(changes[piece + "Level"], 1) << piece;
        EXPECT_EQ(changes["AchievementGearProgress"], names.size());
        EXPECT_EQ(heard, names.empty() ? silence : Heard{PopUp(Gain::GearLevels, static_cast<double>(names.size()))});
    }
}

TEST_F(GearTest, OneSetOrAllAreInView) {
    CraftUntil(3);
    // The steps build on each other. Going back stops at PURPLE and doesn't return to ALL, while
    // going on from BLUE does.
    const std::pair<const char*, const char*> steps[] = {
        {"", "#FFFFFF>ALL</color>"},
        {"Previous", "#FFFFFF>ALL</color>"},
        {"Next", "#A86EDB>PURPLE</color> - 3 / 3"},
        {"Previous", "#A86EDB>PURPLE</color> - 3 / 3"},
        {"Next", "#FF6223>ORANGE</color> - 0 / 4"},
        {"Next", "#FF3464>RED</color> - 0 / 5"},
        {"Previous", "#FF6223>ORANGE</color> - 0 / 4"},
        {"Next", "#FF3464>RED</color> - 0 / 5"},
        {"Next", "#0EDF65>GREEN</color> - 0 / 5"},
        {"Next", "#0E89DF>BLUE</color> - 0 / 5"},
        {"Next", "#FFFFFF>ALL</color>"},
    };
    for (const auto& [step, text] : steps) {
        if (*step)
            game.Tap("Gear." + std::string(step) + "GearSetView");
        EXPECT_EQ(Text("Gear.SortingModeText"), "SORTING MODE: <color=" + std::string(text));
    }
}

// Which pieces there are is told by their levels, and by a list.
TEST_F(GearTest, ALoadedGameMendsItsLists) {
    // The offer holds indices from 0 to 21, so 22 is the first one too high. Invalid, crafted and
    // repeated entries are dropped; of 9, 4, 4, 9, 5, 6 the two lowest remain, which are Orange2
    // and Orange3.
    const struct {
        const char* what;
        std::vector<bool> list;
        std::vector<int> offer;
        bool isPaid;
        int levels; // of as many pieces
        const char* offered;
        int crafted;
    } saves[] = {
        {"nothing", {}, {}, false, 0, "Purple1 Purple2", 0},
        {"a short list", {true}, {}, false, 0, "Purple2 Purple3", 1},
        {"a long list", std::vector<bool>(50, true), {1, 2}, true, 0, "", pieceCount},
        {"levels only", {}, {}, false, 2, "Purple3", 2},
        {"an offer of nonsense", {}, {99, -7, 22, 1'000'000}, true, 0, "Purple1 Purple2", 0},
        {"an offer of what he has", {}, {0, 1}, true, 2, "Purple3", 2},
        {"the same twice, and too much", {}, {9, 4, 4, 9, 5, 6}, true, 3, "Orange2 Orange3", 3},
    };
    for (const auto& [what, list, offer, isPaid, levels, offered, crafted] : saves) {
        SCOPED_TRACE(what);
        MM.GearItemLevel = {};
        std::fill_n(MM.GearItemLevel.begin(), levels, 1);
        MM.GearUnlockedList = list;
        MM.GearAvailbleForUnlock = offer;
        MM.GearAvailable = isPaid;
        // The count and the set progress are saved wrong, so right values after loading prove that
        // they are worked out again from the pieces.
        MM.GearUnlockedCount = 17;
        MM.GearSetProgress = {{9, 9, 9, 9, 9}};
        game.saveSystem.SaveGame();
        Reopen();
        SettleTheTime();
        EXPECT_EQ(Offer(), Words(offered));
        EXPECT_EQ(MM.GearUnlockedCount, crafted);
        EXPECT_EQ(std::ranges::count(MM.GearUnlockedList, true), crafted);
        EXPECT_EQ(MM.GearUnlockedList.size(), pieceCount);
        EXPECT_EQ(MM.GearSetProgress[1], std::min(crafted, 3));
        // A paid choice survives loading as long as there is a piece left to spend it on.
        EXPECT_EQ(MM.GearAvailable, isPaid && crafted < pieceCount);
    }
}
