#include "Pages.h"

namespace {

void OpenMark(MasterManager& MM, int mark, BigDouble owned, int bought) {
    MM.MKUnlockedBool[mark] = MM.MKUnlockedThisLoop[mark] = MM.MKFirstUnlockStat[mark] = true;
    MM.MKFirstTimeUnlocked[mark] = "2191-04-30 - 18:00";
    MM.QuorbGeneratorsMKAllTime[mark] = owned;
    MM.QuorbGeneratorsMK[mark] = owned;
    MM.QuorbGeneratorsMKManual[mark] = MM.QuorbGeneratorsMKLevel[mark] = bought;
    if (mark >= 4)
        MM.LMLevel[LMPosition(mark)] = 1;
}

}

void New(MasterManager&) {}

void Middle(MasterManager& MM) {
    MM.PlayerLevel = 12;
    MM.CurrentXP = 7.31e8;
    MM.GoalXP = 1.25e9;
    MM.AvailableLPLevels = 3;
    MM.CurrentSpendLPLevels = 4;
    MM.LPBonusLevel[1] = 8;
    MM.ShipUnlocked[2] = MM.ShipFirstUnlockStat[2] = true;
    MM.PlayTimeInSeconds = 97'654;
    MM.Ticks[AllTime] = MM.Ticks[ThisLoop] = 12'207;
    MM.QuorbsEarned[AllTime] = 9.16e9;
    MM.Diamonds = 1250;
    MM.AdTokens = 340;
    MM.Quorbs = 4.82e8;
    OpenMark(MM, 1, 1.42e6, 72);
    OpenMark(MM, 2, 38204, 46);
    OpenMark(MM, 3, 412, 31);
    OpenMark(MM, 4, 9, 16);
    MM.MKGenIsMinimized[3] = true;
    MM.LMLevel[LMPosition(5)] = 1;
    for (int upgrade = 1; upgrade <= 6; ++upgrade)
        MM.TULevel[upgrade] = 21 - 3 * upgrade;
}

void Largest(MasterManager& MM) {
    MM.Username = "WWWWWWWWWWWWWWWWWWWWWWWW";
    MM.PlayerLevel = 1284;
    MM.CurrentXP = BigDouble::FromParts(8.88, 123456);
    MM.GoalXP = BigDouble::FromParts(9.99, 123456);
    MM.AvailableLPLevels = 1284;
    MM.CurrentSpendLPLevels = 9;
    MM.LPMultiplierFlatAmount = 12345;
    MM.LPBonusLevel[1] = MM.LPBonusLevel[2] = MM.LPBonusLevel[3] = 12345;
    BuildShips(MM, 8);
    MM.LoopResetsPerformedAllTime = MM.LoopResetsPerformedThisConstruction = 265;
    MM.AcademyPoints = MM.QuorbsEarned[LastConstruction] = BigDouble::FromParts(1, 1234);
    MM.PlayTimeInSeconds = 35'999'999;
    MM.Ticks[AllTime] = MM.QuorbsEarned[AllTime] = BigDouble::FromParts(1, 1234);
    MM.Diamonds = 1234567;
    MM.AdTokens = 99999;
    MM.Quorbs = BigDouble::FromParts(1, 1234);
    for (int mark = 1; mark <= 8; ++mark) {
        OpenMark(MM, mark, mark % 2 ? 999.99e15 : BigDouble::FromParts(1, 1234), 1250 * mark);
        MM.TULevel[2 * mark - 1] = MM.TULevel[2 * mark] = 1888;
    }
    MM.MKGenIsMinimized[4] = MM.MKGenIsMinimized[5] = true;
}

void Home(Game& game) {
    game.Tap("StartGameSetter.StartButton");
}

void Away(Game& game) {
    if (game.state.TimeOfSave == DateTime())
        game.state.TimeOfSave = {game.platform.universalTime().steps - 27'720 * DateTime::second};
    Home(game);
}

std::function<void(Game&)> Open(const std::string& place) {
    return [=](Game& game) {
        Home(game);
        game.navigationManager.Open(place);
    };
}

std::function<void(Game&)> Listen(DialogueManager::Tutorial tutorial, const std::function<void(Game&)>& open) {
    return [=](Game& game) {
        open(game);
        game.state.TutorialDisabled = false;
        game.dialogueManager.Begin(tutorial);
    };
}

void PrintTo(const PageState& state, std::ostream* out) {
    *out << state.name;
}

std::string NameOf(const testing::TestParamInfo<PageState>& info) {
    std::string name = info.param.name;
    std::ranges::replace(name, '-', '_');
    return name;
}
