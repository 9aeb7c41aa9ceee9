/*
 * Shows one reward in front of the popups and flies it to its end point. `SetupToFly` sets the
 * drawing orders, lifts the top bar and starts `Fly`, which plays its steps one after another,
 * then calls `onHide`, grants the reward if asked, puts the bar back and destroys the object.
 */
#include "framework/ui/OneItemReward.h"

#include "content/audio/AudioManager.h"
#include "engine/time/Tween.h"
#include "framework/rules/Rewards.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "framework/ui/UITopbarManager.h"

ENGINE_COMPONENT(OneItemReward);

/// The bar lies above the popup while something flies to it, and can't be tapped then.
static void LiftTopbar(int order) {
    UITopbarManager& topbar = *UITopbarManager::Instance();
    topbar.SetLayerTopbarMap(order);
    topbar.SetcanTouchTopBar(false);
}

static void PutTopbarBack() {
    UITopbarManager& topbar = *UITopbarManager::Instance();
    const PopupManager& popups = *PopupManager::Instance();
    const bool isInUse = popups.IsActivePopup(UIConstants::UIStore) || popups.IsActivePopup(UIConstants::UIUpgrade);
    if (!isInUse) topbar.SetLayerTopbarMap(1);  // those two have lifted it for themselves
    topbar.SetcanTouchTopBar(true);
}

void OneItemReward::SetupToFly(Flight flight) {
    const int popup = PopupManager::popupOrderInLayer;
    // With the popup order at 10, the canvas gets 11, the top bar 12 and the flying icon 13, so
    // the icon passes over the bar.
    canvas->order = popup + 1;
    LiftTopbar(popup + 2);
    objMove->order = popup + 3;
    reward->Show(GameUtils::GetGameRewardItemSpriteName(flight.rewardItem),
                 "x" + std::to_string(flight.rewardItem.quantity));
    if (flight.onShow) flight.onShow();
    Run(Fly(std::move(flight)));
}

// `flight` is taken by value, so the routine keeps it alive over its waits.
Routine OneItemReward::Fly(Flight flight) {
    const Ref<SceneObject> icon = &objMove->Owner();
    for (const auto& [scale, seconds] : {std::pair{1.2f, 0.1}, {0.9f, 0.2}, {1.0f, 0.1}}) {
        Tween pop = ScaleTo(icon, scale, seconds);
        co_await pop;
    }
    co_await RealSeconds(0.5);
    // Without an end point the icon shrinks where it stands.
    if (flight.endPoint) {
        Tween way = MoveWorldTo(icon, flight.endPoint->Position(), flight.timeDuration).Ease(Ease::InOutQuart);
        co_await way;
    }
    for (const float scale : {1.2f, 0.0f}) {
        Tween arrival = ScaleTo(icon, scale, 0.2);
        co_await arrival;
    }
    if (flight.onHide) Fenced(flight.onHide);
    AudioManager::PlayMusicNormal(TypeAudio::Coin_Topbar);
    if (flight.isAddReward) GameUtils::SaveGameRewardItem(flight.rewardItem, true);
    PutTopbarBack();
    Owner().Destroy();
}
