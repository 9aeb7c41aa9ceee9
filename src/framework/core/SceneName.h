#pragma once

/// The scenes of the game.
namespace SceneName {

inline constexpr const char* SCENE_MAP = "SceneMap";
inline constexpr const char* SCENE_BLANK = "Blank";  ///< a level; its restaurant is built into it
inline constexpr const char* SCENE_DOWNLOAD_DATA = "DownloadData";

}  // namespace SceneName
