#pragma once

#include "data/tables/Focus.h"
#include "engine/scene/Singleton.h"
#include "engine/skeleton/SkeletonView.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "level_ui/focus/FocusActionHandle.h"

/// The dark cover of the tutorials, with holes over what the player shall tap and a hand that shows how. While it is
/// there it takes all taps: those into a framed hole are for its actions, all others for those of the background.
class UIFocusHelper final : public SingletonPersistent<UIFocusHelper> {
public:
    /// With this hole alone. One without size is no hole: then the cover is whole.
    void SetFocusOne(const Focus& focus);
    /// One more hole, or another one of its type. Alone, a rectangle gives way to the next one.
    void AddOneFocus(const Focus& focus);
    /// For what has moved: the hole follows at once, and its actions stay.
    void ChangeOldFocusPositionSize(const Focus& focus);
    void HideForcus();
    /// From pixels of the screen to units of the canvas, for holes over what is no object.
    static Vec2 WordToCanvasPos(const SceneObject& canvas, Vec2 screenPoint);
    bool IsActiveFocus() const { return rootNode->IsActive(); }

    void OnCreate() override;

private:
    Routine OpenLater(Focus focus);
    void Open(const Focus& focus);
    void Place(const Focus& focus);
    void Cut(UIFocusType hole, Vec2 center, Vec2 size);
    void PointAt(const Focus& focus, Vec2 center);
    void OnClickBackground();

    Child<SceneObject> rootNode{this, "root"};
    Child<Image> coverImage{this, "cover"};
    Child<Button> btnBackground{this, "btnBackground"};
    Children<FocusActionHandle> frames{this, "frames"};  // by type of hole
    Child<SceneObject> handImg{this, "hand"};
    Child<SkeletonView> skeletonHand{this, "hand/skeleton"};

    std::function<void()> onClickBackground;
    RoutineHandle opening;
    bool hasMoved = false;  // the hole that is about to open has been placed already
};
