/*
 * Places an item's parts, gives them their pictures and plays the effects that draw attention to
 * them. An item with `collectionItemData` is drawn from pieces, through an `ImageCollection` on
 * each part; any other has one picture or skeleton per part. `BuildCollection` must come before
 * `UpdatePositions` and `UpdateSprites` for an item of pieces, because both then write to those
 * collections.
 */
#include <algorithm>

#include "engine/ui/Image.h"
#include "framework/util/Effects.h"
#include "simulation/kitchen/RestaurantController.h"
#include "simulation/kitchen/RestaurantUpgradeManager.h"
#include "simulation/restaurant/LoadRestaurantManager.h"

// Where a kitchen item stands, what it looks like at the player's upgrades, and how it moves to be noticed.

void HierachyItem::SetupSplit() {
    if (!container_s.splitData) return;
    for (const SplitInfo& split : container_s.splitData->info) {
        const HierachyItem* other = controller_s.TryGetHierachyItem(split.itemName);
        // The named item may be absent from this restaurant; its split is then passed over.
        if (!other) continue;
        const Ref<SceneObject> before = other->GetPart(split.itemIndex).go_s;
        for (const int index : split.thisIndexes) {
            const Ref<SceneObject> own = GetPart(index).go_s;
            own->SetParent(before->Parent(), Keep::World);
            own->ToFront();
            // The neighbour's index is read after `ToFront`, because taking a part out from below
            // it shifts that index. Each part goes directly behind the neighbour in the order, so
            // indexes 0 and 1 end up as neighbour, 1, 0.
            own->SetIndex(before->Index() + 1);
        }
    }
}

void HierachyItem::UpdatePositions() {
    if (container_s.collectionItemData) return PlacePieces();
    // Without upgrade positions or screen rules there is nothing to recompute, and the parts stay
    // where they are.
    if (!container_s.upgradePositions && !container_s.specificScreenConfigData) return;
    for (const auto& part : parts) controller_s.Place(part->go_s, Name, part->SiblingIndex);
}

void HierachyItem::PlacePieces() {
    for (const auto& part : parts) {
        // One rectangle per piece, in the order of `pieces`, which is also the order the
        // collection was built with.
        std::vector<RectTransformData> rects;
        for (int piece = 0; piece < std::ssize(container_s.collectionItemData->pieces); ++piece)
            rects.push_back(controller_s.GetRect_Piece(Name, part->SiblingIndex, piece));
        part->ImageCollectionOf->Update(rects);
    }
}

void HierachyItem::UpdateSprites() {
    const RestaurantContent& content = LoadRestaurantManager::Content();
    if (!container_s.collectionItemData) {
        const ResourceFilesData* files = content.Find(Name);
        // With a single look the sprite can't change, so only atlas items with several upgrades
        // get a new one.
        if (files && files->IsAtlas() && files->upgradesNumber > 1)
            SetSprite(content.GetAtlasSprite(content.AtlasSpriteName(Name)));
        return;
    }
    std::vector<SpritePtr> sprites;
    for (const CollectionItemPieceInfo& piece : container_s.collectionItemData->pieces) {
        // A piece that names no item has the same picture at every upgrade, and its atlas name is
        // used without a suffix.
        const bool hasLooks = !piece.upgradeIndexFromItem.empty();
        sprites.push_back(content.GetAtlasSprite(
            piece.atlasName + (hasLooks ? RestaurantUpgradeManager::GetSubfix(piece.upgradeIndexFromItem) : "")));
    }
    for (const auto& part : parts) part->ImageCollectionOf->Update(sprites);
}

void HierachyItem::SetSprite(const SpritePtr& sprite) {
    // A missing sprite leaves the old picture in place.
    if (!sprite) return;
    for (const auto& part : parts)
        if (const auto image = part->go_s->Get<Image>()) image->sprite = sprite;
}

void HierachyItem::BuildCollection() {
    const CollectionItemData& data = *container_s.collectionItemData;
    auto states = std::make_shared<ImageCollection::States>();
    for (const CollectionStateDefinition& state : data.definitions) {
        std::vector<bool>& shown = (*states)[state.stateName];
        // If a state is defined twice, the later definition replaces the earlier; without
        // clearing, the list would outgrow the pieces. For pieces bun, meat and salad, a state
        // naming bun and salad becomes true, false, true.
        shown.clear();
        for (const CollectionItemPieceInfo& piece : data.pieces)
            shown.push_back(std::ranges::find(state.pieaceNames, piece.pieceName) != state.pieaceNames.end());
    }
    for (const auto& part : parts)
        part->ImageCollectionOf = std::make_unique<ImageCollection>(part->go_s, data.pieces, states);
    // Both calls need the collections made just above.
    UpdateSprites();
    PlacePieces();
}

bool HierachyItem::PlayLaunchEffect() {
    // The search stops at the first part that doesn't play, and later parts aren't asked. The
    // result is true if at least the first part played, and false for an item without parts.
    const auto still = std::ranges::find_if(parts, [](const auto& part) { return !part->PlayLaunchEffect(); });
    return still != parts.begin();
}

Routine HierachyItem::PlayUpgradeEffect_CRT() {
    for (const auto& part : parts) {
        if (!part->IsActive()) continue;
        part->PlayEffectUnlockNew();
        // Active parts start one frame apart, and hidden ones cost no frame. The item and its list
        // of parts must stay unchanged until the routine ends.
        co_await NextFrame();
    }
}

std::string HierachyItem::GetSpineInfo(int sibIdx) const {
    if (sibIdx < 0 || sibIdx >= Count()) return "not has sibIdx = " + std::to_string(sibIdx);
    const HierachyItemPart& part = GetPart(sibIdx);
    const SceneObject& go = *part.go_s;
    const auto& skeleton = part.animation;
    // A part without a skeleton reports -1 percent, alpha 1 and not frozen.
    const std::pair<const char*, JsonValue> facts[]{
        {"active", part.IsActive()},
        {"anim", part.AnimationName()},
        {"anim percent", skeleton ? skeleton->CurrentAnimationPercent() : -1},
        {"alpla", skeleton ? skeleton->Alpha() : 1},
        {"freeze", skeleton && skeleton->IsPausing()},
        {"completed", part.IsAnimationComplete()},
        {"sibIdx", sibIdx},
        {"go", go.Name()},
        {"scale", ToJsonValue(go.Scale())},
        {"pos", ToJsonValue(go.LocalPosition())}};
    std::string info;
    for (const auto& [name, value] : facts)
        info += (info.empty() ? "" : ", ") + std::string(name) + " = " + value.Text();
    return info;
}
