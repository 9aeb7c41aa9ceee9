/*
 * Checks how a server's reply and the save on this device are summed up for the choice between
 * them, and that the dialog takes one answer. The fixture gives the local side known values, level
 * 12, 340 coins and 25 gems, which the expectations below fall back on or compare with.
 */
#include "app/ChooseDataController.h"

#include "data/account/DataLoginUtils.h"
#include "engine/time/Clock.h"
#include "engine/time/TimeZone.h"
#include "framework/rules/HeartController.h"
#include "framework/rules/RulesTest.h"
#include "framework/ui/UIConstants.h"

struct ChooseDataTest : RulesTest {
    ChooseDataTest() {
        first.SetLevels(12);
        first.SetCoins(340);
        save.currency.SetGems(25);
    }
};

TEST_F(ChooseDataTest, TheServersSaveIsSummedUp) {
    const auto server = [](const char* allDatas, const char* reply = "{}") {
        return DataSyncUtils::GetServerStorageData(allDatas, ParseJson(reply));
    };
    // Each value in the outer JSON is itself a string of JSON, hence the double escaping. Both
    // restaurants are unlocked, and the second is expected with its level 3 and 90 coins, although
    // the first has reached level 20.
    const StorageData full = server(
        R"({"cr_i": "{\"pg\":7}", "res1_i": "{\"unlock\":1,\"lvl\":20,\"pc\":5}",
            "res2_i": "{\"unlock\":1,\"lvl\":3,\"pc\":90}"})",
        R"({"other_info": "{\"device_name\":\"Ann's phone\"}", "last_time_sync": "2024/03/06 18:00:00"})");
    EXPECT_EQ(full.deviceName, "Ann's phone");
    EXPECT_EQ(full.lastTime, "2024/03/06 18:00:00");
    EXPECT_EQ(full.playerGem, 7);
    EXPECT_EQ(full.resId, 2);
    EXPECT_EQ(full.levelId, 3);
    EXPECT_EQ(full.coins, 90);

    // All are locked: the first one counts. Without gems those of this device are shown.
    const StorageData locked = server(R"({"res1_i": "{\"pc\":5}", "res2_i": "{\"unlock\":0,\"lvl\":3}"})");
    EXPECT_EQ(locked.resId, 1);
    // This restaurant's data has no level, which counts as level 1.
    EXPECT_EQ(locked.levelId, 1);
    EXPECT_EQ(locked.coins, 5);
    EXPECT_EQ(locked.playerGem, 25);

    // Gems that are there but can't be read count as 0, unlike missing ones, which gave 25 above.
    // The second number doesn't fit into 32 bits.
    for (const char* unreadable : {R"({"cr_i": ""})", R"({"cr_i": "{\"pg\":99999999999}"})"})
        EXPECT_EQ(server(unreadable).playerGem, 0) << unreadable;

    // Empty text, an array in place of an object, text that breaks off and values of the wrong
    // type: each must still give restaurant 1 at level 1.
    for (const char* damaged : {"", "[1]", R"({"cr_i": )", R"({"res1_i": 7, "res2_i": "{"})"}) {
        SCOPED_TRACE(damaged);
        EXPECT_EQ(server(damaged, R"({"other_info": "damaged"})").resId, 1);
        EXPECT_EQ(server(damaged).levelId, 1);
    }
    app.TakeErrors();  // the log tells of the damage
    EXPECT_EQ(DataSyncUtils::GetLocalStorageData().levelId, 12);
}

TEST_F(ChooseDataTest, TheSaveOnThisDeviceIsAsOldAsItsLastChange) {
    const auto time = [] { return DataSyncUtils::GetLocalStorageData().lastTime; };
    DataLoginUtils::SetSyncLastTime("2024/03/06 18:00:00");
    const std::pair<const char*, std::function<void()>> changes[] = {
        {"a level", [this] { first.SetLevels(13); }},
        {"a booster", [this] { save.currency.SetBooster(BOOST_TYPE::TEFLON, 4); }},
        {"endless lives", [] { HeartController::AddTimeSecondsInfinity(60); }},
    };
    config.tableStore.heartCfg.durationInfinity = 24 * 60 * 60;
    int hour = 13;
    // Each change is made on the hour and looked at again an hour later. The level is won at
    // 13:00, and at 14:00 the time must still read 13:00; the booster then changes at 14:00.
    for (const auto& [what, change] : changes) {
        Clock::SetUtcNow(DateTime(2024, 3, 7, hour));
        change();
        const std::string then = "2024/03/07 " + std::to_string(hour) + ":00:00";
        EXPECT_EQ(time(), then) << what;
        Clock::SetUtcNow(DateTime(2024, 3, 7, ++hour));
        save.currency.SetHeart(4);  // they come back by themselves
        EXPECT_GT(HeartController::GetTimeRemainInfinityDaily(), 0);
        // Neither asking for what remains of the endless lives nor a number in the common save may
        // count as a change.
        save.common.SetInt("starts", hour);
        EXPECT_EQ(time(), then) << what;
    }
}

TEST_F(ChooseDataTest, OnlyTheFirstChoiceCounts) {
    // This zone is seven hours ahead of UTC, so 18:00 on the 6th is shown as 01:00 on the 7th.
    TimeZone::Set("Asia/Ho_Chi_Minh");
    // Collects the answers in order: a second one would leave "server local ".
    std::string chosen;
    app.Open("test/Kitchen");
    PopupManager::Instance()->OpenPopupWindows(
        UIConstants::UIChooseData, {.onLoaded = [&](const Ref<UIPopWindows>& popup) {
            const auto choice = popup->Owner().Get<ChooseDataController>();
            choice->Init(DataSyncUtils::GetLocalStorageData(),
                         {.deviceName = "Ann's phone",
                          .lastTime = "2024/03/06 18:00:00",
                          .playerGem = 7,
                          .resId = 2,
                          .levelId = 3,
                          .coins = 90},
                         4711);
            choice->InitEvents([&] { chosen += "local "; }, [&] { chosen += "server "; });
        }});
    app.Run(0.5);
    app.Photo("choose-data.png");
    EXPECT_EQ(app.Find("serverDataItemUI/txtLastTimeSync")->Get<engine::Text>()->Get(), "2024/03/07 01:00:00");
    // This tap must neither choose nor close anything, since the button is still needed next.
    app.TapAt({-900, 500});
    app.Tap("serverDataItemUI/btnChoose");
    app.Run(0.1);
    app.Tap("localDataItemUI/btnChoose");
    app.Run(0.5);
    EXPECT_EQ(chosen, "server ");
    EXPECT_TRUE(PopupManager::Instance()->IsNoActivePopup());
}
