/*
 * Checks which booster is recommended for a level's condition, and what the goal popup makes of
 * the data it is given. The fixture opens the popup once, and the tests then call SetData on it,
 * several times if need be, to compare stars or measure widths. Stars boils the star row down to a
 * string, so a whole state fits into one comparison.
 */
#include "map/goal/LevelGoalController.h"

#include "data/stores/DataManager.h"
#include "framework/ui/UIConstants.h"
#include "simulation/level/GoalTypes.h"
#include "simulation/progress/APILevelSupport.h"
#include "support/LevelApp.h"

TEST(LevelGoal, RecommendsWhatHelpsMost) {
    LevelApp app;
    using enum BOOST_TYPE;
    struct Case {
        int isFinish;
        BOOST_TYPE booster;
    };
    // The first entry names Case; the bare braces after it take their type from there.
    for (const auto& [isFinish, booster] : {Case{1, MONEY_MAKER},  // coins, whatever else there is
                                            {18, MONEY_MAKER},
                                            {12, TEFLON},     // nothing into the bin
                                            {14, FLASH_FRY},  // the same against the clock
                                            {23, FLASH_FRY},  // nobody leaves
                                            {21, FLASH_FRY}})
        EXPECT_EQ(RecommendedBooster(isFinish), booster) << isFinish;
}

struct LevelGoalPopup : testing::Test {
    // Declared before popup, so that the reference is let go before the app is torn down.
    LevelApp app;
    Ref<LevelGoalController> popup;

    LevelGoalPopup() {
        PopupManager::Instance()->OpenPopupWindows(UIConstants::UILevelGoal);
        popup = LevelGoalController::Instance();
        app.Run(0.5);
    }
    /// "*" for a won star, "." for one to be won, "k" for one that brings a key.
    std::string Stars() const {
        std::string stars;
        for (const auto& star : app.Find("levelStarItem")->Children()) {
            const bool hasKey = star->Child(0)->IsActive();
            // Won comes before key: a star that is won gives "*" even if its key is active.
            stars += star->Get<Image>()->sprite.Get()->name == "star" ? "*" : hasKey ? "k" : ".";
        }
        return stars;
    }
};

TEST_F(LevelGoalPopup, ShowsStarsAndTheirKeys) {
    // Stage 2 is to be played: star 1 is won, star 2 brings the key and star 3 is still to come.
    popup->SetData({.isFinish = 1, .winScore = 100, .isKey = 1}, {1, 7, 2});
    EXPECT_EQ(Stars(), "*k.");
    app.Photo("level-goal.png");
    APILevelSupport::IsReplayLevel = true;
    // In a replay even the star of the chosen stage 3 counts as won, and no key is offered.
    popup->SetData({.isFinish = 1, .winScore = 100, .isKey = 1}, {1, 7, 3});
    EXPECT_EQ(Stars(), "***");
}

TEST_F(LevelGoalPopup, HasRoomForAllConditions) {
    // Codes count from 1, so the last one equals the number of modes.
    for (int code = 1; code <= std::ssize(GameUtils::GoalModes()); ++code) {
        popup->SetData({.isFinish = code, .winScore = 1000}, {1, 20, 3});
        app.Run(0.1);
        const Ref<SceneObject> all = app.Find("conditions");
        EXPECT_LT(all->Size().x, all->Parent()->Size().x - 40) << code;
    }
    popup->SetData({.isFinish = 19, .winScore = 1000}, {1, 20, 3});
    app.Photos("level-goal-widest");
}
