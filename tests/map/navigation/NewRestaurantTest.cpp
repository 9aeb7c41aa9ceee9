/*
 * Takes the player from one restaurant to the next: earning keys, fetching the pack, unlocking,
 * and being led there by a tour. The packs come from a local server that can be made to wait or to
 * trickle, so the tests can act in the middle of a download. A download runs on while popups close
 * and levels start; its current index is -1 when none is under way, which several tests await.
 * Keys and levels go straight into the save, so the map has to be refreshed or loaded again to
 * show them.
 */
#include <gtest/gtest.h>

#include <latch>

#include "content/download/DownloadDefine.h"
#include "content/packs/AssetBundleGamePlay.h"
#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/net/Reachability.h"
#include "engine/ui/Text.h"
#include "framework/core/SceneName.h"
#include "framework/ui/PopupManager.h"
#include "level_ui/focus/UIFocusHelper.h"
#include "map/levels/UISelectLevel.h"
#include "map/navigation/OpenNavigation.h"
#include "map/pager/WorldMapController.h"
#include "server/GameServer.h"
#include "support/Packs.h"
#include "support/PlayerOnMap.h"
#include "support/Popups.h"
#include "support/TestServer.h"

/// The way from the first restaurant to the others, with the packs on a server.
struct NewRestaurant : testing::Test {
    PlayerOnMap app;
    TestServer server;
    // Read anew for each request, so a test can slow the packs down after the fixture is built.
    double bytesPerSecond = 0;
    std::latch* isDue = nullptr;  // the packs wait for it

    NewRestaurant() {
        Reachability::Force(NetworkState::Verified);
        // Both tours count as done, or they would lead the player about in tests that have nothing
        // to do with them. A test that wants one sets it back to 0.
        for (const char* tour : {"unlock_rest", "unlock_rest_2"}) DataManager::GetDataModel().tutorial.SetInt(tour, 1);
        for (const int id : {2, 3}) {
            const std::string file = "/Restaurant_" + std::to_string(id) + ".zip",
                              key = "BundleRes" + std::to_string(id);
            // A copy goes back into the list with its address changed, so that the rest of the
            // entry stays as it was.
            FileConfigure pack = *AssetBundleGamePlay::ListBundleGamePlay->Find(key);
            pack.path_download = server.Url(file);
            AssetBundleGamePlay::ListBundleGamePlay->Set(key, pack);
            const auto downloads = TestApp::DefaultConfig().content.parent_path() / "downloads";
            server.Handle(file, [this, files = GameServer(downloads)](const auto& request) {
                // Holds up the server's side alone; the app goes on running meanwhile. A test that
                // sets a latch has to count it down, or the request is never answered.
                if (isDue) isDue->wait();
                TestServer::Answer answer = files(request);
                answer.bytesPerSecond = bytesPerSecond;
                return answer;
            });
        }
    }
    void EarnKeys(int restaurant) {
        // Exactly the number asked for, with no key to spare. The restaurant is the one where the
        // keys are earned: EarnKeys(1) opens the way to 2.
        DataManager::GetDataModel()
            .Restaurant(restaurant)
            .SetTotalKeys(APIItemMapSupport::GetKeyRequireToUnlockRest(restaurant));
    }
    /// Their first stages.
    void WinLevels(int restaurant, int levels) {
        DataRestaurant& save = DataManager::GetDataModel().Restaurant(restaurant);
        save.SetLevels(levels);
        // Writes all 20 levels and not just the won ones, so that a smaller count takes back a
        // larger one: 19 after 20 sets level 20 to 0 again.
        for (int level = 1; level <= 20; ++level)
            save.dataLevelStage.SetInt(std::to_string(level), level <= levels ? 1 : 0);
    }
    // Row 3 belongs to restaurant 3. It is looked up anew each time, since the list may have been
    // closed and opened in between.
    Ref<SceneObject> Card(int place) { return app.Find("scrollNavi")->Get<LoopList>()->Row(place); }
    bool Shows(int place, const char* part) { return Card(place)->Find(part)->IsShown(); }
    void OpenList() {
        DataManager::GetDataModel().Restaurant(1).SetLevels(12);
        // The save was changed behind the map's back, so its buttons are brought up to date before
        // the tap.
        UISelectLevel::Instance()->CheckShowBtnUnlock();
        app.Tap("btnNavigation");
        app.Run(0.7);
        // A failure here leaves this function but not the test, which goes on with its next line.
        ASSERT_TRUE(IsOpen(UIConstants::UINavigation));
    }
    void CloseList() {
        app.Tap("UINavigation/btnClose");
        app.Run(0.5);
    }
    void TellAndClose(const std::string& notice) {
        // The notice names the photo and the failure message; it isn't compared with the text on
        // the screen. The last check makes sure that no second box was waiting behind the first.
        app.Run(0.5);
        ASSERT_TRUE(IsOpen(UIConstants::UIMsgBox)) << notice;
        app.Photo("navigation-" + notice + ".png");
        app.Tap("UIMsgBox/btnYes");
        app.Run(0.5);
        EXPECT_FALSE(IsOpen(UIConstants::UIMsgBox)) << "one notice is enough";
    }
};

TEST_F(NewRestaurant, KeysOpenItAndItsCardLeadsThere) {
    EarnKeys(1);
    UISelectLevel::Instance()->CheckShowBtnUnlock();
    app.Tap("btnUnlock");
    app.Run(0.5);
    // Nothing more is tapped until the restaurant is open: the one tap on btnUnlock has to bring
    // both the download and the unlocking.
    app.Await([] { return DataManager::GetDataModel().Restaurant(2).UnlockState() == 1; });
    app.Run(1);
    app.Photo("navigation-unlocked.png");
    app.Tap(Card(2)->Find("btnMain"));
    app.Run(0.5);
    app.Photo("navigation-new-page.png");
    EXPECT_EQ(levelState->CurrentRestaurant, 2);
    app.Run(3);
    app.Photo("navigation-new-open.png");
    app.Tap("btnPlay");
    app.Run(1);
    EXPECT_TRUE(IsOpen(UIConstants::UILevelGoal));
}

TEST_F(NewRestaurant, TheMapSaysWhatItNeeds) {
    struct {
        // The first four columns set the scene, the others are what the map should say; without a
        // way, btnUnlock is hidden. In restaurant 1, the padlock is on with 11 keys and off with
        // 12. With 19 levels won, level 20 comes next; with 20 won, the new restaurant does, and
        // if that is open already, the second stage of level 1.
        int restaurant, keys, levels, open;
        bool isLocked, countsKeys;
        const char *way, *play;
    } const rows[]{{1, 11, 20, 1, true, true, "Next restaurant", "Play 1 · Stage 2"},
                   {1, 12, 19, 1, false, true, "Next restaurant", "Play 20"},
                   {1, 12, 20, 1, false, true, "Next restaurant", "Open Morning Stack"},
                   {1, 12, 20, 2, false, false, nullptr, "Play 1 · Stage 2"},
                   {2, 3, 5, 2, true, false, "Next restaurant", "Play 6"},
                   {2, 12, 20, 2, false, true, "Next restaurant", "Open Frosty Corner"},
                   {3, 3, 5, 3, false, false, "Coming soon", "Play 6"},
                   {3, 12, 20, 3, false, false, "Coming soon", "Play 1 · Stage 2"}};
    // The packs are there beforehand, so no download has a say in the labels.
    for (const int id : {2, 3}) InstallRestaurant(id);
    const auto text = [&](const char* name) { return app.Find(name)->Get<Text>()->Get(); };
    for (const auto& row : rows) {
        SCOPED_TRACE(std::string(row.play) + " in " + std::to_string(row.restaurant));
        // Restaurants are opened here and not closed again, so the number of open ones mustn't
        // fall from one row to the next.
        for (int id = 1; id <= row.open; ++id) DataManager::GetDataModel().Restaurant(id).SetUnlockState(1);
        DataManager::GetDataModel().Restaurant(row.restaurant).SetTotalKeys(row.keys);
        WinLevels(row.restaurant, row.levels);
        app.app.LoadScene("SceneMap");
        app.Run(1);
        WorldMapController::Instance()->SrollToPageWorldMap(row.restaurant);
        app.Run(1);
        EXPECT_EQ(text("btnPlay/label"), row.play);
        const Ref<SceneObject> way = UISelectLevel::Instance()->Owner().Find("btnUnlock");
        ASSERT_EQ(way->IsShown(), row.way != nullptr);
        // True for one row of each restaurant, so the photos don't overwrite each other.
        const bool isAtTheEnd = row.keys == 12 && row.levels == 20 && row.open == row.restaurant;
        if (isAtTheEnd) app.Photos("map-keys-" + std::to_string(row.restaurant));
        if (!row.way) continue;
        EXPECT_EQ(text("btnUnlock/label"), row.way);
        EXPECT_EQ(way->Find("padlock")->IsShown(), row.isLocked);
        EXPECT_EQ(way->Find("requireKey")->IsShown(), row.countsKeys);
    }
    // The last row has left the map at restaurant 3, which has no successor yet.
    app.Tap("btnUnlock");
    app.Run(0.5);
    EXPECT_TRUE(IsOpen(UIConstants::UIMsgBox)) << "another one is being built";
}

TEST_F(NewRestaurant, TheBigButtonOpensItBeforeTheNextStage) {
    EarnKeys(1);
    WinLevels(1, 20);
    app.app.LoadScene("SceneMap");
    app.Run(1);
    std::latch isLate(1);
    // Set before the tap, because the handler looks at it when the request comes in.
    isDue = &isLate;
    app.Tap("btnPlay");
    app.Run(1);
    // Taps the list's own button, which also shows that btnPlay has opened the list and not a
    // level.
    CloseList();
    app.Tap("btnUnlock");
    app.Run(0.5);
    EXPECT_FALSE(IsOpen(UIConstants::UIMsgBox)) << "it is on its way";
    CloseList();
    // The button that opened the list before now opens a level, because the pack is already on its
    // way.
    app.Tap("btnPlay");
    app.Run(1);
    EXPECT_TRUE(IsOpen(UIConstants::UILevelGoal)) << "meanwhile there is time for a level";
    isLate.count_down();
    app.Await([] { return DataManager::GetDataModel().Restaurant(2).UnlockState() == 1; });
}

TEST_F(NewRestaurant, ATourLeadsThereWhenItsPackHasCome) {
    EarnKeys(1);
    DataManager::GetDataModel().tutorial.SetInt("unlock_rest", 0);
    const auto comeToMap = [&] {
        app.app.LoadScene(SceneName::SCENE_MAP);
        app.Run(2);
    };
    const auto isLed = [] { return UIFocusHelper::Instance()->IsActiveFocus(); };
    const auto follow = [&] {
        ASSERT_TRUE(isLed());
        // The hand shows where the tour wants the tap; its position times 108 gives the
        // coordinates that TapAt takes.
        app.TapAt(UIFocusHelper::Instance()->Owner().Find("hand")->Position() * 108);
        app.Run(0.5);
    };
    comeToMap();
    // Slows the pack down, so that it is still under way when the focus is checked after the first
    // tap.
    bytesPerSecond = 6e5;
    follow();
    EXPECT_FALSE(isLed()) << "it is on its way";
    app.Await([] { return DownloadDefine::GetCurrentIndex() == -1; });
    app.Run(1);
    app.Photo("navigation-tour.png");
    // The pack has come, but the player hasn't been led to the restaurant, so the tour isn't done
    // yet. The next tap completes it.
    EXPECT_EQ(DataManager::GetDataModel().tutorial.GetInt("unlock_rest"), 0);
    follow();
    EXPECT_EQ(levelState->CurrentRestaurant, 2);
    EXPECT_EQ(DataManager::GetDataModel().tutorial.GetInt("unlock_rest"), 1);

    // Whoever doesn't wait for the pack is led there another time.
    EarnKeys(2);
    DataManager::GetDataModel().tutorial.SetInt("unlock_rest_2", 0);
    comeToMap();
    follow();
    CloseList();
    app.Await([] { return DownloadDefine::GetCurrentIndex() == -1; });
    comeToMap();
    app.Photo("navigation-tour-later.png");
    // The tour starts over on the map, so it takes one tap more than for a player who stayed in
    // the list.
    follow();
    app.Run(1);
    follow();
    EXPECT_EQ(levelState->CurrentRestaurant, 3);
    app.TakeErrors();
}

TEST_F(NewRestaurant, NobodyIsLedAgainToWhatCantBeFetched) {
    WinLevels(1, 20);
    EarnKeys(1);
    const FileConfigure good = *AssetBundleGamePlay::ListBundleGamePlay->Find("BundleRes2");
    FileConfigure lost = good;
    // Nothing is served under this name, so the download that the tour sets off has to fail.
    lost.path_download = server.Url("/nowhere.zip");
    AssetBundleGamePlay::ListBundleGamePlay->Set("BundleRes2", lost);
    DataManager::GetDataModel().tutorial.SetInt("unlock_rest", 0);
    const auto isLed = [] { return UIFocusHelper::Instance()->IsActiveFocus(); };
    app.app.LoadScene(SceneName::SCENE_MAP);
    app.Run(2);
    ASSERT_TRUE(isLed());
    app.TapAt(UIFocusHelper::Instance()->Owner().Find("hand")->Position() * 108);
    app.Run(0.5);
    app.Await([] { return DownloadDefine::GetCurrentIndex() == -1; });
    EXPECT_FALSE(isLed()) << "there is a notice to be read";
    TellAndClose("tour-lost");
    CloseList();

    // The pack could be had again now, yet the failure still counts: the button offers a stage
    // instead of "Open Morning Stack", and loading the map anew starts no tour. btnUnlock remains
    // as the way to try again.
    AssetBundleGamePlay::ListBundleGamePlay->Set("BundleRes2", good);
    EXPECT_EQ(app.Find("btnPlay/label")->Get<Text>()->Get(), "Play 1 · Stage 2");
    app.app.LoadScene(SceneName::SCENE_MAP);
    app.Run(2);
    EXPECT_FALSE(isLed());
    app.Tap("btnPlay");
    app.Run(1);
    EXPECT_TRUE(IsOpen(UIConstants::UILevelGoal));
    app.Tap("UILevelGoal/btnClose");
    app.Run(1);
    app.Tap("btnUnlock");
    app.Await([] { return DataManager::GetDataModel().Restaurant(2).UnlockState() == 1; });
    app.TakeErrors();
}

TEST_F(NewRestaurant, ADownloadGoesOnWhileTheListIsClosed) {
    bytesPerSecond = 6e5;  // slow enough for a busy machine
    OpenList();
    app.Photos("navigation");
    app.Find("scrollNavi")->Get<LoopList>()->ScrollTo(2);
    app.Tap(Card(3)->Find("btnDownload"));
    // stoi stops at the first character that isn't part of the number, so a percent sign behind it
    // does no harm.
    const auto percent = [&] { return std::stoi(Card(3)->Find("txtPercentDown")->Get<Text>()->Get()); };
    app.Await([&] { return percent() > 10; });
    CloseList();
    OpenList();
    app.Find("scrollNavi")->Get<LoopList>()->ScrollTo(2);
    EXPECT_TRUE(Shows(3, "groupDownloading"));
    const int before = percent();
    // The pack may be complete before the number is seen to rise, so either of the two ends the
    // wait.
    app.Await([&] { return DownloadDefine::GetCurrentIndex() == -1 || percent() > before; });
    app.Await([] { return DownloadDefine::GetCurrentIndex() == -1; });
    app.Run(0.5);
    app.Photo("navigation-downloaded.png");
    EXPECT_FALSE(Shows(3, "groupDownloading"));
    // Having the pack doesn't open the restaurant: without the keys, the card answers with a
    // notice and the state stays 0.
    app.Tap(Card(3)->Find("btnUnlock"));
    TellAndClose("keys");
    EXPECT_EQ(DataManager::GetDataModel().Restaurant(3).UnlockState(), 0);
}

TEST_F(NewRestaurant, WhatCantBeFetchedIsToldOnceAndCanBeTriedAgain) {
    OpenList();
    app.Find("scrollNavi")->Get<LoopList>()->ScrollTo(2);
    const FileConfigure good = *AssetBundleGamePlay::ListBundleGamePlay->Find("BundleRes3");
    FileConfigure lost = good;
    lost.path_download = server.Url("/nowhere.zip");
    AssetBundleGamePlay::ListBundleGamePlay->Set("BundleRes3", lost);
    app.Tap(Card(3)->Find("btnDownload"));
    app.Await([] { return DownloadDefine::GetCurrentIndex() == -1; });
    TellAndClose("lost");
    // This time the list has no entry for the pack at all, so the notice is expected without a
    // download to await first.
    AssetBundleGamePlay::ListBundleGamePlay->Remove("BundleRes3");
    app.Tap(Card(3)->Find("btnDownload"));
    TellAndClose("unknown");
    AssetBundleGamePlay::ListBundleGamePlay->Set("BundleRes3", good);
    app.Tap(Card(3)->Find("btnDownload"));
    app.Await([] { return AssetBundleGamePlay::CheckHasBundleGamePlay(3); });
    app.TakeErrors();
}

TEST_F(NewRestaurant, WhatFailsDuringALevelIsOfferedAgainOnTheMap) {
    EarnKeys(1);
    WinLevels(1, 20);
    std::latch isLate(1);
    // Takes the place of the fixture's handler for this pack. It waits for the latch and then
    // answers 404, so that the failure falls into the level.
    server.Handle("/Restaurant_2.zip", [&](const auto&) {
        isLate.wait();
        return TestServer::Answer{.status = 404};
    });
    app.app.LoadScene("SceneMap");
    app.Run(1);
    app.Tap("btnPlay");
    app.Run(1);
    CloseList();
    app.Tap("btnPlay");
    app.Run(1);
    app.Tap("UILevelGoal/btnPlay");
    app.AwaitLevel();
    isLate.count_down();
    app.Await([] { return DownloadDefine::GetCurrentIndex() == -1; });
    app.Run(0.5);
    EXPECT_FALSE(IsOpen(UIConstants::UIMsgBox)) << "the guests don't wait";
    app.GoToMap();
    app.Run(1);
    // Unlike a failure that was told on the map, one that fell into a level leaves the offer
    // standing.
    EXPECT_EQ(app.Find("btnPlay/label")->Get<Text>()->Get(), "Open Morning Stack");
    app.TakeErrors();
}

TEST_F(NewRestaurant, AListThatOpensAgainAtOnceLeavesTheMapInItsPlace) {
    const Vec2 place = app.Find("btnPlay")->Position();
    OpenList();
    app.Tap("UINavigation/btnClose");
    app.Run(0.35);  // the map is on its way back
    // Asked for while the map is still moving. If the place to return to were taken from where the
    // map is at this moment, it would end up shifted.
    Navigation::OpenWithMapAside({});
    app.Run(1);
    CloseList();
    app.Run(1);
    EXPECT_EQ(app.Find("btnPlay")->Position(), place);
}

TEST_F(NewRestaurant, AListThatNeverOpensGivesTheMapBack) {
    const Vec2 place = app.Find("btnPlay")->Position();
    Navigation::OpenWithMapAside({});
    app.Run(0.25);
    // With the popup gone, there is no list whose closing could send the map back. It is still
    // aside after 1.25 seconds and in its place after 2.75, so it has to return by itself.
    PopupManager::Instance()->DestroyUIPopup(UIConstants::UINavigation);
    app.Run(1);
    EXPECT_NE(app.Find("btnPlay")->Position(), place);
    app.Run(1.5);
    EXPECT_EQ(app.Find("btnPlay")->Position(), place);
    app.Tap("btnPlay");
    app.Run(1);
    EXPECT_TRUE(IsOpen(UIConstants::UILevelGoal));
}
