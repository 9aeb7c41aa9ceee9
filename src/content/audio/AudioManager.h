#pragma once

#include <string>

#include "framework/core/Singleton.h"

/// Plays every sound and tune of the game by the name of its clip.
class AudioManager final : public SingletonPersistent<AudioManager> {
public:
    // The sounds of the interface. Silence while there is no manager.
    static void PlaySoundBtn() { PlaySound("Sound_Click_Button"); }
    static void PlaySoundOpenPopup() { PlaySound("Open_Popup"); }
    static void PlaySoundClosePopup() { PlaySound("Close_Popup"); }

    void PlayMusicNormal(const std::string& audio_name);

private:
    static void PlaySound(const char* audio_name) {
        if (const auto manager = Instance()) manager->PlayMusicNormal(audio_name);
    }
};
