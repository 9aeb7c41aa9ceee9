/*
 * Builds notes by adding one sine per partial to the samples, and holds the fixed table of
 * instruments. Play describes frequency and loudness over time in a function, which AddTone
 * follows. A partial either lasts as long as the note or dies away at its own pace.
 */
#include "packer/sounds/Instrument.h"

#include <algorithm>
#include <cmath>

namespace packer {

void Instrument::Play(Samples& to, float frequency, float at, float seconds, float volume, float glide) const {
    for (const Partial& partial : partials) {
        // Unused places of the array have volume 0, so the first of them ends the list.
        if (partial.volume == 0) break;
        const bool lasts = partial.fade == 0;
        // A fading partial ignores the note's length: with a fade of 1.2 it sounds for 1.8
        // seconds, even in a short note.
        const float whole = lasts ? seconds + release : partial.fade * 1.5f;
        AddTone(to, at, whole, [&](float time) {
            // AddTone also asks for a moment just past the end, hence the limits on all these
            // values.
            const float rise = std::min(time / attack, 1.0f);
            // At 1.5 times the fade, exp(-7.5) is left, and the last hundredth of a second takes
            // that to 0 without a click.
            const float fall = lasts ? std::clamp((whole - time) / release, 0.0f, 1.0f)
                                     : std::exp(-5 * time / partial.fade) * std::min((whole - time) / 0.01f, 1.0f);
            // A glide of 12 doubles the frequency by the end of the note, then holds it while the
            // release runs.
            const float bend = glide == 0 ? 1 : std::exp2(glide / 12 * std::min(time / seconds, 1.0f));
            return ToneMoment{frequency * partial.ratio * bend, volume * partial.volume * rise * std::max(fall, 0.0f)};
        });
    }
}

std::span<const Instrument> Instruments() {
    static constexpr std::array all{
        Instrument{"bell", 0.002f, 0.1f, {{{1, 1, 1.2f}, {2, 0.4f, 0.8f}, {2.76f, 0.35f, 0.5f}, {5.4f, 0.2f, 0.3f}}}},
        Instrument{
            "coin", 0.001f, 0.1f, {{{1, 1, 0.5f}, {2.42f, 0.5f, 0.3f}, {4.1f, 0.3f, 0.15f}, {6.3f, 0.1f, 0.08f}}}},
        Instrument{"marimba", 0.002f, 0.1f, {{{1, 1, 0.6f}, {3.93f, 0.25f, 0.15f}, {9.2f, 0.08f, 0.05f}}}},
        Instrument{"wood", 0.001f, 0.05f, {{{1, 1, 0.07f}, {2.4f, 0.35f, 0.035f}, {4.3f, 0.15f, 0.015f}}}},
        Instrument{"drop", 0.004f, 0.05f, {{{1, 1, 0.2f}, {2, 0.12f, 0.1f}}}},
        Instrument{"pluck",
                   0.002f,
                   0.1f,
                   {{{1, 1, 1.1f}, {2, 0.5f, 0.8f}, {3, 0.33f, 0.55f}, {4, 0.2f, 0.4f}, {5, 0.12f, 0.3f}}}},
        Instrument{"bass", 0.006f, 0.1f, {{{1, 1, 1.2f}, {2, 0.45f, 0.7f}, {3, 0.15f, 0.3f}}}},
        Instrument{"flute", 0.04f, 0.12f, {{{1, 1, 0}, {2, 0.2f, 0}, {3, 0.06f, 0}}}},
        Instrument{"horn", 0.03f, 0.15f, {{{1, 1, 0}, {2, 0.6f, 0}, {3, 0.35f, 0}, {4, 0.18f, 0}, {5, 0.08f, 0}}}},
        Instrument{"organ", 0.02f, 0.08f, {{{1, 1, 0}, {2, 0.5f, 0}, {4, 0.25f, 0}}}},
    };
    // The array is static, so pointers to its instruments stay valid.
    return all;
}

}  // namespace packer
