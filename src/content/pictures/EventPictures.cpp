/*
 * Finds pictures by name in the event atlas, which is requested from the loader at each call.
 */
#include "content/pictures/EventPictures.h"

#include "content/bundles/AssetBundleLoader.h"
#include "content/download/AssetBundleDefine.h"

std::shared_ptr<const SpriteAtlas> EventPictures::Load() {
    std::shared_ptr<const SpriteAtlas> atlas;
    using namespace AssetBundleDefine;
    // The callback writes to a local variable, so this relies on it running before the call
    // returns.
    AssetBundleLoader::Instance()->LoadAtlasBundle(FILE_BUNDLE_EVENT, KEY_BUNDLE_UI,
                                                   [&atlas](const auto& loaded) { atlas = loaded; });
    return atlas;
}

SpritePtr EventPictures::Named(const std::string& name, const std::string& otherwise) {
    const auto atlas = Load();
    if (!atlas) return {};
    const SpritePtr found = atlas->Get(name);
    return found || otherwise.empty() ? found : atlas->Get(otherwise);
}

SpritePtr EventPictures::OfRestaurant(int restaurant) {
    // Restaurant 7 gets "bg_res7", or "bg_default" if the atlas lacks that.
    return Named("bg_res" + std::to_string(restaurant), "bg_default");
}
