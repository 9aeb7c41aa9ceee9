/*
 * Turns the item records into scene objects. Build starts one BuildItem routine per record, a
 * frame apart, then waits until the shared finished count equals the number of records. Each
 * routine makes its parts, places them through the position tables and wraps them in a
 * HierachyItem. Exceptions on the way are kept as text in failure, which decides the one callback
 * at the end. The lookups of positions also serve later calls, and try the most specific table
 * first.
 */
#include <algorithm>

#include "engine/base/FirstWhere.h"
#include "engine/scene/Template.h"
#include "engine/ui/Image.h"
#include "framework/util/ThisDevice.h"
#include "simulation/kitchen/ItemsError.h"
#include "simulation/kitchen/RestaurantController.h"
#include "simulation/kitchen/RestaurantUpgradeManager.h"
#include "simulation/level/GameplayHierachyManager.h"
#include "simulation/restaurant/ConfigsManager.h"
#include "simulation/restaurant/GeneralResourcesManager.h"
#include "simulation/restaurant/LoadRestaurantManager.h"

// How the kitchen's objects come to be, a few in each frame, so that the loading screen keeps moving.

/// Where the data has no answer: nothing.
template <class Each>
static const Each* At(const std::vector<Each>& list, int index) {
    // A negative index is allowed: callers pass rank - 1, so rank 0 asks for -1, gets null and
    // falls back to the basic table.
    return index >= 0 && index < std::ssize(list) ? &list[static_cast<std::size_t>(index)] : nullptr;
}

void RestaurantController::SetScreenScaler() {
    const auto hierachy = GameplayHierachyManager::Instance();
    if (!hierachy) return;
    const SpecificScreenScaleData* step = Gameplay::ConfigsManager::Instance().CurrentSpecificScreenScaleData();
    // Without a step for this screen the default position and a scale of 1 are written, so that
    // nothing remains of an earlier step.
    hierachy->screenScaler->SetLocalPosition(step ? Vec2(step->localPosition) : Vec2());
    hierachy->screenScaler->SetScale(step ? Vec2(step->localScale) : Vec2{1, 1});
}

void RestaurantController::FitScreen() {
    SetScreenScaler();
    for (const auto& item : hierachyItems_s) item->UpdatePositions();
    if (LoadRestaurantManager::IsLoadedRestaurant(restaurant)) GeneralResourcesManager::UpdateTimersPosition();
}

Routine RestaurantController::Build(std::function<void()> onDone, std::function<void(const std::string&)> onFail) {
    // BuildItem takes the name and the records by reference and uses them over many frames. So
    // rawContainers_s must not grow, shrink or be replaced until the build has ended.
    for (auto& [name, records] : rawContainers_s) {
        Run(BuildItem(name, records));
        co_await NextFrame();
    }
    // Failed items count as finished too, otherwise one failure would keep this waiting for good.
    // With no records it is true at once.
    co_await Until([this] { return finished == rawContainers_s.size(); });
    if (failure.empty()) {
        try {
            // A second pass, because only now is each item in hierachyItems_s. It is skipped after
            // a failure, when some items are missing.
            for (const auto& item : hierachyItems_s) item->SetupSplit();
        } catch (const std::exception& error) {
            failure = error.what();
        }
    }
    if (failure.empty())
        onDone();
    else
        onFail(failure);
}

/// How an item differs on this screen; none when it doesn't.
static const SpecificScreenConfigInfo* OfThisScreen(const RestaurantItemComponentsContainer& records) {
    if (!records.specificScreenConfigData) return nullptr;
    const float ratio = Korvane::Utilities::ScreenRatio(true);
    // The first entry that fits wins, and the comparison is strict. With a radio of 2 and
    // validIfBigger, a ratio of 2.1 fits but exactly 2 doesn't.
    return FirstWhere(records.specificScreenConfigData->infos, [ratio](const SpecificScreenConfigInfo& each) {
        return each.validIfBigger ? each.radio < ratio : each.radio > ratio;
    });
}

bool RestaurantController::IsLeftOut(const RestaurantItemComponentsContainer& records) {
    const SpecificScreenConfigInfo* screen = OfThisScreen(records);
    return screen && screen->removeIt;
}

Routine RestaurantController::BuildItem(const std::string& name, RestaurantItemComponentsContainer& records) {
    const RestaurantItemData& data = *records.restaurantItemData;
    const int positions = data.GetTotalPositions();
    Ref<SceneObject> go = Layer(data.parentTransformName);
    // A single part is itself the item's object and stands right in the layer. With three
    // positions, a holder with the item's name is made and the three parts become its children.
    if (positions != 1) go = SceneObject::Make(name, go);
    for (int i = 0; i < positions; ++i) {
        try {
            const Ref<SceneObject> part = MakePart(name, records, go);
            Place(part, name, i);
            if (data.inverveOrder) part->ToBack();
            if (positions == 1) go = part;
        } catch (const std::exception& error) {
            // The loop goes on with the next part after a failure. A later failure, of this item
            // or another, replaces the text.
            failure = error.what();
        }
        co_await NextFrame();
    }
    co_await NextFrame();
    if (failure.empty()) {
        try {
            // Items can overtake each other here. One with five parts waits six frames; one with a
            // single part, started a frame later, waits two and is added first. Nothing may rely
            // on this list having the order of the records.
            hierachyItems_s.push_back(std::make_unique<HierachyItem>(name, go, *this, records));
        } catch (const std::exception& error) {
            failure = error.what();
        }
    }
    // Outside the try blocks, so that it is reached whether or not the item could be built.
    ++finished;
}

Ref<SceneObject> RestaurantController::Layer(const std::string& name) {
    // Items with the same parentTransformName share one layer, made by the first that asks for it.
    if (const Ref<SceneObject> layer = Owner().Child(name)) return layer;
    return SceneObject::Make(name, &Owner());
}

Ref<SceneObject> RestaurantController::MakePart(const std::string& name,
                                                const RestaurantItemComponentsContainer& records,
                                                const Ref<SceneObject>& parent) const {
    // A template comes first. Without one, a collection item gets a bare object with no Image, and
    // the others get a picture, with picture_s preferred to the atlas.
    if (records.object_s) {
        const Ref<SceneObject> part = records.object_s->Make(parent);
        part->SetName(name);
        return part;
    }
    const Ref<SceneObject> part = SceneObject::Make(name, parent);
    if (records.collectionItemData) return part;
    const RestaurantContent& content = LoadRestaurantManager::Content();
    part->Add<Image>()->sprite =
        records.picture_s ? records.picture_s : content.GetAtlasSprite(content.AtlasSpriteName(name));
    return part;
}

void RestaurantController::Place(const Ref<SceneObject>& part, const std::string& itemName, int siblingIndex) const {
    // The usual place is applied first, because the one for this screen may set only some of the
    // values and the rest must already be there.
    GetRect_Item(itemName, siblingIndex).ApplyToGo(part);
    const SpecificScreenConfigInfo* screen = OfThisScreen(Records(itemName));
    if (!screen) return;
    if (screen->removeIt) return part->SetScale(0);  // it returns when the screen has another shape
    // An entry that fits and keeps the item needs a rect for each part. With two rects for three
    // parts, index 2 throws, which makes a running build fail.
    const RectTransformData* place = At(screen->newRectTransformData, siblingIndex);
    if (!place) throw ItemsError({"Not found rect for this screen of item", itemName, "Index", siblingIndex});
    place->ApplyToGoIfHasValue(part);
}

const RectTransformData& RestaurantController::GetRect_Item(const std::string& itemName, int siblingIndex) const {
    const RestaurantItemComponentsContainer& records = Records(itemName);
    if (records.upgradePositions && !records.collectionItemData) {
        const std::string& upgrade = records.upgradePositions->upgradeIndexFromItemName;
        const int rank = RestaurantUpgradeManager::GetUpgradeIndexFromItemName(upgrade.empty() ? itemName : upgrade);
        // The upgrade table starts at rank 1. Rank 2 and part 0 read datas[1][0] and take its
        // first rect; rank 0, or a gap in the table, leads to the basic rects below.
        if (const auto* positions = At(records.upgradePositions->datas, rank - 1))
            if (const auto* place = At(*positions, siblingIndex); place && !place->empty()) return place->front();
    }
    if (const auto* place = At(records.restaurantItemData->rectTransformDatas, siblingIndex)) return *place;
    throw ItemsError({"Not found rect of item", itemName, "Index", siblingIndex});
}

const RectTransformData& RestaurantController::GetRect_Piece(const std::string& itemName, int siblingIndex,
                                                             int pieceIndex) const {
    // Only for items with collectionItemData, which is used here unchecked. Each piece follows the
    // rank of its own upgrade, so pieces of one part can be at different ranks. At rank 1, piece 2
    // of part 0 is datas[0][0][2], or else transforms[0][2].
    const RestaurantItemComponentsContainer& records = Records(itemName);
    const CollectionItemPieceInfo* piece = At(records.collectionItemData->pieces, pieceIndex);
    if (piece && records.upgradePositions) {
        const int rank = RestaurantUpgradeManager::GetUpgradeIndexFromItemName(piece->upgradeIndexFromItem);
        if (const auto* positions = At(records.upgradePositions->datas, rank - 1))
            if (const auto* pieces = At(*positions, siblingIndex))
                if (const auto* place = At(*pieces, pieceIndex)) return *place;
    }
    if (const auto* pieces = At(records.collectionItemData->transforms, siblingIndex))
        if (const auto* place = At(*pieces, pieceIndex)) return *place;
    throw ItemsError({"GetRect_Piece error, sib idx", siblingIndex, "piace idx", pieceIndex});
}
