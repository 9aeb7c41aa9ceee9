#pragma once

#include <string>

#include "packer/sounds/Samples.h"

namespace packer {

/// How a customer sounds: three syllables without words.
struct Speaker {
    float pitch = 200;          ///< in Hz
    std::string vowels = "ae";  ///< each syllable goes from the one to the other
    float speed = 1;
};

enum class Mood { Greeting, Happy, Anxious, Angry };

/// Throws for an unknown vowel.
Samples Speak(const Speaker& speaker, Mood mood);

}  // namespace packer
