/*
 * Opens bundles on demand and keeps them in `loadeds` until `Unload` or `Dispose`. Direct loads
 * return the asset and set an error code. Asynchronous ones queue their callbacks by path: the
 * first in the queue starts the load, and `InvokeOnDoneList` answers the whole queue with its
 * result.
 */
#include "content/bundles/AssetBundleManager.h"

#include <algorithm>

#include "engine/assets/Resources.h"
#include "engine/storage/Files.h"
#include "framework/util/Folders.h"
#include "framework/util/LogText.h"
#include "framework/util/SafeCall.h"

namespace Korvane {

/// Under which the bundle is kept.
static std::string KeyOf(std::string path) {
    // `tolower` is undefined for negative values, which a plain `char` can have, hence the
    // unsigned parameter. "UI/Shop" and "ui/shop" get the same key.
    std::ranges::transform(path, path.begin(), [](unsigned char letter) { return std::tolower(letter); });
    return path;
}

BundlePtr AssetBundleManager::GetLoadedBundle(const std::string& path) const {
    const auto found = loadeds.find(KeyOf(path));
    return found == loadeds.end() ? nullptr : found->second;
}

std::filesystem::path AssetBundleManager::GetRealFilepath(const std::string& path) {
    if (path.empty()) return {};
    // The order decides: the path as given, then the build folder, and only then what is packaged.
    for (const auto& file :
         {Files::Path(path), Utilities::GetProjectPath() / Utilities::ASSET_BUNDLE_FOLDER_NAME / path})
        if (Files::Exists(file)) return file;
    const Bundle* content = Resources::BundleOf(path);
    const std::string packaged = content ? content->FileOf(path) : "";
    return packaged.empty() ? Files::Path() : content->Name() / Files::Path(packaged);
}

BundlePtr AssetBundleManager::Open(const std::string& path, LoadError& error) {
    // Clears what an earlier call may have left in the caller's variable.
    error = LoadError::None;
    if (BundlePtr open = GetLoadedBundle(path)) return open;

    const auto file = GetRealFilepath(path);
    // No file at all gives `FileNotFound`; a file that can't be opened gives `LoadBundleFail`.
    // Neither is stored, so a later call tries again.
    BundlePtr opened = file.empty() ? nullptr : Bundle::Open(file);
    if (opened)
        loadeds[KeyOf(path)] = opened;
    else
        error = file.empty() ? LoadError::FileNotFound : LoadError::LoadBundleFail;
    return opened;
}

Asset AssetBundleManager::LoadAsset(const std::string& path, const std::string& assetName, LoadError& error) {
    const BundlePtr bundle = Open(path, error);
    if (!bundle) return {};
    Asset asset = bundle->GetAny(assetName);
    // The bundle stays open all the same, for other assets in it.
    if (!asset) error = LoadError::AssetNotFound;
    return asset;
}

void AssetBundleManager::LoadAssetAsync(const std::string& path, const std::string& assetName, OnDone onDone) {
    // Goes by the path exactly as written, unlike `loadeds`: two spellings wait in separate queues
    // but share the open bundle.
    std::vector<OnDone>& waiting = onDoneList[path];
    waiting.push_back(std::move(onDone));
    // A load is already on its way and will answer this one too: three requests in a row make one
    // load and three answers.
    if (waiting.size() > 1) return;
    if (!GetLoadedBundle(path) && GetRealFilepath(path).empty()) {
        Log::Error("Filepath not existed at LoadAssetAsync! " + path);
        // Answers inside this call, which also empties the queue, so that a later request can try
        // again.
        return InvokeOnDoneList({}, path);
    }
    // Copies the path and the name, because the caller's strings may be gone when this runs.
    const auto load = [this, path, assetName] {
        LoadError error;
        const Asset asset = LoadAsset(path, assetName, error);
        if (error == LoadError::LoadBundleFail) Log::Error("Load bundle fail at LoadAssetAsync! " + path);
        return std::make_shared<Asset>(asset);
    };
    AssetLoad<Asset>(this, load, [this, path](const auto& asset) { InvokeOnDoneList(asset ? *asset : Asset(), path); });
}

void AssetBundleManager::InvokeOnDoneList(const Asset& asset, const std::string& path) {
    // Taken out before anyone is called. A callback that asks for the same bundle again then
    // starts a new queue instead of growing the one being walked.
    const auto all = onDoneList.extract(path);
    if (!all) return;
    for (const OnDone& done : all.mapped())
        if (done) Fenced([&] { done(asset); });
}

void AssetBundleManager::LoadGameObjectAsync(const std::string& path, const std::string& assetName,
                                             OnLoaded<Template> onDone) {
    // The conversion gives none for an asset of another kind, so the caller is answered in that
    // case too.
    LoadAssetAsync(path, assetName, [=](const Asset& asset) { Utilities::SafeCall(onDone, asset.As<Template>()); });
}

void AssetBundleManager::LoadSpriteAtlasAsync(const std::string& path, const std::string& assetName,
                                              OnLoaded<SpriteAtlas> onDone) {
    LoadAssetAsync(path, assetName, [=](const Asset& asset) { Utilities::SafeCall(onDone, asset.As<SpriteAtlas>()); });
}

std::vector<std::string> AssetBundleManager::GetAllAssetNames(const std::string& path) const {
    if (const BundlePtr bundle = GetLoadedBundle(path)) return bundle->Names();
    Log::Error(Utilities::CreateLogContent({"GetAllAssetNames", "Bundle not loaded!", path}));
    return {};
}

void AssetBundleManager::Unload(const std::string& path, bool unloadAllLoadedObjects) {
    // A bundle that isn't open is passed over. The entry goes together with the bundle, so the
    // next load opens the file again.
    if (const auto open = loadeds.extract(KeyOf(path))) open.mapped()->Close(unloadAllLoadedObjects);
}

void AssetBundleManager::Dispose(bool unloadAllObjects) {
    loadeds.clear();
    // Those who still wait are never answered: a load that ends later finds no queue and does
    // nothing.
    onDoneList.clear();
    for (const BundlePtr& bundle : Bundle::AllOpen()) bundle->Close(unloadAllObjects);
}

}  // namespace Korvane
