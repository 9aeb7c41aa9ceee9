#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/Records.h"
#include "framework/util/Colors.h"

// Lists, pairs and colours as configuration files hold them.

struct IntArray {
    std::vector<int> items;
    void Fields(auto& f) { f("items", items); }
};

struct StringArray {
    std::vector<std::string> items;
    void Fields(auto& f) { f("items", items); }
};

struct IntInt {
    int value_1 = 0, value_2 = 0;
    void Fields(auto& f) { f("value_1", value_1)("value_2", value_2); }
};

struct IntFloat {
    int value_1 = 0;
    float value_2 = 0;
    void Fields(auto& f) { f("value_1", value_1)("value_2", value_2); }
};

struct StringFloat {
    std::string s;
    float f = 0;
    void Fields(auto& fields) { fields("s", s)("f", f); }
};

struct IntColor32 {
    int value_1 = 0;
    Color value_2;
    void Fields(auto& f) { f("value_1", value_1)("value_2", value_2); }
};

/// A colour that people write as "#FF9200".
struct ColorAsString {
    std::string code;

    /// Throws when the code is no colour.
    const Color& Value() const {
        if (!value) value = Utilities::HexToColor(code);
        return *value;
    }
    void Fields(auto& f) { f("code", code); }

    mutable std::optional<Color> value{};  ///< once it was asked for
};

struct FloatColor32AsString {
    float value_1 = 0;
    ColorAsString value_2;
    void Fields(auto& f) { f("value_1", value_1)("value_2", value_2); }
};
