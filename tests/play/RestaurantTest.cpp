#include <gtest/gtest.h>

#include "data/stores/DataManager.h"
#include "engine/base/Records.h"
#include "engine/net/Reachability.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Files.h"
#include "map/flow/SceneName.h"
#include "packer/restaurants/Upgrades.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/restaurant/LoadRestaurantManager.h"
#include "support/Cook.h"

namespace {

/// The installed game, from its first start on.
struct Restaurant : testing::Test {
    TestApp t;
    const packer::Upgrades upgrades =
        FromJson<packer::Upgrades>(Files::ReadText(std::filesystem::read_symlink("/proc/self/exe").parent_path() /
                                                   "../../assets/restaurants/1-grill/upgrades.json"),
                                   Strict);

    Restaurant() {
        Reachability::Force(NetworkState::Offline);
        t.app.LoadScene(SceneName::SCENE_DOWNLOAD_DATA);
        AwaitStart();
        Cook(t, 0.5f).PlayLevel();  // the first level comes by itself
        t.TakeErrors();             // there is no server
    }
    void AwaitStart() {
        for (int second = 0; second < 30 && !GameplayManager::Level->LevelStarted; ++second) t.Run(1);
        ASSERT_TRUE(GameplayManager::Level->LevelStarted);
    }
    void LeaveForTheMap() {
        for (int second = 0; second < 20 && Scenes::Active() != SceneName::SCENE_MAP; ++second) {
            t.Run(1);
            for (const char* name : {"btnClaim", "btnGreat", "btnCancel", "btnClose"}) try {
                    t.Tap(name);
                } catch (const Error&) {
                    // it isn't there, or something lies on top
                }
        }
        t.Run(2);
    }
    /// With the upgrades that are due by then, or with none. Says whether the goal was reached.
    bool Play(packer::Play play, float secondsForATap, bool improves) {
        LeaveForTheMap();
        for (const auto* lines : {&upgrades.machines, &upgrades.ingredients})
            for (const packer::UpgradeLine& line : *lines)
                DataManager::Instance()->SetItemUpgradeData(1, line.id,
                                                            improves ? upgrades.RankAt(line.name, play) + 1 : 1);
        LoadRestaurantManager::CheckAndUnloadPreviousRest(true);
        LoadRestaurantManager::LoadGameplay({.rest = 1, .level = play.level, .stage = play.stage});
        AwaitStart();
        Cook(t, secondsForATap).PlayLevel();
        return GameplayManager::Level->PreviousGameplayState == PREVIOUS_GAMEPLAY_STATE::WON;
    }
};

}  // namespace

TEST_F(Restaurant, AGoodPlayerWinsWithTheUpgradesThatAreDue) {
    for (const int stage : {1, 2, 3})
        for (const int level : {2, 10, 20})
            EXPECT_TRUE(Play({stage, level}, 0.5f, true)) << "stage " << stage << ", level " << level;
}

TEST_F(Restaurant, ASlowPlayerWithoutUpgradesWinsOnlyAtFirst) {
    for (const int level : {2, 3, 4, 5}) EXPECT_TRUE(Play({1, level}, 1.2f, false)) << level;
    EXPECT_FALSE(Play({1, 14}, 1.2f, false));
}
