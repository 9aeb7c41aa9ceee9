#pragma once

/// An optional switch: on, off, or not set at all.
enum class BOOL_EXTRA { USELESS, TRUE, FALSE };

namespace Korvane::Utilities {

constexpr bool IsTrue(BOOL_EXTRA value) { return value == BOOL_EXTRA::TRUE; }
/// Whether it is set.
constexpr bool IsNotUseless(BOOL_EXTRA value) { return value != BOOL_EXTRA::USELESS; }

constexpr bool ToBool(int value) { return value != 0; }
constexpr int ToInt(bool value) { return value ? 1 : 0; }

}  // namespace Korvane::Utilities
