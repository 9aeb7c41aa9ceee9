#include "data/config/GameConfigManager.h"
#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "engine/net/Reachability.h"
#include "engine/scene/Scenes.h"
#include "framework/ui/PopupManager.h"
#include "map/screen/MapController.h"
#include "services/StandInDialog.h"
#include "store/offers/StarterPackBtn.h"
#include "store/offers/StarterPackController.h"
#include "store/offers/StarterPackManager.h"
#include "support/Packs.h"
#include "support/PlayerOnMap.h"
#include "support/Popups.h"

namespace {

struct StarterPackPopupTest : testing::Test {
    PlayerOnMap t;
    DataModel& save = DataManager::GetDataModel();

    StarterPackPopupTest() { Reachability::Force(NetworkState::Verified); }

    void ComeToMap(const char* popup) {
        MapController::ShowNext();
        t.Run(0.6);
        EXPECT_TRUE(IsOpen(popup));
        t.Photos("starter-pack-" + std::to_string(levelState->CurrentRestaurant));
    }
    void Buy() {
        // The answer has to be scripted before the tap that opens the purchase dialog. The goods
        // are then claimed from the gift box.
        services::StandInDialog::Script({"Buy"});
        t.Tap("btnBuy");
        t.Run(3);
        t.Tap("btnClaim");
        t.Run(2);
    }
};

}  // namespace

TEST_F(StarterPackPopupTest, NewPlayersAreOfferedAPackForADay) {
    save.Restaurant(1).SetLevels(8);
    const int gems = save.currency.Gems();
    ComeToMap(UIConstants::UIStarterPack);
    t.Tap("root/btnClose");
    t.Run(2);
    // Asks the map again after the popup was closed. It must not come by itself a second time, but
    // its button on the map still opens it.
    MapController::ShowNext();
    t.Run(0.6);
    EXPECT_FALSE(IsOpen(UIConstants::UIStarterPack)) << "from now on the player comes to it";
    t.Photo("starter-pack-button.png");
    t.Tap("btnStarterPack");
    t.Run(0.6);
    Buy();
    EXPECT_EQ(save.currency.Gems(), gems + 150);
    EXPECT_FALSE(IsOpen(UIConstants::UIStarterPack));
    // Buying takes away both the popup and the button.
    EXPECT_FALSE(Scenes::Find<StarterPackBtn>());
}

TEST_F(StarterPackPopupTest, WhoHasLostIsOfferedWhatWouldHaveHelped) {
    InstallRestaurant(2);
    levelState->CurrentRestaurant = 2;
    levelState->PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE::TRASHED;
    // One loss is enough for the first of these offers. The TRASHED state set above stands for the
    // way the level was lost.
    StarterPackManager::IncreaseLevelFailCount(2);
    const int gems = save.currency.Gems(), helpers = save.currency.GetBooster(BOOST_TYPE::FLASH_FRY),
              others = save.currency.GetBooster(BOOST_TYPE::GROCERIES);
    ComeToMap(UIConstants::UIStarterPackFail);
    Buy();
    EXPECT_EQ(save.currency.Gems(), gems + 200);
    EXPECT_EQ(save.currency.GetBooster(BOOST_TYPE::FLASH_FRY), helpers + 4);
    // The control: this pack adds four FLASH_FRY, and GROCERIES, which it doesn't have, must stay
    // as they were.
    EXPECT_EQ(save.currency.GetBooster(BOOST_TYPE::GROCERIES), others);
    MapController::ShowNext();
    t.Run(0.6);
    EXPECT_FALSE(IsOpen(UIConstants::UIStarterPackFail)) << "the next one comes after more losses";
}

TEST_F(StarterPackPopupTest, NobodyPaysForAPackWithoutAnythingThatHelps) {
    // Leaves a single lollipop in each pack, so that no pack has a booster or gems to offer. The
    // popup is then asked for directly and must not stay open.
    for (StarterPackItemCfg& pack : GameConfigManager::Instance()->tableStarterPack.listCfg)
        pack.rewards.config = {{.type = REWARD_TYPE::LOLLIPOP, .quantity = 1}};
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIStarterPackFail, {.args = StarterPackArgs{2}});
    t.Run(1);
    EXPECT_FALSE(IsOpen(UIConstants::UIStarterPackFail));
}
