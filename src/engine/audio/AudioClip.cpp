#include "audio/AudioClip.h"

#include <SDL_mixer.h>

#include "audio/Speaker.h"
#include "base/Log.h"

namespace engine {

AudioClipPtr AudioClip::FromBytes(std::string name, std::span<const std::uint8_t> bytes) {
    Speaker::Open();
    SDL_RWops* source = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
    SamplesPtr samples(source ? Mix_LoadWAV_RW(source, 1) : nullptr, Mix_FreeChunk);
    if (!samples) {
        Log::Warning("The sound \"" + name + "\" can't be played: " + SDL_GetError());
        return nullptr;
    }
    return AudioClipPtr(new AudioClip(std::move(name), std::move(samples)));
}

AudioClip::AudioClip(std::string clipName, SamplesPtr own)
    : name(std::move(clipName)), samples(std::move(own)), length(samples->alen / Speaker::BytesPerSecond()) {}

}  // namespace engine
