/*
 * Fills two static maps, pictures and skeletons by name, from one bundle that is opened
 * asynchronously, and lets widgets look up theirs. OnLoadSpriteMap has to be called early enough:
 * a UILoader looks once, in OnStart, and isn't told when the bundle comes later.
 */
#include "content/bundles/UILoader.h"

#include "content/bundles/AssetBundleSupport.h"
#include "content/download/AssetBundleDefine.h"
#include "content/download/DownloadDefine.h"
#include "engine/assets/Bundle.h"

ENGINE_COMPONENT(ListUILoader);
ENGINE_COMPONENT(UILoader);

void ListUILoader::OnLoadSpriteMap() {
    const std::string fileName = "uibuttonmap.android";
    const FileConfigure* download = DownloadDefine::ListFileConfigure->Find(AssetBundleDefine::KEY_BUNDLE_UI);
    // This bundle gets a model made by hand, so that GetReadPath can choose its copy too. The
    // downloaded one is looked for in the folder where the manifest saves the UI bundle.
    const AssetModel model{.local_path = fileName,
                           .download_path = download ? download->save_path + "/" + fileName : ""};
    const std::string path = AssetBundleSupport::GetReadPath(model, AssetBundleDefine::KEY_BUNDLE_UI);
    // The path is captured by value, since this function has returned when the callback runs.
    Bundle::OpenAsync(path, [path](const BundlePtr& bundle) {
        if (bundle)
            Take(*bundle);
        else
            Log::Error("load fail  assetPath " + path);
    });
}

void ListUILoader::Take(Bundle& bundle) {
    ListSpriteMap->clear();
    // Names in atlases go first and emplace keeps what is there, so a loose sprite of the same
    // name doesn't replace one from an atlas.
    for (const auto& atlas : bundle.All<SpriteAtlas>())
        for (const std::string& name : atlas->Names()) ListSpriteMap->emplace(name, atlas->Get(name));
    for (const SpritePtr& sprite : bundle.All<Sprite>()) ListSpriteMap->emplace(sprite->name, sprite);
    for (const std::string& name : bundle.Names())
        if (auto skeleton = bundle.Get<Skeleton>(name)) ListSpineMap->emplace(name, skeleton);
}

template <class T>
static T Find(const std::map<std::string, T>& all, const std::string& name) {
    const auto found = all.find(name);
    return found == all.end() ? nullptr : found->second;
}

SpritePtr UILoader::GetSpriteName(const std::string& imgName) { return Find(*ListUILoader::ListSpriteMap, imgName); }
SkeletonPtr UILoader::GetSkeletonDataAsset(const std::string& name) { return Find(*ListUILoader::ListSpineMap, name); }

void UILoader::OnStart() {
    // A name that isn't found leaves the widget with the picture it had.
    if (const SpritePtr sprite = GetSpriteName(imageName); imgButton && sprite) imgButton->sprite = sprite;
    if (const SkeletonPtr skeleton = GetSkeletonDataAsset(spineName); spineIcon && skeleton)
        spineIcon->SetSkeleton(skeleton);
}
