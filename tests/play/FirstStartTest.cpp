/*
 * Starts the game from its download scene and checks where the player ends up: in the first level,
 * on the map with a notice, or before a present. The network state and what an earlier game left
 * in the settings are put in place before the scene is loaded, since they decide the way taken
 * from there. Three tests run offline; the last one signs in to a test backend that already holds
 * progress. Waiting is bounded by game seconds where a level or the map may fail to come.
 */
#include <gtest/gtest.h>

#include "backend/client/APIConstants.h"
#include "content/packs/AssetBundleGamePlay.h"
#include "data/account/DataLoginUtils.h"
#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "engine/net/Reachability.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Files.h"
#include "engine/storage/Settings.h"
#include "framework/core/SceneName.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/restaurant/MorvikUtilities.h"
#include "support/Phone.h"
#include "support/TestApp.h"
#include "support/TestBackend.h"

TEST(FirstStart, ANewPlayerCooksBeforeSeeingTheMap) {
    TestApp t;
    Reachability::Force(NetworkState::Offline);
    t.app.LoadScene(SceneName::SCENE_DOWNLOAD_DATA);
    t.Step();
    for (int second = 0; second < 30 && !levelState->LevelStarted; ++second) t.Run(1);
    EXPECT_EQ(Scenes::Active(), SceneName::SCENE_BLANK);
    t.TakeErrors();  // there is no server

    // Time for the first guest to come in and order.
    t.Run(8);
    EXPECT_TRUE(CustomersManager::Instance()->HasBubbleActiveAndNotCompleted());
    t.Photo("first-level.png");
}

TEST(FirstStart, AKitchenThatCantBeBuiltLeadsToTheMapAndANotice) {
    TestApp t;
    Reachability::Force(NetworkState::Offline);
    t.app.LoadScene(SceneName::SCENE_DOWNLOAD_DATA);
    while (AssetBundleGamePlay::ListBundleGamePlay->Empty()) t.Step();
    // The restaurant's bundle is marked as present and its items file then spoiled, so the start
    // goes on to build the kitchen and fails there. Both happen after the bundle list has filled
    // and before the level begins.
    DataManager::GetDataModel().downloadKey.SetInt("BundleRes1", 1);
    Files::WriteText(MorvikUtilities::GetRestaurantFolderPath(1, true, false) + "Items.json", "damaged");
    for (int second = 0; second < 30 && Scenes::Active() != SceneName::SCENE_MAP; ++second) t.Run(1);
    t.Run(1);
    t.TakeErrors();
    t.Photo("first-level-failed.png");
    EXPECT_EQ(Scenes::Active(), SceneName::SCENE_MAP);
    EXPECT_FALSE(PopupManager::Instance()->IsNoActivePopup());
    // A level that never began must not cost a heart.
    EXPECT_EQ(DataManager::GetDataModel().currency.Heart(), 5);
}

TEST(FirstStart, WhoComesFromTheFormerVersionGetsAPresentBeforeTheFirstLevel) {
    TestApp t;
    Reachability::Force(NetworkState::Offline);
    // These two settings stand for the save of the former version; without them the start would be
    // that of a new player.
    Settings::SetInt("LevelOpend", 14);
    Settings::SetInt("PlayerGems1", 120);
    t.app.LoadScene(SceneName::SCENE_DOWNLOAD_DATA);
    t.Run(15);
    // Even after 15 s the scene hasn't changed, because the present waits to be claimed.
    EXPECT_EQ(Scenes::Active(), SceneName::SCENE_DOWNLOAD_DATA);
    t.Photo("first-start-present.png");
    t.Tap("root/btnClaim");
    t.Run(2);
    t.Photo("first-start-gift.png");
    t.Tap("btnClaim");
    t.Run(1);
    t.Photo("first-start-contact.png");
    // The third window in a row. The level begins only when all of them have been answered.
    t.Tap("btnClose");
    for (int second = 0; second < 30 && !levelState->LevelStarted; ++second) t.Run(1);
    t.TakeErrors();
    EXPECT_TRUE(levelState->LevelStarted);
}

TEST(FirstStart, WhoseKitchenTheServerHasGetsThePresentThere) {
    TestApp t;
    TestBackend backend;
    APIConstants::API_URL_CONFIG = backend.Url();
    Reachability::Force(NetworkState::Verified);
    // It signs in with this game's own device ID, so what it pushes belongs to the player who
    // starts below.
    Phone before(backend.Rules(), DataLoginUtils::GetDeviceID());
    before.SignIn();
    // The value of "ch" is itself JSON kept in a string, hence the escaped quotes inside.
    before.Push(R"({"res1_i": {"ch": "{\"lvl\":12,\"unlock\":1}"}})", true);
    Settings::SetInt("LevelOpend", 14);
    Settings::SetInt("PlayerGems1", 120);
    t.app.LoadScene(SceneName::SCENE_DOWNLOAD_DATA);
    t.PlayUntil([] { return Scenes::Active() == SceneName::SCENE_MAP; });
    t.Play(1);
    t.Tap("root/btnClaim");
    t.Play(1);
    // The 12 levels pushed to the server count, not the 14 in the old settings.
    EXPECT_EQ(DataManager::Instance()->GetRestaurantLevels(1), 12);
    EXPECT_EQ(DataManager::GetDataModel().currency.Gems(), 460);
    t.TakeErrors();
}
