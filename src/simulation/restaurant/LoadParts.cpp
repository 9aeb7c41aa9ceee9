/*
 * Reads the parts of one restaurant from its folder and bundles, either downloaded or packaged.
 * `LoadContent` comes first: it fills the shared `RestaurantContent` with the item list and atlas,
 * and `LoadItems` then pairs that list with the records of the items file. The functions below in
 * `LoadRestaurantManager` work on the same content and on the configuration to find upgrade
 * pictures, order bubbles and dish templates.
 */
#include "simulation/restaurant/LoadParts.h"

#include <algorithm>

#include "content/bundles/AssetBundleManager.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Texture.h"
#include "engine/storage/Files.h"
#include "framework/core/ExceptionMan.h"
#include "simulation/customers/RestaurantUpgradeManager.h"
#include "simulation/restaurant/ConfigsManager.h"
#include "simulation/restaurant/GameplayFile.h"
#include "simulation/restaurant/LoadRestaurantManager.h"
#include "simulation/restaurant/MorvikUtilities.h"

using namespace GlobalKorvanes;
using namespace MorvikUtilities;

namespace LoadParts {

// Folder and ending depend on the same answer and have to agree: a packaged bundle has
// `PRE_NAME_FILE_iN_RESOURCES` after its name, a downloaded one has the bare name.
static std::string BundlePath(int restaurant, const std::string& name) {
    const bool isDownloaded = LoadRestaurantManager::LoadResourceFromLocal(restaurant);
    return GetRestaurantFolderPath(restaurant, true, !isDownloaded) + name +
           (isDownloaded ? "" : PRE_NAME_FILE_iN_RESOURCES);
}

/// None, with the reason, when the bundle has no such asset.
static Asset FromBundle(int restaurant, const std::string& bundle, const std::string& asset,
                        std::string* why = nullptr) {
    Korvane::AssetBundleManager::LoadError error;
    Asset found = Korvane::AssetBundleManager::Instance().LoadAsset(BundlePath(restaurant, bundle), asset, error);
    // The reason is the number of the load error as text. It is written whether or not the asset
    // was found, so it means something only when the result is empty.
    if (why) *why = std::to_string(static_cast<int>(error));
    return found;
}

// The atlas asset has the same name as its bundle, so one name serves for both.
static std::shared_ptr<const SpriteAtlas> LoadAtlas(int restaurant, const std::string& name, const char* text) {
    std::string why;
    if (auto atlas = FromBundle(restaurant, name, name, &why).As<SpriteAtlas>()) return atlas;
    throw ExceptionMan::GetException_Bundle(BundlePath(restaurant, name), name, {text, why});
}

void LoadContent(int restaurant) {
    RestaurantContent& content = LoadRestaurantManager::Content();
    // Everything of the previous restaurant goes before the first step that can throw, so a failed
    // load cannot leave an old atlas under the new number.
    content = RestaurantContent();
    content.restaurant = restaurant;
    const auto items = LoadVersionFileWithValidate(restaurant, false);
    if (!items) throw ExceptionMan::GetException({"The version list has an entry that makes no sense", restaurant});
    content.items = *items;
    const std::string atlas = "atlas" + std::to_string(restaurant);
    content.atlas = LoadAtlas(restaurant, atlas, "Graphics - Load go from bundle fail!");
    // The menu template is optional: unlike the atlas, it stays empty without an error when the
    // bundle has none.
    content.menu = FromBundle(restaurant, atlas, "MenuEmpty").As<Template>();
}

SpritePtr LoadPicture(int restaurant, const ResourceFilesData& item) {
    const bool isDownloaded = LoadRestaurantManager::LoadResourceFromLocal(restaurant);
    // The upgrade suffix is added only when there is more than one rank to tell apart. An item
    // with `upgradesNumber` 1 is looked up by its bare name, one with 3 by its name and the suffix
    // for the player's current upgrade.
    const std::string path = GetRestaurantFolderPath(restaurant, true, !isDownloaded) + item.uniqueItemName +
                             (item.upgradesNumber > 1 ? RestaurantUpgradeManager::GetSubfix(item.uniqueItemName) : "");
    SpritePtr picture;
    // `Resources` takes the path without an extension, while a file on disk needs it. A missing
    // download leaves `picture` empty and so ends in the same error as a missing packaged one.
    if (!isDownloaded)
        picture = Resources::Load<Sprite>(path);
    else if (Files::Exists(path + IMAGE_EXTENSION))
        picture = Sprite::Whole(Texture::FromBytes(Files::ReadBytes(path + IMAGE_EXTENSION)), item.uniqueItemName);
    if (!picture) throw ExceptionMan::GetException({"Graphics - Load texture fail! " + path});
    return picture;
}

/// The item's own skeleton or picture; nothing for one out of the atlas.
static void LoadGraphic(int restaurant, const ResourceFilesData& item, RestaurantItemComponentsContainer& to) {
    // A picture goes before a skeleton if an item claims both. With neither, the container is left
    // as it is and no error is raised.
    if (item.isImage) {
        to.picture_s = LoadPicture(restaurant, item);
    } else if (item.IsSpine()) {
        std::string why;
        to.object_s = FromBundle(restaurant, item.GetSpineBundleName(), item.uniqueItemName, &why).As<Template>();
        if (!to.object_s)
            throw ExceptionMan::GetException_Bundle(BundlePath(restaurant, item.GetSpineBundleName()),
                                                    item.uniqueItemName, {"Graphics - Load go from bundle fail!", why});
    }
}

// Needs the item list that `LoadContent` has put into the shared content for the same restaurant.
// Each item gets its graphic first and then its data; the first failure ends the whole load, so a
// caller never gets a partial list.
KitchenRecords LoadItems(int restaurant) {
    RestaurantContent& content = LoadRestaurantManager::Content();
    const GameplayFile file = GameplayFile::OfRestaurant(restaurant, "Items", {"Not found file: ", "Not found file: "});
    content.itemsFilepath = file.Path();
    const ItemsFile records = file.Read<ItemsFile>();
    // The two lists are joined by position alone: record 4 belongs to item 4. Both must therefore
    // have the same order as well as the same length; 12 items against 11 records would leave the
    // last one without data.
    if (records.items.size() != content.items.size())
        throw ExceptionMan::GetException({"Not equal items packed",
                                          "Restaurant file: " + std::to_string(content.items.size()),
                                          "Items file: " + std::to_string(records.items.size())});
    KitchenRecords all;
    for (std::size_t i = 0; i < content.items.size(); ++i) {
        const ResourceFilesData& item = content.items[i];
        // The reference is taken anew in each round, because adding the next record may move the
        // earlier ones.
        RestaurantItemComponentsContainer& container =
            all.emplace_back(item.uniqueItemName, RestaurantItemComponentsContainer()).second;
        LoadGraphic(restaurant, item, container);
        const auto data = FromJson<ComponentData>(records.items[i].data);
        // Checked before `SetData`, so that a container is never given data that failed
        // validation.
        if (!ComponentData::Validate(data))
            throw ExceptionMan::GetException_File(file.Path(),
                                                  {"Load DATA failed when validate item: " + item.uniqueItemName});
        container.SetData(data, file.Path());
    }
    return all;
}

std::shared_ptr<const SpriteAtlas> LoadUpgradeAtlas(int restaurant) {
    return LoadAtlas(restaurant, "upgrade" + std::to_string(restaurant), "UpgradeSprites_Load failed");
}

}  // namespace LoadParts

namespace LoadRestaurantManager {

std::shared_ptr<const SpriteAtlas> UpgradeSprites_Load(int restaurant) {
    RestaurantContent& content = Content();
    // Only the restaurant that is fully loaded keeps its atlas in the content. For another one the
    // atlas is loaded at each call and belongs to the caller alone.
    if (!IsLoadedRestaurant(restaurant)) return LoadParts::LoadUpgradeAtlas(restaurant);
    if (!content.upgradeAtlas) content.upgradeAtlas = LoadParts::LoadUpgradeAtlas(restaurant);
    return content.upgradeAtlas;
}

static std::string WithRank(const std::string& name, const std::string& upgrade) {
    // The index counts from 0 and the file names from 1: "soup" with upgrade index 2 becomes
    // "soup#3".
    return name + "#" + std::to_string(RestaurantUpgradeManager::GetUpgradeIndex(upgrade) + 1);
}

/// The picture of a dish is called like it and the ranks of those ingredients that change its looks.
static std::string BubbleName(const std::string& dish, const GameplayConfig& config) {
    const auto& all = config.serveItemIngredients;
    const auto ingredients = std::ranges::find(all, dish, &ServeItemIngredients::serveItemName);
    if (ingredients == all.end())
        throw ExceptionMan::GetException_File(Gameplay::ConfigsManager::Instance().GetFilepath(),
                                              {"not found in CurrentServeItemIngredients list: " + dish});
    std::string name = dish;
    // The ranks are appended in the order of the list, so that order is part of the file name. Two
    // counted ingredients with indexes 0 and 2 turn "burger" into "burger#1#3"; one that is not
    // counted leaves no gap.
    for (const UpgradeNameForFoodIngredient& each : ingredients->upgradeNames)
        if (each.includeInBubbleFilename) name = WithRank(name, each.upgradeName);
    // The replacement is looked up by the finished name with its ranks, so one combination of
    // upgrades can have a different picture while the others keep theirs.
    const auto replaced = std::ranges::find(config.replacedBubbleNames, name, &ReplacedBubbleName::finalBubbleName);
    return replaced == config.replacedBubbleNames.end() ? name : replaced->replacedName;
}

std::map<std::string, SpritePtr> GetBubbleSprites() {
    const GameplayConfig& config = Gameplay::ConfigsManager::Instance().GetRestConfig();
    std::map<std::string, SpritePtr> sprites;
    const auto add = [&sprites](const std::string& dish, const std::string& name) {
        // A name without a sprite in the atlas is left out of the map, so callers must expect
        // gaps. `emplace` keeps the first entry for a key, so a dish of the menu wins over an
        // additional sprite of the same name.
        if (const SpritePtr sprite = Content().GetAtlasSprite(name)) sprites.emplace(dish, sprite);
    };
    for (const MenuDataItem& item : config.menuDataStructure.items)
        for (const std::string& dish : item.serveNames) add(dish, BubbleName(dish, config));
    // These are filed under the plain atlas name, even when the sprite was found under a name with
    // an upgrade suffix.
    for (const AtlasNameWithUpradeItemForSubfix& each : config.bubbleAdditionSprites)
        add(each.atlasName,
            each.atlasName +
                (each.upgradeItemName.empty() ? "" : RestaurantUpgradeManager::GetSubfix(each.upgradeItemName)));
    return sprites;
}

// Works on the restaurant in the shared content and looks for the dishes in its atlas bundle. In
// contrast to the bubble sprites, a dish without an asset is an error here.
std::map<std::string, std::shared_ptr<const Template>> GetGameplaySupportObject() {
    const int restaurant = Content().restaurant;
    const std::string bundle = "atlas" + std::to_string(restaurant);
    std::map<std::string, std::shared_ptr<const Template>> pictures;
    for (const MenuDataItem& item : Gameplay::ConfigsManager::Instance().GetRestConfig().menuDataStructure.items) {
        for (const std::string& dish : item.serveNames) {
            std::string why;
            const Asset found = LoadParts::FromBundle(restaurant, bundle, dish, &why);
            if (!found)
                throw ExceptionMan::GetException(
                    {"GetGameplaySupportObject", "Not found object in bundle!", dish, why});
            pictures[dish] = found.As<Template>();
        }
    }
    return pictures;
}

}  // namespace LoadRestaurantManager
