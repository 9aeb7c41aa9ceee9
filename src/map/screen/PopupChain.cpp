#include "map/screen/PopupChain.h"

#include <algorithm>
#include <functional>

#include "backend/account/UIRecomentLogin.h"
#include "backend/event/APIEventManager.h"
#include "content/bundles/AssetBundleSupport.h"
#include "data/tables/APIItemMapSupport.h"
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
#include "map/menu/UIWhatNew.h"
#include "map/navigation/OpenNavigation.h"
#include "map/navigation/SupportListener.h"
#include "map/rules/MapPrompts.h"
#include "map/screen/PackOffers.h"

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

const Step steps[]{
    {UIConstants::UIWhatNew, SupportWhatNew::IsShowWhatNew, ThenEnd, true},
    {UIConstants::UIHappiness, [] { return true; }, ThenNext, true},
    {UIConstants::UIStarterPack, PackOffers::IsDueAfterWin, PackOffers::AfterWin, true},
    {UIConstants::UIStarterPackFail, PackOffers::IsDueForLosers, PackOffers::AfterLoss, true},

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
    {UIConstants::UIRecomentLogin, UIRecomentLogin::IsDue, ThenNext},
    {UIConstants::UIRate, APIItemMapSupport::IsFirstRatingDue, ThenEnd},
    {UIConstants::UIRateNew, APIItemMapSupport::CanShowRatePopup, ThenEnd},
    {UIConstants::UIStarterPackFail, PackOffers::IsDueAfterLoss, PackOffers::AfterLoss},
    {UIConstants::UIStarterPack, APIItemMapSupport::CheckShowStarterPack, PackOffers::First},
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
