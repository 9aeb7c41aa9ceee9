#include "social/boards/LevelLeaderBoardCtrl.h"

#include "backend/client/APIOperations.h"
#include "backend/client/Ask.h"
#include "data/account/DataLoginUtils.h"
#include "engine/base/FirstWhere.h"
#include "framework/rules/Surroundings.h"
#include "simulation/level/LevelState.h"
#include "social/boards/ChefScore.h"
#include "social/facebook/FacebookManager.h"

ENGINE_COMPONENT(LevelLeaderBoardCtrl);

void LevelLeaderBoardCtrl::OnCreate() {
    FacebookManager::WhenFriendsChange(this, [this] { Load(); });
}

void LevelLeaderBoardCtrl::Init(int levelId, int lvlStage, const GameplayDataRow& gamePlayData) {
    crrResId = levelState->CurrentRestaurant;
    crrLevelId = levelId;
    crrLevelStage = lvlStage;
    chef = LevelLeaderBoardItem::Chef(ChefScore(gamePlayData));
    Load();
}

void LevelLeaderBoardCtrl::Load() {
    const int number = ++question;
    const bool isConnected = FacebookManager::IsConnected();
    connectFBMsg->SetActive(!isConnected);
    board->Owner().SetActive(isConnected);
    if (!isConnected) return;
    if (!GameUtils::HasInternet()) {
        Ranking chefAlone({chef});
        chefAlone.place = -1;
        return board->Show(std::move(chefAlone));
    }
    board->Wait();
    const auto show = [this, number](const std::vector<MemberData>& friends) {
        if (number == question) Show(friends);
    };
    Ask(this, APIHighScoreGetFriend(crrResId, crrLevelStage, crrLevelId), show,
        [show](const APIFailure&) { show({}); });
}

void LevelLeaderBoardCtrl::Show(std::vector<MemberData> friends) {
    const int me = DataLoginUtils::SyncUserId();
    if (!FirstWhere(friends, &MemberData::id, me)) friends.push_back({.id = me, .score = -1});
    friends.push_back(chef);
    board->Show(Ranking::ByScore(std::move(friends)));
    board->ScrollToMe();
}
