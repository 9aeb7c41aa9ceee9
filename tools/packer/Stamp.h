#pragma once

#include <cstdint>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "packer/Pack.h"
#include "packer/Source.h"

namespace packer {

struct ContentPlaces;

/// What some content was made of. It is kept beside the content, so that only what has changed is made anew.
struct Stamp {
    struct Seen {
        std::uintmax_t size = 0;
        std::int64_t time = 0;
        std::string hash;
        void Fields(engine::FieldList& f);
    };
    /// What became of a source
    struct Made {
        std::set<std::string> from;  ///< all sources that were read for it
        std::string bundle;          ///< the folder that has it
        std::vector<Pack::Asset> assets;
        std::vector<std::string> files;
        void Fields(engine::FieldList& f);
    };

    std::string maker;  ///< another program, or other supplies, may make something else of the same sources
    std::map<std::string, Seen> sources;
    std::map<std::string, Made> made;  ///< by source

    /// Of the content that lies there; empty when there is none.
    static Stamp Read(const ContentPlaces& places);
    /// Of what would be made now, as yet without hashes.
    static Stamp Now(const ContentPlaces& places);
    void AddHashes(const Sources& texts);
    /// Takes a source as it lies there now.
    void See(const ContentPlaces& places, const std::string& source);

    /// Whether nobody has touched anything in between.
    bool IsUntouchedSince(const Stamp& before) const;
    /// Whether all that it was made from is still the same; both have hashes.
    bool StillHolds(const Made& before, const Stamp& then) const;

    void Fields(engine::FieldList& f);
};

}  // namespace packer
