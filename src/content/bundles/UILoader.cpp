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
    const AssetModel model{.local_path = fileName,
                           .download_path = download ? download->save_path + "/" + fileName : ""};
    Bundle::OpenAsync(AssetBundleSupport::GetReadPath(model, AssetBundleDefine::KEY_BUNDLE_UI),
                      [](const BundlePtr& bundle) {
                          if (!bundle) return;
                          ListSpriteMap->clear();
                          for (const auto& atlas : bundle->All<SpriteAtlas>())
                              for (const std::string& name : atlas->Names())
                                  ListSpriteMap->emplace(name, atlas->Get(name));
                          for (const SpritePtr& sprite : bundle->All<Sprite>())
                              ListSpriteMap->emplace(sprite->name, sprite);
                          for (const std::string& name : bundle->Names())
                              if (auto skeleton = bundle->Get<Skeleton>(name)) ListSpineMap->emplace(name, skeleton);
                      });
}

void UILoader::OnStart() {
    const auto& sprites = *ListUILoader::ListSpriteMap;
    if (const auto found = sprites.find(imageName); imgButton && found != sprites.end())
        imgButton->sprite = found->second;
    const auto& skeletons = *ListUILoader::ListSpineMap;
    if (const auto found = skeletons.find(spineName); spineIcon && found != skeletons.end())
        spineIcon->SetSkeleton(found->second);
}
