/*
 * Shows the lollipop machine and passes taps on to APILollipopSupport, which holds the rules.
 * OnInitData fills in everything that depends on the machine's level, and a repeating check swaps
 * the countdown for the collect button when the batch is ready. After a successful tap the map's
 * button is refreshed too, if it exists.
 */
#include "map/lollipop/UILollipop.h"

#include "content/audio/AudioManager.h"
#include "engine/time/Tween.h"
#include "framework/core/MonoExtensions.h"
#include "framework/time/DurationTexts.h"
#include "map/lollipop/APILollipopSupport.h"
#include "map/lollipop/LollipopManager.h"

ENGINE_COMPONENT(UILollipop);
ENGINE_COMPONENT(FxLollipop);

void UILollipop::UpdateUI() {
    OnInitData();
    MonoExtensions::Every(this, 1, &UILollipop::CheckShowButtonClaim);
}

// Whole hours only: 5400 seconds read as "1h".
static std::string Hours(const LollipopConfigure& machine) { return std::to_string(machine.time_wait / 3600) + "h"; }

void UILollipop::OnInitData() {
    const LollipopConfigure machine = APILollipopSupport::Machine();
    const LollipopConfigure* better = APILollipopSupport::BetterMachine();
    txtTimeCurrent->SetText(Hours(machine));
    groupUpgrade->SetActive(better);
    groupFull->SetActive(!better);
    if (better) {
        txtTimeUpgrade->SetText(Hours(machine) + " → " + Hours(*better));
        txtPrice->SetText(std::to_string(machine.price_upgrade));
        txtNumCurrent->SetText(std::to_string(machine.reward));
        txtNumNext->SetText(std::to_string(better->reward));
        // The texts are compared, not the seconds, so waits of 7200 and 9000 count as equal: both
        // would read "2h".
        groupNextUpdateTime->SetActive(Hours(machine) != Hours(*better));
        groupNextUpgradeNum->SetActive(machine.reward != better->reward);
    }
    CreateObjCandy(machine.reward);
    CheckShowButtonClaim();
}

void UILollipop::CreateObjCandy(int number) {
    // Objects are added but never removed. If 5 exist and 3 are wanted, the last two are only
    // hidden.
    for (int made = parentLollipop->ChildCount(); made < number; ++made) objLollipop->Make(parentLollipop);
    for (int i = 0; i < parentLollipop->ChildCount(); ++i) parentLollipop->Child(i)->SetActive(i < number);
}

void UILollipop::CheckShowButtonClaim() {
    const int left = APILollipopSupport::SecondsLeft();
    btnTime->SetActive(left > 0);
    btnCollect->Owner().SetActive(left <= 0);
    txtTime->SetText(CountDownTimeUtil::GetTimeString(left));
}

static void RefreshMap() {
    if (const auto button = LollipopManager::Instance()) button->OnUpdateData();
}

void UILollipop::OnClickButtonUpgrade() {
    AudioManager::PlaySoundBtn();
    if (!APILollipopSupport::Upgrade()) return;
    RefreshMap();
    OnInitData();
}

void UILollipop::OnClickButtonCollect() {
    const int number = APILollipopSupport::Collect();
    // Zero means that the batch wasn't ready, so nothing is refreshed and no sound plays.
    if (number == 0) return;
    RefreshMap();
    CheckShowButtonClaim();
    OnCreateFxClaim(number);
    AudioManager::PlaySoundBtn();
}

void UILollipop::OnCreateFxClaim(int number) {
    // Made beside btnTime rather than under it, so hiding that object doesn't hide the effect.
    const Ref<SceneObject> fx = fxLollipop->Make(btnTime->Parent());
    fx->SetLocalPosition(btnTime->LocalPosition());
    fx->Get<FxLollipop>()->StartMove(number);
}

void FxLollipop::StartMove(int numberLollipop) {
    txtNumber->SetText("x" + std::to_string(numberLollipop));
    const Ref<SceneObject> self = &Owner();
    MoveLocalTo(self, self->LocalPosition() + Vec2{0, 150}, timeFly).Real();
    // The fade lasts as long as the rise, and its end destroys the object, so the caller needn't
    // keep it.
    AlphaTo(self, 0, timeFly).Ease(Ease::InQuad).Real().OnDone([self] { self->Destroy(); });
}
