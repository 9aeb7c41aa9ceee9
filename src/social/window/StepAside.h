#pragma once

#include <any>
#include <functional>

#include "engine/scene/Component.h"

// How the social windows take each other's place, so that the player always finds the way back.

/// Whether the player still sees the component, in a window that doesn't close. What comes later, such as an answer,
/// must not open or say anything there.
bool IsOpen(const Component& part);

/// Closes the window in which the component stands, to make room for another one, without what would follow. What this
/// returns brings it back on the same tab, with the same to follow; `data` is what it then hands to the tab, or to the
/// window if that has no tabs.
///
///     const auto comeBack = StepAside(*this, team);
///     PopupManager::Instance()->OpenPopupWindows(UIConstants::UIUserProfile, {.onHideCallBack = comeBack});
std::function<void()> StepAside(const Component& part, std::any data = {});
