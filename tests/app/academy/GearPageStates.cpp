#include "Pages.h"

namespace {

void NoGear(MasterManager& MM) {
    Middle(MM);
    BuildShips(MM, 7);
    MM.FirstAcademyMainOpen = MM.OutpostBuilt = MM.PersonnelBuilt = MM.FirstMissionDone = MM.FirstLootClaimDone = true;
}

void WithoutShip7(MasterManager& MM) {
    NoGear(MM);
    MM.ShipUnlocked[7] = false;
}

void FirstPiece(MasterManager& MM) {
    NoGear(MM);
    MM.AcademyPoints = 40;
}

void SomeGear(MasterManager& MM) {
    NoGear(MM);
    MM.FirstGearPieceDone = MM.FirstGearTutorialDone = MM.AfterFirstGearTutorialDone = true;
    MM.AcademyPoints = 48'210;
    MM.GearItemLevel = {{61, 48, 39, 12, 0, 0, 7, 0, 0, 3, 0, 0, 1}};
}

void Paid(MasterManager& MM) {
    SomeGear(MM);
    MM.GearAvailable = true;
    MM.GearAvailbleForUnlock = {4, 20};
}

void LastOfTheFirstSet(MasterManager& MM) {
    FirstPiece(MM);
    MM.GearItemLevel = {{4, 2}};
    MM.GearAvailable = true;
}

void LargestGear(MasterManager& MM) {
    Largest(MM);
    NoGear(MM);
    MM.AcademyPoints = BigDouble::FromParts(9.99, 1234);
    MM.GearItemLevel.items.fill(2000);
    MM.ShipCrewLevel[5] = 5;
    std::ranges::fill(MM.InstallLevel[5], 9);
    MM.OrangeSetDiamondsRewarded = MM.FirstGearPieceDone = MM.FirstGearTutorialDone = MM.AfterFirstGearTutorialDone = true;
}

std::function<void(Game&)> At(const std::string& place) {
    return [=](Game& game) {
        game.gear.InitializeGear();
        Open(place)(game);
    };
}

// As many steps on as the page's arrow is tapped
auto View(int steps) {
    return [=](Game& game) {
        for (; std::get<std::string>(game.Read("Gear.SortingModeText")).find("ALL") == std::string::npos;)
            game.Tap("Gear.NextGearSetView");
        for (int step = 0; step < steps; ++step)
            game.Tap("Gear.NextGearSetView");
        At("GearPanel")(game);
    };
}

// Until somebody taps it
auto Celebrate(int piece) {
    return [=](Game& game) {
        game.spaceAcademyMain.PlayGearAnimation(piece);
        game.spaceAcademyMain.PlayBadgeAnimation();
        game.navigationManager.Close("AcademyBadgeAnimation");
        At("GearPanel")(game);
        game.navigationManager.Open("GearUnluckAnimation");
    };
}

void FastBuy(Game& game) {
    At("GearPanel")(game);
    game.Tap("Gear.FastBuyButtonMethodGear");
}

const PageState states[] = {
    {"gear-none", NoGear, At("GearPanel")},
    {"gear-no-ship", WithoutShip7, At("GearPanel")},
    {"gear-first", FirstPiece, At("GearPanel")},
    {"gear-pim", FirstPiece, Listen(DialogueManager::FirstGear, At("GearPanel"))},
    {"gear-waiting", Paid, At("GearPanel")},
    {"gear", SomeGear, At("GearPanel")},
    {"gear-set", SomeGear, View(2)},
    {"gear-set-complete", SomeGear, View(1)},
    {"gear-largest", LargestGear, At("GearPanel")},
    {"gear-largest-set", LargestGear, View(5)},
    {"gear-fast-buy", LargestGear, FastBuy, {}, {}, {}, 0.6},
    {"gear-choice", Paid, At("SelectGearPanel")},
    {"gear-choice-one", LastOfTheFirstSet, At("SelectGearPanel")},
    {"gear-new", SomeGear, Celebrate(4)},
    {"gear-new-last", LargestGear, Celebrate(19)},
    {"gear-installs", LargestGear, At("Ship5UpgradesPage")},
    {"gear-install", LargestGear, At("InstallSheet50")},
};

}

INSTANTIATE_TEST_SUITE_P(Gear, Pages, testing::ValuesIn(states), NameOf);
