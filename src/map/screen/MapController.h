#pragma once

#include <memory>

#include "engine/scene/Singleton.h"

namespace engine {
class SpriteAtlas;
}

/// Begins the map: builds its screen, opens it on a restaurant, and then shows what waits for the player, one popup
/// after the other.
class MapController final : public Singleton<MapController> {
public:
    /// Shows the first thing that waits, if any.
    void CanAutoPopLists();
    /// For a popup or tour that has kept the player from the others and is over now. Does nothing away from the map.
    static void ShowNext();

    void OnEnable() override;
    void OnStart() override;

private:
    /// The player has turned to a restaurant with an offer. That counts once a visit.
    void OnMapChangeEvent(int restaurant);

    /// Reads what the map's buttons open, a piece at a time, so that nobody has to wait for its pictures.
    Routine ReadAhead();

    RoutineHandle readingAhead;
    std::shared_ptr<const SpriteAtlas> upgrades;  // of the current restaurant
    bool autoPopupListCalled = false;
    Child<SceneObject> CanvasMap{this, "CanvasMap"};
};
