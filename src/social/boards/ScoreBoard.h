#pragma once

#include "engine/ui/LoopList.h"
#include "social/boards/LevelLeaderBoardItem.h"
#include "social/boards/Ranking.h"

/// A list of players with their scores, and the player's own row below it. Names and faces appear when the backend has
/// told who they are.
class ScoreBoard final : public Component {
public:
    /// Something turns until there is a ranking to show.
    void Wait();
    void Show(Ranking newRanking);
    /// The list begins with the player's own row, as far as its ends allow.
    void ScrollToMe() { scrollView->ScrollTo(ranking.place); }

    void OnCreate() override;

private:
    void ShowMe() { itemMe->Init(ranking.me, ranking.place); }

    Child<LoopList> scrollView{this, "scrollView"};
    Child<LevelLeaderBoardItem> itemMe{this, "itemMe"};
    Child<SceneObject> loading{this, "loading"}, nobody{this, "nobody"};

    Ranking ranking;
};
