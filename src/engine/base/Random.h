#pragma once

#include <cstddef>
#include <cstdint>
#include <random>
#include <utility>

namespace engine {

/// Random numbers of their own course: one seed gives the same numbers on every machine. Most code takes those of
/// `Random`, which everybody shares.
class RandomSource {
public:
    explicit RandomSource(std::uint64_t seed) : engine(seed) {}

    /// Both ends can come, in any order.
    int Range(int lo, int hi);
    float Range(float lo, float hi);
    /// From 0 to 1, both included.
    float Unit();

    template <class List>
    void Shuffle(List& list) {
        using std::swap;
        for (std::size_t left = std::size(list); left > 1; --left) swap(list[left - 1], list[Below(left)]);
    }

private:
    std::size_t Below(std::size_t end);

    std::mt19937_64 engine;  // the standard's distributions differ between machines, its engines don't
};

/// The random numbers of the game. The App seeds them, so one seed gives one course of the game.
namespace Random {

RandomSource& Source();
void Seed(std::uint64_t seed);

inline int Range(int lo, int hi) { return Source().Range(lo, hi); }
inline float Range(float lo, float hi) { return Source().Range(lo, hi); }
inline float Unit() { return Source().Unit(); }
template <class List>
void Shuffle(List& list) {
    Source().Shuffle(list);
}

}  // namespace Random

}  // namespace engine
