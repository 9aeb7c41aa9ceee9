/*
 * Checks which goal and social data leaves the device. Achievements, daily tasks and app requests
 * are all written to the settings as records by id, but only achievements are listed for the
 * server. Social tokens are kept apart from the settings.
 */
#include "data/stores/GoalStore.h"

#include <gtest/gtest.h>

#include "data/stores/DataAchievement.h"
#include "data/stores/DataAppRequest.h"
#include "data/stores/DataDailyTask.h"
#include "data/stores/DataSocial.h"
#include "support/TestApp.h"

TEST(GoalStore, OnlyAchievementsTravelWithTheSave) {
    TestApp app;
    DataAchievement achievement;
    achievement.AddScore(7, 5);
    achievement.AddStep(7);
    achievement.AddStep(7);
    DataDailyTask daily;
    daily.SetScore(3, 5);
    daily.SetClaim(3, 1);
    // A plain value beside the records stays out of the push as well.
    daily.SetInt("td", 1);
    DataAppRequest requests;
    requests.Save(requests.Get("f1"));
    EXPECT_EQ(Settings::GetString("achi"), R"({"7":{"id":7,"sc":5,"st":2,"cs":0,"rm":0}})");
    EXPECT_EQ(Settings::GetString("daily_task_data"), R"({"3":{"id":3,"sc":5,"ic":1,"ir":0}})");
    EXPECT_EQ(Settings::GetString("app_request_data"), R"({"f1":{"id":"f1","time":""}})");
    EXPECT_EQ(DataSyncUtils::ToJsonLite(),
              R"({"achi":"{\"ch\":{\"7\":{\"id\":7,\"sc\":5,\"st\":2,\"cs\":0,\"rm\":0}}}"})");

    Settings::SetString("achi", "");
    achievement.LoadAllDatas();
    // The emptied text leaves no record, so Get makes a new one with score 0.
    EXPECT_EQ(achievement.records.Get(7)->Score, 0);
}

TEST(DataSocial, KeepsTokensOutOfTheSettings) {
    TestApp app;
    DataSocial social;
    // Puts a token among the plain values; setting the new one must remove it there, and only the
    // name remains.
    social.SetString("fbToken", "old");
    social.SetfbName("Ann");
    social.SetfbToken("new");
    EXPECT_EQ(social.fbToken(), "new");
    EXPECT_EQ(Settings::GetString("social_s"), R"({"fbName":"Ann"})");
    EXPECT_FALSE(DataSyncUtils::IsNeedSync());
}
