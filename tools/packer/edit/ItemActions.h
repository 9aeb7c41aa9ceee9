#pragma once

#include <span>
#include <string_view>

#include "packer/edit/EditValues.h"
#include "simulation/kitchen/ItemComponents.h"

namespace packer {

/// What can be done to a file "Items". Values name its items: "componentBase=donutBox".
struct ItemAction {
    std::string_view name;
    void (*run)(ItemsFile& file, const EditValues& values);
};
std::span<const ItemAction> ItemActions();

}  // namespace packer
