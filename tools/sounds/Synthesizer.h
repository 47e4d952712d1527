#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

using Samples = std::vector<double>;

// The only notes there are, so that all sounds fit together whichever of them meet. F2 is for basses.
enum Pitch {
    Rest,
    F2 = 41,
    G2 = 43,
    A2 = 45,
    C3 = 48,
    D3 = 50,
    E3 = 52,
    G3 = 55,
    A3 = 57,
    C4 = 60,
    D4 = 62,
    E4 = 64,
    G4 = 67,
    A4 = 69,
    C5 = 72,
    D5 = 74,
    E5 = 76,
    G5 = 79,
    A5 = 81,
    C6 = 84,
    D6 = 86,
    E6 = 88,
    G6 = 91,
    A6 = 93,
};

struct Note {
    double at; // seconds
    Pitch pitch;
    double level = 1;
};

// How notes sound: a few resonators, each either struck once or kept going by breath.
struct Voice {
    double attack; // seconds
    struct Partial {
        double ratio; // to the pitch
        double level; // below 0 it swings the other way, which may lower the peaks of the whole
        double ring;  // seconds until a thousandth is left
        bool blown = false;
    } partials[5];
    double slide = 0;  // semitones from its pitch at which a note starts,
    double settle = 1; // and the seconds in which it gets there, roughly
};

class Synthesizer {
public:
    explicit Synthesizer(int rate) : rate(rate) {}

    Samples Play(const Voice& voice, double pitch, double seconds);

    // Adds a sound from a moment on, as far as the track goes.
    void Mix(Samples& track, double at, const Samples& sound, double level) const;

    // From -1 to 1, the same numbers in every build.
    double Random();

private:
    int rate;
    std::uint32_t random = 1;
};

// Echoes from all around, fading in `ring` seconds.
class Room {
public:
    Room(int rate, double size, double ring);

    double Next(double sample);

private:
    struct Wall {
        Samples echo;
        std::size_t position = 0;
        double keep;
        double dull = 0;
    };
    std::array<Wall, 8> walls;
};

// Lets the last seconds of a sound fade away.
void FadeOut(Samples& sound, int rate, double seconds);

// Scales a sound to be as loud from a phone as all others of that loudness.
void SetLoudness(Samples& sound, int rate, double loudness);

void WriteWav(const std::string& path, int rate, const std::vector<Samples>& channels);
