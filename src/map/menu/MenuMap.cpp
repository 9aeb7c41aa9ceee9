/*
 * Folds the map's corner menu out and in. OnStart wires the buttons and begins with all of them
 * hidden and the background flat, which matches isShowButton being false. Each tap then flips that
 * flag, scales the background and either schedules the buttons one after the other or hides them.
 */
#include "map/menu/MenuMap.h"

#include "backend/profile/APIUserTrophyManager.h"
#include "content/audio/AudioManager.h"
#include "framework/core/EventManager.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/Notices.h"
#include "framework/ui/UIConstants.h"
#include "map/buttons/MapButtons.h"
#include "social/profile/UIUserTrophy.h"

ENGINE_COMPONENT(MenuMap);

static void OnClickBtnEmail() {
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIEmailBox);
}

static const MapButton buttons[]{
    {.name = "btnSetting", .popup = UIConstants::UISetting},
    {.name = "btnEmail", .popup = UIConstants::UIEmailBox, .press = OnClickBtnEmail},
    {.name = "btnProfile",
     .popup = UIConstants::UIUserTrophy,
     .press = [] { UIUserTrophy::Open(MenuMap::Instance()->Owner().Find("btnProfile")); }},
    {.name = "btnComingSoon", .popup = UIConstants::UIComingSoon},  // never folds out as yet
};
// Goes by position with the table above: btnSetting comes after 0.1, btnEmail after 0.14 and
// btnProfile after 0.21. Keep the two in the same order, and this one no longer than the table.
static constexpr double appearAfter[] = {0.1, 0.14, 0.21};

/// Those that are known may be somebody else's by now.
static void ReloadTrophies() {
    APIUserTrophyManager::dicPlayerTrophy->reset();
    APIUserTrophyManager::GetPlayerTrophy();
}

void MenuMap::OnStart() {
    EventManager::onAfterLoginEvent->Add(this, [](const APILoginResult*, bool) { ReloadTrophies(); });
    EventManager::onLogoutEvent->Add(this, ReloadTrophies);
    MapButtons::Wire(*this, buttons);
    HideAllButton();
    imgBgMenu->SetScale({1, 0});
}

void MenuMap::OnClickButtonMenu() {
    isShowButton = !isShowButton;
    // A quick second tap finds the last fold still running, so it is stopped before the new one
    // starts.
    fold.Cancel();
    fold = ScaleTo(imgBgMenu, Vec2{1, isShowButton ? 1.0f : 0.0f}, 0.2);
    offer->MakeRoom(isShowButton);
    isShowButton ? ShowListButton() : HideAllButton();
    AudioManager::PlaySoundBtn();
}

void MenuMap::ShowListButton() {
    for (std::size_t i = 0; i < std::size(appearAfter); ++i)
        toCome.push_back(Delay(this, appearAfter[i], [this, i] { MapButtons::Refresh(*this, {&buttons[i], 1}); }));
    for (Tween& each : toCome) each.Real();
}

void MenuMap::HideAllButton() {
    // Buttons still to come are cancelled first, or they would appear on a closed menu. Closing
    // after 0.12 hides btnSetting and keeps the other two from showing.
    for (Tween& each : toCome) each.Cancel();
    toCome.clear();
    for (const MapButton& button : buttons) Owner().Find(button.name)->SetActive(false);
}
