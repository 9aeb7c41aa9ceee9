/*
 * Runs a food clock on a small scene built by hand and compares its fill with the time that has
 * passed. A last test switches a collection of pictures between named states.
 */
#include "simulation/kitchen/FoodTimer.h"

#include "simulation/kitchen/ImageCollection.h"
#include "support/GameplayFiles.h"

struct FoodTimerTest : testing::Test {
    // Config, pictures and the clock's children must exist before a test makes its FoodTimer,
    // which works on this scene.
    FoodTimerTest() {
        const std::string colors = R"({"background": {"code": "#FFFFFF"}, "fill": {"code": "#FF0000"}})";
        app.Write(0, "WholeConfigs", R"({"_FoodTimerType": [)" + colors + "," + colors + "," + colors + "]}");
        for (const char* name : {"ground", "bar"}) SceneObject::Make(name, clock)->Add<Image>();
        const auto pictures = SceneObject::Make("pictures", clock);
        for (const char* name : {"cooking", "cooked", "boost"}) SceneObject::Make(name, pictures);
    }
    LevelDataApp app;
    Ref<SceneObject> clock = SceneObject::Make("clock");
};

TEST_F(FoodTimerTest, FillsWithTheFoodAndHidesWhenItIsDone) {
    FoodTimer timer(clock);
    EXPECT_TRUE(timer.Equals(FOOD_TIMER_TYPE::HIDING));
    // Begins at half of 4 s, so one second later it stands at 0.5 + 1/4 = 0.75, and after two
    // seconds it is over and hidden.
    timer.Run(FOOD_TIMER_TYPE::COOKING, 4, true, 0.5f);
    // This value asks about two states at once; a cooking clock matches it.
    EXPECT_TRUE(timer.Equals(FOOD_TIMER_TYPE::COOKING_OR_BOOST_TIME));
    app.Run(1);
    EXPECT_NEAR(timer.Fill(), 0.75f, 0.02f);
    app.Run(1.1);
    EXPECT_FALSE(timer.IsShowing());
}

TEST_F(FoodTimerTest, ABoostKeepsWhatIsCookedAndWaits) {
    FoodTimer timer(clock);
    timer.Run(FOOD_TIMER_TYPE::COOKING, 4, true);
    app.Run(2);
    // 2 of 4 s are half. The clock then waits, so two more seconds leave it at 0.5.
    timer.ConvertToBoostTimeAndPause(1, true);
    app.Run(2);
    EXPECT_TRUE(timer.Equals(FOOD_TIMER_TYPE::BOOST_TIME));
    EXPECT_NEAR(timer.Fill(), 0.5f, 0.02f);
}

TEST_F(FoodTimerTest, ACollectionShowsThePiecesOfItsState) {
    // The flags go by position: "empty" shows the dish and hides the soup.
    const auto states = std::make_shared<const ImageCollection::States>(
        ImageCollection::States{{"empty", {true, false}}, {"full", {true, true}}});
    ImageCollection plate(clock, {{"dish", "", ""}, {"soup", "", ""}}, states);
    EXPECT_TRUE(plate.Update("empty"));
    // False because the state is already shown. An unknown state throws and leaves the old one in
    // place.
    EXPECT_FALSE(plate.Update("empty"));
    EXPECT_FALSE(clock->Find("soup")->IsActive());
    EXPECT_THROW(plate.Update("broken"), std::exception);
    EXPECT_EQ(plate.State(), "empty");
}
