/*
 * Fills a MasterManager with stages of loot, from the first claim to very large amounts, and hands
 * them to the Pages tests as named rows. A row pairs a function that sets the state with one that
 * opens or drives a page. The states build on each other: Looting starts from FirstLoot, while
 * Farming, AllTaken and LargestLoot start from Looting, so a change there reaches them too. Later
 * assignments win, which makes the order of calls inside them matter.
 */
#include "Pages.h"

namespace {

void FirstLoot(MasterManager& MM) {
    Middle(MM);
    BuildShips(MM, 7);
    MM.FirstAcademyMainOpen = MM.OutpostBuilt = MM.PersonnelBuilt = MM.FirstMissionDone = MM.FirstMissionViewDone = true;
    MM.CampaignMissionCompleted[1][1] = true;
    MM.PersonnelLevel[1] = 3;
    MM.ClaimableAP = 40;
    MM.ClaimableMaterial[1] = 12;
}

void Looting(MasterManager& MM) {
    FirstLoot(MM);
    MM.FirstLootClaimDone = true;
    for (int mission = 2; mission <= 5; ++mission)
        MM.CampaignMissionCompleted[1][mission] = true;
    MM.AcademyPoints = 48'210;
    MM.ClaimableAP = 1240;
    MM.InnovationCores = 9;
    MM.ClaimableInnovationCores = 4;
    MM.ClaimableTokenium = 2;
    MM.Material[1] = 1310;
    MM.Material[2] = 87;
    MM.MaterialUnlocked[1] = MM.MaterialUnlocked[2] = true;
    MM.ClaimableMaterial[1] = 340;
    // Material 3 waits in the report but is not unlocked here, unlike 1 and 2.
    MM.ClaimableMaterial[3] = 6;
    MM.BadgeAcquired[1] = MM.BadgeAcquired[3] = true;
}

void Farming(MasterManager& MM) {
    Looting(MM);
    MM.PersonnelLevel = {14, 6};
    MM.FarmMissionActive[1][1] = true;
    MM.FarmPersonnelOnMission[1][1] = {0, 4};

    auto& completed = MM.CampaignMissionCompleted[1];
    // The offset counts from zero and missions from 1: with 1 to 5 completed the offset is 5, so
    // mission 6 runs.
    const auto next = static_cast<int>(std::ranges::find(completed, false) - completed.begin()) + 1;
    MM.CampaignMissionActive[1][next] = true;
    MM.CampaignMissionProgress[1][next] = 1e9f; // over as soon as time passes
    MM.CampaignPersonnelOnMission[1] = {4};
    MM.ProjectActive[1] = MM.ProjectActive[2] = true;
    MM.ConstructionActive = true;
}

void AllTaken(MasterManager& MM) {
    Looting(MM);
    MM.ClaimableAP = MM.ClaimableInnovationCores = 0;
    MM.ClaimableMaterial = {};
    MM.ClaimableTokenium = 0;
}

void LargestLoot(MasterManager& MM) {
    Largest(MM);
    Looting(MM);
    const BigDouble large = BigDouble::FromParts(9.99, 1234);
    // These come after Looting, which would otherwise put 48'210 and 1240 back in their place.
    MM.AcademyPoints = MM.ClaimableAP = large;
    MM.Diamonds = MM.ClaimableDiamonds = MM.InnovationCores = MM.ClaimableInnovationCores = 1'234'567'890;
    MM.Tokenium = MM.ClaimableTokenium = 999'990'000'000'000'000;
    for (int material = 1; material <= Loot::materials; ++material) {
        MM.Material[material] = large;
        MM.ClaimableMaterial[material] = 9.99e234;
        MM.MaterialUnlocked[material] = true;
    }
    MM.TokeniumUnlocked = true;
}

auto WithBadges(int count, int cores) {
    return [=](Game& game) {
        // Looting leaves badges 1 and 3 acquired; without the reset a count of 0 would still show
        // them.
        game.state.BadgeAcquired = {};
        for (int badge = 1; badge <= count; ++badge)
            game.state.BadgeAcquired[badge] = true;
        game.state.InnovationCores = cores;
        Open("BadgesPanel")(game);
    };
}

auto Celebrate(int badge) {
    return [=](Game& game) {
        WithBadges(9, 100)(game);
        // Badge 5 is among the nine and has to be given back before it can be bought. For 11 this
        // changes nothing, and the purchase makes it the tenth.
        game.state.BadgeAcquired[badge] = false;
        game.badges.BuyBadge(badge);
    };
}

const PageState states[] = {
    {"loot-first", FirstLoot, Open("LootReportsPanel")},
    {"loot", Looting, Open("LootReportsPanel")},
    {"loot-taken", AllTaken, Open("LootReportsPanel")},
    {"loot-largest", LargestLoot, Open("LootReportsPanel")},
    {"badges-first", Looting, WithBadges(0, 2)},
    {"badges", Looting, WithBadges(3, 9)},
    {"badges-last", Looting, WithBadges(9, 70)},
    {"badges-all", LargestLoot, WithBadges(11, 1'234'567'890)},
    {"badge-new", Looting, Celebrate(5)},
    {"badge-new-last", Looting, Celebrate(11)},
    {"away-missions", Farming, Away, "NO", {}, {}, 1.7},
};

}

INSTANTIATE_TEST_SUITE_P(Loot, Pages, testing::ValuesIn(states), NameOf);
