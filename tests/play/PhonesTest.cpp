#include <gtest/gtest.h>

#include "backend/account/APIServerManager.h"
#include "backend/client/APIConstants.h"
#include "data/account/DataLoginUtils.h"
#include "data/stores/DataManager.h"
#include "engine/net/Reachability.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Files.h"
#include "framework/ui/PopupManager.h"
#include "level_ui/goal/EnterLevel.h"
#include "level_ui/rewards/GameRewardController.h"
#include "map/flow/SceneName.h"
#include "server/BackendServer.h"
#include "server/rules/Backend.h"
#include "server/rules/Operation.h"
#include "services/StandInDialog.h"
#include "simulation/level/LevelState.h"
#include "support/Cook.h"
#include "support/Lessons.h"
#include "support/Popups.h"
#include "support/TestServer.h"

namespace {

/// The game's own server, which outlives the phones of its players.
struct Phones : testing::Test {
    const TestFolder folder;
    std::atomic<int> asked = 0;
    Backend rules{folder / "state", ServerContent::Read(TestApp::DefaultConfig().content),
                  [this] { return DateTime(2024, 3, 7, 12) + ++asked * 0.01; }};
    TestServer server;

    Phones() {
        for (const Operation& operation : Operation::All())
            server.Handle(std::string(backendPath) + "/" + std::string(operation.name),
                          [this](const TestServer::Request& request) { return AnswerOperation(rules, request); });
    }
};

/// A start of the game on one of them, by somebody who needs no lessons. Its files lie in a folder of its name.
struct Start : TestApp {
    static AppConfig Config(const Phones& phones, const std::string& device, const std::string& files) {
        AppConfig config = DefaultConfig();
        config.id = device;
        config.data = phones.folder / files;
        return config;
    }
    Start(const Phones& phones, const std::string& device, const std::string& files)
        : TestApp(Config(phones, device, files)) {
        APIConstants::API_URL_CONFIG = phones.server.Url(backendPath);
        Reachability::Force(NetworkState::Verified);
        Scenes::Load(SceneName::SCENE_DOWNLOAD_DATA);
        Step();
        SkipLessons();
    }
    ~Start() { TakeErrors(); }  // no content to download

    void UntilMap() {
        PlayUntil([] { return Scenes::Active() == SceneName::SCENE_MAP; });
        Play(3);
        PopupManager::Instance()->ClearAllPopWindows();
        PopupManager::Instance()->TellIfSceneIsFree();
    }
    void Enter(int level) {
        EnterLevel(1, level, 1);
        PlayUntil([] { return levelState->LevelStarted; });
    }
    void WinLevel(int level) {
        Enter(level);
        Cook(*this, 0.5f).PlayLevel();
        Run(4);
        ASSERT_TRUE(IsOpen(UIConstants::UIGameWin));
    }
    void SignIn() {
        services::StandInDialog::Script({"Sign in"});
        APIServerManager::Instance()->LoginByFacebook();
        Play(3);
    }
    void PhotosOf(const std::string& what) {
        for (const int width : {1440, 1920}) {
            Resize(width, 1080);
            Photo("phones-" + what + "-" + std::to_string(width) + ".png");
        }
    }
};

int Levels() { return DataManager::Instance()->GetRestaurantLevels(1); }
int Coins() { return DataManager::Instance()->GetRestaurantCoins(1); }

}  // namespace

TEST_F(Phones, ALostOneTakesNothingWithIt) {
    int coins = 0;
    {
        Start phone(*this, "old", "old");
        phone.UntilMap();
        phone.WinLevel(1);
        phone.Tap("btnGreat");
        phone.UntilMap();
        phone.Enter(2);
        Cook(phone, 0.5f).PlayLevel();
        while (!IsOpen(UIConstants::UIGameWin)) phone.Step();
        coins = Coins();
        Files::Copy(folder / "old", folder / "killed");  // its files as they are when it ends at that moment
    }
    {
        Start phone(*this, "old", "killed");
        phone.UntilMap();
        EXPECT_EQ(Levels(), 2);
        EXPECT_EQ(Coins(), coins);
        phone.Play(10);
    }
    Start phone(*this, "old", "fresh");
    phone.UntilMap();
    phone.Photo("phones-new.png");
    EXPECT_EQ(Levels(), 2);
    EXPECT_EQ(Coins(), coins);
}

TEST_F(Phones, WhoLogsOutFindsEverythingAgain) {
    Start phone(*this, "one", "one");
    phone.UntilMap();
    DataManager::Instance()->SetRestaurantLevels(1, 12);
    phone.SignIn();
    EXPECT_EQ(Scenes::FindAll<GameRewardController>().size(), 1u) << "no screen has asked for the sign-in";
    const int user = DataLoginUtils::SyncUserId();
    APIServerManager::Instance()->DoLogOut();
    phone.PlayUntil([=] { return DataLoginUtils::SyncUserId() > user; });
    EXPECT_EQ(Levels(), 0);
    phone.UntilMap();
    phone.SignIn();
    phone.UntilMap();
    EXPECT_EQ(DataLoginUtils::SyncUserId(), user);
    EXPECT_EQ(Levels(), 12);
}

TEST_F(Phones, TwoOfOnePlayerTakeTurns) {
    {
        Start phone(*this, "first", "first");
        phone.UntilMap();
        DataManager::Instance()->SetRestaurantLevels(1, 12);
        DataManager::GetDataModel().currency.SetGems(30);
        phone.Play(4);
        phone.SignIn();
        phone.Play(6);
    }
    {
        Start phone(*this, "second", "second");
        phone.UntilMap();
        DataManager::Instance()->SetRestaurantLevels(1, 3);
        DataManager::GetDataModel().currency.SetGems(5);
        phone.Play(4);
        phone.SignIn();
        phone.PhotosOf("choice");
        ASSERT_TRUE(IsOpen(UIConstants::UIChooseData));
        phone.Tap("serverDataItemUI/btnChoose");
        phone.Play(6);
        EXPECT_EQ(Levels(), 12);
        EXPECT_EQ(DataManager::GetDataModel().currency.Gems(), 30);
    }
    {
        Start phone(*this, "first", "first");
        phone.PlayUntil([] { return IsOpen(UIConstants::UIChooseData); });
        phone.Play(1);
        phone.Tap("localDataItemUI/btnChoose");
        phone.UntilMap();
        phone.Enter(12);
        // Meanwhile the other one goes on.
        rules.Change([](ServerState& state) { state.db.Do("UPDATE accounts SET writer = 'second'"); });
        DataManager::GetDataModel().currency.SetGems(44);
        phone.Play(4);
        phone.PhotosOf("told");
        ASSERT_TRUE(IsOpen(UIConstants::UIMsgBox));
        EXPECT_EQ(levelState->IsPausedOrStoppedAllMotions, BOOL_EXTRA::TRUE);
        phone.Tap("btnYes");
        phone.Play(1);
        phone.Tap("localDataItemUI/btnChoose");
        phone.Play(4);
        EXPECT_EQ(levelState->IsPausedOrStoppedAllMotions, BOOL_EXTRA::FALSE);
    }
    Start phone(*this, "second", "second");
    phone.PlayUntil([] { return IsOpen(UIConstants::UIChooseData); });
    phone.Play(1);
    phone.Tap("serverDataItemUI/btnChoose");
    phone.Play(4);
    EXPECT_EQ(DataManager::GetDataModel().currency.Gems(), 44);
}
