/*
 * Starts the program at its download scene and checks that it gets to the map while offline and
 * can ask for the internet. Each start builds a new app on the same data folder, so the second one
 * meets what the first one left there.
 */
#include "content/download/SceneDownloadData.h"
#include "engine/net/Reachability.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Files.h"
#include "engine/storage/Settings.h"
#include "engine/ui/Text.h"
#include "map/flow/SceneName.h"
#include "services/RemoteConfig.h"
#include "support/TestServer.h"

namespace {

/// The program from its first picture on.
struct StartTest : testing::Test {
    // Declared before the app so that it is destroyed after it.
    TestFolder folder;
    std::optional<TestApp> t;

    void Start(NetworkState network = NetworkState::Offline) {
        // Ends the earlier run before the next one is prepared.
        t.reset();
        AppConfig config = TestApp::DefaultConfig();
        config.data = folder / "data";
        t.emplace(config);
        Reachability::Force(network);
        t->app.LoadScene(SceneName::SCENE_DOWNLOAD_DATA);
        t->Step();
    }
    bool IsOnMap() const { return Scenes::Active() == SceneName::SCENE_MAP; }
    void ReachMap() {
        // Gives up after 20 seconds of game time, so a start that hangs fails instead of looping
        // forever.
        for (int second = 0; second < 20 && !IsOnMap(); ++second) t->Run(1);
        EXPECT_TRUE(IsOnMap());
    }
};

}  // namespace

TEST_F(StartTest, ReachesTheMapWithoutAServer) {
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

TEST_F(StartTest, AsksForTheInternetOnItsFirstScreen) {
    Start();
    SceneDownloadData::Instance()->ShowPopupRetry();
    t->Run(0.5);
    t->Photo("internet.png");
    t->Tap("btnRetry");
    t->TakeErrors();
}
