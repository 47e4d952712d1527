#include "Pages.h"

#include <random>

namespace {

// Somebody with restless fingers. Whatever happens, Qt and the pages must have nothing to warn of.
class Monkey {
public:
    Monkey(TestMachine& machine, Player::Experience experience, unsigned seed) : player(machine, experience), random(seed) {
        player.game.random.seed(seed);
    }

    void DoSomething() {
        QQuickWindow& window = player.ui->window();
        const std::size_t dice = Below(100);
        if (dice < 35)
            UseAFinger();
        else if (dice < 65)
            QTest::mouseClick(&window, Qt::LeftButton, {}, Target());
        else if (dice < 75) { // holds, drags, and slides off
            QTest::mousePress(&window, Qt::LeftButton, {}, Target());
            player.Play(0.1 * static_cast<double>(Below(10)));
            const QPoint to = Target();
            QTest::mouseMove(&window, to);
            QTest::mouseRelease(&window, Qt::LeftButton, {}, to);
        } else if (dice < 80)
            player.Wheel(static_cast<int>(Below(20)) - 10);
        else if (dice < 85) {
            const Qt::Key keys[] = {Qt::Key_Escape, Qt::Key_Return, Qt::Key_Tab, Qt::Key_A, Qt::Key_Backspace, Qt::Key_Left};
            player.Key(keys[Below(std::size(keys))]);
        } else if (dice < 87) {
            const QSize sizes[] = {{360, 640}, {412, 915}, {800, 1280}, {1366, 768}};
            window.resize(sizes[Below(std::size(sizes))]);
        } else if (dice < 93)
            player.game.Tap(ways[Below(ways.size())]); // soon to every page
        else
            player.Play(static_cast<double>(Below(10)));
        player.Play(0.1);
        if (!player.fingers->AreLifted())
            return;
        EXPECT_FALSE(player.game.state.ButtonHold) << "no finger is down";
        for (const auto& item : player.Touchable())
            EXPECT_FALSE(item->property("pressed").toBool()) << "no finger is down";
    }

    Player player;

private:
    // One of three, each of which goes its own way.
    void UseAFinger() {
        const int finger = static_cast<int>(Below(3));
        if (!player.fingers->IsDown(finger))
            player.fingers->Press(finger, Target());
        else if (Below(4) == 0)
            player.fingers->Move(finger, Target());
        else
            player.fingers->Lift(finger);
    }

    std::size_t Below(std::size_t count) { return random() % count; }

    // Mostly something to touch.
    QPoint Target() {
        const QRect window({}, player.ui->window().size());
        const auto items = player.Touchable();
        const QPoint at = items.empty() ? QPoint(-1, -1) : Player::InSight(*items[Below(items.size())]).center().toPoint();
        if (window.contains(at) && Below(10) > 0)
            return at;
        return {static_cast<int>(Below(window.width())), static_cast<int>(Below(window.height()))};
    }

    std::vector<std::string> Ways() const {
        std::vector<std::string> names;
        for (const auto& [name, tap] : player.game.taps)
            if (name.starts_with("NavigationManager.Open") && name.find_first_of("0123456789") == std::string::npos)
                names.push_back(name);
        std::ranges::sort(names);
        return names;
    }

    std::mt19937 random;
    const std::vector<std::string> ways = Ways();
};

class Monkeys : public testing::TestWithParam<unsigned> {};

}

TEST_P(Monkeys, FindNothingToBreak) {
    TestMachine machine;
    const bool isNew = GetParam() == 1;
    Monkey monkey(machine, isNew ? Player::New : Player::KnowsTheWay, GetParam());
    if (!isNew) {
        Largest(monkey.player.game.state);
        Home(monkey.player.game);
    }
    monkey.player.Look();
    for (int step = 0; step < 200; ++step)
        monkey.DoSomething();
}

INSTANTIATE_TEST_SUITE_P(Seeds, Monkeys, testing::Range(1u, 4u));
