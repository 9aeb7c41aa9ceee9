/*
 * Plays the upgrade screen as a player would, with taps on a running app, and checks the data
 * behind it as well as what is shown. Open prepares levels and balances, refreshes the map and
 * enters the kitchen of restaurant 1; one test opens restaurant 2 directly instead. Time passes
 * only through Run and Step, so the pauses between taps are part of what is tested. Purchases are
 * read back through references into the shared data model.
 */
#include <gtest/gtest.h>

#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "data/stores/DataManagerEvent.h"
#include "engine/base/Records.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Text.h"
#include "framework/ui/GiftBox.h"
#include "framework/ui/LoadIndicator.h"
#include "framework/ui/Notices.h"
#include "framework/ui/TopbarMap.h"
#include "map/screen/WorldMapUIController.h"
#include "map/upgrades/UpgradeController.h"
#include "simulation/restaurant/OpenUpgrade.h"
#include "support/Packs.h"
#include "support/PlayerOnMap.h"
#include "support/Popups.h"

/// The first restaurant has won three levels, and the player looks at its kitchen.
struct UpgradeScreen : testing::Test {
    // Members are initialised in the order of declaration, so the app exists before the references
    // below are taken from the data model, and it is destroyed last.
    PlayerOnMap app;
    DataRestaurant& restaurant = DataManager::GetDataModel().Restaurant(1);
    DataCurrency& currency = DataManager::GetDataModel().currency;

    // The data is set before the event and the refresh, so that the bar and the map's buttons are
    // brought up to date before btnUpgrade is tapped.
    void Open(int coins, int gems) {
        restaurant.SetLevels(3);
        restaurant.SetCoins(coins);
        currency.SetGems(gems);
        DataManagerEvent::RaiseCurrencyEvents(DATA_CURRENCY::COINS, coins);
        WorldMapUIController::Instance()->RefreshButtons();
        app.Tap("btnUpgrade");
        app.Run(2);
    }
    int LevelOf(int id) { return restaurant.dataUpgrade.Get(id)->lvl; }
};

TEST_F(UpgradeScreen, ATapOnAnItemAndOneOnItsPriceMakeItBetter) {
    Open(100000, 0);
    app.Photos("upgrade");
    app.Tap("upgradeMachineTab/grill");
    app.Tap("upgradeDetail/btnUpgrade");
    app.Run(0.3);
    app.Photo("upgrade-bought.png");
    EXPECT_EQ(LevelOf(1), 2);
    // Together with the 0.3 above this makes 0.5 since the purchase, long enough for the next tap
    // to count.
    app.Run(0.2);
    app.Tap("upgradeDetail/btnUpgrade");
    app.Run(2);
    EXPECT_EQ(LevelOf(1), 3);
    EXPECT_FALSE(app.Find("upgradeDetail")->Find("btnUpgrade")->IsShown()) << "it is at the top";
    app.Photo("upgrade-full.png");
    app.Tap("upgradeMachineTab/fryer");
    app.Run(0.5);
    app.Photo("upgrade-locked.png");
    EXPECT_FALSE(app.Find("upgradeDetail")->Find("btnUpgrade")->IsShown());
    app.Tap("btnIngredient");
    app.Run(2);
    app.Photo("upgrade-ingredients.png");
    app.Tap("btnClose");
    app.Run(1);
    EXPECT_FALSE(IsOpen(UIConstants::UIUpgrade));
}

TEST_F(UpgradeScreen, TheBarShowsTheCoinsOfTheKitchenThatIsOpen) {
    // Joins amount and icon, as in "900 coin2", so one comparison catches both a wrong number and
    // another restaurant's coin. The bar is looked up anew at each call.
    const auto shown = [this] {
        const Ref<SceneObject> bar = app.Find("coinBar");
        return bar->Find("value")->Get<Text>()->Get() + " " + bar->Find("icon")->Get<Image>()->sprite.Get()->name;
    };
    DataRestaurant& other = DataManager::GetDataModel().Restaurant(2);
    other.SetLevels(3);
    other.SetCoins(900);
    InstallRestaurant(2);
    // The balances differ, 70 here and 900 there, so showing the wrong restaurant's coins can't go
    // unnoticed.
    restaurant.SetCoins(70);
    UIUtils::OpenUpgrade(2);
    app.Run(2);
    app.Photo("upgrade-other.png");
    EXPECT_EQ(shown(), "900 coin2");
    app.Tap("upgradeDetail/btnUpgrade");
    app.Run(2);
    // The price isn't written down: the expected text comes from the balance after the purchase,
    // and the next check makes sure that something was paid.
    const std::string left = std::to_string(other.Coins()) + " coin2";
    EXPECT_NE(left, "900 coin2");
    EXPECT_EQ(shown(), left);
    // The store opens over the kitchen. Once it closes, the bar must return to the coins of
    // restaurant 2, not to those of the map's restaurant.
    app.Tap("gemBar/plus");
    app.Run(1);
    EXPECT_TRUE(app.Find("allBoostBar")->IsShown());
    app.Tap("UIStore/btnClose");
    app.Run(2);
    EXPECT_EQ(shown(), left);
    EXPECT_FALSE(app.Find("UITopbarMap")->Find("imgHeart")->IsShown());
    app.Tap("UIUpgrade/btnClose");
    app.Run(1);
    EXPECT_EQ(shown(), "70 coin1");
}

TEST_F(UpgradeScreen, TheBarLiesOverTheKitchenAndTheStoreAndUnderWhatOpensLater) {
    // Each entry can show and remove itself, so the same checks run for everything that may cover
    // the bar.
    const struct {
        const char* what;
        std::function<void()> comes, goes;
    } others[]{{"a notice", UIUtils::FailedToPurchase, [this] { app.Tap("UIMsgBox/btnYes"); }},
               {"a present", [] { UIUtils::CreateGiftBox({}); }, UIUtils::ClearAllGiftBox},
               {"a wait", [] { UIUtils::ShowLoadIndicator(60); }, [] { UIUtils::HideLoadIndicator(); }}};
    TopbarMap::Instance()->CollectGems(app.Find("btnPlay"), {.type = REWARD_TYPE::GEM});  // they arrive in the kitchen
    Open(0, 0);
    app.Run(1);
    // The tap that ends the first round opens the store, so the second round runs over it. The tap
    // that ends the second round proves that the bar can be reached above the store too.
    for (const char* window : {"the kitchen", "the store"}) {
        for (const auto& other : others) {
            other.comes();
            app.Run(0.5);
            // A tap throws when something else covers its target, which is how the order of the
            // layers is measured.
            EXPECT_THROW(app.Tap("gemBar/plus"), Error) << other.what << " over " << window;
            other.goes();
            app.Run(0.5);
        }
        app.Tap("gemBar/plus");
        app.Run(1);
    }
    app.Tap("UIStore/btnClose");
    app.Run(2);
    app.Tap("gemBar/plus");
}

TEST_F(UpgradeScreen, ABurstOfTapsBuysOneLevel) {
    Open(100000, 0);
    app.Tap("upgradeMachineTab/grill");
    // Eight taps 0.15 apart span 1.05, yet one level is bought. A pause of 0.5 counted from the
    // purchase alone would have let a later tap through, so ignored taps must prolong it.
    for (int tap = 0; tap < 8; ++tap) {
        app.Tap("upgradeDetail/btnUpgrade");
        app.Run(0.15);
    }
    EXPECT_EQ(LevelOf(1), 2);
    // With the 0.15 that ended the loop this gives 0.5 without a tap, after which buying works
    // again.
    app.Run(0.35);
    app.Tap("upgradeDetail/btnUpgrade");
    EXPECT_EQ(LevelOf(1), 3);
}

TEST_F(UpgradeScreen, ItsTableCanBeWrittenAsItLies) {
    Open(0, 0);
    const auto before = GameConfigManager::Instance()->tableUpgrade.GetAllUpgradeDataByResId(1);
    const auto after = FromJson<UpgradeCfg>(app.Find("UIUpgrade")->Get<UpgradeController>()->ExportJson()).datas;
    // Stops the test on unequal sizes, since the loop indexes both lists. Id, tab and row must
    // survive the export in the same order; other fields aren't compared.
    ASSERT_EQ(after.size(), before.size());
    for (std::size_t i = 0; i < after.size(); ++i) {
        EXPECT_EQ(std::tuple(after[i].id, after[i].tab, after[i].row),
                  std::tuple(before[i].id, before[i].tab, before[i].row));
    }
}

TEST_F(UpgradeScreen, ABoxOpensOnlyOnce) {
    Open(0, 0);
    // The first visit records in eff that the grill's box was opened. The locked fryer stays at 0,
    // so its box can still open later.
    EXPECT_EQ(restaurant.dataUpgrade.Get(1)->eff, 1);
    EXPECT_EQ(restaurant.dataUpgrade.Get(4)->eff, 0) << "the fryer has yet to come";
    app.Tap("btnClose");
    app.Run(1);
    UIUtils::OpenUpgrade(1);
    // One step instead of a longer Run looks before an unlock animation would have had time to end
    // unseen.
    app.Step();
    EXPECT_FALSE(app.Find("upgradeMachineTab/grill")->Find("animationUnlock")->IsShown());
}

TEST_F(UpgradeScreen, GemsForMissingCoinsAreTakenOnce) {
    Open(10, 5000);
    app.Tap("upgradeMachineTab/plate");
    app.Tap("upgradeDetail/btnUpgrade");
    app.Run(1);
    app.Photo("upgrade-convert.png");
    // The place is worked out before the first tap because the button may be gone afterwards.
    // TapAt needs only a position, and no time passes between the two taps.
    const Vec2 confirm = app.Find("UIUpgradeConvert/btnUpgrade")->Position() * Screen::UnitsPerWorldUnit;
    const int gems = std::stoi(app.Find("UIUpgradeConvert/txtGem")->Get<Text>()->Get());
    app.TapAt(confirm);
    app.TapAt(confirm);
    app.Run(1);
    EXPECT_EQ(LevelOf(2), 2);
    // The 10 coins go towards the price and the dialog's gems cover the rest, taken a single time.
    EXPECT_EQ(restaurant.Coins(), 0);
    EXPECT_EQ(currency.Gems(), 5000 - gems);
}
