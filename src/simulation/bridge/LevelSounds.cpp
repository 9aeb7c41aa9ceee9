/*
 * Decides which sounds of a level reach AudioManager, and when. Effects need a started level,
 * while the background music follows two flags that IsActiveBackgroudMusic moves through start,
 * pause and resume. StopBackgroudMusic resets those flags for the next level. The voice counters
 * are not reset with them, so the turn of the lines carries on from level to level.
 */
#include <algorithm>
#include <array>

#include "content/audio/AudioConstant.h"
#include "content/audio/AudioManager.h"
#include "data/level/LevelState.h"
#include "devtools/debug/DebugGo.h"
#include "engine/base/EnumNames.h"
#include "engine/time/Tween.h"
#include "framework/core/ExceptionMan.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/restaurant/ConfigsManager.h"

// Sounds and music of a level. A developer's run is silent.

using namespace GlobalKorvanes;

namespace APIManager {

/// The music of the level: it has started, and it waits.
struct LevelMusic {
    // `isPaused` is set only while `isPlayed` is, and both are cleared together.
    bool isPlayed = false, isPaused = false;
};
static Static<LevelMusic> music;
static constexpr std::array levelTunes{TypeAudio::Music_Bg_GamePlay, TypeAudio::RestAmbience};

/// How often each voice has been heard: of women and men, angry and happy.
static Static<std::array<std::array<std::size_t, 2>, 2>> voices;

/// Now, or later whatever the level does meanwhile.
static void After(float delay, std::function<void()> call) {
    if (delay > 0)
        Delay(delay, std::move(call));
    else
        call();
}

void PlaySound(TypeAudio type, bool force) {
    // `force` lifts the need for a started level, but a debug run stays silent even then.
    if ((levelState->LevelStarted || force) && !DebugGo::IsInstanced()) AudioManager::PlayMusicNormal(type);
}

void PlaySound(const std::string& name, float playTime, float delay) {
    // Checked when the call is made, not when the delay is over: a sound that already waits is
    // still played after the level has ended.
    if (!levelState->LevelStarted || name.empty() || DebugGo::IsInstanced()) return;
    After(delay, [name, playTime] {
        if (playTime > 0)
            AudioManager::PlaySoundCooking(name, playTime);
        else
            AudioManager::PlayMusicNormal(name);
    });
}

void PlaySound_TapFood(const std::string& code, float delay) {
    // Here PlaySound checks the level after the delay, so a tap whose time comes after the end of
    // the level makes no sound.
    After(delay, [code] {
        if (code.empty())
            PlaySound(TypeAudio::Sound_Tap_Food);
        else
            PlaySound(code, 0, 0);
    });
}

void PlaySoundcus(const std::string& cus, CustomerSound type) {
    // The sound's name is the customer's plus the mood: "chef" and `angry` give "chef_angry".
    PlaySound(cus + "_" + std::string(NameOf(type)), 0, 0);
}

void PlaySound(const std::string& cus, bool isHappy) {
    // Comes before the lists are searched, so a debug run doesn't throw for an unlisted customer.
    if (DebugGo::IsInstanced()) return;
    const Configs& configs = Gameplay::ConfigsManager::Instance().Main;
    const auto isListed = [&cus](const auto& names) { return std::ranges::find(names, cus) != names.end(); };
    // Men are looked up first, so a customer on both lists gets the male voice.
    const bool isMale = isListed(configs.males);
    if (!isMale && !isListed(configs.females)) throw ExceptionMan::GetException({"not found info of cus: " + cus});
    const CustomerSounds& sounds = isMale ? configs.maleSounds : configs.femaleSounds;
    const std::vector<TypeAudio>& lines = isHappy ? sounds.happies : sounds.angries;
    // The flags serve as indexes 0 and 1, and the remainder makes the lines take turns: three
    // lines play as 0, 1, 2, 0. Customers who share a voice share the counter, which also moves on
    // when PlaySound stays silent because the level hasn't started.
    if (!lines.empty()) PlaySound(lines[(*voices)[isMale][isHappy]++ % lines.size()]);
}

void StopSound(TypeAudio type) { AudioManager::StopMusicSingle(type); }

void IsActiveBackgroudMusic(bool value, bool isResumePause, bool onlyMusics) {
    if (DebugGo::IsInstanced()) return;
    const auto each = [](void (*change)(TypeAudio)) {
        for (const TypeAudio tune : levelTunes) change(tune);
    };
    // The first `true` starts the tunes and a later one only ends a pause. Repeated calls, or a
    // pause before the start, match no branch and change nothing.
    if (value && !music->isPlayed) {
        music = LevelMusic{.isPlayed = true};
        each([](TypeAudio tune) { AudioManager::PlayMusicNormal(tune); });
    } else if (value && music->isPaused) {
        music->isPaused = false;
        // With `onlyMusics` just the two level tunes resume; otherwise everything does, and only
        // then does `isResumePause` matter.
        onlyMusics ? each(AudioManager::UnPauseSingleAudio) : AudioManager::UnPauseAllMusic(isResumePause);
    } else if (!value && music->isPlayed && !music->isPaused) {
        music->isPaused = true;
        onlyMusics ? each(AudioManager::PauseMusicSingle) : AudioManager::PauseAllMusic();
    }
}

void StopBackgroudMusic() {
    // Without this reset the next level's `true` would find the music marked as played and not
    // start it.
    music = LevelMusic();
    AudioManager::StopAllMusic();
    AudioConstant::stateAudio = StateAudio::Normal;  // the level may have been left from its pause
}

void CheckAndUnpauseTutBackgroundMusic() {
    // While the level's own music isn't paused, this does nothing.
    if (music->isPaused) AudioManager::UnPauseSingleAudio(TypeAudio::Gameplay_TutorialBackground);
}

float SoundVolume() { return AudioConstant::GetVolumeSound(); }
void SetSoundVolume(float to) { AudioConstant::SetVolumeSound(to); }
float MusicVolume() { return AudioConstant::GetVolumeMusic(); }
void SetMusicVolume(float to) { AudioConstant::SetVolumeMusic(to); }

}  // namespace APIManager
