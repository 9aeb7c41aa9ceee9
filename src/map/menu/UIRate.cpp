/*
 * Runs two popups in a row: the first hands over a present if one is still due, the second opens
 * the rating. Whether a present is due is worked out anew for the look of the popup and again when
 * it is left.
 */
#include "map/menu/UIRate.h"

#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "framework/rules/Rewards.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/TopbarMap.h"
#include "framework/ui/UIConstants.h"
#include "map/screen/PopupChain.h"
#include "simulation/progress/MapPrompts.h"

ENGINE_COMPONENT(UIRate);
ENGINE_COMPONENT(UIRateNew);

static DataManagerBase& Store() { return DataManager::GetDataModel().tutorial; }

/// None once it was paid.
static const GameRewardItem* Present() {
    const auto& rewards = GameConfigManager::Instance()->tableGlobal.reward_tut_rate.config;
    // Of the configured rewards just the first is used, and an empty list counts as no present.
    return rewards.empty() || APIItemMapSupport::IsShowTutRate() ? nullptr : &rewards.front();
}

void UIRate::UpdateUI() {
    const GameRewardItem* reward = Present();
    present->SetActive(reward);
    stars->SetActive(!reward);
    txtMessage->SetTerm(reward ? "UIRate/message" : "UIRate/later");
    if (reward) txtGem->SetText("x" + std::to_string(reward->quantity));
}

void UIRate::Leave(bool isWilling) {
    const auto ask = [] {  // unless the player has gone on meanwhile
        if (PopupChain::IsPlayerFree()) PopupManager::Instance()->OpenPopupWindows(UIConstants::UIRateNew);
    };
    const GameRewardItem* reward = Present();
    // Without a present, only a willing player is led on to the rating; with one, both answers
    // lead there.
    if (!reward) return OnHide(isWilling ? ask : Action());
    Store().SetInt("tut_rate", 1);
    GameUtils::SaveGameRewardItem(*reward, false, {.reason = EVENT_NAME::RATE});
    const auto bar = TopbarMap::Instance();
    // Without the top bar there is nothing to collect the gems into, so the next popup is tied to
    // the hiding instead.
    if (!bar) return OnHide(ask);
    bar->CollectGems(&txtGem->Owner(), *reward, ask);
    OnHide();
}

void UIRateNew::UpdateUI() {
    Store().SetInt("time_show_rate", Store().GetInt("time_show_rate") + 1);
    Store().SetInt("count_show_rate", 0);
}

void UIRateNew::OnClickBtnRate() {
    APIItemMapSupport::OpenRating();
    OnHide();
}
