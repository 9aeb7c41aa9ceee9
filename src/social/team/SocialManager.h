#pragma once

#include <functional>
#include <map>
#include <optional>
#include <vector>

#include "backend/client/RetryWait.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Singleton.h"
#include "engine/time/Tween.h"
#include "social/team/MemberData.h"
#include "social/team/TeamData.h"

struct APILoginResult;
struct MessageData;

/// Knows the player's team and its members, and remembers the players and teams that the screens ask for by id.
class SocialManager final : public SingletonPersistent<SocialManager> {
public:
    using OnPicture = std::function<void(const SpritePtr&)>;

    // The player's own team
    /// As it was loaded last: absent before that. Who is in no team has one whose `join_status` is not 0.
    const std::optional<TeamData>& Team() const { return teamData; }
    /// The one before that.
    const std::optional<TeamData>& PreviousTeam() const { return prevTeamData; }
    const std::vector<MemberData>& Members() const { return memberDatas; }
    bool IsJoinTeam() const { return teamData && teamData->join_status == 0; }
    /// The backend has said whether there is a team, and no later answer about a change of it got lost. Otherwise it
    /// is asked again and again, and at once by the way into the social window.
    bool IsLoaded() const { return fetchDataSucess; }

    /// Asks the backend for them. `callBack` runs once there is an answer of any kind; with `raiseEvent` all hear of it
    /// through `EventManager::onTeamDataEvent` before. When there is none, `onLost` runs, and what is known stays.
    void LoadTeamDatas(std::function<void()> callBack = {}, bool raiseEvent = false, std::function<void()> onLost = {});
    /// The player has left the team.
    void ResetData() { SetTeam(TeamData()); }

    static const TeamData* GetMyTeamData();
    static bool IsUnlockSocial();

    // Players and teams by id. These ask the backend for what isn't known yet; the notices MEMBER_DATA_LOAD and
    // TEAM_DATA_LOAD say when it is. What gets lost is asked for again as long as the `board` is shown.
    void CheckMemberDataExits(const std::vector<MemberData>& members, const Ref<Component>& board = {});
    void CheckTeamDataExits(const std::vector<MemberData>& members);
    /// As those above, but silent when all is known.
    void GetMemberDataList(std::vector<int> userIds, const Ref<Component>& board = {});
    void GetTeamDataList(std::vector<int> teamIds);
    // None while it isn't known
    const MemberData* GetUserData(int userId) const;
    const TeamData* GetTeamData(int teamId) const;

    // Pictures
    void GetMemberAvatar(const MemberData& member, OnPicture callBack) const;
    void GetMyAvatar(OnPicture callBack) const;
    SpritePtr GetMyTeamAvatar() const;

    void OnStart() override;

private:
    void AskAgainLater();
    void SetTeam(std::optional<TeamData> team);
    void ReloadMyProfileData();
    void OnAfterLogin(const APILoginResult* result, bool loginCloud);
    void OnMessage(const MessageData& message);
    void OnTeamEdit();

    std::optional<TeamData> teamData, prevTeamData;
    std::vector<MemberData> memberDatas;
    bool fetchDataSucess = false;
    Tween askAgain;  // for the team, until there is an answer
    RetryWait retries;
    std::map<int, MemberData> dictMemberDatas;  // by user
    std::map<int, TeamData> dictTeamDatas;      // by team
};
