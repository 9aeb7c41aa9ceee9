/*
 * Runs the program from its download scene to the map or the first level, with content that is
 * whole, newer, damaged or partly gone. Start and StartAnew replace the running app but keep the
 * data folder, so a later start in the same test finds what an earlier one left there. Tests that
 * damage content first copy it into their own folder and point the content path at the copy before
 * they start.
 */
#include "backend/account/APIServerManager.h"
#include "backend/version/UpdateVersionController.h"
#include "content/bundles/AssetBundleSupport.h"
#include "content/download/DownloadDefine.h"
#include "content/download/DownloadTrigger.h"
#include "content/download/SceneDownloadData.h"
#include "content/packs/AssetBundleGamePlay.h"
#include "data/config/EncryptUtils.h"
#include "data/tables/ConfigFile.h"
#include "engine/base/Text.h"
#include "engine/input/Device.h"
#include "engine/net/Reachability.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Files.h"
#include "engine/ui/Text.h"
#include "framework/core/SceneName.h"
#include "server/GameServer.h"
#include "services/LocalServer.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/level/GameplayManager.h"
#include "support/Popups.h"
#include "support/TestServer.h"

namespace {

/// The program from its first picture on.
struct StartTest : testing::Test {
    TestFolder folder;
    TestServer server;
    std::filesystem::path content = TestApp::DefaultConfig().content;
    // Declared last and so destroyed first: the app is gone before its server and folder are.
    std::optional<TestApp> t;

    /// Of somebody who has played before.
    void Start(NetworkState network = NetworkState::Offline) {
        StartAnew(network);
        // Has to follow StartAnew, which takes down the old app and makes the one this applies to.
        APIManager::SetFinishedTutorial(1, 1, 1);
    }
    void StartAnew(NetworkState network = NetworkState::Offline) {
        // The old app ends before the new one is set up on the same data folder.
        t.reset();
        AppConfig config = TestApp::DefaultConfig();
        config.content = content;
        config.data = folder / "data";
        t.emplace(config);
        DownloadTrigger::patience = 60;  // on a busy machine a large file may stand still for long
        Reachability::Force(network);
        t->app.LoadScene(SceneName::SCENE_DOWNLOAD_DATA);
        // One step brings the scene up, so a test can look for its objects as soon as this
        // returns.
        t->Step();
    }
    /// What the packer made for the server, as if it were newer than the game.
    void OfferNewContent(double bytesPerSecond = 0) {
        // Raises the version from 202360000 to 202360005 and turns the addresses from the local
        // server to this test's own, so that the downloads arrive here.
        const auto changed = [&](const std::filesystem::path& file) {
            const std::string text = Replace(Files::ReadText(file), "202360000", "202360005");
            return Replace(text, services::LocalServer::Url(""), server.Url(""));
        };
        server.On("/remote_configure.json", {.body = changed(content / "JsonConfigure/remote_configure.json")});
        // Captures by value, because the server calls this long after OfferNewContent has
        // returned.
        const auto answer = [=, files = GameServer(content.parent_path() / "downloads")](const auto& request) {
            TestServer::Answer file = files(request);
            file.bytesPerSecond = bytesPerSecond;
            return file;
        };
        for (const char* archive : {"/GameConfigure.zip", "/BundleUI.zip", "/Restaurant_2.zip"})
            server.Handle(archive, answer);
        // Written to the data folder, since the content folder may be the one that other tests use
        // too.
        Files::WriteText(folder / "data/services/remote-config.json", changed(content / "services/remote-config.json"));
    }
    bool IsOnMap() const { return Scenes::Active() == SceneName::SCENE_MAP; }
    void ReachMap() {
        // Looks once a second and gives up after 20, so a start that hangs fails the test instead
        // of blocking it.
        for (int second = 0; second < 20 && !IsOnMap(); ++second) t->Run(1);
        EXPECT_TRUE(IsOnMap());
    }
};

}  // namespace

TEST_F(StartTest, ReachesTheMapWithoutAServer) {
    // The second round begins with the data folder that the first one has filled.
    for (const char* start : {"first", "second"}) {
        SCOPED_TRACE(start);
        Start();
        EXPECT_EQ(t->Find("txtPercent")->Get<Text>()->Get(), "Warming up the grill...");
        t->Run(0.5);
        t->Photo("start.png");
        ReachMap();
        t->TakeErrors();
    }
}

TEST_F(StartTest, ReachesTheMapWithoutAManifestAndWithNothingToLoadAtOnce) {
    Files::Copy(content, folder / "content");
    content = folder / "content";
    Files::Delete(content / "JsonConfigure/remote_configure.json");
    Files::Delete(content / "services/remote-config.json");
    const auto catalogue = content / "FileConfigs/table_bundle_ui.json";
    const std::string entries = EncryptUtils::DecryptStringDefault(Files::ReadText(catalogue));
    const std::string common = R"("type":1)";
    // Guards the test itself: if no entry had this type, the replacement below would change
    // nothing and the test would prove nothing.
    ASSERT_NE(entries.find(common), entries.npos);
    // The table is stored encrypted, so the changed entries have to be encrypted again before the
    // game can read them.
    Files::WriteText(catalogue, EncryptUtils::EncryptStringDefault(Replace(entries, common, R"("type":0)")));

    Start(NetworkState::Verified);
    ReachMap();
    t->TakeErrors();
}

TEST_F(StartTest, AsksWhichSaveToKeepBeforeTheMap) {
    Start();
    bool isAsked = false;
    // Stands in for the dialog and gives no answer, so the start has to wait: after 20 seconds the
    // map must still not be there.
    APIServerManager::Instance()->doChooseDataCb = [&] { isAsked = true; };
    t->Run(20);
    EXPECT_TRUE(isAsked);
    EXPECT_FALSE(IsOnMap());
    t->TakeErrors();
}

TEST_F(StartTest, NewContentIsFetchedBehindTheBarAndUsed) {
    OfferNewContent();
    Start(NetworkState::Verified);
    t->Await([] { return DownloadDefine::GetDownloadedVersion("BundleUI") == 202360005; });
    // The UI bundle is in, but the restaurant is awaited only below, so the bar must still be on
    // the screen.
    EXPECT_TRUE(t->Find("barProgress")->IsShown());
    t->Photo("downloading.png");
    t->Await([this] { return Files::Exists(folder / "data/RuntimeData/Downloaded/Restaurant/Restaurant_2"); });
    ReachMap();
    // The path must lead to the downloaded copy and no longer to the content the game came with.
    EXPECT_EQ(AssetBundleSupport::GetReadPath(*AssetBundleSupport::GetAssetModelUI("UIMsgBox"), "BundleUI"),
              folder / "data/RuntimeData/Downloaded/common");
    EXPECT_TRUE(Files::Exists(folder / "data/GameConfigure/table_map.json"));
    EXPECT_EQ(UpdateVersionController::UpdateConfigure->version, Device::Version());
    EXPECT_TRUE(AssetBundleGamePlay::CheckHasBundleGamePlay(2) && AssetBundleGamePlay::CheckEnoughFileGameplay(2));
    t->TakeErrors();

    // The second start has the same network and the same data folder. An equal count shows that it
    // asks this server for nothing again.
    const std::size_t requests = server.Requests().size();
    Start(NetworkState::Verified);
    ReachMap();
    EXPECT_EQ(server.Requests().size(), requests);
    t->TakeErrors();
}

TEST_F(StartTest, ASlowLineKeepsNoNewPlayerFromTheFirstLevel) {
    // At 20,000 bytes a second, 14 seconds bring no more than 280,000 bytes of an archive.
    OfferNewContent(20'000);
    StartAnew(NetworkState::Verified);
    for (int second = 0; second < 14 && !levelState->LevelStarted; ++second) t->Run(1);
    EXPECT_TRUE(levelState->LevelStarted);
    // Still 0, so the level has started without waiting for the bundle.
    EXPECT_EQ(DownloadDefine::GetDownloadedVersion("BundleUI"), 0);

    // Replaces the slow answers with ones at full speed, so that the download can end once the
    // player is on the map.
    OfferNewContent();
    GameplayManager::Instance()->OnQuitGameplay();
    ReachMap();
    t->Await([] { return DownloadDefine::GetDownloadedVersion("BundleUI") == 202360005; });
    t->TakeErrors();
}

TEST_F(StartTest, AsksForTheInternetOnItsFirstScreen) {
    Start();
    // Called directly, so the popup can be looked at without a download that fails.
    SceneDownloadData::Instance()->ShowPopupRetry();
    t->Run(0.5);
    t->Photo("internet.png");
    t->Tap("btnRetry");
    t->TakeErrors();
}

TEST_F(StartTest, AnOldVersionGoesOnOnlyIfItMay) {
    for (const bool isForced : {true, false}) {
        Start();
        const std::string news = R"({"version": "1.0.10", "content": "Three new dishes!", "force_update": ")";
        // Table and version together look like a finished download of the configuration, with no
        // server involved. Both rounds write the same file, the first with a forced update and the
        // second without.
        Files::WriteText(folder / "data/GameConfigure/table_update_version.json",
                         news + (isForced ? "YES\"}" : "No\"}"));
        DownloadDefine::SetKeyDownloadFile("GameConfigure", 202360001);
        t->Run(15);
        EXPECT_FALSE(IsOnMap());
        EXPECT_EQ(t->Find("txtContent")->Get<Text>()->Get(), "Three new dishes!");
        // The button to put it off exists only when the update isn't forced; a forced one leaves
        // no way to the map.
        EXPECT_EQ(bool(Scenes::FindObject("btnLater")), !isForced);
        t->Photo("new-version.png");
        if (!isForced) {
            t->Tap("btnLater");
            ReachMap();
            EXPECT_FALSE(IsOpen(UIConstants::UIPopupNewVersion));
        }
        t->TakeErrors();
    }
}

TEST_F(StartTest, DamagedTablesStopAPlayerOnlyWhenNothingCanBeShown) {
    Files::Copy(content, folder / "content");
    content = folder / "content";
    const auto damage = [&](std::string_view table) {
        Files::WriteText(content / "FileConfigs" / (std::string(table) + ".json"), "damaged");
    };
    // Damages all the tables but two at once, and a new player must still get into the first
    // level.
    for (const ConfigFile& file : ConfigFile::All())
        if (file.name != "table_map" && file.name != "table_bundle_ui") damage(file.name);
    StartAnew();
    for (int second = 0; second < 20 && !levelState->LevelStarted; ++second) t->Run(1);
    EXPECT_TRUE(levelState->LevelStarted);
    t->TakeErrors();

    // Either of these two is enough to stop the start. The tables damaged above stay damaged,
    // which the first half has shown to be harmless for the start, and the one under test is put
    // back at the end of its round, so that the next round tests its own table alone.
    for (const char* table : {"table_map", "table_bundle_ui"}) {
        damage(table);
        StartAnew();
        bool isOver = false;
        App::Quitting->Add([&] { isOver = true; });
        t->Run(10);
        EXPECT_TRUE(isOver) << "the player was told, and the dialog is answered by itself here: " << table;
        EXPECT_EQ(Scenes::Active(), SceneName::SCENE_DOWNLOAD_DATA);
        t->TakeErrors();
        Files::Copy(TestApp::DefaultConfig().content / "FileConfigs" / (std::string(table) + ".json"),
                    content / "FileConfigs" / (std::string(table) + ".json"));
    }
}

TEST_F(StartTest, WithoutWhatAllRestaurantsShareAPlayerIsTold) {
    Files::Copy(content, folder / "content");
    content = folder / "content";
    const std::filesystem::path shared = "RuntimeData/Downloaded/General";
    // One file is damaged at a time and restored afterwards, so each round shows that this file
    // alone ends the game.
    for (const char* file : {"WholeConfigs.json", "Bundles/GameplayGeneral-bundle"}) {
        SCOPED_TRACE(file);
        Files::WriteText(content / shared / file, "damaged");
        StartAnew();
        bool isOver = false;
        App::Quitting->Add([&] { isOver = true; });
        t->Run(30);
        EXPECT_TRUE(isOver);
        t->TakeErrors();
        Files::Copy(TestApp::DefaultConfig().content / shared / file, content / shared / file);
    }
}

TEST_F(StartTest, ANewPlayerIsTakenToTheMapWhenTheFirstLevelCannotBeBuilt) {
    Files::Copy(content, folder / "content");
    content = folder / "content";
    // Belongs to the restaurant of the first level. The start itself succeeds, and only the
    // building of the level fails, so the player lands on the map with a message.
    Files::WriteText(content / "RuntimeData/Downloaded/Restaurant/Restaurant_1/Items.json", "no cipher text");
    StartAnew();
    ReachMap();
    t->Run(0.5);
    EXPECT_TRUE(IsOpen(UIConstants::UIMsgBox));
    t->TakeErrors();
}
