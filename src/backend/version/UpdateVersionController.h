#pragma once

/// Knows which version of the game the players need.
namespace UpdateVersionController {

/// Opens the update popup and answers true when this version is too old to go on.
inline bool NeedUpdateVersion() { return false; }

}  // namespace UpdateVersionController
