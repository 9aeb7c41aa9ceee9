/*
 * Splits words like "s=2" into names and values, and notes each name that an action asks for.
 * CheckUsed compares the two, so it makes sense only after the action has run.
 */
#include "packer/edit/EditValues.h"

#include "engine/base/Error.h"
#include "engine/base/Nearest.h"
#include "engine/scene/FieldText.h"

namespace packer {

using engine::Error;

EditValues::EditValues(const std::vector<std::string>& words) {
    for (const std::string& word : words) {
        // Splits at the first "=", so "a=b=c" gives "a" the value "b=c". Of a name given twice the
        // last value stays.
        const std::size_t end = word.find('=');
        if (end == word.npos) throw Error("\"" + word + "\" has no =");
        values[word.substr(0, end)] = word.substr(end + 1);
    }
}

std::string EditValues::Text(const std::string& name, const std::string& byDefault) const {
    // Noted even when absent, so that CheckUsed can suggest it. This is why the set is mutable.
    asked.insert(name);
    const auto found = values.find(name);
    return found == values.end() ? byDefault : found->second;
}

std::string EditValues::Text(const std::string& name) const {
    const std::string text = Text(name, "");
    // "item=" without a value counts as missing too.
    if (text.empty()) throw Error(name + "=… is missing");
    return text;
}

int EditValues::Number(const std::string& name, int byDefault) const {
    const std::string text = Text(name, "");
    int number = byDefault;
    // An empty value leaves the default, just like an absent one.
    if (!text.empty()) engine::FieldText<int>::Read(text, number);
    return number;
}

void EditValues::CheckUsed() const {
    const std::vector<std::string_view> known(asked.begin(), asked.end());
    for (const auto& [name, value] : values)
        if (!asked.contains(name)) throw Error("\"" + name + "\" says nothing here" + engine::DidYouMean(name, known));
}

}  // namespace packer
