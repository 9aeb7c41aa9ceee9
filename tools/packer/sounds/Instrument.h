#pragma once

#include <array>
#include <span>
#include <string_view>

#include "packer/sounds/Samples.h"

namespace packer {

/// A tone of an instrument is a sum of sines, each fading in its own time.
struct Instrument {
    struct Partial {
        float ratio = 0;  ///< to the frequency of the note
        float volume = 0;
        float fade = 0;  ///< seconds until little is left of it; 0: it lasts as long as the note
    };

    std::string_view name;
    float attack, release;  ///< seconds until it is there, and until it is gone after the note
    std::array<Partial, 6> partials;

    /// `glide` is how many half tones it rises on the way.
    void Play(Samples& to, float frequency, float at, float seconds, float volume, float glide) const;
};

std::span<const Instrument> Instruments();

}  // namespace packer
