#include "base/Random.h"

#include <algorithm>
#include <cmath>

#include "base/Static.h"

namespace engine {

// With 64 random bits the remainder is even to one part in four billion.
std::size_t RandomSource::Below(std::size_t end) { return engine() % end; }

int RandomSource::Range(int lo, int hi) {
    const auto [least, most] = std::minmax({std::int64_t{lo}, std::int64_t{hi}});
    return static_cast<int>(least + static_cast<std::int64_t>(Below(static_cast<std::size_t>(most - least + 1))));
}

float RandomSource::Range(float lo, float hi) { return std::lerp(lo, hi, Unit()); }

float RandomSource::Unit() {
    constexpr int bits = 24;  // as many as a float holds
    return static_cast<float>(engine() >> (64 - bits)) / ((1 << bits) - 1);
}

static Static<RandomSource> shared{1u};

RandomSource& Random::Source() { return shared; }
void Random::Seed(std::uint64_t seed) { shared = RandomSource(seed); }

}  // namespace engine
