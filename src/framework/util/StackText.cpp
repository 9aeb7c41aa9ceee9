#include "framework/util/StackText.h"

#include <dlfcn.h>
#include <execinfo.h>

#include "engine/base/TypeName.h"

namespace Korvane::Utilities {

/// "PopupManager.Open" for "Korvane.PopupManager.Open(int)".
static std::string ShortName(std::string name) {
    name.resize(std::min(name.size(), name.find_first_of("([")));
    const std::size_t last = name.rfind('.');
    const std::size_t beforeLast =
        last == 0 || last == std::string::npos ? std::string::npos : name.rfind('.', last - 1);
    return beforeLast == std::string::npos ? name : name.substr(beforeLast + 1);
}

std::string BreakStackTrace(int start, int count) {
    std::array<void*, 100> calls;
    const int depth = backtrace(calls.data(), static_cast<int>(calls.size()));
    std::string text;
    for (int i = start + 1, written = 0; i < depth && (count <= 0 || written < count); ++i) {
        Dl_info call;
        if (!dladdr(calls[static_cast<std::size_t>(i)], &call) || !call.dli_sname) continue;
        text += ShortName(ReadableName(call.dli_sname)) + ", ";
        ++written;
    }
    return text.empty() ? "null stack trace" : text;
}

}  // namespace Korvane::Utilities
