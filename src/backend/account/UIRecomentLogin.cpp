/*
 * Offers the social sign-in once at a set point of the game, shows the rewards for it and closes
 * after a successful one. The key in the tutorial data keeps it from becoming due again.
 */
#include "backend/account/UIRecomentLogin.h"

#include "backend/account/APIServerManager.h"
#include "backend/account/SignInGift.h"
#include "data/config/GameConfigManager.h"
#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "framework/core/EventManager.h"

ENGINE_COMPONENT(UIRecomentLogin);

static constexpr const char* shownKey = "tut_login";

bool UIRecomentLogin::IsDue() {
    DataModel& save = DataManager::GetDataModel();
    // The level count has to match exactly: with `lvl_login` at 5, a player at 6 is no longer
    // invited.
    return save.tutorial.GetInt(shownKey) == 0 && levelState->CurrentRestaurant == 1 &&
           save.Restaurant(1).Levels() == GameConfigManager::Instance()->tableGlobal.lvl_login &&
           DataLoginUtils::SyncLoginType() <= static_cast<int>(LOGIN_TYPE::DEVICE);
}

void UIRecomentLogin::OnCreate() { EventManager::onAfterLoginEvent->Add(this, &UIRecomentLogin::OnLoginSucess); }

void UIRecomentLogin::OnClickBtnFacebook() { APIServerManager::Instance()->LoginByFacebook(); }

void UIRecomentLogin::OnShow() {
    UIPopWindows::OnShow();
    const auto& rewards = GameConfigManager::Instance()->tableGlobal.reward_tut_login.config;
    // The table needs at least two rewards, the coins first, since `at` throws otherwise.
    txtNumCoin->SetText("x" + std::to_string(rewards.at(0).quantity));
    txtNumHappyHour->SetText("x" + std::to_string(rewards.at(1).quantity));
    // Stored on showing, so declining counts as well.
    DataManager::GetDataModel().tutorial.SetInt(shownKey, 1);
}

/// After a failure the player can try again.
void UIRecomentLogin::OnLoginSucess(const APILoginResult* result, bool loginCloud) {
    if (result && loginCloud) SignInGift::OpenThenClose(*result, *this);
}
