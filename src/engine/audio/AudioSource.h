#pragma once

#include "assets/FindAsset.h"
#include "audio/AudioClip.h"
#include "scene/Binding.h"

namespace engine {

/// Plays a clip. Hiding its object stops the sound. Time scale and paused tags don't touch it; it follows the real
/// clock, also where nothing can be heard.
class AudioSource final : public Component {
public:
    Field<AudioClipPtr> clip{this, "clip"};
    Field<bool> loop{this, "loop"};
    /// Plays from the beginning whenever its object is shown.
    Field<bool> playOnShow{this, "playOnShow"};

    float Volume() const { return volume; }  ///< 0 to 1
    void SetVolume(float to);

    /// From the beginning, also when it plays already.
    void Play();
    void Stop();
    void Pause();
    void Resume();
    /// Neither at its end nor paused.
    bool IsPlaying() const;

    void OnEnable() override;
    void OnDisable() override { Stop(); }

private:
    Routine Begin();
    bool IsOver() const;
    /// A free one, or that of the oldest sound that doesn't loop; -1 when all of them loop.
    static int FindVoice();

    Field<float> volume{this, "volume", 1.0f};

    // While `playing` is set, the voice is its own.
    AudioClipPtr playing;
    int voice = 0;
    bool looping = false, paused = false;
    double begunAt = 0, pausedAt = 0;
    RoutineHandle beginning;
};

}  // namespace engine
