/*
 * Fetches three shared atlases by fixed names through the bundle loader, under the key of the UI
 * bundle. Load hands the caller's callback on, and SpriteOf builds on it to return a single
 * picture directly. The loader must exist before any of these functions is called.
 */
#include "content/bundles/ResourceManager.h"

#include "content/bundles/AssetBundleLoader.h"
#include "content/download/AssetBundleDefine.h"

namespace ResourceManager {

static constexpr const char *common = "commonAtlas", *teams = "socialAvatarAtlas", *users = "userAvatarAtlas";

static void Load(const char* atlas, const OnAtlas& onLoaded) {
    AssetBundleLoader::Instance()->LoadAtlasBundle(atlas, AssetBundleDefine::KEY_BUNDLE_UI, onLoaded);
}

static SpritePtr SpriteOf(const char* atlas, const std::string& name) {
    SpritePtr sprite;
    // The lambda writes to a local by reference, which works only because the loader calls back
    // before Load returns.
    Load(atlas, [&](const auto& loaded) { sprite = loaded ? loaded->Get(name) : nullptr; });
    return sprite;
}

void LoadCommonAtlas(const OnAtlas& onLoaded) { Load(common, onLoaded); }
void LoadTeamAvatarAtlas(const OnAtlas& onLoaded) { Load(teams, onLoaded); }
void LoadUserAvatarAtlas(const OnAtlas& onLoaded) { Load(users, onLoaded); }

void LoadSpriteFromCommonAtlas(const std::string& nameSprite, const std::function<void(const SpritePtr&)>& onLoaded) {
    if (const SpritePtr sprite = SpriteOf(common, nameSprite)) onLoaded(sprite);
}
SpritePtr LoadTeamAvatarSprite(const std::string& spriteName) { return SpriteOf(teams, spriteName); }
SpritePtr LoadUserAvatarSprite(const std::string& spriteName) { return SpriteOf(users, spriteName); }

}  // namespace ResourceManager
