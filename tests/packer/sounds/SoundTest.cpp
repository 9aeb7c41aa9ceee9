/*
 * Follows sounds from their JSON source through parsing and playing to samples, WAV bytes and the
 * game's audio table, and does the same for spoken moods and the murmur of a room. Rather than
 * compare samples with stored ones, the tests measure how strongly chosen frequencies occur and
 * compare the results with each other. Faulty tunes and voices throw, while faulty sound sources
 * are collected as faults that name file and sound.
 */
#include <gtest/gtest.h>

#include <cmath>
#include <numbers>

#include "data/config/EncryptUtils.h"
#include "engine/audio/AudioClip.h"
#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/scene/App.h"
#include "packer/Faults.h"
#include "packer/Pack.h"
#include "packer/sounds/SoundSource.h"
#include "packer/sounds/Speech.h"
#include "packer/tables/Catalogues.h"

using namespace packer;

namespace {

// Wraps one source as sound "a" of a made-up file, so that a test can give just the sound's own
// JSON. A fault fails the test with the first message as its explanation.
SoundSource Read(const std::string& sound) {
    Faults faults;
    auto sounds = ReadSounds(engine::ParseJson("{\"a\": " + sound + "}"), "effects.json", faults);
    EXPECT_TRUE(faults.Empty()) << *faults.All().begin();
    return sounds["a"];
}

/// How much of a frequency is in a stretch of sound.
float Loudness(const Samples& samples, float frequency, std::size_t begin = 0, std::size_t end = SIZE_MAX) {
    // Correlates the sound with a cosine and a sine and takes the length of both sums, so the
    // phase of the tone doesn't matter. The sum isn't divided by the number of samples: compare
    // stretches of about the same length, or allow for the difference.
    double x = 0, y = 0;
    for (std::size_t i = begin; i < std::min(end, samples.size()); ++i) {
        const double turn = 2 * std::numbers::pi * frequency * static_cast<double>(i) / SampleRate;
        x += samples[i] * std::cos(turn), y += samples[i] * std::sin(turn);
    }
    return static_cast<float>(std::hypot(x, y));
}

/// The pitch of a voice in so many samples from `begin` on: where it has the most of a tone and its next harmonics.
float PitchAt(const Samples& samples, std::size_t begin, std::size_t count) {
    // Tries 100 to 498 Hz in steps of 2 and adds up five harmonics for each, since a voice may be
    // stronger in a harmonic than in its base tone. Silence gives 0, as no sum is then greater
    // than the first best.
    float best = 0, pitch = 0;
    for (float frequency = 100; frequency < 500; frequency += 2) {
        float sum = 0;
        for (float harmonic = 1; harmonic < 6; ++harmonic)
            sum += Loudness(samples, frequency * harmonic, begin, begin + count);
        if (sum > best) best = sum, pitch = frequency;
    }
    return pitch;
}

}  // namespace

TEST(SoundTest, ReadsTunes) {
    // A length holds until another is given: the rest takes the eighth of A4, and F#3 the dotted
    // half of the chord before it. In whole notes that makes 0.125 + 0.125 + 0.75 + 0.75.
    const auto tune = ReadTune("A4/8 - C5+Eb5/2. F#3");
    ASSERT_EQ(tune.size(), 4u);
    EXPECT_EQ(tune[0].frequencies, std::vector<float>{440});
    EXPECT_TRUE(tune[1].frequencies.empty());
    EXPECT_NEAR(tune[2].frequencies.at(1), 622.25f, 0.01f);
    EXPECT_NEAR(tune[3].frequencies.at(0), 185.0f, 0.01f);
    EXPECT_EQ(LengthOf(tune), 0.125f + 0.125f + 0.75f + 0.75f);
    for (const char* wrong : {"H4", "A", "A9", "A4/", "A4/0", "A4/999", " ", "A4/8x", "A4+", "-4", "/8"})
        EXPECT_THROW(ReadTune(wrong), engine::Error) << wrong;
}

TEST(SoundTest, NotesSoundAtTheirTimeAndPitch) {
    // At tempo 240 a quarter lasts 60 / 240 = 0.25 s, and E5 takes over the quarter of A4. So E5
    // begins at 0.25 s, which is the sample that `second` holds.
    const Samples sound = Play(Read(R"({"wave": "flute", "notes": "A4/4 E5", "tempo": 240})"));
    const std::size_t second = SampleCount(0.25f);
    EXPECT_GT(Loudness(sound, 440, 0, second), 20 * Loudness(sound, 659.26f, 0, second));
    // Twice `second` is 0.5 s, where the written length of E5 is over: the note must still ring on
    // after it.
    EXPECT_GT(Loudness(sound, 659.26f, 2 * second), 0.5f);
    // A4 is measured from 3000 samples later, to leave its own fading out of the comparison.
    EXPECT_GT(Loudness(sound, 659.26f, second), 5 * Loudness(sound, 440, second + 3000));
}

TEST(SoundTest, NoiseKeepsToItsBand) {
    const Samples hiss = Play(Read(R"({"noise": [2000, 4000], "seconds": 0.5})"));
    // Noise is uneven from one frequency to the next, so this adds up about 40 of them, from
    // `from` to a fifth above it. That makes 2600 to 3120 Hz, within the band, against 500 to 600
    // below it and 9000 to 10800 above it.
    const auto loudness = [&](float from) {
        float sum = 0;
        for (float f = from; f < from * 1.2f; f += from / 200) sum += Loudness(hiss, f);
        return sum;
    };
    EXPECT_GT(loudness(2600), 8 * loudness(500));
    EXPECT_GT(loudness(2600), 4 * loudness(9000));
}

TEST(SoundTest, NoiseMayHaveARhythm) {
    const Samples hits =
        Play(Read(R"({"noise": [2000, 4000], "seconds": 0.1, "notes": ["x/4 -", "x x"], "tempo": 120})"));
    // Looks for a peak in the 500 samples from that time on, as a single sample of noise may
    // happen to be near zero.
    const auto isHeard = [&](float at) {
        const auto begin = hits.begin() + static_cast<std::ptrdiff_t>(SampleCount(at));
        return *std::max_element(begin, begin + 500) > 0.1f;
    };
    // A quarter lasts 0.5 s at tempo 120, and the second string follows the first. Hits therefore
    // begin at 0, 1 and 1.5 s and last 0.1 s: 0.3 s is after the first hit, and 0.52 s is in the
    // rest.
    EXPECT_EQ((std::array{isHeard(0.02f), isHeard(0.3f), isHeard(0.52f), isHeard(1.02f), isHeard(1.52f)}),
              (std::array{true, false, false, true, true}));
}

TEST(SoundTest, TheGameLearnsWhatIsSpecialAboutASound) {
    std::map<std::string, Pack> packs;
    Faults faults;
    AddCatalogues({{"sounds/all.json", R"({"song": {"wave": "bell", "notes": "A4", "loop": true, "music": true},
                                            "hiss": {"noise": [300, 900], "seconds": 1, "loop": true},
                                            "tap": {"wave": "wood", "notes": "A4", "inPause": true}})"},
                   {"restaurants/1-grill/sounds.json", R"({"oil": {"noise": [300, 900], "seconds": 1, "loop": true},
                                                           "song": {"wave": "bell", "notes": "C4", "loop": true,
                                                                    "music": true}})"},
                   {"restaurants/2-cafe/sounds.json", R"({"oil": {"noise": [300, 900], "seconds": 1}})"},
                   {"texts/en.json", "{}"}},
                  {}, packs, faults);
    // The two versions of "song" differ in their notes but agree in what is special, so they are
    // no fault. "oil" loops in one restaurant and not in the other, and the message names the file
    // that was read first as the model.
    EXPECT_EQ(faults.All(), std::set<std::string>{"assets/restaurants/2-cafe/sounds.json: oil: \"loop\", \"music\" and "
                                                  "\"inPause\" must be as in assets/restaurants/1-grill/sounds.json"});
    // The table has one list per trait for the whole game, with a name shared by several files in
    // it once. That is why files must agree on a sound's traits. "oil" keeps the loop of the first
    // restaurant in spite of the fault.
    EXPECT_EQ(EncryptUtils::DecryptStringDefault(engine::AsText(packs[""].files.at("FileConfigs/table_audio.json"))),
              R"({"audio_ignor_pause":["tap"],"audio_loop":["hiss","oil","song"],"audio_music":["song"]})");
}

TEST(SoundTest, ALoopHasItsExactLengthAndNoSeam) {
    for (const char* source : {R"({"noise": [300, 900], "seconds": 0.5, "loop": true})",
                               R"({"tempo": 240, "loop": true, "voices": [{"wave": "flute", "notes": "A3/2"},
                                                                          {"wave": "bass", "notes": "A2/8"}]})"}) {
        const Samples loop = Play(Read(source));
        // Both sources last 0.5 s: the noise by its seconds, the voices by the half note of the
        // flute, which is two quarters of 0.25 s. A tail that rings past the end would make the
        // loop too long.
        ASSERT_EQ(loop.size(), SampleCount(0.5f));
        // When the loop starts over, its last sample is followed by its first. That step may be no
        // greater than the steepest one inside the sound, or it would be heard as a click.
        float steepest = 0;
        for (std::size_t i = 1; i < loop.size(); ++i) steepest = std::max(steepest, std::abs(loop[i] - loop[i - 1]));
        EXPECT_LE(std::abs(loop.front() - loop.back()), steepest) << source;
        // It doesn't fade at the seam either.
        EXPECT_GT(*std::max_element(loop.end() - 1000, loop.end()), 0.2f) << source;
    }
}

TEST(SoundTest, TheEngineReadsWhatIsWritten) {
    const engine::App app;
    const SoundSource source = Read(R"({"noise": [300, 900], "crackle": 30, "seconds": 1, "loop": true})");
    const auto bytes = ToWav(Play(source));
    // Noise and crackle must come out the same whenever a source is played, so that the same
    // source gives the same file.
    EXPECT_EQ(bytes, ToWav(Play(source)));
    const auto clip = engine::AudioClip::FromBytes("a", bytes);
    ASSERT_TRUE(clip);
    EXPECT_NEAR(clip->Length(), 1, 0.001);
}

TEST(SoundTest, WhatMakesNoSenseIsAFault) {
    for (const auto& [source, expected] : std::vector<std::pair<std::string, std::string>>{
             {R"({"wave": "bel", "notes": "A4"})", "did you mean \"bell\""},
             {R"({"wave": "bell", "notes": "A4 X"})", "\"X\" is no note"},
             {R"({"wave": "bell"})", "either"},
             {R"({"say": "happy", "noise": [300, 900], "seconds": 1})", "either"},
             {R"({"say": "hapy"})", "did you mean \"Happy\""},
             {R"({"noise": [2000, 400], "seconds": 1})", "either"},
             {R"({"wave": "bell", "notes": "A4", "tempo": 0})", "tempo"},
             {R"({"wave": "bell", "notes": "A4", "note": 1})", "\"note\""}}) {
        // Fresh for each source, so that the first message belongs to this one.
        Faults faults;
        ReadSounds(engine::ParseJson("{\"tap\": " + source + "}"), "effects.json", faults);
        // Stops the test here, because the lines below read the first fault.
        ASSERT_FALSE(faults.Empty()) << source;
        EXPECT_NE(faults.All().begin()->find("effects.json: tap: "), std::string::npos);
        EXPECT_NE(faults.All().begin()->find(expected), std::string::npos) << *faults.All().begin();
    }
}

TEST(SpeechTest, MoodsMoveThePitch) {
    const Speaker speaker{200, "ae", 1};
    const auto change = [&](Mood mood) {
        const Samples speech = Speak(speaker, mood);
        // Compares the pitch in the seventh eighth of the speech with that in an eighth near its
        // beginning, leaving out the very start and end. A result of 1.2 means a rise by a fifth
        // of the frequency, such as from 200 to 240 Hz.
        const std::size_t part = speech.size() / 8;
        return PitchAt(speech, speech.size() - 2 * part, part) / PitchAt(speech, part / 4, part);
    };
    EXPECT_GT(change(Mood::Greeting), 1.2f);
    EXPECT_LT(change(Mood::Angry), 0.85f);
    EXPECT_THROW(Speak({200, "ay", 1}, Mood::Happy), engine::Error);
    EXPECT_THROW(Speak({200, "a", 1}, Mood::Happy), engine::Error);
}

TEST(SpeechTest, AMurmurIsDullAndNeverSilent) {
    const Samples room = Murmur{4, 160}.Play(3);
    const std::size_t part = SampleCount(0.5f);
    // Begins after half a second and then looks at one half second after another, so a gap of that
    // length in the murmur would be found.
    for (std::size_t begin = part; begin + part < SampleCount(3); begin += part)
        EXPECT_GT(*std::max_element(room.begin() + std::ptrdiff_t(begin), room.begin() + std::ptrdiff_t(begin + part)),
                  0.02f);
    // Adds up steps of 7 Hz over half of `from`: 22 frequencies from 300 Hz, but 143 from 2000 Hz.
    // The low range must be eight times as loud although it has far fewer terms.
    const auto loudness = [&](float from) {
        float sum = 0;
        for (float f = from; f < from * 1.5f; f += 7) sum += Loudness(room, f);
        return sum;
    };
    EXPECT_GT(loudness(300), 8 * loudness(2000));
}
