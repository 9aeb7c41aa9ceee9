/*
 * Taps the map's menu button and watches how the buttons behind it unfold over time and vanish at
 * once on closing.
 */
#include "map/menu/MenuMap.h"

#include <gtest/gtest.h>

#include "support/PlayerOnMap.h"

struct MenuMapTest : testing::Test {
    PlayerOnMap app;
    static bool Shows(const char* button) { return MenuMap::Instance()->Owner().Find(button)->IsShown(); }
};

TEST_F(MenuMapTest, FoldsItsButtonsOutOneByOne) {
    app.Tap("btnMenu");
    EXPECT_FALSE(Shows("btnSetting"));
    app.Run(0.12);
    EXPECT_TRUE(Shows("btnSetting"));
    app.Run(0.5);
    app.Photo("menu.png");
    EXPECT_FALSE(Shows("btnComingSoon"));
    app.Tap("btnMenu");
    EXPECT_FALSE(Shows("btnSetting"));
}

TEST_F(MenuMapTest, AQuickSecondTapLeavesItClosed) {
    app.Tap("btnMenu");
    // Short enough for the unfolding to be under way still. The full second after the next tap
    // gives any leftover step the time to show up where it mustn't.
    app.Run(0.05);
    app.Tap("btnMenu");
    app.Run(1);
    for (const char* button : {"btnSetting", "btnEmail", "btnProfile"}) EXPECT_FALSE(Shows(button)) << button;
    EXPECT_EQ(MenuMap::Instance()->Owner().Find("imgBgMenu")->Scale().y, 0);
}
