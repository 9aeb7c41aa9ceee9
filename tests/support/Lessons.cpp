#include "support/Lessons.h"

#include "engine/base/EnumNames.h"
#include "level_ui/focus/UIFocusHelper.h"
#include "level_ui/tutorial/TutorialManager.h"
#include "liveops/daily_bonus/DailyBonusManager.h"
#include "map/tours/TutorialMapManager.h"
#include "simulation/bridge/APIManager.h"

void FollowLessons(TestApp& app, const std::function<void()>& look) {
    for (int second = 0; second < 60 && TutorialManager::HasTutorial(); ++second) {
        app.Run(1);
        if (!UIFocusHelper::Instance()->IsActiveFocus()) continue;
        if (look) look();
        const Ref<SceneObject> hand = UIFocusHelper::Instance()->Owner().Find("hand");
        const Vec2 point = hand->IsShown() ? hand->Position() * 108 : Vec2{0, -400};
        app.TapAt(point);
        if (!hand->IsShown() || hand->GetBelow<SkeletonView>()->Current()->name != "double click") continue;
        app.Run(0.1);
        app.TapAt(point);
    }
}

void TakeDailyGift() {
    DailyBonusManager& gifts = DailyBonusManager::Instance();
    gifts.SaveDailyBonusState(gifts.GetDue());
}

void SkipLessons() {
    TakeDailyGift();
    for (const auto& [event, name] : EnumNames<TutorialEvent>()) APIManager::SetFinishedTutorial(event);
    for (const int restaurant : {1, 2, 3}) {
        APIManager::SetReachedTutorial(restaurant, 20, 3);
        TutorialMapManager::Instance()->ForceSaveTutorial(20, restaurant);
    }
}
