/*
 * Decodes a sound once and drops the encoded bytes. They move from `bytes`, by way of `decoding`
 * for long clips, into `decoded`; Samples finishes whichever step is pending and may block, while
 * IsReady only starts or checks the background work.
 */
#include "audio/AudioClip.h"

#include <SDL_mixer.h>

#include "audio/Speaker.h"
#include "base/Log.h"
#include "base/SdlThread.h"

namespace engine {

AudioClipPtr AudioClip::FromBytes(std::string name, Bytes bytes) {
    auto clip = std::make_shared<AudioClip>(std::move(name), std::move(bytes));
    return clip->Samples() ? clip : nullptr;
}

AudioClip::Decoded AudioClip::Decode(const Bytes& bytes) {
    SDL_RWops* source = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
    // The 1 makes the mixer close the source, also on failure.
    Decoded all{{Mix_LoadWAV_RW(source, 1), Mix_FreeChunk}};
    if (!all.samples) all.error = SDL_GetError();
    return all;
}

bool AudioClip::IsReady() const {
    constexpr std::size_t fewBytes = 30'000;  // some seconds, which are decoded in a millisecond
    if (bytes.size() <= fewBytes && !decoding.valid()) return true;
    if (!decoding.valid()) {
        // The mixer converts samples to the format of the open device, so it must be open before
        // decoding.
        Speaker::Open();
        decoding = std::async(std::launch::async, [all = std::exchange(bytes, {})] {
            const SdlThread thread;
            return Decode(all);
        });
    }
    return decoding.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

Mix_Chunk* AudioClip::Samples() const {
    const bool isDecoding = decoding.valid();
    if (isDecoding || !bytes.empty()) {
        Speaker::Open();
        // Taking the result invalidates the future and the bytes are gone, so later calls return
        // the same samples, or null without a second warning.
        decoded = isDecoding ? decoding.get() : Decode(std::exchange(bytes, {}));
        if (!decoded.samples) Log::Warning("The sound \"" + name + "\" can't be played: " + decoded.error);
    }
    return decoded.samples.get();
}

double AudioClip::Length() const {
    const Mix_Chunk* all = Samples();
    return all ? all->alen / Speaker::BytesPerSecond() : 0;
}

}  // namespace engine
