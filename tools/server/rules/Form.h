#pragma once

#include <climits>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Records.h"
#include "server/rules/Refusal.h"

/// What a request brings along. Whatever is out of bounds is refused.
class Form {
public:
    static constexpr std::size_t mostBytes = 4 << 20, mostIds = 200;

    /// As it comes over the wire, "name=value&…" with escapes.
    explicit Form(std::string_view encoded);

    /// Empty when it isn't there.
    const std::string& Text(std::string_view name) const;
    bool Has(std::string_view name) const { return fields.contains(name); }
    int Number(std::string_view name, int least = 0, int most = INT_MAX) const;
    JsonValue Json(std::string_view name) const;
    /// From a JSON list of such records.
    template <class Record>
    std::vector<Record> Records(std::string_view name) const {
        const JsonValue list = Json(name);
        try {
            return FromJson<std::vector<Record>>(list);
        } catch (const Error&) {
            throw Refusal(Reason::NotUnderstood);
        }
    }
    /// From a JSON list of whole numbers or texts.
    JsonValue::List Ids(std::string_view name) const;

private:
    std::map<std::string, std::string, std::less<>> fields;
};
