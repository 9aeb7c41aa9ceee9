/*
 * Finds an action by name among those for items and those for menus, and runs it on the file. The
 * table that has the name decides which record the file is read as.
 */
#include "packer/edit/EditCommand.h"

#include "engine/base/Nearest.h"
#include "packer/edit/DataFile.h"
#include "packer/edit/EditActions.h"

namespace packer {

/// Runs the action on the file's record.
template <class Record>
static void Run(const std::filesystem::path& path, void (*action)(Record&, const EditValues&),
                const std::vector<std::string>& words) {
    const DataFile file(path);
    auto record = file.Read<Record>();
    const EditValues values(words);
    action(record, values);
    // Only after the action is it known which values it asked for, and a misspelt one must stop
    // everything before the file is written.
    values.CheckUsed();
    file.Write(record);
}

void Edit(const std::filesystem::path& file, const std::string& action, const std::vector<std::string>& values) {
    std::vector<std::string_view> names;
    for (const ItemAction& each : ItemActions()) names.push_back(each.name);
    for (const MenuAction& each : MenuActions()) names.push_back(each.name);
    // The names of both tables stand in one list, items first. With 17 item actions, index 18 is
    // the menu action 1.
    const std::size_t index = engine::FindName(action, names), itemActions = ItemActions().size();
    if (index < itemActions)
        Run(file, ItemActions()[index].run, values);
    else
        Run(file, MenuActions()[index - itemActions].run, values);
}

}  // namespace packer
