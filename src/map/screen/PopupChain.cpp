#include "map/screen/PopupChain.h"

#include <algorithm>
#include <functional>

#include "backend/account/UIRecomentLogin.h"
#include "backend/event/APIEventManager.h"
#include "content/bundles/AssetBundleSupport.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/time/Tween.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/GiftBox.h"
#include "framework/ui/LoadingController.h"
#include "framework/ui/Notices.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "level_ui/focus/UIFocusHelper.h"
#include "liveops/achievements/AchievementManager.h"
#include "liveops/daily_bonus/DailyBonusManager.h"
#include "liveops/daily_tasks/DailyTaskManager.h"
#include "liveops/event_popups/EventPopupManager.h"
#include "liveops/event_popups/EventPopupUtils.h"
#include "map/flow/GameManager.h"
#include "map/menu/UIWhatNew.h"
#include "map/navigation/OpenNavigation.h"
#include "map/navigation/SupportListener.h"
#include "map/pager/WorldMapController.h"
#include "map/screen/MapController.h"
#include "map/screen/PackOffers.h"
#include "map/tours/TutorialMapManager.h"
#include "simulation/progress/LevelKeys.h"
#include "simulation/progress/MapPrompts.h"
#include "simulation/restaurant/LoadRestaurantManager.h"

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

/// A note waits until nothing opens over it in the same moment.
void Tell(const char* popup, const Next&) {
    Delay(MapController::Instance(), 0, [popup] {
        PopupChain::IsPlayerFree() ? PopupManager::Instance()->OpenPopupWindows(popup) : PopupChain::Run();
    });
}

void FollowSave(const char*, const Next& next) {
    if (!Navigation::FollowSave(next)) next();
}

/// The visit to the map that has brought a lesson.
Static<Ref<MapController>> lesson;

/// Nobody is taught something and asked for money in one visit, but for the first pack.
bool MaySell() {
    return lesson != MapController::Instance() && !TutorialMapManager::Instance()->HasTour(LocationTutorial::Map);
}

/// What the server has sent and is due now. It counts as shown as soon as it is found.
Static<EventPopupPtr> news;

Routine Migrate(Next next) {
    co_await GameManager::Instance()->OfferMigration();
    next();
}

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

    // A present of the former version that was never claimed
    {nullptr, [] { return GameManager::Instance()->NeedMigrateData(); },
     [](const char*, const Next& next) { MapController::Instance()->Run(Migrate(next)); }},
    {UIConstants::UIMsgBox, [] { return std::exchange(*LoadRestaurantManager::hasLevelFailed, false); },
     [](const char*, const Next& next) { UIUtils::UnexpectErrorNotice(next); }},
    {UIConstants::UINavigation,
     [] {
         const auto listener = SupportListener::Instance();
         return listener && listener->CheckHasCacheChooseData();
     },
     FollowSave},
    {nullptr, [] { return (*news = EventPopupManager::Instance().HasEventDatas(MaySell())) != nullptr; },
     [](const char*, const Next&) { EventPopupUtils::Open(std::exchange(*news, nullptr)); }},
    {UIConstants::UIDailyBonus,
     [] { return DailyBonusManager::Instance().GetDayRewards() != -1 && DailyBonusManager::Instance().IsUnlock(); },
     ThenNext},
    {nullptr, [] { return TutorialMapManager::Instance()->CheckHasTutorialByLevel(LocationTutorial::Map); },
     [](const char*, const Next&) {
         lesson = MapController::Instance();
         TutorialMapManager::Instance()->ActiveTutorial();
     }},
    {UIConstants::UIRecomentLogin, UIRecomentLogin::IsDue, ThenNext},
    {UIConstants::UIRate, APIItemMapSupport::IsFirstRatingDue, ThenEnd},
    {UIConstants::UIRateNew, APIItemMapSupport::CanShowRatePopup, ThenEnd},
    {UIConstants::UIStarterPackFail, [] { return PackOffers::IsDueAfterLoss() && MaySell(); }, PackOffers::AfterLoss},
    // Also after a lesson: it is due at one level only, and the player may have won the next one before the next visit.
    {UIConstants::UIStarterPack, APIItemMapSupport::CheckShowStarterPack, PackOffers::First},
    {UIConstants::UIEvent, [] { return *APIEventManager::isPlayEvent; }, ShowEvent},
    {UIConstants::UIAlertDailyTask, DailyTaskManager::IsShowAlertPopup, Tell},
    {UIConstants::UIAlertAchievement, AchievementManager::IsShowAlertPopup, Tell},
};

bool CanShow(const Step& step) { return (!step.popup || AssetBundleSupport::HasScreen(step.popup)) && step.isDue(); }

Static<std::size_t> due{std::size(steps)};  // the step that comes next; behind the last one when none does
Static<RoutineHandle> running;

void GoOn(std::size_t from);

/// A step that fails doesn't keep the others away.
void Take(std::size_t place) {
    const Step& step = steps[place];
    const Next next = [place] { GoOn(place + 1); };
    const bool isFine = Fenced([&] { step.isApart || !CanShow(step) ? next() : step.show(step.popup, next); });
    if (!isFine) next();
}

Routine TakeAll() {
    while (*due < std::size(steps)) {
        co_await Until(PopupChain::IsPlayerFree);
        if (*due == 0) {
            AchievementManager::SortListAchievement();
            DailyTaskManager::CheckRecomentDailyTask();
        }
        Take(std::exchange(*due, std::size(steps)));
    }
}

/// Whoever asks for an earlier step gets it, and all that follow.
void GoOn(std::size_t from) {
    due = std::min(*due, from);
    const auto map = MapController::Instance();
    if (map && running->IsDone()) map->Run(*running, TakeAll());
}

}  // namespace

bool PopupChain::IsPlayerFree() {
    const auto lessons = UIFocusHelper::Instance();
    const auto pager = WorldMapController::Instance();
    return MapController::Instance() && PopupManager::Instance()->HasOnlyToasts() &&
           !(lessons && lessons->IsActiveFocus()) && !LoadingController::Instance() &&
           !APIItemMapSupport::LastLvPlay() && !(pager && pager->IsTurning()) && !UIUtils::HasGiftBox();
}

void PopupChain::Run() { GoOn(0); }

bool PopupChain::Hurry() {
    if (const auto map = MapController::Instance(); map && running->IsRunning()) {
        map->Stop(*running);
        GoOn(*due);
    }
    return IsPlayerFree();
}

bool PopupChain::Show(std::string_view popup) {
    const Step* step = std::ranges::find_if(
        steps, [popup](const Step& each) { return each.popup && each.popup == popup && CanShow(each); });
    if (step == std::end(steps)) return false;
    step->show(step->popup, Run);
    return true;
}
