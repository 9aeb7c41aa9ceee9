/*
 * Strips texts down to plain letters and digits, and fills text objects with the entry that
 * TextMan has for an id.
 */
#include "framework/util/Texts.h"

#include "engine/base/Text.h"
#include "engine/ui/Text.h"
#include "framework/text/TextMan.h"

namespace Korvane::Utilities {

std::string RemoveSpecialCharacters(std::string str) { return Replace(str, "[^0-9A-Za-z]", ""); }

void SetLocalText(Text& text, const std::string& idText) { text.SetText(TextMan::Get(idText)); }

}  // namespace Korvane::Utilities
