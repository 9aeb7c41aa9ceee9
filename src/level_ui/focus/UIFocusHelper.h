#pragma once

#include "framework/core/Singleton.h"

/// Which hole of the cover; each can be open once.
enum class UIFocusType { Circle1, Circle2, Circle3, Rect1, Rect2, Rect3 };
enum class UIFocusHandAnim { NONE, CLICK, DOUBLE_CLICK };
/// At which corner of the hole the pointing hand lies.
enum class UIFocusHandDirection { BOTTOM_RIGHT, BOTTOM_LEFT, TOP_LEFT, TOP_RIGHT };

/// The dark cover of the tutorials, with holes over what the player shall tap.
class UIFocusHelper final : public SingletonPersistent<UIFocusHelper> {
public:
    bool IsActiveFocus() const { return root && root->IsShown(); }

private:
    Child<SceneObject> root{this, "root", Optional};
};
