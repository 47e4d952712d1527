#pragma once

#include "fleet/Ships.h"
#include "mechanisms/Component.h"

// Plans for the rank points of ships 1 to 7. A plan is a list of installs in the order in which they are to be bought. The player
// writes one at a time for each ship, beside the three lists that are saved; applying it puts it into the slot on view. The
// automation follows the slot in use.
class ShipLoadouts : public Component {
public:
    explicit ShipLoadouts(Game& game);

    void InitializeLoadouts(); // after the whole state has been replaced; in play it would undo what is being written
    void CheckOverMaxLoadouts();
    void UnlockShipLoadout(int ship);
    void ResetVariables();

    bool IsAtWork(int ship) const; // and will go on spending her points

private:
    using List = std::vector<int>;

    void DeclarePlaces();
    void DeclareTaps();
    void ShowOverview();
    void ShowEditor();

    int ShipRUCount(int ship) const { return static_cast<int>(plans[ship].size()); }
    int ShipMaxCount(int ship) const;
    bool IsOver(int ship) const;
    const List& InUse(int ship) const { return MM.ShipLoadoutList[ship][MM.ShipLoadoutInUse[ship]]; }
    List& OnView(int ship) const { return MM.ShipLoadoutList[ship][MM.ShipLoadoutSelected[ship]]; }
    bool IsUnsaved(int ship) const { return plans[ship] != OnView(ship); }

    void Count(int ship);
    void Load(int ship, int slot);
    int Missing(int ship, int install) const; // that must stand in the plan before it
    int Room(int ship, int install) const;    // how many more of it the plan can hold
    void Add(int ship, int install);
    int UndoCount(int ship) const;
    void Undo(int ship);
    void Clear(int ship);
    void Apply(int ship);

    void SelectLoadout(int slot);
    void AnswerWarning(bool apply);
    void UnlockLoadout(int slot);
    std::vector<std::string> Steps(int ship) const; // the plan in words

    Numbered<List, treeCount> plans; // that are being written
    Numbered<int, 3> unlockCosts = {{{0, 200, 2000}}};
    int BulkMode2 = 5, BulkMode3 = 10;

    int ShipSelected = 1; // whose page is open, or was last
    std::string emptied;  // the lists that were too long at the start
    int awaitedSlot = 0;  // that the player will see once he has answered the warning
};
