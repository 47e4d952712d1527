#include "Pages.h"

namespace {

// What the screen says, but for notices and pop-ups.
QStringList Lasting(const Player& player) {
    QStringList texts;
    player.Draw();
    for (const auto& item : player.Items("QQuickText"))
        if (!player.Named("notice").isAncestorOf(item) && !player.Named("popUp").isAncestorOf(item))
            texts << item->property("text").toString();
    texts.sort();
    return texts;
}

}

TEST(Play, FirstMinutesByHandAndTheNextDay) {
    TestMachine machine;
    QStringList screen;
    {
        Player player(machine);
        player.Look();
        const MasterManager& MM = player.game.state;

        player.Click("START");
        player.Play(0);
        player.Hold("UNLOCK", 1);
        player.Play(0);
        EXPECT_EQ(MM.QuorbGeneratorsMK[1], 1);
        EXPECT_TRUE(player.Answers("1"));
        player.Click("BUY");
        EXPECT_EQ(MM.QuorbGeneratorsMK[1], 2);
        player.Find("2 BOUGHT"); // answered before the next frame
        EXPECT_TRUE(player.Answers("2"));

        for (int minute = 1; minute <= 5; ++minute) {
            player.Play(60);
            const BigDouble before = MM.QuorbGeneratorsMKLevel[1];
            player.Hold("BUY", 1);
            EXPECT_GT(MM.QuorbGeneratorsMKLevel[1], before + 1) << "held in minute " << minute;
        }
        player.game.Close();
        screen = Lasting(player);
    }
    Player player(machine);
    player.Look();
    player.Click("START");
    player.Play(0);
    EXPECT_EQ(Lasting(player).join('|').toStdString(), screen.join('|').toStdString());
}

TEST(Play, AReturnThroughTheMenus) {
    TestMachine machine;
    Player player(machine);
    MasterManager& MM = player.game.state;
    MM.IntroductionTutorialFinished = MM.ShipUnlocked[2] = MM.ShipFirstUnlockStat[2] = MM.MKUnlockedBool[1] =
        MM.MKUnlockedThisLoop[1] = true;
    MM.QuorbGeneratorsMK[1] = 1000;
    MM.TimeOfSave = {machine.now.steps - 3600 * DateTime::second};
    MM.TickAhicevementReady = MM.QuorbAchievementReady = true;              // their notices would come first
    MM.AdCountersResetTime = {machine.now.steps + 3600 * DateTime::second}; // a chest would bring the second level
    player.Look();

    player.Click("START");
    player.Play(1);
    player.Play(0.6);
    player.Find("+450.00k");
    player.Find("in 01:00:00  ·  450 TICKS");
    EXPECT_TRUE(player.Texts().filter("24 hours").isEmpty());
    EXPECT_GE(MM.Quorbs, 450'000);
    EXPECT_TRUE(player.Texts().filter("Reached LVL").isEmpty()); // it would hide the title
    player.Click("CONTINUE");
    player.Find("Reached LVL 1");

    player.Click("LEVEL"); // on the home page
    player.Find("EXPERIENCE");
    player.Click("1 LP");
    EXPECT_EQ(MM.LPBonusLevel[1], 1);
    player.Find("x1.05");
    player.Click("STATISTICS");
    player.Find("TIME PLAYED");
    player.Find("Ticks");
    player.Click("NOW");
    EXPECT_FALSE(player.Texts().contains("Ticks")); // nobody owns them
    for (int page = 0; page < 2; ++page)
        QTest::keyClick(&player.ui->window(), Qt::Key_Escape);

    player.Click("UPGRADES");
    player.Click("TECH UPGRADES");
    player.Click("BUY");
    EXPECT_EQ(MM.TULevel[1], 1);
    player.Hold("BUY", 1.5);
    EXPECT_GT(MM.TULevel[1], 3);
    QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, {24, 24}); // back

    player.Click("MENU");
    QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, {200, 300}); // beside it
    EXPECT_FALSE(player.Texts().contains("SETTINGS"));
    MM.ShipFirstUnlockStat[5] = true;
    player.Click("MENU");
    player.Click("SETTINGS");
    player.PlayUntilNothingGuards();
    const bool sorted = MM.InstantSorting;
    player.Click("Sort after each purchase");
    EXPECT_NE(MM.InstantSorting, sorted);
    for (const char* step : {"OFF", "LOW", "MID"})
        player.Click(step);
    player.Click("HIGH"); // through the dark
    EXPECT_EQ(MM.DimScreenSetting, 0);
    player.Click("120");
    EXPECT_EQ(MM.FPSSetting, 3);
    player.Click("Sounds");
    EXPECT_TRUE(MM.MuteVolume);
    player.Click("Music");
    EXPECT_TRUE(MM.MuteMusic);
    player.Click("Tutorial");
    EXPECT_FALSE(MM.TutorialDisabled);
    player.Click("Tutorial");
    player.Click("SAVE");
    player.Find("Game Saved!");
    player.Click("BACK UP");
    player.Play(1.1);
    player.Find("Backup Saved!");
    player.Click("SAVE AND QUIT");
    EXPECT_EQ(machine.log.back(), "quit");
}

TEST(Play, TheAppGoesByTheClock) {
    TestMachine machine;
    Player player(machine);
    player.game.Tap("StartGameSetter.StartButton");
    player.Look();
    player.ui->run();
    EXPECT_TRUE(QTest::qWaitFor([&] { return player.ui->property("now").toDouble() > 0.1; }, 60'000));
}

TEST(Play, ANewcomerSeesOneClosedMarkAndALongListOnlyWhatIsInSight) {
    TestMachine machine;
    Player player(machine);
    MasterManager& MM = player.game.state;
    player.game.Tap("StartGameSetter.StartButton");
    player.Look({360, 640});
    EXPECT_EQ(player.Texts().filter("OPENS").size(), 1);

    for (int mark = 1; mark <= markCount; ++mark) {
        MM.MKUnlockedBool[mark] = true;
        MM.LMLevel[LMPosition(mark)] = 1;
    }
    player.Play(0);
    player.Find("MK1");
    EXPECT_FALSE(player.Texts().contains("MK8"));
    EXPECT_TRUE(player.Wheel(-20));
    player.Find("MK8");
    EXPECT_FALSE(player.Texts().contains("MK1"));
    EXPECT_FALSE(player.Wheel(-1));

    player.game.navigationManager.Open("TechUpgradesMainMenu");
    player.Play(0);
    player.Wheel(-30);
    player.Find("MK8");
    player.Key(Qt::Key_Escape);
    player.Find("MK8"); // as it was left

    QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, {40, player.Find("MK8").y()}); // folds it
    EXPECT_TRUE(std::get<bool>(player.game.Read("StartGameSetter.MinimizedGenerator8")));
    player.Click("EXPAND ALL");
    EXPECT_FALSE(std::get<bool>(player.game.Read("StartGameSetter.AnyMinimized")));

    MM.LMLevel[LMPosition(7)] = MM.LMLevel[LMPosition(8)] = 0; // a row goes
    player.Play(0);
    player.Find("MK6");
    EXPECT_FALSE(player.Showing("MK1"));
    player.Drag({354, 560}, {354, 100}); // by the bar at its side
    player.Find("MK1");
    player.Drag({150, 540}, {150, 170}); // by a finger
    EXPECT_FALSE(player.Showing("MK1"));
}

TEST(Play, TheNextMarkStaysInSightAndAllOthersInReach) {
    TestMachine machine;
    Player player(machine);
    MasterManager& MM = player.game.state;
    BuildShips(MM, 3);
    for (int mark = 1; mark <= 7; ++mark) {
        MM.MKUnlockedBool[mark] = true;
        MM.LMLevel[LMPosition(mark)] = 1;
    }
    MM.Quorbs = 1e30;
    MM.PlayerLevel = 1; // the booster and the chests are there
    player.game.Tap("StartGameSetter.StartButton");
    player.Look({360, 640});
    const QPoint next = player.Find("MK8 OPENS WITH THE MODIFIER EIGHTH ENGINE");
    EXPECT_LT(next.y(), player.Find("BOOST").y());

    for (const int mark : {1, 7}) {
        const auto buttons = player.Items("QQuickRectangle");
        const QString tap = QString("GeneratorManager.BuyMK%1").arg(mark);
        const auto buy = std::ranges::find_if(buttons, [&](const auto& item) { return item->property("tap") == tap; });
        ASSERT_NE(buy, buttons.end());
        const QPoint at = Player::Centre(**buy);
        EXPECT_LT(at.y() + (*buy)->height() / 2, next.y() - 20); // all of it, above the row of the next mark
        QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, at);
        player.Play(0.5);
        EXPECT_EQ(MM.QuorbGeneratorsMKLevel[mark], 1);
        EXPECT_EQ(Player::Centre(**buy), at); // nothing jumps
        EXPECT_EQ(player.Find("MK8 OPENS WITH THE MODIFIER EIGHTH ENGINE"), next);
        player.Wheel(-20);
    }
}

TEST(Play, ThePlayerPageHasTheBalancesAndKeepsTheQuorbBonusForMK1) {
    TestMachine machine;
    Player player(machine);
    MasterManager& MM = player.game.state;
    MM.PlayerLevel = MM.AvailableLPLevels = 1;
    MM.Diamonds = 12;
    MM.AdTokens = 1234.5f;
    MM.AdCountersResetTime = {machine.now.steps + 3600 * DateTime::second}; // the day's first chests are paid
    player.game.Tap("StartGameSetter.StartButton");
    player.Look();
    player.Click("LEVEL");
    for (const char* balance : {"15.00", "12", "1.23k"})
        player.Find(balance);
    player.Click("OPENS WITH MK1");
    EXPECT_EQ(MM.AvailableLPLevels, 1);
    EXPECT_LT(player.Find("OPENS WITH SHIP 3").y(), player.Find("OPENS WITH SHIP 5").y());
    MM.MKUnlockedThisLoop[1] = true;
    player.Play(0);
    player.Click("1 LP");
    EXPECT_TRUE(player.Answers("x1.05"));
}

TEST(Play, ANewcomerSeesTheNameAboveTheNoticeAndThenEachOfHisQuorbs) {
    for (const QSize size : {QSize(360, 640), QSize(412, 915), QSize(800, 1280), QSize(1366, 768)}) {
        SCOPED_TRACE(size.width());
        TestMachine machine;
        machine.files.files["/settings.txt"] = "privacyAddress = https://a.example";
        Player player(machine, Player::New);
        player.Look(size);
        player.Play(1);
        const auto texts = player.Items("QQuickText");
        const auto name = std::ranges::find_if(texts, [](const auto& item) { return item->property("text") == "QUORBS"; });
        ASSERT_NE(name, texts.end());
        const int notice = player.Find("YOUR GAME IS YOURS").y();
        EXPECT_LT(Player::InSight(**name).bottom(), notice - 40);
        const auto pictures = player.Items("QQuickImage");
        const auto ship = std::ranges::find_if(pictures, [](const auto& item) { return item->property("name") == "ship-1-3"; });
        ASSERT_NE(ship, pictures.end());
        EXPECT_LT((*ship)->mapRectToScene({{}, (*ship)->size()}).bottom(), notice - 20);

        player.Click("READ THE PRIVACY POLICY");
        EXPECT_EQ(machine.log.back(), "opened https://a.example");
        player.Click("I have read this");
        player.Click("CONTINUE");
        player.Play(0);
        player.Click("START");
        player.Play(4);
        std::vector<QRectF> taken = {Player::InSight(player.Named("pim"))}, lights;
        for (const auto& text : player.Items("QQuickText"))
            taken.push_back(Player::InSight(*text));
        for (const auto& picture : player.Items("QQuickImage"))
            if (picture->property("name") == "quorb-1") {
                EXPECT_EQ(picture->opacity(), 1);
                lights.push_back(picture->mapRectToScene({{}, picture->size()}));
                EXPECT_TRUE(QRectF({}, size).contains(lights.back()));
            }
        EXPECT_EQ(lights.size(), player.game.state.Quorbs);
        for (const QRectF& light : lights)
            EXPECT_TRUE(std::ranges::none_of(taken, [&](const QRectF& area) { return area.intersects(light); }));
    }
}

TEST(Play, AFourSecondTickIsSeenFromTheHighestMarkToMK1AndThenInTheBalance) {
    const auto lights = [](float secondsLess, const QString& tab) { // in the order in which they come
        TestMachine machine;
        Player player(machine);
        Middle(player.game.state);
        player.game.bonuses.Raise(Feature::Core, {Goal::TickReduction}, [=] { return secondsLess; });
        Home(player.game);
        player.Look({412, 915});
        player.Click(tab);
        player.Skip(2.8);

        QStringList lit;
        for (int step = 0; step < 50; ++step) {
            player.Play(1 / 30.0);
            for (const auto& item : player.Items("QQuickItem")) {
                if (item->property("name").toString().startsWith("ring-"))
                    lit << "MK" + item->parentItem()->parentItem()->parentItem()->property("mark").toString();
                if (item->property("size") == 44 && item->property("color") != QColor("#EAF2FF"))
                    lit << "balance";
            }
        }
        lit.removeDuplicates();
        return lit.join(' ').toStdString();
    };
    EXPECT_EQ(lights(4, "GENERATORS"), "MK4 MK3 MK2 MK1 balance");
    EXPECT_EQ(lights(4.1f, "GENERATORS"), "");
    EXPECT_EQ(lights(4, "MENU"), ""); // which lies over them
}
