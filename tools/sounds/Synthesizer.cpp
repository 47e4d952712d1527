/*
 * Makes sounds out of numbers and writes them as 16-bit WAV files. Play builds a note from
 * decaying resonators, Mix lays it into a track, and Room, FadeOut and SetLoudness work on the
 * finished track before WriteWav stores it. Samples are doubles without a limit until WriteWav,
 * which refuses any that reach full scale.
 */
#include "Synthesizer.h"

#include <algorithm>
#include <cmath>
#include <complex>
#include <fstream>
#include <numbers>
#include <stdexcept>

using std::numbers::pi;

namespace {

// From 0 to 1 without a corner, so that nothing clicks.
double Ramp(double x) {
    return 0.5 - 0.5 * std::cos(pi * std::clamp(x, 0.0, 1.0));
}

}

Samples Synthesizer::Play(const Voice& voice, double pitch, double seconds) {
    constexpr int slideStep = 16;
    Samples sound(static_cast<std::size_t>(seconds * rate));

    for (const Voice::Partial& partial : voice.partials) {
        const double frequency = 440 * std::exp2((pitch - 69) / 12) * partial.ratio;
        // Partials near half the rate would fold back as false tones. Skipping level 0 also keeps
        // unused partials, whose ring is 0, from the division below.
        if (partial.level == 0 || frequency > 0.4 * rate)
            continue;
        const double fade = std::pow(0.001, 1 / (partial.ring * rate));
        // With both parts of the noise even between -1 and 1, this keeps the mean square of `wave`
        // at 1, where a struck one starts.
        const double breath = std::sqrt(1.5 * (1 - fade * fade)); // makes up for the fading
        std::complex<double> wave = partial.blown ? std::polar(1.0, pi * Random()) : 1;
        std::complex<double> turn;
        for (std::size_t i = 0; i < sound.size(); ++i) {
            if (i % slideStep == 0) {
                const double slide = voice.slide * std::exp(-static_cast<double>(i) / rate / voice.settle);
                // One multiplication by this both turns and shrinks the wave. A slide of -6 starts
                // at 0.71 of the frequency.
                turn = std::polar(fade, 2 * pi * frequency / rate * std::exp2(slide / 12));
            }
            sound[i] += partial.level * wave.imag();
            wave *= turn;
            if (partial.blown) {
                // Drawn in a statement of its own, since compilers may evaluate arguments in
                // either order.
                const double imaginary = Random();
                wave += breath * std::complex(Random(), imaginary);
            }
        }
    }
    for (std::size_t i = 0; i < sound.size(); ++i)
        sound[i] *= Ramp(static_cast<double>(i) / rate / voice.attack);
    return sound;
}

void Synthesizer::Mix(Samples& track, double at, const Samples& sound, double level) const {
    const auto start = static_cast<std::size_t>(at * rate);
    for (std::size_t i = 0; i < sound.size() && start + i < track.size(); ++i)
        track[start + i] += level * sound[i];
}

double Synthesizer::Random() {
    // Relies on unsigned wraparound at 32 bits; the signed view of the state gives the range.
    random = random * 1664525 + 1013904223;
    return static_cast<std::int32_t>(random) / 2147483648.0;
}

Room::Room(int rate, double size, double ring) {
    constexpr double distances[] = {0.0297, 0.0371, 0.0411, 0.0437, 0.0533, 0.0617, 0.0671, 0.0743};
    for (std::size_t i = 0; i < walls.size(); ++i) {
        const double seconds = size * distances[i];
        walls[i].echo.resize(static_cast<std::size_t>(seconds * rate));
        // Longer ways lose more per pass, so that all walls are down to a thousandth after `ring`
        // seconds.
        walls[i].keep = std::pow(0.001, seconds / ring);
    }
}

double Room::Next(double sample) {
    double sum = 0;
    for (Wall& wall : walls) {
        wall.dull += 0.5 * (wall.echo[wall.position] - wall.dull);
        sum += wall.dull;
    }
    // Each wall throws its echo at all the others; only `keep` and dullness take from it.
    for (Wall& wall : walls) {
        // With eight walls, taking off a quarter of the sum keeps the total energy. It needs the
        // sum of all, hence two loops.
        wall.echo[wall.position] = sample + wall.keep * (wall.dull - sum / 4);
        wall.position = (wall.position + 1) % wall.echo.size();
    }
    return sum / 8;
}

void FadeOut(Samples& sound, int rate, double seconds) {
    for (std::size_t i = 0; i < sound.size(); ++i)
        sound[i] *= Ramp(static_cast<double>(sound.size() - 1 - i) / rate / seconds);
}

void SetLoudness(Samples& sound, int rate, double loudness) {
    const double lowShare = 1 - std::exp(-2 * pi * 500 / rate); // a phone gives next to nothing of what is lower than 500 Hz,
    const double newShare = 1 / (0.1 * rate);                   // and ears notice little of what is shorter than 100 ms
    double lows[3] = {}, power = 0, loudest = 0;
    for (double heard : sound) {
        // Three high-passes in a row, on a copy of the sample.
        for (double& low : lows) {
            low += lowShare * (heard - low);
            heard -= low;
        }
        power += newShare * (heard * heard - power);
        loudest = std::max(loudest, power);
    }
    // `loudest` is a mean square, hence the root. The sound must not be silent.
    for (double& sample : sound)
        sample *= loudness / std::sqrt(loudest);
}

void WriteWav(const std::string& path, int rate, const std::vector<Samples>& channels) {
    const std::size_t frames = channels[0].size(), frameSize = 2 * channels.size(), size = frames * frameSize;
    std::string file;
    const auto add = [&](auto value, int bytes) {
        for (int i = 0; i < bytes; ++i)
            file += static_cast<char>(value >> 8 * i);
    };

    file += "RIFF";
    // Counts what follows this field: 36 bytes of headers and the samples.
    add(36 + size, 4);
    file += "WAVEfmt ";
    add(16, 4);
    add(1, 2); // plain samples
    add(channels.size(), 2);
    add(rate, 4);
    add(rate * frameSize, 4);
    add(frameSize, 2);
    add(16, 2);
    file += "data";
    add(size, 4);
    for (std::size_t i = 0; i < frames; ++i)
        for (const Samples& channel : channels) {
            // Thrown before the file is opened, so an earlier one stays as it was.
            if (std::abs(channel[i]) >= 1)
                throw std::runtime_error(path + " is too loud");
            add(std::lround(channel[i] * 32767), 2);
        }

    if (!(std::ofstream(path, std::ios::binary) << file))
        throw std::runtime_error("cannot write " + path);
}
