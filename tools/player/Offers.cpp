/*
 * Builds two lists for a program that plays the game: what can be bought, with the currency it
 * costs, and what can be collected without a price. Both are mostly data: patterns filled with a
 * number or a word give the names of the readings to look at and of the methods to tap. AllOffers
 * hands one vector to a row of Add functions that append to it, and AllClaims expands a table.
 * Whether an entry is within reach is left to Offer::Open and Claim::Waits, which test its
 * readings when called. Some entries keep a reference to the game, so it has to outlive the lists.
 */
#include "player/Offers.h"

#include <algorithm>
#include <sstream>

// Readings in behind are obstacles, and one that shows is enough to close the offer. The place is
// the opposite, as it has to show. An offer without a place skips that test, and one with an empty
// behind has no obstacle.
bool Offer::Open() const {
    return std::ranges::none_of(behind, &Reading::Shows) && (!place || place.Shows());
}

// Without a mark, a claim waits as long as no obstacle shows. With one, a least above 0 compares
// the number that the mark reads, and otherwise it is enough that the mark shows. With a least of
// 10, a reading of 9 does not wait and a reading of 10 does.
bool Claim::Waits() const {
    return (!mark || (least > 0 ? mark.Number() >= least : mark.Shows())) && std::ranges::none_of(behind, &Reading::Shows);
}

namespace {

// These go into the levels of an offer: a card is entered with 10 and a new piece of gear with 30,
// while the other offers leave that field at its default.
constexpr int levelsInACard = 10, levelsInAPieceOfGear = 30;
// The least for exchanging Tokenium in AllClaims. Below it that claim does not wait, even though
// its page is open.
constexpr double tokensWorthTheWay = 10;

// The names of one item: patterns, filled with its number and with that of its family.
struct Item {
    // Turns the number into text, so that numbered and worded items fill their patterns in the
    // same way.
    Item(const Game& game, int number, std::string family = "") : Item(game, std::to_string(number), family) {}
    Item(const Game& game, std::string id, std::string family = "") : game(game), id(id), family(family) {}

    // An empty family selects the form with one argument. Patterns with {1} and {2} therefore need
    // an item that was given a family, as the installs and the arcade upgrades are. Patterns
    // without any place are passed through here too, for overlays that a whole group shares.
    std::string Name(const char* pattern) const {
        return family.empty() ? FillPattern(pattern, id) : FillPattern(pattern, id, family);
    }
    // Ties the filled name to the game as a Reading. The value is asked for later, through Shows
    // or Number, so one list can be tested again as the game goes on.
    Reading operator()(const char* pattern) const { return {game, Name(pattern)}; }

    // A reference, so an Item must not outlive the game. The items in the functions below are
    // locals that end with their loop or function.
    const Game& game;
    std::string id, family;
};

// Runs from the highest mark down, so the dearer marks stand first in the list. A mark gives two
// offers, and its MK{}Overlay is the place of the first and an obstacle of the second. Thus
// opening a mark and buying it are not open at the same time.
void AddGenerators(const Game& game, std::vector<Offer>& offers) {
    for (int number = markCount; number >= 1; --number) {
        const Item mark(game, number);
        offers.push_back({.name = mark.Name("opening MK{}"),
                          .page = "generators",
                          .behind = {mark("UnlockHandler.MK{}LoopOverlay")},
                          .place = mark("UnlockHandler.MK{}Overlay"),
                          .price = mark("TextHandler.MK{}UnlockCostText"),
                          .button = mark("ButtonRecoloring.MK{}UnlockRecolor"),
                          .tap = mark.Name("UnlockHandler.UnlockMK{}"),
                          .opens = true});
        // The purchase proper. Unlike opening, it has a hold beside its tap, and it does not look
        // at the loop overlay itself, since the mark's own overlay has to be gone first.
        offers.push_back({.name = mark.Name("MK{}"),
                          .page = "generators",
                          .behind = {mark("UnlockHandler.MK{}Overlay")},
                          .price = mark("TextHandler.MK{}CostText"),
                          .button = mark("ButtonRecoloring.MK{}GenRecolor"),
                          .tap = mark.Name("GeneratorManager.BuyMK{}"),
                          .hold = mark.Name("GeneratorManager.StartMK{}Hold")});
    }
}

void AddTechUpgrades(const Game& game, std::vector<Offer>& offers) {
    for (int number = 1; number <= techUpgradeCount; ++number) {
        // Two upgrades belong to a mark: (number + 1) / 2 in whole numbers makes 1 and 2 belong to
        // mark 1, and 3 and 4 to mark 2. The odd one is the hardware and the even one the
        // software. Overlay and name go by the mark, but price, button and tap by the upgrade, so
        // the two items must not be mixed up.
        const Item upgrade(game, number), mark(game, (number + 1) / 2);
        offers.push_back({.name = mark.Name(number % 2 ? "MK{} hardware" : "MK{} software"),
                          .page = "tech upgrades",
                          .behind = {mark("UnlockHandler.TechUpgradesOverlay"), mark("UnlockHandler.MK{}TechUpgradeOverlay")},
                          .price = upgrade("TextHandler.TU{}CostText"),
                          .button = upgrade("ButtonRecoloring.TU{}Recolor"),
                          .tap = upgrade.Name("TechUpgrades.BuyTU{}"),
                          .hold = upgrade.Name("TechUpgrades.StartTU{}Hold")});
    }
}

void AddLevelPoints(const Game& game, std::vector<Offer>& offers) {
    // The three bonuses share one button reading, the notification icon, because its pattern has
    // no place for the id. They have no price reading either, so nothing but overlay, name and tap
    // tells them apart.
    for (const char* id : {"Quorb", "Mod", "Shard"}) {
        const Item bonus(game, id);
        offers.push_back({.name = bonus.Name("level point for {}s"),
                          .page = "player",
                          .currency = Offer::Points,
                          .behind = {bonus("UnlockHandler.PlayerMenuOverlay"), bonus("UnlockHandler.LP{}Overlay")},
                          .button = bonus("PlayerManager.LevelPointNotificationIcon"),
                          .tap = bonus.Name("PlayerManager.BuyLP{}Upgrade")});
    }
}

// The construction overlay divides a ship's offers: it is the place of building the ship and an
// obstacle to its crew, evolution and installs. CrewIsFull then does the same between crew and
// evolution, so a ship's crew is for sale until it is full, and its evolution from then on.
void AddFleet(const Game& game, std::vector<Offer>& offers) {
    for (int number = 1; number <= shipCount; ++number) {
        const Item ship(game, number);
        const Reading unbuilt = ship("FleetManager.Ship{}ConstructionOverlay");
        const std::string page = ship.Name("ship {}");
        offers.push_back({.name = page,
                          .page = page,
                          .behind = {ship("UnlockHandler.FleetButtonOverlay")},
                          .place = unbuilt,
                          .price = ship("TextHandler.Ship{}UnlockCostText"),
                          .button = ship("ButtonRecoloring.Ship{}UnlockRecolor"),
                          .tap = ship.Name("FleetManager.UnlockShip{}"),
                          .opens = true});
        // Ships beyond treeCount can just be built. Leaving the loop is enough, as the numbers
        // rise and no later ship has more to offer.
        if (number > treeCount)
            break;
        offers.push_back({.name = page + " crew",
                          .page = page,
                          .behind = {unbuilt, ship("FleetManager.Ship{}CrewIsFull")},
                          .price = ship("TextHandler.Ship{}CrewCostText"),
                          .button = ship("ButtonRecoloring.Ship{}CrewRecolor"),
                          .tap = ship.Name("FleetManager.BuyShip{}Crew"),
                          .hold = ship.Name("FleetManager.StartCrew{}Hold")});
        // The first ship's crew has one more obstacle. This has to stay directly behind the crew's
        // push_back, because back() would otherwise be another offer, such as the evolution.
        if (number == 1)
            offers.back().behind.push_back(ship("UnlockHandler.Ship1CrewMK1Button"));
        // Evolution has a page of its own, apart from the ship's, and its button is a reading of
        // the FleetManager instead of a recoloured button.
        offers.push_back({.name = page + " evolution",
                          .page = page + " evolution",
                          .behind = {unbuilt},
                          .place = ship("FleetManager.Ship{}CrewIsFull"),
                          .price = ship("TextHandler.Ship{}EvoQuorbReqText"),
                          .button = ship("FleetManager.Ship{}CanEvolve"),
                          .tap = ship.Name("FleetManager.Ship{}EvoleShip"),
                          .outlasts = true});
        // The install is named by its slot together with the tree of its ship, which is looked up
        // by the ship's number. Ship and slot are also stored as numbers, so that users of the
        // offer need not take them out of its name. Installs cost points, hence no price reading.
        for (int slot = 1; slot <= installCount; ++slot) {
            const Item install(game, slot, startShips[number].tree);
            offers.push_back({.name = page + " install " + install.id,
                              .page = page + " installs",
                              .currency = Offer::Points,
                              .behind = {unbuilt},
                              .button = install("ButtonRecoloring.RU{1}{2}BuyRecolor"),
                              .tap = install.Name("FleetManager.BuyRU{1}{2}"),
                              .ship = number,
                              .install = slot});
        }
    }
}

void AddAutomations(const Game& game, std::vector<Offer>& offers) {
    const Reading closed(game, "UnlockHandler.AutomationOverlay");
    // An automation gives two offers: buying it, and then its levels. The second is made by
    // changing a copy of the first, so whatever is not overwritten, such as name, button, tap and
    // outlasts, holds for both.
    for (int number = 1; number <= automationCount; ++number) {
        // The game uses different words for one automation in different places, so it supplies
        // five in one string, split here at white space. Their order is fixed: own, text, price,
        // lock, colour. A missing word would leave its string empty and so spoil the names built
        // from it. std::get throws when the reading holds no string.
        std::istringstream names(std::get<std::string>(game.Read(Item(game, number).Name("AutomationManager.Automation{}Names"))));
        std::string own, text, price, lock, colour;
        names >> own >> text >> price >> lock >> colour;

        const Item item(game, own);
        const Reading unbought = item("AutomationManager.{}AutomationUnlockOverlay");
        Offer offer{.name = own + " automation",
                    .page = "automation",
                    .behind = {closed, Item(game, lock)("UnlockHandler.{}AutomationOverlay")},
                    .place = unbought,
                    .price = Item(game, text)("TextHandler.Automation{}UnlockCostText"),
                    .button = Item(game, colour)("ButtonRecoloring.Automation{}Recolor"),
                    .tap = item.Name("AutomationManager.Buy{}Automation"),
                    .opens = true,
                    .outlasts = true};
        // push_back stores a copy, so the changes below do not reach the offer that is already in
        // the list.
        offers.push_back(offer);

        // Its levels
        offer.behind.insert(offer.behind.end(), {unbought, item("AutomationManager.{}AutomationPurchasedOverlay")});
        // The overlay that was the place has just joined the obstacles. Were it left here as well,
        // the same reading would have to show and not to show, and Open could not be true.
        offer.place = {};
        // Price text goes by another of the five words than the unlock price did, and the pattern
        // differs too.
        offer.price = Item(game, price)("TextHandler.Automation{}");
        offer.hold = item.Name("AutomationManager.Start{}AutomationHold");
        offer.opens = false;
        offers.push_back(offer);
    }
}

// Whether it raises anything that the player has got.
bool Serves(const MasterManager& MM, const Effect& effect) {
    // Marks up to freeMarks count as present without a look at the state. The others need their
    // loop unlock.
    const auto hasMark = [&](int mark) { return mark <= freeMarks || MM.LoopMKUnlocked[mark]; };
    // The order of the enumerators in Goal matters: goals up to and including BoughtAtOnce carry
    // the number of a mark, which must be there too, and for later goals the ship is enough. A new
    // goal that concerns a mark has to be placed accordingly.
    const auto has = [&](Target target) {
        return MM.ShipFirstUnlockStat[ShipOf(target)] && (target.goal > Goal::BoughtAtOnce || hasMark(target.number));
    };
    // Both ends of an effect are checked: what it counts and what it raises. An effect that counts
    // purchases of a mark not yet there is refused, whatever it would raise. One raised target
    // that the player has is enough, and an effect that raises nothing does not serve.
    return MM.ShipFirstUnlockStat[ShipOf(effect.count)] && (effect.count.what != Counted::Bought || hasMark(effect.count.number)) &&
           std::ranges::any_of(effect.raises, has);
}

// A modifier that does nothing for the player is still worth a level when one within his means lies behind it.
bool IsWanted(const Game& game, const Modifier& row) {
    const MasterManager& MM = game.state;
    // A child is a row that lists this position among its parents. It must be for sale to the
    // player now and be wanted itself, which may in turn rest on its own children. The search so
    // walks down the tree, and it relies on the parents forming no circle.
    const auto leadsOn = [&](const Modifier& child) {
        return std::ranges::count(child.parents, row.node.position, &Node::position) > 0 &&
               game.loopModifiers.CanBuy(child.node.position) && IsWanted(game, child);
    };
    // Without effects, the deed decides and children are not looked at. Such a row is wanted,
    // unless it opens a loadout whose ship has not been unlocked so far.
    if (row.Effects().empty())
        return row.deed.kind != Deed::OpensLoadout || MM.ShipFirstUnlockStat[ShipOf({Goal::LoadoutPurchases, row.deed.number})];
    // Children count just while this row is at level 0, so one that serves nothing gets a single
    // level for their sake. From level 1 on, its own effects have to justify more.
    return std::ranges::any_of(row.Effects(), [&](const Effect& effect) { return Serves(MM, effect); }) ||
           (MM.LMLevel[row.node.position] == 0 && std::ranges::any_of(startModifiers, leadsOn));
}

void AddModifiers(const Game& game, std::vector<Offer>& offers) {
    // The row is a reference to the element of startModifiers and not a copy, so wanted may keep
    // it after the loop has ended. It calls IsWanted anew each time, so the answer follows what
    // has been bought since. Rows that are not for sale get no offer.
    for (const Modifier& row : startModifiers)
        if (const Item node(game, row.node.id); row.IsForSale())
            offers.push_back({.name = node.Name("LM{}"),
                              .page = "modifier tree",
                              .currency = Offer::ModPoints,
                              .behind = {node("LoopModifiers.LM{}Overlay"), node("LoopModifiers.LM{}MaxLevelOverlay")},
                              .price = node("TextHandlerLoopMods.LM{}CostText"),
                              .button = node("ButtonRecoloring.LM{}Button"),
                              .sheet = node.Name("LoopModifiers.OpenLM{}ToolTip"),
                              .tap = node.Name("LoopModifiers.BuyLM{}"),
                              .opens = row.deed.kind == Deed::OpensMark,
                              .wanted = [&game, &row] { return IsWanted(game, row); }});
}

// Unlocking is free, and gives the first level.
void AddShardUpgrades(const Game& game, std::vector<Offer>& offers) {
    for (int number = 1; number <= milestoneCount; ++number) {
        const Item upgrade(game, number);
        // The unlocked reading is an obstacle to the first offer and the place of the second, so
        // an upgrade is either to be unlocked or to be levelled. Both bear the same name and
        // button, and the tap tells them apart.
        const Reading closed = upgrade("UnlockHandler.ShardMiningOverlay"), unlocked = upgrade("ShardMining.SU{}Unlocked");
        offers.push_back({.name = upgrade.Name("SU{}"),
                          .page = "shard upgrades",
                          .currency = Offer::Shards,
                          .behind = {closed, unlocked},
                          .button = upgrade("ButtonRecoloring.SU{}Recolor"),
                          .tap = upgrade.Name("ShardMining.UnlockMilestone{}"),
                          .opens = true});
        offers.push_back({.name = upgrade.Name("SU{}"),
                          .page = "shard upgrades",
                          .currency = Offer::Shards,
                          .behind = {closed},
                          .place = unlocked,
                          .price = upgrade("TextHandler.SU{}Cost"),
                          .button = upgrade("ButtonRecoloring.SU{}Recolor"),
                          .tap = upgrade.Name("ShardMining.BuyMilestone{}")});
    }
}

void AddLaboratory(const Game& game, std::vector<Offer>& offers) {
    const Reading closed(game, "UnlockHandler.ResearchCenterOverlay");
    // Readings, tap and hold spell the same upgrade differently, so there are three words for it:
    // Scientist is bought with BuyBioScient and held with StartBioScientistHold. Just the first
    // entry spells out its type, which the other two take over.
    for (const auto& [id, tap, hold] : {std::array{"QuantumTech", "QuantumTech", "Quantum"},
                                        {"Equipment", "Equipment", "Equipment"},
                                        {"Scientist", "BioScient", "BioScientist"}}) {
        const Item item(game, id);
        offers.push_back({.name = id,
                          .page = "laboratory",
                          .behind = {closed},
                          .price = item("TextHandlerResearch.RL{}CostText"),
                          .button = item("ButtonRecoloring.Research{}Recoloring"),
                          .tap = FillPattern("ResearchLaboratory.Buy{}", tap),
                          .hold = FillPattern("ResearchLaboratory.Start{}Hold", hold)});
    }
    // A research can be started whatever it costs. Its price is what is left of it.
    for (int number = 1; number <= researchCount; ++number) {
        // As the cost does not keep a research from starting, the button stays empty. The tap is a
        // toggle, so running is there to tell a research under way, by its stop button, from one
        // at rest.
        const Item research(game, number);
        offers.push_back(
            {.name = research.Name("RU{}"),
             .page = "research",
             .currency = Offer::ResearchPoints,
             .behind = {closed, research("ResearchLaboratory.RU{}Overlay"), research("ResearchLaboratory.RU{}MaxOverlay")},
             .price = research("TextHandlerResearch.RLRU{}RPLeftText"),
             .button = {},
             .running = research("ResearchLaboratory.RU{}StopResearchButton"),
             .tap = research.Name("ResearchLaboratory.ToggleRU{}Drain")});
    }
}

void AddAcademy(const Game& game, std::vector<Offer>& offers) {
    for (int number = 1; number <= unitCount; ++number) {
        // Some names go by the number of the card and others by the word of the unit, which the
        // game supplies. The card has to be declared first, because the word is read through it.
        const Item card(game, number), unit(game, std::get<std::string>(game.Read(card.Name("Personnel.Unit{}Word"))));
        const std::vector<Reading> closed = {{game, "NavigationManager.PersonnelPanelClosed"}, card("Personnel.Unit{}Overlay")};
        // Evolution and purchase have the same obstacles and no place, so both can be open at
        // once. Evolution is entered first, and its own reading CanEvolve serves as the button.
        offers.push_back({.name = unit.Name("{} evolution"),
                          .page = "personnel",
                          .behind = closed,
                          .button = card("Personnel.Unit{}CanEvolve"),
                          .tap = unit.Name("Personnel.Evolve{}"),
                          .opens = true});
        offers.push_back({.name = unit.id,
                          .page = "personnel",
                          .behind = closed,
                          .price = unit("TextHandlerSpaceAcademy.{}CostText"),
                          .button = card("ButtonRecoloringAcademy.Personnel{}Recolor"),
                          .tap = unit.Name("Personnel.Buy{}"),
                          .hold = unit.Name("Personnel.Start{}Hold"),
                          .outlasts = true});
    }
    // The size of the saved array is used as the last number, not as one past it. Numbering starts
    // at 1, as it does for the upgrades of the diamond and token shops.
    for (int number = 1; number <= game.state.BadgeAcquired.size; ++number) {
        const Item badge(game, number);
        offers.push_back({.name = badge.Name("badge {}"),
                          .page = "badges",
                          .currency = Offer::Cores,
                          .behind = {{game, "NavigationManager.BadgesPanelClosed"},
                                     badge("Badges.Badge{}LockedOverlay"),
                                     badge("Badges.Badge{}Overlay")},
                          .price = badge("TextHandlerSpaceAcademy.Badge{}Cost"),
                          .button = badge("ButtonRecoloringAcademy.Badge{}Recolor"),
                          .tap = badge.Name("Badges.BuyBadge{}")});
    }
}

void AddConstruction(const Game& game, std::vector<Offer>& offers) {
    // Highest project first, as with the marks. An activated project is closed by the last of its
    // three obstacles. There is no price reading, so the button is what the offer has to show for
    // its cost.
    for (int number = projectCount; number >= 1; --number) {
        const Item project(game, number);
        offers.push_back({.name = project.Name("project {}"),
                          .page = "projects",
                          .currency = Offer::Materials,
                          .behind = {{game, "NavigationManager.ProjectsPanelClosed"},
                                     project("ConstructionProjects.Project{}Overlay"),
                                     project("ConstructionProjects.Project{}Activated")},
                          .button = project("ButtonRecoloringAcademy.Project{}Recolor"),
                          .tap = project.Name("ConstructionProjects.BeginProject{}"),
                          .opens = true});
    }
    // The milestones share one name and one stock, and differ in button and tap alone. Code that
    // looks offers up by name will find several here.
    for (int number = 1; number <= ConstructionMilestones::milestoneCount; ++number) {
        const Item milestone(game, number);
        offers.push_back({.name = "blueprints",
                          .page = "milestones",
                          .currency = Offer::Materials,
                          .behind = {{game, "NavigationManager.MilestonesPanelClosed"}},
                          .stock = {game, "TextHandlerSpaceAcademy.CurrentBlueprintsText"},
                          .button = milestone("ButtonRecoloringAcademy.Milestone{}Recolor"),
                          .tap = milestone.Name("ConstructionMilestones.BuyMilestone{}"),
                          .opens = true});
    }
    // Price and button go by the number of a material, tap and hold by its word, hence two items.
    // The stock counts on from Loot::Difar: material 1 is Difar itself and material 3 is Difar +
    // 2. The loot must therefore be numbered without gaps, in the order of these materials.
    for (const auto& [word, number] : materialNames) {
        const Item material(game, number), exchange(game, word);
        offers.push_back({.name = exchange.Name("{} exchange"),
                          .page = "exchanges",
                          .currency = Offer::Materials,
                          .behind = {{game, "NavigationManager.InventoryPanelClosed"}},
                          .price = material("TextHandlerSpaceAcademy.Exchange{}CostText"),
                          .stock = Item(game, Loot::Difar + number - 1)("TextHandlerSpaceAcademy.Stock{}Text"),
                          .button = material("ButtonRecoloringAcademy.Exchange{}Recolor"),
                          .tap = exchange.Name("Inventory.Exchange{}"),
                          .hold = exchange.Name("Inventory.Start{}Hold")});
    }
}

void AddGear(const Game& game, std::vector<Offer>& offers) {
    const Reading closed(game, "NavigationManager.GearPanelClosed");
    // GearAvailable stands among the obstacles, so new gear is closed while it shows, just as when
    // the overlay for having acquired everything does.
    offers.push_back({.name = "new gear",
                      .page = "gear",
                      .currency = Offer::AcademyPoints,
                      .behind = {closed, {game, "Gear.AllGearAcquiredOverlay"}, {game, "Gear.GearAvailable"}},
                      .price = {game, "TextHandlerSpaceAcademy.GearUnlockCostText"},
                      .button = {game, "Gear.CanCraft"},
                      .tap = "Gear.ShowTwoUnlockablePieces",
                      .opens = true,
                      .levels = levelsInAPieceOfGear});
    // One string holds the words of the pieces, separated by white space. An empty one adds no
    // offers. The pieces share a name, as the blueprints do, and a piece has levels for sale once
    // its Crafted reading shows.
    std::istringstream pieces(std::get<std::string>(game.Read("Gear.Pieces")));
    for (std::string word; pieces >> word;) {
        const Item piece(game, word);
        offers.push_back({.name = "gear levels",
                          .page = "gear",
                          .currency = Offer::AcademyPoints,
                          .behind = {closed},
                          .place = piece("Gear.{}Crafted"),
                          .price = piece("TextHandlerSpaceAcademy.{}CostText"),
                          .button = piece("ButtonRecoloringAcademy.{}Recolor"),
                          .tap = piece.Name("Gear.Upgrade{}")});
    }
}

void AddDiamondShop(const Game& game, std::vector<Offer>& offers) {
    // Needs the Tokenium stock to be unlocked, besides an open exchange page and a rate that is
    // not at its maximum.
    offers.push_back({.name = "Tokenium rate",
                      .page = "Tokenium",
                      .currency = Offer::Diamonds,
                      .behind = {{game, "NavigationManager.TokeniumExchangeClosed"}, {game, "Inventory.TokeniumDiamondUpgMaxed"}},
                      .place = Item(game, Loot::Tokenium)("Inventory.Stock{}Unlocked"),
                      .price = {game, "TextHandlerSpaceAcademy.TokeniumDiamondUpgCostText"},
                      .button = {game, "Inventory.CanUpgradeTokenium"},
                      .tap = "Inventory.TokeniumDiamondUpgrade"});
    // Upgrades from this number on lie on the second page: were it 9, DU8 would be in the diamond
    // shop and DU9 among the special upgrades. It is read once, when the list is built, and as a
    // double, like the other numbers taken from Read here.
    const auto firstSpecial = std::get<double>(game.Read("DiamondShop.Tab2FirstUpgrade"));
    for (int number = 1; number <= game.state.DULevel.size; ++number) {
        const Item upgrade(game, number);
        offers.push_back({.name = upgrade.Name("DU{}"),
                          .page = number < firstSpecial ? "diamond shop" : "special upgrades",
                          .currency = Offer::Diamonds,
                          .behind = {upgrade("DiamondShop.DU{}Overlay"), upgrade("DiamondShop.DU{}MaxOverlay")},
                          .price = upgrade("TextHandler.DU{}CostText"),
                          .button = upgrade("ButtonRecoloring.DU{}Recolor"),
                          .tap = upgrade.Name("DiamondShop.BuyDU{}")});
    }
    for (int number = 1; number <= DiamondShop::cardCount; ++number) {
        // The number serves only to look up the card's word, and the names below are made with
        // that word. A purchased card is closed by its second obstacle, so it is offered once.
        const Item card(game, std::get<std::string>(game.Read(Item(game, number).Name("DiamondShop.Card{}Name"))));
        offers.push_back({.name = card.Name("card {}"),
                          .page = "cards",
                          .currency = Offer::Diamonds,
                          .behind = {card("DiamondShop.{}Overlay"), card("DiamondShop.{}CardPurchasedOverlay")},
                          .price = card("TextHandler.{}CardCostText"),
                          .button = card("ButtonRecoloring.{}CardRecolor"),
                          .tap = card.Name("DiamondShop.Buy{}Card"),
                          .levels = levelsInACard});
    }
}

void AddTokenShop(const Game& game, std::vector<Offer>& offers) {
    for (int number = 1; number <= game.state.ATULevel.size; ++number) {
        const auto isFrom = [&](int tier) {
            return number >= std::get<double>(game.Read(Item(game, tier).Name("TokenShop.Tier{}FirstUpgrade")));
        };
        // The two comparisons add up as 0 or 1: below the start of tier 2 the sum is 1, from there
        // it is 2, and from the start of tier 3 it is 3. This holds as long as tier 3 does not
        // start before tier 2.
        const Item upgrade(game, number), tier(game, 1 + isFrom(2) + isFrom(3));
        // Upgrades 16 to 19 give marks 1, 3, 5 and 7, the first of a pair each time, and any other
        // upgrade gives 1. With no lock to read for the pairs, wanted asks instead whether that
        // mark has ever been unlocked.
        const int mark = number >= 16 && number <= 19 ? 2 * (number - 16) + 1 : 1; // the pairs have no lock
        // The mark is captured by value, since it ends with this pass of the loop while wanted is
        // called later. The game is captured by reference.
        offers.push_back({.name = upgrade.Name("ATU{}"),
                          .page = tier.Name("token tier {}"),
                          .currency = Offer::Tokens,
                          .behind = {tier("NavigationManager.TokenShopClosed"), tier("TokenShop.Tier{}LockedPanel"),
                                     upgrade("TokenShop.ATU{}Overlay"), upgrade("TokenShop.ATU{}MaxOverlay")},
                          .price = upgrade("TextHandler.ATU{}CostText"),
                          .button = upgrade("ButtonRecoloring.ATU{}Recolor"),
                          .tap = upgrade.Name("TokenShop.BuyATU{}"),
                          .hold = upgrade.Name("TokenShop.StartATU{}Hold"),
                          .wanted = [&game, mark] { return game.state.MKFirstUnlockStat[mark]; }});
    }
}

// The fourth upgrade of each game has no title, as it is not for sale.
void AddArcadeShop(const Game& game, std::vector<Offer>& offers) {
    // The title is tested while the list is built, unlike the obstacles, which are tested on
    // demand. A title that appears later is not taken up until AllOffers runs again.
    for (const int of : {1, 2})
        for (int number = 1; number <= ArcadeShop::upgradesAGame; ++number)
            if (const Item upgrade(game, of, std::to_string(number)); upgrade("ArcadeShop.MG{1}AU{2}Title").Shows())
                offers.push_back({.name = upgrade.Name("MG{1}AU{2}"),
                                  .page = "arcade shop",
                                  .currency = Offer::ArcadePoints,
                                  .behind = {{game, "ArcadeShop.ArcadeButtonOverlay"}, upgrade("ArcadeShop.MG{1}AU{2}MaxOverlay")},
                                  .price = upgrade("TextHandler.MG{1}AU{2}CostText"),
                                  .button = upgrade("ButtonRecoloring.MG{1}AU{2}Recolor"),
                                  .tap = upgrade.Name("ArcadeShop.PurchaseMG{1}AU{2}")});
}

}

// The order of the functions is the order of the list. A new group of offers needs a function with
// the same signature and an entry here. The game must be ready to be read, as several functions
// ask it for words and numbers at once.
std::vector<Offer> AllOffers(const Game& game) {
    std::vector<Offer> offers;
    for (const auto add : {AddGenerators, AddTechUpgrades, AddFleet, AddLaboratory, AddAutomations, AddLevelPoints, AddModifiers,
                           AddShardUpgrades, AddAcademy, AddConstruction, AddGear, AddDiamondShop, AddTokenShop, AddArcadeShop})
        add(game, offers);
    return offers;
}

// A table row stands for one claim per id. The id fills mark, done and taps, while the place names
// the page whose Closed reading is the first obstacle. For the id Token, the chests row gives the
// tap StartGameSetter.ToggleTokenAuto behind NavigationManager.Chest1Closed.
std::vector<Claim> AllClaims(const Game& game) {
    const auto numbers = [](int first, int last) { return Ids::Numbers(first, last); };
    // Rows with a single claim use one, and their patterns have no place for the id. The lanes
    // count their rows from 0, unlike the other numbers in the table, which start at 1 or 2.
    const Ids one = numbers(1, 1), rows = numbers(0, RewardLanes::rowCount - 1);
    // A row has either a mark, which must show, or done, which must not, and nullptr for the
    // other. With both null, the claim would wait whenever its page is not closed. The least may
    // be left out and is then 0, which asks the mark merely to show.
    const struct {
        const char *page, *place;
        Ids ids;
        const char *mark, *done;
        std::vector<const char*> taps;
        double least = 0;
    } table[] = {
        // clang-format off
        {"booster",       "Booster",          one, nullptr, "AdManager.BoostStep5",
             {"AdManager.SetTrueBoosterAd", "AdsInitializer.LoadRewardedAd"}},
        {"chests",        "Chest1",           Ids::Words({"Token", "Diamond"}), nullptr, "StartGameSetter.{}AutoToggleObject",
             {"StartGameSetter.Toggle{}Auto"}},
        {"daily rewards", "DailyMenu",        Ids::Words({"Quorb", "MP"}), "DailyRewards.{}DailyButton", nullptr,
             {"DailyRewards.ClaimDaily{}Reward"}},
        {"daily rewards", "DailyMenu",        numbers(1, DailyRewards::giftDays), "DailyRewards.Daily{}Image", nullptr,
             {"DailyRewards.ClaimDaily{}Reward"}},
        {"achievements",  "AchievementsPage", numbers(1, achievementCount), "ButtonRecoloring.Achievement{}Recolor", nullptr,
             {"AchievementManager.ClaimAchievement{}"}},
        {"lanes",         "RewardLanes",      rows, "RewardLanes.Andromeda{}Claimable", nullptr, {"RewardLanes.ClaimAndromeda{}"}},
        {"lanes",         "RewardLanes",      rows, "RewardLanes.Elysium{}Claimable",   nullptr, {"RewardLanes.ClaimElysium{}"}},
        {"lanes",         "RewardLanes",      rows, "RewardLanes.Hyperion{}Claimable",  nullptr, {"RewardLanes.ClaimHyperion{}"}},
        {"tips",          "LoopModTips",      one, nullptr, "Frebsies.AdvancedLoopModsTipsOverlay",
             {"Frebsies.AdvancedLoopModsTipsDiamonds"}},
        {"bank",          "TokenShop",        one, "TokenShop.TokenShopButtonNotification", nullptr,
             {"TokenShop.ClaimBankedTokens"}},
        {"new tier",      "TokenShop",        numbers(2, 3), "TokenShop.Tier{}UnlockButton", nullptr, {"TokenShop.UnlockTier{}"}},
        // A mark that is left on a shop is Pim's welcome.
        {"welcome",       "MainShopMenu",     Ids::Words({"TokenShop", "InsideDiamondShopMenu"}), "NavigationManager.{}Waits",
             nullptr, {"NavigationManager.Open{}"}},
        {"academy",       "MainAcademyView",  one, "StartGameSetter.BuildOutpostButton", nullptr,
             {"ConstructionProjects.BuildOutpost"}},
        {"loot",          "LootReportsPanel", one, "Inventory.LootReportBox1", nullptr,
             {"Inventory.ClaimAllLootReports"}},
        {"expansions",    "ExpansionPanel",   one, "ConstructionProjects.CanClaimExpansion", nullptr,
             {"ConstructionProjects.ClaimNextExpansion"}},
        {"Tokenium",      "TokeniumExchange", one, "TextHandlerSpaceAcademy.GetThisManyTokensText", nullptr,
             {"Inventory.ExchangeTokenium"}, tokensWorthTheWay},
        // clang-format on
    };

    std::vector<Claim> claims;
    for (const auto& [page, place, ids, mark, done, taps, least] : table)
        for (const auto& [id, number] : ids) {
            const Item item(game, id);
            // The values are matched by position, so they have to follow the order of the fields
            // in Claim. A null mark becomes an empty Reading, which Waits takes as no condition.
            Claim claim{page, {Item(game, place)("NavigationManager.{}Closed")}, mark ? item(mark) : Reading(), {}, least};
            // What is done already is one more obstacle, so the claim stops waiting as soon as
            // that reading shows.
            if (done)
                claim.behind.push_back(item(done));
            // The taps keep the order of the table, which matters for the booster with its two.
            for (const char* tap : taps)
                claim.taps.push_back(item.Name(tap));
            claims.push_back(claim);
        }
    return claims;
}
