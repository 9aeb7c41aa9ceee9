#include "framework/rules/LoadingTips.h"

#include <algorithm>

#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "framework/rules/Unlocks.h"

namespace GameUtils {

namespace {

template <BOOST_TYPE type>
bool HasBooster() {
    return IsBoostUnlocked(type);
}
template <LevelConfigure TableGlobal::*feature>
bool HasFeature() {
    const auto config = GameConfigManager::Instance();
    return config && IsFeatureUnlocked(config->tableGlobal.*feature);
}
/// Levels of the first restaurant that are won.
template <int levels>
bool HasWon() {
    return DataManager::Instance()->GetRestaurantLevels(1) >= levels;
}

struct Tip {
    int number;
    bool (*isMet)();
};
// Those that aren't here are about what the first level shows.
constexpr Tip later[]{
    {6, HasFeature<&TableGlobal::upgradeCfg>},
    {7, HasFeature<&TableGlobal::upgradeCfg>},
    {8, HasWon<1>},
    {9, [] { return DataManager::Instance()->GetRestaurantKeys(1) > 0; }},
    {10, HasWon<1>},
    {11, HasFeature<&TableGlobal::socialCfg>},
    {12, HasBooster<BOOST_TYPE::MONEY_MAKER>},
    {13, HasBooster<BOOST_TYPE::TEFLON>},
    {14, HasBooster<BOOST_TYPE::FLASH_FRY>},
    {15, HasBooster<BOOST_TYPE::LOLLIPOP>},
    {16, HasBooster<BOOST_TYPE::HAPPY_HOUR>},
    {17, HasBooster<BOOST_TYPE::GROCERIES>},
    {18, HasBooster<BOOST_TYPE::MONEY_MAKER>},
    {19, HasBooster<BOOST_TYPE::LOLLIPOP>},  // its machine comes with it
    {20, HasFeature<&TableGlobal::dailyBonusCfg>},
    {21, HasFeature<&TableGlobal::unlockAchi>},
    {24, HasWon<12>},  // the first level in which nothing may be thrown away
    {25, HasWon<3>},   // the first one against the clock
    {26, HasWon<3>},
};

}  // namespace

std::vector<int> LoadingTips() {
    std::vector<int> met;
    for (int number = 1; number <= 26; ++number) {
        const auto tip = std::ranges::find(later, number, &Tip::number);
        if (tip == std::end(later) || tip->isMet()) met.push_back(number);
    }
    return met;
}

}  // namespace GameUtils
