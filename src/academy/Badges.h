#pragma once

#include "base/Numbered.h"
#include "mechanisms/Component.h"
#include "mechanisms/Targets.h"

#include <vector>

// Badges, each bought once with innovation cores. What they give lasts, most of them until the Ouroboros reset.
class Badges : public Component {
public:
    explicit Badges(Game& game);

    void BuyBadge(int badge);
    void ResetVariables();

    int BadgesAcquired() const;

private:
    struct Bonus {
        const char* name; // of its tuning value
        Targets raises;
        BigDouble value;
        int shown = 1; // so many times
    };
    enum Lasts { UntilReset, ForGood }; // of the Ouroboros
    struct Row {
        const char *title, *description, *colour;
        int cost;
        int needs; // so many others; 1 means the first badge
        Lasts lasts;
        std::array<Bonus, 2> bonuses;
        const char* note = "";
    };
    static const Table<Row, badgeCount> startBadges;

    void Show();
    std::string Lock(int badge) const;
    bool CanBuy(int badge) const;
    std::string BonusText(int badge) const;
    std::vector<int> Order() const;
    void CountTwice();

    Numbered<Row, badgeCount> rows;
    int newBadge = 1; // that was bought last
};
