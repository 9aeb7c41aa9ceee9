#include "framework/ui/GiftBox.h"

#include "engine/assets/Resources.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"
#include "framework/ui/PopupManager.h"

void UIUtils::CreateGiftBox(const GameRewards& gameReward, GiftBoxOptions options) {
    const auto screen = Resources::Load<Template>("Prefabs/UI/Common/UIGameReward");
    const auto box = screen->Make(PopupManager::Instance()->uiCanvas);
    box->Get<GameRewardController>()->OnStartEffect(gameReward, std::move(options));
}

void UIUtils::ClearAllGiftBox() {
    for (const auto& box : Scenes::FindAll<GameRewardController>()) box->Dispose();
}
