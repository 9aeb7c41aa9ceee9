/*
 * Keeps an amount of money as a 64-bit count of millionths. The four operations compute in 128
 * bits, and products and quotients are rounded by `Divide`. Their results pass `Fit`, which throws
 * before anything is cut down to 64 bits.
 */
#include "base/Decimal.h"

#include <cmath>
#include <limits>

#include "base/Error.h"
#include "base/Json.h"

namespace engine {

__extension__ typedef __int128 Wide;  // holds the product of any two amounts

static constexpr std::int64_t one = 1'000'000;

template <class Number>
static std::int64_t Fit(Number millionths) {
    constexpr auto most = static_cast<Number>(std::numeric_limits<std::int64_t>::max());
    // Written as a negation so that NaN fails too. As a double, the limit rounds up to 2^63, which
    // no longer fits, hence `<` and not `<=`.
    if (!(millionths < most && millionths > -most)) throw Error("an amount of money is out of range");
    return static_cast<std::int64_t>(millionths);
}

/// Halves go to the even neighbour.
static Wide Divide(Wide dividend, Wide divisor) {
    if (divisor < 0) return Divide(-dividend, -divisor);
    // Rounds down, also below zero, so the rest is never negative. For -5 / 2 that is -3 with a
    // doubled rest of 2: a tie, and as -3 is odd, the result is -2.
    const Wide down = dividend / divisor - (dividend % divisor < 0);
    const Wide twiceRest = (dividend - down * divisor) * 2;
    return down + (twiceRest > divisor || (twiceRest == divisor && down % 2 != 0));
}

Decimal::Decimal(double value) : millionths(Fit(std::nearbyint(value * one))) {}

Decimal Decimal::Of(std::int64_t millionths) {
    Decimal made;
    made.millionths = millionths;
    return made;
}

Decimal Decimal::FromWhole(std::int64_t whole) { return Of(Fit(Wide{whole} * one)); }

Decimal Decimal::operator+(Decimal other) const { return Of(Fit(Wide{millionths} + other.millionths)); }
Decimal Decimal::operator-(Decimal other) const { return Of(Fit(Wide{millionths} - other.millionths)); }
// The product counts millionths of millionths, so one factor of a million is divided out again.
Decimal Decimal::operator*(Decimal other) const { return Of(Fit(Divide(Wide{millionths} * other.millionths, one))); }

Decimal Decimal::operator/(Decimal other) const {
    if (other.millionths == 0) throw Error("an amount of money is divided by zero");
    return Of(Fit(Divide(Wide{millionths} * one, other.millionths)));
}

std::int64_t Decimal::Whole() const { return millionths / one; }
double Decimal::ToDouble() const { return static_cast<double>(millionths) / one; }

void ReadJson(const JsonValue& from, Decimal& to) {
    // Whole numbers don't pass through a double, which is exact only up to 2^53.
    to = from.Is(JsonValue::Kind::Integer) ? Decimal(from.Int64()) : Decimal(from.Number());
}
JsonValue WriteJson(const Decimal& from) { return from.ToDouble(); }

}  // namespace engine
