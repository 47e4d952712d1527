#include "loopmods/LoopTest.h"
#include "ui/Converter.h"

#include <numeric>

namespace {

using enum Goal;
using enum Counted;

enum Formula { Power, Linear, Compound, Proportional, PowerOfCount, Doubled, Leap, Sum, Beyond42 };

// What the totals are made of. A term is told by its tuning value, behind "LM", or by its modifier if its amount is fixed.
// clang-format off
const struct Terms {
    Targets targets;
    Formula formula;
    Counter count;
    const char* names;
    int fixed = 0;
} totals[] = {
    {Quorbs,                 Power,        {},             "0Bonus1Exponent 9Bonus1Exponent 10Bonus1Exponent 11Bonus1Exponent "
                                                           "12Bonus1Exponent 13QuorbBonus1Exponent 31BonusExponent "
                                                           "37BonusExponent 40BonusExponent 52Bonus1Exponent 92Bonus1Exponent "
                                                           "93Bonus1Exponent 94Bonus1Exponent 151BonusExponent1 "
                                                           "152BonusExponent1 153BonusExponent1 154BonusExponent1 "
                                                           "208BonusExponent1 214BonusExponent1 217BonusExponent1 "
                                                           "231BonusExponent2"},
    {Quorbs,                 Linear,       SoftwareLevels, "30BonusExponent"},
    {Quorbs,                 Compound,     LoopsDone,      "39BonusExponent 216BonusExponent1"},
    {Quorbs,                 Linear,       Operations,     "42v2BonusExponent 42v3BonusExponent 42v4BonusExponent"},
    {Quorbs,                 Compound,     {Rank, 1},      "57BonusExponent"},
    {Quorbs,                 Compound,     PlayerLevel,    "91Bonus1Exponent 97Bonus1Exponent 219BonusExponent1"},
    {Quorbs,                 Compound,     FullResearches, "118Bonus2Exponent"},
    {Quorbs,                 Proportional, Studies,        "125Bonus1Exponent"},
    {Quorbs,                 Compound,     LoopResets,     "174BonusExponent1"},
    {Quorbs,                 PowerOfCount, ModifierLevels, "175BonusExponent1"},
    {ModPoints,              Power,        {},             "11v3BonusExponent 12v3BonusExponent 13MPBonus2Exponent "
                                                           "52Bonus2Exponent 53Bonus1Exponent 53v2Bonus1Exponent "
                                                           "54Bonus1Exponent 54v2Bonus1Exponent 55Bonus1Exponent "
                                                           "55v2Bonus1Exponent 72Bonus3Exponent 73Bonus1Exponent "
                                                           "74Bonus1Exponent 75Bonus1Exponent 76Bonus1Exponent 77Bonus1Exponent "
                                                           "78Bonus1Exponent 92Bonus2Exponent 93Bonus2Exponent 94Bonus2Exponent "
                                                           "151BonusExponent2 152BonusExponent2 153BonusExponent2 "
                                                           "154BonusExponent2 155BonusExponent1 156BonusExponent1 "
                                                           "159BonusExponent1 160BonusExponent1 217BonusExponent2 "
                                                           "221BonusExponent2 226BonusExponent1 232BonusExponent2"},
    {ModPoints,              Compound,     {Rank, 3},      "59BonusExponent"},
    {ModPoints,              Linear,       {Bought, 1},    "79Bonus1Exponent"},
    {ModPoints,              Linear,       {Bought, 2},    "80Bonus1Exponent"},
    {ModPoints,              Linear,       {Bought, 3},    "81Bonus1Exponent"},
    {ModPoints,              Linear,       {Bought, 4},    "82Bonus1Exponent"},
    {ModPoints,              Linear,       {Bought, 5},    "83Bonus1Exponent"},
    {ModPoints,              Linear,       {Bought, 6},    "84Bonus1Exponent"},
    {ModPoints,              Compound,     PlayerLevel,    "91Bonus2Exponent 163BonusExponent1 218BonusExponent1 "
                                                           "220BonusExponent1"},
    {ModPoints,              Compound,     FullResearches, "118Bonus1Exponent"},
    {ModPoints,              Compound,     ResearchLevels, "121BonusExponent"},
    {ModPoints,              Linear,       {Bought, 7},    "157BonusExponent1"},
    {ModPoints,              Linear,       {Bought, 8},    "161BonusExponent1"},
    {ModPoints,              Compound,     LoopsDone,      "227BonusExponent2"},
    {MK(1),                  Power,        {},             "94Bonus2Exponent 1BonusExponent 53Bonus2Exponent 129BonusExponent"},
    {MK(1),                  Linear,       PlayerLevel,    "32BonusExponent"},
    {MK(1),                  Linear,       LoopsDone,      "53v2Bonus2Exponent"},
    {MK(1),                  Compound,     {Crew, 1},      "62BonusExponent"},
    {MK(1),                  Compound,     LoopResets,     "85Bonus1Exponent"},
    {MK(1),                  Compound,     PlayerLevel,    "96Bonus1Exponent"},
    {MK(2),                  Power,        {},             "93Bonus2Exponent 2BonusExponent 54Bonus2Exponent 132BonusExponent"},
    {MK(2),                  Linear,       PlayerLevel,    "33BonusExponent"},
    {MK(2),                  Linear,       LoopsDone,      "54v2Bonus2Exponent"},
    {MK(2),                  Compound,     {Crew, 2},      "63BonusExponent"},
    {MK(2),                  Compound,     LoopResets,     "86Bonus1Exponent"},
    {MK(2),                  Compound,     PlayerLevel,    "96Bonus2Exponent"},
    {MK(3),                  Power,        {},             "92Bonus2Exponent 3BonusExponent 55Bonus2Exponent 135BonusExponent"},
    {MK(3),                  Linear,       PlayerLevel,    "34BonusExponent"},
    {MK(3),                  Linear,       LoopsDone,      "55v2Bonus2Exponent"},
    {MK(3),                  Compound,     {Crew, 3},      "64BonusExponent"},
    {MK(3),                  Compound,     LoopResets,     "87Bonus1Exponent"},
    {MK(3),                  Compound,     PlayerLevel,    "96Bonus3Exponent"},
    {MK(4),                  Power,        {},             "52Bonus2Exponent 72Bonus5Exponent 4v2BonusExponent 73Bonus2Exponent "
                                                           "138BonusExponent"},
    {MK(4),                  Linear,       PlayerLevel,    "35BonusExponent"},
    {MK(4),                  Compound,     {Crew, 4},      "65BonusExponent"},
    {MK(4),                  Linear,       LoopsDone,      "74Bonus2Exponent"},
    {MK(4),                  Compound,     LoopResets,     "88Bonus1Exponent"},
    {MK(4),                  Compound,     PlayerLevel,    "165BonusExponent1"},
    {MK(5),                  Power,        {},             "151BonusExponent2 5v2BonusExponent 75Bonus2Exponent 141BonusExponent"},
    {MK(5),                  Compound,     {Rank, 4},      "60BonusExponent"},
    {MK(5),                  Compound,     {Crew, 5},      "66BonusExponent"},
    {MK(5),                  Linear,       LoopsDone,      "76Bonus2Exponent"},
    {MK(5),                  Compound,     LoopResets,     "89Bonus1Exponent"},
    {MK(5),                  Compound,     PlayerLevel,    "165BonusExponent2"},
    {MK(5),                  Linear,       PlayerLevel,    "209BonusExponent1"},
    {MK(6),                  Power,        {},             "152BonusExponent2 6v2BonusExponent 77Bonus2Exponent 144BonusExponent"},
    {MK(6),                  Linear,       LoopsDone,      "78Bonus2Exponent"},
    {MK(6),                  Compound,     LoopResets,     "90Bonus1Exponent"},
    {MK(6),                  Proportional, Studies,        "125Bonus2Exponent"},
    {MK(6),                  Compound,     PlayerLevel,    "165BonusExponent3"},
    {MK(6),                  Linear,       PlayerLevel,    "210BonusExponent1"},
    {MK(7),                  Power,        {},             "153BonusExponent2 7v2BonusExponent 147BonusExponent "
                                                           "155BonusExponent2"},
    {MK(7),                  Linear,       LoopsDone,      "156BonusExponent2"},
    {MK(7),                  Compound,     LoopResets,     "158BonusExponent1"},
    {MK(7),                  Compound,     PlayerLevel,    "166BonusExponent4"},
    {MK(7),                  Linear,       PlayerLevel,    "211BonusExponent1"},
    {MK(8),                  Power,        {},             "154BonusExponent2 8v2BonusExponent 150BonusExponent "
                                                           "159BonusExponent2"},
    {MK(8),                  Linear,       LoopsDone,      "160BonusExponent2"},
    {MK(8),                  Compound,     LoopResets,     "162BonusExponent1"},
    {MK(8),                  Compound,     PlayerLevel,    "166BonusExponent5"},
    {MK(8),                  Linear,       PlayerLevel,    "212BonusExponent1"},
    {Marks(1, 2),            Power,        {},             "15BonusExponent 72Bonus5Exponent"},
    {Marks(3, 4),            Power,        {},             "17BonusExponent"},
    {Marks(5, 6),            Power,        {},             "19BonusExponent"},
    {Marks(7, 8),            Power,        {},             "21BonusExponent"},
    {Marks(1, 4),            Power,        {},             "36BonusExponent"},
    {Marks(1, 4),            Compound,     {Rank, 2},      "58BonusExponent"},
    {Marks(5, 8),            Power,        {},             "213BonusExponent1"},
    {Marks(1, 8),            Power,        {},             "217BonusExponent2"},
    {Marks(1, 8),            Compound,     PlayerLevel,    "220BonusExponent1 219BonusExponent3"},
    {Marks(1, 8),            Compound,     LoopsDone,      "227BonusExponent1"},
    {Marks(1, 8),            Compound,     {Rank, 1},      "239BonusExponent2"},
    {{MarkPrice, 1},         Power,        {},             "1v2Divider 67BonusExponent 128BonusExponent"},
    {{MarkPrice, 2},         Power,        {},             "2v2Divider 68BonusExponent 131BonusExponent"},
    {{MarkPrice, 3},         Power,        {},             "3v2Divider 69BonusExponent 134BonusExponent"},
    {{MarkPrice, 4},         Power,        {},             "4v3Divider 70BonusExponent 137BonusExponent"},
    {{MarkPrice, 5},         Power,        {},             "5v3Divider 71BonusExponent 140BonusExponent"},
    {{MarkPrice, 6},         Power,        {},             "6v3Divider 101BonusExponent 143BonusExponent"},
    {{MarkPrice, 7},         Power,        {},             "7v3Divider 146BonusExponent 170BonusExponent1"},
    {{MarkPrice, 8},         Power,        {},             "8v3Divider 149BonusExponent"},
    {Each(MarkPrice, 1, 7),  Power,        {},             "230BonusExponent1"},
    {{CrewPrice, 1},         Power,        {},             "67BonusExponent"},
    {{CrewPrice, 2},         Power,        {},             "68BonusExponent"},
    {{CrewPrice, 3},         Power,        {},             "69BonusExponent"},
    {{CrewPrice, 4},         Power,        {},             "70BonusExponent"},
    {{CrewPrice, 5},         Power,        {},             "71BonusExponent"},
    {{CrewPrice, 6},         Power,        {},             "101BonusExponent"},
    {{CrewPrice, 7},         Power,        {},             "170BonusExponent1"},
    {Each(CrewPrice, 1, 7),  Power,        {},             "230BonusExponent1 218BonusExponent2"},
    {Shards,                 Compound,     PlayerLevel,    "91Bonus2Exponent 220BonusExponent1 163BonusExponent2"},
    {Shards,                 Power,        {},             "217BonusExponent2 42BonusExponent 43BonusExponent 44BonusExponent "
                                                           "56BonusExponent 72Bonus4Exponent 218BonusExponent3 219BonusExponent4 "
                                                           "231BonusExponent1 232BonusExponent1 233BonusExponent1"},
    {Shards,                 Linear,       Operations,     "43v2BonusExponent 43v3BonusExponent"},
    {Shards,                 Compound,     {Rank, 5},      "61BonusExponent"},
    {Shards,                 Compound,     LoopResets,     "124Bonus2Exponent"},
    {Shards,                 Proportional, Studies,        "125Bonus3Exponent"},
    {Shards,                 PowerOfCount, ModifierLevels, "176BonusExponent1"},
    {ResearchPoints,         Power,        {},             "217BonusExponent2 103BonusExponent 233BonusExponent2"},
    {ResearchPoints,         Compound,     PlayerLevel,    "220BonusExponent1 163BonusExponent3 164BonusExponent1"},
    {ResearchPoints,         Compound,     {Rank, 6},      "99BonusExponent"},
    {ResearchPoints,         Compound,     LoopResets,     "124Bonus1Exponent"},
    {ResearchPoints,         Proportional, Studies,        "125Bonus4Exponent"},
    {ResearchPoints,         Compound,     {Crew, 6},      "100BonusExponent"},
    {ResearchPoints,         Compound,     LoopsDone,      "227BonusExponent3"},
    {AcademyPoints,          Power,        {},             "217BonusExponent2 183BonusExponent1 218BonusExponent5"},
    {AcademyPoints,          Compound,     PlayerLevel,    "166BonusExponent3"},
    {Materials,              Power,        {},             "217BonusExponent2 221BonusExponent2 200BonusExponent1 "
                                                           "219BonusExponent5"},
    {Materials,              Compound,     {Rank, 7},      "168BonusExponent1"},
    {Materials,              Compound,     PlayerLevel,    "225BonusExponent3"},
    {Materials,              Compound,     LoopsDone,      "227BonusExponent4"},
    {TickReduction,          Sum,          {},             "14BonusTickSpeedReduction 16BonusTickSpeedReduction "
                                                           "18BonusTickSpeedReduction 20BonusTickSpeedReduction"},
    {TickReduction,          Sum,          {},             "177BonusExponent1 189BonusExponent1 198BonusExponent1 "
                                                           "205BonusExponent1 228BonusExponent1"},
    {TickGoal,               Sum,          {},             "0Bonus2LoopTickReduction 9Bonus2TickReduction 10Bonus2TickReduction "
                                                           "11Bonus2TickReduction 12Bonus2TickReduction 13Bonus3TickReduction"},
    {TickGoal,               Sum,          {},             "72Bonus2Exponent 207BonusExponent1"},
    {TickGoal,               Beyond42,     PlayerLevel,    "95Bonus1Exponent"},
    {TickGoal,               Sum,          PlayerLevel,    "166BonusExponent2"},
    {Requirement,            Sum,          {},             "72Bonus1Exponent"},
    {Requirement,            Beyond42,     PlayerLevel,    "95Bonus2Exponent"},
    {Requirement,            Sum,          PlayerLevel,    "166BonusExponent1"},
    {QuorbGoalBase,          Sum,          {},             "28BonusExponent"},
    {QuorbGoalGrowth,        Sum,          {},             "29BonusExponent"},
    {GoalsAtOnce,            Sum,          {},             "207", 1},
    {FreeLoops,              Sum,          {},             "226BonusExponent2"},
    {{BoughtAtOnce, 1},      Doubled,      {},             "127", 2},
    {{BoughtAtOnce, 2},      Doubled,      {},             "130", 2},
    {{BoughtAtOnce, 3},      Doubled,      {},             "133", 2},
    {{BoughtAtOnce, 4},      Doubled,      {},             "136", 2},
    {{BoughtAtOnce, 5},      Doubled,      {},             "139", 2},
    {{BoughtAtOnce, 6},      Doubled,      {},             "142", 2},
    {{BoughtAtOnce, 7},      Doubled,      {},             "145", 2},
    {{BoughtAtOnce, 8},      Doubled,      {},             "148", 2},
    {LevelPoints,            Sum,          {},             "27", 1},
    {LevelPoints,            Sum,          {},             "173", 2},
    {LevelPoints,            Sum,          {},             "97", 6},
    {LevelPoints,            Sum,          {},             "190BonusExponent1 206BonusExponent1 220BonusExponent2 "
                                                           "235BonusExponent2"},
    {{RankPoints, 1},        Sum,          {},             "22", 1},
    {{RankPoints, 2},        Sum,          {},             "23", 1},
    {{RankPoints, 3},        Sum,          {},             "24", 1},
    {{RankPoints, 4},        Sum,          {},             "25", 1},
    {{RankPoints, 5},        Sum,          {},             "26", 1},
    {{RankPoints, 6},        Sum,          {},             "98", 1},
    {{RankPoints, 7},        Sum,          {},             "167", 1},
    {Each(RankPoints, 1, 2), Sum,          {},             "97", 3},
    {Each(RankPoints, 1, 2), Sum,          {},             "164BonusExponent2"},
    {{RankPoints, 5},        Sum,          {},             "97", 3},
    {{RankPoints, 5},        Sum,          {},             "164BonusExponent2"},
    {Each(RankPoints, 3, 4), Sum,          {},             "164BonusExponent3"},
    {{RankPoints, 6},        Sum,          {},             "164BonusExponent3"},
    {Each(RankPoints, 1, 7), Sum,          {},             "229", 1},
    {Each(RankPoints, 1, 7), Sum,          {},             "218BonusExponent4 240BonusExponent1"},
    {FreeCrew,               Sum,          {},             "240BonusExponent1"},
    {{FreeRanks, 1},         Sum,          {},             "239BonusExponent1"},
    {{FreeRanks, 2},         Sum,          {},             "241BonusExponent1"},
    {{FreeRanks, 3},         Sum,          {},             "242BonusExponent1"},
    {{FreeRanks, 4},         Sum,          {},             "243BonusExponent1"},
    {{FreeRanks, 5},         Sum,          {},             "244BonusExponent1"},
    {{FreeRanks, 6},         Sum,          {},             "245BonusExponent1"},
    {{FreeRanks, 7},         Sum,          {},             "246BonusExponent1"},
    {{LoadoutPurchases, 1},  Sum,          {},             "112", 1},
    {{LoadoutPurchases, 2},  Sum,          {},             "113", 1},
    {{LoadoutPurchases, 3},  Sum,          {},             "114", 1},
    {{LoadoutPurchases, 4},  Sum,          {},             "115", 1},
    {{LoadoutPurchases, 5},  Sum,          {},             "116", 1},
    {{LoadoutPurchases, 6},  Sum,          {},             "117", 1},
    {{LoadoutPurchases, 7},  Sum,          {},             "172", 1},
    {{PhaseTicks, 1},        Sum,          {},             "45BonusExponent"},
    {{PhaseTicks, 2},        Sum,          {},             "46BonusExponent"},
    {{PhaseTicks, 3},        Sum,          {},             "47BonusExponent"},
    {{PhaseTicks, 4},        Sum,          {},             "48BonusExponent"},
    {{PhaseTicks, 5},        Sum,          {},             "49BonusExponent"},
    {{PhaseTicks, 6},        Sum,          {},             "50BonusExponent"},
    {ShardLevelCap,          Linear,       {},             "234BonusExponent1"},
    {StudyTicks,             Sum,          {},             "105BonusInt"},
    {StudiesAtOnce,          Sum,          {},             "102BonusExponent"},
    {StudiesAtOnce,          Sum,          {},             "120 123", 1},
    {ScientistPrice,         Power,        {},             "104BonusExponent"},
    {ScientistsAPrint,       Power,        {},             "122BonusExponent"},
    {EquipmentFactor,        Sum,          {},             "119BonusExponent"},
    {MissionXP,              Power,        {},             "191BonusExponent1 222BonusExponent2"},
    {MissionSpeed,           Power,        {},             "219BonusExponent2 225BonusExponent1"},
    {KeptMissions,           Sum,          {},             "222BonusExponent1"},
    {{UnitPower, 1},         Sum,          {},             "178BonusExponent1 182BonusExponent1"},
    {{UnitPower, 2},         Sum,          {},             "179BonusExponent1 182BonusExponent1"},
    {{UnitPower, 3},         Sum,          {},             "180BonusExponent1 182BonusExponent1"},
    {{UnitPower, 4},         Sum,          {},             "181BonusExponent1 182BonusExponent1"},
    {{FreeUnits, 1},         Sum,          {},             "184BonusExponent1 188BonusExponent1 225BonusExponent2"},
    {{FreeUnits, 2},         Sum,          {},             "185BonusExponent1 188BonusExponent1 225BonusExponent2"},
    {{FreeUnits, 3},         Sum,          {},             "186BonusExponent1 188BonusExponent1 225BonusExponent2"},
    {{FreeUnits, 4},         Sum,          {},             "187BonusExponent1 188BonusExponent1 225BonusExponent2"},
    {{Mastery, 1},           Power,        {},             "192BonusExponent1"},
    {{Mastery, 2},           Power,        {},             "193BonusExponent1"},
    {{Mastery, 3},           Power,        {},             "194BonusExponent1"},
    {{Mastery, 4},           Power,        {},             "195BonusExponent1"},
    {{Mastery, 5},           Power,        {},             "196BonusExponent1"},
    {AllMastery,             Power,        {},             "197BonusExponent1 222BonusExponent3"},
    {MasteryStep,            Leap,         {},             "224BonusExponent1"},
    {{Exchange, 1},          Power,        {},             "201BonusExponent1 204BonusExponent1"},
    {{Exchange, 2},          Power,        {},             "202BonusExponent1 204BonusExponent1"},
    {{Exchange, 3},          Power,        {},             "203BonusExponent1 204BonusExponent1"},
    {ProjectTime,            Linear,       {},             "221BonusExponent1"},
    {TokeniumLimit,          Sum,          {},             "223BonusExponent1"},
};
// clang-format on

// The middle of a game in which no two amounts and no two counts are the same.
class ModifierEffectsTest : public LoopTest {
protected:
    ModifierEffectsTest() {
        for (const Terms& row : totals)
            for (const std::string& name : Words(row.names))
                terms.push_back(
                    {row, Level(name.substr(0, name.find_first_not_of("0123456789v"))), row.fixed ? row.fixed : Amount(name)});
        MM.PlayerLevel = 57;
        MM.TULevel[1] = 7;
        MM.TULevel[2] = 12;
        MM.CurrentQuorbLoopAmount = 6;
        MM.CurrentTickLoopAmount = 3;
        MM.LoopResetsPerformedThisConstruction = 14;
        MM.LoopResetsPerformedAllTime = 99;
        for (int number = 1; number <= 8; ++number) {
            MM.QuorbGeneratorsMK[number] = 1000;
            MM.QuorbGeneratorsMKManual[number] = 60 + number;
            MM.ShipRank[number] = 20 + number;
            MM.ShipCrewLevel[number] = 30 + number;
        }
        for (const auto& [what, count] : later)
            game.bonuses.Declare(what, [count = count] { return count; });
    }

    // Sets it when it is first asked for. Whole numbers are exact in every width.
    double Amount(const std::string& name) {
        const auto [entry, isNew] = amounts.emplace(name, 2 + amounts.size());
        if (isNew)
            Tune("LM" + name, entry->second);
        return entry->second;
    }

    double Count(Counter count) {
        switch (count.what) {
        case Nothing:
            return 1;
        case PlayerLevel:
            return MM.PlayerLevel;
        case SoftwareLevels:
            return game.techUpgrades.TotalSoftwareLevels();
        case Bought:
            return MM.QuorbGeneratorsMKManual[count.number].ToDouble();
        case Rank:
            return MM.ShipRank[count.number] + Expected({FreeRanks, count.number}).ToDouble();
        case Crew:
            return MM.ShipCrewLevel[count.number] + Expected(FreeCrew).ToDouble();
        case ModifierLevels:
            return std::accumulate(MM.LMLevel.begin(), MM.LMLevel.end(), 0);
        case LoopsDone:
            return MM.CurrentQuorbLoopAmount + MM.CurrentTickLoopAmount + Expected(FreeLoops).ToDouble();
        case LoopResets:
            return MM.LoopResetsPerformedThisConstruction;
        default:
            return later.at(count.what);
        }
    }

    BigDouble ShardsFromMiners() {
        const BigDouble factor = Pow(Amount("51BonusExponent"), Level("51"));
        const BigDouble aPurchase =
            factor * (1 + Amount("41v2BonusExponent") * Level("41v2") + Amount("41v3BonusExponent") * Level("41v3"));
        const BigDouble miners = (Level("41") * aPurchase + Amount("40BonusExponent3") * Level("40")) * factor;
        return (1 + Amount("40BonusExponent2") * Level("40")) * miners / 100;
    }

    BigDouble Expected(Target target) {
        BigDouble total = target == Shards ? 1 + ShardsFromMiners() : Neutral(target);
        for (const auto& [row, L, E] : terms) {
            if (L == 0 || std::ranges::count(row.targets, target) == 0)
                continue;
            const double X = Count(row.count);
            // clang-format off
            switch (row.formula) {
            case Power:        total *= Pow(E, L); break;
            case Linear:       total *= 1 + E * L * X; break;
            case Compound:     total *= Pow(1 + E * L, X); break;
            case Proportional: total *= E * L * (X + 1); break;
            case PowerOfCount: total *= Pow(1 + E * X, L); break;
            case Doubled:      total *= E; break;
            case Leap:         total *= Pow(E * L, 1 + 0.0052 * L); break;
            case Sum:          total += E * L * X; break;
            case Beyond42:     total += E * (X - 42); break;
            }
            // clang-format on
        }
        return total;
    }

    static bool Near(const BigDouble& a, const BigDouble& b) { return a == b || std::abs((a / b).ToDouble() - 1) < 1e-6; }

    // Nobody asks for what is paid at once, nor for the miners but through their shards.
    void ExpectAllTotals() {
        const std::set skipped = {Diamonds, InnovationCores, Miners, MinersAPurchase, MinerFactor};
        for (int goal = 0; goal < int(goalCount); ++goal)
            for (int number = 0; number <= 8; ++number)
                if (const Target target(Goal(goal), number); !skipped.contains(target.goal)) {
                    const BigDouble share = game.bonuses.Share(Feature::Modifiers, target);
                    ASSERT_PRED2(Near, share, Expected(target)) << TextOf(target);
                }
    }

    struct Term {
        const Terms& row;
        const int& level;
        double amount;
    };
    std::vector<Term> terms;
    std::map<std::string, double> amounts;
    const std::map<Counted, double> later = {{Operations, 41}, {Studies, 43}, {FullResearches, 5}, {ResearchLevels, 47}};
};

}

TEST_F(ModifierEffectsTest, EachLevelBoughtMovesItsTotalsAndNoOthers) {
    ASSERT_GT(Count(SoftwareLevels), 1);
    for (const int level : {0, 2}) {
        SetAllLevels(level);
        ASSERT_NO_FATAL_FAILURE(ExpectAllTotals());
        const MasterManager before = MM;
        for (const std::string& id : forSale) {
            SCOPED_TRACE("LM" + id + " from level " + std::to_string(level));
            MM = before;
            Buy(id);
            ASSERT_EQ(Level(id), level + 1);
            ASSERT_NO_FATAL_FAILURE(ExpectAllTotals());
        }
    }
}

TEST_F(ModifierEffectsTest, TheGameAsksForTheTotals) {
    const auto values = [&] {
        const BigDouble mastery = game.bonuses.Share(Feature::Academy, Quorbs);
        std::vector<std::pair<Target, BigDouble>> list = {
            {Quorbs, game.generatorManager.QuorbProduction() / game.generatorManager.MKProduction(1) / mastery},
            {ModPoints, game.loopCycle.FinalMPPerBatch()}};
        for (int number = 1; number <= 8; ++number) {
            list.push_back({{Output, number}, game.generatorManager.MKProduction(number)});
            list.push_back({{MarkPrice, number}, 1 / game.generatorManager.MKCost(number)});
            list.push_back({{CrewPrice, number}, 1 / game.fleetManager.CrewCost(number)});
        }
        return list;
    };
    const auto before = values();
    SetAllLevels(1);
    Level("226") = 0; // free loops would raise the batch by themselves
    const auto after = values();
    for (std::size_t i = 0; i < before.size(); ++i)
        EXPECT_PRED2(Near, after[i].second / before[i].second, Expected(after[i].first)) << TextOf(after[i].first);
    EXPECT_EQ(game.generatorManager.AddBought(3), 2);

    SetAllLevels(0);
    Tune("LM14BonusTickSpeedReduction", 0.25);
    Level("14") = 3;
    EXPECT_EQ(game.tickHandler.MaxTickTime(), 7.25);
}

TEST_F(ModifierEffectsTest, FactorsAreRoundedInTheirWidthAndGoOnBeyondIt) {
    const struct {
        const char *id, *field;
        Goal goal;
        double amount;
        int level;
        BigDouble total;
    } cases[] = {
        {"0", "Bonus1Exponent", Quorbs, 1.1, 3, std::pow(double(1.1f), 3)},
        {"151", "BonusExponent1", Quorbs, 1.1, 3, std::pow(1.1, 3)},
        {"39", "BonusExponent", Quorbs, 0.01, 3, std::pow(double(1 + 0.01f * 3), 9)},
        {"174", "BonusExponent1", Quorbs, 0.01, 3, std::pow(1 + 0.01 * 3, 14)},
        {"32", "BonusExponent", Output, 0.01, 3, 1 + 57 * double(0.01f * 3)},
        {"53v2", "Bonus2Exponent", Output, 0.01, 3, 1 + 0.01f * 3 * 9},
        {"219", "BonusExponent2", MissionSpeed, 1.1, 3, float(std::pow(double(1.1f), 3))},
        {"219", "BonusExponent2", MissionSpeed, 10, 50, std::pow(10.0, 50)},
        {"217", "BonusExponent1", Quorbs, 10, 2000, BigDouble::FromParts(1, 2000)},
    };
    for (const auto& [id, field, goal, amount, level, total] : cases) {
        SetAllLevels(0);
        Level(id) = level;
        Tune("LM" + std::string(id) + field, amount);
        EXPECT_EQ(game.bonuses.Share(Feature::Modifiers, {goal, IsNumbered(goal)}), total) << id;
    }
}

TEST_F(ModifierEffectsTest, ThePageOfTotalsShowsEachInItsLine) {
    const auto line = [&](const std::string& name) { return Text("TextHandler.LMTotal" + name + "Text"); };
    EXPECT_EQ(line("QuorbsGainedBonus"), "x1.00");
    EXPECT_EQ(line("TickSpeed"), "-0.00 sec");
    EXPECT_EQ(line("TickReq"), "-0 ticks");

    SetAllLevels(2);
    const auto number = [&](Target target) { return Display(Expected(target), TwoDecimals); };
    BigDouble phases;
    for (const Target& phase : Each(PhaseTicks, 1, 6))
        phases += Expected(phase);
    std::map<std::string, std::string> lines = {
        {"QuorbsGainedBonus", "x" + number(Quorbs)},
        {"MPGainedBonus", "x" + number(ModPoints)},
        {"ShardsGainedBonus", "x" + number(Shards)},
        {"RPBonus", "x" + number(ResearchPoints)},
        {"APBonus", "x" + number(AcademyPoints)},
        {"TickSpeed", "-" + number(TickReduction) + " sec"},
        {"TickReq", "-" + Display(Expected(TickGoal), WholeNumber) + " ticks"},
        {"TicksOperation", "-" + Display(phases, WholeNumber) + " ticks"},
        {"SAMissionXpBonus", "x" + number(MissionXP)},
        {"SAMaterialsBonus", "x" + number(Materials)},
    };
    const auto family = [&](const char* name, const char* sign, Goal goal, int count) {
        for (int n = 1; n <= count; ++n)
            lines[FillPattern(name, std::to_string(n))] =
                sign + (goal == FreeUnits ? Expected({goal, n}).ToString() : number({goal, n}));
    };
    family("MK{}Output", "x", Output, markCount);
    family("MK{}Cost", "/", MarkPrice, markCount);
    family("Ship{}Cost", "/", CrewPrice, treeCount);
    family("SAExtraPersonnel{}Power", "+", UnitPower, unitCount);
    family("SAExtraPersonnel{}", "+", FreeUnits, unitCount);
    family("SAMastery{}Bonus", "x", Mastery, 5);
    family("SAExchange{}Bonus", "x", Exchange, 3);
    MM.LPBonusLevel[1] = MM.LPBonusLevel[2] = 3; // not the modifiers' doing
    const std::string start = "TextHandler.LMTotal", end = "Text";
    std::map<std::string, std::string> shown;
    for (const auto& [name, reading] : game.readings)
        if (name.starts_with(start) && name.ends_with(end))
            shown[name.substr(start.size(), name.size() - start.size() - end.size())] = InWords(reading());
    EXPECT_EQ(shown, lines);

    SetAllLevels(0);
    Level("95") = 1;
    Tune("LM95Bonus1Exponent", 0.25);
    EXPECT_EQ(line("TickReq"), "-4 ticks"); // 3.75
    MM.PlayerLevel = 30;
    EXPECT_EQ(line("TickReq"), "+3 ticks");
}
