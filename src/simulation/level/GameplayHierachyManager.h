#pragma once

#include "engine/scene/Singleton.h"

/// The fixed objects of the level's scene: the root that shows and hides the whole restaurant, the rectangle that
/// scales it to the screen, and the layers inside.
class GameplayHierachyManager final : public SingletonPersistent<GameplayHierachyManager> {
public:
    /// Parent of the restaurant, which is its first child.
    Child<SceneObject> screenScaler{this, "Screen Scaler"};

    bool IsActive() const { return Owner().IsActive(); }
    void SetIsActive(bool on) { Owner().SetActive(on); }
    /// Off while a loading screen covers it: what nobody sees needs no drawing.
    void SetIsVisible(bool on);
    /// Whether the kitchen can be tapped.
    void SetCanTap(bool on);
    /// A cover over all that lies behind the guests, so that it gets late; none without a restaurant.
    void SetActiveBlackBlur(bool on, Color light);

    // Layers of the restaurant that is built, none without one
    Ref<SceneObject> Restaurant() const { return screenScaler->Child(0); }
    Ref<SceneObject> BackgroundItemFrontofCustomersTransfrom() const;
    Ref<SceneObject> CustomersFather() const;
    /// Parent of the level's own screen layer.
    Ref<SceneObject> UICanvasFather() const { return &Owner(); }

private:
    Ref<SceneObject> Layer(const char* name) const;

    Ref<SceneObject> blackBlur;
};
