#pragma once

#include <functional>
#include <string>

#include "engine/draw/Sprite.h"
#include "engine/storage/Files.h"

namespace engine {
class Component;
}

/// Pictures from addresses that players and servers give, and the files in which they are kept.
namespace IOUtils {

using OnSprite = std::function<void(const SpritePtr&)>;

/// Where the pictures of players lie.
Files::Path USER_PROFILE_AVATAR();

/// Gives the picture of an address, from the file if there is one, inside the call. Otherwise `runner` fetches it and
/// the file is made. What can't be fetched, is no picture or is too large is never given.
void LoadPicture(Component& runner, const std::string& url, const Files::Path& file, OnSprite onLoaded);

/// The same without a look at the file, which it replaces.
void DownloadPicture(Component& runner, const std::string& url, const Files::Path& file, OnSprite onLoaded);

/// Deletes the files that were made four or more days ago.
void ClearCacheFiles(const Files::Path& folder);

}  // namespace IOUtils
