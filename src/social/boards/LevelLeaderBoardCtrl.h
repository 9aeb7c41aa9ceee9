#pragma once

#include "data/tables/LevelConfigure.h"
#include "simulation/level/GameplayDataRow.h"
#include "social/boards/ScoreBoard.h"

/// Before a level: which friends have played it, how well, and what the Chef expects.
class LevelLeaderBoardCtrl final : public Component {
public:
    void Init(const LevelConfigure& newStage, const GameplayDataRow& gamePlayData);

    // What the board shows
    void ShowScrollView() { ShowOnly(scrollRoot); }
    void ShowConnectFB() { ShowOnly(connectFBMsg); }
    void ShowInviteFriend() { ShowOnly(inviteFBMsg); }
    void ShowNoInternetConnection() { ShowOnly(noInternetMsg); }

    void OnCreate() override;

private:
    void ShowOnly(const Child<SceneObject>& shown);
    void Load();
    void Show(std::vector<MemberData> friends);

    Child<ScoreBoard> board{this, "board"};
    Child<SceneObject> scrollRoot{this, "board"}, connectFBMsg{this, "connectFBMsg"};
    Child<SceneObject> inviteFBMsg{this, "inviteFBMsg"}, noInternetMsg{this, "noInternetMsg"};

    LevelConfigure stage;
    MemberData chef;
    int question = 0;  // the last one; answers to others come too late
};
