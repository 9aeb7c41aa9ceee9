#pragma once

#include <map>
#include <string>
#include <vector>

#include "content/audio/TypeAudio.h"
#include "engine/audio/AudioClip.h"
#include "engine/base/Static.h"

/// Plays every sound and tune of the game by the name of its clip, each clip at most once at a time. A name without a
/// clip is silent.
namespace AudioManager {

using Clips = std::map<std::string, AudioClipPtr>;
inline Static<Clips> list_clip_basic;      ///< the common ones
inline Static<Clips> list_clip_game_play;  ///< those of one restaurant, which come first
inline Static<int> Cache_RestID;           ///< that restaurant

/// Takes the audio table: which clips loop, which are music, and which begin even in a pause. All is silent then.
void GetPathAudioFromJson(const std::map<std::string, std::vector<std::string>>& data);

// What the table says of a clip
bool AudioIsLoop(const std::string& name);
bool AudioIsMusic(const std::string& name);
bool AudioIgnorTimeScale(const std::string& name);  ///< begins in a pause

/// From the beginning, also when it plays already. Not at all if the player has switched its kind off, nor in a pause
/// unless `forceInit` is set.
void PlayMusicNormal(const std::string& audio_name, bool forceInit = false);
void PlayMusicNormal(TypeAudio audioType, bool forceInit = false);
inline void PlaySoundBtn() { PlayMusicNormal(TypeAudio::Sound_Click_Button); }
inline void PlaySoundOpenPopup() { PlayMusicNormal(TypeAudio::Open_Popup); }
inline void PlaySoundClosePopup() { PlayMusicNormal(TypeAudio::Close_Popup); }
inline void PlaySoundTapBoosters() { PlayMusicNormal(TypeAudio::Tap_Boosters); }
inline void PlaySoundTapBundles() { PlayMusicNormal(TypeAudio::Tap_Bundles); }
inline void PlaySoundTapGems() { PlayMusicNormal(TypeAudio::Tap_Gems); }
/// The music of the map, as loud as that: for the slider that sets it.
void PlayMusicRealtime(float volume);

void StopOneMusic(const std::string& audio_name);
void StopMusicSingle(TypeAudio musicType);
void PauseMusicSingle(TypeAudio musicType);
void UnPauseSingleAudio(TypeAudio type);
void PauseAllMusic();
/// With `isResumePause` the music of the level begins if it is missing.
void UnPauseAllMusic(bool isResumePause);
void StopAllMusic();

/// A sound that ends after so many seconds of game time. Asked for again while it plays, it goes on for as long as the
/// longer of both needs. Afterwards it never lasts longer than it did before, until `ResetMusicGamePlay`.
void PlaySoundCooking(const std::string& audio_name, float setTimeOff);
void PauseSoundCooking();
void ResumeSoundCooking();
/// Forgets when the sounds of cooking were to end.
void ResetMusicGamePlay();

}  // namespace AudioManager
