#pragma once

#include <span>
#include <string_view>

#include "packer/edit/EditValues.h"
#include "simulation/restaurant/GameplayConfigs.h"

namespace packer {

/// What can be done to a file "GameplayConfigs".
struct MenuAction {
    std::string_view name;
    void (*run)(GameplayConfig& config, const EditValues& values);
};
std::span<const MenuAction> MenuActions();

}  // namespace packer
