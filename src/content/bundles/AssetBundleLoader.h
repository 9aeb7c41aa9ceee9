#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <set>
#include <string>

#include "content/bundles/AssetBundleSupport.h"
#include "engine/assets/Asset.h"
#include "engine/scene/Singleton.h"

namespace engine {
class Bundle;
class SpriteAtlas;
class Template;
}  // namespace engine

/// Takes assets out of bundles for the whole game: screens, atlases, map backgrounds, sounds. Each is read once and
/// kept by its name.
///
/// Every request is answered inside the call, with none when there is no such asset. Only who asks for a screen or a
/// map while somebody is just being given it is refused, with a line in the log.
class AssetBundleLoader final : public SingletonPersistent<AssetBundleLoader> {
public:
    template <class T>
    using OnLoaded = std::function<void(const std::shared_ptr<const T>&)>;
    using OnTemplate = OnLoaded<Template>;
    using Action = std::function<void()>;

    /// All that the first screens need.
    void OnGetAllAssetBundle(const Action& onLoadComplete);

    /// A screen by its path, "Prefabs/UI/Map/UIMsgBox", of which the last part counts.
    void LoadUIBundle(const std::string& uiName, const OnTemplate& onloaded);
    /// A screen from a bundle in the player's folder, as the offers of the server bring it.
    void LoadAssetBundleCustom(const std::string& pathRead, const std::string& fileName, const std::string& bundle_name,
                               const OnTemplate& onloaded, const Action& onloadFail = {});
    /// `keyDefine` is the download that may have brought a newer one.
    void LoadAtlasBundle(const std::string& atlasName, const std::string& keyDefine,
                         const OnLoaded<SpriteAtlas>& onLoaded);
    void LoadBundleBgMap(int mapId, const OnTemplate& onloaded);
    /// Makes the sounds of a restaurant's kitchen ready. One without sounds of its own is silent.
    void LoadAudioBundleGamePlay(int rest_id, const Action& onLoaded);

    /// None, with an error in the log, when it can't be opened. Who opens it closes it.
    static std::shared_ptr<Bundle> GetMyAssetBundle(const std::filesystem::path& pathAsset);

    // What was loaded before, else none.
    std::shared_ptr<const Template> LoadUIBundleRuntime(const std::string& uiName) const;
    std::shared_ptr<const SpriteAtlas> LoadAtlasBundleRunTime(const std::string& atlasName) const;

    /// Drops all map backgrounds but that of one restaurant, -1 for the current one.
    void RemoveCacheMap(int current_map);
    bool IsMapBeingGiven() const { return !mapsBeingGiven.empty(); }

private:
    using BundleList = AssetBundleSupport::BundleList;
    struct Kind;
    static const Kind Screen, Atlas, Background, Sounds;

    /// What the entry names, from the bundle that counts now; none for no entry.
    Asset Load(const Kind& kind, const AssetModel* entry, const std::string& downloadKey);
    static Asset Read(const Kind& kind, const std::filesystem::path& path, const std::string& name);
    Asset Kept(BundleList list, const std::string& name) const;

    std::map<BundleList, std::map<std::string, Asset>> kept;
    std::set<std::string> screensBeingGiven, mapsBeingGiven;
};
