/*
 * Sets out the whole tree of modifiers as one compile-time table and answers lookups in it. Small
 * constexpr makers for prices, targets and effects, and functions that write a value as text, are
 * the vocabulary in which the rows are written, so a row holds plain data and pointers to those
 * functions. The asserts after the table check it during the build: each row must stand at the
 * index that its node's position names, allow at least one level, and leave no mark or loadout in
 * the checked ranges without an opener. The two functions at the end depend on that order, since
 * they hand out positions in place of rows.
 */
#include "loopmods/Modifiers.h"

#include "ui/Converter.h"

namespace {

using enum Counted;
using enum Goal;
using enum Deed::Kind;
using enum Modifier::Quirk;

// A short name that lets rows such as 41 and 217 put it in the column of highest levels. It is
// stored as an ordinary maxLevel, so the assert that demands at least 1 there applies to it too: a
// value of 0 or -1 as the mark for having no limit would stop the build.
constexpr int endless = Modifier::endless;
// Built with no goal and no number, for effects that name no target of their own, as in rows 169,
// 235 and 241 to 246. Each effect in the table that uses it is also given a writer such as times
// or oneMore, because there is no goal here from which a way of writing could come.
constexpr Targets forShow;

// Pairs a goal with the one number it is meant for, such as the price of mark 4 in row 4v3. The
// numbers in the rows count from 1, not from 0. A result can be joined with others by a plus sign,
// as row 67 does to reach a crew's price and a mark's price with one effect.
constexpr Targets Of(Goal goal, int number) {
    return {goal, number};
}

// Prices

using Stepped = decltype(Price::stepped);

// clang-format off
constexpr Price Flat(Number start) { return {Price::Flat, start}; }
// Takes the exponent as its second argument, where Rising takes the additive part. Turning a
// Rising row into a Geometric one therefore means dropping two numbers, not just changing the
// name. Leaving out stepped stores a null pointer, which stands for an exponent that no function
// adjusts by level.
constexpr Price Geometric(Number start, Number exponent, Stepped stepped = nullptr) {
    // The list fills the fields of Price by position: kind, start, additive, exponent, growth,
    // stepped. The two zeros hold the places of additive and growth. Row 167 with Geometric(5e17,
    // 5.0) thus becomes start 5e17, additive 0, exponent 5, growth 0 and no stepped function.
    return {Price::Geometric, start, 0, exponent, 0, stepped};
}
// Takes its numbers in the order of the fields of Price. Each Rising row in the table passes 0 for
// additive, so the numbers that set such rows apart are start, exponent and growth. Whether a
// literal carries an f matters as well, since the parameters are of type Number and the width of
// the literal is kept for counting.
constexpr Price Rising(Number start, Number additive, Number exponent, Number growth, Stepped stepped = nullptr) {
    // Nothing but position tells the four numbers apart, so swapping exponent and growth would
    // still compile and give a different price. Row 91 shows the full form: start 2e18, additive
    // 0, exponent 100, growth 20 and WallAtFive as the stepped function.
    return {Price::Rising, start, additive, exponent, growth, stepped};
}
// clang-format on

template <int Levels, int Hundredths>
BigDouble AddedEvery(BigDouble exponent, int level) {
    // The division of two ints comes first and drops the remainder, which is what makes the
    // exponent climb in steps instead of a little with each level. With <500, 8>, level 499 adds
    // 0, level 500 adds 0.08 and level 1250 adds 2 * 0.08 = 0.16. The 100.0 has to stay a double,
    // because 8 / 100 in ints would be 0 and the exponent would never move.
    return exponent + level / Levels * (Hundredths / 100.0);
}

// Used as the stepped function of row 91, whose highest level is also 5. Like the other functions
// of this shape it gets the plain exponent and a level and returns the exponent to use, so it must
// keep this exact signature to fit the pointer type Stepped.
BigDouble WallAtFive(BigDouble exponent, int level) {
    // Levels up to 4 leave the exponent as it came. At level 5 and above the same 1.5e39 is added
    // once, however far the level is past 5. With the exponent 100 of row 91, that is 100 at level
    // 4 and 100 + 1.5e39 at level 5.
    return exponent + (level < 5 ? 0 : 1.5e39);
}

// A wall at every tenth level, as long as there are any.
BigDouble AddedWalls(BigDouble exponent, int level) {
    // Each turn takes 10 off the local copy of level and adds its wall only while the rest is not
    // below 0, so walls that have been reached pile up. Level 9 gives -1 and adds nothing, level
    // 10 gives 0 and adds 1e15, and level 25 gives 15, 5, -5 and adds 1e15 + 1e30. The order of
    // the list decides which tenth level gets which wall.
    for (const double wall : {1e15, 1e30, 1e20, 1e15, 1e30, 1e30})
        exponent += (level -= 10) >= 0 ? wall : 0;
    // From level 60 on all six walls are in the sum and it grows no further. Row 223, which uses
    // this function, stops at level 10 and so can meet the first wall only.
    return exponent;
}

// Differs from AddedWalls in that the walls scale the exponent instead of being added to it, so
// their effect depends on the exponent that the row starts from. Row 234 has 1e6: below level 10
// it stays 1e6, and at level 10 it becomes 1e6 * 1e5 = 1e11.
BigDouble MultipliedWalls(BigDouble exponent, int level) {
    // A wall that is not yet reached must count as 1 here, since a 0 would wipe out the exponent.
    // Level 20 leaves 10, then 0, then -10, so the first two walls apply and the exponent is
    // multiplied by 1e5 * 1e10 = 1e15.
    for (const double wall : {1e5, 1e10, 1e15, 1e20, 1e25})
        exponent *= (level -= 10) >= 0 ? wall : 1;
    // From level 50 on all five walls are in, which makes a factor of 1e75 that stays the same for
    // higher levels. Both parameters are copies, so neither the counting down of level nor the
    // multiplying reaches the caller's values.
    return exponent;
}

// Effects. The type of an amount's literal is the width that it is counted in.

template <Effect::Formula formula, bool tunable = true>
constexpr auto kind = [](Targets raises, Number amount, Counter count = {}) {
    // The formula and the tunable flag are fixed by the template arguments, while target, amount
    // and counter come from the row. Leaving out count stores an empty Counter. Braces such as
    // {Rank, 1} in a row build one in place, which works because the parameter's type is spelled
    // out and not deduced. The order of the list is the order of the fields in Effect.
    return Effect{formula, raises, amount, count, tunable};
};

// Divides is a copy of Times, so both store the same formula and nothing in the Effect tells which
// name was used. The name is there for whoever reads the row: Divides(Of(MarkPrice, 1), 3.f) keeps
// the amount 3, not a third. That the price goes down has to come from the goal, and the text for
// it from a writer such as cost.
constexpr auto Times = kind<Effect::Power>, Divides = Times;
// Cuts is a copy of Adds, so a cut is stored as a sum with an amount above 0, such as 10 for the
// TickGoal in the first row. The amount must not be given a minus sign to show that it lowers
// something, because writers such as ticks put the minus in front themselves.
constexpr auto Adds = kind<Effect::Sum>, Cuts = Adds;
// Uses the same formula as Adds, so changing a row from one name to the other alters nothing but
// the tunable flag. Both occur with the same goal: LevelPoints is given by row 27 and added by row
// 190.
constexpr auto Gives = kind<Effect::Sum, false>; // an amount that is not for tuning
constexpr auto SinglePower = kind<Effect::SinglePower>;
// Mostly used with a counter, such as PlayerLevel in rows 32 to 35. Rows 221 and 234 leave it out,
// so the formula also has to cope with the empty Counter that is then stored.
constexpr auto Linear = kind<Effect::Linear>;
// Each row that uses this names a counter, and the amounts are small fractions, from 0.0003 in row
// 227 to 0.15 in row 166. An amount here is a share for each thing counted, not a whole factor
// such as the 1.25 that a Times row would hold.
constexpr auto Compound = kind<Effect::Compound>;
// Only rows 175 and 176 use this, both with ModifierLevels as the counter and with amounts of
// 0.002 and 0.0005. The counter is the last argument and has a default, so leaving it out would
// still compile and would store an empty one.
constexpr auto PowerOfCount = kind<Effect::PowerOfCount>;
// Found in row 125 only, where four targets each get the amount 1 with Studies as the counter. The
// four are written as separate effects, so one of them can be changed without touching the others.
constexpr auto Proportional = kind<Effect::Proportional>;
// Row 224 is the one user, with the int 2 as its amount. Writing 2.f or 2.0 there would change the
// width in which the amount is counted, not just its looks.
constexpr auto Leap = kind<Effect::Leap>;
// Row 40 passes Shards with an amount of 0 and no counter, so neither of those two says how much
// is gained. The same row adds the first 10 miners as a separate effect.
constexpr auto ByMiners = kind<Effect::ByMiners>;
// Leaves the tunable flag at its default of true, unlike Gives, which hands out diamonds in rows
// 22v2 and 126. Its one use is in row 215, with 2500 diamonds and the quirk NoPopUp.
constexpr auto Prize = kind<Effect::Prize>;

// clang-format off
constexpr Effect Beyond42(Targets raises, Number amount) { return {Effect::Beyond42, raises, amount, PlayerLevel}; }
// The 2 is fixed and marked as not tunable, so a row chooses only the target. Each row that uses
// this has one level and pairs the effect with a DoublesBought deed for the same number: row 127
// has Of(BoughtAtOnce, 1) next to {DoublesBought, 1, 10}. Effect and deed are separate data, and
// no assert checks that the two numbers agree, so change them together.
constexpr Effect Doubles(Targets raises) { return {Effect::Switch, raises, 2, {}, false}; }
// Takes no arguments because target, amount and counter are all fixed. The 0 and the empty braces
// only fill their places in Effect, so row 41 itself states no number of miners. Rows 41v2 and
// 41v3 change what a purchase brings through another goal, MinersAPurchase.
constexpr Effect BuildsMiners() { return {Effect::BuildsMiners, Miners, 0, {}, false}; }
// clang-format on

// How a value is written where that is not as its target has it.

using Value = const BigDouble&;

// Writes how much something is lowered, so a value above 0 gets a minus and one below 0 a plus. A
// 10 comes out as a minus and the text for 10, while -10 comes out as a plus and the text for 10.
// A value of exactly 0 takes the second branch and gets a minus too; minusOrNothing exists for the
// case where that is not wanted.
std::string Less(Value value, Decimals decimals) {
    // Negating in the first branch means that Display is given no value below 0 in either branch.
    // Without it, a negative value would show its own minus right after the plus.
    return value < 0 ? "+" + Display(-value, decimals) : "-" + Display(value, decimals);
}

// clang-format off
std::string times(Value value)          { return "x" + Display(value, TwoDecimals); }
// Belongs to factors that have no decimals to show, such as the 1000 of row 214 and the 10 and 2
// of row 218. A factor like 1.25 belongs with times instead, because its fraction would not appear
// here.
std::string timesWhole(Value value)     { return "x" + Display(value, WholeNumber); }
// Shows a tenth more than the value it gets: a value of 0.05 reads as a factor of 0.15. Row 119
// uses it for EquipmentFactor, which grows by 0.01. The tenth exists in the text alone, since the
// sum is a temporary and the value comes in by const reference.
std::string aboveATenth(Value value)    { return times(value + 0.1f); }
// The slash does the dividing in the text, so the value must be the divisor itself: 3 is written
// as COST/3, while a third would read wrongly. The amounts in the rows that use it are whole
// numbers, so a single level loses nothing by being written without decimals.
std::string cost(Value value)           { return "COST/" + Display(value, WholeNumber); }
// Keeps two decimals where cost has none. Rows 101 and 104 use it, so their texts can show a
// fraction in the divisor that cost would leave out.
std::string exactCost(Value value)      { return "COST/" + Display(value, TwoDecimals); }
// Omits the word in front of the slash that cost has. Row 218 uses it for the crews' prices, as
// one of five effects with short texts. As with cost, the value has to be the divisor and not its
// inverse.
std::string overWhole(Value value)      { return "/" + Display(value, WholeNumber); }
// The plus is put there without looking at the value, so it suits amounts that are not below 0; a
// negative one would show both signs. For a value that may go either way, Less is the function
// that picks the sign.
std::string plus(Value value)           { return "+" + Display(value, TwoDecimals); }
// Goes through ToString and not Display, so none of the Decimals settings has a say in the digits.
// Rows 207 and 215 use it, the latter for its 2500 diamonds. The plus is fixed here as well, so
// the value should not be negative.
std::string plusDigits(Value value)     { return "+" + value.ToString(); }
// Writes one more than the value: 0 reads as +1 and 3 as +4. Row 235 uses it for LevelPoints and
// for an effect that is only for show. The one is added to the text's number and not to the value,
// so what is really gained has to be read from the effect and not from its text.
std::string oneMore(Value value)        { return "+" + Display(value + 1, WholeNumber); }
// Gives the same text as seconds but without the unit. Among the rows that lower TickReduction, 14
// to 20 use seconds while 177, 189, 198, 205 and 228 use this one, so a change to one of the two
// functions leaves the other group as it was.
std::string minus(Value value)          { return Less(value, TwoDecimals); }
// Tests for 0 first, because the second branch would otherwise write a minus in front of it.
// Unlike Less it does not turn the sign round, so a negative value would end up with two minuses;
// it expects the size of the cut, such as the 1 that row 105 takes off StudyTicks for its first
// step.
std::string minusOrNothing(Value value) { return value == 0 ? "0" : "-" + value.ToString(); }
// Leaves the sign to Less, so a value of 0.1 reads as a cut and a negative one as an increase. The
// two decimals matter here: the rows that use it cut by 0.1, which a whole number could not show.
std::string seconds(Value value)        { return Less(value, TwoDecimals) + " Sec"; }
// The unit begins with a space because Less returns the bare number. Rows that lower TickGoal use
// it, the first one with a cut of 10, and so does row 95 with its Beyond42 effect, which shows
// that a writer is not tied to one formula.
std::string ticks(Value value)          { return Less(value, WholeNumber) + " Ticks"; }
// Written without decimals even where the amount has them: row 72 lowers Requirement by 1, row 95
// by 0.25. The text is for reading only and must not be taken as the exact value.
std::string req(Value value)            { return Less(value, WholeNumber) + " Req"; }
// Adds neither a sign nor a unit, so the text alone does not tell whether something rises or
// falls. Row 40 uses it for miners that are added, rows 45 to 50 for phases that get shorter.
std::string bare(Value value)           { return Display(value, WholeNumber); }
std::string percent(Value value)        { return bare(value * 100) + "%"; }
// clang-format on

}

// clang-format off
constexpr Table<Modifier, modifierCount> startModifiers = {{
    // id    name                         opens with      place           price                                 highest level
    //  what its levels do, what its purchase does besides
    {"0",    "FIRST ECHO",                {},             {0, 0},         Rising(1.f, 0.f, 6.f, 2.f),           4,
        {Times(Quorbs, 3.f), Cuts(TickGoal, 10).As(ticks)}},
    {"0v2",  "MORNING POST",              {"0"},          {83, -21},      Flat(2.f),                            1,
        {}, {OpensDailyRewards}},
    {"0v3",  "INSERT COIN",               {"0"},          {51, 41},       Flat(4.f),                            1,
        {}, {OpensArcade}},
    {"1",    "WARM PRESSES",              {"0"},          {62, -78},      Rising(1.f, 0.f, 3.f, 0.2f),          10,
        {Times(MK(1), 1.25f)}},
    {"1v2",  "SCRAP DEALER",              {"1"},          {14, -145},     Rising(2.f, 0.f, 4.f, 0.5f),          5,
        {Divides(Of(MarkPrice, 1), 3.f).As(cost)}},
    {"2",    "SECOND WIND",               {"1"},          {158, -112},    Rising(2.f, 0.f, 3.f, 0.3f),          10,
        {Times(MK(2), 1.2f)}},
    {"2v2",  "BULK ORDER",                {"2"},          {97, -155},     Rising(5.f, 0.f, 4.f, 0.5f),          5,
        {Divides(Of(MarkPrice, 2), 3.f).As(cost)}},
    {"3",    "THIRD RAIL",                {"2"},          {155, -210},    Rising(6.f, 0.f, 4.f, 0.2f),          10,
        {Times(MK(3), 1.15f)}},
    {"3v2",  "FLAT PACK",                 {"3"},          {80, -246},     Rising(15.f, 0.f, 5.f, 0.5f),         5,
        {Divides(Of(MarkPrice, 3), 4.f).As(cost)}},
    {"4",    "FOURTH FORGE",              {"0"},          {30, 101},      Flat(6.f),                            1,
        {}, {OpensMark, 4}},
    {"4v2",  "WHITE HEAT",                {"4"},          {109, 60},      Rising(15.f, 0.f, 3.f, 0.3f),         10,
        {Times(MK(4), 1.15f)}},
    {"4v3",  "CHEAP COAL",                {"4"},          {94, 127},      Rising(40.f, 0.f, 6.f, 0.5f),         5,
        {Divides(Of(MarkPrice, 4), 5.f).As(cost)}},
    {"5",    "FIFTH FOUNDRY",             {"4"},          {86, 187},      Flat(1e9f),                           1,
        {}, {OpensMark, 5}},
    {"5v2",  "MOLTEN CORE",               {"5"},          {157, 134},     Rising(2e9f, 0.f, 3.f, 0.1f),         12,
        {Times(MK(5), 1.2f)}},
    {"5v3",  "RECAST MOULDS",             {"5"},          {159, 197},     Rising(5e9f, 0.f, 8.f, 1.f),          6,
        {Divides(Of(MarkPrice, 5), 10.f).As(cost)}},
    {"6",    "SIXTH SMELTER",             {"5"},          {157, 257},     Flat(2e16f),                          1,
        {}, {OpensMark, 6}},
    {"6v2",  "DARK FLAME",                {"6"},          {229, 202},     Rising(2e17f, 0.f, 3.f, 0.1f),        15,
        {Times(MK(6), 1.25f)}},
    {"6v3",  "SLAG TRADE",                {"6"},          {239, 265},     Rising(8e17f, 0.f, 10.f, 2.f),        6,
        {Divides(Of(MarkPrice, 6), 25.f).As(cost)}},
    {"7",    "SEVENTH STARWORKS",         {"6"},          {208, 331},     Flat(1e34),                           1,
        {}, {OpensMark, 7}},
    {"7v2",  "SOLAR BELLOWS",             {"7"},          {297, 308},     Rising(3e34, 0.0, 3.f, 0.1f),         20,
        {Times(MK(7), 1.3f)}},
    {"7v3",  "STARDUST SALE",             {"7"},          {283, 383},     Rising(2e35, 0.0, 20.f, 5.f),         8,
        {Divides(Of(MarkPrice, 7), 100.f).As(cost)}},
    {"8",    "EIGHTH ENGINE",             {"7"},          {130, 379},     Flat(3e46),                           1,
        {}, {OpensMark, 8}},
    {"8v2",  "VOID THROTTLE",             {"8"},          {205, 399},     Rising(6e46, 0.0, 3.0, 0.1),          20,
        {Times(MK(8), 1.5)}},
    {"8v3",  "SOMETHING FOR NOTHING",     {"8"},          {159, 448},     Rising(2e47, 0.f, 50.f, 10.f),        8,
        {Divides(Of(MarkPrice, 8), 1000.0).As(cost)}},
    {"9",    "SHORT CUT",                 {"0"},          {-66, 61},      Rising(3.f, 0.f, 2.f, 0.1f),          10,
        {Times(Quorbs, 1.05f), Cuts(TickGoal, 4.f).As(ticks)}},
    {"10",   "BEATEN PATH",               {"9"},          {-99, 138},     Rising(6.f, 0.f, 2.f, 0.2f),          10,
        {Times(Quorbs, 1.05f), Cuts(TickGoal, 4.f).As(ticks)}},
    {"11",   "MUSCLE MEMORY",             {"10"},         {-107, 223},    Rising(12.f, 0.f, 2.5f, 0.2f),        10,
        {Times(Quorbs, 1.1f), Cuts(TickGoal, 4.f).As(ticks)}},
    {"11v3", "SOUVENIRS",                 {"11"},         {-25, 232},     Rising(15.f, 0.f, 2.f, 0.1f),         10,
        {Times(ModPoints, 1.15f)}},
    {"12",   "DEEP RESONANCE",            {"11"},         {-140, 303},    Rising(100.f, 0.f, 3.f, 0.2f),        10,
        {Times(Quorbs, 1.1f), Cuts(TickGoal, 4.f).As(ticks)}},
    {"12v3", "KEEPSAKES",                 {"12"},         {-63, 336},     Rising(200.f, 0.f, 3.f, 0.3f),        10,
        {Times(ModPoints, 1.1f)}},
    {"13",   "PERFECT RECALL",            {"12"},         {-129, 387},    Rising(3e4f, 0.f, 30.f, 10.f),        4,
        {Times(Quorbs, 1.5f), Times(ModPoints, 1.25f), Cuts(TickGoal, 10.f).As(ticks)}},
    {"14",   "OILED CLOCK",               {"0"},          {-78, -39},     Rising(12.f, 0.f, 5.f, 0.5f),         8,
        {Cuts(TickReduction, 0.1f).As(seconds)}},
    {"15",   "FIRST DUET",                {"14"},         {-158, -67},    Rising(30.f, 0.f, 5.f, 0.5f),         6,
        {Times(Marks(1, 2), 1.1f)}},
    {"16",   "LIGHT PENDULUM",            {"15"},         {-204, 4},      Rising(2e3f, 0.f, 25.f, 2.f),         8,
        {Cuts(TickReduction, 0.1f).As(seconds)}},
    {"17",   "SECOND DUET",               {"16"},         {-262, 68},     Rising(1e4f, 0.f, 6.f, 0.5f),         8,
        {Times(Marks(3, 4), 1.1f)}},
    {"18",   "QUARTZ HEART",              {"17"},         {-295, 149},    Rising(5e11f, 0.f, 15.f, 1.f),        8,
        {Cuts(TickReduction, 0.1f).As(seconds)}},
    {"19",   "THIRD DUET",                {"18"},         {-348, 219},    Rising(4e12f, 0.f, 4.f, 0.2f),        12,
        {Times(Marks(5, 6), 1.15f)}},
    {"20",   "ATOMIC BEAT",               {"19"},         {-382, 295},    Rising(1e21, 0.f, 20.f, 2.f),         6,
        {Cuts(TickReduction, 0.1f).As(seconds)}},
    {"21",   "LAST DUET",                 {"20"},         {-446, 346},    Rising(4e34, 0.0, 4.f, 0.2f),         15,
        {Times(Marks(7, 8), 1.25f)}},
    {"22",   "CRADLE SONG",               {"2"},          {249, -70},     Rising(4.f, 0.f, 3.f, 0.3f),          15,
        {Gives(Of(RankPoints, 1), 1)}},
    {"22v2", "BURIED TREASURE",           {"22"},         {264, -145},    Flat(1500.f),                         1,
        {Gives(Diamonds, 1000)}},
    {"23",   "AUXESIA'S ADVANCE",         {"22"},         {343, -36},     Rising(6.f, 0.f, 3.f, 0.3f),          15,
        {Gives(Of(RankPoints, 2), 1)}},
    {"24",   "ZAGREUS REMEMBERS",         {"23"},         {436, -77},     Rising(8.f, 0.f, 1.6f, 0.3f),         12,
        {Gives(Of(RankPoints, 3), 1)}},
    {"25",   "SMITH'S APPRENTICE",        {"24"},         {512, -148},    Rising(100.f, 0.f, 4.f, 0.3f),        15,
        {Gives(Of(RankPoints, 4), 1)}},
    {"26",   "DEMETER'S SEED",            {"25"},         {578, -229},    Rising(1e9f, 0.f, 4.f, 0.3f),         15,
        {Gives(Of(RankPoints, 5), 1)}},
    {"27",   "OLD SOUL",                  {"14"},         {-62, -114},    Rising(100.f, 0.f, 8.f, 2.f),         5,
        {Gives(LevelPoints, 1)}},
    {"28",   "LOWERED BAR",               {"15"},         {-164, -157},   Rising(60.f, 0.f, 3.f, 0.3f),         10,
        {Cuts(QuorbGoalBase, 5e4f)}},
    {"29",   "GENTLE SLOPE",              {"28"},         {-242, -138},   Rising(2e4f, 0.f, 4.f, 0.3f),         10,
        {Cuts(QuorbGoalGrowth, 80.f)}},
    {"30",   "CLEAN CODE",                {"3"},          {177, -301},    Rising(3e3f, 0.f, 5.f, 0.5f),         8,
        {Linear(Quorbs, 0.005f, SoftwareLevels)}},
    {"31",   "QUORB SPRING",              {"17"},         {-330, 17},     Rising(8e4f, 0.f, 50.f, 10.f),        3,
        {Times(Quorbs, 2.f)}},
    {"32",   "ROOKIE'S KNACK",            {"31"},         {-413, 36},     Rising(2e5f, 0.f, 2.f, 0.1f),         10,
        {Linear(MK(1), 0.005f, PlayerLevel)}},
    {"33",   "PILOT'S KNACK",             {"31"},         {-367, -55},    Rising(4e6f, 0.f, 2.f, 0.1f),         10,
        {Linear(MK(2), 0.005f, PlayerLevel)}},
    {"34",   "CAPTAIN'S KNACK",           {"32"},         {-493, 24},     Rising(4e6f, 0.f, 2.5f, 0.1f),        10,
        {Linear(MK(3), 0.01f, PlayerLevel)}},
    {"35",   "ADMIRAL'S KNACK",           {"33"},         {-448, -77},    Rising(2e7f, 0.f, 2.5f, 0.1f),        10,
        {Linear(MK(4), 0.01f, PlayerLevel)}},
    {"36",   "QUARTET",                   {"34"},         {-563, -20},    Rising(4e8f, 0.f, 10.f, 1.f),         5,
        {Times(Marks(1, 4), 1.15f)}},
    {"37",   "QUORB RIVER",               {"35"},         {-508, -132},   Rising(1e10f, 0.f, 100.f, 20.f),      3,
        {Times(Quorbs, 4.f)}},
    {"38",   "CROWN JEWELS",              {"36", "37"},   {-630, 29},     Flat(3e13f),                          1,
        {Adds(Diamonds, 1000.f).Paying(1000)}},
    {"39",   "SNOWBALL",                  {"38"},         {-577, 96},     Rising(6e13f, 0.f, 8.f, 1.f),         10,
        {Compound(Quorbs, 0.005f, LoopsDone)}},
    {"40",   "SHARD MINING HEADQUARTERS", {"30"},         {197, -395},    Rising(2e9f, 0.f, 10.f, 0.f),         1,
        {Times(Quorbs, 6.f), ByMiners(Shards, 0.f), Adds(Miners, 10.f).As(bare)}},
    {"41",   "ROBOTIC MINERS",            {"40"},         {118, -425},    Rising(3e9f, 0.f, 2.f, 0.02f),        endless,
        {BuildsMiners()}},
    {"41v2", "ASSEMBLY LINE",             {"41"},         {86, -353},     Rising(2e11f, 0.f, 5.f, 0.5f),        10,
        {Adds(MinersAPurchase, 1.f)}},
    {"41v3", "NIGHT SHIFT",               {"41"},         {42, -463},     Rising(3e15f, 0.f, 10.f, 1.f),        10,
        {Adds(MinersAPurchase, 5.f)}},
    {"42",   "SHARP PICKS",               {"40"},         {243, -478},    Rising(8e9f, 0.f, 2.f, 0.1f),         15,
        {Times(Shards, 1.1f)}},
    {"42v2", "FOOL'S GOLD",               {"42"},         {196, -546},    Rising(4e11f, 0.f, 3.f, 0.2f),        10,
        {Linear(Quorbs, 0.01f, Operations)}},
    {"42v3", "GLOWING GRAVEL",            {"42v2"},       {148, -613},    Rising(1e19f, 0.f, 5.f, 0.3f),        10,
        {Linear(Quorbs, 0.05f, Operations)}},
    {"42v4", "LIVING ORE",                {"42v3"},       {148, -693},    Rising(5e36f, 0.f, 10.f, 1.f),        10,
        {Linear(Quorbs, 0.5f, Operations)}},
    {"43",   "DIAMOND DRILLS",            {"42"},         {309, -545},    Rising(1e13f, 0.f, 4.f, 0.2f),        10,
        {Times(Shards, 1.25f)}},
    {"43v2", "RICH VEIN",                 {"43"},         {271, -618},    Rising(1e16f, 0.f, 3.f, 0.2f),        10,
        {Linear(Shards, 0.002f, Operations)}},
    {"43v3", "MOTHER LODE",               {"43v2"},       {261, -698},    Rising(3e32f, 0.f, 6.f, 0.5f),        10,
        {Linear(Shards, 0.01f, Operations)}},
    {"44",   "PLASMA CUTTERS",            {"43"},         {390, -590},    Rising(2e25f, 0.f, 30.f, 5.f),        5,
        {Times(Shards, 1.5f)}},
    {"44v2", "FINDERS KEEPERS",           {"44"},         {366, -668},    {},                                   1,
        {}, {Gift}},
    {"44v3", "LUCKY STRIKE",              {"44"},         {452, -653},    Flat(6e29f),                          1,
        {Adds(Diamonds, 1000.f)}},
    {"45",   "QUICK SCAN",                {"40"},         {264, -353},    Rising(1.5e10f, 0.f, 4.f, 0.5f),      7,
        {Cuts(Of(PhaseTicks, 1), 1).As(bare)}},
    {"46",   "FAST ANCHORS",              {"45"},         {324, -402},    Rising(1.5e12f, 0.f, 5.f, 0.5f),      7,
        {Cuts(Of(PhaseTicks, 2), 1).As(bare)}},
    {"47",   "HOT DRILL",                 {"46"},         {371, -466},    Rising(4e14f, 0.f, 6.f, 0.5f),        7,
        {Cuts(Of(PhaseTicks, 3), 1).As(bare)}},
    {"48",   "SHORT FUSE",                {"45"},         {300, -279},    Rising(4e16f, 0.f, 8.f, 1.f),         7,
        {Cuts(Of(PhaseTicks, 4), 1).As(bare)}},
    {"49",   "FINE SIEVE",                {"46"},         {365, -330},    Rising(6e19f, 0.f, 10.f, 1.f),        7,
        {Cuts(Of(PhaseTicks, 5), 1).As(bare)}},
    {"50",   "EXPRESS HAUL",              {"47"},         {448, -481},    Rising(2e28f, 0.f, 15.f, 2.f),        7,
        {Cuts(Of(PhaseTicks, 6), 1).As(bare)}},
    {"51",   "ROBOTS BUILD ROBOTS",       {"41"},         {117, -503},    Rising(3e30, 0.0, 1000.f, 0.f),       2,
        {Times(MinerFactor, 2.f)}},
    {"52",   "NORTH STAR",                {"29"},         {-314, -169},   Rising(1e6f, 0.f, 6.f, 1.f),          6,
        {Times(Quorbs, 1.25f), Times(ModPoints + MK(4), 1.1f)}},
    {"53",   "BRONZE RING",               {"28"},         {-150, -245},   Rising(100.f, 0.f, 2.f, 0.1f),        15,
        {Times(ModPoints, 1.05f), Times(MK(1), 1.05f)}},
    {"53v2", "BRONZE SPIRAL",             {"53"},         {-71, -234},    Rising(2e3f, 0.f, 3.f, 0.2f),         8,
        {Times(ModPoints, 1.05f), Linear(MK(1), 0.005f, LoopsDone)}},
    {"54",   "SILVER RING",               {"53"},         {-149, -334},   Rising(1e4f, 0.f, 2.f, 0.1f),         15,
        {Times(ModPoints, 1.03f), Times(MK(2), 1.05f)}},
    {"54v2", "SILVER SPIRAL",             {"54"},         {-101, -402},   Rising(3e6f, 0.f, 3.f, 0.2f),         8,
        {Times(ModPoints, 1.05f), Linear(MK(2), 0.01f, LoopsDone)}},
    {"55",   "GOLDEN RING",               {"54"},         {-187, -416},   Rising(1e7f, 0.f, 2.f, 0.1f),         15,
        {Times(ModPoints, 1.03f), Times(MK(3), 1.05f)}},
    {"55v2", "GOLDEN SPIRAL",             {"55"},         {-251, -373},   Rising(3e9f, 0.f, 3.f, 0.3f),         8,
        {Times(ModPoints, 1.05f), Linear(MK(3), 0.01f, LoopsDone)}},
    {"56",   "CRYSTAL GARDEN",            {"30"},         {228, -240},    Rising(5e10f, 0.f, 1.5f, 0.05f),      25,
        {Times(Shards, 1.05f)}},
    {"57",   "CRADLE'S PRIDE",            {"22v2"},       {340, -144},    Rising(6e3f, 0.f, 6.f, 1.f),          5,
        {Compound(Quorbs, 0.004f, {Rank, 1})}},
    {"58",   "AUXESIA'S PRIDE",           {"23"},         {378, 47},      Rising(8e11f, 0.f, 10.f, 2.f),        5,
        {Compound(Marks(1, 4), 0.002f, {Rank, 2})}},
    {"59",   "ZAGREUS'S PRIDE",           {"24"},         {501, -20},     Rising(1.5e5f, 0.f, 8.f, 1.f),        5,
        {Compound(ModPoints, 0.01f, {Rank, 3})}},
    {"60",   "HEPHAESTUS'S PRIDE",        {"25"},         {593, -125},    Rising(2e12f, 0.f, 5.f, 0.5f),        10,
        {Compound(MK(5), 0.005f, {Rank, 4})}},
    {"61",   "DEMETER'S PRIDE",           {"26"},         {576, -313},    Rising(2e14f, 0.f, 5.f, 0.5f),        10,
        {Compound(Shards, 0.005f, {Rank, 5})}},
    {"62",   "ALL HANDS",                 {"57"},         {389, -199},    Rising(8e7f, 0.f, 6.f, 0.5f),         10,
        {Compound(MK(1), 0.001f, {Crew, 1})}},
    {"63",   "TINKER CLUB",               {"58"},         {405, 131},     Rising(2e15f, 0.f, 6.f, 0.5f),        10,
        {Compound(MK(2), 0.002f, {Crew, 2})}},
    {"64",   "TIME TRAVELLERS",           {"59"},         {558, 47},      Rising(6e17f, 0.f, 6.f, 0.5f),        10,
        {Compound(MK(3), 0.002f, {Crew, 3})}},
    {"65",   "GUILD OF SMITHS",           {"60"},         {663, -76},     Rising(1.5e22f, 0.f, 8.f, 0.5f),      10,
        {Compound(MK(4), 0.003f, {Crew, 4})}},
    {"66",   "HARVEST CREW",              {"61"},         {575, -399},    Rising(1.5e31f, 0.f, 8.f, 0.5f),      10,
        {Compound(MK(5), 0.005f, {Crew, 5})}},
    {"67",   "BUNK BEDS",                 {"62"},         {450, -241},    Rising(8e8f, 0.f, 5.f, 1.f),          5,
        {Divides(Of(CrewPrice, 1) + Of(MarkPrice, 1), 10.f).As(cost)}},
    {"68",   "FREE COFFEE",               {"63"},         {461, 194},     Rising(2e16f, 0.f, 8.f, 1.f),         5,
        {Divides(Of(CrewPrice, 2) + Of(MarkPrice, 2), 100.f).As(cost)}},
    {"69",   "PAID YESTERDAY",            {"64"},         {623, 97},      Rising(3e19f, 0.f, 10.f, 2.f),        5,
        {Divides(Of(CrewPrice, 3) + Of(MarkPrice, 3), 100.f).As(cost)}},
    {"70",   "COMPANY TOOLS",             {"65"},         {726, -25},     Rising(5e26f, 0.f, 10.f, 2.f),        6,
        {Divides(Of(CrewPrice, 4) + Of(MarkPrice, 4), 1000.f).As(cost)}},
    {"71",   "SHIP'S GARDEN",             {"66"},         {571, -482},    Rising(1.5e33f, 0.f, 20.f, 2.f),      6,
        {Divides(Of(CrewPrice, 5) + Of(MarkPrice, 5), 1000.f).As(cost)}},
    {"72",   "SKELETON KEY",              {"11v3"},       {35, 290},      Rising(4e6f, 0.f, 1000.f, 100.f),     4,
        {Cuts(Requirement, 1.f).As(req), Cuts(TickGoal, 10.f).As(ticks), Times(ModPoints, 1.1f), Times(Shards, 1.25f),
         Times(Marks(1, 2) + MK(4), 1.25f)}},
    {"73",   "JADE RING",                 {"55"},         {-205, -501},   Rising(8e14f, 0.f, 2.f, 0.1f),        15,
        {Times(ModPoints, 1.05f), Times(MK(4), 1.1f)}},
    {"74",   "JADE SPIRAL",               {"73"},         {-285, -485},   Rising(5e18f, 0.f, 4.f, 0.3f),        8,
        {Times(ModPoints, 1.1f), Linear(MK(4), 0.02f, LoopsDone)}},
    {"75",   "RUBY RING",                 {"73"},         {-208, -589},   Rising(4e20f, 0.f, 2.f, 0.1f),        15,
        {Times(ModPoints, 1.05f), Times(MK(5), 1.15f)}},
    {"76",   "RUBY SPIRAL",               {"75"},         {-293, -590},   Rising(1e29f, 0.f, 4.f, 0.3f),        8,
        {Times(ModPoints, 1.1f), Linear(MK(5), 0.05f, LoopsDone)}},
    {"77",   "ONYX RING",                 {"75"},         {-252, -661},   Rising(5e31f, 0.f, 2.f, 0.1f),        20,
        {Times(ModPoints, 1.05f), Times(MK(6), 1.15f)}},
    {"78",   "ONYX SPIRAL",               {"77"},         {-309, -717},   Rising(8e37f, 0.f, 5.f, 0.3f),        8,
        {Times(ModPoints, 1.1f), Linear(MK(6), 0.1f, LoopsDone)}},
    {"79",   "STAMP CARD",                {"53v2"},       {-27, -298},    Rising(1.5e8f, 0.f, 6.f, 1.f),        5,
        {Linear(ModPoints, 0.0002f, {Bought, 1})}},
    {"80",   "REGULAR CUSTOMER",          {"54v2"},       {-81, -481},    Rising(1.5e13f, 0.f, 6.f, 1.f),       5,
        {Linear(ModPoints, 0.0003f, {Bought, 2})}},
    {"81",   "CASH BACK",                 {"55v2"},       {-326, -365},   Rising(5e24f, 0.f, 6.f, 1.f),         5,
        {Linear(ModPoints, 0.0005f, {Bought, 3})}},
    {"82",   "PREFERRED BUYER",           {"74"},         {-364, -507},   Rising(6e33f, 0.f, 8.f, 1.f),         5,
        {Linear(ModPoints, 0.001f, {Bought, 4})}},
    {"83",   "SHAREHOLDER",               {"76"},         {-371, -621},   Rising(3e38f, 0.f, 8.f, 1.f),         8,
        {Linear(ModPoints, 0.002f, {Bought, 5})}},
    {"84",   "SILENT PARTNER",            {"78"},         {-382, -752},   Rising(3e38f, 0.f, 10.f, 1.f),        8,
        {Linear(ModPoints, 0.004f, {Bought, 6})}},
    {"85",   "WORN GROOVE",               {"79"},         {-12, -374},    Rising(6e15f, 0.f, 5.f, 0.5f),        10,
        {Compound(MK(1), 0.003f, LoopResets)}},
    {"86",   "OLD HABIT",                 {"80"},         {-49, -556},    Rising(8e23f, 0.f, 6.f, 0.5f),        10,
        {Compound(MK(2), 0.004f, LoopResets)}},
    {"87",   "SECOND NATURE",             {"81"},         {-385, -415},   Rising(1e36f, 0.f, 6.f, 0.5f),        10,
        {Compound(MK(3), 0.005f, LoopResets)}},
    {"88",   "TREE RINGS",                {"82"},         {-444, -521},   Rising(1.5e38f, 0.f, 8.f, 0.5f),      10,
        {Compound(MK(4), 0.006f, LoopResets)}},
    {"89",   "SEDIMENT",                  {"83"},         {-448, -646},   Rising(3e38f, 0.f, 8.f, 0.5f),        10,
        {Compound(MK(5), 0.008f, LoopResets)}},
    {"90",   "FOSSIL RECORD",             {"84"},         {-447, -801},   Rising(3e38f, 0.f, 10.f, 0.5f),       10,
        {Compound(MK(6), 0.01f, LoopResets)}},
    {"91",   "PRODIGY",                   {"52"},         {-388, -152},   Rising(2e18f, 0.f, 100.f, 20.f, WallAtFive), 5,
        {Compound(Quorbs, 0.01f, PlayerLevel), Compound(ModPoints + Shards, 0.002f, PlayerLevel)}},
    {"92",   "MORNING STAR",              {"52"},         {-348, -244},   Rising(5e13f, 0.f, 10.f, 1.f),        6,
        {Times(Quorbs, 1.5f), Times(ModPoints + MK(3), 1.1f)}},
    {"93",   "EVENING STAR",              {"92"},         {-436, -244},   Rising(2e21f, 0.f, 10.f, 2.f),        6,
        {Times(Quorbs, 2.f), Times(ModPoints + MK(2), 1.25f)}},
    {"94",   "DOG STAR",                  {"93"},         {-519, -264},   Rising(1e26f, 0.f, 15.f, 2.f),        6,
        {Times(Quorbs, 3.f), Times(ModPoints + MK(1), 1.25f)}},
    {"95",   "THE ANSWER",                {"92"},         {-268, -262},   Rising(4e17f, 0.f, 2.f, 0.f),         1,
        {Beyond42(TickGoal, 1.f).As(ticks), Beyond42(Requirement, 0.25f).As(req)}},
    {"96",   "MASTER OF THREE",           {"93"},         {-426, -320},   Rising(2e37f, 0.f, 20.f, 2.f),        8,
        {Compound(MK(1), 0.005f, PlayerLevel), Compound(MK(2), 0.005f, PlayerLevel), Compound(MK(3), 0.005f, PlayerLevel)}},
    {"97",   "OFFICER'S COMMISSION",      {"94"},         {-591, -226},   Rising(3e38f, 0.f, 1000.f, 0.f),      3,
        {Compound(Quorbs, 0.03f, PlayerLevel), Gives(Each(RankPoints, 1, 2) + Of(RankPoints, 5), 3), Gives(LevelPoints, 6)}},
    {"98",   "KOIOS'S THESIS",            {"26"},         {671, -272},    Rising(2e12f, 0.f, 4.f, 0.3f),        15,
        {Gives(Of(RankPoints, 6), 1)}},
    {"99",   "KOIOS'S PRIDE",             {"98"},         {664, -360},    Rising(8e16f, 0.f, 5.f, 0.5f),        10,
        {Compound(ResearchPoints, 0.005f, {Rank, 6})}},
    {"100",  "THINK TANK",                {"99"},         {681, -443},    Rising(4e27f, 0.f, 8.f, 0.5f),        10,
        {Compound(ResearchPoints, 0.003f, {Crew, 6})}},
    {"101",  "INTERNS",                   {"100"},        {728, -510},    Rising(3e37f, 0.0, 20.f, 2.f),        8,
        {Divides(Of(CrewPrice, 6) + Of(MarkPrice, 6), 1000.f).As(exactCost)}},
    {"102",  "STUDY GROUP",               {"38"},         {-714, 52},     Rising(1.5e14f, 0.f, 200.f, 50.f),    4,
        {Adds(StudiesAtOnce, 1)}},
    {"103",  "EUREKA",                    {"102"},        {-673, 128},    Rising(5e14f, 0.f, 3.f, 0.1f),        15,
        {Times(ResearchPoints, 1.25f)}},
    {"104",  "RESEARCH GRANT",            {"102"},        {-752, 128},    Rising(4e15f, 0.f, 4.f, 0.3f),        10,
        {Divides(ScientistPrice, 3.f).As(exactCost)}},
    {"105",  "SPEED READING",             {"102"},        {-790, 0},      Rising(1.5e16f, 0.f, 10.f, 1.f),      10,
        {Cuts(StudyTicks, 1).As(minusOrNothing)}},
    {"106",  "CRADLE'S CHECKLIST",        {"22"},         {201, -9},      Flat(60.f),                           1,
        {}, {OpensLoadout, 1}},
    {"107",  "AUXESIA'S CHECKLIST",       {"23"},         {307, 40},      Flat(300.f),                          1,
        {}, {OpensLoadout, 2}},
    {"108",  "ZAGREUS'S CHECKLIST",       {"24"},         {444, 7},       Flat(1200.f),                         1,
        {}, {OpensLoadout, 3}},
    {"109",  "SMITH'S CHECKLIST",         {"25"},         {546, -76},     Flat(4e3f),                           1,
        {}, {OpensLoadout, 4}},
    {"110",  "DEMETER'S CHECKLIST",       {"26"},         {644, -195},    Flat(1.5e9),                          1,
        {}, {OpensLoadout, 5}},
    {"111",  "KOIOS'S CHECKLIST",         {"98"},         {731, -332},    Flat(5e12),                           1,
        {}, {OpensLoadout, 6}},
    {"112",  "PIT CREW",                  {"106"},        {218, 66},      Rising(1.5e4f, 0.f, 10.f, 2.f),       5,
        {Gives(Of(LoadoutPurchases, 1), 1)}},
    {"113",  "HOT SWAP",                  {"107"},        {303, 125},     Rising(4e6f, 0.f, 10.f, 2.f),         5,
        {Gives(Of(LoadoutPurchases, 2), 1)}},
    {"114",  "ALREADY DONE",              {"108"},        {482, 81},      Rising(2e6f, 0.f, 10.f, 2.f),         4,
        {Gives(Of(LoadoutPurchases, 3), 1)}},
    {"115",  "MANY HAMMERS",              {"109"},        {606, -20},     Rising(6e7, 0.0, 10.f, 2.f),          5,
        {Gives(Of(LoadoutPurchases, 4), 1)}},
    {"116",  "COMBINE HARVESTER",         {"110"},        {703, -148},    Rising(2e10, 0.f, 10.f, 2.f),         4,
        {Gives(Of(LoadoutPurchases, 5), 1)}},
    {"117",  "PARALLEL PROOFS",           {"111"},        {782, -397},    Rising(1e15, 0.0, 10.f, 2.f),         4,
        {Gives(Of(LoadoutPurchases, 6), 1)}},
    {"118",  "PUBLISHED WORKS",           {"105"},        {-821, 79},     Rising(8e32, 0.0, 30.f, 5.f),         8,
        {Compound(ModPoints, 0.002f, FullResearches), Compound(Quorbs, 0.02f, FullResearches)}},
    {"119",  "POLISHED LENSES",           {"105"},        {-869, 31},     Rising(3e38, 0.0, 20.f, 2.f),         10,
        {Adds(EquipmentFactor, 0.01f).As(aboveATenth)}},
    {"120",  "DOUBLE BLIND",              {"105"},        {-834, -82},    Rising(1e43, 0.0, 1000.f, 0.f),       3,
        {Gives(StudiesAtOnce, 1)}},
    {"121",  "PATENT OFFICE",             {"120"},        {-906, -40},    Rising(1.5e51, 0.0, 50.f, 5.f),       10,
        {Compound(ModPoints, 0.002f, ResearchLevels)}},
    {"122",  "CLONING VATS",              {"120"},        {-912, -124},   Rising(8e54, 0.0, 300.f, 0.f),        5,
        {Times(ScientistsAPrint, 2.f)}},
    {"123",  "PEER REVIEW",               {"120"},        {-812, -166},   Rising(4e62, 0.0, 1e4f, 0.f),         3,
        {Gives(StudiesAtOnce, 1)}},
    {"124",  "LAB NOTES FROM TOMORROW",   {"123"},        {-869, -230},   Flat(3e81),                           1,
        {Compound(ResearchPoints, 0.05f, LoopResets), Compound(Shards, 0.05f, LoopResets)}},
    {"125",  "THEORY OF EVERYTHING",      {"123"},        {-754, -225},   Rising(5e115, 0.0, 1000.f, 0.f),      3,
        {Proportional(Quorbs, 1.f, Studies), Proportional(MK(6), 1.f, Studies), Proportional(Shards, 1.f, Studies),
         Proportional(ResearchPoints, 1.f, Studies)}},
    {"126",  "ENGINE ROOM SAFE",          {"8"},          {100, 468},     Flat(8e47),                           1,
        {Gives(Diamonds, 1000)}},
    {"127",  "TWIN PRESSES",              {"126"},        {163, 535},     Flat(1.5e48),                         1,
        {Doubles(Of(BoughtAtOnce, 1))}, {DoublesBought, 1, 10}},
    {"128",  "PRESS CLEARANCE",           {"127"},        {239, 490},     Rising(3e49, 0.0, 10.0, 1.0),         10,
        {Divides(Of(MarkPrice, 1), 1e3).As(cost)}},
    {"129",  "PRESS OVERDRIVE",           {"127"},        {248, 556},     Rising(1e49, 0.0, 3.0, 0.1),          20,
        {Times(MK(1), 1.5)}},
    {"130",  "TWIN FEEDERS",              {"127"},        {145, 620},     Flat(5e53),                           1,
        {Doubles(Of(BoughtAtOnce, 2))}, {DoublesBought, 2, 5}},
    {"131",  "FEEDER CLEARANCE",          {"130"},        {231, 621},     Rising(1e60, 0.0, 10.0, 1.0),         10,
        {Divides(Of(MarkPrice, 2), 1e3).As(cost)}},
    {"132",  "FEEDER OVERDRIVE",          {"130"},        {210, 679},     Rising(4e54, 0.0, 5.0, 0.2),          15,
        {Times(MK(2), 2.0)}},
    {"133",  "TWIN RAILS",                {"130"},        {74, 679},      Flat(4e69),                           1,
        {Doubles(Of(BoughtAtOnce, 3))}, {DoublesBought, 3, 3}},
    {"134",  "RAIL CLEARANCE",            {"133"},        {154, 711},     Rising(2e76, 0.0, 20.0, 2.0),         10,
        {Divides(Of(MarkPrice, 3), 1e4).As(cost)}},
    {"135",  "RAIL OVERDRIVE",            {"133"},        {101, 750},     Rising(4e72, 0.0, 30.0, 3.0),         10,
        {Times(MK(3), 5.0)}},
    {"136",  "TWIN CELLS",                {"133"},        {9, 752},       Flat(3e86),                           1,
        {Doubles(Of(BoughtAtOnce, 4))}, {DoublesBought, 4, 2}},
    {"137",  "CELL CLEARANCE",            {"136"},        {84, 807},      Rising(3e93, 0.0, 20.0, 2.0),         10,
        {Divides(Of(MarkPrice, 4), 1e4).As(cost)}},
    {"138",  "CELL OVERDRIVE",            {"136"},        {25, 823},      Rising(6e88, 0.0, 3.0, 0.1),          25,
        {Times(MK(4), 2.0)}},
    {"139",  "TWIN COILS",                {"136"},        {-59, 826},     Flat(3e103),                          1,
        {Doubles(Of(BoughtAtOnce, 5))}, {DoublesBought, 5, 2}},
    {"140",  "COIL CLEARANCE",            {"139"},        {11, 885},      Rising(5e107, 0.0, 50.0, 5.0),        10,
        {Divides(Of(MarkPrice, 5), 1e5).As(cost)}},
    {"141",  "COIL OVERDRIVE",            {"139"},        {-54, 893},     Rising(4e105, 0.0, 200.0, 20.0),      8,
        {Times(MK(5), 25.0)}},
    {"142",  "TWIN LENSES",               {"139"},        {-114, 916},    Flat(8e118),                          1,
        {Doubles(Of(BoughtAtOnce, 6))}, {DoublesBought, 6, 2}},
    {"143",  "LENS CLEARANCE",            {"142"},        {-38, 971},     Rising(2e122, 0.0, 50.0, 5.0),        10,
        {Divides(Of(MarkPrice, 6), 1e6).As(cost)}},
    {"144",  "LENS OVERDRIVE",            {"142"},        {-94, 995},     Rising(1e120, 0.0, 5.0, 0.2),         25,
        {Times(MK(6), 3.0)}},
    {"145",  "TWIN ANVILS",               {"142"},        {-177, 986},    Flat(1e127),                          1,
        {Doubles(Of(BoughtAtOnce, 7))}, {DoublesBought, 7, 2}},
    {"146",  "ANVIL CLEARANCE",           {"145"},        {-129, 1061},   Rising(3e129, 0.0, 100.0, 10.0),      10,
        {Divides(Of(MarkPrice, 7), 1e8).As(cost)}},
    {"147",  "ANVIL OVERDRIVE",           {"145"},        {-209, 1066},   Rising(1.5e127, 0.0, 1000.0, 100.0),  8,
        {Times(MK(7), 100.0)}},
    {"148",  "TWIN LOOMS",                {"145"},        {-262, 972},    Flat(2e141),                          1,
        {Doubles(Of(BoughtAtOnce, 8))}, {DoublesBought, 8, 1}},
    {"149",  "LOOM CLEARANCE",            {"148"},        {-315, 1038},   Rising(1.5e147, 0.0, 100.0, 10.0),    10,
        {Divides(Of(MarkPrice, 8), 1e10).As(cost)}},
    {"150",  "LOOM OVERDRIVE",            {"148"},        {-327, 922},    Rising(3e142, 0.0, 10.0, 0.5),        25,
        {Times(MK(8), 10.0)}},
    {"151",  "RED GIANT",                 {"94"},         {-553, -342},   Rising(5e44, 0.0, 20.0, 2.0),         8,
        {Times(Quorbs, 4.0), Times(ModPoints + MK(5), 1.5)}},
    {"152",  "BLUE GIANT",                {"151"},        {-604, -409},   Rising(1.5e52, 0.0, 30.0, 3.0),       8,
        {Times(Quorbs, 5.0), Times(ModPoints + MK(6), 2.0)}},
    {"153",  "PULSAR",                    {"152"},        {-672, -456},   Rising(1.5e79, 0.0, 50.0, 5.0),       8,
        {Times(Quorbs, 10.0), Times(ModPoints + MK(7), 2.0)}},
    {"154",  "QUASAR",                    {"153"},        {-753, -458},   Rising(1.5e99, 0.0, 100.0, 10.0),     8,
        {Times(Quorbs, 25.0), Times(ModPoints + MK(8), 3.0)}},
    {"155",  "OPAL RING",                 {"75"},         {-143, -647},   Rising(8e39, 0.0, 2.0, 0.1),          20,
        {Times(ModPoints, 1.05), Times(MK(7), 1.25)}},
    {"156",  "OPAL SPIRAL",               {"155"},        {-180, -722},   Rising(3e50, 0.0, 6.0, 0.5),          10,
        {Times(ModPoints, 1.15), Linear(MK(7), 0.25, LoopsDone)}, {}, NextPriceIsSame},
    {"157",  "BOARD MEMBER",              {"156"},        {-218, -793},   Rising(1.5e62, 0.0, 15.0, 2.0),       10,
        {Linear(ModPoints, 0.01, {Bought, 7})}},
    {"158",  "GEOLOGICAL AGE",            {"157"},        {-286, -837},   Rising(1e74, 0.0, 20.0, 2.0),         10,
        {Compound(MK(7), 0.015, LoopResets)}},
    {"159",  "STARMETAL RING",            {"155"},        {-81, -705},    Rising(3e61, 0.0, 2.0, 0.1),          25,
        {Times(ModPoints, 1.08), Times(MK(8), 1.5)}},
    {"160",  "STARMETAL SPIRAL",          {"159"},        {-80, -789},    Rising(8e83, 0.0, 8.0, 0.5),          10,
        {Times(ModPoints, 1.25), Linear(MK(8), 0.5, LoopsDone)}, {}, NextPriceIsSame},
    {"161",  "MONOPOLY",                  {"160"},        {-118, -863},   Rising(3e96, 0.0, 20.0, 2.0),         10,
        {Linear(ModPoints, 0.05, {Bought, 8})}},
    {"162",  "DEEP TIME",                 {"161"},        {-183, -915},   Rising(2e109, 0.0, 50.0, 5.0),        10,
        {Compound(MK(8), 0.025, LoopResets)}},
    {"163",  "POLYMATH",                  {"151"},        {-493, -396},   Rising(3e87, 0.0, 100.0, 10.0),       10,
        {Compound(ModPoints, 0.006, PlayerLevel), Compound(Shards, 0.005, PlayerLevel),
         Compound(ResearchPoints, 0.005, PlayerLevel)}},
    {"164",  "HONORARY DOCTOR",           {"152"},        {-557, -478},   Rising(6e65, 0.0, 1e4, 0.0),          3,
        {Compound(ResearchPoints, 0.02, PlayerLevel), Adds(Each(RankPoints, 1, 2) + Of(RankPoints, 5), 3.0).As(plus),
         Adds(Each(RankPoints, 3, 4) + Of(RankPoints, 6), 2.0).As(plus)}},
    {"165",  "MASTER OF SIX",             {"153"},        {-652, -535},   Rising(6e111, 0.0, 200.0, 20.0),      10,
        {Compound(MK(4), 0.015, PlayerLevel), Compound(MK(5), 0.015, PlayerLevel), Compound(MK(6), 0.015, PlayerLevel)}},
    {"166",  "GRANDMASTER",               {"154"},        {-770, -377},   Rising(1e139, 0.0, 10.0, 0.0),        1,
        {Cuts(Requirement, 0.25f, PlayerLevel), Cuts(TickGoal, 1.f, PlayerLevel).As(minus),
         Compound(AcademyPoints, 0.02, PlayerLevel), Compound(MK(7), 0.15, PlayerLevel), Compound(MK(8), 0.15, PlayerLevel)}},
    {"167",  "ZEUS'S FAVOUR",             {"98"},         {758, -234},    Geometric(5e17, 5.0),                 15,
        {Gives(Of(RankPoints, 7), 1)}, {}, Silent},
    {"168",  "ZEUS'S PRIDE",              {"167"},        {818, -292},    Geometric(5e28, 10.0),                10,
        {Compound(Materials, 0.005f, {Rank, 7})}},
    {"169",  "SCHOOL SPIRIT",             {"168"},        {885, -335},    Geometric(1e29, 2.0),                 1,
        {Compound(forShow, 0.01f, {Crew, 7}).As(times)}},
    {"170",  "SCHOLARSHIPS",              {"169"},        {962, -355},    Geometric(1.5e42, 50.0),              8,
        {Divides(Of(CrewPrice, 7) + Of(MarkPrice, 7), 1e4f).As(cost)}},
    {"171",  "ZEUS'S CHECKLIST",          {"167"},        {843, -216},    Flat(1e18),                           1,
        {}, {OpensLoadout, 7}},
    {"172",  "LIGHTNING REFIT",           {"171"},        {923, -213},    Geometric(3e19, 20.0),                4,
        {Gives(Of(LoadoutPurchases, 7), 1)}},
    {"173",  "PAST LIVES",                {"18"},         {-369, 121},    Geometric(1e32, 300.0),               5,
        {Gives(LevelPoints, 2)}},
    {"174",  "ETERNAL RETURN",            {"19"},         {-433, 204},    Geometric(2e48, 30.0),                10,
        {Compound(Quorbs, 0.01, LoopResets)}},
    {"175",  "FULL BLOOM",                {"86"},         {12, -609},     Geometric(1.5e94, 100.0),             10,
        {PowerOfCount(Quorbs, 0.002, ModifierLevels)}},
    {"176",  "DEEP ROOTS",                {"175"},        {33, -687},     Geometric(6e110, 100.0),              10,
        {PowerOfCount(Shards, 0.0005, ModifierLevels)}},
    {"177",  "LIGHT CLOCK",               {"21"},         {-482, 420},    Geometric(6e37, 200.0),               7,
        {Cuts(TickReduction, 0.1f).As(minus)}},
    {"178",  "POD BOOSTERS",              {"177"},        {-431, 487},    Geometric(3e40, 3.0),                 20,
        {Adds(Of(UnitPower, 1), 0.5f)}},
    {"179",  "FIRETEAM DRILL",            {"178"},        {-434, 571},    Geometric(1e53, 4.0),                 20,
        {Adds(Of(UnitPower, 2), 1.f)}},
    {"180",  "TITAN WINCHES",             {"179"},        {-453, 652},    Geometric(8e77, 5.0),                 15,
        {Adds(Of(UnitPower, 3), 5.f)}},
    {"181",  "CORVETTE CANNONS",          {"180"},        {-508, 713},    Geometric(1.5e106, 8.0),              15,
        {Adds(Of(UnitPower, 4), 50.f)}},
    {"182",  "JOINT EXERCISES",           {"181"},        {-555, 780},    Geometric(1.5e130, 100.0),            10,
        {Adds(Each(UnitPower, 1, unitCount), 50.f)}},
    {"183",  "HONOUR ROLL",               {"177"},        {-567, 431},    Geometric(2e46, 4.0),                 20,
        {Times(AcademyPoints, 1.2f)}},
    {"184",  "SPARE PODS",                {"183"},        {-547, 513},    Geometric(4e55, 5.0),                 20,
        {Adds(Of(FreeUnits, 1), 2).As(plus)}},
    {"185",  "VOLUNTEERS",                {"184"},        {-562, 593},    Geometric(3e84, 8.0),                 15,
        {Adds(Of(FreeUnits, 2), 2).As(plus)}},
    {"186",  "BORROWED TITANS",           {"185"},        {-620, 650},    Geometric(1.5e113, 10.0),             10,
        {Adds(Of(FreeUnits, 3), 2).As(plus)}},
    {"187",  "ESCORT WING",               {"186"},        {-666, 717},    Geometric(5e125, 20.0),               10,
        {Adds(Of(FreeUnits, 4), 2).As(plus)}},
    {"188",  "THE RESERVE",               {"187"},        {-718, 780},    Geometric(4e182, 100.0),              10,
        {Adds(Each(FreeUnits, 1, unitCount), 5).As(plus)}},
    {"189",  "STOLEN SECONDS",            {"183"},        {-655, 427},    Geometric(5e70, 300.0),               7,
        {Cuts(TickReduction, 0.1f).As(minus)}},
    {"190",  "WISDOM OF AGES",            {"189"},        {-650, 508},    Geometric(5e97, 1e4),                 5,
        {Adds(LevelPoints, 3).As(plus)}},
    {"191",  "DEBRIEFING",                {"189"},        {-744, 430},    Geometric(1.5e77, 5.0),               15,
        {Times(MissionXP, 1.25f)}},
    {"192",  "QUORB SAGE",                {"191"},        {-745, 515},    Geometric(3e95, 10.0),                10,
        {Times(Of(Mastery, 1), 1.5f)}},
    {"193",  "LOOP SAGE",                 {"192"},        {-737, 597},    Geometric(1e108, 20.0),               10,
        {Times(Of(Mastery, 2), 1.25f)}},
    {"194",  "SHARD SAGE",                {"193"},        {-780, 668},    Geometric(4e120, 20.0),               10,
        {Times(Of(Mastery, 3), 1.5f)}},
    {"195",  "SCIENCE SAGE",              {"194"},        {-852, 707},    Geometric(8e127, 30.0),               10,
        {Times(Of(Mastery, 4), 1.5f)}},
    {"196",  "MACHINE SAGE",              {"195"},        {-932, 727},    Geometric(3e145, 50.0),               10,
        {Times(Of(Mastery, 5), 2.f)}},
    {"197",  "COUNCIL OF SAGES",          {"196"},        {-1006, 761},   Geometric(1.5e188, 1000.0),           5,
        {Times(AllMastery, 2.f)}},
    {"198",  "BLINK",                     {"191"},        {-834, 423},    Geometric(3e102, 1000.0),             7,
        {Cuts(TickReduction, 0.1f).As(minus)}},
    {"199",  "SPARK OF GENIUS",           {"198"},        {-840, 504},    Geometric(1.5e117, 1e5),              5,
        {Adds(InnovationCores, 1).As(plus)}},
    {"200",  "DEEP POCKETS",              {"198"},        {-924, 422},    Geometric(5e106, 4.0),                25,
        {Times(Materials, 1.25f)}},
    {"201",  "TONTON TREATY",             {"200"},        {-942, 504},    Geometric(8e122, 10.0),               10,
        {Times(Of(Exchange, 1), 1.25f)}},
    {"202",  "AURON ACCORD",              {"201"},        {-977, 578},    Geometric(1.5e130, 20.0),             10,
        {Times(Of(Exchange, 2), 1.5f)}},
    {"203",  "EXODUS PACT",               {"202"},        {-1033, 636},   Geometric(1e157, 50.0),               10,
        {Times(Of(Exchange, 3), 1.5f)}},
    {"204",  "FREE TRADE",                {"203"},        {-1114, 628},   Geometric(2e196, 1000.0),             5,
        {Times(Each(Exchange, 1, 3), 1.2f)}},
    {"205",  "HUMMINGBIRD",               {"200"},        {-1008, 445},   Geometric(6e124, 1e5),                7,
        {Cuts(TickReduction, 0.05f).As(minus)}},
    {"206",  "ENLIGHTENMENT",             {"205"},        {-1072, 495},   Geometric(6e167, 1e6),                5,
        {Adds(LevelPoints, 5).As(plus)}},
    {"207",  "TWO STEPS AT A TIME",       {"12"},         {-220, 336},    Geometric(3e56, 1e4),                 5,
        {Cuts(TickGoal, 10).As(minus), Gives(GoalsAtOnce, 1).As(plusDigits)}},
    {"208",  "QUORB OCEAN",               {"122"},        {-995, -119},   Rising(4e100, 0.0, 10.0, 1.0),        15,
        {Times(Quorbs, 10.f)}},
    {"209",  "VETERAN'S KNACK",           {"208"},        {-1031, -46},   Geometric(2e114, 3.0),                20,
        {Linear(MK(5), 0.5f, PlayerLevel)}},
    {"210",  "HERO'S KNACK",              {"208"},        {-1022, -195},  Geometric(5e121, 3.0),                20,
        {Linear(MK(6), 1.f, PlayerLevel)}},
    {"211",  "LEGEND'S KNACK",            {"209"},        {-1111, -59},   Geometric(1e124, 5.0),                20,
        {Linear(MK(7), 2.f, PlayerLevel)}},
    {"212",  "MYTH'S KNACK",              {"210"},        {-1095, -230},  Geometric(2e126, 5.0),                20,
        {Linear(MK(8), 5.f, PlayerLevel)}},
    {"213",  "GRAND QUARTET",             {"212"},        {-1176, -217},  Geometric(8e130, 30.0),               20,
        {Times(Marks(5, 8), 3.f)}},
    {"214",  "QUORB NEBULA",              {"211"},        {-1191, -74},   Geometric(1e139, 1000.0),             10,
        {Times(Quorbs, 1000.f).As(timesWhole)}},
    {"215",  "DRAGON'S HOARD",            {"213", "214"}, {-1252, -189},  Geometric(1.5e164, 2.0),              1,
        {Prize(Diamonds, 2500).As(plusDigits)}, {}, NoPopUp},
    {"216",  "AVALANCHE",                 {"215"},        {-1332, -202},  Geometric(3e185, 500.0),              20,
        {Compound(Quorbs, 0.02f, LoopsDone)}},
    {"217",  "HEART OF THE GALAXY",       {"154"},        {-811, -518},   Geometric(2e123, 10.0, AddedEvery<500, 8>), endless,
        {Times(Quorbs, 1.25), Times(ModPoints + allMarks + Shards + ResearchPoints + AcademyPoints + Materials, 1.12)}},
    {"218",  "GOLDEN AGE",                {"217"},        {-870, -459},   Geometric(1e153, 1e4),                5,
        {Compound(ModPoints, 0.02f, PlayerLevel), Divides(Each(CrewPrice, 1, treeCount), 1e5f).As(overWhole),
         Times(Shards, 10.f).As(timesWhole), Adds(Each(RankPoints, 1, treeCount), 2).As(plus),
         Times(AcademyPoints, 2.f).As(timesWhole)}},
    {"219",  "GREAT EXPANSION",           {"217"},        {-872, -576},   Geometric(1.5e193, 1e4),              10,
        {Compound(Quorbs, 0.02f, PlayerLevel), SinglePower(MissionSpeed, 1.05f), Compound(allMarks, 0.003f, PlayerLevel),
         Times(Shards, 5.f), Times(Materials, 2.f)}},
    {"220",  "ASCENSION",                 {"217"},        {-759, -583},   Geometric(1e204, 1e4),                6,
        {Compound(ModPoints + allMarks + Shards + ResearchPoints, 0.002f, PlayerLevel), Adds(LevelPoints, 5)}},
    {"221",  "ENDLESS SCAFFOLD",          {"200"},        {-962, 345},    Geometric(2e135, 10.0, AddedEvery<500, 6>), endless,
        {Linear(ProjectTime, 0.02f), Times(Materials + ModPoints, 1.05)}},
    {"222",  "FLIGHT LOG",                {"221"},        {-1045, 338},   Geometric(6e186, 200.0),              10,
        {Adds(KeptMissions, 0.02f).As(percent), Times(MissionXP, 1.25), Times(AllMastery, 1.1)}},
    {"223",  "TOKENIUM PERMIT",           {"199"},        {-856, 582},    Geometric(1e138, 10.0, AddedWalls),   10,
        {Adds(TokeniumLimit, 10.0)}},
    {"224",  "LEAPS AND BOUNDS",          {"197"},        {-1083, 789},   Geometric(2e201, 1e4),                5,
        {Leap(MasteryStep, 2).As(plus)}},
    {"225",  "ARMADA",                    {"221"},        {-953, 263},    Geometric(3e205, 100.0),              10,
        {SinglePower(MissionSpeed, 1.1f), Adds(Each(FreeUnits, 1, unitCount), 2), Compound(Materials, 0.005, PlayerLevel)}},
    {"226",  "HEAD START",                {"162"},        {-256, -956},   Geometric(3e128, 100.0, AddedEvery<500, 10>), endless,
        {Times(ModPoints, 1.5), Adds(FreeLoops, 1)}},
    {"227",  "MOEBIUS STRIP",             {"226"},        {-338, -956},   Geometric(2e198, 1e4),                10,
        {Compound(allMarks, 0.0003, LoopsDone), Compound(ModPoints, 0.0003, LoopsDone),
         Compound(ResearchPoints, 0.0003, LoopsDone), Compound(Materials, 0.0003, LoopsDone)}},
    {"228",  "PLANCK TIME",               {"226"},        {-238, -1035},  Geometric(1.5e183, 1e9),              6,
        {Cuts(TickReduction, 0.05f).As(minus)}},
    {"229",  "FLEET ADMIRAL",             {"167"},        {788, -152},    Geometric(1e120, 1e3),                10,
        {Gives(Each(RankPoints, 1, treeCount), 1)}, {}, Silent},
    {"230",  "ECONOMY OF SCALE",          {"229"},        {847, -95},     Geometric(2e191, 100.0),              10,
        {Divides(Each(CrewPrice, 1, treeCount) + Each(MarkPrice, 1, 7), 1e10f).As(times)}},
    {"231",  "QUORB GEODE",               {"42v4"},       {160, -773},    Geometric(2e122, 8.0),                25,
        {Times(Shards, 1.25), Times(Quorbs, 3.0)}},
    {"232",  "TIME CRYSTAL",              {"43v3"},       {297, -772},    Geometric(2e179, 100.0),              25,
        {Times(Shards, 1.5), Times(ModPoints, 1.25)}},
    {"233",  "THINKING STONE",            {"44"},         {472, -569},    Geometric(2e194, 10.0),               25,
        {Times(Shards, 1.3), Times(ResearchPoints, 1.3)}},
    {"234",  "RAISED CEILING",            {"49"},         {421, -376},    Geometric(3e118, 1e6, MultipliedWalls), 10,
        {Linear(ShardLevelCap, 0.25f)}},
    {"235",  "THE FAR DOOR",              {"207"},        {-250, 417},    Geometric(5e199, 8.0, AddedEvery<50, 10'000'000>), endless,
        {Times(forShow, 2.0).As(times), Adds(LevelPoints, 1).As(oneMore), Adds(forShow, 1.0).As(oneMore)}},
    {"236",  "FIRST SEAL",                {"235"},        {-190, 476},    Geometric(1e240, 2.0),                1,
        {}, {Sealed}},
    {"237",  "SECOND SEAL",               {"235"},        {-295, 490},    Geometric(1e250, 2.0),                1,
        {}, {Sealed}},
    {"238",  "THIRD SEAL",                {"235"},        {-327, 389},    Geometric(1e260, 2.0),                1,
        {}, {Sealed}},
    {"239",  "FLAGSHIP",                  {"67"},         {486, -306},    Geometric(6e202, 300.0),              10,
        {Adds(Of(FreeRanks, 1), 2.0), Compound(allMarks, 0.002, {Rank, 1})}},
    {"240",  "STOWAWAYS",                 {"239"},        {494, -385},    Geometric(1.5e207, 20.0, AddedEvery<50, 20>), endless,
        {Adds(FreeCrew + Each(RankPoints, 1, treeCount), 1.0).Paying(1)}},
    {"241",  "AUXESIA'S RELIC",           {"68"},         {543, 195},     Geometric(1e232, 5.0),                10,
        {Adds(Of(FreeRanks, 2), 1.0), Compound(forShow, 0.001, {Rank, 2}).As(times)}, {Sealed}},
    {"242",  "ZAGREUS'S RELIC",           {"69"},         {704, 107},     Geometric(1e234, 5.0),                10,
        {Adds(Of(FreeRanks, 3), 1.0), Compound(forShow, 0.001, {Rank, 3}).As(times)}, {Sealed}},
    {"243",  "SMITH'S RELIC",             {"70"},         {794, 18},      Geometric(1e236, 5.0),                10,
        {Adds(Of(FreeRanks, 4), 1.0), Compound(forShow, 0.001, {Rank, 4}).As(times)}, {Sealed}},
    {"244",  "DEMETER'S RELIC",           {"71"},         {608, -554},    Geometric(1e238, 5.0),                10,
        {Adds(Of(FreeRanks, 5), 1.0), Compound(forShow, 0.001, {Rank, 5}).As(times)}, {Sealed}},
    {"245",  "KOIOS'S RELIC",             {"101"},        {810, -518},    Geometric(1e242, 5.0),                10,
        {Adds(Of(FreeRanks, 6), 1.0), Compound(forShow, 0.001, {Rank, 6}).As(times)}, {Sealed}},
    {"246",  "ZEUS'S RELIC",              {"170"},        {957, -437},    Geometric(1e244, 5.0),                10,
        {Adds(Of(FreeRanks, 7), 1.0), Compound(forShow, 0.001, {Rank, 7}).As(times)}, {Sealed}},
}};
// clang-format on

static_assert(std::ranges::all_of(startModifiers, [](const Modifier& row) { return &row == &startModifiers[row.node.position]; }),
              "the rows stand in the order of the saved levels");
// Covers rows that are otherwise nearly empty, such as 44v2 with its default price, and it covers
// the value of endless too. A new row whose highest level was set to 0 would therefore stop the
// build and never get as far as a player's saved levels.
static_assert(std::ranges::all_of(startModifiers, [](const Modifier& row) { return row.maxLevel >= 1; }),
              "a load lowers levels to their maximum, so one of 0 would wipe them");

namespace {

// Searches the table from the top for the row whose deed has this kind and number. When there is
// none it returns the end of the table, not null, so a caller has to compare with
// startModifiers.end() before it reads the result. It is constexpr so that the asserts below can
// run the very search that OpenerOf uses at run time.
constexpr const Modifier* FindOpener(Deed::Kind what, int number) {
    // Both parts have to match, because numbers are shared between kinds: 4 stands in the deed of
    // row 4 for a mark, of row 109 for a loadout and of row 136 for DoublesBought. The third part
    // of a deed, such as the 10 in row 127, plays no role in the search.
    const auto opens = [=](const Modifier& row) { return row.deed.kind == what && row.deed.number == number; };
    // Stops at the first match, so if two rows had the same deed the later one would never be
    // found, and no assert here would tell. That is already so for the rows marked Sealed, which
    // all hold the same kind and number. The pointer stays valid after the return because the
    // table is a constant with static lifetime.
    return std::ranges::find_if(startModifiers, opens);
}
// True if each number from first to last, both included, has a row that opens it. An empty range,
// with first above last, counts as true. The parameters are copies, so first can serve as the
// running number.
constexpr bool HaveOpeners(Deed::Kind what, int first, int last) {
    // The range is tested before the search, so no number past last is ever looked up. The loop
    // ends either there or at the first number without an opener, and in the second case first
    // still holds the missing number.
    while (first <= last && FindOpener(what, first) != startModifiers.end())
        ++first;
    // Tells the two ways out of the loop apart. For marks 4 to 8, rows 4, 5, 6, 7 and 8 are found,
    // first ends at 9, and 9 > 8 is true. Without row 6 the loop would stop at 6, and 6 > 8 is
    // false.
    return first > last;
}
// Marks up to freeMarks are left out, as no row has to open them. The table has OpensMark deeds
// for 4 to 8, so raising markCount above 8, or lowering freeMarks below 3, needs a new row before
// the build goes through again. Within this range OpenerOf is sure to find a row.
static_assert(HaveOpeners(OpensMark, freeMarks + 1, markCount), "a mark that no modifier opens");
// Starts at 1, so unlike the marks no loadout is exempt. Rows 106 to 111 open 1 to 6 and row 171
// opens 7; they need not stand together, since each number is searched for from the top. An eighth
// tree would need its own OpensLoadout row.
static_assert(HaveOpeners(OpensLoadout, 1, treeCount), "a ship whose loadout no modifier opens");

}

// Gives the position of the row that opens something, which the assert on the order of the rows
// makes equal to its index in the table. The caller must ask for a kind and number that some row
// has. For OpensMark and OpensLoadout the two asserts above vouch for that in their ranges; for
// other kinds nothing here does.
int OpenerOf(Deed::Kind what, int number) {
    // Reads through the result without comparing it with the end, which is why the asked-for deed
    // has to exist: otherwise this would read past the table. For OpensMark and 4 the search ends
    // at row 4, the tenth in the table, so the answer is 9. The id of a row and its position are
    // different things once rows such as 0v2 stand in between.
    return FindOpener(what, number)->node.position;
}

// Collects the id and position of the rows for which the given member function of Modifier returns
// true. A null pointer means no condition, so the whole table goes in. The function has to be
// const and take no arguments, since the rows are constants and nothing else is passed to it.
Ids NodeIds(bool (Modifier::*holds)() const) {
    // Starts with nothing added, and that is also what the caller gets if no row fulfils the
    // condition. There is no separate sign for having found nothing.
    Ids ids;
    // Goes through the rows in table order, so ids are added by rising position. The test for null
    // stands first in the condition and cuts it short, because calling through a null member
    // pointer would be undefined behaviour. The brackets around row.*holds are needed, as a call
    // would otherwise bind more tightly than the .* operator.
    for (const Modifier& row : startModifiers)
        if (!holds || (row.*holds)())
            ids.Add(row.node.id, row.node.position);
    // Returned by value, so each call builds a new collection that belongs to the caller. A caller
    // that needs the same selection often should keep the result, since each call walks the whole
    // table again.
    return ids;
}
