#include "social/boards/ScoreBoard.h"

#include "framework/core/NotificationCenter.h"
#include "social/team/SocialManager.h"

ENGINE_COMPONENT(ScoreBoard);

void ScoreBoard::OnCreate() {
    NotificationCenter::DefaultCenter().AddObserver(this, NotificationCenterEvent::MEMBER_DATA_LOAD, [this] {
        scrollView->Refresh();
        ShowMe();
    });
}

void ScoreBoard::Wait() {
    Show({});
    nobody->SetActive(false);
    loading->SetActive(true);
}

void ScoreBoard::Show(Ranking newRanking) {
    ranking = std::move(newRanking);
    loading->SetActive(false);
    nobody->SetActive(ranking.players.empty());
    scrollView->Init(static_cast<int>(ranking.players.size()), [this](LoopList& list, int index) {
        const auto row = list.NewRow("leader_item");
        row->GetBelow<LevelLeaderBoardItem>()->Init(ranking.players[static_cast<std::size_t>(index)], index);
        return row;
    });
    ShowMe();

    std::vector<int> ids;
    for (const MemberData& player : ranking.players)
        if (!LevelLeaderBoardItem::IsChef(player)) ids.push_back(player.id);
    SocialManager::Instance()->GetMemberDataList(std::move(ids));
}
