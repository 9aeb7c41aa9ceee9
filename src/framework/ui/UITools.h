#pragma once

#include <functional>
#include <string>

#include "engine/scene/SceneObject.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/TapArea.h"
#include "engine/ui/Text.h"

/// Small things that many screens do with their objects.
namespace UIUtils {

/// In the middle of its parent, upright and in its own size. A missing object is left alone.
void Reset(const Ref<SceneObject>& object);
/// Destroys all that is in it.
void Destroy(const Ref<SceneObject>& rectContent);
/// A whole number runs from one value to the other, in real time, behind the text `strAdd`.
Tween OnPlayCountAnimation(int countFrom, int countTo, double timeCount, const Ref<Text>& txtCount,
                           const std::string& strAdd = "", std::function<void()> callBack = {});

/// "2161A0"; what follows the six digits doesn't count.
Color HexToColor(const std::string& hex);
void SetAlphaImg(Image& image, float alpha);
/// Moves the object into `parent`, as large as that.
void SetAndStretchToParentSize(const Ref<SceneObject>& object, const Ref<SceneObject>& parent);
/// Unless a click there does something already.
void OnInitButton(TapArea& trigger, std::function<void()> action);

}  // namespace UIUtils

namespace UIExtension {

/// Along the lower edge of its parent.
void StretchRectTransformObject(SceneObject& rect);
inline Vec2 GetSize(const SceneObject& trans) { return trans.Size(); }

}  // namespace UIExtension
