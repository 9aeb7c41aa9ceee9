/*
 * Ties three buttons and a slider to one volume, of the music or the sounds. They all go through
 * SetVolume, which limits, stores and shows it; no copy is kept here, as Volume reads it back from
 * APIManager.
 */
#include "level_ui/popups/VolumeControl.h"

#include "content/audio/AudioManager.h"
#include "simulation/bridge/APIManager.h"

ENGINE_COMPONENT(VolumeControl);

void VolumeControl::OnEnable() {
    const auto wire = [this](Button& button, auto next) {
        button.Clicked.Set(this, [this, next] {
            const auto click = [] { APIManager::PlaySound(TypeAudio::Sound_Click_Button); };
            // Off the map the click comes before the change and still has the old loudness.
            if (!isOnMap) click();
            SetVolume(next(Volume()));
            if (isOnMap) click();
        });
    };
    // Turning it on again gives full volume, not the former one: 0.4 becomes 0, then 1.
    wire(*mute, [](float volume) { return volume == 0 ? 1.0f : 0.0f; });
    wire(*minus, [](float volume) { return volume - 0.1f; });
    wire(*plus, [](float volume) { return volume + 0.1f; });
    slider->Changed.Set(this, &VolumeControl::SetVolume);
    SetVolume(Volume());
}

float VolumeControl::Volume() const { return isMusic ? APIManager::MusicVolume() : APIManager::SoundVolume(); }

void VolumeControl::SetVolume(float to) {
    // Steps may pass the ends: 0.95 and a step up give 1.
    const float volume = Clamp01(to);
    isMusic ? APIManager::SetMusicVolume(volume) : APIManager::SetSoundVolume(volume);
    if (isMusic && isOnMap)
        volume > 0 ? AudioManager::PlayMusicRealtime(volume) : AudioManager::StopMusicSingle(TypeAudio::Music_Map);
    iconOff->SetActive(volume == 0);
    slider->SetValue(volume);
}
