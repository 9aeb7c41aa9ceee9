/*
 * Fills a two-page window from what GameManager read of the old save, and turns the claim into a
 * gift box. UpdateUI only reads the pending rewards; claiming takes the final amounts from
 * GetGameRewardMigrate and then has GameManager forget the migration.
 */
#include "map/flow/MigrateDataController.h"

#include "data/config/GameConfigManager.h"
#include "engine/base/Records.h"
#include "framework/rules/Rewards.h"
#include "framework/ui/GiftBox.h"
#include "framework/ui/RewardItem.h"
#include "framework/ui/UITools.h"
#include "map/flow/GameManager.h"
#include "store/contact/ContactUsController.h"

ENGINE_COMPONENT(MigrateDataController);

void MigrateDataController::ShowPage(int page) {
    // Each part is active when its own side matches the page: page 1 gives the first text with
    // Next, page 2 the second text with Back.
    for (const auto& [shown, isSecond] : {std::pair<SceneObject&, bool>{*txtContent1, false},
                                          {*txtContent2, true},
                                          {btnNext->Owner(), false},
                                          {btnBack->Owner(), true}})
        shown.SetActive(isSecond == (page == 2));
}

void MigrateDataController::UpdateUI() {
    const GameManager& game = *GameManager::Instance();
    const TableGlobal& table = GameConfigManager::Instance()->tableGlobal;
    const GameRewardItem* gems = GameUtils::FindGameRewardItem(game.gameRewardsMigrate, REWARD_TYPE::GEM);
    std::string saved = std::to_string(gems ? gems->quantity : 0);
    // The factor is written out only when it changes something: 50 gems with a factor of 2 read
    // "50x2", with a factor of 1 just "50".
    if (gems && gems->quantity > 0 && table.migrateSaveGemDelta != 1)
        saved += "x" + std::to_string(table.migrateSaveGemDelta);
    txtGemSaved->SetText(saved);
    txtGemRewards->SetText(std::to_string(game.levelMigrateData));

    UIUtils::Destroy(savedReward);
    UIUtils::Destroy(newReward);
    const auto add = [this](const PartPtr<SceneObject>& row, const GameRewardItem& reward, int quantity) {
        rewardItem->Make(row)->Get<RewardItem>()->Show(GameUtils::GetGameRewardItemSpriteName(reward),
                                                       "x" + std::to_string(quantity));
    };
    for (const GameRewardItem& reward : game.gameRewardsMigrate) {
        // Gems have their own text above, so they get no row.
        if (reward.type == REWARD_TYPE::GEM) continue;
        add(savedReward, reward, reward.quantity);
        add(newReward, reward, table.migrateAllBoostReward);
    }
}

void MigrateDataController::OnClickBtnClaim() {
    GameManager& game = *GameManager::Instance();
    const GameRewards rewards{game.GetGameRewardMigrate()};
    Log::Info("The former version is paid for: " + ToJson(rewards));
    UIUtils::CreateGiftBox(
        rewards,
        {.onClaimCb = ContactUsController::Open, .autoPlay = true, .addImmediately = true, .updateImmediately = false});
    // Comes last because it clears the list; rewards is a copy made before.
    game.ResetMigrate();
}
