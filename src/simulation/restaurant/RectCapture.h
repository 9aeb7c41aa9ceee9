#pragma once

#include <string_view>
#include <vector>

#include "framework/ui/RectTransformData.h"

/// Turns the objects of a kitchen that somebody has arranged by eye into the places that its data files hold. A level
/// only reads those files.
namespace RectCapture {

using Rects = std::vector<Korvane::RectTransformData>;

/// Its picture is called "rect", or it takes taps.
bool IsTouchAreaGo(const SceneObject& go);

/// The positions of an item: its children, or itself when it has none but a touch area.
Rects GetRectTransformDatas(const SceneObject& go);
/// The touch areas of these positions, as far as they have one.
Rects GetTouchAreas(const SceneObject& go);

/// Whatever lies inside an object but its touch area. Those without the filter in their name stay empty, so that each
/// keeps its index.
Rects GetAllRectsInsideExcludeTouchAreaGo(const SceneObject& t, std::string_view getOnlyChildNameContains = "");
/// The pieces of an item that is drawn from several pictures, by position.
std::vector<Rects> GetRectsOfCollectionItem(const SceneObject& go);
/// Its places at higher upgrades, by upgrade, position and piece. They stand beside it, called like it with "#1", "#2"
/// and so on.
std::vector<std::vector<Rects>> GetRectsOfUpgradePositions(const SceneObject& item, bool isCollectionItem);

}  // namespace RectCapture
