#include "Player.h"

// A cadet with ship 7 pays for his first piece, thinks it over, takes it, and raises what he has.
TEST(GearPlay, APieceIsPaidOnceChosenCelebratedAndRaised) {
    TestMachine machine;
    Player player(machine);
    Game& game = player.game;
    MasterManager& MM = game.state;
    BuildShips(MM, 7);
    MM.FirstAcademyMainOpen = MM.OutpostBuilt = MM.PersonnelBuilt = MM.FirstMissionDone = MM.FirstLootClaimDone = true;
    MM.AcademyPoints = 30;
    game.gear.InitializeGear();
    game.Tap("StartGameSetter.StartButton");
    player.Look({360, 640});
    for (int tier = 1; tier <= 5; ++tier)
        game.tuning.Set("Gear.Tier" + std::to_string(tier) + "Cost", 1.1);
    game.navigationManager.Open("GearPanel");

    const auto tap = [&](const QString& text) {
        player.Play(0.5); // until nothing keeps off a double tap any more
        player.Click(text);
        player.Play(0);
    };

    const BigDouble cost = game.gear.UnlockNewPieceCost();
    tap("CRAFT NEW\nGEAR PIECE");
    player.Click("TAKE IT"); // the second half of a double tap
    player.Play(0);
    EXPECT_EQ(MM.AcademyPoints, 30 - cost);
    EXPECT_EQ(MM.GearUnlockedCount, 0);
    player.Find("SELECT ONE");
    player.Key(Qt::Key_Escape);
    player.Play(0);
    player.Find("READY");
    tap("CLICK TO\nCOLLECT NEW GEAR");
    EXPECT_EQ(MM.AcademyPoints, 30 - cost);

    player.Find("GLOVES");
    tap("TAKE IT");
    EXPECT_EQ(MM.GearUnlockedCount, 1);
    player.Find("NEW GEAR");
    player.Play(3.6);
    EXPECT_FALSE(game.navigationManager.PanelIsOpen());
    player.Find(QString("1/%1").arg(pieceCount));
    player.Find("LEVEL 1");

    tap("UPGRADE");
    player.Find("LEVEL 2");
    tap("UPGRADE"); // can't be paid
    EXPECT_EQ(game.gear.TotalGearLevels(), 2);

    for (int piece = 1; piece <= pieceCount; ++piece)
        MM.GearItemLevel[piece] = 1;
    game.gear.InitializeGear();
    MM.AcademyPoints = 80;
    tap("FAST BUY");
    player.Find("3 Levels bought");
    player.Find("0 LEVELS");
}
