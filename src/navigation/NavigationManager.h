#pragma once

#include "mechanisms/Component.h"
#include "navigation/Place.h"

#include <deque>
#include <unordered_map>
#include <vector>

// Where the player is: in one place, perhaps with a console or a sheet and panels over it. The way there is not remembered. It
// follows from what each place lies in now, and so do the way back, the tab that is lit and the marks that lead to what waits.
class NavigationManager : public Component {
public:
    explicit NavigationManager(Game& game);

    void Declare(const Place& place); // a console lists its places in this order
    void GameInitializing();

    void Open(const std::string& name);  // also what is closed to the player's taps
    bool Back();                         // false when there is nowhere to go back to
    void Close(const std::string& name); // and nothing that has come up over it

    bool Showing(const std::string& name) const;
    bool IsWithin(std::string_view page) const; // or further in; a menu lies in no view, though back may lead to one
    bool PanelIsOpen() const { return !panels.empty(); }
    int Waits(const std::string& name) const { return Waits(Find(name)); }

private:
    // A single place, or one of a family.
    struct Node : Place {
        std::string page;
        int number = 0;
        mutable const Node* fixedIn = nullptr;
    };

    void Show(const Node& node);
    void ShowPosition();
    void Tap(const Node& node);
    void Open(const Node& node);
    void TellWhoCameAndWent();
    bool ConsoleIsOpen() const;

    const Node& Find(const std::string& name) const;
    const Node* In(const Node& node) const;
    const Node* Before(const Node& node) const;
    const Node* Up(const Node& node) const;
    const Node& TabOf(const Node& node) const;
    std::vector<const Node*> Way() const;
    std::string Closed(const Node& node) const;
    std::string Colour(const Node& node) const;
    int Waits(const Node& node) const;

    std::deque<Node> nodes;
    std::unordered_map<std::string, const Node*> byName;
    std::vector<const Node*> waiting; // where something can wait

    const Node* here = nullptr;
    const Node* view = nullptr;
    const Node* risen = nullptr;     // over where the player is: a console, or a sheet of a view, which may stand beside that
    std::vector<const Node*> panels; // the last one is in front
    std::vector<const Node*> told;   // that they are open

    bool SkipLoading = false;
};
