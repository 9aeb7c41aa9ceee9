/*
 * Unlocks restaurant 2 with the keys of restaurant 1, turns the map to it and checks that the
 * curtain has gone and stays away when the player leaves the page and returns.
 */
#include <gtest/gtest.h>

#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "map/navigation/RestaurantOpening.h"
#include "map/pager/WorldMapController.h"
#include "support/Packs.h"
#include "support/PlayerOnMap.h"

TEST(UnlockCurtain, ARestaurantThatWasJustUnlockedSpringsOpenOnce) {
    PlayerOnMap app;
    InstallRestaurant(2);
    DataManager::GetDataModel().Restaurant(1).SetTotalKeys(APIItemMapSupport::GetKeyRequireToUnlockRest(1));
    RestaurantOpening::Unlock(2);
    WorldMapController::Instance()->SrollToPageWorldMap(2);
    // The photos are taken about 0.3, 1.3 and 1.9 seconds after the turn begins.
    app.Run(0.3);
    app.Photo("curtain-closed.png");
    const auto curtain = app.Find("pages/content")->Child(1)->Child("curtain");
    app.Run(1);
    app.Photo("curtain-opening.png");
    app.Run(0.6);
    app.Photo("curtain-open.png");
    app.Run(2);
    EXPECT_FALSE(curtain->IsShown());
    app.Tap("btnPrevious");
    app.Run(2);
    app.Tap("btnNext");
    app.Run(2);
    EXPECT_FALSE(curtain->IsShown());
}
