/*
 * Checks the exchange of the whole save with the server. A full push writes every store as a text
 * inside one JSON object, while the light one carries only the waiting changes. A save from the
 * server replaces the local one: the stores are wiped, filled from its members and loaded again,
 * except for a few values that belong to the device. A save with an unreadable part is refused
 * before anything is touched.
 */
#include <gtest/gtest.h>

#include "content/audio/AudioConstant.h"
#include "data/config/GameConfigManager.h"
#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "liveops/daily_tasks/DailyTaskSupport.h"
#include "support/TestApp.h"

namespace {

/// A map of two restaurants.
struct SaveTest : testing::Test {
    TestApp app;
    Ref<DataManager> manager = SceneObject::Make("DataManager", {})->Add<DataManager>();
    Ref<GameConfigManager> config = SceneObject::Make("GameConfigManager", {})->Add<GameConfigManager>();
    DataModel& model = DataManager::GetDataModel();

    // The map decides which restaurants are part of a push; its two restaurants give the count of
    // members below.
    SaveTest() { APIItemMapSupport::GetConfigureMap({{.id_map = 1}, {.id_map = 2}}); }
};

}  // namespace

TEST_F(SaveTest, AFullPushCarriesEachStoreAsAText) {
    model.currency.SetGems(10);
    model.achievement.AddScore(7, 5);
    model.Restaurant(2).dataUpgrade.Change(12, [](ModelUpgradeData& upgrade) { upgrade.lvl = 3; });
    model.Restaurant(2).dataLevelStage.SetInt("1", 2);
    const JsonValue all = ParseJson(DataSyncUtils::ToJson());
    // Restaurant 1 starts at place 28 and restaurant 2 at 35, so each takes 7 places: 28 + 2 * 7 =
    // 42.
    ASSERT_EQ(all.Members().size(), 42u);
    std::string names;
    for (const std::size_t at : {0, 1, 3, 4, 5, 28, 31, 32, 34, 35}) names += all.Members()[at].name + " ";
    EXPECT_EQ(names, "common_i common_s achi achi_i achi_s res1_i upgr_res1 lvlstg_res1_i lvlstg_res1_s res2_i ");
    // The value under "ch" is itself a text, and a store without values still sends "{}". Upgrades
    // go in their short form, a list of id, level and two flags.
    const std::pair<const char*, const char*> members[] = {
        {"cr_i", R"({"ch":"{\"pg\":10}"})"},
        {"cr_f", R"({"ch":"{}"})"},
        {"achi", R"({"ch":"{\"7\":{\"id\":7,\"sc\":5,\"st\":0,\"cs\":0,\"rm\":0}}"})"},
        {"upgr_res2", R"({"ch":"{\"12\":[12,3,0,0]}"})"},
        {"lvlstg_res2_i", R"({"ch":"{\"1\":2}"})"},
    };
    for (const auto& [name, text] : members) EXPECT_EQ(ToText(all[name]), text) << name;
}

TEST_F(SaveTest, DecorationsFollowAFullPush) {
    auto& decorations = model.Restaurant(2).dataDecorate;
    decorations.Save(decorations.Get(5));
    decorations.Save(decorations.Get(6));
    decorations.Delete(6);
    // An ordinary full push leaves the decorations out, so they have to be sent by the light push
    // that follows.
    EXPECT_EQ(DataSyncUtils::ToJson().find("decor"), std::string::npos);
    EXPECT_EQ(ToText(ParseJson(DataSyncUtils::ToJson(true))["decor_res2"]),
              R"({"ch":"{\"5\":{\"id\":5,\"datas\":[],\"use\":0}}"})")
        << "one that takes the place of all that the server has";
    for (int push = 0; push < 2; ++push) {
        // With true, the waiting decorations are kept, the deletion of 6 included. The second
        // round shows that repeating it loses nothing.
        DataSyncUtils::ClearSyncDatas(true);
        EXPECT_EQ(DataSyncUtils::ToJsonLite(),
                  R"({"decor_res2":"{\"ch\":{\"5\":{\"id\":5,\"datas\":[],\"use\":0}},\"del\":[\"6\"]}"})");
    }
    DataSyncUtils::ClearSyncDatas();
    EXPECT_FALSE(DataSyncUtils::IsNeedSync());
}

TEST_F(SaveTest, TheServersSaveTakesThePlaceOfThisOne) {
    model.currency.SetGems(10);
    // Requests are never sent to the server, yet they are wiped with the rest.
    model.dataAppRequest.Save(model.dataAppRequest.Get("friend"));
    DataRestaurant& second = model.Restaurant(2);
    second.SetLevels(4);
    // The user id and the country are the device's own: the save below brings other values for
    // both, and they must not win.
    Settings::SetInt("SyncUserId", 77);
    Settings::SetString("country", "France");
    AudioConstant::SetVolumeMusic(0);
    AudioConstant::SetVolumeSound(0);
    levelState->PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE::BURNT;

    // A store may come as a text or, like res2_i, as an object. Of the upgrades, 5 is a full list
    // and 7 an object; 6 lacks its fourth value and 8 is null, so both are dropped.
    EXPECT_TRUE(DataSyncUtils::SaveData(R"({
        "cr_i": "{\"pg\":3}", "res2_i": {"lvl": 9}, "SyncUserId": "5", "country": "Spain", "": "x", "cr_s": "", "cr_f": null,
        "upgr_res2": "{\"5\":[5,3,1,0],\"6\":[6,3,1],\"7\":{\"id\":7,\"lvl\":2,\"eff\":0,\"effgp\":1},\"8\":null}"})"));
    EXPECT_EQ(app.TakeErrors().size(), 1u);  // the note that all was wiped
    EXPECT_EQ(model.currency.Gems(), 3);
    // The reference taken before still works, because the restaurant is loaded again in place.
    EXPECT_EQ(second.Levels(), 9);
    EXPECT_EQ(model.Restaurant(1).UnlockState(), 1);
    EXPECT_TRUE(model.dataAppRequest.All().empty());
    // What arrived as a short list is stored in the long form.
    EXPECT_EQ(Settings::GetString("upgr_res2"),
              R"({"5":{"id":5,"lvl":3,"eff":1,"effgp":0},"7":{"id":7,"lvl":2,"eff":0,"effgp":1}})");
    EXPECT_EQ(second.dataUpgrade.Get(5)->lvl, 3);
    EXPECT_EQ(Settings::GetInt("SyncUserId"), 77);
    EXPECT_EQ(Settings::GetString("country"), "France");
    EXPECT_EQ(AudioConstant::GetVolumeMusic() + AudioConstant::GetVolumeSound(), 0) << "it would be loud all at once";
    EXPECT_EQ(levelState->PreviousGameplayState, PREVIOUS_GAMEPLAY_STATE::COUNT);
}

TEST_F(SaveTest, ABadSaveOfTheServerChangesNothing) {
    model.currency.SetGems(10);
    Settings::SetInt("SyncUserId", 77);
    Settings::SetString("another", "value");
    DailyTaskSupport::CheckResetNewDay();  // today's are drawn already
    // Writes out everything, so that any later change to a setting would make IsWritten false.
    Settings::Flush();
    // Some are broken as a whole, others hold a good cr_i beside a bad member. The good part must
    // not be applied either, so all is checked before the first write.
    for (const char* text :
         {R"({"cr_i": "{\"pg\":3}", "res2)", "null", "[]", R"("text")", R"({"cr_i": "{\"pg\":3}", "res1_i": "oops"})",
          R"({"cr_i": [3], "res1_i": "{}"})", R"({"cr_i": "{\"pg\":3}", "upgr_res1": "[1]"})"}) {
        EXPECT_FALSE(DataSyncUtils::SaveData(text)) << text;
        EXPECT_EQ(app.TakeErrors().size(), 1u);
        EXPECT_TRUE(Settings::Player().IsWritten()) << "a value was touched";
    }
    // An empty answer counts as success and leaves the 10 gems alone.
    EXPECT_TRUE(DataSyncUtils::SaveData(""));
    EXPECT_EQ(model.currency.Gems(), 10);
}
