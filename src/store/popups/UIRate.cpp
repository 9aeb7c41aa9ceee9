/*
 * Pays a one-time present when the first popup is left and then opens the second, which leads to
 * the game's page in the app store. Saved values in the tutorial data hold whether the present was
 * paid, how often the question was shown and whether the player went to rate.
 */
#include "store/popups/UIRate.h"

#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/input/Device.h"
#include "framework/rules/Rewards.h"
#include "framework/ui/EffectUtils.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "map/topbar/TopbarMap.h"

ENGINE_COMPONENT(UIRate);
ENGINE_COMPONENT(UIRateNew);

static DataManagerBase& Store() { return DataManager::GetDataModel().tutorial; }

/// None once it was paid.
static const GameRewardItem* Present() {
    const auto& rewards = GameConfigManager::Instance()->tableGlobal.reward_tut_rate.config;
    return rewards.empty() || Store().GetInt("tut_rate") == 1 ? nullptr : &rewards.front();
}

void UIRate::UpdateUI() {
    const GameRewardItem* reward = Present();
    present->SetActive(reward);
    if (reward) txtGem->SetText("x" + std::to_string(reward->quantity));
}

void UIRate::Leave() {
    const auto ask = [] { PopupManager::Instance()->OpenPopupWindows(UIConstants::UIRateNew); };
    // Points into the configuration, so it stays usable after the flag below makes Present()
    // answer none.
    const GameRewardItem* reward = Present();
    const auto bar = TopbarMap::Instance();
    if (reward) {
        // Marked as paid along with the saving and before the animation, so leaving again can't
        // pay twice.
        Store().SetInt("tut_rate", 1);
        GameUtils::SaveGameRewardItem(*reward, false, {.reason = EVENT_NAME::RATE});
        if (bar)
            EffectUtils::CreatOneItemCollect(
                &txtGem->Owner(),
                {.rewardItem = *reward, .endPoint = &bar->iconGem->Owner(), .timeDuration = 1, .onHide = [ask] {
                     ask();
                     // Looked up anew, because the top bar may be gone by the time the flight
                     // ends.
                     if (const auto there = TopbarMap::Instance()) {
                         there->ZoomGemTopbar();
                         there->UpdateUIAnimation();
                     }
                 }});
    }
    // The second popup is opened from one place only: by the end of the flight if there is one,
    // otherwise when this popup hides.
    OnHide(reward && bar ? Action() : ask);
}

void UIRateNew::InitBtnEvents() {
    // Setting up the buttons counts as one showing, and the other counter starts over from 0.
    Store().SetInt("time_show_rate", Store().GetInt("time_show_rate") + 1);
    Store().SetInt("count_show_rate", 0);
    btnRate->Clicked.Set(this, [this] {
        // Noted at the tap, whether or not the player then leaves a rating.
        Store().SetInt("is_rate", 1);
        Device::OpenUrl(GameConfigManager::Instance()->tableGlobal.link_app_android);
        OnHide();
    });
}
