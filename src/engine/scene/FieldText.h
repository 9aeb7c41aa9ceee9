#pragma once

#include <limits>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>

#include "base/Color.h"
#include "base/EnumNames.h"
#include "base/Geometry.h"

namespace engine {

/// What stands between blanks.
std::vector<std::string_view> Words(std::string_view text);

// How attributes of layouts are written. All of these throw when the text is something else.
void ReadText(std::string_view text, bool& out);  ///< "yes" or "no"
void ReadText(std::string_view text, double& out);
void ReadNumbers(std::string_view text, std::span<float> out);  ///< as many as it holds; one stands for all
void ReadText(std::string_view text, Vec2& out);                ///< "12 -4"
void ReadText(std::string_view text, Insets& out);              ///< left, top, right, bottom
void ReadText(std::string_view text, Color& out);
inline void ReadText(std::string_view text, std::string& out) { out = text; }
/// Records and lists, written as JSON. It stands in "scene/JsonField.h".
template <class T>
void ReadRecord(std::string_view json, T& out);

void CheckRange(std::string_view text, double number, double least, double most);

/// Turns the text of an attribute into the value of a Field. Enumerations are written by name. A type with a form of
/// its own declares a `ReadText` beside itself.
template <class T>
struct FieldText {
    static void Read(std::string_view text, T& out) {
        if constexpr (std::is_arithmetic_v<T> && !std::is_same_v<T, bool>) {
            double number = 0;
            ReadText(text, number);
            CheckRange(text, number, std::numeric_limits<T>::lowest(), std::numeric_limits<T>::max());
            out = static_cast<T>(number);
        } else if constexpr (std::is_enum_v<T>) {
            out = EnumeratorOf<T>(text);
        } else if constexpr (requires { ReadText(text, out); }) {
            ReadText(text, out);
        } else {
            ReadRecord(text, out);
        }
    }
};

}  // namespace engine
