#pragma once

#include "base/BigDouble.h"
#include "base/Numbered.h"
#include "mechanisms/Counts.h"

// Buys one kind of thing by itself: on every tick as many as it has levels. The price of its next level is
// price * multiplier * (exponent + growth * level) ^ (level * (1 + extra * level)), with three numbers of its family.
struct Automation {
    enum Family { Generators = 1, Tech, Crews, Laboratory };
    enum Prices { Short, FirstInFull, InFull }; // how they are written: "1.50k" or "1500"

    Family family;
    int buys; // the number of a mark, a tech upgrade, a ship or an item of the laboratory
    float extra;
    BigDouble price; // of the item itself
    int maxLevel;
    Prices prices;
};

struct AutomationFamily {
    int multiplier, exponent, growth;
};

extern const Table<Automation, automationCount> startAutomations;
extern const Numbered<AutomationFamily, Automation::Laboratory> startAutomationFamilies;
