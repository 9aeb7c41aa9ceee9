/*
 * Loads a gift box and starts it, and finds the present ones by searching the scene for their
 * controller, so no separate count has to be kept in step with boxes that go away.
 */
#include "framework/ui/GiftBox.h"

#include "engine/scene/Scenes.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/PopupManager.h"

void UIUtils::CreateGiftBox(const GameRewards& gameReward, GiftBoxOptions options) {
    const auto box = PopupManager::Instance()->LoadInResources("Prefabs/UI/Common/UIGameReward");
    box->Get<GameRewardController>()->OnStartEffect(gameReward, std::move(options));
}

bool UIUtils::HasGiftBox() { return !Scenes::FindAll<GameRewardController>().empty(); }
bool UIUtils::HasRoomForGiftBox() { return GameUtils::IsOnMap() && !HasGiftBox(); }

void UIUtils::ClearAllGiftBox() {
    for (const auto& box : Scenes::FindAll<GameRewardController>()) box->Dispose();
}
