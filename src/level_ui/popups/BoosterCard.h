#pragma once

#include "data/level/BoostType.h"
#include "engine/ui/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

/// A booster that can be picked for a level. It is locked, picked, or shows how many the player has, with a plus when
/// there is none.
class BoosterCard final : public Component {
public:
    Field<BOOST_TYPE> type{this, "type"};
    /// A press on a card that isn't locked. What it does is up to the screen.
    Event<> Pressed;

    bool IsPicked() const { return isPicked; }
    void SetPicked(bool on);
    /// After the number may have changed.
    void Refresh();

    void OnEnable() override;

private:
    /// Says when the booster unlocks.
    void ExplainLock();

    Child<Button> button{this, "."};
    Child<Image> icon{this, "icon"};
    Child<Animator> iconMotion{this, "icon"};
    Child<SceneObject> lock{this, "lock"}, picked{this, "picked"};
    Child<SceneObject> count{this, "count"}, plus{this, "more"};
    Child<Text> numberText{this, "count/value"};
    /// How long it says when it unlocks.
    Field<float> lockSeconds{this, "lockSeconds", 1.5f};

    bool isPicked = false;
};
