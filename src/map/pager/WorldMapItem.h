#pragma once

#include "engine/scene/Binding.h"
#include "map/scenery/EffectUnlockRestaurant.h"

/// A page of the map. There are three, which take turns in showing all restaurants.
class WorldMapItem final : public Component {
public:
    /// Shows a restaurant. `forceInit` loads its place anew, as after a download. A page whose restaurant had no place
    /// yet always asks again.
    void Init(int restaurant, bool forceInit);
    /// The player looks at it. A restaurant that has just been unlocked springs open, once.
    void OnArrive();

    /// What is drawn for a wide screen doesn't reach into the next page.
    void OnCreate() override { Owner().SetClips(true); }

private:
    void LoadPrefabMap();

    Child<SceneObject> land{this, "land"};  // on which a restaurant will stand
    Child<EffectUnlockRestaurant> curtain{this, "curtain"};
    int currentRestaurant = 0;
    Ref<SceneObject> mapPrefab;
};
