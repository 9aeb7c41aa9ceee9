#pragma once

#include "engine/base/Static.h"
#include "engine/storage/Settings.h"

enum class StateAudio { Normal, Pause };
enum class LocationAudio { GamePlay, Map };

/// How loud the player wants it, from 0 to 1, and what the sounds of the game depend on.
namespace AudioConstant {

inline float GetVolumeMusic() { return Settings::GetFloat("KeyVolumeMusic", 1); }
inline float GetVolumeSound() { return Settings::GetFloat("KeyVolumeSound", 0.65f); }
// What plays already stays as it is.
inline void SetVolumeMusic(float volumeSet) { Settings::SetFloat("KeyVolumeMusic", volumeSet); }
inline void SetVolumeSound(float volumeSet) { Settings::SetFloat("KeyVolumeSound", volumeSet); }

/// While paused, only the sounds begin that the audio table excepts.
inline Static<StateAudio> stateAudio{StateAudio::Normal};
inline Static<LocationAudio> locationAudio{LocationAudio::GamePlay};

}  // namespace AudioConstant
