#include "engine/ui/LoopList.h"
#include "framework/ui/UIConstants.h"
#include "map/screen/MapTest.h"
#include "simulation/level/LevelState.h"

struct LevelCarouselTest : MapTest {
    void OpenPopup(const char* name) {
        Enter();
        PopupManager::Instance()->OpenPopupWindows(name);
        app.Run(1);
    }
    int Middle() { return app.Find("mLoopListView")->Get<LoopList>()->NearestToCentre() - 1; }
};

TEST_F(LevelCarouselTest, OpensOnTheRecommendedLevelAndTurnsUpToTheEnds) {
    first.SetLevels(6);
    OpenPopup(UIConstants::UIPopupSelectLevel);
    app.Photo("carousel-levels.png");
    const int opening = Middle();
    app.Tap("btnNext");
    app.Run(1);
    EXPECT_EQ(Middle(), opening + 1);
    for (int i = 0; i < 4; ++i) {
        app.Tap("btnPrevious");
        app.Run(0.6);
    }
    EXPECT_EQ(Middle(), std::max(opening - 3, 1));
}

TEST_F(LevelCarouselTest, AWonLevelLeadsToItsStages) {
    OpenPopup(UIConstants::UIPopupReplayLevel);
    app.Photo("carousel-stages.png");
    EXPECT_EQ(Middle(), 1);
}
