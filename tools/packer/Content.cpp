#include "packer/Content.h"

#include <algorithm>
#include <map>
#include <string>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/Records.h"
#include "engine/crypto/Crypto.h"
#include "engine/storage/Files.h"
#include "packer/Faults.h"
#include "packer/Inspection.h"
#include "packer/LevelBundles.h"
#include "packer/Pack.h"
#include "packer/pictures/Supplies.h"
#include "packer/restaurants/Restaurant.h"
#include "packer/SourceKind.h"
#include "packer/tables/Catalogues.h"
#include "packer/tables/TableChecks.h"

namespace packer {

namespace fs = std::filesystem;
namespace Files = engine::Files;

namespace {

std::string Hash(std::string_view text) { return engine::Md5Hex(engine::AsBytes(text)); }

/// What became of a source. It is used again as long as the key stays the same.
struct Made {
    std::string key;
    std::vector<Pack::Asset> assets;
    std::vector<std::string> files;

    void Fields(engine::FieldList& f) { f("key", key)("assets", assets)("files", files); }
};

/// Holds what isn't packaged while the content is made.
constexpr const char* PacksFolder = "packs";

class ContentBuilder {
public:
    ContentBuilder(const ContentPlaces& where, Faults& to) : places(where), faults(to), supplies(where.modules) {}

    /// Says whether the content differs from what the sources say.
    bool Look() {
        ReadSources();
        const fs::path stamp = places.content / StampFile;
        if (Files::Exists(stamp)) engine::FromJson(Files::ReadText(stamp), before);
        return !std::ranges::equal(before, now, [](const auto& a, const auto& b) {
            return a.first == b.first && a.second.key == b.second.key;
        });
    }

    void Make(const fs::path& folder) {
        std::map<std::string, Pack> packs;                     // by the folder of their bundle
        std::map<std::string, std::string> madeFrom, bundled;  // by asset: its source, and the bundle that has it
        for (auto& [file, made] : now) {
            const SourceKind& kind = *SourceKind::Of(file);
            const std::string bundle = BundleOf(file);
            const auto old = before.find(file);
            Pack pack = old != before.end() && old->second.key == made.key ? Take(old->second, bundle) : MakeOne(file);
            made.assets = pack.assets;
            for (const Pack::Asset& asset : pack.assets) {
                if (kind.IsOfRestaurant() || bundle == PacksFolder) continue;  // the game opens that itself
                if (const auto [other, isNew] = madeFrom.try_emplace(asset.name, file); !isNew)
                    faults.Add("assets/" + file, asset.name,
                               "assets/" + other->second + " makes something of that name");
                if (!bundle.empty()) bundled[asset.name] = bundle;
            }
            for (const auto& entry : pack.files) made.files.push_back(entry.first);
            packs[bundle].Add(std::move(pack));
        }
        packs[""].Add("bundled", "text", "bundled.json", engine::ToJson(bundled));
        CheckTables(sources, faults);
        if (faults.Empty()) {
            AddCatalogues(sources, packs, faults);
            AddLevelBundles(packs);
        }
        for (const auto& [bundle, pack] : packs) pack.Write(folder / bundle);
        Files::WriteText(folder / StampFile, engine::ToJson(now));
    }

private:
    static constexpr const char* StampFile = "stamp.json";

    std::string BundleOf(const std::string& file) const {
        const SourceKind& kind = *SourceKind::Of(file);
        const bool isDownloaded = std::ranges::find(downloaded, fs::path(file).parent_path()) != downloaded.end();
        return kind.bundle.empty() && isDownloaded ? PacksFolder : kind.BundleOf(file);
    }

    void ReadSources() {
        std::map<std::string, std::string> texts;
        for (const fs::directory_entry& entry : fs::recursive_directory_iterator(places.sources))
            if (entry.is_regular_file())
                texts[fs::relative(entry.path(), places.sources)] = Files::ReadText(entry.path());

        // Another program, or other supplies, may make something else of the same sources.
        const fs::path lock = places.modules / ".package-lock.json";
        const std::string maker =
            Hash(Files::ReadText("/proc/self/exe")) + (Files::Exists(lock) ? Hash(Files::ReadText(lock)) : "");
        if (const auto versions = texts.find("versions.json"); versions != texts.end())
            for (const std::string& restaurant : engine::FromJson<Versions>(versions->second).downloaded)
                downloaded.push_back(fs::path("restaurants") / restaurant);
        for (const auto& [file, text] : texts) {
            const SourceKind* kind = SourceKind::Of(file);
            if (!kind) {
                faults.Add("assets/" + file, "path", "nothing is made of files that lie here");
                continue;
            }
            std::string all = maker + Hash(text) + BundleOf(file);
            for (const auto& [other, otherText] : texts)
                for (const std::string_view begin : kind->alsoReads)
                    if (other.starts_with(begin)) all += other + Hash(otherText);
            now[file].key = Hash(all);
        }
        sources = std::move(texts);
    }

    Pack Take(const Made& made, const std::string& bundle) const {
        Pack pack{made.assets, {}};
        const fs::path folder = bundle == PacksFolder ? places.Packs() : places.content / bundle;
        for (const std::string& file : made.files) pack.files[file] = Files::ReadBytes(folder / file);
        return pack;
    }

    Pack MakeOne(const std::string& file) {
        Pack pack;
        try {
            SourceKind::Of(file)->make({file, sources[file], places.sources, supplies, faults}, pack);
        } catch (const std::exception& error) {
            faults.Add("assets/" + file, "text", error.what());
        }
        return pack;
    }

    const ContentPlaces& places;
    Faults& faults;
    Supplies supplies;
    std::map<std::string, std::string> sources;  // their texts by path
    std::map<std::string, Made> before, now;     // by source
    std::vector<fs::path> downloaded;            // the folders of restaurants that aren't packaged
};

}  // namespace

/// Whether it stands there complete now, in a folder beside the old one.
static bool MakeBeside(const ContentPlaces& places, const fs::path& folder, Faults& faults) {
    ContentBuilder builder(places, faults);
    if (!builder.Look() && faults.Empty()) return false;
    Files::DeleteFolder(folder);
    builder.Make(folder);
    InspectContent(folder, faults);
    return faults.Empty();
}

fs::path FindModules() {
    for (fs::path folder = fs::current_path();; folder = folder.parent_path()) {
        if (fs::exists(folder / "node_modules")) return folder / "node_modules";
        if (!folder.has_relative_path()) throw engine::Error("There are no node_modules: run ./setup first");
    }
}

static fs::path Beside(const fs::path& folder, const char* ending) { return folder.string() + ending; }

void BuildContent(const ContentPlaces& places, Faults& faults) {
    const fs::path next = Beside(places.content, ".new"), last = Beside(places.content, ".old");
    if (MakeBeside(places, next, faults)) {
        Files::DeleteFolder(last);
        Files::DeleteFolder(places.Packs());
        if (Files::Exists(next / PacksFolder)) fs::rename(next / PacksFolder, places.Packs());
        if (Files::Exists(places.content)) fs::rename(places.content, last);
        fs::rename(next, places.content);
        Files::DeleteFolder(last);
    }
    Files::DeleteFolder(next);
}

void CheckContent(const ContentPlaces& places, Faults& faults) {
    const fs::path next = Beside(places.content, ".check");
    MakeBeside(places, next, faults);
    Files::DeleteFolder(next);
}

}  // namespace packer
