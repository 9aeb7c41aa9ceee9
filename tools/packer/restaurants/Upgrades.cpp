/*
 * Looks up what can be improved by name and works out how many levels it has and which of them a
 * player has reached by a given play.
 */
#include "packer/restaurants/Upgrades.h"

#include <algorithm>

#include "engine/base/Records.h"

namespace packer {

// A rank counts from 0, so {5, 7} gives 5 for rank 0 and 7 for rank 1 and beyond.
int UpgradeLine::At(const std::vector<int>& values, int rank, int none) {
    if (values.empty()) return none;
    return values[std::min(static_cast<std::size_t>(rank), values.size() - 1)];
}

void UpgradeLine::Fields(engine::FieldList& f) {
    f("id", id)("name", name)("opens", opens)("slots", slots)("cook", cook)("burn", burn)("coins", coins);
}

void Purchase::Fields(engine::FieldList& f) { f("line", line)("stage", due.stage)("level", due.level); }

void Upgrades::Fields(engine::FieldList& f) {
    f("machines", machines)("ingredients", ingredients)("purchases", purchases);
}

const UpgradeLine* Upgrades::Find(std::string_view name) const {
    for (const auto* lines : {&machines, &ingredients})
        if (const auto line = std::ranges::find(*lines, name, &UpgradeLine::name); line != lines->end()) return &*line;
    return nullptr;
}

int Upgrades::Levels(std::string_view name) const {
    const UpgradeLine* line = Find(name);
    if (!line) return 1;
    // The longest list decides, as At repeats the last value of shorter ones: three slots and one
    // cook make 3 levels.
    return static_cast<int>(
        std::max({line->slots.size(), line->cook.size(), line->burn.size(), line->coins.size(), std::size_t{1}}));
}

// A purchase due at stage 1, level 3 counts from level 4 on, not yet in the play that pays for it.
int Upgrades::RankAt(std::string_view name, Play play) const {
    return static_cast<int>(
        std::ranges::count_if(purchases, [&](const Purchase& each) { return each.line == name && each.due < play; }));
}

}  // namespace packer
