// What the tree, its sheet and the page of totals show. All that is said of a node follows from its row.

#include "Game.h"
#include "loopmods/LoopModifiers.h"
#include "ui/Converter.h"

#include <fmt/core.h>
#include <set>

namespace {

const Ids allNodes = NodeIds();
// Worked out from the ids when compiling. The table and MM.LMLevel are indexed by position, so
// tests on a node must use these and not 40 or 41.
constexpr int headquarters = Node("40").position, miners = Node("41").position;

std::string SignOf(const Modifier& row) {
    switch (row.deed.kind) {
    case Deed::OpensDailyRewards:
        return "calendar";
    case Deed::OpensArcade:
        return "arcadePoint";
    case Deed::OpensMark:
        return "key";
    case Deed::OpensLoadout:
        return "loadout";
    case Deed::Gift:
        return "gift";
    default:
        // Where the deed has no sign of its own, the first effect with a target gives it. A node
        // with no such effect gets a heart if it is for sale and a lock if not.
        const auto acting = std::ranges::find_if(row.effects, [](const Effect& effect) { return !effect.raises.empty(); });
        return acting != row.effects.end() ? SignOf(acting->raises) : row.IsForSale() ? "heart" : "lock";
    }
}

// The one mark, ship or the like that a node is about, if all that it does is for that one.
std::string NumberOf(const Modifier& row) {
    // A set, so that repeats count once: effects on marks 3 and 3 give "3", on 3 and 4 nothing. 0
    // stands for a target without a number and gives nothing either.
    std::set<int> numbers;
    if (row.Effects().empty())
        numbers.insert(row.deed.number);
    for (const Effect& effect : row.Effects())
        for (const Target& target : effect.raises)
            numbers.insert(target.number);
    return numbers.size() == 1 && !numbers.contains(0) ? std::to_string(*numbers.begin()) : "";
}

// A branch is told by its first node. What lies in none counts to the root.
constexpr Node root = "0", branches[] = {root, "1", "4", "9", "14"};

Node BranchOf(Node node) {
    // Climbs by the first parent alone, so a node with two parents belongs to the branch of the
    // first. The loop ends at a listed head, so every chain of first parents has to reach one.
    while (std::ranges::count(branches, node.position, &Node::position) == 0)
        node = startModifiers[node.position].parents[0];
    return node;
}

// Its value is told as the number by which its target is divided.
bool TellsDivisor(const Effect& effect) {
    // The form is tried on 1 to see how it writes: a leading x means a factor, as in x4 for
    // something cut to a quarter. It may be unset, so it is tested before the call.
    return StepOf(effect.raises, 1).operation == '/' && effect.form && effect.form(1)[0] == 'x';
}

std::string CaptionOf(const Effect& effect) {
    if (effect.raises.empty())
        return "For show";
    return TextOf(effect.raises) + (TellsDivisor(effect) ? " divided by" : "");
}

// How an effect grows, as a sentence about its target.
std::string RuleOf(const Modifier& row, const Effect& effect) {
    if (effect.raises.empty())
        return "A fine figure, which raises nothing.";
    // Takes the clause by value, since for a node with one level its first letter is raised in
    // place: "adds 5 %" becomes "Adds 5 %." there and "Each level adds 5 %." elsewhere.
    const auto each = [&](std::string deed) {
        if (row.maxLevel > 1)
            return "Each level " + deed + ".";
        deed[0] = static_cast<char>(std::toupper(deed[0]));
        return deed + ".";
    };
    const auto [operation, amount] = StepOf(effect.raises, effect.amount.value);
    const std::string percent = Plain((100 * effect.amount.value).ToDouble()) + " %", one = TextOfOne(effect.count);
    const std::string forEvery = one.empty() ? "" : " for every " + one;

    // These goals need words of their own, so they are sorted out first, by the last target of the
    // effect. The others are told by formula further down.
    switch ((effect.raises.end() - 1)->goal) {
    case Goal::RankPoints:
        return each("adds " + amount + ", at once and in every new loop");
    case Goal::FreeRanks:
        return each("adds " + amount + ", and gives as many rank points once");
    case Goal::Miners:
        // The plus binds tighter than the ?:, so the sentence on multipliers follows "adds" and
        // not "builds more", whose line shows the finished total anyway.
        return effect.formula == Effect::BuildsMiners ? each("builds more")
                                                      : each("adds " + amount) + " What multiplies all miners comes on top.";
    case Goal::MinerFactor:
        return each("multiplies this by " + amount) + " For those that you buy it counts twice.";
    case Goal::KeptMissions:
        return each("keeps " + percent + " of all missions ever flown");
    default:
        break;
    }
    switch (effect.formula) {
    case Effect::Linear:
        return each("adds " + percent + (operation == '/' ? " to the divisor" : "") + forEvery);
    case Effect::Compound:
        return each("adds " + percent + forEvery + ", compounding");
    case Effect::PowerOfCount:
        return fmt::format("Adds {}{}, compounding with each level.", percent, forEvery);
    case Effect::Proportional:
        return fmt::format("The factor is {} a level, times one more than the {} of this loop.", amount, TextOf(effect.count));
    case Effect::Leap:
        // It says "about" because Bonus also raises amount times level to a power just above 1:
        // amount 2 at level 10 gives 20^1.052, near 23.4 and not 20.
        return fmt::format("A level-up counts about {} times for each level here, and takes as many times the XP.", amount);
    case Effect::ByMiners:
        return "Grows with every robotic miner.";
    case Effect::Beyond42:
        return fmt::format("Takes {} off{} beyond 42, and adds as much for every one below.", amount, forEvery);
    case Effect::Sum:
    case Effect::Prize:
        return each(operation == '-' ? "takes " + amount + " off" + forEvery : "adds " + amount);
    default:
        // Where the caption already ends in "divided by", the figure shown is the divisor itself,
        // which a level multiplies; "divides" would turn the meaning round.
        return each((operation == '/' && !TellsDivisor(effect) ? "divides this by " : "multiplies this by ") + amount);
    }
}

}

void LoopModifiers::ShowTree() {
    game.readings("TextHandler.TotalLoopModsPurchasedText", [this] { return std::to_string(LoopModLevelsCount()); });
    game.readings("ButtonRecoloring.CostIndicatorsAreOn", [this] { return MM.LMCostIndicators; });
    game.readings("ButtonRecoloring.CostIndicatorText", [this] { return MM.LMCostIndicators ? "ON" : "OFF"; });
    game.readings("ZoomHandler.ZoomButtonText", [this] { return MM.ModTreeIsZoomedOut ? "ZOOM IN" : "ZOOM OUT"; });
    game.readings("ZoomHandler.ZoomedOut", [this] { return MM.ModTreeIsZoomedOut; });
    game.readings("LoopModifiers.FirstStepText", [this] {
        return MM.LMLevel[root.position] > 0 ? ""
               : CanBuy(root.position)       ? "The tree starts here. Tap it!"
                                             : "The tree starts here. Fill loops and reset: that earns you mod points.";
    });

    // A branch's tab tells how many of its nodes can be paid, and leads to the cheapest that is on offer.
    for (const Node& head : branches) {
        std::vector<int> nodes;
        for (const Modifier& row : modifiers)
            if (BranchOf(row.node).position == head.position && row.IsForSale())
                nodes.push_back(row.node.position);
        const auto branch = game.readings.Under(fmt::format("LoopModifiers.Branch{}", head.id));
        branch("Payable", [this, nodes] { return std::ranges::count_if(nodes, [this](int node) { return Beckons(node); }); });
        // Goes by price alone among the open nodes that are not full: neither the points in hand
        // nor an awaited ship is asked about. A tie keeps the earlier node. The root's tab, and a
        // branch with no such node, lead to the head.
        branch("Next", [this, nodes, head] {
            std::optional<std::pair<BigDouble, Node>> cheapest;
            for (const int node : nodes)
                if (head.position != root.position && Available(node) && !IsMaxed(node))
                    if (const BigDouble cost = Cost(node); !cheapest || cost < cheapest->first)
                        cheapest = {cost, modifiers[node].node};
            return cheapest ? cheapest->second.id : head.id;
        });
    }

    const auto show = game.readings.Under("LoopModifiers.LM{}", allNodes);
    show("Icon", [this](int node) { return SignOf(modifiers[node]); });
    show("IconNumber", [this](int node) { return NumberOf(modifiers[node]); });
    show("Branch", [this](int node) { return BranchOf(modifiers[node].node).id; });
    show("MaxLevelOverlay", [this](int node) { return IsMaxed(node); });
    // The miners' node goes by the total instead of its own level, because the headquarters build
    // miners too.
    show("Skeleton", [this](int node) { return node == miners ? TotalRoboticMiners() >= 1 : MM.LMLevel[node] != 0; });
    // The same test as in Available, but naming what is lacking: "OPENS WITH" before the first
    // parent, "AND" before a further one. An empty text means that the node is open.
    show("Overlay", [this](int node) {
        std::string missing;
        for (const Node& parent : modifiers[node].parents)
            if (parent.position != 0 && MM.LMLevel[parent.position] < 1)
                missing += (missing.empty() ? "OPENS WITH " : " AND ") + std::string(modifiers[parent.position].name);
        return missing;
    });

    const auto colour = game.readings.Under("ButtonRecoloring.LM{}", allNodes);
    colour("Button", [this](int node) { return CanBuy(node); });
    colour("Outline", [this](int node) {
        // Indexed by Outline, so the order must follow that enum.
        constexpr const char* colours[] = {"grey", "green", "yellow", "red"};
        return colours[CostIndicator(node)];
    });

    const auto level = [this](int node, const std::string& ifEndless) {
        const int owned = MM.LMLevel[node], most = modifiers[node].maxLevel;
        return most == Modifier::endless ? ifEndless + std::to_string(owned) : fmt::format("{}/{}", owned, most);
    };
    const auto text = game.readings.Under("TextHandlerLoopMods.LM{}", allNodes);
    // Captured by copy, because level is a local function object and these readings are asked for
    // after ShowTree has returned.
    text("LevelText", [=](int node) { return "LEVEL " + level(node, ""); });
    text("ScrollViewLevelText",
         [=, this](int node) { return node == miners ? Display(TotalRoboticMiners(), WholeNumber) : level(node, "LV. "); });
}

// A sheet has a line for each effect, and one for a door that only tells whether it is open.
void LoopModifiers::ShowSheets() {
    game.readings("LoopModifiers.Selected", [this] { return modifiers[selected].node.id; });
    game.readings("TextHandlerLoopMods.LM{}CostText", NodeIds(&Modifier::HasPrice),
                  [this](int node) { return Display(Cost(node), TwoDecimals); });
    game.readings("TextHandlerLoopMods.LM{}ClosedCostText", allNodes, [this](int node) { // an open node has it on its button
        return modifiers[node].IsForSale() && !Available(node) ? Display(Cost(node), TwoDecimals) + " MP" : "";
    });
    game.readings("TextHandlerLoopMods.LM{}DescText", allNodes, [this](int node) {
        const std::string text = Description(node);
        const int ship = modifiers[node].IsForSale() ? AwaitedShip(node) : 0;
        return ship == 0 ? text : text + (text.empty() ? "" : "\n") + fmt::format("It is of no use before ship {}.", ship);
    });
    game.readings("LoopModifiers.LM{}ForSale", allNodes, [this](int node) { return modifiers[node].IsForSale(); });

    for (int node = 1; node <= modifierCount; ++node) {
        const Modifier& row = modifiers[node];
        const std::string bonus = fmt::format("TextHandlerLoopMods.LM{}Bonus", row.node.id);
        int lines = 0;
        // Numbers the lines from 1 in the order of the calls, so the first effect is read as
        // Bonus1Caption, Bonus1Text and so on. The count must be final before the Lines reading
        // takes its copy below.
        const auto line = [&](auto caption, auto rule, auto text, bool grows = true) {
            const auto show = game.readings.Under(bonus + std::to_string(++lines));
            show("Caption", caption);
            show("RuleText", rule);
            show("Text", text);
            // Effects lean on each other and on the count of all levels, so the next level is tried on.
            show("NextText", [this, node, text, grows] {
                if (!grows || IsMaxed(node) || !modifiers[node].IsForSale())
                    return std::string();
                // The real level is raised for one call and put back at once, so text must compute
                // afresh and store nothing. A Power effect of amount 2 at level 3 is worth 8, and
                // 16 as next.
                ++MM.LMLevel[node];
                std::string next = text();
                --MM.LMLevel[node];
                return next;
            });
        };
        for (const Effect& effect : row.Effects())
            line([&effect] { return CaptionOf(effect); }, [this, node, &effect] { return RuleText(node, effect); },
                 [this, node, &effect] { return BonusText(node, effect); }, effect.formula != Effect::Prize);
        // These two doors have no figure to show, so they get a line of their own. Trying on a
        // level works here too: at level 0 the next text is "ACTIVE".
        if (const bool daily = row.deed.kind == Deed::OpensDailyRewards; daily || row.deed.kind == Deed::OpensArcade)
            line([daily] { return daily ? "Daily rewards" : "Arcade"; }, [] { return std::string(); },
                 [this, node] { return MM.LMLevel[node] == 1 ? "ACTIVE" : "INACTIVE"; });
        // A node that is neither for sale nor owned reports 0 lines, although its lines are
        // declared; they count once it has a level.
        game.readings(bonus + "Lines",
                      [this, node, lines] { return modifiers[node].IsForSale() || MM.LMLevel[node] > 0 ? lines : 0; });
    }
}

std::string LoopModifiers::BonusText(int node, const Effect& effect) const {
    // Shows all miners with their multipliers, not just those that this node built.
    if (effect.formula == Effect::BuildsMiners)
        return TotalRoboticMiners().ToString();
    const BigDouble bonus = Bonus(node, effect);
    return effect.form ? effect.form(bonus) : ValueText(effect.raises, bonus);
}

// While there is nothing that an effect could grow with, no level changes it.
std::string LoopModifiers::RuleText(int node, const Effect& effect) const {
    const std::string rule = RuleOf(modifiers[node], effect);
    if (effect.raises.empty() || AwaitedShip(node) != 0 || game.bonuses.Count(effect.count) != 0)
        return rule;
    // Gives the reason for a count of 0: the ship is there but nothing is counted yet, or the ship
    // is missing. This goes by ShipUnlocked, while AwaitedShip goes by ShipFirstUnlockStat, so a
    // ship that was had once but is not unlocked now is named here.
    const int ship = ShipOf(effect.count);
    return rule + (ship == 1 || MM.ShipUnlocked[ship] ? fmt::format(" No {} so far.", TextOf(effect.count))
                                                      : fmt::format(" Ship {} is not built.", ship));
}

// What the lines of its effects don't tell.
std::string LoopModifiers::Description(int node) const {
    const Modifier& row = modifiers[node];
    // The percentages are fixed words. The miners are computed from effects[2], so the third
    // effect must stay the one that builds them: amount 5 at factor 2 reads 10.
    if (node == headquarters)
        return "This upgrade provides a 500% increase to quorbs gained (multiplicative). \n"
               "Additionally, it provides a 1 % increase to shards gained for each Robotic Miner owned(additive).\n"
               "Constructs " +
               Plain((game.bonuses.Total(Goal::MinerFactor) * row.effects[2].amount.value).ToDouble()) +
               " Robotic Miners on purchase.";
    // The factor enters twice, as in TotalRoboticMiners: factor 3 with one extra miner a purchase
    // gives 3 * (1 + 1) * 3 = 18.
    if (node == miners)
        return fmt::format("This upgrade gives you {} additional Robotic Miner(s) (Robotic Miners are used to enhance other Loop "
                           "Mods - Example: The SHARD MINING HEADQUARTERS Loop Mod.",
                           (TotalRoboticMinersPerPurchase() * game.bonuses.Total(Goal::MinerFactor)).ToString());

    // Asked before the deeds, by the first effect alone. Such a node shows the factor now in
    // force, taken from the loop cycle, and not its own share in it.
    if (const Targets& first = row.effects[0].raises; first == Goal::QuorbGoalBase || first == Goal::QuorbGoalGrowth)
        return fmt::format("The factor is {} now, and grows with each goal.",
                           Display(game.loopCycle.FinalQuorbsGoalExponent(), WholeNumber));

    switch (row.deed.kind) {
    case Deed::OpensDailyRewards:
        return "Opens the daily rewards: a gift for every day that you look in.";
    case Deed::OpensArcade:
        return "Opens the arcade, at the top of your home page. A minute of play there wins you time.";
    case Deed::OpensMark:
        return fmt::format("Opens the MK{} generators and their tech upgrades, and no loop reset closes them again.",
                           row.deed.number);
    case Deed::OpensLoadout:
        return fmt::format("Opens the loadouts of ship {}, which spend her rank points by your plan.", row.deed.number);
    case Deed::DoublesBought:
        return fmt::format("The MK{} that you have bought in this loop count twice, at once.", row.deed.number);
    case Deed::Gift:
        return "No mod points buy this one. It belongs to whoever finds the hidden gift.";
    case Deed::Sealed:
        return "Sealed by whoever built this tree. No mod points buy it.";
    case Deed::NoDeed:
        break;
    }
    return "";
}

void LoopModifiers::ShowTotals() {
    using enum Goal;
    // clang-format off
    static constexpr struct {
        const char* name;
        Goal goal;
        int count = 0;
    } totals[] = {
        {"QuorbsGainedBonus", Quorbs},        {"MPGainedBonus", ModPoints},        {"ShardsGainedBonus", Shards},
        {"RPBonus", ResearchPoints},          {"APBonus", AcademyPoints},
        {"TickSpeed", TickReduction},         {"TickReq", TickGoal},
        {"MK{}Output", Output, markCount},    {"MK{}Cost", MarkPrice, markCount},  {"Ship{}Cost", CrewPrice, treeCount},
        {"SAMissionXpBonus", MissionXP},      {"SAMaterialsBonus", Materials},
        {"SAExtraPersonnel{}Power", UnitPower, unitCount},                         {"SAExtraPersonnel{}", FreeUnits, unitCount},
        {"SAMastery{}Bonus", Mastery, 5},     {"SAExchange{}Bonus", Exchange, 3},
    };
    // clang-format on
    const auto line = [this](const std::string& name, const std::string& caption, const Targets& targets) {
        // Share asks for the part of the modifiers alone, where Total is used elsewhere for the
        // whole.
        const auto total = [this, targets] { // several targets are a sum
            BigDouble sum;
            for (const Target& target : targets)
                sum += game.bonuses.Share(Feature::Modifiers, target);
            return sum;
        };
        const auto show = game.readings.Under("TextHandler.LMTotal" + name);
        show("Caption", [caption] { return caption; });
        show("Text", [=] { return targets.begin()->goal == FreeUnits ? "+" + total().ToString() : ValueText(targets, total()); });
        // False while the total stands at its neutral value, which tells a line that the modifiers
        // have not touched.
        show("Moved", [=] { return total() != Neutral(targets); });
    };
    // A count of 0 runs once with number 0, for a goal without numbers; a count of 5 runs from 1
    // to 5, and each number fills the braces in the name.
    for (const auto& [name, goal, count] : totals)
        for (int number = std::min(count, 1); number <= count; ++number) {
            const Target target(goal, number);
            line(FillPattern(name, std::to_string(number)), TextOf(target), target);
        }
    // The targets 1 to 6 go in together, so that their sum makes a single line.
    line("TicksOperation", "Length of a mining operation", Each(PhaseTicks, 1, 6));
}
