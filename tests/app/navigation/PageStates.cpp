#include "Pages.h"

namespace {

const PageState states[] = {
    {"cradle", New, Listen(DialogueManager::Introduction, Open("TheCradle"))},
    {"long-sentence", Middle, Listen(DialogueManager::FleetMain, Home)},
    {"menu", Middle, Open("NavConsole")},
    {"menu-new", New, Listen(DialogueManager::HomePagePre, Open("NavConsole"))},
    {"upgrades", Middle, Open("UpgradesConsole")},
};

}

INSTANTIATE_TEST_SUITE_P(Navigation, Pages, testing::ValuesIn(states), NameOf);
