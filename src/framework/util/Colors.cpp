#include "framework/util/Colors.h"

#include "engine/base/Error.h"
#include "engine/base/Text.h"

namespace Korvane::Utilities {

Color HexToColor(const std::string& hex) {
    std::string digits = Replace(hex, "0x|#", "");
    if (digits.size() != 8) digits = digits.substr(0, 6);
    Color color;
    if (!Color::Parse("#" + digits, color)) throw Error("\"" + hex + "\" is no colour");
    return color;
}

}  // namespace Korvane::Utilities
