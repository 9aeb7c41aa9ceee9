#pragma once

#include <map>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "data/tables/ConfigTables.h"
#include "packer/Source.h"
#include "packer/SourceObject.h"
#include "packer/Texts.h"

namespace packer {

/// All design tables, and what they may name. What can't be read was reported before and is missing here.
struct Design : ConfigTables {
    explicit Design(const Sources& theSources);
    void ExpectPicture(const Place& place, const std::string& atlas, const std::string& name) const;

    const Sources& sources;
    std::set<std::string, std::less<>> known;  ///< the tables that are there
    std::optional<Texts> texts;
    std::map<std::string, std::vector<std::string>> atlases;  ///< their pictures
};

/// Where the check of a table reports what is wrong with it.
class Report {
public:
    Report(const Design& allTables, std::string_view table, Faults& to)
        : design(allTables), file("tables/" + std::string(table) + ".json"), faults(to) {}

    void operator()(const std::string& entry, const std::string& what) const { At(entry).Fault(what); }
    void Twice(const std::string& entry) const { At(entry).FaultTwice(); }
    void OneOf(const std::string& entry, const std::vector<std::string>& known, const std::string& name,
               std::string_view kind) const {
        At(entry).ExpectOneOf(known, name, kind);
    }
    /// Expects a text for the term; `given` are the placeholders that are filled in it.
    void Term(const std::string& entry, const std::string& term, const std::vector<std::string_view>& given = {}) const;
    void Picture(const std::string& entry, const std::string& atlas, const std::string& name) const {
        design.ExpectPicture(At(entry), atlas, name);
    }

private:
    Place At(const std::string& entry) const { return {file, entry, &faults}; }

    const Design& design;
    std::string file;
    Faults& faults;
};

}  // namespace packer
