#pragma once

#include "engine/scene/Singleton.h"
#include "map/pager/ScrollSnapRect.h"
#include "map/pager/WorldMapItem.h"

/// Leads from restaurant to restaurant. Each has a page, and the one whose page is on the screen is the game's current
/// restaurant.
class WorldMapController final : public Singleton<WorldMapController> {
public:
    /// Gets the restaurant whose page has come to rest, when it is another one than before.
    inline static Static<Event<int>> onMapChangeEvent;

    /// Opens the map on the last restaurant that can be played, and later on the one that was left.
    void Init();
    /// At once. `forceInit` loads its page anew.
    void SrollToPageWorldMap(int mapId, bool forceInit = false);
    /// A restaurant beside the current one may have opened.
    void ShowNeighbours();
    void ScrollNextWorldMap();
    void ScrollPreviousWorldMap();
    bool IsTurning() const { return scrollSnapRect->IsTurning(); }

    void OnLateUpdate() override;

private:
    /// The only place where the map says which restaurant is the current one.
    static void SetCurrentRestaurant(int restaurant);
    void OnPage(int page);
    /// Puts the restaurant and its neighbours onto their pages.
    void ShowAround(int page, bool forceInit);
    void LoadPage(int page, bool forceInit);
    WorldMapItem& ItemOf(int page) const;

    Child<SceneObject> sky{this, "sky"};  // beyond the first and the last page
    Child<ScrollSnapRect> scrollSnapRect{this, "pages"};
    Children<WorldMapItem> listItemsComponent{this, "pages/content"};
};
