#pragma once

#include <concepts>
#include <functional>
#include <string>

// What a place tells of itself: a fixed value, or one that follows from the state and, in a family, from the place's number.
template <class T>
struct Told {
    Told() = default;
    Told(std::convertible_to<T> auto value) : fixed(value) {}
    Told(std::invocable auto tell) : tell([tell](int) { return tell(); }) {}
    Told(std::invocable<int> auto tell) : tell(tell) {}

    T operator()(int number) const { return tell ? tell(number) : fixed; }

    T fixed{};
    std::function<T(int)> tell;
};

// Somewhere that the player can be. Its feature declares it; the page of the same name shows it. In a family {} stands for the
// number in name, in and lock: all "Ship{}EvolvePage" are shown by ShipEvolvePage.qml.
struct Place {
    enum Kind {
        Screen,  // without the bottom menu, and so is all that lies in it
        View,    // behind a tab of the bottom menu; menus lead back to the last one
        Console, // behind a tab too: rises over where the player is, and lists what lies in it
        Page,    // a menu, or a page at any depth below one
        Section, // one of several that their page shows by turns: a step for marks, but not on the way back
        Sheet,   // rises over the page that it lies in, and that of a view over where the player is
        Panel,   // over everything
    };

    std::string name;
    int count = 0; // of a family
    Kind kind = Page;
    Told<std::string> in = {}; // the place that it lies in, which is no panel
    Told<std::string> title = {};
    std::string sign = {};         // its picture, in a tab or a console
    Told<std::string> colour = {}; // of the theme or a sign, for its page, the sky and the ways there, and all that lies in it
    std::string lock = {};         // a reading that says what opens it and all that lies in it; empty once it is open
    Told<int> waits = {};          // things for the player to do there; every step of the way shows them
    Told<bool> stays = {};         // back does not leave it now; a panel then remains in front, whatever else is opened

    // By whichever way the player comes and goes. Going further in is not leaving.
    std::function<void(int number)> opened = {}, left = {};
};
