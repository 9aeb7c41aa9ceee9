#pragma once

#include <algorithm>
#include <limits>

/// How fast one animation of a skeleton plays, and how long it lasts then.
class SpineTimescaleDuration {
public:
    SpineTimescaleDuration() = default;
    explicit SpineTimescaleDuration(float length) : originalDuration(length) {}

    float Timescale() const { return timescale; }
    void SetTimescale(float to) { timescale = std::max(to, 0.0f); }

    float OriginalDuration() const { return originalDuration; }
    /// An animation that stands still never ends.
    float Duration() const { return timescale > 0 ? originalDuration / timescale : std::numeric_limits<float>::max(); }

private:
    float timescale = 1;
    float originalDuration = 0;
};
