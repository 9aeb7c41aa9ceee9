#pragma once

#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "packer/tables/Design.h"

// For the files that check design tables. They are split as the tables themselves.

namespace packer {

using Tables = const Design&;

struct TableCheck {
    std::vector<std::string_view> tables;  ///< the first one has the faults
    void (*check)(Tables tables, const Report& report);
};

std::vector<TableCheck> ContentChecks();
std::vector<TableCheck> GoalChecks();
std::vector<TableCheck> SocialChecks();
std::vector<TableCheck> StoreChecks();

/// The atlases whose pictures tables name
inline constexpr const char *common = "commonAtlas", *store = "storeAtlas", *event = "iconEvent";

inline std::string Number(auto number) { return std::to_string(number); }

/// The game finds a row by its id, so another one of the same id would never be seen. `kind` is what messages call a
/// row. Returns the ids that are there twice.
template <class Row>
std::set<int> ExpectOneOfEach(const std::vector<Row>& rows, auto id, const std::string& kind, const Report& report) {
    std::set<int> known, twice;
    for (const Row& row : rows)
        if (!known.insert(row.*id).second) twice.insert(row.*id);
    for (const int each : twice) report.Twice(kind + " " + Number(each));
    return twice;
}

/// One of the rewards is drawn.
void CheckDraw(const GameRewards& rewards, const std::string& entry, const Report& report);
bool BeginsWith(const GameRewards& rewards, REWARD_TYPE type);

}  // namespace packer
