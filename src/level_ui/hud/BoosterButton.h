#pragma once

#include "data/level/BoostType.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

/// A booster that can be used while the level runs: a lollipop, a happy hour, groceries. When none is left, a press
/// offers more.
class BoosterButton final : public Component {
public:
    Field<BOOST_TYPE> type{this, "type"};

    /// For a new level: it is there once the booster is unlocked.
    void SetUp();
    /// The number that the player has, or a plus.
    void UpdateBoostValue();
    void Press();
    const SpritePtr& Picture() const { return icon->sprite; }

    void OnCreate() override;

private:
    bool CanUse() const;

    Child<SceneObject> count{this, "count"}, plus{this, "more"};
    Child<Image> icon{this, "icon"};
    Child<Text> numberText{this, "count/value"};
};
