#pragma once

#include "engine/skeleton/SkeletonView.h"
#include "engine/ui/Image.h"

/// Clouds, grass and a padlock that hide a restaurant until it opens.
class EffectUnlockRestaurant final : public Component {
public:
    /// Closed.
    void SetStatusMapNormal();
    /// Draws it aside. With `isUnlock` the padlock springs open first.
    void RunEffectUnlock(bool isUnlock);

private:
    Child<SceneObject> cloudLeft{this, "cloudLeft"}, cloudRight{this, "cloudRight"};
    Child<SceneObject> grassLeft{this, "grassLeft"}, grassRight{this, "grassRight"};
    Child<SkeletonView> spineLock{this, "spineLock"};
    Child<SceneObject> imgBg{this, "imgBg"};
    Field<double> timeRunEffect{this, "timeRunEffect", 2};
};
