#pragma once

#include "engine/scene/JsonField.h"
#include "framework/core/SingletonPersistentStatic.h"

namespace Korvane {

/// A small table of texts that stands in a layout, with a column for each language. What players read mostly comes from
/// I18nManager.
class TextMan final : public SingletonPersistentStatic<TextMan> {
public:
    /// The column.
    inline static Static<int> LangIndex;

    /// Throws when the table lacks the text.
    static std::string Get(const std::string& id);

private:
    struct Text {
        std::string id;
        std::vector<std::string> texts;  // by column
        void Fields(auto& f) { f("id", id)("texts", texts); }
    };
    Field<std::vector<Text>> texts{this, "texts"};
};

}  // namespace Korvane
