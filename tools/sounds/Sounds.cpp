#include "Music.h"
#include "Synthesizer.h"
#include "ui/SoundManager.h"

#include <algorithm>
#include <cstdio>
#include <exception>
#include <filesystem>

namespace {

constexpr int rate = 44100;

//                    attack  partials: ratio, level, ring, blown                slide, settle
constexpr Voice drop = {0.005, {{1, 1, 0.30}, {2, 0.12, 0.15}}, -6, 0.015};
constexpr Voice pluck = {0.004, {{1, 1, 0.40}, {2, 0.15, 0.20}, {4, 0.12, 0.08}}};
constexpr Voice glass = {0.004, {{1, 1, 0.35}, {2, 0.10, 0.20}, {3, 0.20, 0.15}}};
constexpr Voice wood = {0.003, {{1, 1, 0.25}, {2, 0.20, 0.08}, {4, 0.15, 0.03}}, 1, 0.010};
constexpr Voice hum = {0.012, {{1, 1, 0.60}, {2, 0.35, 0.30}, {3, 0.12, 0.20}}, -1, 0.030};
constexpr Voice bell = {0.004, {{1, 1, 1.40}, {2, 0.25, 0.90}, {3, 0.10, 0.50}, {4, 0.10, 0.30}}};
constexpr Voice comet = {0.080, {{1, 1, 2.50}, {2, 0.35, 2.00}, {3, 0.12, 1.50}, {4, 0.05, 1.00}, {4, 0.06, 0.03, true}}, -5, 0.1};

struct Sound {
    Clip clip;
    double seconds;
    const Voice& voice;
    Note notes[5];
    double loudness = 1;
};
// clang-format off
constexpr Sound sounds[] = {
    // clip, seconds, voice, notes: at, pitch, level; loudness

    // Purchases, up to twenty a second
    {"GeneratorUpgrade",    0.18, drop,  {{0, C5}}, 0.8},
    {"TechUpPurchase",      0.16, pluck, {{0, E5}, {0, A5, 0.6}}},
    {"LPPurchase",          0.16, pluck, {{0, C5}, {0, G5, 0.6}}},
    {"LoopModPurchase",     0.18, drop,  {{0, D5}, {0.03, A5}}},
    {"ShardsPurchase",      0.20, glass, {{0, A5}, {0.04, E6}}},
    {"TokenPurchase",       0.22, glass, {{0, G5}, {0.05, D6}}},
    {"AutomationPurchase",  0.18, wood,  {{0, G5}, {0.045, C6}}},
    {"PurchaseCrew",        0.22, hum,   {{0, E5}, {0.07, G5}}},
    {"PurchaseRankUpgrade", 0.20, pluck, {{0, D5}, {0.05, G5}}},

    // Rewards
    {"LPPurchase10x",       0.70, bell,  {{0, C5}, {0.06, E5}, {0.12, G5}, {0.18, C6}}},
    {"PremiumPurchase",     0.80, bell,  {{0, G5}, {0.07, C6}, {0.14, E6}}},
    {"TokenClaim",          0.80, bell,  {{0, A5}, {0.06, D6}, {0.12, A6}, {0.18, D6, 0.5}}},
    {"Booster",             0.90, comet, {{0, C5}, {0.08, G5}, {0.16, C6}}},
    {"AdReward",            1.00, bell,  {{0, C5}, {0.08, G5}, {0.16, D6}, {0.24, E6}}},
    {"EvolveShip",          1.20, comet, {{0, C4}, {0.1, G4}, {0.2, E5}, {0.3, C6}}},

    // The loop closes in five steps, each higher and fuller
    {"LoopResetStage1",     0.70, comet, {{0, G4}}},
    {"LoopResetStage2",     0.75, comet, {{0, G4}, {0, C5}}},
    {"LoopResetStage3",     0.80, comet, {{0, A4}, {0, D5}}},
    {"LoopResetStage4",     0.90, comet, {{0, G4}, {0, C5}, {0, G5}}},
    {"LoopResetStage5",     1.20, comet, {{0, C4}, {0, G4}, {0, E5}, {0.1, C6}}},

    // Controls
    {"OpenTooltipClip",     0.12, drop,  {{0, E5}}, 0.7},
    {"CloseTooltipClip",    0.12, drop,  {{0, A4}}, 0.7},
    {"OpenMenuClip",        0.16, drop,  {{0, C5}, {0.04, G5}}, 0.7},
    {"GenericSwapClip",     0.12, wood,  {{0, A5}, {0.04, E5}}, 0.7},
    {"AutomationStart",     0.35, hum,   {{0, C5}, {0.08, E5}, {0.16, G5}}},
    {"AutomationStop",      0.35, hum,   {{0, G5}, {0.08, E5}, {0.16, C5}}},
    {"PurchaseDeniedClip",  0.18, hum,   {{0, C4}, {0.06, A3}}, 0.5},

    // Arcade
    {"OpenArcade",          0.60, pluck, {{0, G4}, {0.07, C5}, {0.14, D5}, {0.21, G5}, {0.28, C6}}},
    {"StartGameClip",       0.55, pluck, {{0, C5}, {0.1, C5}, {0.2, G5}}},
    {"BallTouchWall",       0.10, wood,  {{0, C5}}},
    {"BallTouchPlayer",     0.12, wood,  {{0, A5}}},
    {"BallTouchEnemy",      0.12, wood,  {{0, E5}}},
    {"BallTouchGoal",       0.50, pluck, {{0, G5}, {0.07, A5}, {0.14, D6}}},
    {"QuorbPickUpSmall",    0.12, drop,  {{0, D6}}},
    {"QuorbPickUpLarge",    0.25, drop,  {{0, G5}, {0.05, C6}, {0.1, G6}}},
    {"NegativeAction",      0.35, hum,   {{0, E4}, {0.1, C4}}, 0.7},
    {"GameOver",            1.10, bell,  {{0, A4}, {0.16, G4}, {0.32, E4}, {0.48, C4}}, 0.8},
};
// clang-format on
static_assert(std::ranges::all_of(Clip::all,
                                  [](std::string_view name) {
                                      return std::ranges::count(sounds, name, [](const Sound& sound) { return sound.clip.name; }) ==
                                             1;
                                  }),
              "each clip has one sound");

void Write(const std::string& folder, const Sound& sound) {
    Synthesizer synthesizer(rate);
    Samples track(static_cast<std::size_t>(sound.seconds * rate));
    for (const Note& note : sound.notes)
        if (note.pitch != Rest)
            synthesizer.Mix(track, note.at, synthesizer.Play(sound.voice, note.pitch, sound.seconds), note.level);
    Room room(rate, 0.7, 0.8);
    for (double& sample : track)
        sample += 0.5 * room.Next(sample);
    FadeOut(track, rate, 0.4 * sound.seconds);
    SetLoudness(track, rate, 0.1 * sound.loudness);
    WriteWav(folder + "/" + std::string(sound.clip.name) + ".wav", rate, {track});
}

}

int main(int count, char** arguments) {
    if (count != 2) {
        std::fputs("usage: sounds FOLDER\n", stderr);
        return 2;
    }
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
