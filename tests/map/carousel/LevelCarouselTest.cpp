/*
 * Checks the carousel windows for choosing a level: where the list opens, how far its buttons turn
 * it, the way from a level to its stages, and the panel that slides in and out.
 */
#include "data/level/LevelState.h"
#include "engine/ui/LoopList.h"
#include "map/carousel/CarouselPopups.h"
#include "map/screen/MapTest.h"
#include "support/Popups.h"

struct LevelCarouselTest : MapTest {
    void OpenPopup(const char* name) {
        Enter();
        PopupManager::Instance()->OpenPopupWindows(name);
        app.Run(1);
    }
    // The list's rows run one ahead of the numbers used here: row 2 is number 1.
    int Middle() { return app.Find("mLoopListView")->Get<LoopList>()->NearestToCentre() - 1; }
};

TEST_F(LevelCarouselTest, OpensOnTheRecommendedLevelAndTurnsUpToTheEnds) {
    first.SetLevels(7);
    OpenPopup(UIConstants::UIPopupSelectLevel);
    app.Photos("carousel-levels");
    const int opening = Middle();
    app.Tap("btnNext");
    app.Run(1);
    EXPECT_EQ(Middle(), opening + 1);
    for (int i = 0; i < 4; ++i) {
        app.Tap("btnPrevious");
        app.Run(0.6);
    }
    // One step forward and four back end three before the start, but not below 1. An opening at 5
    // ends at 2, one at 3 stays at 1.
    EXPECT_EQ(Middle(), std::max(opening - 3, 1));
}

TEST_F(LevelCarouselTest, AWonLevelLeadsToItsStages) {
    SetStages(first, {3});
    OpenPopup(UIConstants::UIPopupSelectLevel);
    // The row is brought to the middle first, so that its button can be tapped.
    app.Find("mLoopListView")->Get<LoopList>()->SnapTo(2);
    app.Run(1);
    app.Tap(app.Find("mLoopListView")->Get<LoopList>()->Row(2)->Find("btnLevel"));
    app.Run(1);
    app.Photos("carousel-stages");
    EXPECT_TRUE(IsOpen(UIConstants::UIPopupReplayLevel));
}

TEST_F(LevelCarouselTest, ThePanelSlidesUpAndAway) {
    first.SetLevels(7);
    Enter();
    const auto panel = app.Open("Map/UIPopupChooseLevel")->Find("panel");
    panel->Get<PopupChooseLevel>()->ShowPopupChooseLevel();
    app.Run(2);
    app.Photo("carousel-panel.png");
    // The panel rests at 370 when shown and at 70 when hidden. The comparison is exact, so the
    // movement has to be over and end on the target itself.
    EXPECT_EQ(panel->LocalPosition().y, 370);
    panel->Get<PopupChooseLevel>()->HidePopupChooseLevel();
    app.Run(1.1);
    EXPECT_EQ(panel->LocalPosition().y, 70);
}
