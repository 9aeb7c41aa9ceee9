#pragma once

#include <compare>
#include <concepts>
#include <cstdint>

namespace engine {

class JsonValue;

/// An amount of money, exact to six decimal places. What has more places is rounded, halves to the even neighbour; an
/// amount past nine million millions throws.
class Decimal {
public:
    Decimal() = default;
    Decimal(std::integral auto whole) : Decimal(FromWhole(whole)) {}
    explicit Decimal(double value);

    Decimal operator+(Decimal other) const;
    Decimal operator-(Decimal other) const;
    Decimal operator*(Decimal other) const;
    Decimal operator/(Decimal other) const;
    auto operator<=>(const Decimal&) const = default;

    /// What stands before the point.
    std::int64_t Whole() const;
    double ToDouble() const;

private:
    static Decimal Of(std::int64_t millionths);
    static Decimal FromWhole(std::int64_t whole);

    std::int64_t millionths = 0;
};

void ReadJson(const JsonValue& from, Decimal& to);
JsonValue WriteJson(const Decimal& from);

}  // namespace engine
