/*
 * Checks that the loading screen holds the next scene back for more than a second, then switches,
 * calls back and removes itself.
 */
#include "framework/ui/LoadingController.h"

#include <gtest/gtest.h>

#include "support/GameplayFiles.h"

TEST(LoadingControllerTest, TheNextSceneComesWhenTheBarIsFull) {
    LevelDataApp app;
    const Ref<LoadingController> screen = app.Open("Loading/UILoadingScene")->Get<LoadingController>();
    // Keeps the screen alive through the scene change it causes.
    screen->Owner().SetPersistent();
    app.Photo("loading.png");
    bool hidden = false;
    screen->LoadNextScene("Blank", [&] { hidden = true; });
    app.Run(1);
    EXPECT_NE(Scenes::Active(), "Blank");
    EXPECT_TRUE(screen);
    app.Run(1.1);
    EXPECT_EQ(Scenes::Active(), "Blank");
    EXPECT_TRUE(hidden);
    EXPECT_FALSE(screen);
}
