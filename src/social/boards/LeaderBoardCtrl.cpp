/*
 * Shows one of three score lists, or a message in its place, and keeps each answer in a page for
 * its tab. OpenTab picks the part to show and, on the first visit, makes an empty page and has
 * Load ask for it; the answer fills that page and calls Show if its tab is still the open one. The
 * player's own new score is merged into the team and friend lists here, while the global list
 * waits until the score has been sent. ResetData drops the pages, which also cuts off answers on
 * their way.
 */
#include "social/boards/LeaderBoardCtrl.h"

#include "backend/scores/APIHighScoreManager.h"
#include "content/audio/AudioManager.h"
#include "data/config/GameConfigManager.h"
#include "data/level/LevelState.h"
#include "framework/rules/Surroundings.h"
#include "social/facebook/FacebookManager.h"
#include "social/team/RankMedal.h"
#include "social/team/SocialManager.h"

ENGINE_COMPONENT(LeaderBoardCtrl);

static constexpr const char* titles[]{"high_score_global", "high_score_team", "high_score_friend"};

static bool HasWon() { return levelState->PreviousGameplayState == PREVIOUS_GAMEPLAY_STATE::WON; }

void LeaderBoardCtrl::OnCreate() {
    for (int i = 0; i < tabs.Count(); ++i)
        tabs[i]->Clicked.Set(this, [this, i] {
            AudioManager::PlaySoundBtn();
            OpenTab(static_cast<LeaderBoardTab>(i));
        });
    // A changed set of friends makes the friend page stale and can change what PartFor returns, so
    // the open tab is opened anew.
    FacebookManager::WhenFriendsChange(this, [this] {
        ResetData();
        OpenTab(currentTab);
    });
}

void LeaderBoardCtrl::OnStart() { OpenTab(FirstTab()); }

LeaderBoardTab LeaderBoardCtrl::FirstTab() {
    if (FacebookManager::GetFBFriendCount() > 0) return LeaderBoardTab::FRIEND;
    return SocialManager::Instance()->IsJoinTeam() ? LeaderBoardTab::TEAM : LeaderBoardTab::GLOBAL;
}

// Gives back a reference to the member itself, since OpenTab compares addresses to find the chosen
// part. The missing connection goes first: without internet the other messages would ask for
// something that can't be done.
const Child<SceneObject>& LeaderBoardCtrl::PartFor(LeaderBoardTab tab) const {
    if (!GameUtils::HasInternet()) return noInternetMsg;
    if (tab == LeaderBoardTab::TEAM && !SocialManager::Instance()->IsJoinTeam()) return joinTeamMsgTab;
    if (tab == LeaderBoardTab::FRIEND && !FacebookManager::IsConnected()) return connectFBMsg;
    return leaderBoardRoot;
}

void LeaderBoardCtrl::OpenTab(LeaderBoardTab tab) {
    currentTab = tab;
    const int number = static_cast<int>(tab);
    for (int i = 0; i < tabs.Count(); ++i) tabs[i]->Owner().Child("chosen")->SetActive(i == number);
    const Child<SceneObject>& shown = PartFor(tab);
    for (const auto* part : {&leaderBoardRoot, &connectFBMsg, &joinTeamMsgTab, &noInternetMsg})
        (*part)->SetActive(part == &shown);
    window->SetActive(&shown != &noInternetMsg);
    // The message names the level before the configured one: with NumLevel 20 it says 19.
    const int firstLevel = GameConfigManager::Instance()->tableGlobal.socialCfg.NumLevel;
    txtJoinTeamMsg->SetTerm("Social/WARNING_MIN_LEVEL_JOIN_TEAM", {{"LEVEL", std::to_string(firstLevel - 1)}});
    if (&shown != &leaderBoardRoot) return;

    txtLeaderBoard->SetTerm(titles[number]);
    std::shared_ptr<Page>& page = pages.at(static_cast<std::size_t>(number));
    // The page is stored before the question goes out, so coming back to a tab that still waits
    // doesn't ask a second time.
    if (!page) {
        page = std::make_shared<Page>();
        Load(tab, page);
    }
    Show();
}

// Callbacks under way keep their old page alive through the shared_ptr, but it no longer equals
// the one in `pages`, so they fill it without showing it.
void LeaderBoardCtrl::ResetData() { pages = {}; }

/// The player's own row may be that of the reply, which knows a place far below the list.
static Ranking OfAll(const APIHighScoreGlobalResult& reply) {
    // If the player is in the list, the constructor has found the place already. Otherwise the
    // reply's rank and score are used, or 0 for both when it has no own row or the list is empty.
    Ranking all(reply.globalRank);
    if (all.place < static_cast<int>(all.players.size())) return all;
    const bool isRanked = reply.myRank && !all.players.empty();
    all.place = PlaceOf(isRanked ? reply.myRank->rank : 0);
    all.me.score = isRanked ? reply.myRank->score : 0;
    return all;
}

void LeaderBoardCtrl::Load(LeaderBoardTab tab, const std::shared_ptr<Page>& page) {
    const auto take = [this, page](Ranking ranking) {
        *page = std::move(ranking);
        if (page == pages.at(static_cast<std::size_t>(currentTab))) Show();
    };
    const LevelState& level = *levelState;
    const auto takePlayers = [take, isWon = HasWon(), coins = level.Coin](const auto& loaded) {
        // A failed question still fills the page, with an empty ranking, which ends the waiting.
        if (!loaded) return take({});
        std::vector<MemberData> players = *loaded;
        // After a win with 500 coins an own row of 300 rises to 500 and one of 700 stays. Without
        // a win no row is added.
        MergeOwnScore(players, isWon ? coins : 0, isWon);
        take(Ranking::ByScore(std::move(players)));
    };
    switch (tab) {
        case LeaderBoardTab::GLOBAL:
            Run(IEGetGlobalBoardData(
                [take](const auto& reply) { take(OfAll(reply.value_or(APIHighScoreGlobalResult()))); }));
            break;
        case LeaderBoardTab::TEAM:
            LeaderBoardManager::GetTeamLeaderBoard(this, takePlayers);
            break;
        case LeaderBoardTab::FRIEND:
            LeaderBoardManager::GetFriendLeaderBoard(this, takePlayers, level.CurrentRestaurant, level.CurrentLevel,
                                                     level.CurrentClass);
            break;
    }
}

/// The server ranks everybody itself, so it has to know the new score first.
Routine LeaderBoardCtrl::IEGetGlobalBoardData(LeaderBoardManager::OnLoaded<APIHighScoreGlobalResult> callBack) {
    // Without a win there is no score to wait for, and the question goes out at once.
    const auto isRanked = [] { return !HasWon() || *APIHighScoreManager::sentHighScore; };
    co_await Until(isRanked);
    const LevelState& level = *levelState;
    LeaderBoardManager::GetGlobalLeaderBoard(this, callBack, level.CurrentRestaurant, level.CurrentLevel,
                                             level.CurrentClass);
}

void LeaderBoardCtrl::Show() {
    const auto& page = pages.at(static_cast<std::size_t>(currentTab));
    // Either the tab has no page yet, or its page has no answer yet.
    if (!page || !*page) return board->Wait();
    board->Show(**page);
    if (currentTab == LeaderBoardTab::FRIEND) board->ScrollToMe();
}
