/*
 * Lists the friends' scores for a chosen stage together with the Chef's target. Init keeps the
 * stage and the Chef's row, and Load then asks for the friends; it runs again when the friends
 * change. Each Load takes a new number, by which late answers are told apart.
 */
#include "social/boards/LevelLeaderBoardCtrl.h"

#include "framework/rules/Surroundings.h"
#include "social/boards/ChefScore.h"
#include "social/boards/LeaderBoardManager.h"
#include "social/facebook/FacebookManager.h"

ENGINE_COMPONENT(LevelLeaderBoardCtrl);

void LevelLeaderBoardCtrl::OnCreate() {
    FacebookManager::WhenFriendsChange(this, [this] { Load(); });
}

void LevelLeaderBoardCtrl::Init(const LevelConfigure& newStage, const GameplayDataRow& gamePlayData) {
    stage = newStage;
    chef = LevelLeaderBoardItem::Chef(ChefScore(gamePlayData));
    Load();
}

void LevelLeaderBoardCtrl::ShowOnly(const Child<SceneObject>& shown) {
    for (const auto* part : {&scrollRoot, &connectFBMsg, &inviteFBMsg, &noInternetMsg})
        (*part)->SetActive(part == &shown);
}

void LevelLeaderBoardCtrl::Load() {
    // Counted up before the early returns, so that an older answer is dropped even if this call
    // asks nothing.
    const int number = ++question;
    if (!FacebookManager::IsConnected()) return ShowConnectFB();
    ShowScrollView();
    if (!GameUtils::HasInternet()) {
        Ranking chefAlone({chef});
        // The constructor would have put the player at 1, behind the Chef.
        chefAlone.place = -1;
        return board->Show(std::move(chefAlone));
    }
    board->Wait();
    const auto show = [this, number](const auto& friends) {
        if (number == question) Show(friends.value_or(std::vector<MemberData>()));
    };
    LeaderBoardManager::GetFriendLeaderBoard(this, show, stage.RestID, stage.NumLevel, stage.Class);
}

void LevelLeaderBoardCtrl::Show(std::vector<MemberData> friends) {
    friends.push_back(chef);
    Ranking ranking = Ranking::ByScore(std::move(friends));
    // With two friends and the Chef, place 3 equals the size 3: the player has no row.
    if (ranking.place == std::ssize(ranking.players)) ranking.me.score = -1;  // the row below the list says so
    board->Show(std::move(ranking));
    board->ScrollToMe();
}
