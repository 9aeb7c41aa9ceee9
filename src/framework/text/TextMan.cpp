/*
 * Finds a text by its id in the instance's table and picks the column that LangIndex names,
 * throwing when either is missing.
 */
#include "framework/text/TextMan.h"

#include "framework/core/ExceptionMan.h"

namespace Korvane {

ENGINE_COMPONENT(TextMan);

using GlobalKorvanes::ExceptionMan::GetException;

std::string TextMan::Get(const std::string& id) {
    // Comes before the instance is used below.
    CheckInit();
    const std::vector<Text>& all = Instance()->texts;
    const auto found = std::ranges::find(all, id, &Text::id);
    if (found == all.end()) throw GetException({"TextMan.Data not found ID: " + id});
    // A negative index turns into a huge unsigned number here, so the one check below catches it
    // too.
    const auto column = static_cast<std::size_t>(*LangIndex);
    if (column >= found->texts.size())
        throw GetException({"LangIndex is out of index: " + std::to_string(*LangIndex), id,
                            found->texts.empty() ? "null" : found->texts.front()});
    return found->texts[column];
}

}  // namespace Korvane
