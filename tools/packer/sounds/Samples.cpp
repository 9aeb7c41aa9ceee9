/*
 * Holds the tools that the sounds are made with: adding tones and other samples at a time,
 * finishing the result, and writing it as a WAV file. Whatever adds sound goes through Part, which
 * lengthens the samples where needed, so layers may come in any order and overlap. Wrap or Trim
 * settles the length, and SetPeak the loudness, before ToWav clips and rounds.
 */
#include "packer/sounds/Samples.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <string_view>

namespace packer {

std::size_t SampleCount(float seconds) { return static_cast<std::size_t>(std::lround(seconds * SampleRate)); }

// The span points into the vector, so it holds only until the samples are resized again. Existing
// sound is never cut off.
std::span<float> Part(Samples& samples, float at, std::size_t count) {
    const std::size_t begin = SampleCount(at);
    samples.resize(std::max(samples.size(), begin + count));
    return std::span(samples).subspan(begin, count);
}

void Mix(Samples& to, const Samples& what, float at, float volume) {
    const std::span<float> part = Part(to, at, what.size());
    for (std::size_t i = 0; i < part.size(); ++i) part[i] += what[i] * volume;
}

void AddTone(Samples& to, float at, float seconds, const std::function<ToneMoment(float time)>& course) {
    constexpr std::size_t block = 16;  // the course is followed in steps of under a thousandth of a second
    constexpr float highest = 0.45f * SampleRate;
    const std::span<float> part = Part(to, at, SampleCount(seconds));
    // The pair is a point on the unit circle, turned a little for each sample. It is kept from
    // block to block, so a change of frequency makes no jump in the wave.
    double cosine = 1, sine = 0;
    ToneMoment now = course(0);
    for (std::size_t done = 0; done < part.size(); done += block) {
        // This may lie up to 15 samples past the end, so a course must cope with such times.
        const ToneMoment next = course(static_cast<float>(done + block) / SampleRate);
        const double turn = 2 * std::numbers::pi * now.frequency / SampleRate;
        const double turnCosine = std::cos(turn), turnSine = std::sin(turn);
        const float from = now.frequency < highest ? now.volume : 0, way = (next.volume - from) / block;
        for (std::size_t i = 0; i < std::min(block, part.size() - done); ++i) {
            part[done + i] += static_cast<float>(sine) * (from + way * static_cast<float>(i));
            // The sum formulas for angles spare a sine per sample; the old cosine is still needed
            // for the new sine.
            const double turned = cosine * turnCosine - sine * turnSine;
            sine = sine * turnCosine + cosine * turnSine;
            cosine = turned;
        }
        now = next;
    }
}

void Wrap(Samples& samples, std::size_t length) {
    // With a length of 100, sample 250 is added to sample 50. The length must not be 0 if there
    // are samples.
    for (std::size_t i = length; i < samples.size(); ++i) samples[i % length] += samples[i];
    samples.resize(length);
}

void Trim(Samples& samples) {
    constexpr float silent = 0.001f;
    const auto last = std::find_if(samples.rbegin(), samples.rend(), [](float x) { return std::abs(x) > silent; });
    // The base of the reverse iterator is just behind the last loud sample; without one it is the
    // beginning, and everything goes.
    samples.erase(last.base(), samples.end());
}

void SetPeak(Samples& samples, float peak) {
    float loudest = 0;
    for (const float sample : samples) loudest = std::max(loudest, std::abs(sample));
    // Silence stays as it is, since dividing by 0 would spoil it.
    if (loudest == 0) return;
    for (float& sample : samples) sample *= peak / loudest;
}

std::vector<std::uint8_t> ToWav(const Samples& samples) {
    std::vector<std::uint8_t> bytes;
    const auto number = [&bytes](std::size_t value, int size) {
        for (int i = 0; i < size; ++i) bytes.push_back(static_cast<std::uint8_t>(value >> (8 * i)));
    };
    const auto text = [&bytes](std::string_view letters) { bytes.insert(bytes.end(), letters.begin(), letters.end()); };
    constexpr int sampleBytes = 2, channels = 1, uncompressed = 1;
    const std::size_t size = samples.size() * sampleBytes;
    // 36 is what follows the size field besides the sound: 4 bytes of "WAVE", 24 of the format
    // chunk, and 8 that head the data.
    text("RIFF"), number(36 + size, 4), text("WAVEfmt "), number(16, 4);
    number(uncompressed, 2), number(channels, 2), number(SampleRate, 4), number(SampleRate * sampleBytes, 4);
    number(sampleBytes, 2), number(8 * sampleBytes, 2);
    text("data"), number(size, 4);
    // A sample of -1 becomes -32767, which is stored as 32769 in two bytes, the lower one first.
    for (const float sample : samples)
        number(static_cast<std::uint16_t>(std::lround(std::clamp(sample, -1.0f, 1.0f) * 32767)), sampleBytes);
    return bytes;
}

}  // namespace packer
