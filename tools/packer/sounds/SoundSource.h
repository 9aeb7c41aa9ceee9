#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "packer/sounds/Instrument.h"
#include "packer/sounds/Noise.h"
#include "packer/sounds/Speech.h"
#include "packer/sounds/Tune.h"

namespace engine {
class JsonValue;
}

namespace packer {

class Faults;
class SourceObject;
struct Place;

/// One of the things that are heard together: a tune played by an instrument or by bursts of noise, one long noise,
/// what somebody says, or many who talk.
struct Voice {
    const Instrument* instrument = nullptr;
    std::vector<Note> tune;
    Noise noise;
    float seconds = 0;         ///< of the noise or the murmur
    std::optional<Mood> mood;  ///< of the speaker
    Speaker speaker;
    Murmur murmur;
    float at = 0;  ///< when it begins
    float volume = 1;
    float glide = 0;
};

/// The recipe of a sound.
struct SoundSource {
    float tempo = 120;  ///< quarter notes a minute
    float volume = 1;
    bool loop = false;
    bool music = false;    ///< follows the player's volume for music, not that for sounds
    bool inPause = false;  ///< may begin while the game's sounds are paused
    std::vector<Voice> voices;
};

/// Takes "pitch", "vowels" and "speed".
void ReadSpeaker(SourceObject& source, const Place& place, Speaker& speaker);
/// By name. How they are written stands in SoundReader.cpp.
std::map<std::string, SoundSource> ReadSounds(const engine::JsonValue& source, const std::string& file, Faults& faults);

Samples Play(const SoundSource& sound);

}  // namespace packer
