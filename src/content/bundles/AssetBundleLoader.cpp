/*
 * Requests for listed bundles go through `Load`, which looks into `kept`, else reads the asset
 * from the download or the package, closes the bundle and remembers the result.
 * `OnGetAllAssetBundle` fills that store at the start, later requests add to it, and the runtime
 * getters only look into it. Sounds aren't kept here but go into the tables of AudioManager.
 * Callbacks run inside the call, so screens and maps take a `Turn` that refuses a nested request
 * for the same one.
 */
#include "content/bundles/AssetBundleLoader.h"

#include "content/audio/AudioManager.h"
#include "content/download/AssetBundleDefine.h"
#include "content/packs/RestaurantUnlock.h"
#include "data/level/LevelState.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/Paths.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Template.h"

ENGINE_COMPONENT(AssetBundleLoader);

using namespace AssetBundleDefine;
using namespace AssetBundleSupport;

/// What is taken from the bundles of one list, and whether it stays for the rest of the run.
struct AssetBundleLoader::Kind {
    BundleList list;
    Asset (*take)(Bundle& bundle, const std::string& name);
    bool stays = true;
};

static Asset TakeOne(Bundle& bundle, const std::string& name) { return bundle.GetAny(name); }

// Takes the whole bundle, whatever name is asked for. Of two clips with the same name the first
// stays.
static Asset TakeAllClips(Bundle& bundle, const std::string&) {
    auto clips = std::make_shared<AudioManager::Clips>();
    for (const AudioClipPtr& clip : bundle.All<AudioClip>()) clips->emplace(clip->Name(), clip);
    return Asset().Add<AudioManager::Clips>(clips);
}

const AssetBundleLoader::Kind AssetBundleLoader::Screen{BundleList::ui_bundle, TakeOne},
    AssetBundleLoader::Atlas{BundleList::atlas_bundle, TakeOne},
    AssetBundleLoader::Background{BundleList::map_bg, TakeOne},
    AssetBundleLoader::Sounds{BundleList::sound_bundle, TakeAllClips, false};  // the audio player has them

// Searches with `find` because `[]` would add an empty entry for every name that is missing.
Asset AssetBundleLoader::Kept(BundleList list, const std::string& name) const {
    const auto all = kept.find(list);
    if (all == kept.end()) return {};
    const auto found = all->second.find(name);
    return found == all->second.end() ? Asset() : found->second;
}

// A failure isn't remembered, so the next request reads the files again.
Asset AssetBundleLoader::Load(const Kind& kind, const AssetModel* entry, const std::string& downloadKey) {
    if (!entry) return {};
    Asset asset = Kept(kind.list, entry->key_bundle);
    if (asset) return asset;
    Fenced([&] {
        // Without a newer download both paths may be the same, and then a second read would only
        // repeat the first.
        const auto packaged = GetPathByPlatform(entry->local_path), path = GetReadPath(*entry, downloadKey);
        asset = Read(kind, path, entry->bundle_name);
        // A download that is damaged or lacks it doesn't take the packaged one away.
        if (!asset && path != packaged) asset = Read(kind, packaged, entry->bundle_name);
    });
    if (asset && kind.stays) kept[kind.list][entry->key_bundle] = asset;
    return asset;
}

BundlePtr AssetBundleLoader::GetMyAssetBundle(const std::filesystem::path& pathAsset) {
    BundlePtr bundle = Bundle::Open(pathAsset);
    if (!bundle) Log::Error("GetMyAssetBundle bundle is null at path " + pathAsset.string());
    return bundle;
}

Asset AssetBundleLoader::Read(const Kind& kind, const std::filesystem::path& path, const std::string& name) {
    const BundlePtr bundle = GetMyAssetBundle(path);
    if (!bundle) return {};
    const Asset asset = kind.take(*bundle, name);
    // The asset is used after its bundle is closed, so closing must leave the loaded objects
    // alone, which is what `false` asks for.
    bundle->Close(false);
    return asset;
}

void AssetBundleLoader::OnGetAllAssetBundle(const Action& onLoadComplete) {
    for (const AssetModel& entry : Common(BundleList::atlas_bundle)) Load(Atlas, &entry, KEY_BUNDLE_UI);

    const int openingMap = APIItemMapSupport::GetMapToScroll();
    if (const AssetModel* entry = Find(BundleList::map_bg, &AssetModel::id_res, openingMap))
        Load(Background, entry, KEY_BUNDLE_UI);
    else
        Log::Error("return");

    // `insert` leaves names alone that are already in the table, so the first bundle with a clip
    // of that name wins.
    for (const AssetModel& entry : Common(BundleList::sound_bundle))
        if (const auto clips = Load(Sounds, &entry, KEY_BUNDLE_UI).As<AudioManager::Clips>())
            AudioManager::list_clip_basic->insert(clips->begin(), clips->end());

    for (const AssetModel& entry : Common(BundleList::ui_bundle)) Load(Screen, &entry, KEY_BUNDLE_UI);
    // Called even if some of the assets failed to load, so the start doesn't hang on one bad
    // bundle.
    if (onLoadComplete) onLoadComplete();
}

namespace {

/// As long as somebody is being given a screen or a map, nobody else gets the same.
class Turn {
public:
    Turn(std::set<std::string>& given, const std::string& name, const std::string& shownName) : all(given) {
        if (const auto [place, isNew] = all.insert(name); isNew)
            own = place;
        else
            Log::Error(shownName + " is loading, can not load again now");
    }
    // A refused turn has nothing to give back. If it erased the name, it would end the turn of the
    // outer call that still holds it.
    ~Turn() {
        if (own != all.end()) all.erase(own);
    }
    // A copy would erase the same entry a second time.
    Turn(const Turn&) = delete;
    Turn& operator=(const Turn&) = delete;
    explicit operator bool() const { return own != all.end(); }

private:
    // Must stay declared before `own`, whose initial value is taken from it. Iterators of a set
    // stay valid while other names come and go.
    std::set<std::string>& all;
    std::set<std::string>::iterator own = all.end();
};

// A name without a slash comes back whole, since `npos + 1` is 0.
std::string LastPart(const std::string& path) { return path.substr(path.rfind('/') + 1); }

}  // namespace

void AssetBundleLoader::LoadUIBundle(const std::string& uiName, const OnTemplate& onloaded) {
    // Held until the function returns, and so during `onloaded` too. A callback that asks for the
    // same path again is refused and its own callback isn't called.
    const Turn turn(screensBeingGiven, uiName, "bundle " + uiName);
    if (!turn) return;
    const AssetModel* entry = GetAssetModelUI(LastPart(uiName));
    if (!entry) Log::Error("not contain bundle " + LastPart(uiName));
    // Without an entry this gives an empty asset, so the caller is still answered, with none.
    const Asset screen = Load(Screen, entry, KEY_BUNDLE_UI);
    if (onloaded) onloaded(screen.As<Template>());
}

void AssetBundleLoader::LoadAssetBundleCustom(const std::string& pathRead, const std::string& fileName,
                                              const std::string& bundle_name, const OnTemplate& onloaded,
                                              const Action& onloadFail) {
    // Two offers may call their popups the same.
    Asset& screen = kept[BundleList::ui_bundle][fileName + "/" + bundle_name];
    // `screen` refers to the place in `kept`, so a successful read is stored at once, and an empty
    // one is tried again next time.
    if (!screen)
        Fenced(
            [&] { screen = Read(Screen, Paths::Inside(Paths::Persistent(), pathRead + "/" + fileName), bundle_name); });
    // An asset that is no template counts as a failure too.
    if (const auto found = screen.As<Template>()) {
        if (onloaded) onloaded(found);
    } else if (onloadFail) {
        onloadFail();
    }
}

void AssetBundleLoader::LoadAtlasBundle(const std::string& atlasName, const std::string& keyDefine,
                                        const OnLoaded<SpriteAtlas>& onLoaded) {
    // `keyDefine` matters only for reading; an atlas that is already kept is returned whatever it
    // says.
    const Asset atlas = Load(Atlas, Find(BundleList::atlas_bundle, &AssetModel::key_bundle, atlasName), keyDefine);
    if (onLoaded) onLoaded(atlas.As<SpriteAtlas>());
}

void AssetBundleLoader::LoadBundleBgMap(int mapId, const OnTemplate& onloaded) {
    const std::string id = std::to_string(mapId);
    const Turn turn(mapsBeingGiven, id, "map " + id);
    if (!turn) return;
    const Asset map = Load(Background, Find(BundleList::map_bg, &AssetModel::id_res, mapId), KEY_BUNDLE_UI);
    if (onloaded) onloaded(map.As<Template>());
}

void AssetBundleLoader::LoadAudioBundleGamePlay(int rest_id, const Action& onLoaded) {
    // Going from restaurant 3 to 4 empties the table; asking for 4 again keeps it and reads
    // nothing. After a failure the table is still empty, so the next call tries again.
    if (std::exchange(*AudioManager::Cache_RestID, rest_id) != rest_id) AudioManager::list_clip_game_play->clear();
    if (AudioManager::list_clip_game_play->empty()) {
        const std::string id = std::to_string(rest_id);
        const AssetModel* entry = Find(BundleList::sound_bundle, &AssetModel::id_res, rest_id);
        // The table is replaced as a whole, so no clip of another restaurant remains in it.
        if (const auto clips = Load(Sounds, entry, KeyOfRestaurant(rest_id)).As<AudioManager::Clips>())
            AudioManager::list_clip_game_play = *clips;
        else
            Log::Error((entry ? "load audio fail in rest " : "not contain bundle audio ") + id);
    }
    if (onLoaded) onLoaded();
}

std::shared_ptr<const Template> AssetBundleLoader::LoadUIBundleRuntime(const std::string& uiName) const {
    // What `LoadAssetBundleCustom` keeps is never found here: its keys contain a slash, and the
    // last part of a path has none.
    return Kept(BundleList::ui_bundle, LastPart(uiName)).As<Template>();
}

std::shared_ptr<const SpriteAtlas> AssetBundleLoader::LoadAtlasBundleRunTime(const std::string& atlasName) const {
    return Kept(BundleList::atlas_bundle, atlasName).As<SpriteAtlas>();
}

void AssetBundleLoader::RemoveCacheMap(int current_map) {
    const int staying = current_map == -1 ? levelState->CurrentRestaurant : current_map;
    // Only the store lets go. Whoever still holds a template keeps it alive, and the next request
    // for that map reads it anew.
    for (const AssetModel& entry : All(BundleList::map_bg))
        if (entry.id_res != staying) kept[BundleList::map_bg].erase(entry.key_bundle);
}
