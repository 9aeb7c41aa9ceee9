#include "content/pictures/Md5Utils.h"

#include "engine/base/Text.h"
#include "engine/crypto/Crypto.h"

namespace Md5Utils {

std::string CreateMD5Hash(const std::string& input) {
    std::string ascii;
    for (const char32_t letter : ToCodePoints(input)) {
        if (letter > 0xffff) ascii += '?';  // counts as two
        ascii += letter < 0x80 ? static_cast<char>(letter) : '?';
    }
    return Md5Hex(AsBytes(ascii));
}

}  // namespace Md5Utils
