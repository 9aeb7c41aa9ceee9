#pragma once

#include <string>
#include <vector>

/// Teams and their chat.
struct TableSocial {
    int totalMemberInTeam = 50;
    int minLevelJoinTeam = 20;  ///< read by nobody: `TableGlobal::socialCfg` opens the teams
    int helpCoinRewards = 100, helpBoostCoinRewards = 200;  ///< for a life and for a booster given away
    int costGemCreateTeam = 10;
    int timeBlockChatMsg = 5;  ///< seconds between two messages

    void Fields(auto& f) {
        f("totalMemberInTeam", totalMemberInTeam)("minLevelJoinTeam", minLevelJoinTeam);
        f("helpCoinRewards", helpCoinRewards)("helpBoostCoinRewards", helpBoostCoinRewards);
        f("costGemCreateTeam", costGemCreateTeam)("timeBlockChatMsg", timeBlockChatMsg);
    }
};

struct SocialAvatarData {
    int id = 0;
    std::string icon;

    void Fields(auto& f) { f("id", id)("icon", icon); }
};

/// The pictures of teams.
struct TableSocialAvatar {
    std::vector<SocialAvatarData> config;
};

struct UserAvatarData {
    int id = 0;
    std::string icon;

    void Fields(auto& f) { f("id", id)("icon", icon); }
};

/// The pictures of players.
struct TableUserAvatar {
    std::vector<UserAvatarData> config;

    /// None for a picture from elsewhere.
    const UserAvatarData* GetUserAvatarData(int avatarId) const;
};

/// A prize of the weekly event.
struct ModelTrophy {
    int id = 0;
    std::string name_cup, name_shadow, name_bg;  ///< pictures: won, not yet won, and what lies behind
    std::string infor;

    void Fields(auto& f) {
        f("id", id)("name_cup", name_cup)("name_shadow", name_shadow)("name_bg", name_bg)("infor", infor);
    }
};

struct TableTrophy {
    std::vector<ModelTrophy> datas;
};
