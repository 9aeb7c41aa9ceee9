/*
 * Walks the one top bar through being shown, scaled, lifted for the upgrade part and hidden. The
 * steps build on each other, as each starts from the state that the previous one left.
 */
#include "framework/ui/UITopbarManager.h"

#include <gtest/gtest.h>

#include "engine/ui/Canvas.h"
#include "support/GameApp.h"

TEST(TopbarTest, IsShownScaledAndLifted) {
    GameApp t;
    UITopbarManager& topbar = *UITopbarManager::Instance();

    topbar.HideTopbarMap();  // there is none yet
    topbar.ShowTopbarMap(0);
    // The bar exists only once it has been shown for the first time, here with a scale of 0.
    SceneObject& bar = topbar.topBarMap->Owner();
    EXPECT_TRUE(bar.IsShown());
    EXPECT_EQ(bar.Scale(), Vec2());
    topbar.ShowTopbarMap();
    EXPECT_EQ(bar.Scale(), (Vec2{0.9f, 0.9f}));
    EXPECT_EQ(bar.AnchoredPosition(), (Vec2{0, 8.5f}));
    EXPECT_FLOAT_EQ(bar.Size().x, 1920);

    PopupManager::IncreasePopupOrder(6);
    topbar.HideTopbarMap();
    EXPECT_FALSE(bar.IsShown());
    topbar.ShowTopBarUpgrade(1);
    EXPECT_TRUE(bar.IsShown());
    EXPECT_EQ(bar.Get<Canvas>()->order, 8);
    topbar.HideTopBarUpgrade();
    // The canvas goes back to its usual order, but the bar stays visible in this scene. In "Blank"
    // the same call hides it.
    EXPECT_EQ(bar.Get<Canvas>()->order, 1);
    EXPECT_TRUE(bar.IsShown());
    t.EnterScene("Blank");
    topbar.HideTopBarUpgrade();
    EXPECT_FALSE(bar.IsShown());
}
