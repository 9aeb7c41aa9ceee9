/*
 * Drives audio sources by stepping an app through time and asking whether they still play. The
 * clip is a half-second WAV built in memory, so the expected end of a sound follows from the sum
 * of the steps. The tests cover pausing, hiding, broken clips, process exit and the sharing of a
 * limited number of voices.
 */
#include "audio/AudioSource.h"

#include <gtest/gtest.h>

#include <csignal>

#include "scene/App.h"
#include "time/Clock.h"
#include "time/Tween.h"

using namespace engine;

namespace {

/// Silence in 8 bits at 8000 Hz.
AudioClipPtr Clip(double seconds) {
    std::vector<std::uint8_t> bytes;
    // Writes the lowest byte first, as WAV requires: 4036 in four bytes becomes C4 0F 00 00.
    const auto number = [&](std::size_t value, int size) {
        for (int i = 0; i < size; ++i) bytes.push_back(static_cast<std::uint8_t>(value >> (8 * i)));
    };
    const auto text = [&](const char* letters) { bytes.insert(bytes.end(), letters, letters + 4); };
    const auto samples = static_cast<std::size_t>(seconds * 8000);
    // The size field leaves out its own chunk's first 8 bytes: the 44 header bytes less 8 give 36,
    // plus one byte per sample.
    text("RIFF"), number(36 + samples, 4), text("WAVE");
    text("fmt "), number(16, 4), number(1, 2), number(1, 2), number(8000, 4), number(8000, 4), number(1, 2),
        number(8, 2);
    text("data"), number(samples, 4);
    // Samples of 8 bits are unsigned, so silence is the middle value 128 and not 0.
    bytes.resize(bytes.size() + samples, 128);
    return AudioClip::FromBytes("silence", bytes);
}

struct AudioSourceTest : testing::Test {
    // Members are built in this order: the app comes first, and the clip must exist before Make()
    // hands it to the source.
    App app;
    AudioClipPtr clip = Clip(0.5);
    Ref<AudioSource> source = Make();

    Ref<AudioSource> Make(bool loop = false) {
        const auto made = SceneObject::Make("sound")->Add<AudioSource>();
        made->clip = clip;
        made->loop = loop;
        return made;
    }
};

}  // namespace

TEST_F(AudioSourceTest, FollowsTheRealClock) {
    ASSERT_TRUE(clip);
    EXPECT_NEAR(clip->Length(), 0.5, 0.01);
    // Game time stands still from here on, but the sound must go on and end.
    Clock::SetScale(0);
    source->Play();
    app.Step(0.25);
    EXPECT_TRUE(source->IsPlaying());
    source->Pause();
    EXPECT_FALSE(source->IsPlaying());
    // The paused 5 seconds do not count: 0.25 + 0.2 = 0.45 is still short of 0.5.
    app.Step(5);
    source->Resume();
    app.Step(0.2);
    EXPECT_TRUE(source->IsPlaying());
    source->SetVolume(0.5f);
    // Play starts from the beginning, so 0.4 is still within the clip and 0.6 is past it.
    source->Play();
    app.Step(0.4);
    EXPECT_TRUE(source->IsPlaying());
    app.Step(0.2);
    EXPECT_FALSE(source->IsPlaying());
}

TEST_F(AudioSourceTest, StopsWhenHiddenAndBeginsAnewWhenShown) {
    source->loop = true;
    source->Play();
    source->Owner().SetActive(false);
    EXPECT_FALSE(source->IsPlaying());
    // A play request while hidden is dropped and not kept for later, so showing the object stays
    // silent until playOnShow is set.
    source->Play();
    EXPECT_FALSE(source->IsPlaying());
    source->Owner().SetActive(true);
    EXPECT_FALSE(source->IsPlaying());
    source->playOnShow = true;
    source->Owner().SetActive(false);
    source->Owner().SetActive(true);
    app.Step(9);
    EXPECT_TRUE(source->IsPlaying());
}

TEST_F(AudioSourceTest, WithoutAClipThereIsSilence) {
    EXPECT_FALSE(AudioClip::FromBytes("broken", std::vector<std::uint8_t>{1, 2, 3}));
    EXPECT_FALSE(AudioClip::FromBytes("empty", {}));
    source->clip = nullptr;
    source->Play();
    EXPECT_FALSE(source->IsPlaying());
}

TEST_F(AudioSourceTest, AProgramThatCanPlaySoundsEndsWhenItIsToldTo) {
    EXPECT_EXIT(std::raise(SIGTERM), testing::KilledBySignal(SIGTERM), "");
}

TEST_F(AudioSourceTest, TheOldestThatDoesNotLoopGivesWay) {
    const auto first = Make(true);
    first->Play();
    // The tiny steps give the sources different ages without letting the half-second clip run out.
    app.Step(0.001);
    source->Play();
    app.Step(0.001);
    // With first and source this makes 32 voices in use, so late needs one more and takes it from
    // source, the only one that does not loop.
    for (int i = 0; i < 30; ++i) Make(true)->Play();
    const auto late = Make();
    late->Play();
    EXPECT_FALSE(source->IsPlaying());
    EXPECT_TRUE(first->IsPlaying());
    EXPECT_TRUE(late->IsPlaying());
    Make(true)->Play();
    EXPECT_FALSE(late->IsPlaying());
    // By now the others all loop and none gives way, so the new sound is the one that stays
    // silent.
    late->Play();
    EXPECT_FALSE(late->IsPlaying());

    // A destroyed source gives its voice away at once and leaves the new sound alone when it goes.
    first->Owner().Destroy();
    late->Play();
    app.Step(0.001);
    EXPECT_TRUE(late->IsPlaying());
}
