/*
 * Renders notes into one buffer of interleaved left and right samples. play builds a dry note on
 * one channel from fading partials, an optional detuned second string and noise, shapes it with
 * the envelope, adds it to both sides and lets echo spread delayed copies. Both write through add,
 * which wraps or drops what passes the end. The sums may exceed 1 until finish bends them into
 * range, so notes can overlap and come in any order.
 */
#include "Synth.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <numbers>

namespace {

// Seconds in which a note falls to 1/e once its length is over.
constexpr double kRelease = 0.06;

/// How loud a note is at each sample.
std::vector<float> envelope(const Voice& voice, std::size_t size, double length)
{
    std::vector<float> level(size);
    // Factors for one sample: multiplied over `fade` seconds the first comes to 1/e. The loop thus
    // needs no exp of its own for each sample.
    const double fading = std::exp(-1 / (voice.fade * Synth::kRate)), ending = std::exp(-1 / (kRelease * Synth::kRate));
    double held = 1;
    for (std::size_t i = 0; i < size; ++i) {
        const double time = static_cast<double>(i) / Synth::kRate;
        // The rise is a straight line that multiplies the decay already running; at 0.005 s it
        // reaches full height after about 220 samples.
        level[i] = static_cast<float>(std::min(1.0, time / voice.rise) * held);
        held *= time < length ? fading : fading * ending;
    }
    return level;
}

/// Noise whose brightness follows a pitch.
class Wind {
public:
    // The coefficient of a one-pole low-pass at twice the pitch. A higher pitch makes softness_
    // smaller and lets more of the highs through.
    explicit Wind(double pitch) : softness_(std::exp(-2 * std::numbers::pi * pitch * 2 / Synth::kRate)) {}

    double next()
    {
        // The generator relies on unsigned overflow wrapping at 2^32. It starts from the same seed
        // in each Wind, so the same notes give the same noise on every run.
        seed_ = seed_ * 1664525 + 1013904223;
        const double white = static_cast<double>(seed_) / 2147483648.0 - 1;
        low_ += (1 - softness_) * (white - low_);
        // A second, slower low-pass follows the first one; taking it away from the first removes
        // the rumble and leaves a band.
        lower_ += (1 - softness_) * 0.25 * (low_ - lower_);
        return (low_ - lower_) * 2;
    }

private:
    double softness_;
    std::uint32_t seed_ = 1;
    double low_ = 0;
    double lower_ = 0;
};

/// Adds one string of an instrument: all its partials, the high ones fading first.
void addString(std::vector<float>& note, const Voice& voice, double pitch)
{
    for (const auto& [ratio, level] : voice.partials) {
        // A partial above half the rate would fold back as a wrong, lower tone. The limit is 19845
        // Hz, so the eighth partial of a 2500 Hz note, at 20000 Hz, is left out.
        if (pitch * ratio > Synth::kRate * 0.45)
            continue;
        const double step = 2 * std::numbers::pi * pitch * ratio / Synth::kRate;
        // This comes on top of the envelope. Ratio 1 gets a factor of 1 and fades with the
        // envelope alone; the higher the ratio, the faster the partial goes.
        const double fading = std::exp(-0.4 * (ratio - 1) / (voice.fade * Synth::kRate));
        const double settling = std::exp(-1 / (0.04 * Synth::kRate));
        double phase = 0, loud = level, bend = voice.bend - 1;
        for (float& sample : note) {
            // The bend is kept as an offset from the true pitch, so it can shrink to 0: a voice
            // with bend 1.5 starts half again as high and settles with a time constant of 0.04 s.
            phase += step * (1 + bend);
            bend *= settling;
            sample += static_cast<float>(loud) * std::sin(static_cast<float>(phase));
            loud *= fading;
            // A small phase keeps its precision in the cast to float above, even in long notes.
            if (phase > 2 * std::numbers::pi)
                phase -= 2 * std::numbers::pi;
        }
    }
}

} // namespace

void Synth::play(const Voice& voice, double pitch, double from, double length, double volume)
{
    // After five time constants less than 1% is left, so the note is cut at whichever decay gets
    // there first. With fade 0.3 and length 0.2 that is min(1.5, 0.5), half a second.
    const double ring = std::min(voice.fade * 5, length + kRelease * 5);
    std::vector<float> note(static_cast<std::size_t>(ring * kRate));
    addString(note, voice, pitch);
    if (voice.detune > 0)
        addString(note, voice, pitch * (1 + voice.detune));
    if (voice.noise > 0) {
        Wind wind(pitch);
        for (float& sample : note)
            sample += static_cast<float>(wind.next() * voice.noise);
    }
    const std::vector<float> level = envelope(voice, note.size(), length);
    // Two strings add up to nearly twice the height, hence the 0.6 for detuned voices.
    for (std::size_t i = 0; i < note.size(); ++i)
        note[i] *= level[i] * static_cast<float>(volume * (voice.detune > 0 ? 0.6 : 1));

    const auto start = static_cast<std::size_t>(from * kRate);
    for (std::size_t i = 0; i < note.size(); ++i)
        for (int side : {0, 1})
            add(start + i, side, note[i]);
    if (voice.room > 0)
        echo(note, start, voice.room);
}

/// A few soft reflections, different on both sides.
void Synth::echo(const std::vector<float>& dry, std::size_t from, double room)
{
    constexpr double kSoftness = 0.228; // of a wall, for each sample
    constexpr double kDelays[2][5] = {{0.031, 0.067, 0.113, 0.179, 0.263}, {0.037, 0.059, 0.127, 0.167, 0.281}};
    for (int side : {0, 1})
        for (int wall = 0; wall < 5; ++wall) {
            const auto delay = static_cast<std::size_t>(kDelays[side][wall] * kRate);
            // Each wall is weaker than the one before: 1, 0.68, 0.46, 0.31 and 0.21 times the
            // room.
            const double level = room * std::pow(0.68, wall);
            double soft = 0;
            for (std::size_t i = 0; i < dry.size(); ++i) {
                // A low-pass that starts from silence for each wall, so reflections sound duller
                // than the note.
                soft += kSoftness * (dry[i] - soft);
                add(from + delay + i, side, soft * level);
            }
        }
}

void Synth::add(std::size_t frame, int side, double sample)
{
    const std::size_t frames = samples_.size() / 2;
    if (frame >= frames && !loop_)
        return;
    // Frames hold left and right side by side. In a loop of 100 frames, frame 130 lands on frame
    // 30, whose right sample is at index 61; without a loop it has been dropped above.
    samples_[frame % frames * 2 + side] += static_cast<float>(sample);
}

std::vector<float> Synth::finish() const
{
    std::vector<float> finished = samples_;
    // tanh leaves quiet samples almost as they are and presses loud ones towards 1, so no sum has
    // to be scaled beforehand.
    for (float& sample : finished)
        sample = std::tanh(sample);
    return finished;
}
