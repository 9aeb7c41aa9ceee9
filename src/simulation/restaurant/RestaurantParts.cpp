/*
 * Loads the pieces a restaurant is built from. LoadContent comes first: it reads the version list,
 * loads the atlases that the list names and checks that each dish on the menu has its object.
 * LoadItems then takes that content, pairs its entries with the records of the items file and adds
 * the graphics that don't come from an atlas. Failures throw, so a caller never receives a
 * half-filled result.
 */
#include "simulation/restaurant/RestaurantParts.h"

#include "engine/assets/Resources.h"
#include "engine/draw/Texture.h"
#include "engine/storage/Files.h"
#include "simulation/kitchen/RestaurantUpgradeManager.h"
#include "simulation/restaurant/ConfigsManager.h"
#include "simulation/restaurant/GameplayBundle.h"
#include "simulation/restaurant/LoadRestaurantManager.h"
#include "simulation/restaurant/MorvikUtilities.h"

using namespace GlobalKorvanes;
using namespace MorvikUtilities;

namespace RestaurantParts {

template <class T>
static std::shared_ptr<const T> LoadGraphic(int restaurant, const std::string& bundle, const std::string& asset) {
    // Bundle and asset are named apart, because a skeleton's bundle may be called differently from
    // the item in it.
    return GameplayBundle::Load<T>(GameplayBundle::PathOfRestaurant(restaurant, bundle), asset,
                                   "Graphics - Load go from bundle fail!");
}

RestaurantContent LoadContent(int restaurant) {
    auto items = LoadVersionFileWithValidate(restaurant, false);
    // A list without a value was read but has an invalid entry; none of it is used.
    if (!items) throw ExceptionMan::GetException({"The version list has an entry that makes no sense", restaurant});
    RestaurantContent content;
    content.restaurant = restaurant;
    // Must be set before the dishes are checked below, since their objects are looked up in this
    // bundle.
    content.atlasPath = GameplayBundle::PathOfRestaurant(restaurant, "atlas" + std::to_string(restaurant));
    content.items = std::move(*items);
    for (const ResourceFilesData& item : content.items) {
        if (!item.IsAtlas()) continue;
        // The start of the name picks the slot: "upgrade3" goes to the upgrade atlas, any other
        // name to the main one.
        auto& atlas = item.atlasName.starts_with("upgrade") ? content.upgradeAtlas : content.atlas;
        // The first item that names an atlas of a kind loads it, and later items of that kind
        // share it.
        if (!atlas) atlas = LoadGraphic<SpriteAtlas>(restaurant, item.atlasName, item.atlasName);
    }
    // Looks up every dish now, so that a missing object stops the loading and not an order in the
    // middle of a level.
    for (const MenuDataItem& item :
         Gameplay::ConfigsManager::Instance().GetRestConfig(restaurant).menuDataStructure.items)
        for (const std::string& dish : item.serveNames)
            if (!content.GetGameplaySupportObject(dish))
                throw ExceptionMan::GetException({"GetGameplaySupportObject", "Not found object in bundle!", dish});
    return content;
}

SpritePtr LoadPicture(int restaurant, const ResourceFilesData& item) {
    const bool isDownloaded = LoadRestaurantManager::LoadResourceFromLocal(restaurant);
    // Only an item with several looks gets the suffix of its current upgrade; one with a single
    // look has a file called just like it.
    const std::string path = GetRestaurantFolderPath(restaurant, true, !isDownloaded) + item.uniqueItemName +
                             (item.upgradesNumber > 1 ? RestaurantUpgradeManager::GetSubfix(item.uniqueItemName) : "");
    std::shared_ptr<const Texture> texture;
    // Packaged pictures are asset names and go without extension; downloaded ones are files and
    // need it.
    if (!isDownloaded)
        texture = Resources::Load<Texture>(path);
    else if (Files::Exists(path + IMAGE_EXTENSION))
        texture = Texture::FromBytes(Files::ReadBytes(path + IMAGE_EXTENSION));
    // Catches both ways, as a downloaded file that doesn't exist leaves the texture null.
    if (!texture) throw ExceptionMan::GetException({"Graphics - Load texture fail! " + path});
    return Sprite::Whole(texture, item.uniqueItemName);
}

// Needs the restaurant number and the items that LoadContent filled in, and adds the path of the
// items file to the content.
KitchenRecords LoadItems(RestaurantContent& content) {
    const GameplayFile file =
        GameplayFile::OfRestaurant(content.restaurant, "Items", {"Not found file: ", "Not found file: "});
    // Stored before the file is read, so that error reports can name it even if reading throws.
    content.itemsFilepath = file.Path();
    const ItemsFile records = file.Read<ItemsFile>();
    // The two files are matched by index alone, so with different counts a record could end up
    // with the wrong item.
    if (records.items.size() != content.items.size())
        throw ExceptionMan::GetException({"Not equal items packed",
                                          "Restaurant file: " + std::to_string(content.items.size()),
                                          "Items file: " + std::to_string(records.items.size())});
    KitchenRecords all;
    for (std::size_t i = 0; i < content.items.size(); ++i) {
        const ResourceFilesData& item = content.items[i];
        const auto data = FromJson<ComponentData>(records.items[i].data);
        // Checked before the container takes the data over.
        if (!ComponentData::Validate(data))
            throw ExceptionMan::GetException_File(file.Path(),
                                                  {"Load DATA failed when validate item: " + item.uniqueItemName});
        RestaurantItemComponentsContainer container;
        container.SetData(data, file.Path());
        // The position is the one part that every item must have, whatever its graphic.
        if (!container.restaurantItemData)
            throw ExceptionMan::GetException_File(file.Path(),
                                                  {"Nothing says where it stands: " + item.uniqueItemName});
        // An atlas item takes neither branch and gets no graphic here; its sprite is found by name
        // in the atlases of the content.
        if (item.isImage)
            container.picture_s = LoadPicture(content.restaurant, item);
        else if (item.IsSpine())
            container.object_s =
                LoadGraphic<Template>(content.restaurant, item.GetSpineBundleName(), item.uniqueItemName);
        // Keeps the order of the version list, with each item's name beside its data.
        all.emplace_back(item.uniqueItemName, std::move(container));
    }
    return all;
}

std::shared_ptr<const SpriteAtlas> LoadUpgradeAtlas(int restaurant) {
    // Bundle and atlas share one name, such as "upgrade3" for restaurant 3. No content has to be
    // loaded for this.
    const std::string name = "upgrade" + std::to_string(restaurant);
    return GameplayBundle::Load<SpriteAtlas>(GameplayBundle::PathOfRestaurant(restaurant, name), name,
                                             "UpgradeSprites_Load failed");
}

}  // namespace RestaurantParts
