/*
 * Finds out whether content has to be made anew by comparing two stamps: the one read from beside
 * the content and one of the sources as they lie there now. The cheap comparison goes by size and
 * time and needs no hashes. The finer one, for a single result, goes by hashes, so AddHashes has
 * to come before it.
 */
#include "packer/Stamp.h"

#include <algorithm>

#include "engine/base/Records.h"
#include "engine/crypto/Crypto.h"
#include "engine/storage/Files.h"
#include "packer/Content.h"

namespace packer {

namespace fs = std::filesystem;
namespace Files = engine::Files;

static std::string Hash(std::string_view text) { return engine::Md5Hex(engine::AsBytes(text)); }

void Stamp::Seen::Fields(engine::FieldList& f) { f("size", size)("time", time)("hash", hash); }
void Stamp::Made::Fields(engine::FieldList& f) { f("from", from)("bundle", bundle)("assets", assets)("files", files); }
void Stamp::Fields(engine::FieldList& f) { f("maker", maker)("sources", sources)("made", made); }

Stamp Stamp::Read(const ContentPlaces& places) {
    // A stamp whose content is gone must not count. The empty stamp has no maker, which never
    // equals the one that Now makes, so nothing holds against it.
    if (!Files::Exists(places.Stamp()) || !Files::Exists(places.content)) return {};
    try {
        return engine::FromJson<Stamp>(Files::ReadText(places.Stamp()));
    } catch (const engine::Error&) {
        return {};  // a power cut can leave it empty: all is made anew then
    }
}

Stamp Stamp::Now(const ContentPlaces& places) {
    Stamp now;
    const fs::path lock = places.modules / ".package-lock.json";
    // Hashes this very program, so a rebuilt packer with other bytes makes everything anew. A
    // missing lock file adds nothing.
    now.maker = Hash(Files::ReadText("/proc/self/exe")) + (Files::Exists(lock) ? Hash(Files::ReadText(lock)) : "");
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(places.sources))
        if (entry.is_regular_file()) now.See(places, fs::relative(entry.path(), places.sources));
    return now;
}

// Replaces the whole entry, so a hash it had is lost and has to be added again.
void Stamp::See(const ContentPlaces& places, const std::string& source) {
    const fs::path path = places.sources / source;
    sources[source] = {fs::file_size(path), fs::last_write_time(path).time_since_epoch().count(), ""};
}

void Stamp::AddHashes(const Sources& texts) {
    for (const auto& [file, text] : texts) sources[file].hash = Hash(text);
}

// Both maps are sorted by path, so going through them in pairs also finds added, removed and
// renamed files. A file saved again with the same bytes counts as touched here, but not in
// StillHolds.
bool Stamp::IsUntouchedSince(const Stamp& before) const {
    return maker == before.maker && std::ranges::equal(sources, before.sources, [](const auto& a, const auto& b) {
               return a.first == b.first && a.second.size == b.second.size && a.second.time == b.second.time;
           });
}

bool Stamp::StillHolds(const Made& before, const Stamp& then) const {
    // A source that a stamp doesn't know has an empty hash: one that has vanished since differs
    // from its old hash, while one absent from both stamps counts as the same.
    const auto hashIn = [](const Stamp& stamp, const std::string& source) {
        const auto seen = stamp.sources.find(source);
        return seen == stamp.sources.end() ? "" : seen->second.hash;
    };
    return maker == then.maker && std::ranges::all_of(before.from, [&](const std::string& source) {
               return hashIn(*this, source) == hashIn(then, source);
           });
}

}  // namespace packer
