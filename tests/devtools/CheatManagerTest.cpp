/*
 * Checks how a file of cheats is read and how its values stand in for real ones. An entry has a
 * tag and a value with an active flag, a number and a text. Callers pass their real value as the
 * fallback, which they get back when no active cheat has that tag.
 */
#include "devtools/cheats/CheatManager.h"

#include "engine/scene/Scenes.h"
#include "engine/storage/Files.h"
#include "framework/util/FPSCounter.h"
#include "framework/util/ThisDevice.h"
#include "simulation/bridge/APIManager.h"
#include "support/PlayerOnMap.h"

// Marks the device and writes the file before the component exists, because the cheats are read as
// it starts. The step gives it time to do so.
static void ReadCheats(TestApp& app, const std::string& file, bool isDebugDevice = true) {
    if (isDebugDevice) Korvane::Utilities::BecomeDebugDevice();
    Files::WriteText(CheatManager::Filepath(), file);
    SceneObject::Make("cheats")->Add<CheatManager>();
    app.Step();
}

TEST(CheatManager, TakesWhatMakesSenseInTheFile) {
    const struct {
        const char* file;
        // One accepted entry is enough, even an inactive one. An unknown or missing tag doesn't
        // count.
        bool isActivated;
        // A missing number counts as 0, -2.9 is cut to -2, and the later of two entries with one
        // tag wins.
        int coins;  // 7 without a cheat
        std::size_t errors;
    } cases[]{
        {R"([{"tag": 2, "value": {"floatValue": 500}}])", true, 500, 0},
        {R"([{"tag": 2, "value": {}}])", true, 0, 0},
        {R"([{"tag": 2, "value": {"floatValue": -2.9}}])", true, -2, 0},
        {R"([{"tag": 2, "value": {"active": false, "floatValue": 5}}])", true, 7, 0},
        {R"([{"tag": 2, "value": {"floatValue": 1}}, {"tag": 2, "value": {"floatValue": 2}}])", true, 2, 0},
        {R"([{"tag": 99, "value": {}}, {"tag": 2, "value": {"floatValue": 3}}])", true, 3, 1},
        {R"([{"tag": 99, "value": {}}])", false, 7, 1},
        {R"([{"value": {"floatValue": 3}}])", false, 7, 1},
        {R"([{"tag": 2, "value": {"floa)", false, 7, 2},  // the text comes with the error
        {R"({"tag": 2})", false, 7, 1},
    };
    for (const auto& each : cases) {
        TestApp app;
        ReadCheats(app, each.file);
        EXPECT_EQ(CheatManager::IsActivated(), each.isActivated) << each.file;
        EXPECT_EQ(CheatManager::GetValue(CHEAT_TAG::COINS, 7), each.coins) << each.file;
        EXPECT_EQ(app.TakeErrors().size(), each.errors) << each.file;
    }
}

TEST(CheatManager, ReadsNothingOnAPlayersDevice) {
    TestApp app;
    ReadCheats(app, R"([{"tag": 0, "value": {"floatValue": 500}}])", false);
    EXPECT_FALSE(CheatManager::IsActivated());
    EXPECT_FALSE(Scenes::Find<Korvane::FPSCounter>());
}

TEST(CheatManager, ChangesTheCheatOrTheRealValue) {
    TestApp app;
    ReadCheats(app, R"([{"tag": 0, "value": {}}, {"tag": 2, "value": {"floatValue": 10, "stringValue": "ten"}}])");
    EXPECT_TRUE(Scenes::Find<Korvane::FPSCounter>());
    int real = 1;
    // The cheat is active, so it grows from 10 to 15 and the real variable stays 1. That is why
    // the same call gives 1 + 5 = 6 once the cheat is off.
    CheatManager::SetValueAppend(CHEAT_TAG::COINS, real, 5);
    EXPECT_EQ(CheatManager::GetValue(CHEAT_TAG::COINS, 0), 15);
    // The type of the fallback chooses which part of the cheat is read, here its text.
    EXPECT_EQ(CheatManager::GetValue(CHEAT_TAG::COINS, std::string()), "ten");
    CheatManager::SetValue(CHEAT_TAG::COINS, false);
    CheatManager::SetValueAppend(CHEAT_TAG::COINS, real, 5);
    EXPECT_EQ(real, 6);
    CheatManager::SetValue(CHEAT_TAG::COINS, real, 5);
    EXPECT_EQ(real, 5);
}

TEST(CheatManager, LendsContinueOffersThatTheStoreDoesNotHave) {
    PlayerOnMap game;
    const int stored = APIManager::GetBoost(BOOST_TYPE::NMT);
    ASSERT_EQ(stored, 0);
    // One cheat covers both of these boosts.
    CheatManager::ActiveAndSetValue(CHEAT_TAG::BOOST_GROCERIES_ACTIVE, 2);
    EXPECT_EQ(APIManager::GetBoost(BOOST_TYPE::NMT), 2);
    EXPECT_EQ(APIManager::GetBoost(BOOST_TYPE::NMC), 2);
    // Using a boost while the cheat is active must not touch the stored count, which is still 0
    // afterwards.
    APIManager::MinusBoost(BOOST_TYPE::NMT);
    CheatManager::SetValue(CHEAT_TAG::BOOST_GROCERIES_ACTIVE, false);
    EXPECT_EQ(APIManager::GetBoost(BOOST_TYPE::NMT), 0);
}
