#include "Pages.h"

namespace {

void WithShip3(MasterManager& MM) {
    Middle(MM);
    MM.ShipUnlocked[3] = true;
}

void WithoutShip3(MasterManager& MM) {
    Middle(MM);
    MM.ShipFirstUnlockStat[3] = true;
}

// A new start after so many seconds; a second one finds no time away.
auto ComeBack(int seconds) {
    return [=](Game& game) {
        if (game.state.TimeOfSave == DateTime())
            game.state.TimeOfSave = {game.platform.universalTime().steps - seconds * DateTime::second};
        Home(game);
    };
}

void LoadOlderSave(Game& game) {
    Home(game);
    game.saveSystem.SaveGame();
    game.platform.files.Rename("/DATA.text", "/CLOUDDATA.text");
    game.state.Ticks[AllTime] *= 2;
    game.saveSystem.LoadByCloudDeSerialization();
}

const PageState states[] = {
    {"away", Middle, ComeBack(27'720), {}, {}, {}, 1.7},
    {"away-loops", WithShip3, ComeBack(27'720), {}, {}, {}, 1.7},
    {"away-not-rebuilt", WithoutShip3, ComeBack(27'720), {}, {}, {}, 1.7},
    {"away-new", New, ComeBack(61), {}, {}, {}, 1.7},
    {"away-too-long", Middle, ComeBack(200'000), {}, {}, {}, 1.7},
    {"away-question", Largest, ComeBack(27'720)},
    {"away-largest", Largest, ComeBack(200'000), "YES", {}, {}, 1.7},
    {"load", Largest, LoadOlderSave},
    {"ouroboros", Largest, Open("OuroborosResetPanel")},
};

}

INSTANTIATE_TEST_SUITE_P(Persistence, Pages, testing::ValuesIn(states), NameOf);
