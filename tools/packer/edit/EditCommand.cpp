#include "packer/edit/EditCommand.h"

#include "data/config/EncryptUtils.h"
#include "engine/base/Nearest.h"
#include "engine/base/Records.h"
#include "engine/storage/Files.h"
#include "packer/edit/ItemActions.h"
#include "packer/edit/MenuActions.h"

namespace packer {

namespace Files = engine::Files;

/// The text of a data file of the game, and how to write it back.
struct DataFileText {
    std::filesystem::path path;
    bool isEnciphered = false;
    std::string text;

    explicit DataFileText(const std::filesystem::path& file) : path(file), text(Files::ReadText(file)) {
        isEnciphered = text.find('{') == text.npos;  // plain text begins with one
        if (isEnciphered) text = EncryptUtils::DecryptStringDefault(text);
    }
    void Write(const std::string& changed) const {
        Files::WriteText(path, isEnciphered ? EncryptUtils::EncryptStringDefault(changed) : changed);
    }
};

/// Runs the action on the file's record.
template <class Record, class Action>
static void Run(const DataFileText& file, const Action& action, const std::vector<std::string>& words) {
    auto record = engine::FromJson<Record>(file.text);
    const EditValues values(words);
    action.run(record, values);
    values.CheckUsed();
    file.Write(engine::ToJson(record, file.isEnciphered ? engine::Compact : engine::Indented));
}

void Edit(const std::filesystem::path& file, const std::string& action, const std::vector<std::string>& values) {
    std::vector<std::string_view> names;
    for (const ItemAction& each : ItemActions()) names.push_back(each.name);
    for (const MenuAction& each : MenuActions()) names.push_back(each.name);
    const std::size_t index = engine::FindName(action, names), itemActions = ItemActions().size();
    const DataFileText data(file);
    if (index < itemActions)
        Run<ItemsFile>(data, ItemActions()[index], values);
    else
        Run<GameplayConfig>(data, MenuActions()[index - itemActions], values);
}

GameplayConfig ReadGameplayConfig(const std::filesystem::path& file) {
    return engine::FromJson<GameplayConfig>(DataFileText(file).text);
}

}  // namespace packer
