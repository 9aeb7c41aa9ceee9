#pragma once

#include "engine/scene/Binding.h"

/// A page of the map. There are three, which take turns in showing all restaurants.
class WorldMapItem final : public Component {
public:
    /// Shows a restaurant. `forceInit` loads its place anew, as after a download. A page whose restaurant had no place
    /// yet always asks again.
    void Init(int restaurant, bool forceInit);

private:
    void LoadPrefabMap();

    int currentRestaurant = 0;
    Ref<SceneObject> mapPrefab;
};
