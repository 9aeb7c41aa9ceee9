/*
 * Finds pictures by name in the event's atlas, which is asked of the bundle loader each time;
 * without the atlas the result is null.
 */
#include "liveops/event/EventPictures.h"

#include "content/bundles/AssetBundleLoader.h"
#include "content/download/AssetBundleDefine.h"

std::shared_ptr<const SpriteAtlas> EventPictures::Load() {
    std::shared_ptr<const SpriteAtlas> atlas;
    // The callback writes to a local variable, so it has to run before this call returns.
    AssetBundleLoader::Instance()->LoadAtlasBundle("iconEvent", AssetBundleDefine::KEY_UI_EVENT,
                                                   [&atlas](const auto& loaded) { atlas = loaded; });
    return atlas;
}

SpritePtr EventPictures::Named(const std::string& name) {
    const auto atlas = Load();
    return atlas ? atlas->Get(name) : nullptr;
}

SpritePtr EventPictures::OfRestaurant(int restaurant) {
    const SpritePtr own = Named("bg_res" + std::to_string(restaurant));
    // Restaurant 5 gets "bg_res5" if the atlas has it, and "bg_default" otherwise.
    return own ? own : Named("bg_default");
}
