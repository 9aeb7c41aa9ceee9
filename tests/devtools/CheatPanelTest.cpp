/*
 * Drives the cheat panel as a developer would, by typing into its fields and tapping its buttons,
 * then checks the player's data, the clipboard, the scene or the server address. The panel opens
 * from a button that appears once the manager is active. Some tests begin on the map and others in
 * an installed game.
 */
#include "backend/client/APIConstants.h"
#include "data/stores/DataManager.h"
#include "data/sync/DataSyncUtils.h"
#include "devtools/cheats/MorvikCheatManager.h"
#include "engine/input/Device.h"
#include "engine/scene/Scenes.h"
#include "framework/util/ThisDevice.h"
#include "support/PlayerOnMap.h"

static bool IsPanelShown() { return bool(Scenes::FindObject("cheatButton")); }

static void ShowPanel() { MorvikCheatManager::Instance()->SetIsActive(true); }

TEST(CheatPanel, GivesWhatIsTyped) {
    PlayerOnMap game;
    ShowPanel();
    game.Tap("cheatButton");
    game.Step();
    game.Photo("cheats-map.png");
    DataCurrency& currency = DataManager::GetDataModel().currency;
    const int gems = currency.Gems(), coins = DataManager::Instance()->GetRestaurantCoins(1);
    // Returns the change since the start of the test, not since the last call, so 120 followed by
    // -20 is expected as 100.
    const auto apply = [&](const char* newGems, const char* newCoins) {
        game.Find("fieldGem")->Get<InputField>()->SetText(newGems);
        game.Find("fieldCoin")->Get<InputField>()->SetText(newCoins);
        game.Tap("applyButton");
        return std::pair(currency.Gems() - gems, DataManager::Instance()->GetRestaurantCoins(1) - coins);
    };
    EXPECT_EQ(apply("120", "0"), std::pair(120, 0));
    EXPECT_EQ(apply("-20", "50"), std::pair(100, 50));
    // An unreadable gem field keeps the coins from being added too, but an unreadable coin field
    // leaves the gems added: 100 + 5 = 105.
    EXPECT_EQ(apply("abc", "50"), std::pair(100, 50));
    EXPECT_EQ(apply("5", "5 coins"), std::pair(105, 50));
    // Three such sums would pass the range of a 32-bit int. Both balances stop at 1,000,000,000
    // instead.
    for (int time = 0; time < 3; ++time) apply("2000000000", "2000000000");
    EXPECT_EQ(currency.Gems(), 1'000'000'000);
    EXPECT_EQ(DataManager::Instance()->GetRestaurantCoins(1), 1'000'000'000);
    game.Find("fieldKey")->Get<InputField>()->SetText("3");
    const int keys = DataManager::Instance()->GetRestaurantKeys(1);
    game.Tap("btnKey");
    EXPECT_EQ(DataManager::Instance()->GetRestaurantKeys(1), keys + 3);

    game.Tap("btnCopyDatas");
    EXPECT_TRUE(DataSyncUtils::IsSave(Device::Clipboard()));
    game.Tap("btnCopyLogs");
    EXPECT_EQ(Device::Clipboard(), "[No Logs]");
    game.Tap("btnClose");
    // The win button is part of the panel, so its absence shows that the panel is closed.
    EXPECT_FALSE(Scenes::FindObject("btnWin"));
}

TEST(CheatPanel, WinsTheFirstLevelEverywhere) {
    PlayerOnMap game;
    ShowPanel();
    game.Tap("cheatButton");
    game.Tap("btnWinAll");
    game.TakeErrors();  // only the first one is installed
    // The stage is recorded for all eight restaurants, whether installed or not.
    for (int restaurant = 1; restaurant <= 8; ++restaurant)
        EXPECT_EQ(DataManager::Instance()->GetLevelStage(restaurant, 1), 1) << restaurant;
}

TEST(CheatPanel, EndsTheLevel) {
    InstalledGame game;
    ShowPanel();
    game.Tap("cheatButton");
    game.Step();
    game.Photo("cheats-level.png");
    game.Tap("btnWin");
    game.Run(4);
    game.Photo("cheats-won.png");
    EXPECT_TRUE(Scenes::FindObject("UIGameWin"));
}

TEST(CheatPanel, StaysOnADevelopersDeviceWhateverTheServerSays) {
    InstalledGame game;
    EXPECT_FALSE(IsPanelShown());
    ShowPanel();
    EXPECT_TRUE(IsPanelShown());
    MorvikCheatManager::Instance()->SetIsActive(false);
    EXPECT_FALSE(IsPanelShown());
    Korvane::Utilities::BecomeDebugDevice();
    // The call that hid the panel a moment ago now brings it up, because a debug device overrides
    // the switch.
    MorvikCheatManager::Instance()->SetIsActive(false);
    EXPECT_TRUE(IsPanelShown());
}

TEST(CheatPanel, SwitchesTheServer) {
    PlayerOnMap game;
    ShowPanel();
    APIConstants::API_URL_CONFIG = "https://panderly.example/api";
    const std::string other = *APIConstants::API_URL_ALTERNATIVE;
    game.Tap("cheatButton");
    // The first tap goes from the address set above to the alternative, the second adds the suffix
    // to it, and the third takes the suffix off again.
    for (const std::string& next : {other, other + "azzzzzzzzzzzzzzzzzzz", other}) {
        game.Tap("btnServer");
        EXPECT_EQ(*APIConstants::API_URL_CONFIG, next);
    }
}
