#include <algorithm>

#include "data/tables/ConfigTables.h"
#include "engine/base/FirstWhere.h"

const BoosterItemCfg* TableBooster::GetBoosterItemCfg(BOOST_TYPE type) const {
    return FirstWhere(datas, &BoosterItemCfg::type, type);
}

const UserAvatarData* TableUserAvatar::GetUserAvatarData(int avatarId) const {
    return FirstWhere(config, &UserAvatarData::id, avatarId);
}

void TableAchievement::Loaded() {
    std::ranges::copy_if(datasFull, std::back_inserter(datas), [](const auto& row) { return row.hide != 1; });
}
