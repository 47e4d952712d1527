#pragma once

#include "automation/Automations.h"
#include "mechanisms/Component.h"

// What the automations buy on a tick. A pass goes through them in an order that decides who gets the last Quorbs, some at a
// time and each thing at the price of that moment, and sets the loadouts' buyers going.
class AutomationPass : public Component {
public:
    explicit AutomationPass(Game& game) : Component(game) {}

    Routine AutomationEnum();
    Routine OfflineAutomationEnum(); // for time away: the same, spread over many ticks
    Routine ShipLoadoutBuyerEnum(int ship);
    void Stop(); // also the buyers

    unsigned stepsDone = 0; // so far; what changes with one was not bought by hand

private:
    // What is done between two waits. Ships whose buyers start come first; 0 is none.
    struct Step {
        int firstItem, lastItem, firstShip = 0, lastShip = 0;
    };
    using Steps = std::array<Step, 8>;
    static const Steps live, away;

    Routine Run(const Steps& steps, double seconds);
    void OpenMarks();
    bool Serve(int item);
    bool BuyOne(const Automation& row);
    bool InstallNext(int ship, const std::vector<int>& list);
};
