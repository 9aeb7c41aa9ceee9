#include "framework/ui/TipText.h"

#include "engine/draw/Screen.h"
#include "engine/time/Tween.h"
#include "engine/ui/Layout.h"
#include "framework/text/I18nManager.h"
#include "framework/ui/PopupManager.h"

ENGINE_COMPONENT(TipText);

/// The newest of those that nothing follows.
static Static<Ref<TipText>> remark;

void TipText::Create(const Ref<SceneObject>& worldPoint, TipDirection direction, const std::string& msg,
                     std::function<void()> onEnd, const std::map<std::string, std::string>& textParams) {
    const auto object = PopupManager::Instance()->LoadInResources("Prefabs/UI/Common/UITips", worldPoint);
    if (!object) return;
    // It would be grey on a button that is off, and cut off at the edge of a list.
    object->SetParent(PopupManager::Instance()->uiCanvas, Keep::World);
    object->SetScale(1);
    TipText& made = *object->Get<TipText>();
    if (!onEnd) {  // who presses a button again and again gets no pile of them
        if (*remark) (*remark)->Owner().Destroy();
        remark = Ref(&made);
    }
    made.canvas->order = PopupManager::popupOrderInLayer + 1;
    I18nExtension::SetTextI18n(*made.txtTip, msg, textParams);
    made.Float(direction, std::move(onEnd));
}

void TipText::Float(TipDirection direction, std::function<void()> onEnd) {
    constexpr Vec2 ways[]{{0, 1}, {0, -1}, {-1, 0}, {1, 0}};
    const Vec2 way = ways[static_cast<int>(direction)] * deltaPos;
    Layout::RebuildNow(Owner());  // its size follows from its words
    const Vec2 start = tip->Position() * Screen::UnitsPerWorldUnit, own = tip->AnchoredPosition();
    const auto seenWhole = [&](Vec2 at) { return own + Screen::KeepInside(at, tip->Size() + Vec2{32, 32}) - start; };
    tip->SetAnchoredPosition(seenWhole(start));
    MoveTo(tip, seenWhole(start + way), timeTween).OnDone([this, onEnd = std::move(onEnd)] {
        Owner().Destroy();
        if (onEnd) onEnd();
    });
    constexpr float fading = 0.3f;
    AlphaTo(tip, 0, fading).Wait(timeTween - fading);
}
