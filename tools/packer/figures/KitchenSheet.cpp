/*
 * Builds a still scene of a packaged restaurant and captures it, once at the first rank and once
 * at rank 2. The source file tells which items, seats and guests there are, while pictures and
 * skeletons come from the finished bundles, so packing has to be done before. KitchenStage does
 * all its work while it is constructed: its members open the bundles, then its constructor fills
 * the canvas layer by layer. Each item goes through CountOf, ShowPart and PlaceOfPart, which
 * decide how many parts are shown, how they look and where they stand.
 */
#include "packer/figures/KitchenSheet.h"

#include <algorithm>
#include <array>

#include "engine/assets/Paths.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Texture.h"
#include "engine/scene/App.h"
#include "engine/skeleton/SkeletonTemplate.h"
#include "engine/skeleton/SkeletonView.h"
#include "engine/storage/Files.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "packer/Content.h"
#include "packer/restaurants/Places.h"
#include "packer/restaurants/Restaurant.h"
#include "packer/Source.h"
#include "simulation/restaurant/MorvikUtilities.h"

namespace packer {

namespace {

// Keeps a reference to the restaurant, which must outlive the stage.
class KitchenStage {
public:
    KitchenStage(const Restaurant& toShow, int atRank) : restaurant(toShow), rank(atRank) {
        canvas->Add<Canvas>();
        // The order is from back to front, with the guests between the two backgrounds.
        ShowLayer(MorvikUtilities::GO_NAME_BACKGROUND_ITEMS_BEHIND_CUSTOMERS);
        ShowGuests();
        ShowLayer(MorvikUtilities::GO_NAME_BACKGROUND_ITEMS_FRONT_OF_CUSTOMERS);
        ShowLayer(MorvikUtilities::GO_NAME_INTERACTION_ITEMS);
    }

private:
    static engine::BundlePtr Open(const std::string& path) {
        return Bundle::FromBytes(*Resources::Load<Bytes>(path + MorvikUtilities::PRE_NAME_FILE_iN_RESOURCES));
    }

    // A restaurant's bundle may lie directly in the content or among the packs; the first place
    // wins if it has the file.
    engine::BundlePtr OpenOwn(const std::string& name) const {
        const std::string file = MorvikUtilities::GetRestaurantFolderPath(restaurant.id, true, true) + name;
        const ContentPlaces places{.modules = {}, .content = Paths::Application()};
        const std::filesystem::path packaged = places.content / file;
        return Bundle::FromBytes(Files::ReadBytes(Files::Exists(packaged) ? packaged : places.Packs() / file));
    }

    /// Others come later.
    void ShowGuests() {
        const Kitchen& kitchen = restaurant.kitchen;
        for (std::size_t i = 0; i < kitchen.seats.size(); ++i) {
            // The shift by rank shows other guests on the second sheet: with six guests and rank
            // 2, the seats get guests 4, 5, 0, 1. The list must not be empty if there are seats,
            // because of the remainder.
            const std::string& name = kitchen.guests[(i + static_cast<std::size_t>(rank) * 2) % kitchen.guests.size()];
            const auto skeleton = Open("RuntimeData/Downloaded/Customer/Bundles/" + name)->Get<Skeleton>(name);
            const auto guest = Show(skeleton, i);
            guest->Get<SkeletonView>()->SetSkin("skin1");
            PlaceOfSkeleton(kitchen.seats[i], kitchen.guestSize).ApplyToGo(guest);
        }
    }

    void ShowLayer(const std::string& layer) {
        for (const KitchenItem& item : restaurant.kitchen.items) {
            const RestaurantItemData& data = *item.records.restaurantItemData;
            if (data.parentTransformName != layer) continue;
            for (std::size_t i = 0; i < CountOf(item); ++i) PlaceOfPart(item, i).ApplyToGo(ShowPart(item, i));
        }
    }

    /// With all that the restaurant has, improved that far.
    std::size_t CountOf(const KitchenItem& item) const {
        const std::size_t places = item.records.restaurantItemData->rectTransformDatas.size();
        const auto& conditions = item.records.creationConditionsData;
        const UpgradeLine* line =
            conditions ? restaurant.upgrades.Find(conditions->quantityUpgradeIndexFromItemName) : nullptr;
        if (!line) return places;
        // Limiting the slots to the places keeps the unsigned subtraction below from wrapping
        // around. With four places and three slots, three parts are shown, or one if the condition
        // is inverse.
        const auto slots = std::min(places, static_cast<std::size_t>(UpgradeLine::At(line->slots, rank, 1)));
        return conditions->inverse ? places - slots : slots;
    }

    const RectTransformData& PlaceOfPart(const KitchenItem& item, std::size_t part) const {
        const auto& later = item.records.upgradePositions;
        // The later positions begin with rank 1, so rank 2 reads entry 1. A missing entry throws
        // because of at().
        if (rank > 0 && later) return later->datas.at(static_cast<std::size_t>(rank - 1)).at(part).at(0);
        return item.records.restaurantItemData->rectTransformDatas[part];
    }

    Ref<SceneObject> ShowPart(const KitchenItem& item, std::size_t part) {
        const ResourceFilesData& graphic = item.graphic;
        // Pieces are tested first, so a collection is never looked up as a skeleton or a single
        // picture.
        if (const auto& pieces = item.records.collectionItemData) return ShowPieces(*pieces, part);
        if (graphic.atlasName.empty()) return Show(skeletons->Get<Skeleton>(item.Name()), part);
        std::string name = graphic.atlasSpriteName.empty() ? item.Name() : graphic.atlasSpriteName;
        // Pictures count from 1: rank 2 shows "#3". An item with a single look has no such ending.
        if (graphic.upgradesNumber > 1) name += "#" + std::to_string(rank + 1);
        return ShowPicture(name, canvas);
    }

    Ref<SceneObject> ShowPicture(const std::string& name, const Ref<SceneObject>& parent) {
        const auto object = SceneObject::Make(name, parent);
        object->Add<Image>()->sprite = atlas->Get(name);
        return object;
    }

    /// Each part has got further than the one before.
    Ref<SceneObject> ShowPieces(const CollectionItemData& collection, std::size_t part) {
        const auto& states = collection.definitions;
        // Multiplying first spreads four parts over all states: with seven, parts 0 to 3 show
        // states 0, 2, 4 and 6. A part beyond 3 could point past the end.
        const auto& shown = states[part * (states.size() - 1) / 3].pieaceNames;
        const auto food = SceneObject::Make("food", canvas);
        // Goes through the pieces and not the names shown, because the transforms of a part are
        // matched to pieces by index; this also keeps the order of the pieces.
        for (std::size_t i = 0; i < collection.pieces.size(); ++i)
            if (std::ranges::find(shown, collection.pieces[i].pieceName) != shown.end())
                collection.transforms[part][i].ApplyToGo(ShowPicture(collection.pieces[i].atlasName, food));
        return food;
    }

    /// Each part plays another one of its animations.
    Ref<SceneObject> Show(const engine::SkeletonPtr& skeleton, std::size_t part) {
        const auto figure = engine::SkeletonTemplate(skeleton).Make(canvas);
        const auto& all = skeleton->animations;
        // Starts over when there are more parts than animations; the skeleton needs at least one.
        const auto& [name, motion] = *std::next(all.begin(), static_cast<std::ptrdiff_t>(part % all.size()));
        figure->Get<SkeletonView>()->Set(name, false).time = motion.end * 0.6f;
        return figure;
    }

    const Restaurant& restaurant;
    const int rank;
    const Ref<SceneObject> canvas = SceneObject::Make("canvas");
    // Members are initialised in the order of declaration, so this must stay above the two that
    // use it, and below the restaurant.
    const std::string id = std::to_string(restaurant.id);
    const std::shared_ptr<const SpriteAtlas> atlas = OpenOwn("atlas" + id)->Get<SpriteAtlas>("atlas" + id);
    const engine::BundlePtr skeletons = OpenOwn("kitchen" + id);
};

}  // namespace

void DrawKitchenSheets(const Source& source, const std::filesystem::path& content, const std::filesystem::path& out) {
    const auto restaurant = Restaurant::Read(source);
    const std::string name = std::filesystem::path(source.file).parent_path().filename();
    engine::AppConfig config;
    config.content = content;
    config.width = 1920, config.height = 1080;
    for (const int rank : {0, 2}) {
        // Each rank gets a new App, and the stage, declared after it, is destroyed before it.
        engine::App app(config);
        const KitchenStage stage(*restaurant, rank);
        Files::WriteBytes(out / (name + "-" + std::to_string(rank + 1) + ".png"), Screen::Capture(1)->ToPng());
    }
}

}  // namespace packer
