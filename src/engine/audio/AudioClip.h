#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>

struct Mix_Chunk;

namespace engine {

/// A sound in memory, ready to be played by any number of sources.
class AudioClip {
public:
    /// OGG, WAV or MP3. None, and a warning in the log, when the bytes are no such sound.
    static std::shared_ptr<const AudioClip> FromBytes(std::string name, std::span<const std::uint8_t> bytes);

    const std::string& Name() const { return name; }
    double Length() const { return length; }  ///< in seconds
    Mix_Chunk* Samples() const { return samples.get(); }

private:
    using SamplesPtr = std::unique_ptr<Mix_Chunk, void (*)(Mix_Chunk*)>;
    AudioClip(std::string clipName, SamplesPtr own);

    std::string name;
    SamplesPtr samples;
    double length;
};
using AudioClipPtr = std::shared_ptr<const AudioClip>;

}  // namespace engine
