/*
 * Makes and runs a speech bubble. `Create` and `CreateWithMulti` build it from a template and pass
 * it to `Init` or `InitMulti`, which set the text and wire the callbacks. `OnShow` then makes it
 * visible, moves it inside the screen and starts the time after which `OnHide` puts it away.
 * Hiding keeps the object, so the same bubble can be shown again until `Dispose`.
 */
#include "framework/ui/MsgIndicatorController.h"

#include "engine/draw/Screen.h"
#include "engine/ui/Layout.h"
#include "framework/text/I18nManager.h"
#include "framework/ui/PopupManager.h"

ENGINE_COMPONENT(MsgIndicatorController);

static Ref<MsgIndicatorController> Make(const Ref<SceneObject>& parent) {
    const auto object = PopupManager::Instance()->LoadInResources("Prefabs/UI/Common/msg_bubble_indicator", parent);
    return object ? object->Get<MsgIndicatorController>() : Ref<MsgIndicatorController>{};
}

Ref<MsgIndicatorController> MsgIndicatorController::Create(const std::string& msg, Action onClickCb, Action onHideCb,
                                                           const Ref<SceneObject>& parent) {
    const auto bubble = Make(parent);
    if (bubble) bubble->Init(msg, std::move(onClickCb), std::move(onHideCb));
    return bubble;
}

Ref<MsgIndicatorController> MsgIndicatorController::CreateWithMulti(const std::string& msg,
                                                                    const std::map<std::string, std::string>& dic_multi,
                                                                    Action onClickCb, Action onHideCb,
                                                                    const Ref<SceneObject>& parent) {
    const auto bubble = Make(parent);
    if (bubble) bubble->InitMulti(msg, dic_multi, std::move(onClickCb), std::move(onHideCb));
    return bubble;
}

void MsgIndicatorController::Init(const std::string& msg, Action onClickCb, Action onHideCb) {
    txtMsg->SetText(msg);
    Wire(std::move(onClickCb), std::move(onHideCb));
}

void MsgIndicatorController::InitMulti(const std::string& msg, const std::map<std::string, std::string>& dic_multi,
                                       Action onClickCb, Action onHideCb) {
    I18nExtension::SetTextI18n(*txtMsg, msg, dic_multi);
    Wire(std::move(onClickCb), std::move(onHideCb));
}

void MsgIndicatorController::Wire(Action onClickCb, Action onHideCb) {
    // A bubble can be filled again, so the click action of the earlier text has to go first.
    btnClick->Clicked.Clear();
    if (onClickCb) btnClick->Clicked.Add(this, std::move(onClickCb));
    onHide = std::move(onHideCb);
}

void MsgIndicatorController::OnShow(double time) {
    Owner().SetActive(true);
    KeepOnScreen();
    hiding.Cancel();
    hiding = Delay(this, time, [this] { OnHide(); }).Real();
}

/// What it says moves beside its point where the screen ends.
void MsgIndicatorController::KeepOnScreen() {
    constexpr Vec2 margins{32, 0};
    SceneObject& bubble = btnClick->Owner();
    bubble.SetAnchoredPosition({0, bubble.AnchoredPosition().y});
    // The size depends on the text, so the layout must be rebuilt before `Size` is read below.
    Layout::RebuildNow(Owner());
    const Vec2 at = Owner().Position() * Screen::UnitsPerWorldUnit;
    // The shift is the difference between where the bubble fits and where its point is: if x 600
    // has to come in to 560, the bubble moves by -40 while the point stays.
    bubble.SetAnchoredPosition({Screen::KeepInside(at, bubble.Size() + margins).x - at.x, bubble.AnchoredPosition().y});
}

void MsgIndicatorController::OnHide() {
    hiding.Cancel();
    // Called through a copy, since the callback may give the bubble a new `onHide` while it runs.
    if (const auto hidden = onHide) hidden();
    Owner().SetActive(false);
}
