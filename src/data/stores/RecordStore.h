#pragma once

#include <concepts>

#include "data/stores/StoredMap.h"

/// Small records of the player's save by their `id`, such as the upgrades of one restaurant. A record that was changed
/// is in memory at once and reaches the settings and the next push by `Save`.
///
///     const auto upgrade = upgrades.Get(12);
///     ++upgrade->lvl;
///     upgrades.Save(upgrade);
template <class Record>
class RecordStore : public StoredMap<decltype(Record::id), std::shared_ptr<Record>> {
public:
    using Id = decltype(Record::id);
    using Ptr = std::shared_ptr<Record>;
    using StoredMap<Id, Ptr>::StoredMap;

    /// The stored record itself, or a new one that isn't stored.
    Ptr Get(const Id& id) const {
        if (const Ptr* found = this->Find(id)) return *found;
        auto made = std::make_shared<Record>();
        made->id = id;
        return made;
    }
    void Save(const Ptr& record) { this->Set(record->id, record); }
    void Change(const Id& id, const std::invocable<Record&> auto& change) {
        const Ptr record = Get(id);
        change(*record);
        Save(record);
    }
};
