/*
 * Checks the name under which the backend knows a player and the JSON that describes the device
 * and the save. Both are put together from stored settings, the data model and the device, so each
 * test writes those first and then reads the result.
 */
#include "data/account/DataLoginUtils.h"

#include <gtest/gtest.h>

#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/input/Device.h"
#include "support/TestApp.h"

namespace {

struct AccountTest : testing::Test {
    TestApp app;
    Ref<DataManager> manager = SceneObject::Make("DataManager", {})->Add<DataManager>();
};

}  // namespace

TEST_F(AccountTest, TheBackendKnowsThePlayerByTheSignIn) {
    DataManager::GetDataModel().social.SetfbId("fb7");
    DataLoginUtils::SetSyncAppleId("apple7");
    const std::string device = DataLoginUtils::GetDeviceID();
    EXPECT_EQ(device, Device::Id());
    // Types -1 and 0 fall back to the device. Type 2 gives an empty name, as nothing was set for
    // it.
    const std::pair<int, std::string> cases[] = {{-1, device}, {0, device}, {1, "fb7"}, {2, ""}, {3, "apple7"}};
    for (const auto& [type, name] : cases) {
        DataLoginUtils::SetSyncLoginType(type);
        EXPECT_EQ(DataLoginUtils::GetUserName(), name) << type;
    }
    DataLoginUtils::CreateNewDeviceID();
    const std::string renewed = DataLoginUtils::GetDeviceID();
    EXPECT_EQ(renewed.size(), Device::Platform().size() + 36);
    EXPECT_TRUE(renewed.starts_with(Device::Platform()));
    // Asked twice to show that the new id is kept and not made up on each call.
    EXPECT_EQ(DataLoginUtils::GetDeviceID(), renewed);
}

TEST_F(AccountTest, TellsOfTheDeviceAndTheSave) {
    Settings::SetString("onesignal_token", "t");
    DataLoginUtils::SetPlayerCity("Lyon");
    const JsonValue client = ParseJson(DataLoginUtils::ClientDataToJson());
    // Joined in order, so a missing, added or moved member shows.
    std::string names;
    for (const auto& [name, value] : client.Members()) names += name + " ";
    EXPECT_EQ(names, "language os onesignal_token onesignal_user_id device_name app_version country city time_zone ");
    EXPECT_EQ(client["country"].Text(), "United States");
    EXPECT_EQ(client["city"].Text(), "Lyon");
    EXPECT_EQ(client["device_name"].Text(), Device::MachineName()) << "a player may have two of one model";

    EXPECT_EQ(DataLoginUtils::BasicDataToJson(), R"({"pg":0,"last_time_sync":""})");
    // Coins follow the order of this map, 2 before 1, and a restaurant without any is written as
    // 0.
    APIItemMapSupport::GetConfigureMap({{.id_map = 2}, {.id_map = 1}});
    manager->SetRestaurantCoins(2, 30);
    EXPECT_EQ(DataLoginUtils::BasicDataToJson(), R"({"pg":0,"last_time_sync":"","coin_2":30,"coin_1":0})");
}
