/*
 * Shows the player's own score at once from dicScoreMe, and the global list when the backend
 * answers. Until then the loading sign stands in for the list; an answer without runs, or a
 * failure, puts the nobody sign there.
 */
#include "map/goal/EventBoard.h"

#include "data/account/DataLoginUtils.h"
#include "framework/core/NotificationCenter.h"
#include "social/team/RankMedal.h"
#include "social/team/SocialManager.h"

ENGINE_COMPONENT(EventBoard);

void EventBoard::OnCreate() {
    NotificationCenter::DefaultCenter().AddObserver(this, NotificationCenterEvent::MEMBER_DATA_LOAD,
                                                    [this] { scrollView->Refresh(); });
}

void EventBoard::Load(int restaurant) {
    ShowOwn(restaurant);
    nobody->SetActive(false);
    loading->SetActive(true);
    // A Ref instead of this, as the board may be gone by the time the answer comes.
    const auto show = [board = Ref(this)](const std::vector<DataItemEvent>& runs) {
        if (board) board->Show(runs);
    };
    APIEventManager::GetHighScoreGlobal(restaurant, 0, show, [show] { show({}); });
}

void EventBoard::ShowOwn(int restaurant) {
    const auto own = APIEventManager::dicScoreMe->find(std::to_string(restaurant));
    const bool hasPlayed = own != APIEventManager::dicScoreMe->end();
    itemMe->Owner().SetActive(hasPlayed);
    if (!hasPlayed) return;
    const int best = own->second.best_score;
    // A best score of 0 is passed on as -1, any other unchanged.
    itemMe->Init({.id = DataLoginUtils::SyncUserId(), .score = best == 0 ? -1 : best}, PlaceOf(own->second.rank_best));
}

void EventBoard::Show(const std::vector<DataItemEvent>& runs) {
    loading->SetActive(false);
    nobody->SetActive(runs.empty());
    // The row callback reads this list by index, so it is filled before Init and kept as a member.
    listMemberData.clear();
    for (const DataItemEvent& run : runs)
        listMemberData.push_back({.id = run.user_id, .score = run.score, .rank = run.rank});
    scrollView->Init(static_cast<int>(runs.size()), [this](LoopList& list, int index) {
        const auto row = list.NewRow("leader_item");
        const MemberData& member = listMemberData[static_cast<std::size_t>(index)];
        row->GetBelow<LevelLeaderBoardItem>()->Init(member, PlaceOf(member.rank));
        return row;
    });
    SocialManager::Instance()->CheckMemberDataExits(listMemberData, this);
}
