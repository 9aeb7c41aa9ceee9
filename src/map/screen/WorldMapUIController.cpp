/*
 * Runs the buttons around the map: it names the restaurant, labels the big play button, shows
 * badges and opens level goals, upgrades and the rating. Events drive it: a page turn refreshes
 * name and buttons, a popup that covers the scene slides the three panels away, and a free scene
 * brings them back. isHideCanvas is set before the slide starts, and PlacePanels and the cover
 * event look at it so that they don't disturb panels that are away.
 */
#include "map/screen/WorldMapUIController.h"

#include "content/audio/AudioConstant.h"
#include "content/audio/AudioManager.h"
#include "content/packs/AssetBundleGamePlay.h"
#include "content/packs/RestaurantUnlock.h"
#include "data/config/GameConfigManager.h"
#include "data/level/LevelState.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/draw/Screen.h"
#include "engine/time/Tween.h"
#include "framework/core/MonoExtensions.h"
#include "framework/rules/Surroundings.h"
#include "framework/text/I18nManager.h"
#include "framework/ui/Notices.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "framework/ui/UITopbarManager.h"
#include "liveops/achievements/AchievementManager.h"
#include "map/buttons/MapButtons.h"
#include "map/goal/LevelGoalController.h"
#include "map/navigation/RestaurantOpening.h"
#include "map/pager/WorldMapController.h"
#include "map/tours/TutorialMapManager.h"
#include "simulation/kitchen/UpgradeUtils.h"
#include "simulation/level/GameplayDataManager.h"
#include "simulation/progress/APILevelSupport.h"
#include "simulation/progress/LevelKeys.h"
#include "simulation/progress/LevelWin.h"
#include "simulation/progress/MapPrompts.h"
#include "simulation/restaurant/OpenUpgrade.h"
#include "social/mail/EmailManager.h"
#include "store/offers/StoreGiftManager.h"

ENGINE_COMPONENT(WorldMapUIController);

/// How far the panels stay off the sides of a wide screen.
static float Inset() { return GameUtils::IsIphoneX() ? 50.0f : 0.0f; }

void WorldMapUIController::OnCreate() {
    Singleton::OnCreate();
    UITopbarManager::Instance()->ShowTopbarMap();
    WorldMapController::onMapChangeEvent->Add(this, [this](int) { ShowRestaurant(); });
    PopupManager::onSceneCovered->Add(this, [this] {
        // A second cover while the panels are away mustn't start the slide again.
        if (!isHideCanvas) HideCanvas();
    });
    PopupManager::onSceneFree->Add(this, &WorldMapUIController::ShowCanvas);
    EmailManager::onUnread->Add(this, [this](int mails) {
        // One count of unread mails lights three badges; at 0 they all go out.
        for (const char* way : {"btnDecorate", "btnMenu", "btnEmail"}) ShowBadge(way, mails > 0);
    });
    AchievementManager::onClaims->Add(this, [this](bool some) { ShowBadge("btnAchievement", some); });
    Screen::Resized->Add(this, &WorldMapUIController::PlacePanels);
    PlacePanels();
}

void WorldMapUIController::PlacePanels() {
    // Hidden side panels stand 500 off, and placing them now would bring them back under the
    // popup. ShowCanvas asks Inset anew, so a resize in the meantime isn't lost.
    if (isHideCanvas) return;
    panelLeft->SetAnchoredPosition({Inset(), 0});
    panelRight->SetAnchoredPosition({-Inset(), 0});
}

void WorldMapUIController::OnStart() {
    // The buttons are wired before ShowRestaurant refreshes them.
    MapButtons::Wire(*this, MapButtons::OfMap());
    AudioConstant::locationAudio = LocationAudio::Map;
    AudioManager::PlayMusicNormal(TypeAudio::Music_Map);
    AudioManager::ResetMusicGamePlay();
    // The map can stay open past the end of a day, so the day is checked again and again and not
    // just at the start.
    MonoExtensions::Every(this, 2, StoreGiftManager::ResetLevelWinIfDayPassed);
    ShowRestaurant();
}

void WorldMapUIController::ShowRestaurant() {
    txtName->SetTerm("REST_NAME_" + std::to_string(levelState->CurrentRestaurant));
    RefreshButtons();
}

/// A new restaurant comes before the next stage of levels that the player has won.
void WorldMapUIController::ShowNext() {
    const int restaurant = levelState->CurrentRestaurant, stage = APILevelSupport::GetClassRecoment(restaurant);
    const bool comesFirst = stage > 1 && !APIItemMapSupport::LastLvPlay();  // its key may still fly
    // At stage 1, or with a key still on its way, this becomes 0 and the button gets the label of
    // a level.
    restaurantToOpen = comesFirst ? RestaurantOpening::ReadyAfter(restaurant) : 0;
    if (restaurantToOpen != 0)
        return txtPlay->SetTerm(
            "btn_open_restaurant",
            {{"REST_NAME", I18nExtension::GetTextI18n("REST_NAME_" + std::to_string(restaurantToOpen))}});
    // A finished restaurant gets the plain label; otherwise stage 2 or more takes the stage label,
    // and stage 1 the level label. LEVEL and TIER are passed to whichever term is chosen.
    txtPlay->SetTerm(APILevelSupport::IsFinished(restaurant) ? "btn_play"
                     : stage > 1                             ? "btn_play_stage"
                                                             : "btn_play_level",
                     {{"LEVEL", APILevelSupport::GetNameButtonPlay(restaurant)}, {"TIER", std::to_string(stage)}});
}

void WorldMapUIController::RefreshButtons() {
    // Comes first, so that RestaurantToOpen is up to date while the buttons refresh.
    ShowNext();
    MapButtons::Refresh(*this, MapButtons::OfMap());
}

void WorldMapUIController::ShowBadge(std::string_view button, bool on) {
    Owner().Find(button)->Child("badge")->SetActive(on);
}

void WorldMapUIController::OnClickBtnLevel(int idRestaurant, int level, int tier, int bestScore) {
    const GameplayDataRow* row = Gameplay::GameplayDataManager::Instance().GetGameplayData(idRestaurant, level, tier);
    if (!row) return;
    // This and the score are shared state of APILevelSupport, set before the goal popup opens.
    APILevelSupport::IsReplayLevel = GameUtils::IsCompletedLevel(idRestaurant, level, tier);
    APILevelSupport::lastLevelPlayedScore = bestScore;
    const LevelConfigure stage{idRestaurant, level, tier};
    // The popup may finish loading after this call has returned, so the callback holds a copy of
    // the row instead of the pointer.
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UILevelGoal,
                                               {.onLoaded = [row = *row, stage](const Ref<UIPopWindows>& popup) {
                                                   static_cast<LevelGoalController&>(*popup).SetData(row, stage);
                                               }});
}

void WorldMapUIController::HideCanvas() {
    isHideCanvas = true;
    Slide({-500, 0}, {500, 0}, {0, -500}, Ease::InOutBack);
}

void WorldMapUIController::ShowCanvas() {
    isHideCanvas = false;
    // What the player did in the popup may have changed where the big button leads.
    ShowNext();
    // What a tour points at has moved along.
    Slide({Inset(), 0}, {-Inset(), 0}, {0, 0}, Ease::OutBack).OnDone([] {
        TutorialMapManager::Instance()->ReCheckPositonForcus();
    });
}

Tween WorldMapUIController::Slide(Vec2 left, Vec2 right, Vec2 bottom, Ease ease) {
    MoveTo(panelLeft, left, 0.5).Ease(ease).Real();
    MoveTo(panelRight, right, 0.5).Ease(ease).Real();
    // All three take half a second, so the end of this one, which ShowCanvas waits for, stands for
    // the end of the others too.
    return MoveTo(panelBot, bottom, 0.5).Ease(ease).Real();
}

void WorldMapUIController::OnClickButtonUpgrade() {
    using namespace APIItemMapSupport;
    const int restaurant = levelState->CurrentRestaurant;
    const int from = GameConfigManager::Instance()->tableGlobal.upgradeCfg.NumLevel;
    if (!UpgradeUtils::IsUnlockUpgrade()) return ShowMessage("Unlock at level " + std::to_string(from));
    // The first restaurant is let through without a bundle; the others need theirs on the device.
    if (!IsFirstRest(restaurant) && !AssetBundleGamePlay::CheckHasBundleGamePlay(restaurant))
        return ShowMessage("You need to download this restaurant!");
    UIUtils::OpenUpgrade(restaurant);
}

void WorldMapUIController::OnClickButtonRate(bool isFromMap) {
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice({}, !isFromMap);
    if (isFromMap) return PopupManager::Instance()->OpenPopupWindows(UIConstants::UIRate);
    APIItemMapSupport::OpenRating();
}
