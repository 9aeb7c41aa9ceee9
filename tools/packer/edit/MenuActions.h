#pragma once

#include <filesystem>
#include <span>

#include "packer/edit/EditValues.h"
#include "simulation/restaurant/GameplayConfigs.h"

namespace packer {

/// What can be done to a file "GameplayConfigs".
struct MenuAction {
    std::string_view name;
    void (*run)(GameplayConfig& config, const EditValues& values);
};
std::span<const MenuAction> MenuActions();

GameplayConfig ReadGameplayConfig(const std::filesystem::path& file);

}  // namespace packer
