#pragma once

#include <string>
#include <string_view>

#include "packer/sounds/Samples.h"

namespace packer {

/// How a customer sounds: three syllables without words.
struct Speaker {
    float pitch = 200;          ///< in Hz
    std::string vowels = "ae";  ///< each syllable goes from the one to the other
    float speed = 1;
};

enum class Mood { Greeting, Happy, Anxious, Angry };

/// Throws unless they are two that a speaker knows.
void CheckVowels(std::string_view vowels);

Samples Speak(const Speaker& speaker, Mood mood);

/// A room full of guests who talk, too far away to be told apart.
struct Murmur {
    float phrases = 0;  ///< that begin in a second
    float pitch = 160;  ///< in Hz, around which their voices lie

    Samples Play(float seconds) const;
};

}  // namespace packer
