#include "Player.h"

namespace {

void Open(MasterManager& MM, int mark, BigDouble owned, int bought) {
    MM.MKUnlockedBool[mark] = true;
    MM.QuorbGeneratorsMK[mark] = owned;
    MM.QuorbGeneratorsMKManual[mark] = MM.QuorbGeneratorsMKLevel[mark] = bought;
    if (mark >= 4)
        MM.LMLevel[LMPosition(mark)] = 1;
}

void Middle(MasterManager& MM) {
    MM.PlayerLevel = 12;
    MM.Diamonds = 1250;
    MM.AdTokens = 340;
    MM.Quorbs = 4.82e8;
    Open(MM, 1, 1.42e6, 72);
    Open(MM, 2, 38204, 46);
    Open(MM, 3, 412, 31);
    Open(MM, 4, 9, 16);
    MM.MKGenIsMinimized[3] = true;
    MM.LMLevel[LMPosition(5)] = 1;
}

void Largest(MasterManager& MM) {
    MM.PlayerLevel = 1284;
    MM.Diamonds = 1234567;
    MM.AdTokens = 99999;
    MM.Quorbs = BigDouble::FromParts(1, 1234);
    for (int mark = 1; mark <= 8; ++mark)
        Open(MM, mark, mark % 2 ? 999.99e15 : BigDouble::FromParts(1, 1234), 1250 * mark);
    MM.MKGenIsMinimized[4] = MM.MKGenIsMinimized[5] = true;
}

}

// Every page, in prepared states and at three sizes, as pictures to look at. Then whatever can be touched is touched.
TEST(Pages, RenderAndAnswerWithoutWarnings) {
    struct State {
        const char* name;
        std::function<void(MasterManager&)> prepare;
        std::vector<std::string> taps;
    };
    const State states[] = {
        {"title", [](MasterManager&) {}, {}},
        {"new", [](MasterManager&) {}, {"StartGameSetter.StartButton"}},
        {"middle", Middle, {"StartGameSetter.StartButton"}},
        {"largest", Largest, {"StartGameSetter.StartButton"}},
    };
    for (const State& state : states)
        for (const QSize size : {QSize(360, 640), QSize(412, 892), QSize(800, 1280)}) {
            TestMachine machine;
            Player player(machine);
            state.prepare(player.game.state);
            for (const std::string& tap : state.taps)
                player.game.Tap(tap);
            player.Look(size);
            player.Play(5);
            const QString file = QString("%1-%2x%3.png").arg(state.name).arg(size.width()).arg(size.height());
            EXPECT_TRUE(player.ui->window().grabWindow().save(file));

            const auto touchable = player.Items("QQuickMouseArea");
            EXPECT_FALSE(touchable.empty());
            for (const auto& area : touchable) {
                if (!area || !area->isVisible())
                    continue;
                const QPoint centre = Player::Centre(*area);
                if (QRect({}, size).contains(centre))
                    QTest::mouseClick(&player.ui->window(), Qt::LeftButton, {}, centre);
                player.Play(0);
            }
        }
}
