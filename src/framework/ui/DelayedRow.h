#pragma once

#include "engine/scene/Binding.h"
#include "engine/ui/Animator.h"

/// A row of a list whose rows come in one after the other, and leave from the last one on. What it shows lies below
/// its "root", which pops in by itself: `<node name="root"> <Animator start="pop-in" hide="pop-out"/> … </node>`.
class DelayedRow final : public Component {
public:
    /// Those that lie in the list come in, so many seconds apart; the same happens whenever they are shown again.
    static void ShowAll(const SceneObject& list, double apart = 0.025);
    static void HideAll(const SceneObject& list, double apart = 0.05);

    void OnEnable() override;

private:
    void Appear();

    Child<SceneObject> root{this, "root"};
    Child<Animator> anim{this, "root"};
    double delay = 0;
    bool isKnown = false;  // when it comes in
};
