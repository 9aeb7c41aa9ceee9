/*
 * Checks questions about the device and the app: the shape of the screen, the connection and the
 * order of versions. Screen and network are set by the tests, so the answers do not depend on the
 * machine.
 */
#include "framework/rules/Surroundings.h"

#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "engine/draw/Screen.h"
#include "engine/net/Reachability.h"
#include "framework/core/InternetManager.h"
#include "framework/rules/Versions.h"
#include "support/TestApp.h"

TEST(Surroundings, TellTheShapeOfTheScreen) {
    TestApp app;
    // The limit lies between 1.648 and 1.65 times the height, and at these widths exactly one of
    // the two answers is true.
    for (const auto& [width, isIpad] : {std::pair{1648, true}, {1650, false}}) {
        Screen::SetSize(width, 1000);
        EXPECT_EQ(GameUtils::IsScreenIpad(), isIpad) << width;
        EXPECT_EQ(GameUtils::IsIphoneX(), !isIpad) << width;
    }
    EXPECT_FALSE(GameUtils::IPhoneX());
    // The screen is still 1650 wide from the last turn of the loop, so this area leaves 40 free on
    // either side.
    Screen::SetSafeArea({40, 0, 1570, 1000});
    EXPECT_TRUE(GameUtils::IPhoneX());
}

TEST(Surroundings, AreOfflineUntilSomebodyLooks) {
    TestApp app;
    Reachability::Force(NetworkState::Verified);
    // Even a verified network counts as offline while no manager is in the scene.
    EXPECT_FALSE(GameUtils::HasInternet());
    SceneObject::Make("internet")->Add<InternetManager>();
    EXPECT_TRUE(GameUtils::HasInternet());
}

TEST(CompareVersion, IsTrueForALaterOne) {
    // Parts are compared as numbers: 10 comes after 6, though as text it would come before. If one
    // version merely has more parts, it is the later one, even with a zero.
    struct {
        const char *from, *to;
        bool isLater;
    } const cases[] = {{"2.3.6", "2.3.10", true},
                       {"2.4", "2.3.9", false},
                       {"2.3.6", "2.3.6", false},
                       {"1.2", "1.2.0", true},
                       {"1.2.0", "1.2", false}};
    for (const auto& each : cases)
        EXPECT_EQ(GameUtils::CompareVersion(each.from, each.to), each.isLater) << each.from << " " << each.to;
    for (const char* broken : {"", "2.x", "2..1"}) EXPECT_THROW(GameUtils::CompareVersion("2", broken), Error);
}
