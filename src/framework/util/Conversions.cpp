#include "framework/util/Conversions.h"

#include <bit>
#include <iterator>
#include <sstream>

namespace Korvane::Utilities {

Bytes StringToBytes(std::string_view s) { return {s.begin(), s.end()}; }

std::string BytesToString(ByteView arr) { return std::string(AsText(arr)); }

std::vector<float> BytesToFloats(ByteView array) {
    std::vector<float> floats;
    for (; array.size() >= 4; array = array.subspan(4)) {
        std::uint32_t bits = 0;
        for (const std::uint8_t byte : array.first(4)) bits = bits << 8 | byte;
        floats.push_back(std::bit_cast<float>(bits));
    }
    return floats;
}

Bytes ReadAllBytes(std::istream& reader) { return {std::istreambuf_iterator(reader), {}}; }

std::istringstream GenerateStreamFromString(const std::string& s) { return std::istringstream(s); }

}  // namespace Korvane::Utilities
