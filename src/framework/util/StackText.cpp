/*
 * Lists the calls that led here as short names, by walking the return addresses on the stack and
 * looking up their symbols.
 */
#include "framework/util/StackText.h"

#include <dlfcn.h>
#include <execinfo.h>

#include "engine/base/TypeName.h"

namespace Korvane::Utilities {

/// "PopupManager.Open" for "Korvane.PopupManager.Open(int)".
static std::string ShortName(std::string name) {
    name.resize(std::min(name.size(), name.find_first_of("([")));
    const std::size_t last = name.rfind('.');
    // In "Korvane.PopupManager.Open" the dots are at 7 and 20, so the result starts at 8. With
    // fewer than two dots the name stays whole.
    const std::size_t beforeLast =
        last == 0 || last == std::string::npos ? std::string::npos : name.rfind('.', last - 1);
    return beforeLast == std::string::npos ? name : name.substr(beforeLast + 1);
}

[[gnu::noinline]] std::string BreakStackTrace(int start, int count) {
    std::array<void*, 100> calls;
    const auto end = calls.begin() + backtrace(calls.data(), static_cast<int>(calls.size()));
    // How many calls of its own come first depends on the build.
    auto caller = std::find(calls.begin(), end, __builtin_return_address(0));
    std::string text;
    int written = 0;
    // `start` is cut to what is left, so a large one gives the "null stack trace" text. It counts
    // nameless calls too, whereas `count` counts only those written.
    for (caller += std::min<std::ptrdiff_t>(start, end - caller); caller != end; ++caller) {
        Dl_info call;
        if (count > 0 && written == count) break;
        if (!dladdr(*caller, &call) || !call.dli_sname) continue;
        text += ShortName(ReadableName(call.dli_sname)) + ", ";
        ++written;
    }
    return text.empty() ? "null stack trace" : text;
}

}  // namespace Korvane::Utilities
