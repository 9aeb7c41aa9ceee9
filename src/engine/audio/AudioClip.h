#pragma once

#include <future>
#include <memory>
#include <string>

#include "base/Bytes.h"

struct Mix_Chunk;

namespace engine {

/// A sound in memory, ready to be played by any number of sources. It is decoded when it is first needed; one that
/// turns out to be none then is silent.
class AudioClip {
public:
    /// OGG, WAV or MP3.
    AudioClip(std::string clipName, Bytes content) : name(std::move(clipName)), bytes(std::move(content)) {}
    /// Decoded at once. None, and a warning in the log, when the bytes are no such sound.
    static std::shared_ptr<const AudioClip> FromBytes(std::string name, Bytes bytes);

    const std::string& Name() const { return name; }
    double Length() const;  ///< in seconds
    /// Whether it can be played without a wait. A long one is decoded on another thread, from the first call on.
    bool IsReady() const;
    /// None when there is nothing to hear.
    Mix_Chunk* Samples() const;

private:
    /// None, with the reason, when the bytes are no sound.
    struct Decoded {
        std::unique_ptr<Mix_Chunk, void (*)(Mix_Chunk*)> samples{nullptr, nullptr};
        std::string error{};
    };
    static Decoded Decode(const Bytes& bytes);

    std::string name;
    mutable Bytes bytes;  // until they are decoded
    mutable std::future<Decoded> decoding;
    mutable Decoded decoded;
};
using AudioClipPtr = std::shared_ptr<const AudioClip>;

}  // namespace engine
