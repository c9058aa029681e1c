#pragma once

#include <string>
#include <utility>
#include <vector>

/// How an instrument sounds.
struct Voice {
    std::vector<std::pair<double, double>> partials; ///< ratio to the note, level
    double rise = 0.005;
    double fade = 0.3;
    double noise = 0;
    double bend = 1; ///< the note begins at this many times its pitch
    double detune = 0;
    double room = 0;
};

/// Adds up notes of one sound, left and right.
class Synth {
public:
    static constexpr int kRate = 44100; ///< as the game plays it: another would be converted each time it loads

    explicit Synth(double seconds, bool loop) : samples_(static_cast<std::size_t>(seconds * kRate) * 2), loop_(loop) {}

    void play(const Voice& voice, double pitch, double from, double length, double volume);
    /// The finished sound as pairs of samples from -1 to 1; it never clips.
    std::vector<float> finish() const;

private:
    void echo(const std::vector<float>& dry, std::size_t from, double room);
    void add(std::size_t frame, int side, double sample);

    std::vector<float> samples_;
    bool loop_; ///< what rings past the end sounds at the start
};
