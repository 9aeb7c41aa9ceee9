#include "map/screen/WorldMapUIController.h"

#include "engine/time/Tween.h"
#include "framework/rules/LevelWin.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "level_ui/goal/LevelGoalController.h"
#include "map/rules/APILevelSupport.h"
#include "simulation/level/GameplayDataManager.h"

ENGINE_COMPONENT(WorldMapUIController);

void WorldMapUIController::OnClickBtnLevel(int idRestaurant, int level, int tier, int bestScore) {
    const GameplayDataRow* row = Gameplay::GameplayDataManager::Instance().GetGameplayData(idRestaurant, level, tier);
    if (!row) return;
    APILevelSupport::IsReplayLevel = GameUtils::IsCompletedLevel(idRestaurant, level, tier);
    APILevelSupport::lastLevelPlayedScore = bestScore;
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UILevelGoal,
                                               {.onLoaded = [row = *row, level, tier](const Ref<UIPopWindows>& popup) {
                                                   static_cast<LevelGoalController&>(*popup).SetData(row, level, tier);
                                               }});
}

void WorldMapUIController::HideCanvas() {
    isHideCanvas = true;
    Slide({-500, 0}, {500, 0}, {0, -500}, Ease::InOutBack);
}

void WorldMapUIController::ShowCanvas() {
    isHideCanvas = false;
    const float inset = GameUtils::IPhoneX() ? 50.0f : 0.0f;
    Slide({inset, 0}, {-inset, 0}, {0, 0}, Ease::OutBack);
}

void WorldMapUIController::Slide(Vec2 left, Vec2 right, Vec2 bottom, Ease ease) {
    const auto move = [ease](const Ref<SceneObject>& panel, Vec2 to) {
        if (panel) MoveTo(panel, to, 0.5).Ease(ease).Real();
    };
    move(panelLeft, left);
    move(panelRight, right);
    move(panelBot, bottom);
}
