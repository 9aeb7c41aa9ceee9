#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/assets/Bundle.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Singleton.h"
#include "engine/scene/Template.h"

namespace Korvane {

/// The bundles of which a level is built. Each stays open under the text that asked for it, whatever its case: the path
/// of a file, the name of one in the folder "AssetBundleBuilds", or the path of a packaged one.
///
/// Screens get their assets from AssetBundleLoader.
class AssetBundleManager final : public SingletonTiny<AssetBundleManager> {
public:
    enum class LoadError { None, FileNotFound, LoadBundleFail, AssetNotFound };

    Asset LoadAsset(const std::string& path, const std::string& assetName, LoadError& error);
    // None for an asset of another kind, which is no error.
    std::shared_ptr<const std::string> LoadTextAsset(const std::string& path, const std::string& assetName,
                                                     LoadError& error) {
        return LoadAsset(path, assetName, error).As<std::string>();
    }
    std::shared_ptr<const Template> LoadGameObject(const std::string& path, const std::string& assetName,
                                                   LoadError& error) {
        return LoadAsset(path, assetName, error).As<Template>();
    }
    std::shared_ptr<const SpriteAtlas> LoadSpriteAtlas(const std::string& path, const std::string& assetName,
                                                       LoadError& error) {
        return LoadAsset(path, assetName, error).As<SpriteAtlas>();
    }

    template <class T>
    using OnLoaded = std::function<void(const std::shared_ptr<const T>&)>;
    using OnDone = std::function<void(const Asset&)>;
    /// The same in a later frame, but none at once when there is no such bundle. Who asks for the same bundle meanwhile
    /// gets the asset that was asked for first.
    void LoadAssetAsync(const std::string& path, const std::string& assetName, OnDone onDone);
    void LoadGameObjectAsync(const std::string& path, const std::string& assetName, OnLoaded<Template> onDone);
    void LoadSpriteAtlasAsync(const std::string& path, const std::string& assetName, OnLoaded<SpriteAtlas> onDone);

    /// Where the bundle lies, downloaded or packaged; empty when there is none.
    static std::filesystem::path GetRealFilepath(const std::string& path);
    /// Empty, with an error in the log, when that bundle isn't open.
    std::vector<std::string> GetAllAssetNames(const std::string& path) const;
    BundlePtr GetLoadedBundle(const std::string& path) const;

    /// With `unloadAllLoadedObjects` its assets are read anew next time.
    void Unload(const std::string& path, bool unloadAllLoadedObjects);
    /// Closes every bundle that is open, whoever opened it.
    void Dispose(bool unloadAllObjects);

private:
    /// Opens it if it isn't open yet.
    BundlePtr Open(const std::string& path, LoadError& error);
    /// Answers all who wait for that bundle.
    void InvokeOnDoneList(const Asset& asset, const std::string& path);

    std::map<std::string, BundlePtr> loadeds;
    std::map<std::string, std::vector<OnDone>> onDoneList;
};

}  // namespace Korvane
