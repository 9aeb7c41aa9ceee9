#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Json.h"

namespace packer {

struct Place;

/// The English texts by term. That language has all of them.
class Texts {
public:
    explicit Texts(const engine::JsonValue& terms);

    /// Reports a term without a text, and one whose text has a placeholder besides the given ones.
    void Expect(const std::string& term, const Place& place, const std::vector<std::string_view>& given = {}) const;

private:
    std::map<std::string, std::string> texts;
};

}  // namespace packer
