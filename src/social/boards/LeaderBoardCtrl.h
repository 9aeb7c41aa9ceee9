#pragma once

#include <array>
#include <memory>
#include <optional>

#include "engine/ui/Button.h"
#include "social/boards/LeaderBoardManager.h"
#include "social/boards/ScoreBoard.h"

enum class LeaderBoardTab { GLOBAL, TEAM, FRIEND };

/// After a level: how well everybody, the team and the friends have done in it. Each list is asked for once, and the
/// score just won is on it even before the server knows.
class LeaderBoardCtrl final : public Component {
public:
    void OpenTab(LeaderBoardTab tab);
    /// The lists are asked for again as they are opened.
    void ResetData();

    void OnCreate() override;
    void OnStart() override;

private:
    /// What a tab has to show; absent until the answer is there.
    using Page = std::optional<Ranking>;

    static LeaderBoardTab FirstTab();
    /// What stands in the place of a list that can't be shown; the list itself otherwise.
    const Child<SceneObject>& PartFor(LeaderBoardTab tab) const;
    void Load(LeaderBoardTab tab, const std::shared_ptr<Page>& page);
    Routine IEGetGlobalBoardData(LeaderBoardManager::OnLoaded<APIHighScoreGlobalResult> callBack);
    void Show();

    Children<Button> tabs{this, "tabs"};  ///< in the order of LeaderBoardTab
    Child<SceneObject> window{this, "window"}, leaderBoardRoot{this, "leaderBoardRoot"},
        connectFBMsg{this, "connectFBMsg"};
    Child<SceneObject> joinTeamMsgTab{this, "joinTeamMsgTab"}, noInternetMsg{this, "noInternetMsg"};
    Child<Text> txtLeaderBoard{this, "txtLeaderBoard"}, txtJoinTeamMsg{this, "txtJoinTeamMsg"};
    Child<ScoreBoard> board{this, "board"};

    LeaderBoardTab currentTab = LeaderBoardTab::GLOBAL;
    std::array<std::shared_ptr<Page>, 3> pages;  // by tab; none before it was opened
};
