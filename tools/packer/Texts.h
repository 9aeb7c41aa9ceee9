#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Json.h"

namespace packer {

class Faults;
struct Place;

/// The English texts by term. That language has all of them.
class Texts {
public:
    explicit Texts(const engine::JsonValue& terms);

    /// Reports a term without a text, and one whose text has a placeholder besides the given ones.
    void Expect(const std::string& term, const Place& place, const std::vector<std::string_view>& given = {}) const;

    /// Reports terms of a translation that aren't here, and placeholders that only one of the two texts has.
    void CheckTranslation(const engine::JsonValue& terms, const std::string& file, Faults& faults) const;

private:
    /// Reports when there is none.
    const std::string* Find(const std::string& term, const Place& place) const;

    std::map<std::string, std::string> texts;
};

}  // namespace packer
