/*
 * Reads rectangles off arranged scene objects, for single items, their touch areas, items made of
 * several pieces and their upgraded places. What an object means follows from its structure: a
 * touch area is recognised as the last child, and a first child that draws something marks its
 * siblings as pieces instead of positions. Results are matched by index, so the order of children
 * in the scene matters.
 */
#include "simulation/restaurant/RectCapture.h"

#include <algorithm>

#include "engine/draw/Painter.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Image.h"
#include "framework/ui/PointerHandlers.h"

using Korvane::RectTransformData;

namespace RectCapture {

bool IsTouchAreaGo(const SceneObject& go) {
    const Ref<Image> image = go.Get<Image>();
    const SpritePtr picture = image ? *image->sprite : nullptr;
    // Either sign is enough, so an object without a picture still counts when it handles taps.
    return (picture && picture->name == "rect") || go.Get<Korvane::PointerDownHandler>();
}

/// None when its last child is something else.
static Ref<SceneObject> TouchAreaOf(const SceneObject& go) {
    const Ref<SceneObject> last = go.Child(go.ChildCount() - 1);
    return last && IsTouchAreaGo(*last) ? last : nullptr;
}

/// A dish has a child that only tells its size.
static std::vector<Ref<SceneObject>> Positions(const SceneObject& go) {
    auto positions = go.Children();
    std::erase_if(positions, [](const auto& each) { return each->Name() == "Size"; });
    return positions;
}

Rects GetRectTransformDatas(const SceneObject& go) {
    // A touch area as last child means that the object itself is the single position, whatever
    // other children it has.
    if (go.ChildCount() == 0 || TouchAreaOf(go)) return {RectTransformData::Of(go)};
    Rects rects;
    for (const auto& position : Positions(go)) rects.push_back(RectTransformData::Of(*position));
    return rects;
}

Rects GetTouchAreas(const SceneObject& go) {
    if (const auto own = TouchAreaOf(go)) return {RectTransformData::Of(*own)};
    Rects rects;
    for (const auto& position : Positions(go)) {
        const auto area = TouchAreaOf(*position);
        // Stops instead of skipping, so that area i still belongs to position i. If the second of
        // three positions has none, only the first area is returned.
        if (!area) break;
        rects.push_back(RectTransformData::Of(*area));
    }
    return rects;
}

Rects GetAllRectsInsideExcludeTouchAreaGo(const SceneObject& t, std::string_view getOnlyChildNameContains) {
    Rects rects;
    for (const auto& child : t.Children()) {
        if (IsTouchAreaGo(*child)) continue;
        // An empty filter is found in every name, so then each child keeps its rectangle.
        const bool isWanted = child->Name().find(getOnlyChildNameContains) != std::string::npos;
        // With the filter "@", children "a", "b@" and a touch area give an empty rectangle and
        // that of "b@"; the touch area takes no index.
        rects.push_back(isWanted ? RectTransformData::Of(*child) : RectTransformData());
    }
    return rects;
}

/// A picture, a skeleton, a text or the like.
static bool ShowsAnything(const SceneObject& go) {
    return std::ranges::any_of(go.Components(), [](const auto& each) { return dynamic_cast<Drawable*>(each.get()); });
}

/// They lie in the object itself, or in each of its positions.
static std::vector<Rects> Pieces(const SceneObject& go, std::string_view filter) {
    const Ref<SceneObject> first = go.Child(0);
    // Only the first child decides. If it draws, all children are pieces of one position;
    // otherwise each child is a position that holds pieces.
    if (first && ShowsAnything(*first)) return {GetAllRectsInsideExcludeTouchAreaGo(go, filter)};
    std::vector<Rects> pieces;
    for (const auto& position : go.Children()) pieces.push_back(GetAllRectsInsideExcludeTouchAreaGo(*position, filter));
    return pieces;
}

std::vector<Rects> GetRectsOfCollectionItem(const SceneObject& go) { return Pieces(go, ""); }

static std::vector<Rects> PlacesAtUpgrade(const SceneObject& go, bool isCollectionItem) {
    if (isCollectionItem) return Pieces(go, "@");
    // An item of one picture has one piece at each position, hence the inner lists of one.
    if (ShowsAnything(go)) return {{RectTransformData::Of(go)}};
    std::vector<Rects> places;
    for (const auto& position : go.Children()) places.push_back({RectTransformData::Of(*position)});
    return places;
}

std::vector<std::vector<Rects>> GetRectsOfUpgradePositions(const SceneObject& item, bool isCollectionItem) {
    std::vector<std::vector<Rects>> upgrades;
    // The number of upgrades found so far gives the next name, so the search ends at the first
    // gap: with "#1", "#2" and "#4" beside the item, two are returned.
    const auto next = [&] { return Scenes::FindObject(item.Name() + "#" + std::to_string(upgrades.size() + 1)); };
    while (const Ref<SceneObject> go = next()) upgrades.push_back(PlacesAtUpgrade(*go, isCollectionItem));
    return upgrades;
}

}  // namespace RectCapture
