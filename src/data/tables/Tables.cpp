#include <algorithm>

#include "data/tables/ConfigTables.h"
#include "engine/base/FirstWhere.h"
#include "engine/time/Clock.h"
#include "engine/time/DateTimeUtils.h"

const BoosterItemCfg* TableBooster::GetBoosterItemCfg(BOOST_TYPE type) const {
    return FirstWhere(datas, &BoosterItemCfg::type, type);
}

const BoosterItemCfg* BoosterCfg::GetBoosterItemCfg(BOOST_TYPE type) const {
    return FirstWhere(listCfg, &BoosterItemCfg::type, type);
}

bool IAPItemCfg::IsPromoteAvailable() const {
    DateTime end = DateTime::Latest();  // what can't be read never ends
    DateTimeUtils::TryParseExact(promoteExpriedAt, end);
    return !promoteExpriedAt.empty() && end > Clock::Now();
}

const UserAvatarData* TableUserAvatar::GetUserAvatarData(int avatarId) const {
    return FirstWhere(config, &UserAvatarData::id, avatarId);
}

void TableAchievement::Loaded() {
    std::ranges::copy_if(datasFull, std::back_inserter(datas), [](const auto& row) { return row.hide != 1; });
}
