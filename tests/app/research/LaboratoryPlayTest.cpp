#include "Player.h"

namespace {

// On the smallest phone, at home, with the Quorbs for ship 6 and some staff.
class InTheLaboratory : public testing::Test {
protected:
    InTheLaboratory() {
        MM.PlayerLevel = 1;
        for (const int ship : {1, 2, 3, 5})
            MM.ShipUnlocked[ship] = MM.ShipFirstUnlockStat[ship] = true;
        MM.Quorbs = 1e30 * startShips[6].unlockCost;
        game.Tap("StartGameSetter.StartButton");
        player.Look({360, 640});
    }

    void Build() {
        game.Tap("FleetManager.UnlockShip6");
        game.navigationManager.Open("Generators");
        player.Play(0);
    }

    void Enter() {
        player.Click("UPGRADES");
        player.Click("LABORATORY");
    }

    void Ticks(int count) {
        for (int tick = 0; tick < count; ++tick) {
            game.researchLaboratory.Tick();
            player.Play(0);
        }
    }

    QString Text(const std::string& name) const { return QString::fromStdString(std::get<std::string>(game.Read(name))); }
    QString Price(const std::string& item) const { return Text("TextHandlerResearch.RL" + item + "CostText"); }
    bool ListIsOpen() const { return Text("NavigationManager.Layers").contains("ResearchUpgradesMenu"); }

    const QString notice = "NO RESEARCH\nIS RUNNING";
    TestMachine machine;
    Player player{machine};
    Game& game = player.game;
    MasterManager& MM = game.state;
};

}

TEST_F(InTheLaboratory, FromTheShipToTheFirstPoints) {
    player.Construct(6, "RESEARCH LABORATORY");
    Enter();
    player.Find("NO RESEARCH IS RUNNING");
    EXPECT_FALSE(player.Wheel(-5));

    const QString pay = Text("TextHandlerResearch.RLRPGainedPerStudyText");
    Ticks(game.researchLaboratory.FinalStudyTickGoal() - 1);
    player.Find("STUDY COMPLETES IN 1 TICKS");
    EXPECT_FALSE(player.Showing("+" + pay));
    Ticks(1);
    QTest::qWait(50);
    EXPECT_TRUE(player.Answers(pay));
    player.Find("+" + pay);
    player.Photograph("laboratory-completion");

    player.Click("RESEARCH");
    EXPECT_TRUE(ListIsOpen());
}

TEST_F(InTheLaboratory, EachRowSellsItsOwnByTapAndByHold) {
    Build();
    Enter();
    const std::pair<const char*, const int&> rows[] = {{"Scientist", MM.ResearchScientistsLevel},
                                                       {"Equipment", MM.ResearchEquipmentLevel},
                                                       {"QuantumTech", MM.ResearchQuantumTechLevel}};
    for (const auto& [item, level] : rows) {
        SCOPED_TRACE(item);
        const int before = level;
        player.Click(Price(item));
        EXPECT_EQ(level, before + 1);
        player.Hold(Price(item), 0.8);
        player.Play(0.2);
        const int held = level;
        EXPECT_GT(held, before + 3);
        player.Play(1);
        EXPECT_EQ(level, held);
        player.Find("LEVEL " + QString::number(held));
    }
}

TEST_F(InTheLaboratory, HomeTellsOfIdlenessWithoutMovingAButton) {
    EXPECT_FALSE(player.Showing(notice));
    Build();
    game.Tap("ResearchLaboratory.ToggleRU1Drain");
    player.Play(0);
    EXPECT_FALSE(player.Showing(notice));
    const QPoint button = player.Find("UNLOCK");

    MM.ResearchPoints = 1e30;
    Ticks(1);
    EXPECT_EQ(player.Find("UNLOCK"), button);
    player.Click(notice);
    EXPECT_TRUE(ListIsOpen());
}
