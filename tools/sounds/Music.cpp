#include "Music.h"

#include "Synthesizer.h"

namespace {

constexpr int rate = 22050;
constexpr double barSeconds = 6;

//                        attack  partials: ratio, level, ring, blown
constexpr Voice choir = {2.5, {{1, 0.8, 99}, {1, 0.4, 3, true}, {2, 0.35, 3, true}, {3, 0.14, 2, true}, {4, 0.06, 2, true}}};
constexpr Voice kalimba = {0.012, {{1, 1, 2.8}, {2, 0.18, 1.6}, {3, 0.05, 0.8}, {4, 0.1, 0.5}}};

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

}

void WriteMusic(const std::string& path) {
    Synthesizer synthesizer(rate);
    constexpr auto length = static_cast<std::size_t>(std::size(bars) * barSeconds * rate);
    std::vector<Samples> sides(2, Samples(length + 10 * rate));

    const auto between = [&](double from, double to) { return from + (to - from) * (0.5 + 0.5 * synthesizer.Random()); };
    const auto play = [&](const Voice& voice, double pitch, double seconds) {
        Samples sound = synthesizer.Play(voice, pitch, seconds);
        FadeOut(sound);
        return sound;
    };
    const auto strike = [&](double at, double pitch, double level, double left) {
        const Samples sound = play(kalimba, pitch, 3.5);
        synthesizer.Mix(sides[0], at, sound, level * left);
        synthesizer.Mix(sides[1], at, sound, level * (1 - left));
    };

    for (double start = 0; const Bar& bar : bars) {
        for (const Pitch pitch : bar.chord)
            for (Samples& side : sides)
                synthesizer.Mix(side, start, play(choir, pitch, barSeconds + 2.5), 0.03);

        // As if by hand: never quite in time, some notes softer, some with a faint answer from the other side.
        for (const Note& note : bar.melody) {
            if (note.pitch == Rest)
                continue;
            const double at = start + note.at + between(0, 0.05), level = between(0.08, 0.13), left = between(0.3, 0.7);
            strike(at, note.pitch, level, left);
            if (between(0, 1) < 0.3)
                strike(at + 1.5, note.pitch + 12, 0.3 * level, 1 - left);
        }
        start += barSeconds;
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
