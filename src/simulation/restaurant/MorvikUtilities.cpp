#include "simulation/restaurant/MorvikUtilities.h"

namespace MorvikUtilities {

std::string ReadFileVersionRaw(std::string_view content) {
    const std::size_t start = content.find("fileVersion");
    if (start == std::string_view::npos) return "";
    std::size_t quote = start;  // the third one after it closes the value
    for (int i = 0; i < 3 && quote != std::string_view::npos; ++i) quote = content.find('"', quote + 1);
    return std::string(content.substr(start, quote == std::string_view::npos ? quote : quote + 1 - start));
}

}  // namespace MorvikUtilities
