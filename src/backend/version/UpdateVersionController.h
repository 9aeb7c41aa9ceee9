#pragma once

#include <string>

#include "engine/base/Static.h"

/// The newest version of the game, as a file says that comes with the downloaded design tables.
struct UpdateVersionConfigure {
    std::string version = "1.0";
    std::string content = "New version";  ///< what the players read about it
    std::string force_update = "NO";      ///< "YES": no older one goes on

    void Fields(auto& f) { f("version", version)("content", content)("force_update", force_update); }
};

/// Knows which version of the game the players need.
namespace UpdateVersionController {

/// As it was read last.
inline Static<UpdateVersionConfigure> UpdateConfigure;

/// Opens the update popup and answers true when this version is too old.
bool NeedUpdateVersion();

}  // namespace UpdateVersionController
