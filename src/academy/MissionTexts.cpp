/*
 * Supplies the name, the description and the story of a mission, given its number. WordsOf joins
 * two sources: the name comes from a short list that the planets share, one for campaigns and one
 * for farms, while description and story come from a table with a row for each mission. Rows are
 * found by position alone, so the order of the table is part of the data: planet by planet, the
 * campaign first and then the farms. Everything is constant, so nothing needs setting up before
 * the first call.
 */
#include "academy/MissionCatalogue.h"

namespace {

// The index is a mission's number within its campaign, less one, so the eighth mission is THE WAY
// ON on each planet, though its story differs. The assert below the table counts stories and not
// names: a longer campaign needs its name added here by hand, or WordsOf would read past the end.
constexpr const char* campaignNames[] = {"TOUCHDOWN",       "THE LONG WALK", "FOUR NOTES",   "DIGGING DEEPER",
                                         "THE OLD MACHINE", "QUESTIONS",     "THE GUARDIAN", "THE WAY ON"};
// The same three names serve the farms of each planet, in the order of the last three rows of its
// stories. BLUE RUN, the third, thus goes with the Tokenium row on Wasta, Cryton and Egetuar
// alike.
constexpr const char* farmNames[] = {"SURFACE RUN", "DEEP RUN", "BLUE RUN"};

// clang-format off
constexpr struct {
    // Each planet takes eleven rows, eight for the campaign and three for the farms, so Cryton
    // begins at index 11 and Egetuar at index 22. Moving a row gives its words to another mission.
    // Both fields have the same type, so swapped strings still compile. Neighbouring literals are
    // joined into one, so a comma lost between description and story would merge the two and leave
    // the story null, and the assert would still hold, as the number of rows stays the same.
    const char *description, *story;
} stories[] = {
    // Wasta
    {"Land among the scrap and bring back what isn't nailed down.",
     "Wasta is where an old fleet threw its rubbish. Nobody has been here for three hundred years, we think. Have a look "
     "round, fill a pod with Difar, and be home for tea."},
    {"There are tracks in the rust, and they aren't ours.",
     "Three wheels, one of them squeaky, says the dust. The tracks lead straight across the flats, as if somebody knew the "
     "way. Follow them. Kento lies about in heaps, so bring a bag."},
    {"Something out there hums the same four notes, over and over.",
     "Four notes, every nine seconds, on a channel that nobody uses. It may be a beacon, a warning or a very patient radio. "
     "The tracks end at the mast, beside a crate of innovation cores. Finders keepers."},
    {"The mast stands on a hatch. Open it.",
     "The hatch is as wide as a ship, and somebody has oiled the hinges. Below it the rubbish is sorted: Difar left, Kento "
     "right, Chromium in neat rows. Nobody is that tidy by accident."},
    {"Down there a machine is still sorting. Make friends with her.",
     "Her plate says MARTA. She picks shards out of the scrap, and has done so for three hundred years without a day off. She "
     "asks whether it is Friday yet. We didn't have the heart to tell her."},
    {"Marta remembers those who left. Ask her.",
     "She answers one question a day and is never wrong. Who built the fleet? We did. Where did it go? Ahead. And who hums the "
     "four notes? There she only blinked, and gave us her notebooks."},
    {"Something small guards the archive. It bites.",
     "It is the size of a teapot, it has six legs, and it has kept everybody out since before there were lamps on the Cradle. "
     "Marta says that it likes being scratched behind the antenna. Take gloves."},
    {"The archive holds a star chart. One planet is circled.",
     "The chart is drawn by hand. In the corner, a small cart with three wheels. Round a white planet somebody has put a "
     "circle and written: bring socks. So that is where we go next."},
    {"Collect Difar between the scrap heaps.",
     "The cadets call it a walk with a bucket. Difar is soft, grey and everywhere. It never ends, and neither do they."},
    {"Haul Kento out of Marta's lower halls.",
     "Marta puts it out in front of her door, every hour on the hour. All that we do is carry it. She likes the company."},
    {"Follow the blue glow. It leads to Tokenium.",
     "At night the deepest heaps shine blue. That is Tokenium, the rarest thing on Wasta. Only so much of it grows back in a "
     "day."},
    // Cryton
    {"Land on the ice. Wear the second pair of socks.",
     "Cryton is white, flat and very quiet. The landing gear froze before it touched the ground. There is Exon in the snow, "
     "blue as a gas flame, and nobody who minds if we take it."},
    {"The tracks again. Three wheels, one of them squeaky.",
     "They run beside a frozen river and never slip. Whoever drove here stopped twice: once to look at the view, once to build "
     "a snowman. He has a spanner for a nose."},
    {"The four notes come from under the ice.",
     "Deeper than on Wasta, and slower, as if the cold had got into them. Put an ear to the ground and you hear a fifth note. "
     "It was never there before. Something down there has noticed us."},
    {"Melt a way down. Slowly, please.",
     "Two hundred metres of ice, and at the bottom a warm light. We lower the haulers on a rope and a prayer. The walls are "
     "full of Adamorphium, and of fish that look annoyed."},
    {"A greenhouse, warm and green. And somebody has watered it.",
     "Among the leaves a gardener trundles about, with a watering can for an arm. His plate says OTTO. He grows shards like "
     "roses, in rows. He is very proud, and very much in need of new bulbs."},
    {"Why does a machine grow roses under the ice?",
     "Because they asked him to, says Otto. They would be back for breakfast. He has laid the table every morning since. We "
     "ate his toast. It was three hundred years old, and still better than Pim's."},
    {"The cold itself guards the last door.",
     "Behind the greenhouse it gets so cold that thoughts slow down. Leave one crew member at each lamp, and sing, so that the "
     "others find their way back. The four notes will do. By now everybody knows them."},
    {"Behind the door lie the seeds of a whole world, and a second chart.",
     "Every drawer has a name and a little drawing. The last one is empty but for a chart, and on it a planet painted black. "
     "Beside it, in the same hand: it isn't far now. Don't be afraid of the dark."},
    {"Scoop up Exon where the wind has bared the ice.",
     "A shovel, a sledge and a cadet who can whistle. The wind does most of the work, and takes most of the hats."},
    {"Bring home what Otto has harvested.",
     "He grows more Organium than anybody could eat. Between the beds lies Chromium, which he takes for weeds."},
    {"Cut blue ice. The Tokenium is in the bubbles.",
     "Each bubble has waited for a million years and pops like a cork. Only so many open in a day, so don't drop any."},
    // Egetuar
    {"Egetuar gives no light back. Land by ear.",
     "The lamps shine, and nothing shines back. The ground is soft, and it hums. First rule: hold hands. Second rule: what "
     "feels like a warm stone is Moskom, and comes with us."},
    {"The tracks again. These ones are fresh.",
     "Three wheels, one of them squeaky. And if everybody holds their breath, one can hear it: far ahead, in the dark, a "
     "little squeak at every turn. It isn't running away. It is showing us the way."},
    {"Four notes. This time, answer them.",
     "We hummed them back, all of us, a bit out of tune. For nine seconds there was nothing. Then, one after the other, a "
     "thousand small lights went on, and between them lay Darkseid, black as a hole."},
    {"The ground hums. Find out why.",
     "It isn't ground. It is a roof, and under it something turns, as large as a moon. The haulers found a staircase. It has "
     "been swept this morning."},
    {"A machine that makes Quorbs out of nothing but the dark.",
     "So this is where they come from. All of them, every last one that ever lit a lamp on the Cradle. She has no plate, so "
     "the cadets have given her a name. She is called Mum."},
    {"She has a question of her own.",
     "What did you do with them? We told her of the generators, the ships and the kettle. She listened to all of it, for a day "
     "and a night. Then she said: good. Then she made the lights a little warmer."},
    {"The guardian has been waiting for somebody to say please.",
     "It is as tall as a tower and has let nobody pass, not with ships, not with tricks. One of the corvettes' cadets, the "
     "youngest, said please. It stepped aside and looked rather embarrassed."},
    {"The cart with three wheels stands before the last door. Knock.",
     "On the seat lies an astronaut's suit, neatly folded, with a note: Gone ahead. Left the light on. Bring the others, and "
     "mind the left wing. The old fleet was never lost. It is waiting for us."},
    {"Gather Moskom while it is still warm.",
     "It cools as soon as it is seen, so the cadets look the other way and pretend to be doing something else."},
    {"Fish for Darkseid in the deep.",
     "One can't see it, one can only see where nothing else is. Bring a net, and a good friend to hold the other end."},
    {"Even here something glows blue. Bring it home.",
     "The deepest Tokenium of all, with everything else that has ever fallen down here. Mum lets us have it. A little every "
     "day."},
};
// clang-format on
static_assert(std::size(stories) == missionCount);

}

// Expects a mission from 1 to missionCount. This isn't checked here, and 0 or a number beyond the
// last would read outside the table. The strings are literals, which live as long as the program
// does.
MissionText WordsOf(int mission) {
    // Missions count from 1 and the table from 0, hence the step back: mission 12 reads
    // stories[11], the landing on Cryton. The binding goes by the order of the fields in the
    // struct, so the two must be kept in step.
    const auto& [description, story] = stories[mission - 1];
    // IsFarm picks the list and NumberOf the place in it, again counted from 1: a farm with number
    // 2 gets DEEP RUN, a campaign mission with number 2 THE LONG WALK. The lists differ in length
    // and decay to plain pointers here, so no bound is carried along.
    return {(IsFarm(mission) ? farmNames : campaignNames)[NumberOf(mission) - 1], description, story};
}
