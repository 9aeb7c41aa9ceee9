/*
 * Keeps one audio source for each clip name, made at the first play and afterwards restarted by
 * hiding and showing its object. The lists of the audio table decide its volume and whether it
 * loops or may begin in a pause. A source takes its loop flag only when it is made, so the table
 * has to be there before the first play. Cooking sounds go the same way, with a timer for each
 * name that hides the source again.
 */
#include "content/audio/AudioManager.h"

#include <set>

#include "content/audio/AudioConstant.h"
#include "engine/assets/Resources.h"
#include "engine/audio/AudioSource.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Clock.h"
#include "engine/time/Tween.h"
#include "level_ui/tutorial/TutorialManager.h"

namespace {

// The time a sound has left is worked out from `requestedAt` and `timeOff`; `stop` is the timer
// that really ends it.
struct CookingSound {
    Tween stop;
    double requestedAt = 0;  // real time
    float timeOff = 0;       // seconds from then on
};

using Names = std::set<std::string>;
Static<Names> loops, music, ignoresPause;
Static<std::map<std::string, Ref<AudioSource>>> players;
Static<Ref<SceneObject>> playersParent;
Static<std::map<std::string, CookingSound>> cooking;

std::string Name(TypeAudio type) { return std::string(NameOf(type)); }

Ref<AudioSource> PlayerOf(const std::string& name) {
    const auto found = players->find(name);
    return found == players->end() ? nullptr : found->second;
}
Ref<AudioSource> PlayerOrError(TypeAudio type) {
    const auto player = PlayerOf(Name(type));
    if (!player) Log::Error("k ton tai " + Name(type));
    return player;
}

float VolumeOf(const std::string& name) {
    return AudioManager::AudioIsMusic(name) ? AudioConstant::GetVolumeMusic() : AudioConstant::GetVolumeSound();
}

/// The restaurant's own clip comes before the common one, and that before the packaged one.
void InitMusic(const std::string& name) {
    const auto clipIn = [&](const AudioManager::Clips& clips) {
        const auto found = clips.find(name);
        return found == clips.end() ? nullptr : found->second;
    };
    const AudioClipPtr own = clipIn(AudioManager::list_clip_game_play);
    AudioClipPtr clip = own ? own : clipIn(AudioManager::list_clip_basic);
    if (!clip) clip = Resources::Load<AudioClip>(name);
    // No source is noted down, so the next request searches again and finds a clip that has
    // arrived since.
    if (!clip) return;
    if (!*playersParent) {
        playersParent = SceneObject::Make("AudioManager");
        (*playersParent)->SetPersistent();
    }
    // The prefix shows only in the scene; `players` goes by the bare name. The source keeps this
    // clip until `StopAllMusic` destroys it.
    const auto player = SceneObject::Make(own ? "GP_" + name : name, playersParent->Get())->Add<AudioSource>();
    player->clip = clip;
    player->loop = AudioManager::AudioIsLoop(name);
    // `PlayMusicNormal` relies on this: it restarts a source merely by hiding and showing it.
    player->playOnShow = true;
    player->SetVolume(VolumeOf(name));
    player->Play();
    players.Get()[name] = player;
}

}  // namespace

namespace AudioManager {

void GetPathAudioFromJson(const std::map<std::string, std::vector<std::string>>& data) {
    StopAllMusic();  // or a loop that plays could never be stopped again
    const auto names = [&](const char* list) {
        const auto found = data.find(list);
        // A list that the table lacks counts as empty.
        return found == data.end() ? Names() : Names(found->second.begin(), found->second.end());
    };
    loops = names("audio_loop");
    music = names("audio_music");
    ignoresPause = names("audio_ignor_pause");
}

bool AudioIsLoop(const std::string& name) { return loops->contains(name); }
bool AudioIsMusic(const std::string& name) { return music->contains(name); }
bool AudioIgnorTimeScale(const std::string& name) { return ignoresPause->contains(name); }

void PlayMusicNormal(TypeAudio audioType, bool forceInit) { PlayMusicNormal(Name(audioType), forceInit); }

void PlayMusicNormal(const std::string& audio_name, bool forceInit) {
    const float volume = VolumeOf(audio_name);
    const bool isPaused = *AudioConstant::stateAudio == StateAudio::Pause && !AudioIgnorTimeScale(audio_name);
    // `forceInit` overrides the pause but not the volume: at 0 nothing begins, and no source is
    // made.
    if (volume <= 0 || (isPaused && !forceInit)) return;
    const auto player = PlayerOf(audio_name);
    if (!player) return InitMusic(audio_name);
    player->SetVolume(volume);
    // Without hiding it first, showing a source that is already active would change nothing and
    // the sound wouldn't start over.
    player->Owner().SetActive(false);
    player->Owner().SetActive(true);
}

void PlayMusicRealtime(float volume) {
    const std::string name = Name(TypeAudio::Music_Map);
    const auto player = PlayerOf(name);
    if (!player) return InitMusic(name);
    // Not hidden first, so the tune plays on while its volume changes.
    player->SetVolume(volume);
    player->Owner().SetActive(true);
}

void StopOneMusic(const std::string& audio_name) {
    // The source stays in `players`, ready for the next play.
    if (const auto player = PlayerOf(audio_name)) player->Owner().SetActive(false);
}

void StopMusicSingle(TypeAudio musicType) { StopOneMusic(Name(musicType)); }

void PauseMusicSingle(TypeAudio musicType) {
    if (const auto player = PlayerOrError(musicType)) player->Pause();
}

void UnPauseSingleAudio(TypeAudio type) {
    if (const auto player = PlayerOrError(type)) player->Resume();
}

void PauseAllMusic() {
    for (const auto& [name, player] : *players) player->Pause();
    PauseSoundCooking();
    AudioConstant::stateAudio = StateAudio::Pause;
}

void UnPauseAllMusic(bool isResumePause) {
    // Must come before the music of the level is asked for below, which would be refused in a
    // pause.
    AudioConstant::stateAudio = StateAudio::Normal;
    for (const auto& [name, player] : *players) {
        // The player may have changed the volume during the pause.
        player->SetVolume(VolumeOf(name));
        player->Resume();
    }
    if (!isResumePause) return;
    ResumeSoundCooking();
    // A source that is there but hidden doesn't count as missing and stays silent.
    if (!PlayerOf(Name(TypeAudio::Music_Bg_GamePlay))) PlayMusicNormal(TypeAudio::Music_Bg_GamePlay);
}

void StopAllMusic() {
    for (const auto& [name, player] : *players) player->Owner().Destroy();
    players->clear();
}

void PlaySoundCooking(const std::string& audio_name, float setTimeOff) {
    // During a tutorial the sound begins even in a pause.
    PlayMusicNormal(audio_name, TutorialManager::HasTutorial());
    CookingSound& sound = cooking.Get()[audio_name];
    const double remaining = sound.timeOff - (Clock::Real() - sound.requestedAt);
    sound.requestedAt = Clock::Real();
    if (sound.stop.IsRunning()) {
        // The running timer outlasts the new request and stays. Asked for 5 seconds and 2 seconds
        // later for 2 more, the sound has 3 left, which is enough.
        if (remaining > setTimeOff) return;
        // Lifts the limit for this one case: asked for 5 seconds and 2 seconds later for 4, the
        // sound has only 3 left, so it gets a new timer of 4.
        sound.timeOff = 0;
        sound.stop.Cancel();
    }
    // Once the timer has run out, the old length is the limit: after 4 seconds, a request for 10
    // gets 4 and one for 3 gets 3, which is the limit from then on.
    sound.timeOff = sound.timeOff > 0 ? std::min(sound.timeOff, setTimeOff) : setTimeOff;
    sound.stop = Delay(sound.timeOff, [audio_name] { StopOneMusic(audio_name); });
}

void PauseSoundCooking() {
    for (auto& [name, sound] : *cooking) {
        sound.stop.Pause();
        sound.requestedAt = 0;  // real time goes on, so the next request counts anew
    }
}

void ResumeSoundCooking() {
    for (auto& [name, sound] : *cooking) sound.stop.Resume();
}

void ResetMusicGamePlay() {
    // Only the timers end here. A sound that still plays goes on until something else stops it.
    for (auto& [name, sound] : *cooking) sound.stop.Cancel();
    cooking->clear();
}

}  // namespace AudioManager
