#include "map/screen/PopupChain.h"

#include <algorithm>
#include <functional>

#include "backend/event/APIEventManager.h"
#include "content/bundles/AssetBundleSupport.h"
#include "data/account/DataLoginUtils.h"
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/Notices.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "level_ui/map_tutorial/TutorialMapManager.h"
#include "liveops/achievements/AchievementManager.h"
#include "liveops/daily_bonus/DailyBonusManager.h"
#include "liveops/daily_tasks/DailyTaskManager.h"
#include "liveops/event_popups/EventPopupManager.h"
#include "liveops/event_popups/EventPopupUtils.h"
#include "map/navigation/OpenNavigation.h"
#include "map/navigation/SupportListener.h"
#include "map/rules/APIItemMapSupport.h"
#include "map/rules/MapPrompts.h"
#include "simulation/level/LevelState.h"
#include "store/offers/StarterPackController.h"
#include "store/offers/StarterPackManager.h"
#include "store/popups/UIWhatNew.h"

namespace {

using Next = std::function<void()>;

struct Step {
    const char* popup;  ///< while the content has no such popup, the step passes on; none for what is no popup
    bool (*isDue)();
    void (*show)(const char* popup, const Next& next);
    bool isApart = false;  ///< the chain leaves it out
};

// What follows when the popup closes

void ThenNext(const char* popup, const Next& next) {
    PopupManager::Instance()->OpenPopupWindows(popup, {.onHideCallBack = next});
}
void ThenEnd(const char* popup, const Next&) { PopupManager::Instance()->OpenPopupWindows(popup); }

const TableGlobal& Global() { return GameConfigManager::Instance()->tableGlobal; }
bool IsDone(const char* mark) { return DataManager::GetDataModel().tutorial.GetInt(mark) == 1; }
bool IsAt(int restaurant, int levels) {
    return levelState->CurrentRestaurant == restaurant &&
           DataManager::Instance()->GetRestaurantLevels(restaurant) == levels;
}

void FollowSave(const char*, const Next& next) {
    if (!Navigation::FollowSave(next)) next();
}

/// What the server has sent and is due now. It counts as shown as soon as it is found.
Static<EventPopupPtr> news;

/// After a run in the weekly event the player sees where it has led to.
void ShowEvent(const char* popup, const Next&) {
    APIEventManager::isPlayEvent = false;
    if (GameUtils::HasInternet() && APIEventManager::GetTimeRemainingEvent() > 0)
        PopupManager::Instance()->OpenPopupWindows(popup);
}

bool IsRatingDue() {
    const LevelConfigure& first = Global().lvl_rate;
    return !IsDone("tut_rate") && IsAt(first.RestID, first.NumLevel);
}

int Here() { return levelState->CurrentRestaurant; }

/// The last level was lost, and the offer that comes then is due.
bool IsPackForLosersDue() {
    using enum PREVIOUS_GAMEPLAY_STATE;
    const PREVIOUS_GAMEPLAY_STATE last = levelState->PreviousGameplayState;
    const bool isLost = last != WON && last != QUIT_GAMEPLAY && last != COUNT;
    return isLost && StarterPackManager::CanAutoPopFailure(Here()) != -1;
}

/// The first restaurant has none, and the weekly event doesn't count.
bool IsPackAfterLossDue() {
    return levelState->LastPlayModeIsEndless != BOOL_EXTRA::TRUE && !APIItemMapSupport::IsFirstRest(Here()) &&
           IsPackForLosersDue();
}

bool IsPackAfterWinDue() {
    return levelState->PreviousGameplayState == PREVIOUS_GAMEPLAY_STATE::WON &&
           StarterPackManager::CanAutoPopBeginner(Here()) != -1;
}

void OfferPack(const char* popup, const Next& next, POPUP_SHOW_TYPE how = POPUP_SHOW_TYPE::CLICK_OPEN) {
    PopupManager::Instance()->OpenPopupWindows(popup, {.args = StarterPackArgs{Here(), how}, .onHideCallBack = next});
}

void OfferPackAfterLoss(const char* popup, const Next& next) {
    OfferPack(popup, next);
    StarterPackManager::UpdateStarterPackFailureCount(Here());
}

/// From its first time on, its button on the map counts down.
void CountOffer(int occasion) {
    StarterPackManager::SetShownBeginner(Here(), occasion);
    if (occasion == 1) StarterPackManager::SetCountDown(Here());
}

void OfferFirstPack(const char* popup, const Next& next) {
    OfferPack(popup, next);
    DataManager::GetDataModel().tutorial.SetInt("tut_sttpack", 1);
    CountOffer(1);
}

void OfferPackAfterWin(const char* popup, const Next& next) {
    OfferPack(popup, next, POPUP_SHOW_TYPE::AUTO_POP);
    CountOffer(StarterPackManager::CanAutoPopBeginner(Here()));
}

const Step steps[]{
    {UIConstants::UIWhatNew, SupportWhatNew::IsShowWhatNew, ThenEnd, true},
    {UIConstants::UIHappiness, [] { return true; }, ThenNext, true},
    {UIConstants::UIStarterPack, IsPackAfterWinDue, OfferPackAfterWin, true},
    {UIConstants::UIStarterPackFail, IsPackForLosersDue, OfferPackAfterLoss, true},

    {UIConstants::UIMsgBox, [] { return std::exchange(*PopupChain::hasLevelFailed, false); },
     [](const char*, const Next& next) {
         UIUtils::ShowMsg("Notice !", "unexpected_error_msg", "OK", "", {.onHideCallBack = next});
     }},
    {UIConstants::UINavigation,
     [] {
         const auto listener = SupportListener::Instance();
         return listener && listener->CheckHasCacheChooseData();
     },
     FollowSave},
    {nullptr, [] { return (*news = EventPopupManager::Instance().HasEventDatas()) != nullptr; },
     [](const char*, const Next&) { EventPopupUtils::Open(std::exchange(*news, nullptr)); }},
    {UIConstants::UIDailyBonus,
     [] { return DailyBonusManager::Instance().GetDayRewards() != -1 && DailyBonusManager::Instance().IsUnlock(); },
     ThenNext},
    {nullptr, [] { return TutorialMapManager::Instance()->CheckHasTutorialByLevel(LocationTutorial::Map); },
     [](const char*, const Next&) { TutorialMapManager::Instance()->ActiveTutorial(); }},
    {UIConstants::UIRecomentLogin,
     [] { return !IsDone("tut_login") && DataLoginUtils::SyncLoginType() <= 0 && IsAt(1, Global().lvl_login); },
     ThenNext},
    {UIConstants::UIRate, IsRatingDue, ThenEnd},
    {UIConstants::UIRateNew, APIItemMapSupport::CanShowRatePopup, ThenEnd},
    {UIConstants::UIStarterPackFail, IsPackAfterLossDue, OfferPackAfterLoss},
    {UIConstants::UIStarterPack, APIItemMapSupport::CheckShowStarterPack, OfferFirstPack},
    {UIConstants::UIEvent, [] { return *APIEventManager::isPlayEvent; }, ShowEvent},
    {UIConstants::UIAlertDailyTask, DailyTaskManager::IsShowAlertPopup, ThenEnd},
    {UIConstants::UIAlertAchievement, AchievementManager::IsShowAlertPopup, ThenEnd},
};

Static<bool> isDeciding;

bool CanShow(const Step& step) { return (!step.popup || AssetBundleSupport::HasScreen(step.popup)) && step.isDue(); }

void Go(std::size_t from) {
    struct Pass {
        bool isLater = false, isAtOnce = false;
    };
    isDeciding = true;
    for (std::size_t i = from; i < std::size(steps); ++i) {
        const Step& step = steps[i];
        if (step.isApart || !CanShow(step)) continue;
        const auto pass = std::make_shared<Pass>();
        step.show(step.popup, [pass, i] { pass->isLater ? Go(i + 1) : void(pass->isAtOnce = true); });
        pass->isLater = true;
        if (!pass->isAtOnce) break;
    }
    isDeciding = false;
}

}  // namespace

void PopupChain::Run() {
    if (isDeciding) return;
    AchievementManager::SortListAchievement();
    DailyTaskManager::CheckRecomentDailyTask();
    Go(0);
}

bool PopupChain::Show(std::string_view popup) {
    const Step* step = std::ranges::find_if(
        steps, [popup](const Step& each) { return each.popup && each.popup == popup && CanShow(each); });
    if (step == std::end(steps)) return false;
    step->show(step->popup, Run);
    return true;
}
