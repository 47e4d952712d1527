#include "Music.h"

#include "Synthesizer.h"

#include <algorithm>

namespace {

constexpr int rate = 22050;
constexpr double barSeconds = 6;
constexpr double change = 2; // seconds from a chord to the next

//                        attack  partials: ratio, level, ring, blown
constexpr Voice choir = {change, {{1, 0.8, 9999}, {1, 0.3, 3, true}, {2, 0.45, 3, true}, {3, 0.3, 2, true}, {4, 0.3, 2, true}}};
constexpr Voice kalimba = {0.012, {{1, 1, 2.8}, {2, 0.3, 1.6}, {3, 0.1, 0.8}, {4, 0.1, 0.5}}};

struct Bar {
    Pitch chord[4];
    Note melody[4];
};
constexpr Bar bars[] = {
    {{C3, G3, D4, E4}, {{0, E5}, {1, G5}, {3, D5}}},
    {{A2, G3, C4, E4}, {{0, C5}, {1.5, E5}}},
    {{F2, A3, C4, G4}, {{0, A5}, {1, G5}, {2, E5}, {4, C5}}},
    {{G2, G3, C4, D4}, {{0, D5}}},

    {{E3, G3, D4, A4}, {{1, G5}, {2, A5}, {4, E5}}},
    {{A2, A3, C4, E4}, {{0, C6}, {3, A5}}},
    {{D3, A3, C4, E4}, {{1, G5}, {2, E5}, {3, D5}}},
    {{G2, G3, D4, A4}, {{1, A4}, {2, D5}}},

    {{C3, G3, E4, G4}, {{0, E5}, {1, G5}, {3, C6}}},
    {{E3, G3, C4, G4}, {{0, D6}, {1.5, C6}, {3, G5}}},
    {{F2, A3, E4, G4}, {{0, A5}, {1, G5}, {4, E5}}},
    {{A2, G3, C4, E4}, {{2, C5}}},

    {{F2, A3, C4, E4}, {{0, A5}, {3, C6}}},
    {{C3, G3, D4, E4}, {{0, G5}, {1, E5}, {2, D5}}},
    {{D3, A3, C4, E4}, {{0, E5}, {2, A4}, {3, C5}}},
    {{G2, G3, C4, D4}, {{0, D5}, {3, G4}}},
};

// For how many bars a chord's note is held: until a chord lacks it, and none if it goes on from the chord before.
int BarsHeld(std::size_t bar, Pitch pitch) {
    const auto has = [pitch](std::size_t number) { return std::ranges::count(bars[number % std::size(bars)].chord, pitch) > 0; };
    if (has(bar + std::size(bars) - 1))
        return 0;
    int held = 1;
    while (has(bar + held))
        ++held;
    return held;
}

}

void WriteMusic(const std::string& path) {
    Synthesizer synthesizer(rate);
    constexpr auto length = static_cast<std::size_t>(std::size(bars) * barSeconds * rate);
    std::vector<Samples> sides(2, Samples(2 * length));

    const auto between = [&](double from, double to) { return from + (to - from) * (0.5 + 0.5 * synthesizer.Random()); };
    const auto play = [&](const Voice& voice, double pitch, double seconds, double fade) {
        Samples sound = synthesizer.Play(voice, pitch, seconds);
        FadeOut(sound, rate, fade);
        return sound;
    };
    const auto strike = [&](double at, double pitch, double level, double left) {
        const Samples sound = play(kalimba, pitch, 3.5, 1.4);
        synthesizer.Mix(sides[0], at, sound, level * left);
        synthesizer.Mix(sides[1], at, sound, level * (1 - left));
    };

    for (std::size_t number = 0; number < std::size(bars); ++number) {
        const Bar& bar = bars[number];
        const double start = number * barSeconds;
        // The old notes go a little later than the new ones come, so that the music stays as loud.
        for (const Pitch pitch : bar.chord)
            if (const double seconds = BarsHeld(number, pitch) * barSeconds; seconds > 0)
                for (Samples& side : sides)
                    synthesizer.Mix(side, start, play(choir, pitch, seconds + 1.25 * change, change), 0.027);

        // As if by hand: never quite in time, some notes softer, some with a faint answer from the other side.
        for (const Note& note : bar.melody) {
            if (note.pitch == Rest)
                continue;
            const double at = start + note.at + between(0, 0.05), level = between(0.1, 0.15), left = between(0.3, 0.7);
            strike(at, note.pitch, level, left);
            if (between(0, 1) < 0.3)
                strike(at + 1.5, note.pitch + 12, 0.3 * level, 1 - left);
        }
    }

    // The end goes on into the start: the last notes, and the room, which still rings from the first round in the second.
    for (double roomSize = 1.5; Samples & side : sides) {
        for (std::size_t i = length; i < side.size(); ++i)
            side[i - length] += side[i];
        side.resize(length);

        Room room(rate, roomSize, 4);
        Samples echo(length);
        for (int round = 1; round <= 2; ++round)
            for (std::size_t i = 0; i < length; ++i)
                echo[i] = room.Next(side[i]);
        synthesizer.Mix(side, 0, echo, 0.5);
        roomSize += 0.1;
    }
    WriteWav(path, rate, sides);
}
