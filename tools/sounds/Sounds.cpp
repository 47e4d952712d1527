/*
 * Renders a table of short sounds, and then the music, as WAV files into the folder given on the
 * command line. Each row of the table names a clip, a voice and up to five notes; Write mixes the
 * notes into one track, adds some room, fades the end, sets the loudness and saves it under the
 * clip's name. The table is checked against the game's list of clips while compiling. Rows share
 * no state, so their order doesn't matter to the result.
 */
#include "Music.h"
#include "Synthesizer.h"
#include "ui/SoundManager.h"

#include <algorithm>
#include <cstdio>
#include <exception>
#include <filesystem>

namespace {

// Twice the rate of the music, which leaves room for higher partials: Synthesizer::Play drops
// those above 0.4 of the rate, here 17640 Hz.
constexpr int rate = 44100;

//                    attack  partials: ratio, level, ring, blown                slide, settle
constexpr Voice drop = {0.005, {{1, 1, 0.30}, {2, 0.25, 0.15}}, -6, 0.015};
// Partials that a voice doesn't list are zero, and Play skips them by their level of 0.
constexpr Voice pluck = {0.004, {{1, 1, 0.40}, {2, 0.30, 0.20}, {4, 0.12, 0.08}}};
constexpr Voice glass = {0.004, {{1, 1, 0.35}, {2, 0.10, 0.20}, {3, 0.20, 0.15}}};
// Has no partial at the pitch itself. E4 is about 330 Hz, so its lowest partial here is at about
// 659 Hz, above the 500 Hz under which SetLoudness counts little.
constexpr Voice reed = {0.008, {{2, 0.40, 0.15}, {3, 1, 0.15}, {4, 0.80, 0.15}, {5, -0.60, 0.12}, {7, 0.30, 0.08}}};
// Rings longer than the sounds that use it last, so it is the fade in Write that ends them.
constexpr Voice bell = {0.004, {{1, 1, 1.40}, {2, 0.25, 0.90}, {3, 0.10, 0.50}, {4, 0.10, 0.30}}};
// Starts five semitones low and is still about 1.8 below its pitch after 0.1 s. The blown partial
// adds a little noise to the struck ones.
constexpr Voice comet = {0.080, {{1, 1, 2.50}, {2, 0.70, 2.00}, {3, 0.30, 1.50}, {4, 0.10, 1.00}, {4, 0.06, 0.03, true}}, -5, 0.1};
constexpr Voice wood = {0.002, {{1, 1, 0.08}, {4, 0.40, 0.04}, {10, 0.10, 0.02}}};
constexpr Voice hum = {0.012, {{1, 1, 0.60}, {2, 0.60, 0.40}, {3, 0.30, 0.30}}, -1, 0.030};
// Odd partials only, as in a square wave. The positive slide lets each note fall to its pitch from
// above.
constexpr Voice pixel = {0.002, {{1, 1, 0.25}, {3, 0.50, 0.20}, {5, 0.20, 0.15}, {7, 0.05, 0.10}}, 4, 0.020};

// The more often a sound is heard, the quieter it is. All are set so that the music at its loudest, a held purchase and a
// reward together stay below full scale.
constexpr double seldom = 1, sometimes = 0.8, often = 0.6, always = 0.4;

// The voice is held by reference, so it has to be a constant that outlives the table, like those
// above.
struct Sound {
    Clip clip;
    double loudness;
    // Length of the whole file. A note that starts later is cut off at the same end: one at 0.12
    // in a sound of 0.26 gets 0.14 s.
    double seconds;
    const Voice& voice;
    // Unused places are filled with the pitch 0, which is Rest, and Write passes over them.
    Note notes[5]; // at, pitch, level
};
// clang-format off
constexpr Sound sounds[] = {
    // Purchases, up to fifteen a second
    {"GeneratorUpgrade",    often,     0.20, drop,  {{0, C6}}},
    {"TechUpPurchase",      often,     0.20, pluck, {{0, A5}, {0, E6, 0.6}}},
    {"LPPurchase",          often,     0.20, pluck, {{0, G5}, {0, C6, 0.6}}},
    {"LoopModPurchase",     often,     0.20, drop,  {{0, G5}, {0.03, D6}}},
    {"ShardsPurchase",      often,     0.20, glass, {{0, A5}, {0.04, E6}}},
    {"TokenPurchase",       often,     0.22, glass, {{0, G5}, {0.05, D6}}},
    {"AutomationPurchase",  often,     0.20, pluck, {{0, C6}, {0.045, G6}}},
    {"PurchaseCrew",        often,     0.22, pluck, {{0, A5}, {0.07, C6}}},
    {"PurchaseRankUpgrade", often,     0.20, pluck, {{0, C6}, {0.05, E6}}},
    {"PurchaseDeniedClip",  often,     0.26, reed,  {{0, E4}, {0.12, E4}}},

    // Rewards
    {"LPPurchase10x",       seldom,    0.70, bell,  {{0, E5}, {0.06, G5}, {0.12, A5}, {0.18, C6}}},
    {"PremiumPurchase",     seldom,    0.80, bell,  {{0, G5}, {0.07, C6}, {0.14, E6}}},
    {"TokenClaim",          seldom,    0.80, bell,  {{0, A5}, {0.06, D6}, {0.12, A6}, {0.18, D6, 0.5}}},
    {"Booster",             seldom,    0.90, bell,  {{0, C5}, {0.07, G5}, {0.14, C5}, {0.21, G5}, {0.28, C6}}},
    {"AdReward",            seldom,    1.00, bell,  {{0, C5, 0.6}, {0.08, G5}, {0.16, D6}, {0.24, E6}}},
    {"EvolveShip",          seldom,    1.20, bell,  {{0, C5, 0.4}, {0.12, E5, 0.6}, {0.24, G5, 0.8}, {0.36, C6}, {0.48, E6}}},

    // The loop closes in five steps, each with one note more, and higher
    {"LoopResetStage1",     seldom,    0.70, comet, {{0, D5}}},
    {"LoopResetStage2",     seldom,    0.75, comet, {{0, D5}, {0.08, A5}}},
    {"LoopResetStage3",     seldom,    0.80, comet, {{0, G5}, {0.08, C6}, {0.16, D6}}},
    {"LoopResetStage4",     seldom,    0.90, comet, {{0, A5}, {0.08, D6}, {0.16, E6}, {0.24, G6}}},
    {"LoopResetStage5",     seldom,    1.20, comet, {{0, C5}, {0.1, G5}, {0.2, C6}, {0.3, E6}, {0.4, A6}}},

    // Controls
    {"OpenTooltipClip",     always,    0.08, wood,  {{0, C6}}},
    {"CloseTooltipClip",    always,    0.08, wood,  {{0, G5}}},
    {"OpenMenuClip",        always,    0.12, wood,  {{0, G5}, {0.05, C6}}},
    {"GenericSwapClip",     always,    0.12, wood,  {{0, C6}, {0.05, G5}}},
    {"AutomationStart",     sometimes, 0.35, hum,   {{0, E5}, {0.08, G5}, {0.16, C6}}},
    {"AutomationStop",      sometimes, 0.35, hum,   {{0, C6}, {0.08, G5}, {0.16, E5}}},

    // Arcade
    {"OpenArcade",          sometimes, 0.60, pixel, {{0, G4}, {0.07, C5}, {0.14, D5}, {0.21, G5}, {0.28, C6}}},
    {"StartGameClip",       sometimes, 0.55, pixel, {{0, C5}, {0.1, C5}, {0.2, G5}}},
    {"BallTouchWall",       often,     0.16, pixel, {{0, D5}}},
    {"BallTouchPlayer",     often,     0.16, pixel, {{0, D6}}},
    {"BallTouchEnemy",      often,     0.16, pixel, {{0, G5}}},
    {"BallTouchGoal",       sometimes, 0.50, pixel, {{0, G5}, {0.07, A5}, {0.14, D6}}},
    {"QuorbPickUpSmall",    often,     0.12, pixel, {{0, C6}}},
    {"QuorbPickUpLarge",    often,     0.25, pixel, {{0, G5}, {0.05, C6}, {0.1, G6}}},
    {"NegativeAction",      sometimes, 0.45, reed,  {{0, E4}, {0.15, A3}}},
    {"GameOver",            sometimes, 0.90, pixel, {{0, A5}, {0.16, G5}, {0.32, E5}, {0.48, C5}}},
};
// clang-format on
static_assert(std::ranges::all_of(Clip::all,
                                  [](std::string_view name) {
                                      // Goes from the clips to the table, so a clip with no row,
                                      // or with two, stops the build.
                                      return std::ranges::count(sounds, name, [](const Sound& sound) { return sound.clip.name; }) ==
                                             1;
                                  }),
              "each clip has one sound");

void Write(const std::string& folder, const Sound& sound) {
    // A new one for each sound starts the random numbers afresh, so a sound stays the same when
    // others are added or moved.
    Synthesizer synthesizer(rate);
    Samples track(static_cast<std::size_t>(sound.seconds * rate));
    for (const Note& note : sound.notes)
        if (note.pitch != Rest)
            synthesizer.Mix(track, note.at, synthesizer.Play(sound.voice, note.pitch, sound.seconds), note.level);
    Room room(rate, 0.7, 0.8);
    // The room is fed the dry sample and half of its answer is added on top. Its echoes end with
    // the track, which gets no longer for them.
    for (double& sample : track)
        sample += 0.5 * room.Next(sample);
    // Comes after the room so that the echoes fade too, and before the loudness is measured,
    // because fading changes it. A sound of 0.20 s fades over its last 0.08 s.
    FadeOut(track, rate, 0.4 * sound.seconds);
    SetLoudness(track, rate, 0.08 * sound.loudness);
    WriteWav(folder + "/" + std::string(sound.clip.name) + ".wav", rate, {track});
}

}

int main(int count, char** arguments) {
    if (count != 2) {
        std::fputs("usage: sounds FOLDER\n", stderr);
        return 2;
    }
    // Stops at the first failure with exit code 1, where a wrong call gives 2. Files written
    // before that stay.
    try {
        const std::string folder = arguments[1];
        std::filesystem::create_directories(folder);
        for (const Sound& sound : sounds)
            Write(folder, sound);
        WriteMusic(folder + "/Music.wav");
    } catch (const std::exception& error) {
        std::fprintf(stderr, "sounds: %s\n", error.what());
        return 1;
    }
}
