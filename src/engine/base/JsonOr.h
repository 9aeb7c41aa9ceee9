#pragma once

#include "base/Log.h"
#include "base/Records.h"

namespace engine {

/// For a text that may be empty or damaged, as one from a save or a server: then it is `otherwise`, and the log says
/// why.
///
///     return FromJsonOr<std::vector<int>>(Settings::GetString("ids"));
template <class T>
T FromJsonOr(std::string_view text, T otherwise = {}, Log::Place place = Log::Place::current()) {
    if (!text.empty()) Fenced([&] { otherwise = FromJson<T>(text); }, place);
    return otherwise;
}

}  // namespace engine
