#include "audio/AudioClip.h"

#include <SDL_mixer.h>

#include "audio/Speaker.h"
#include "base/Log.h"

namespace engine {

AudioClipPtr AudioClip::FromBytes(std::string name, Bytes bytes) {
    auto clip = std::make_shared<AudioClip>(std::move(name), std::move(bytes));
    return clip->Samples() ? clip : nullptr;
}

Mix_Chunk* AudioClip::Samples() const {
    if (!bytes.empty()) {
        Speaker::Open();
        SDL_RWops* source = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
        samples = {Mix_LoadWAV_RW(source, 1), Mix_FreeChunk};
        if (!samples) Log::Warning("The sound \"" + name + "\" can't be played: " + SDL_GetError());
        bytes = {};
    }
    return samples.get();
}

double AudioClip::Length() const {
    const Mix_Chunk* all = Samples();
    return all ? all->alen / Speaker::BytesPerSecond() : 0;
}

}  // namespace engine
