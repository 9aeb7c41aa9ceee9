#pragma once

#include "packer/sounds/Samples.h"

namespace packer {

/// Rushing, hissing, sizzling: noise between two frequencies.
struct Noise {
    float low = 0, high = 0;
    float crackle = 0;  ///< pops a second, over a quieter hiss
    float attack = 0.005f, fade = 0.05f;
    float glide = 0;  ///< how many half tones the band rises on the way

    void Play(Samples& to, float at, float seconds, float volume) const;
};

}  // namespace packer
