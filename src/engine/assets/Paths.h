#pragma once

#include <filesystem>
#include <string_view>

namespace engine {

/// Where files lie, and how a path that comes from data is kept inside its folder.
namespace Paths {

using Path = std::filesystem::path;

/// What the player's program stores and downloads. Throws while the App has no such folder.
const Path& Persistent();
/// The installed content.
const Path& Application();
/// Called by the App when it starts.
void Set(Path persistent, Path application);

/// The file that an address means: `file://<path>`, `jar:file://<Application()>!/assets/<rest>` (which lies in the
/// folder "assets" of the installed content) or a plain path.
Path Resolve(std::string_view address);

/// `folder / relative`. Throws if that leaves the folder or leads over a link, so every path made from downloaded data
/// or from what another player wrote goes through here.
Path Inside(const Path& folder, const Path& relative);

}  // namespace Paths

}  // namespace engine
