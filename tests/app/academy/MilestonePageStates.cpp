/*
 * Sets up the milestones page at several stages, where Reached marks the first milestones as
 * acquired, begins the next two and only then opens the page.
 */
#include "Pages.h"

namespace {

void Building(MasterManager& MM) {
    Middle(MM);
    BuildShips(MM, 7);
    MM.FirstAcademyMainOpen = MM.OutpostBuilt = MM.PersonnelBuilt = MM.FirstMissionDone = MM.FirstLootClaimDone = true;
    MM.ProjectLevel[1] = 2;
}

auto Reached(int count, int blueprints, const std::function<void(Game&)>& open = Open("MilestonesPanel")) {
    return [=](Game& game) {
        game.state.MilestoneAcquired = {};
        game.state.MilestoneProgress = {};
        // Enough to pay for the purchases below; the amount the page shows is set after them.
        game.state.Blueprints = 1000;
        std::fill_n(game.state.MilestoneAcquired.begin(), count, true);
        // Half of the milestone's number goes in, rounded down: after 4 reached, milestone 5 gets
        // 2 blueprints and 6 gets 3. The minimum stops the loop at the last milestone.
        for (int milestone = count + 1; milestone <= std::min(count + 2, blueprintMilestoneCount); ++milestone)
            for (int blueprint = 0; blueprint < milestone / 2; ++blueprint)
                game.constructionMilestones.BuyMilestone(milestone);
        game.state.Blueprints = blueprints;
        // A purchase that completes a milestone opens this celebration, which would cover the
        // page.
        game.navigationManager.Close("MilestoneAnimation");
        open(game);
    };
}

const auto panel = Open("MilestonesPanel");

const PageState states[] = {
    {"milestones-first", Building, panel},
    {"milestones-pim", Building, Reached(4, 3, Listen(DialogueManager::FirstGear, panel))},
    {"milestones-middle", Building, Reached(13, 7)},
    {"milestones-last", Building, Reached(30, 18)},
    {"milestones-all", Building, Reached(33, 0)},
    {"milestones-largest", Largest, Reached(32, 1'234'567'890)},
};

}

INSTANTIATE_TEST_SUITE_P(Milestones, Pages, testing::ValuesIn(states), NameOf);
