#include <algorithm>

#include "data/tables/ConfigTables.h"

template <class Row, class Value>
static const Row* FindRow(const std::vector<Row>& rows, Value Row::*member, Value value) {
    const auto found = std::ranges::find(rows, value, member);
    return found == rows.end() ? nullptr : &*found;
}

const BoosterItemCfg* TableBooster::GetBoosterItemCfg(BOOST_TYPE type) const {
    return FindRow(datas, &BoosterItemCfg::type, type);
}

const UserAvatarData* TableUserAvatar::GetUserAvatarData(int avatarId) const {
    return FindRow(config, &UserAvatarData::id, avatarId);
}

void TableAchievement::Loaded() {
    std::ranges::copy_if(datasFull, std::back_inserter(datas), [](const auto& row) { return row.hide != 1; });
}
