/*
 * Adds filtered random noise to a stretch of the samples. Each random value passes two splitters
 * in a row, which leave only the band between the two frequencies, and is then shaped by the
 * swelling and fading at the ends.
 */
#include "packer/sounds/Noise.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/base/Random.h"

namespace packer {

namespace {

/// Splits a signal at a frequency, which may move while it runs.
class Splitter {
public:
    void SetFrequency(float frequency) {
        // The tangent grows without bound towards half the sample rate, so the frequency stops
        // short of it.
        g = std::tan(std::numbers::pi_v<float> * std::min(frequency, 0.45f * SampleRate) / SampleRate);
    }
    struct Parts {
        float below, above;
    };
    Parts Take(float in) {
        constexpr float damping = std::numbers::sqrt2_v<float>;
        // Solved for the new output directly, since it depends on itself through g; band and low
        // carry the state to the next sample.
        const float above = (in - (damping + g) * band - low) / (1 + g * (g + damping));
        const float bandNow = g * above + band, below = g * bandNow + low;
        band = g * above + bandNow;
        low = g * bandNow + below;
        return {below, above};
    }

private:
    float g = 0, band = 0, low = 0;
};

}  // namespace

void Noise::Play(Samples& to, float at, float seconds, float volume) const {
    const std::span<float> part = Part(to, at, SampleCount(seconds));
    engine::RandomSource random(1);  // equal sources give equal sounds
    Splitter lower, upper;
    const float hiss = crackle > 0 ? 0.15f : 1, popFade = std::exp(-1 / (0.0012f * SampleRate));
    float pop = 0;
    for (std::size_t i = 0; i < part.size(); ++i) {
        const float time = static_cast<float>(i) / SampleRate;
        // The tangents are costly, so the band moves only every 16 samples, beginning with the
        // first, before anything is taken.
        if (i % 16 == 0) {
            const float bend = std::exp2(glide / 12 * time / seconds);
            lower.SetFrequency(low * bend);
            upper.SetFrequency(high * bend);
        }
        pop *= popFade;
        // With a crackle of 30, each sample has a chance of 30 in 22050, which makes about 30 pops
        // a second.
        if (random.Unit() * SampleRate < crackle) pop += random.Unit();
        const float band = upper.Take(lower.Take(random.Range(-1.0f, 1.0f) * (hiss + pop)).above).below;
        // Rounded, so that two of them that cross keep their loudness.
        const float edge = std::min({time / attack, (seconds - time) / fade, 1.0f});
        part[i] += band * volume * std::sin(edge * std::numbers::pi_v<float> / 2);
    }
}

}  // namespace packer
