/*
 * Small stateless helpers that reset, stretch, empty, colour and count on interface objects; the
 * caller passes in all they work on.
 */
#include "framework/ui/UITools.h"

#include <cmath>

#include "engine/time/Tween.h"
#include "framework/util/Colors.h"

namespace UIUtils {

void Reset(const Ref<SceneObject>& object) {
    if (!object) return;
    object->SetScale(1);
    object->SetRotation(0);
    object->SetLocalPosition({});
}

void Destroy(const Ref<SceneObject>& rectContent) {
    if (!rectContent) return;
    for (const auto& child : rectContent->Children()) child->Destroy();
}

Tween OnPlayCountAnimation(int countFrom, int countTo, double timeCount, const Ref<Text>& txtCount,
                           const std::string& strAdd, std::function<void()> callBack) {
    const auto show = [=](float share) {
        // Interpolates in double and rounds to the nearest whole number: from 10 to 20, a share of
        // 0.25 gives 12.5 and shows 13.
        txtCount->SetText(strAdd + std::to_string(std::lround(std::lerp(double(countFrom), countTo, share))));
    };
    return Tween(txtCount, timeCount, show).Real().OnDone(std::move(callBack));
}

// The cut drops a trailing alpha: "2161A0FF" becomes "2161A0". A shorter text goes on as it is.
Color HexToColor(const std::string& hex) { return Korvane::Utilities::HexToColor(hex.substr(0, 6)); }

void SetAlphaImg(Image& image, float alpha) { image.color = image.color->WithAlpha(alpha); }

void SetAndStretchToParentSize(const Ref<SceneObject>& object, const Ref<SceneObject>& parent) {
    object->SetParent(parent);
    object->SetAnchors({0, 0}, {1, 1});
    object->SetPivot({0.5f, 0.5f});
    object->SetSizeDelta({});
    object->SetAnchoredPosition({});
}

void OnInitButton(TapArea& trigger, std::function<void()> action) {
    // The test lets a screen call this on each opening without stacking actions; the first one
    // stays.
    if (trigger.Click.Empty()) trigger.Click.Add(std::move(action));
}

}  // namespace UIUtils

void UIExtension::StretchRectTransformObject(SceneObject& rect) {
    // Anchors span the full width at the bottom, while the height remains the object's own.
    rect.SetAnchors({0, 0}, {1, 0});
    rect.SetPivot({0.5f, 0});
}
