#pragma once

namespace engine {

class AudioClip;

/// The machine's sound output, with a number of voices that play one clip each. Without a window or a device it is
/// silent, and nobody needs to know.
namespace Speaker {

inline constexpr int Voices = 32;

/// Does nothing when it is open.
void Open();
double BytesPerSecond();

/// Replaces what the voice plays.
void Start(int voice, const AudioClip& clip, bool loop, float volume);
void Stop(int voice);
void Pause(int voice);
void Resume(int voice);
void SetVolume(int voice, float volume);
/// All voices at once; they go on unheard.
void Mute(bool muted);

}  // namespace Speaker

}  // namespace engine
