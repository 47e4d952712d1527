#pragma once

#include "base/Names.h"
#include "base/Number.h"
#include "mechanisms/MasterManager.h"
#include "mechanisms/Targets.h"

#include <span>
#include <string_view>

constexpr int modifierCount = LMPosition(246); // the levels beyond it are saved, and belong to nothing

// A modifier by its id: "45", "42v3". One that doesn't exist does not compile.
struct Node {
    constexpr Node() = default;
    consteval Node(const char* text) : id(text) {
        const std::string_view word = text, digits = word.substr(0, word.find('v'));
        int number = 0;
        for (const char digit : digits)
            number = 10 * number + (digit - '0');
        position = LMPosition(number, digits == word ? 1 : word.back() - '0');
    }

    const char* id = "";
    int position = 0; // in the table and in LMLevel; 0 is no node
};

// The next level costs (start + additive * level) * (exponent + growth * level) ^ level mod points.
struct Price {
    enum Shape { None, Flat, Geometric, Rising };

    Shape shape = None;
    Number start = 0, additive = 0, exponent = 1, growth = 0;
    BigDouble (*stepped)(BigDouble exponent, int level) = nullptr; // the exponent leaps at some levels
};

// One thing that a modifier's levels do. Its value at level L, for the amount E and the count X:
struct Effect {
    enum Formula {
        None,
        Power,        // E ^ L
        SinglePower,  // the same in single precision
        Linear,       // 1 + E * L * X
        Compound,     // (1 + E * L) ^ X
        PowerOfCount, // (1 + E * X) ^ L
        Proportional, // E * L * (X + 1)
        Switch,       // E from the first level on
        Leap,         // (E * L) ^ (1 + 0.0052 * L)
        ByMiners,     // 1 + (1 + E * L) * robotic miners / 100, also at level 0
        Sum,          // E * L * X; from here on the values add up
        Beyond42,     // E * (X - 42) from the first level on
        BuildsMiners, // L * robotic miners a purchase
        Prize,        // E, which each purchase pays
    };
    using Form = std::string (*)(const BigDouble& value);

    constexpr Effect As(Form other) const {
        Effect effect = *this;
        effect.form = other;
        return effect;
    }
    constexpr Effect Paying(int whatever) const {
        Effect effect = *this;
        effect.pays = whatever;
        return effect;
    }

    Formula formula = None;
    Targets raises = {}; // nothing: it is only shown
    Number amount = 0;
    Counter count = {};
    bool tunable = true;
    Form form = nullptr; // none: as its target is shown
    int pays = 0;        // on each purchase, in place of its amount
};

// What a purchase does besides raising the level and paying what the effects give.
struct Deed {
    enum Kind { NoDeed, OpensDailyRewards, OpensArcade, OpensMark, OpensLoadout, DoublesBought, Gift, Sealed };

    Kind kind = NoDeed;
    int number = 0;  // of the mark or ship
    int rankUps = 0; // that ship 1 may gain from a doubling
};

struct Modifier {
    static constexpr int endless = std::numeric_limits<int>::max();

    // What sets a few apart from all others.
    enum Quirk { Usual, Silent, NoPopUp, NextPriceIsSame };

    std::span<const Effect> Effects() const {
        return {effects.begin(), std::ranges::find(effects, Effect::None, &Effect::formula)};
    }
    bool HasPrice() const { return price.shape != Price::None; }
    bool IsForSale() const { return deed.kind != Deed::Gift && deed.kind != Deed::Sealed; }

    Node node;
    const char* name;
    std::array<Node, 2> parents; // it opens when each has a level
    struct {
        int x, y;
    } place; // from the root
    Price price;
    int maxLevel;
    std::array<Effect, 5> effects;
    Deed deed = {};
    Quirk quirk = Usual;
};

extern const Table<Modifier, modifierCount> startModifiers;

// The modifier that opens the arcade, or the mark or loadout of this number. Of the first marks there is none.
int OpenerOf(Deed::Kind what, int number = 0);

// For the names of a family: all nodes, or those of which something holds.
Ids NodeIds(bool (Modifier::*holds)() const = nullptr);
