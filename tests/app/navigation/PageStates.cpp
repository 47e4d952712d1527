#include "Pages.h"

namespace {

const PageState states[] = {
    {.name = "cradle", .prepare = New, .open = Listen(DialogueManager::Introduction, Open("TheCradle")), .settles = 1.5},
    {"long-sentence", Middle, Listen(DialogueManager::FleetMain, Home)},
    {"menu", Middle, Open("NavConsole")},
    {"menu-new", New, Listen(DialogueManager::HomePagePre, Open("NavConsole"))},
    {"upgrades", Middle, Open("UpgradesConsole")},
};

}

INSTANTIATE_TEST_SUITE_P(Navigation, Pages, testing::ValuesIn(states), NameOf);
