#include "navigation/SortedList.h"

#include "Game.h"
#include "ui/GeneralFunctionsManager.h"

#include <algorithm>

SortedList::SortedList(Game& game, Rules given) : Component(game), rules(std::move(given)) {
    const std::string owner = "NavigationManager.";
    game.taps(owner + rules.unfinishedTab, [this] { ShowUnfinished(); });
    game.taps(owner + rules.finishedTab, [this] { ShowFinished(); });
    game.taps(owner + "On" + rules.name + "SortToggle", [this] { OnSortToggle(); });

    game.readings(owner + rules.name + "SortToggleOn", [this] { return MM.*rules.cheapestFirst; });
    game.readings(owner + rules.name + "ViewFinished", [this] { return showsFinished; });
    game.readings(owner + rules.name + "Rows", [this] { return Rows(); });
}

// Of two rows with one price the later stands higher, and the earlier is bought first.
void SortedList::ShowUnfinished() {
    showsFinished = false;
    rows = Which(rules.count, std::not_fn(rules.isFinished));
    buyOrder = rows;
    std::erase_if(buyOrder, rules.isLocked);
    std::ranges::stable_sort(buyOrder, {}, rules.cost);

    const bool cheapestFirst = MM.*rules.cheapestFirst;
    if (!cheapestFirst && !rules.lockedLast)
        return;
    const auto locked = std::stable_partition(rows.begin(), rows.end(), std::not_fn(rules.isLocked));
    if (cheapestFirst) {
        std::reverse(rows.begin(), locked);
        std::ranges::stable_sort(rows.begin(), locked, {}, rules.cost);
    }
}

void SortedList::ShowFinished() {
    showsFinished = true;
    rows = Which(rules.count, rules.isFinished);
}

void SortedList::OnSortToggle() {
    MM.*rules.cheapestFirst = !(MM.*rules.cheapestFirst);
    if (!showsFinished)
        ShowUnfinished();
}

void SortedList::OnPurchase() {
    if (MM.InstantSorting)
        ShowUnfinished();
    else
        rows = Rows();
}

// A row that has been finished stays where it is. One whose cap has risen changes its tab at once, and moves no open row.
std::vector<int> SortedList::Rows() const {
    std::vector<int> shown = rows;
    if (showsFinished) {
        std::erase_if(shown, std::not_fn(rules.isFinished));
        return shown;
    }
    const auto reopened =
        Which(rules.count, [this](int row) { return std::ranges::count(rows, row) == 0 && !rules.isFinished(row); });
    shown.insert(std::find_if_not(shown.rbegin(), shown.rend(), rules.isLocked).base(), reopened.begin(), reopened.end());
    return shown;
}
