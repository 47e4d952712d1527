#include "shops/Opens.h"

#include <algorithm>

std::string Opens::Lock(const MasterManager& MM) const {
    const auto unless = [this](bool open, const char* before, const char* after = "") {
        return open ? "" : before + std::to_string(number) + after;
    };
    switch (kind) {
    case AtLevel:
        return unless(MM.PlayerLevel >= number, "OPENS AT LEVEL ");
    case WithMark:
        return unless(MM.MKFirstUnlockStat[number], "OPENS WITH MK");
    case WithShip:
        return unless(MM.ShipFirstUnlockStat[number], "OPENS WITH SHIP ");
    case WithCards:
        return unless(std::count(MM.CardPurchased.begin(), MM.CardPurchased.begin() + number, true) == number,
                      "OPENS WITH THE FIRST ", " CARDS");
    case Always:
        break;
    }
    return "";
}
