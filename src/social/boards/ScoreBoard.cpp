/*
 * Shows a ranking as a scrolling list with the player's own row below it, then asks SocialManager
 * for the data of those listed. When member data arrives, the rows are drawn again from the kept
 * ranking.
 */
#include "social/boards/ScoreBoard.h"

#include "framework/core/NotificationCenter.h"
#include "framework/ui/Rows.h"
#include "social/team/SocialManager.h"

ENGINE_COMPONENT(ScoreBoard);

void ScoreBoard::OnCreate() {
    NotificationCenter::DefaultCenter().AddObserver(this, NotificationCenterEvent::MEMBER_DATA_LOAD, [this] {
        scrollView->Refresh();
        ShowMe();
    });
}

void ScoreBoard::Wait() {
    Ranking unknown;
    unknown.place = unknown.me.score = -1;  // nobody is first before the others are there
    Show(std::move(unknown));
    // Show has just switched `loading` off and `nobody` on, as the list is empty, so both are set
    // after it.
    nobody->SetActive(false);
    loading->SetActive(true);
}

void ScoreBoard::Show(Ranking newRanking) {
    ranking = std::move(newRanking);
    loading->SetActive(false);
    nobody->SetActive(ranking.players.empty());
    ShowRows<LevelLeaderBoardItem>(*scrollView, "leader_item", ranking.players,
                                   [](auto& row, const MemberData& player, int place) { row.Init(player, place); });
    ShowMe();

    std::vector<int> ids;
    for (const MemberData& player : ranking.players)
        if (!LevelLeaderBoardItem::IsChef(player)) ids.push_back(player.id);
    SocialManager::Instance()->GetMemberDataList(std::move(ids), this);
}
