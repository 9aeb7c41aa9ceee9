/*
 * Turns the recipe of a sound into samples. The length is found first, because looped voices must
 * fill it; then each voice is added at its time. What runs past the end of a loop is folded over
 * its beginning, other sounds lose their silent end, and the loudness is set last.
 */
#include <algorithm>

#include "packer/sounds/SoundSource.h"

namespace packer {

/// How long a voice is heard, without what rings on.
static float LengthOf(const Voice& voice, float bar) {
    return voice.at + (voice.tune.empty() ? voice.seconds : LengthOf(voice.tune) * bar);
}

/// Gives the time at which the tune ends.
static float PlayTune(Samples& to, const Voice& voice, float at, float bar) {
    for (const Note& note : voice.tune) {
        const float seconds = note.bars * bar;
        // A note without frequencies only moves the time on. A burst of noise has the voice's own
        // seconds, not the note's.
        for (const float frequency : note.frequencies) {
            if (voice.instrument)
                voice.instrument->Play(to, frequency, at, seconds, voice.volume, voice.glide);
            else
                voice.noise.Play(to, at, voice.seconds, voice.volume);
        }
        at += seconds;
    }
    return at;
}

Samples Play(const SoundSource& sound) {
    // A bar has four quarter notes, so a tempo of 120 gives 2 seconds.
    const float bar = 4 * 60 / sound.tempo;
    float length = 0;
    for (const Voice& voice : sound.voices) length = std::max(length, LengthOf(voice, bar));
    Samples samples;
    for (const Voice& voice : sound.voices) {
        if (voice.mood) {
            Mix(samples, Speak(voice.speaker, *voice.mood), voice.at, voice.volume);
        } else if (voice.murmur.phrases > 0) {
            Mix(samples, voice.murmur.Play(sound.loop ? length : voice.seconds), voice.at, voice.volume);
        } else if (!voice.tune.empty()) {
            float end = PlayTune(samples, voice, voice.at, bar);
            // A little less, since the sum of many notes is never exact.
            while (sound.loop && end < length - 0.01f) end = PlayTune(samples, voice, end, bar);
        } else if (sound.loop) {
            // It ends over its own beginning.
            Noise noise = voice.noise;
            noise.attack = noise.fade = 0.1f;
            // The extra 0.1 seconds are what Wrap lays over the first 0.1, where one end fades as
            // the other swells.
            noise.Play(samples, 0, length + noise.fade, voice.volume);
        } else {
            voice.noise.Play(samples, voice.at, voice.seconds, voice.volume);
        }
    }
    // A loop keeps its exact length, even with silence at the end, or its rhythm would stumble.
    if (sound.loop && length > 0)
        Wrap(samples, SampleCount(length));
    else
        Trim(samples);
    constexpr float loudest = 0.8f;
    // Voices may add up to more than 1, so their volumes count only against each other.
    SetPeak(samples, loudest * sound.volume);
    return samples;
}

}  // namespace packer
