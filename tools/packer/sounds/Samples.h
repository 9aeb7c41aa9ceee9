#pragma once

#include <cstdint>
#include <functional>
#include <span>
#include <vector>

namespace packer {

/// One channel of sound, from -1 to 1.
using Samples = std::vector<float>;

inline constexpr int SampleRate = 22050;
std::size_t SampleCount(float seconds);
/// So many samples from that time on; what isn't there yet is silent.
std::span<float> Part(Samples& samples, float at, std::size_t count);
/// Adds a sound that begins at that time.
void Mix(Samples& to, const Samples& what, float at, float volume);

/// What a tone is like at a moment.
struct ToneMoment {
    float frequency, volume;
};
/// Adds a sine of so many seconds; `course` is asked for every moment of it. What is too high to be heard is left out.
void AddTone(Samples& to, float at, float seconds, const std::function<ToneMoment(float time)>& course);

/// Lays what goes beyond the length over the beginning, so that a loop has no seam.
void Wrap(Samples& samples, std::size_t length);
/// Cuts the silence at the end off.
void Trim(Samples& samples);
/// Makes the loudest moment that loud.
void SetPeak(Samples& samples, float peak);

std::vector<std::uint8_t> ToWav(const Samples& samples);

}  // namespace packer
