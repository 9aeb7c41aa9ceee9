/*
 * Turns the old save into pending rewards, offers them in a window and cleans up after the claim.
 * CheckMigrateGameData either builds the list from the old keys or reads back the JSON of an
 * earlier run, so an unclaimed present survives a restart. OfferMigration waits until the contact
 * window reports that it is closed.
 */
#include "data/config/GameConfigManager.h"
#include "data/sync/DataSyncUtils.h"
#include "engine/base/Records.h"
#include "engine/storage/Settings.h"
#include "framework/core/NotificationCenter.h"
#include "framework/rules/Versions.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "map/flow/GameManager.h"
#include "store/contact/ContactUsController.h"

// Keys of the former version; the first one also keeps the level until the present is claimed.
static constexpr const char *levels = "Levels", *levelOpened = "LevelOpend", *playerGems = "PlayerGems1";
/// The rewards that wait to be claimed, as JSON.
static constexpr const char* MIGRATE_DATA_KEY = "migrate_data";

bool GameManager::NeedMigrateData() {
    if (!GameUtils::NeedMigrateData()) return false;
    const std::string pending = Settings::GetString(MIGRATE_DATA_KEY);
    // A trial parse, its result thrown away: CheckMigrateGameData parses the same text unguarded
    // and relies on this having passed.
    if (!pending.empty() && !Fenced([&] { FromJson<std::vector<GameRewardItem>>(pending); })) {
        ResetMigrate();  // a level may be waiting for the present to be claimed
        return false;
    }
    return needMigrateData = true;
}

void GameManager::CheckMigrateGameData() {
    if (!NeedMigrateData()) return;
    levelMigrateData = Settings::GetInt(levels);
    if (levelMigrateData <= 0) levelMigrateData = Settings::GetInt(levelOpened);
    // The old gem count has been turned into this JSON already, so it is not read a second time.
    if (const std::string pending = Settings::GetString(MIGRATE_DATA_KEY); !pending.empty()) {
        gameRewardsMigrate = FromJson<std::vector<GameRewardItem>>(pending);
        return;
    }
    gameRewardsMigrate = {{.type = REWARD_TYPE::GEM, .quantity = Settings::GetInt(playerGems)}};
    Settings::Together([this] {
        Settings::SetInt(levels, levelMigrateData);
        Settings::SetString(MIGRATE_DATA_KEY, ToJson(gameRewardsMigrate));
        DataSyncUtils::DeleteAllKeyWithIgnore();
    });
    DataSyncUtils::ReloadGameDatas();
}

Routine GameManager::OfferMigration() {
    CheckMigrateGameData();
    isOffering = true;
    NotificationCenter::DefaultCenter().AddObserver(this, ContactUsController::Closed, [this] { isOffering = false; });
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIMigrateData);
    // If the window did not open, nothing would clear isOffering and the start would hang here.
    if (PopupManager::Instance()->IsActivePopup(UIConstants::UIMigrateData))
        co_await Until([this] { return !isOffering; });
}

std::vector<GameRewardItem> GameManager::GetGameRewardMigrate() const {
    // A copy, so the window can go on showing the saved amounts. With a factor of 2, 50 gems
    // become 50 * 2 + 100 = 200, and 0 gems still give 100.
    std::vector<GameRewardItem> rewards = gameRewardsMigrate;
    for (GameRewardItem& reward : rewards)
        if (reward.type == REWARD_TYPE::GEM)
            reward.quantity = reward.quantity * GameConfigManager::Instance()->tableGlobal.migrateSaveGemDelta + 100;
    return rewards;
}

void GameManager::ResetMigrate() {
    needMigrateData = false;
    gameRewardsMigrate.clear();
    for (const char* key : {MIGRATE_DATA_KEY, levels, levelOpened}) Settings::Delete(key);
}
