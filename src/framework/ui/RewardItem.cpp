/*
 * Fills reward cells with a picture and an amount. `MakeRewardCells` walks the rewards, makes a
 * cell from the template for each amount above 0 and hands it to `RewardItem::Show`.
 */
#include "framework/ui/RewardItem.h"

#include "content/bundles/ResourceManager.h"
#include "framework/rules/Rewards.h"
#include "framework/time/DurationTexts.h"

ENGINE_COMPONENT(RewardItem);

void RewardItem::Show(const std::string& sprite, const std::string& amount) {
    ResourceManager::LoadSpriteFromCommonAtlas(sprite, [this](const SpritePtr& icon) { imgIcon->sprite = icon; });
    txtRewards->SetText(amount);
}

std::string AmountOf(const GameRewardItem& reward) {
    return reward.type == REWARD_TYPE::HEART ? GameUtils::GetTimeString(reward.quantity)
                                             : "x" + std::to_string(reward.quantity);
}

void MakeRewardCells(const GameRewards& rewards, const Template& cell, const Ref<SceneObject>& parent) {
    const auto add = [&](const GameRewardItem& reward, const std::string& amount) {
        cell.Make(parent)->Get<RewardItem>()->Show(GameUtils::GetGameRewardItemSpriteName(reward), amount);
    };
    // One reward can give two cells: a quantity of 5 with 2 keys makes "x5" and, after it, "x2"
    // with the key picture. A `DECORATE` reward is passed over whole, its keys included.
    for (const GameRewardItem& reward : rewards.config) {
        if (reward.type == REWARD_TYPE::DECORATE) continue;
        if (reward.quantity > 0) add(reward, AmountOf(reward));
        if (reward.key > 0) add({.type = REWARD_TYPE::KEY}, "x" + std::to_string(reward.key));
    }
}
