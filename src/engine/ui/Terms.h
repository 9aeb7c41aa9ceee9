#pragma once

#include <map>
#include <string>
#include <string_view>

#include "base/Event.h"
#include "base/Static.h"

namespace engine {

/// The texts of the game by term, in the player's language. They lie in "texts/<language>.json"; what a language lacks
/// is shown in English, which has all.
namespace Terms {

using Params = std::map<std::string, std::string>;

bool Known(std::string_view term);
/// The text, with each "{[NAME]}" replaced by that parameter; the term itself when it is unknown, which the log tells
/// once.
std::string Translate(std::string_view term, const Params& params = {});

/// The name of its file, such as "en".
const std::string& Language();
/// Logs an error and changes nothing when there are no such texts.
void SetLanguage(const std::string& name);
extern Static<Event<>> Changed;

}  // namespace Terms

}  // namespace engine
