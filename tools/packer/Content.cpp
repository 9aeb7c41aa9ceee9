#include "packer/Content.h"

#include <algorithm>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/Records.h"
#include "engine/crypto/Crypto.h"
#include "engine/storage/Files.h"
#include "packer/AtOnce.h"
#include "packer/Faults.h"
#include "packer/Inspection.h"
#include "packer/LevelBundles.h"
#include "packer/Pack.h"
#include "packer/pictures/Supplies.h"
#include "packer/restaurants/Restaurant.h"
#include "packer/Source.h"
#include "packer/SourceKind.h"
#include "packer/tables/Catalogues.h"
#include "packer/tables/TableChecks.h"

namespace packer {

namespace fs = std::filesystem;
namespace Files = engine::Files;

namespace {

std::string Hash(std::string_view text) { return engine::Md5Hex(engine::AsBytes(text)); }

/// A source as it was last seen.
struct Seen {
    std::uintmax_t size = 0;
    std::int64_t time = 0;
    std::string hash;
    void Fields(engine::FieldList& f) { f("size", size)("time", time)("hash", hash); }
};

/// What became of a source. It is used again until one of those that were read for it changes.
struct Made {
    std::set<std::string> from;
    std::string bundle;  ///< the folder that has it
    std::vector<Pack::Asset> assets;
    std::vector<std::string> files;
    void Fields(engine::FieldList& f) { f("from", from)("bundle", bundle)("assets", assets)("files", files); }
};

/// What the content was made of.
struct Stamp {
    std::string maker;  ///< Another program, or other supplies, may make something else of the same sources.
    std::map<std::string, Seen> sources;
    std::map<std::string, Made> made;  ///< by source
    void Fields(engine::FieldList& f) { f("maker", maker)("sources", sources)("made", made); }

    std::string HashOf(const std::string& source) const {
        const auto seen = sources.find(source);
        return seen == sources.end() ? "" : seen->second.hash;
    }
};

/// Holds what isn't packaged while the content is made.
constexpr const char* PacksFolder = "packs";

class ContentBuilder {
public:
    ContentBuilder(const ContentPlaces& where, Faults& to) : places(where), faults(to), supplies(where.modules) {
        if (Files::Exists(places.Stamp()) && Files::Exists(places.content))
            engine::FromJson(Files::ReadText(places.Stamp()), before);
        const fs::path lock = places.modules / ".package-lock.json";
        now.maker = Hash(Files::ReadText("/proc/self/exe")) + (Files::Exists(lock) ? Hash(Files::ReadText(lock)) : "");
        for (const fs::directory_entry& entry : fs::recursive_directory_iterator(places.sources))
            if (entry.is_regular_file())
                now.sources[fs::relative(entry.path(), places.sources)] = {
                    entry.file_size(), entry.last_write_time().time_since_epoch().count(), ""};
    }

    /// Whether nobody touched a source since the content was made.
    bool IsUpToDate() const {
        return before.maker == now.maker && std::ranges::equal(before.sources, now.sources, [](auto& a, auto& b) {
                   return a.first == b.first && a.second.size == b.second.size && a.second.time == b.second.time;
               });
    }

    void Make(const fs::path& folder) {
        sources = ReadSources(places.sources);
        for (auto& [file, seen] : now.sources) seen.hash = Hash(sources[file]);
        if (const auto versions = sources.find("versions.json"); versions != sources.end())
            for (const std::string& restaurant : engine::FromJson<Versions>(versions->second).downloaded)
                downloaded.push_back(fs::path("restaurants") / restaurant);

        std::map<std::string, Pack> packs = Join(MakeAll());
        CheckTables(sources, faults);
        if (faults.Empty()) {
            AddCatalogues(sources, packs, faults);
            AddLevelBundles(packs);
        }
        for (const auto& [bundle, pack] : packs) pack.Write(folder / bundle);
        InspectContent(folder, faults);
    }

    void WriteStamp() const { Files::WriteText(places.Stamp(), engine::ToJson(now)); }

private:
    struct Part {
        std::string file;
        Made made;
        Pack pack;
        Faults faults;
    };

    std::vector<Part> MakeAll() {
        std::vector<Part> parts;
        for (const auto& source : sources) {
            if (SourceKind::Of(source.first))
                parts.push_back({source.first, {}, {}, {}});
            else
                faults.Add(source.first, "path", "nothing is made of files that lie here");
        }
        ForEachAtOnce(parts, [this](Part& part) {
            try {
                MakeOne(part);
            } catch (const std::exception& error) {
                part.faults.Add(part.file, "text", error.what());
            }
        });
        return parts;
    }

    void MakeOne(Part& part) {
        part.made.bundle = BundleOf(part.file);
        if (const auto old = before.made.find(part.file); old != before.made.end() && IsGood(old->second, part)) {
            part.made = old->second;
            part.pack.assets = part.made.assets;
            const fs::path folder =
                part.made.bundle == PacksFolder ? places.Packs() : places.content / part.made.bundle;
            for (const std::string& file : part.made.files) part.pack.files[file] = Files::ReadBytes(folder / file);
            return;
        }
        const Source source(part.file, sources, supplies, part.faults);
        source.Text();
        SourceKind::Of(part.file)->make(source, part.pack);
        part.made.from = source.Read();
        part.made.assets = part.pack.assets;
        for (const auto& entry : part.pack.files) part.made.files.push_back(entry.first);
    }

    bool IsGood(const Made& old, const Part& part) const {
        return before.maker == now.maker && old.bundle == part.made.bundle &&
               std::ranges::all_of(old.from, [this](auto& file) { return before.HashOf(file) == now.HashOf(file); });
    }

    /// By the folder of their bundle.
    std::map<std::string, Pack> Join(std::vector<Part> parts) {
        std::map<std::string, Pack> packs;
        std::map<std::string, std::string> madeFrom, bundled;  // by asset: its source, and the bundle that has it
        for (Part& part : parts) {
            faults.Add(part.faults);
            const std::string& bundle = part.made.bundle;
            for (const Pack::Asset& asset : part.pack.assets) {
                // The game opens these bundles itself.
                if (SourceKind::Of(part.file)->IsOfRestaurant() || bundle == PacksFolder) continue;
                if (const auto [other, isNew] = madeFrom.try_emplace(asset.name, part.file); !isNew)
                    faults.Add(part.file, asset.name, "assets/" + other->second + " makes something of that name");
                if (!bundle.empty()) bundled[asset.name] = bundle;
            }
            packs[bundle].Add(std::move(part.pack));
            now.made[part.file] = std::move(part.made);
        }
        packs[""].Add("bundled", "text", "bundled.json", engine::ToJson(bundled));
        return packs;
    }

    std::string BundleOf(const std::string& file) const {
        const SourceKind& kind = *SourceKind::Of(file);
        const bool isDownloaded = std::ranges::find(downloaded, fs::path(file).parent_path()) != downloaded.end();
        return kind.bundle.empty() && isDownloaded ? PacksFolder : kind.BundleOf(file);
    }

    const ContentPlaces& places;
    Faults& faults;
    Supplies supplies;
    Stamp before, now;
    Sources sources;
    std::vector<fs::path> downloaded;  // the folders of restaurants that aren't packaged
};

fs::path Beside(const fs::path& folder, const char* ending) { return folder.string() + ending; }

}  // namespace

fs::path FindModules() {
    for (fs::path folder = fs::current_path();; folder = folder.parent_path()) {
        if (fs::exists(folder / "node_modules")) return folder / "node_modules";
        if (!folder.has_relative_path()) throw engine::Error("There are no node_modules: run ./setup first");
    }
}

void BuildContent(const ContentPlaces& places, Faults& faults) {
    ContentBuilder builder(places, faults);
    if (builder.IsUpToDate()) return;
    const fs::path next = Beside(places.content, ".new"), last = Beside(places.content, ".old");
    Files::DeleteFolder(next);
    builder.Make(next);
    if (faults.Empty()) {
        Files::Delete(places.Stamp());  // until it holds for what lies there
        Files::DeleteFolder(last);
        Files::DeleteFolder(places.Packs());
        if (Files::Exists(next / PacksFolder)) fs::rename(next / PacksFolder, places.Packs());
        if (Files::Exists(places.content)) fs::rename(places.content, last);
        fs::rename(next, places.content);
        Files::DeleteFolder(last);
        builder.WriteStamp();
    }
    Files::DeleteFolder(next);
}

void CheckContent(const ContentPlaces& places, Faults& faults) {
    ContentBuilder builder(places, faults);
    if (builder.IsUpToDate()) return;
    const fs::path next = Beside(places.content, ".check");
    builder.Make(next);
    Files::DeleteFolder(next);
}

}  // namespace packer
