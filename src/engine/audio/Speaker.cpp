#include "audio/Speaker.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <cmath>

#include "audio/AudioClip.h"
#include "base/Log.h"
#include "scene/App.h"

namespace engine::Speaker {

/// The rate is that of the packaged sounds, since it takes long to convert minutes of music to another one.
static constexpr int Rate = 22050, Channels = 2, BytesPerSample = 2;

static bool OpenWith(const char* driver) {
    // A short buffer, so that a tap is heard at once.
    constexpr int bufferedSamples = 512;
    SDL_SetHint(SDL_HINT_AUDIODRIVER, driver);
    if (Mix_OpenAudioDevice(Rate, AUDIO_S16SYS, Channels, bufferedSamples, nullptr, 0) != 0) {
        SDL_QuitSubSystem(SDL_INIT_AUDIO);  // or the next attempt would stay with this driver
        return false;
    }
    Mix_AllocateChannels(Voices);
    return true;
}

void Open() {
    // It stays open for the life of the process: clips are kept in its format.
    [[maybe_unused]] static const bool open = [] {
        // SDL would turn a request to end into an event; without a window nobody takes it.
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
        const bool audible = App::Config().output == AppConfig::Output::Window;
        if (audible && OpenWith(nullptr)) return true;
        if (audible) Log::Warning("There is no sound on this machine");
        return OpenWith("dummy");
    }();
}

double BytesPerSecond() { return Rate * Channels * BytesPerSample; }

void Start(int voice, const AudioClip& clip, bool loop, float volume) {
    SetVolume(voice, volume);
    Mix_PlayChannel(voice, clip.Samples(), loop ? -1 : 0);
}

void Stop(int voice) { Mix_HaltChannel(voice); }
void Pause(int voice) { Mix_Pause(voice); }
void Resume(int voice) { Mix_Resume(voice); }

void SetVolume(int voice, float volume) {
    const float share = std::clamp(std::isnan(volume) ? 0 : volume, 0.0f, 1.0f);
    Mix_Volume(voice, static_cast<int>(std::lround(share * MIX_MAX_VOLUME)));
}

void Mute(bool muted) { Mix_MasterVolume(muted ? 0 : MIX_MAX_VOLUME); }

}  // namespace engine::Speaker
