#pragma once

#include "base/Named.h"
#include "core/Bonuses.h"
#include "core/ButtonWithHold.h"
#include "core/Events.h"
#include "core/GeneratorManager.h"
#include "core/StartGameSetter.h"
#include "core/TickHandler.h"
#include "core/Tuning.h"
#include "navigation/NavigationManager.h"
#include "navigation/UnlockHandler.h"
#include "persistence/SaveSystem.h"
#include "platform/Platform.h"
#include "ui/SoundManager.h"

#include <variant>

// What an object on the screen shows: a text, a fill or other number, or a yes or no.
using Value = std::variant<std::string, double, bool>;

// The whole game without its window: the state, the mechanisms and one instance of each component. The front end and the
// tests move it by frames, call its operations by name and read by name what it shows.
class Game {
public:
    explicit Game(Platform platform);

    void Start(); // loads the saved game, or begins a new one; tuning values are set before this
    void Frame(double seconds);
    void Close();

    void Tap(const std::string& name);
    Value Read(const std::string& name) const;

    std::string DateText() const;

    const Platform platform;
    RoutineClock clock;
    MasterManager state{};
    Bonuses bonuses;
    Tuning tuning;
    Named<void()> taps;
    Named<Value()> readings;
    Events events;

    SoundManager soundManager{*this};
    NavigationManager navigationManager{*this};
    UnlockHandler unlockHandler{*this};
    ButtonWithHold buttonWithHold{*this};
    GeneratorManager generatorManager{*this};
    TickHandler tickHandler{*this};
    StartGameSetter startGameSetter{*this};
    SaveSystem saveSystem{*this};
};
