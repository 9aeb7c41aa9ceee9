/*
 * Plays clips on a fixed set of shared voices and keeps time by the real clock. Play claims a
 * voice and starts a routine that waits for decoding; Stop ends that routine and gives the voice
 * back. Whether a sound is over is computed from `begunAt`, not asked of the speaker.
 */
#include "audio/AudioSource.h"

#include <array>

#include "audio/Speaker.h"
#include "time/Clock.h"

namespace engine {

ENGINE_COMPONENT(AudioSource);

/// Who plays on which voice. One that has come to its end stands there until the voice is needed.
static Static<std::array<PartPtr<AudioSource>, Speaker::Voices>> voices;

void AudioSource::OnEnable() {
    if (playOnShow) Play();
}

void AudioSource::SetVolume(float to) {
    volume = to;
    if (playing) Speaker::SetVolume(voice, to);
}

void AudioSource::Play() {
    Stop();
    if (!*clip || !IsAwake()) return;
    const int found = FindVoice();
    if (found < 0) return;
    voice = found;
    voices.Get()[static_cast<std::size_t>(voice)] = PartPtr<AudioSource>(this);
    playing = clip.Get();
    // A copy, so changing `loop` takes effect at the next Play.
    looping = loop;
    paused = false;
    begunAt = Clock::Real();
    Run(beginning, Begin());
}

/// Music takes some frames to decode, and the first of them must not wait for it.
Routine AudioSource::Begin() {
    co_await Until([this] { return playing->IsReady(); });
    Speaker::Start(voice, *playing, looping, volume);
    // A Pause during decoding came before the voice was started, so it is repeated here.
    if (paused) Speaker::Pause(voice);
}

void AudioSource::Stop() {
    if (!playing) return;
    // Otherwise the waiting routine could start a sound on a voice that has been given up.
    Component::Stop(beginning);
    Speaker::Stop(voice);
    voices.Get()[static_cast<std::size_t>(voice)] = {};
    playing = nullptr;
}

void AudioSource::Pause() {
    if (!IsPlaying()) return;
    paused = true;
    pausedAt = Clock::Real();
    Speaker::Pause(voice);
}

void AudioSource::Resume() {
    if (!playing || !paused) return;
    paused = false;
    // Moves the start by the length of the pause: begun at 10, paused at 14 and resumed at 20
    // gives 16, so 4 seconds have been played.
    begunAt += Clock::Real() - pausedAt;
    Speaker::Resume(voice);
}

bool AudioSource::IsPlaying() const { return playing && !paused && !IsOver(); }

bool AudioSource::IsOver() const {
    constexpr double longestDecoding = 0.25;
    const double played = (paused ? pausedAt : Clock::Real()) - begunAt;
    // Length blocks until decoding is done, so it is asked only when the clip is ready or a
    // quarter second has passed.
    return !looping && (playing->IsReady() || played > longestDecoding) && played >= playing->Length();
}

int AudioSource::FindVoice() {
    AudioSource* oldest = nullptr;
    for (std::size_t i = 0; i < voices->size(); ++i) {
        AudioSource* user = voices.Get()[i].Get();
        if (!user) return static_cast<int>(i);
        // An ended sound is taken at once, before a later free voice is looked for. Looping ones
        // are passed over.
        if (user->IsDestroyed() || user->IsOver()) {
            oldest = user;
            break;
        }
        if (!user->looping && (!oldest || user->begunAt < oldest->begunAt)) oldest = user;
    }
    if (!oldest) return -1;
    const int freed = oldest->voice;
    oldest->Stop();
    return freed;
}

}  // namespace engine
