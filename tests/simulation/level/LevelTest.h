/*
 * Gives level tests a running app with one small restaurant, whose config files are written before
 * anything reads them. The constructor prepares prices, customers and a blank scene; a test then
 * calls Play with a row of level rules, hands over burgers with Serve, and reads the outcome from
 * state, currency, OpenPopup and Clock. The state and currency references point at data shared
 * with the game code, so what either side changes the other sees at once.
 */
#pragma once

#include <gtest/gtest.h>

#include "data/stores/DataManager.h"
#include "engine/base/Records.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Text.h"
#include "framework/core/SceneName.h"
#include "simulation/kitchen/RestaurantUpgradeManager.h"
#include "simulation/level/GameplayDataManager.h"
#include "simulation/level/GameplayPopupBaseController.h"
#include "simulation/restaurant/ConfigsManager.h"
#include "support/LevelApp.h"
#include "support/Popups.h"

constexpr const char* wholeConfigs = R"({"_RewardCombos": [5, 10, 15, 20], "_GemsToContinueWhenNMT": [10, 20, 30],
    "_GemsToContinueWhenNMC": [7], "_GemsToContinueWhenNSC": [4, 8],
    "_DefaultCustomerAnimationState": {"happy": "happy", "walkAngry": "walkAngry"}})";

constexpr int coinLevel = 1, timeCoinLevel = 2, rushLevel = 9, dishLevel = 21, likeLevel = 33, noBurntCoinLevel = 8;

/// A level without a kitchen, in which a burger costs 10 coins.
struct LevelTest : testing::Test {
    LevelApp app{wholeConfigs};
    GameplayManager& level = app.level;
    LevelState& state = *levelState;
    DataCurrency& currency = DataManager::GetDataModel().currency;

    LevelTest() {
        app.Write(1, "upgrade_config", R"({"datas": [{"id": 1, "configName": "bun", "level": 1, "foodPrice": 10}]})");
        app.Write(1, "GameplayConfigs", R"({"menuDataStructure": {"items": [{"id": "1", "serveNames": ["burger"]}]},
            "serveItemIngredients": [
            {"serveItemName": "burger", "toppingsNumber": 1, "upgradeNames": [{"upgradeName": "bun"}]}]})");
        Gameplay::ConfigsManager::Instance().Reset(-1);
        // Comes after the files are written, as the price of the burger rests on the bun's
        // foodPrice of 10.
        RestaurantUpgradeManager::UpdateCoinOfServeItemList();
        app.SetUpCustomers({{"anna", 0.f}});
        app.EnterScene(SceneName::SCENE_BLANK);
    }

    void Play(GameplayDataRow row, int stage = 2) {
        // Equal bounds leave no spread in timeInit. The row is taken by value, so the caller's own
        // stays as it was.
        row.timeInitMin = row.timeInitMax = 1;
        DataFile file;
        // Both stages get the same row, so stage 1 and the default stage 2 play by the same rules.
        file.levels = {{.classes = {DataRow{{}, row}, DataRow{{}, row}}}};
        app.Write(1, "DataFile", ToJson(file));
        Gameplay::GameplayDataManager::Instance().Dispose(-1);
        GameplayManager::SetStage(stage);
        level.OnSetupLevel(false, true);
    }
    // The default mood is the count of the enum, which equals none of the real moods.
    void Serve(CUSTOMER_STATE mood = CUSTOMER_STATE::CUSTOMER_STATE_COUNT, bool byHand = true) {
        level.OnCompletedServeItem("burger", "anna", {}, mood, byHand, {});
    }
    static GAMEPLAY_POPUP_TYPE OpenPopup() {
        const auto popup = GameplayPopupBaseController::Instance();
        return popup ? popup->Kind() : GAMEPLAY_POPUP_TYPE::GAMEPLAY_POPUP_TYPE_COUNT;
    }
    std::string Clock() const { return app.Find("countdownText")->Get<engine::Text>()->Get(); }
};
