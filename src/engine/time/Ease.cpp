/*
 * Turns a share of time into a share of the change. PingPong folds the time first, then both ends
 * are pinned, and the other curves are found by the position of their enumerator.
 */
#include "time/Ease.h"

#include <array>
#include <cmath>
#include <numbers>

#include "scene/FieldText.h"

namespace engine {

static constexpr float Pi = std::numbers::pi_v<float>;

// The In form of each family; Out and InOut are the same curve turned round.
static float Quad(float t) { return t * t; }
static float Quart(float t) { return t * t * t * t; }
static float Back(float t) { return t * t * (2.7f * t - 1.7f); }
static float Elastic(float t) { return -std::exp2(10 * (t - 1)) * std::sin((t - 1.075f) * (2 * Pi / 0.3f)); }

float Eased(Ease ease, float t) {
    if (ease == Ease::PingPong) t = t < 0.5f ? 2 * t : 2 - 2 * t;
    // Asked this way round so that NaN gives 0 too.
    if (!(t > 0)) return 0;
    if (t >= 1) return 1;
    if (ease == Ease::Linear || ease == Ease::PingPong) return t;
    if (ease == Ease::Spring) return 1 - Quart(1 - t) * std::cos(2.5f * Pi * t);

    static constexpr std::array families{Quad, Quart, Back, Elastic};
    // From InQuad on, each family has three enumerators in the order of the array: OutBack is
    // place 7, so 7 / 3 = 2 picks Back and 7 % 3 = 1 its Out form.
    const int place = static_cast<int>(ease) - static_cast<int>(Ease::InQuad);
    const auto in = families[static_cast<std::size_t>(place / 3)];
    switch (place % 3) {
        case 0:
            return in(t);
        case 1:
            return 1 - in(1 - t);
        default:
            return t < 0.5f ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2;
    }
}

Ease EaseNamed(std::string_view name) {
    std::string joined(name);
    std::erase(joined, '-');
    Ease ease{};
    FieldText<Ease>::Read(joined, ease);
    return ease;
}

}  // namespace engine
