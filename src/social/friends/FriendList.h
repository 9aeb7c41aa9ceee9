#pragma once

#include <string>
#include <vector>

#include "engine/scene/Singleton.h"
#include "social/team/MemberData.h"

/// The player's friends who play, too. Screens that show them call `Load`, and observe MEMBER_DATA_LOAD and
/// TEAM_DATA_LOAD, as names and teams come later.
class FriendList final : public SingletonTiny<FriendList> {
public:
    FriendList();

    /// Asks the backend for what isn't known yet. Unless there is no answer, the first notice comes in any case.
    void Load();
    /// They are those of another account, or no longer all.
    void Clear();
    /// The backend has said that none of the player's friends plays.
    bool IsEmpty() const { return isAnswered && memberDatas.empty(); }
    /// Those of whom the backend has told; the most stars come first.
    std::vector<MemberData> ByStars() const;

private:
    void Take(const std::vector<std::string>& ids);
    void LoadMembers();
    void LoadTeams();

    std::vector<MemberData> memberDatas;  // only their ids
    bool isAnswered = false;
    int question = 0;  // the last one; answers to others come too late
};
