/*
 * Makes speech-like sounds without words. Speak builds three syllables out of the harmonics of a
 * voice, each as loud as the mouth's resonances allow at its frequency, while the mouth moves from
 * the first vowel to the second. The mood sets melody, pace, trembling and roughness. Murmur::Play
 * scatters many such phrases of random speakers over time and dulls the mixture.
 */
#include "packer/sounds/Speech.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

#include "engine/base/Error.h"
#include "engine/base/Random.h"

namespace packer {

namespace {

/// The frequencies at which the mouth resounds.
using Formants = std::array<float, 3>;

Formants FormantsOf(char vowel) {
    switch (vowel) {
        case 'a':
            return {800, 1200, 2600};
        case 'e':
            return {450, 1900, 2600};
        case 'i':
            return {300, 2250, 3000};
        case 'o':
            return {480, 850, 2500};
        case 'u':
            return {330, 700, 2300};
        default:
            throw engine::Error(std::string("\"") + vowel + "\" is none of the vowels a, e, i, o, u");
    }
}

// Each formant adds a peak that halves at half its width: for 800 with width 110, that is at 745
// and 855. The small constant keeps harmonics between the peaks from vanishing.
float Resonance(const Formants& formants, float frequency) {
    constexpr Formants volumes{1, 0.55f, 0.3f}, widths{110, 140, 220};
    float sum = 0.02f;
    for (std::size_t i = 0; i < formants.size(); ++i) {
        const float distance = (frequency - formants[i]) / (widths[i] / 2);
        sum += volumes[i] / (1 + distance * distance);
    }
    return sum;
}

/// What a mood does to the tone.
struct Melody {
    // Factors of the speaker's pitch.
    std::array<std::array<float, 2>, 3> pitches;  // of each syllable, at its beginning and its end
    float syllable, pause;                        // in seconds
    float waver;                                  // how far the pitch trembles
    float rough;                                  // how much the loudness rattles
};

const Melody& MelodyOf(Mood mood) {
    static constexpr std::array<Melody, 4> all{{
        {{{{1, 1.06f}, {1.1f, 1.2f}, {1.25f, 1.55f}}}, 0.13f, 0.04f, 0, 0},
        {{{{1.1f, 1.5f}, {1.15f, 1.6f}, {1.25f, 1.8f}}}, 0.09f, 0.05f, 0, 0},
        {{{{1.2f, 1.15f}, {1.3f, 1.2f}, {1.25f, 1.1f}}}, 0.19f, 0.05f, 0.07f, 0},
        {{{{1, 0.95f}, {0.95f, 0.85f}, {0.85f, 0.6f}}}, 0.16f, 0.03f, 0, 0.7f},
    }};
    // The value of the enumerator picks the row, so the rows must keep the order of Mood.
    return all[static_cast<std::size_t>(mood)];
}

}  // namespace

void CheckVowels(std::string_view vowels) {
    if (vowels.size() != 2) throw engine::Error("two vowels are expected, not \"" + std::string(vowels) + "\"");
    // Called only for the error it throws at an unknown vowel.
    for (const char vowel : vowels) FormantsOf(vowel);
}

Samples Speak(const Speaker& speaker, Mood mood) {
    // Must come first, since the next line takes two letters without looking at the length.
    CheckVowels(speaker.vowels);
    const Formants from = FormantsOf(speaker.vowels[0]), to = FormantsOf(speaker.vowels[1]);
    const Melody& melody = MelodyOf(mood);
    const float syllable = melody.syllable / speaker.speed, pause = melody.pause / speaker.speed;
    // A pitch of 360 gives about 1.27, which moves a formant from 800 to about 1020; at 180
    // nothing moves.
    const float smallness = std::pow(speaker.pitch / 180, 0.35f);  // a high voice comes from a small mouth
    Samples samples;
    for (std::size_t i = 0; i < melody.pitches.size(); ++i) {
        // A pitch of 200 gets 24 harmonics. The pitch must be above 0, or this would never end.
        for (int harmonic = 1; static_cast<float>(harmonic) * speaker.pitch < 5000; ++harmonic) {
            AddTone(samples, static_cast<float>(i) * (syllable + pause), syllable, [&](float time) {
                const float share = std::min(time / syllable, 1.0f);
                const float waver = 1 + melody.waver * std::sin(2 * std::numbers::pi_v<float> * 7 * time);
                const float pitch =
                    speaker.pitch * waver * std::lerp(melody.pitches[i][0], melody.pitches[i][1], share);
                const float frequency = pitch * static_cast<float>(harmonic);
                Formants mouth;
                // Harmonics move with the pitch but the formants with the vowels, so each harmonic
                // swells or fades as it nears or leaves a peak.
                for (std::size_t k = 0; k < mouth.size(); ++k) mouth[k] = smallness * std::lerp(from[k], to[k], share);
                // Swells for 0.02 seconds and fades for 0.04, so that syllables don't click.
                const float edge = std::clamp(std::min(time / 0.02f, (syllable - time) / 0.04f), 0.0f, 1.0f);
                // With a roughness of 0.7, the loudness swings between 1 and 0.3, 38 times a
                // second.
                const float rattle =
                    1 - melody.rough * (0.5f + 0.5f * std::sin(2 * std::numbers::pi_v<float> * 38 * time));
                return ToneMoment{
                    frequency, Resonance(mouth, frequency) * edge * rattle / std::sqrt(static_cast<float>(harmonic))};
            });
        }
    }
    // Brings all phrases to one peak, whatever the pitch and vowels, so that the volume given to
    // Mix decides how loud they are.
    SetPeak(samples, 0.45f);
    return samples;
}

Samples Murmur::Play(float seconds) const {
    constexpr std::string_view vowels = "aeiou";
    constexpr float dullness = 0.8f;  // of a voice from across the room
    engine::RandomSource random(1);   // equal sources give equal sounds
    const auto vowel = [&] { return vowels[static_cast<std::size_t>(random.Range(0, 4))]; };
    Samples room;
    // 12 seconds with 4 phrases a second make 48. The last ones may ring on beyond the given time.
    const int count = static_cast<int>(seconds * phrases);
    for (int i = 0; i < count; ++i) {
        // Braces are evaluated from left to right, which fixes the order of the random draws;
        // another order would change the sound.
        const Speaker guest{pitch * random.Range(0.7f, 1.5f), {vowel(), vowel()}, random.Range(0.6f, 1.0f)};
        const Samples phrase = Speak(guest, random.Unit() < 0.3f ? Mood::Happy : Mood::Greeting);
        // One after the other, so that the room is never silent.
        const float begin = (static_cast<float>(i) + random.Unit()) / phrases;
        const float nearness = random.Range(0.3f, 1.0f);
        Mix(room, phrase, begin, nearness);
    }
    for (int pass = 0; pass < 2; ++pass) {
        float last = 0;
        // Keeps a fifth of the new sample and four fifths of the last result, which weakens high
        // frequencies: a lone 1 becomes 0.2, 0.16 and so on. The second pass makes this steeper.
        for (float& sample : room) sample = last = std::lerp(sample, last, dullness);
    }
    return room;
}

}  // namespace packer
