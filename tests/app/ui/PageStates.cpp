#include "Pages.h"

namespace {

void LevelUp(Game& game) {
    Home(game);
    game.playerManager.LevelUp();
}

void FailToSave(Game& game) {
    Open("SettingsMenu")(game);
    game.events.Emit({Event::Notice, "Message", "Your save was damaged, and there is no backup. The file is kept aside.", 4});
}

const PageState states[] = {
    {"level-up", Middle, LevelUp},
    {"messages", Middle, FailToSave},
    {"statistics", Middle, Open("StatisticsPage")},
    {"statistics-now", Middle, Open("StatisticsPage"), "NOW"},
    {"statistics-new", New, Open("StatisticsPage")},
    {"statistics-largest", Largest, Open("StatisticsPage")},
    {"statistics-largest-now", Largest, Open("StatisticsPage"), "NOW"},
    {"statistics-largest-construction", Largest, Open("StatisticsPage"), "LAST\nCONSTRUCTION"},
};

}

INSTANTIATE_TEST_SUITE_P(Ui, Pages, testing::ValuesIn(states), NameOf);
