#include "data/account/TypedText.h"

#include "engine/base/Text.h"

namespace GameUtils {

std::string RemoveEmoji(const std::string& text) {
    // Everything above U+FFFF goes, rare Chinese characters included; U+20E3 is the frame of
    // keycap emoji.
    return Replace(text, R"([\p{C}\p{So}\x{20E3}\x{10000}-\x{10FFFF}])", "");
}

}  // namespace GameUtils
