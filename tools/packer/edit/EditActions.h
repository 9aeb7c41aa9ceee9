#pragma once

#include <span>
#include <string_view>

#include "packer/edit/EditValues.h"
#include "simulation/kitchen/ItemComponents.h"
#include "simulation/restaurant/GameplayConfigs.h"

namespace packer {

/// What can be done to a data file that holds such a record.
template <class Record>
struct EditAction {
    std::string_view name;
    void (*run)(Record& record, const EditValues& values);
};
using ItemAction = EditAction<ItemsFile>;
using MenuAction = EditAction<GameplayConfig>;

/// Those for a file "Items". Values name its items: "componentBase=donutBox".
std::span<const ItemAction> ItemActions();
/// Those for a file "GameplayConfigs".
std::span<const MenuAction> MenuActions();

}  // namespace packer
