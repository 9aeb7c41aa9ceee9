/*
 * Keeps the lollipop machine's rules on top of two saved values: its level and the time at which
 * the batch was begun. Machine turns the level into a table row, SecondsLeft compares the start
 * time with the clock, and Collect and Upgrade build on both. No saved time means that a batch is
 * ready, which is also the state before the first one is collected.
 */
#include "map/lollipop/APILollipopSupport.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "data/stores/DataManager.h"
#include "engine/base/Static.h"
#include "engine/time/Clock.h"
#include "engine/time/DateTimeUtils.h"
#include "framework/rules/Payment.h"

namespace APILollipopSupport {

static Static<std::optional<std::vector<LollipopConfigure>>> rows;

static constexpr const char* KEY_LEVEL_LOLLIPOP = "lvl_lollipop";
static constexpr const char* KEY_COUNT_TIME_LOLLIPOP = "time_lollipop";

static DataManagerBase& Store() { return DataManager::GetDataModel().common; }

void GetConfigureLollipop(std::vector<LollipopConfigure> data) { rows = std::move(data); }

const std::vector<LollipopConfigure>& ArrayLollipop() {
    static const std::vector<LollipopConfigure> none;
    return *rows ? **rows : none;
}

int MaxLevelLollipop() { return *rows ? static_cast<int>((*rows)->size()) : 6; }

int GetLevelLollipop() { return std::max(Store().GetInt(KEY_LEVEL_LOLLIPOP, 1), 1); }
void AddLevelLollipop() { Store().SetInt(KEY_LEVEL_LOLLIPOP, GetLevelLollipop() + 1); }

static const LollipopConfigure* Row(int level) {
    const auto& all = ArrayLollipop();
    return level >= 1 && level <= static_cast<int>(all.size()) ? &all[static_cast<std::size_t>(level - 1)] : nullptr;
}

LollipopConfigure Machine() {
    // A stored level of 8 with a table of 6 rows gives level 6. Without a row the default values
    // serve, but the level is still filled in.
    const int level = std::min(GetLevelLollipop(), MaxLevelLollipop());
    const LollipopConfigure* row = Row(level);
    LollipopConfigure machine = row ? *row : LollipopConfigure();
    machine.level = level;
    return machine;
}

// Points into the table, so it holds only until GetConfigureLollipop replaces the rows.
const LollipopConfigure* BetterMachine() { return Row(Machine().level + 1); }

bool HasTimeLollipop() { return !GetTimeLollipop().empty(); }
std::string GetTimeLollipop() { return Store().GetString(KEY_COUNT_TIME_LOLLIPOP); }
void SetTimeLollipop() { Store().SetString(KEY_COUNT_TIME_LOLLIPOP, DateTimeUtils::ToStringFormatExact(Clock::Now())); }
void DeleteKeyCountTime() { Store().Delete(KEY_COUNT_TIME_LOLLIPOP); }

int SecondsLeft() {
    if (!HasTimeLollipop()) return 0;
    const double passed = Clock::Now() - DateTimeUtils::ReadSaved(GetTimeLollipop());
    // A wait of 7200 with 100.7 seconds passed leaves 7100. A clock that was set back can make
    // this huge, so the cap below keeps it within an int.
    const double left = Machine().time_wait - std::trunc(passed);
    if (left > 0) return static_cast<int>(std::min(left, 1e9));
    DeleteKeyCountTime();
    return 0;
}

int Collect() {
    if (SecondsLeft() > 0) return 0;
    const int reward = Machine().reward;
    SetTimeLollipop();
    DataManager::GetDataModel().currency.AddBooster(
        BOOST_TYPE::LOLLIPOP, reward, {EVENT_NAME::LOLLIPOP_TRUCK, CURRENCY_CHANGE_LOCATION::LOLLIPOP_TRUCK});
    return reward;
}

bool Upgrade() {
    if (!BetterMachine()) return false;
    // The price stands in the row of the present machine, not in that of the better one.
    return GameUtils::Pay({.gems = Machine().price_upgrade},
                          {EVENT_NAME::UPGRADE_LOLLIPOP_TRUCK, CURRENCY_CHANGE_LOCATION::LOLLIPOP_TRUCK}, [] {
                              AddLevelLollipop();
                              DeleteKeyCountTime();
                          });
}

}  // namespace APILollipopSupport
