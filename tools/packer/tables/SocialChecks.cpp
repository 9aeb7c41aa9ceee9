/*
 * Checks the tables of user avatars, team avatars and trophies for required rows and for the
 * pictures and texts that their rows name. SocialChecks hands out the functions, paired with the
 * table that each reads and that gets its faults.
 */
#include "packer/tables/TableCheck.h"

namespace packer {

namespace {

void CheckAvatars(Tables tables, const Report& report) {
    // These three must be there whatever else the table holds; two of them are below 0, so an id
    // here needn't be positive.
    for (const int id : {1, -1, -2})
        if (!tables.tableUserAvatar.GetUserAvatarData(id)) report("avatar " + Number(id), "it is missing");
    for (const UserAvatarData& avatar : tables.tableUserAvatar.config)
        report.Picture("avatar " + Number(avatar.id), "userAvatarAtlas", avatar.icon);
}

void CheckTeamAvatars(Tables tables, const Report& report) {
    for (const SocialAvatarData& avatar : tables.tableSocialAvatar.config)
        report.Picture("avatar " + Number(avatar.id), "socialAvatarAtlas", avatar.icon);
}

void CheckTrophies(Tables tables, const Report& report) {
    for (const ModelTrophy& trophy : tables.tableTrophy.datas) {
        const std::string entry = "trophy " + Number(trophy.id);
        report.Term(entry, "Event/trophy_info_" + Number(trophy.id));
        for (const std::string& picture : {trophy.name_cup, trophy.name_shadow, trophy.name_bg})
            report.Picture(entry, event, picture);
    }
}

}  // namespace

std::vector<TableCheck> SocialChecks() {
    return {
        {{"table_user_avatar"}, CheckAvatars},
        {{"table_social_avatar"}, CheckTeamAvatars},
        {{"table_trophy"}, CheckTrophies},
    };
}

}  // namespace packer
