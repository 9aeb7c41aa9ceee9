/*
 * Keeps the player's own team with its members, and two caches of players and teams by id. Logins,
 * messages and edits lead to LoadTeamDatas, whose answer replaces the team, settles the founding
 * price and, if wished, is announced to the game. An announcing load that gets lost is repeated
 * later. The Check methods ask the backend for unknown ids alone, and a notification tells the
 * boards when they can read the caches.
 */
#include "social/team/SocialManager.h"

#include "backend/account/APILoginResult.h"
#include "backend/client/APIOperations.h"
#include "backend/client/Ask.h"
#include "backend/socket/MessageData.h"
#include "data/account/DataLoginUtils.h"
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/core/EventManager.h"
#include "framework/core/MonoExtensions.h"
#include "framework/core/NotificationCenter.h"
#include "framework/rules/Surroundings.h"
#include "framework/rules/Unlocks.h"
#include "social/profile/SocialResouces.h"
#include "social/team/APITeamMeResult.h"
#include "social/team/FoundingPrice.h"
#include "store/push/OneSignalController.h"

ENGINE_COMPONENT(SocialManager);

void SocialManager::OnStart() {
    EventManager::onAfterLoginEvent->Add(this, &SocialManager::OnAfterLogin);
    EventManager::onAfterChooseDataEvent->Add(this, [this] { LoadTeamDatas({}, true); });
    EventManager::onAcceptOrRejectEvent->Add(this, [this](bool) { LoadTeamDatas({}, true); });
    // The owner may have let the player in while nobody could hear it.
    EventManager::onTeamSocketEvent->Add(this, [this] {
        if (teamData && teamData->join_status == 1) LoadTeamDatas({}, true);
    });
    EventManager::onNewMsgRecieveEvent->Add(this, &SocialManager::OnMessage);
    EventManager::onTeamEditEvent->Add(this, &SocialManager::OnTeamEdit);
    EventManager::onUserChangeProfile->Add(this, &SocialManager::ReloadMyProfileData);
    EventManager::onLogoutEvent->Add(this, [this] {
        // A repeat still pending would otherwise ask on after the logout.
        askAgain.Cancel();
        dictMemberDatas.clear();
        dictTeamDatas.clear();
    });
}

void SocialManager::OnAfterLogin(const APILoginResult* result, bool) {
    if (!result) return;
    LoadTeamDatas({}, true);
    ReloadMyProfileData();
}

void SocialManager::OnMessage(const MessageData& message) {
    // Loads quietly: no team event is raised, and a lost answer is not asked for again.
    if (message.request_type == MESSAGE_TYPE::MEMBER_JOIN || message.request_type == MESSAGE_TYPE::MEMBER_LEFT)
        LoadTeamDatas();
}

/// The owner has edited it, and the screen for that loads it anew.
void SocialManager::OnTeamEdit() {
    // For the owner the load is left out, as it would only ask the same thing twice.
    if (!teamData || teamData->owner_id != DataLoginUtils::SyncUserId()) LoadTeamDatas();
}

void SocialManager::SetTeam(std::optional<TeamData> team) {
    // The former team is kept because the team event reports both, the old and the new.
    prevTeamData = std::exchange(teamData, std::move(team));
    if (!IsJoinTeam()) return;
    const std::string id = std::to_string(teamData->id);
    GameAnalyticManager::SetUserProperty("TEAM_ID", id);
    OneSignalController::SendTag("TEAM_ID", id);
}

/// Without an answer a member would be told to join a team.
void SocialManager::AskAgainLater() {
    const auto ask = [this] {
        // Another load may have succeeded during the delay, and then there is nothing left to ask.
        // Without internet it waits for another turn instead of asking in vain.
        if (!IsLoaded()) GameUtils::HasInternet() ? LoadTeamDatas({}, true) : AskAgainLater();
    };
    // Several loads may get lost one after the other; cancelling first leaves a single repeat
    // pending.
    askAgain.Cancel();
    askAgain = Delay(this, retries.Next(), ask).Real();
}

// `callBack` runs once the backend has answered, also when it says that there is no team; `onLost`
// runs when the answer got lost. With `raiseEvent` the result is announced, and a lost answer
// leads to a repeat, which no longer carries the two callbacks.
void SocialManager::LoadTeamDatas(std::function<void()> callBack, bool raiseEvent, std::function<void()> onLost) {
    // The id is taken now and compared when the answer comes. If another account has signed in
    // since, the answer is dropped and neither callback runs.
    const auto isHere = [asker = DataLoginUtils::SyncUserId()] { return asker == DataLoginUtils::SyncUserId(); };
    const auto finish = [this, callBack = std::move(callBack)] {
        fetchDataSucess = true;
        retries.Reset();
        if (callBack) callBack();
    };
    const auto take = [this, isHere, raiseEvent, finish](const APITeamMeResult& found) {
        if (!isHere()) return;
        // The team, the payment and the members come before the event, so that its listeners find
        // all of it up to date.
        SetTeam(found.team_info.record);
        if (teamData) FoundingPrice::Settle(*teamData);
        memberDatas = found.mem.record.value_or(std::vector<MemberData>());
        if (raiseEvent)
            EventManager::RaiseTeamDataEvent(prevTeamData ? &*prevTeamData : nullptr, teamData ? &*teamData : nullptr);
        finish();
    };
    // Only the backend itself can say that there is no team; whatever else goes wrong, the player stays in it.
    const auto fail = [this, isHere, raiseEvent, finish, onLost = std::move(onLost)](const APIFailure& failure) {
        if (!isHere()) return;
        if (!failure.IsRefused()) {
            if (raiseEvent) {
                // Only an announcing load marks the data as missing; a quiet one leaves the state
                // of the last load standing.
                fetchDataSucess = false;
                AskAgainLater();
            }
            return Korvane::Utilities::SafeCall(onLost);
        }
        // A refusal means that the player is in no team, so this counts as a finished load and
        // callBack runs.
        ResetData();
        memberDatas.clear();
        if (raiseEvent) EventManager::RaiseTeamDataEvent(nullptr, nullptr);
        finish();
    };
    Ask(this, APITeamMe(), take, fail);
}

const TeamData* SocialManager::GetMyTeamData() {
    const auto manager = Instance();
    // Points into the manager's own data, which the next load replaces; copy it to keep it beyond
    // that.
    return manager && manager->teamData ? &*manager->teamData : nullptr;
}

bool SocialManager::IsUnlockSocial() {
    return GameUtils::IsFeatureUnlocked(GameConfigManager::Instance()->tableGlobal.socialCfg);
}

namespace {

template <class T>
const T* FindIn(const std::map<int, T>& known, int id) {
    const auto found = known.find(id);
    return found == known.end() ? nullptr : &found->second;
}

template <class T>
std::vector<int> Unknown(const std::map<int, T>& known, std::vector<int> ids) {
    // With 3 and 5 known, the ids 3, 7 and 7 leave 7 and 7: duplicates stay.
    std::erase_if(ids, [&](int id) { return known.contains(id); });
    return ids;
}

// The pointer to member selects the field, so the same loop collects players' ids or their team
// ids.
std::vector<int> Ids(const std::vector<MemberData>& members, int MemberData::*id) {
    std::vector<int> ids;
    for (const MemberData& member : members) ids.push_back(member.*id);
    return ids;
}

void Post(const char* notice) { NotificationCenter::DefaultCenter().PostNotification(notice); }

/// Fills `known` with what the backend answers. A refusal counts as an answer that knows nobody.
template <class T>
void LookUp(SocialManager* asker, const APIQuestion<std::map<int, APIText<T>>>& question, std::map<int, T>& known,
            const char* notice, std::function<void()> onLost = {}) {
    // `known` is held by reference until the answer, so it must live as long as the asker; the
    // callers pass the manager's own maps.
    Ask(
        asker, question,
        [&known, notice](const std::map<int, APIText<T>>& found) {
            // An id without a record stays unknown, and a later check asks for it again.
            for (const auto& [id, text] : found)
                if (text.record) known[id] = *text.record;
            // Posted once, after all entries are stored, so that listeners can read them.
            Post(notice);
        },
        [notice, onLost = std::move(onLost)](const APIFailure& failure) {
            // After a refusal the boards are told as well, so that they draw with what is known
            // instead of waiting.
            failure.IsRefused() ? Post(notice) : Korvane::Utilities::SafeCall(onLost);
        });
}

}  // namespace

// Null for an unknown id. The pointer is good until the cache is cleared at logout.
const MemberData* SocialManager::GetUserData(int userId) const { return FindIn(dictMemberDatas, userId); }
const TeamData* SocialManager::GetTeamData(int teamId) const { return FindIn(dictTeamDatas, teamId); }

void SocialManager::CheckMemberDataExits(const std::vector<MemberData>& members, const Ref<Component>& board) {
    const std::vector<int> unknown = Unknown(dictMemberDatas, Ids(members, &MemberData::id));
    // Posted even though nothing was loaded, since the board draws on this notice and would
    // otherwise wait for it.
    if (unknown.empty()) return Post(NotificationCenterEvent::MEMBER_DATA_LOAD);
    GetMemberDataList(unknown, board);
}

void SocialManager::CheckTeamDataExits(const std::vector<MemberData>& members) {
    const std::vector<int> unknown = Unknown(dictTeamDatas, Ids(members, &MemberData::team_id));
    if (unknown.empty()) return Post(NotificationCenterEvent::TEAM_DATA_LOAD);
    GetTeamDataList(unknown);
}

void SocialManager::GetMemberDataList(std::vector<int> userIds, const Ref<Component>& board) {
    // Filtered again because a repeat comes here with its old list, and some of those ids may have
    // been answered meanwhile. Unlike the check above, it ends silently when none is left.
    const std::vector<int> unknown = Unknown(dictMemberDatas, std::move(userIds));
    if (unknown.empty()) return;
    const auto askAnew = [this, unknown, board] { GetMemberDataList(unknown, board); };
    const auto onLost = [board, askAnew] {
        // Repeats go on only while the board is there and shown; a closed board ends the chain.
        if (board && board->Owner().IsShown()) MonoExtensions::InvokeSafe(*board, askAnew, 10);
    };
    LookUp(this, APIUserInfoGetList(unknown), dictMemberDatas, NotificationCenterEvent::MEMBER_DATA_LOAD, onLost);
}

void SocialManager::GetTeamDataList(std::vector<int> teamIds) {
    const std::vector<int> unknown = Unknown(dictTeamDatas, std::move(teamIds));
    if (unknown.empty()) return;
    // No onLost is given, so a lost answer is not repeated; the next check asks for the same ids.
    LookUp(this, APITeamInfoGetList(unknown), dictTeamDatas, NotificationCenterEvent::TEAM_DATA_LOAD);
}

void SocialManager::GetMemberAvatar(const MemberData& member, OnPicture callBack) const {
    SocialResouces::Instance()->GetMemberAvatar(member, std::move(callBack));
}
void SocialManager::GetMyAvatar(OnPicture callBack) const {
    SocialResouces::Instance()->GetMyProfileAvatar(std::move(callBack));
}
SpritePtr SocialManager::GetMyTeamAvatar() const { return SocialResouces::Instance()->GetCurrentTeamAvatar(); }

void SocialManager::ReloadMyProfileData() {
    const auto me = dictMemberDatas.find(DataLoginUtils::SyncUserId());
    // Only an entry that is already cached is brought up to date. The remaining fields, such as
    // the stars, come from the backend and stay as they are.
    if (me == dictMemberDatas.end()) return;
    DataSocial& social = DataManager::GetDataModel().social;
    me->second.avatar_id = social.avatarId();
    me->second.avatar_url = social.avatarUrl();
    me->second.name = DataLoginUtils::SyncFullName();
}
