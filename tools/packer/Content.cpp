/*
 * Turns the sources into bundles of packaged content and takes over from the last run what its
 * stamp still vouches for. A builder makes one part of each source on several threads, then joins
 * the parts on one thread, checks the sources against each other and inspects the written result.
 * Building does this in a folder beside the content, which takes its place only when there are no
 * faults. Remember must come after that exchange, as the stamp speaks of what lies there.
 */
#include "packer/Content.h"

#include <algorithm>
#include <map>
#include <regex>
#include <set>
#include <string>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/Records.h"
#include "engine/storage/Files.h"
#include "packer/AtOnce.h"
#include "packer/Faults.h"
#include "packer/Inspection.h"
#include "packer/LevelBundles.h"
#include "packer/Pack.h"
#include "packer/PackVersions.h"
#include "packer/pictures/Supplies.h"
#include "packer/Source.h"
#include "packer/SourceKind.h"
#include "packer/Stamp.h"
#include "packer/tables/Catalogues.h"
#include "packer/tables/DesignCheck.h"

namespace packer {

namespace fs = std::filesystem;
namespace Files = engine::Files;

namespace {

/// Takes out of the layouts what only styles can bring, so that the rest of them can be looked at.
void DropStyles(std::map<std::string, Pack>& packs) {
    // Matches style="title" and names with a dot such as Text.size="3", each with the space before
    // it; name="a" stays.
    static const std::regex styled(R"re(\s(style|[\w-]+\.[\w.-]+)=("[^"]*"|'[^']*'))re");
    for (auto& [bundle, pack] : packs)
        for (auto& [file, content] : pack.files)
            if (file.ends_with(".xml")) {
                const std::string bare = std::regex_replace(std::string(engine::AsText(content)), styled, "");
                content.assign(bare.begin(), bare.end());
            }
}

class ContentBuilder {
public:
    ContentBuilder(const ContentPlaces& where, Faults& to) : places(where), faults(to), supplies(where.modules) {}

    // Compares the stamps taken at construction. Ask before Make, which adds to one of them.
    bool IsUpToDate() const { return now.IsUntouchedSince(before); }

    void Make(const fs::path& folder) {
        sources = ReadSources(places.sources);
        now.AddHashes(sources);
        std::map<std::string, Pack> packs = Join(MakeAll());
        // Kept apart at first, so that faults which may only come from an unreadable source can be
        // left out.
        Faults together;  // of what each source says of the others
        CheckDesign(sources, together);
        faults.Add(together, unread);
        // With a fault some packs may be incomplete, and versions or catalogues made of them would
        // mean nothing.
        if (faults.Empty()) {
            versions = PackVersion::Of(packs, PackVersion::Read(sources));
            AddCatalogues(sources, versions, packs, faults);
            AddLevelBundles(packs);
        }
        if (unread.contains(FaultKind::NoStyle)) DropStyles(packs);
        // Written even with faults, so that one run also finds what only the engine notices. The
        // folder is a temporary one.
        for (const auto& [bundle, pack] : packs) pack.Write(folder / bundle);
        InspectContent(folder, unread, faults);
    }

    /// For the next time.
    void Remember() {
        // The file of versions lies among the sources. It is written only when they differ, and
        // the stamp is told of it before it is saved.
        if (versions != PackVersion::Read(sources)) {
            Files::WriteText(places.sources / PackVersion::File, PackVersion::Write(versions));
            now.See(places, PackVersion::File);
        }
        Files::WriteText(places.Stamp(), engine::ToJson(now));
    }

private:
    struct Part {
        std::string file;
        Stamp::Made made;
        Pack pack;
        Faults faults;
        bool isRead = false;
    };

    std::vector<Part> MakeAll() {
        std::vector<Part> parts;
        for (const auto& source : sources) {
            if (SourceKind::Of(source.first))
                parts.push_back({source.first, {}, {}, {}, false});
            else
                faults.Add(source.first, "path", "nothing is made of files that lie here");
        }
        // All parts exist before the threads start, so their references hold. Each has its own
        // faults, as the shared set has no lock, and every standard exception is caught here
        // because one that left a thread would end the program.
        ForEachAtOnce(parts, [this](Part& part) {
            try {
                MakeOne(part);
                // When a source fails over another one, the other is blamed. If several fail over
                // it with the same words, the set keeps one fault.
                part.isRead = true;
            } catch (const BrokenSource& other) {
                part.faults.Add(other.file, "text", other.what());
            } catch (const engine::PlacedError& error) {
                part.faults.AddPlaced(error.what());
            } catch (const std::exception& error) {
                part.faults.Add(part.file, "text", error.what());
            }
        });
        return parts;
    }

    void MakeOne(Part& part) {
        // TakeOld compares the bundle, so it is set first.
        part.made.bundle = BundleOf(part.file);
        if (TakeOld(part)) return;
        const Source source(part.file, sources, supplies, part.faults);
        SourceKind::Of(part.file)->make(source, part.pack);
        part.made.from = source.Used();
        part.made.assets = part.pack.assets;
        for (const auto& entry : part.pack.files) part.made.files.push_back(entry.first);
    }

    /// Says whether what was made before is still right.
    bool TakeOld(Part& part) const {
        // An old part counts only if it went to the same bundle and what it was made from still
        // holds. Its files are then read back, so Join can't tell it from a new one.
        const auto old = before.made.find(part.file);
        if (old == before.made.end() || old->second.bundle != part.made.bundle) return false;
        if (!now.StillHolds(old->second, before)) return false;
        part.made = old->second;
        part.pack.assets = part.made.assets;
        // BuildContent moves this bundle out of the content folder, so its old files are looked
        // for there.
        const fs::path folder = part.made.bundle == PacksFolder ? places.Packs() : places.content / part.made.bundle;
        for (const std::string& file : part.made.files) part.pack.files[file] = Files::ReadBytes(folder / file);
        return true;
    }

    /// By the folder of their bundle.
    std::map<std::string, Pack> Join(std::vector<Part> parts) {
        std::map<std::string, Pack> packs;
        std::map<std::string, std::string> madeFrom, bundled;  // by asset: its source, and the bundle that has it
        for (Part& part : parts) {
            faults.Add(part.faults);
            // Others may miss what this source would have brought; faults of that kind are held
            // back later.
            if (!part.isRead) unread.insert(SourceKind::Of(part.file)->missing);
            const std::string& bundle = part.made.bundle;
            for (const Pack::Asset& asset : part.pack.assets) {
                // The game opens these bundles itself.
                if (SourceKind::Of(part.file)->IsOfRestaurant() || bundle == PacksFolder) continue;
                // The first source keeps the name and the later one gets the fault.
                if (const auto [other, isNew] = madeFrom.try_emplace(asset.name, part.file); !isNew)
                    faults.Add(part.file, asset.name, "assets/" + other->second + " makes something of that name");
                // Assets with an empty bundle lie at the root and aren't listed.
                if (!bundle.empty()) bundled[asset.name] = bundle;
            }
            // This must come before part.made is moved away, because bundle refers into it.
            packs[bundle].Add(std::move(part.pack));
            now.made[part.file] = std::move(part.made);
        }
        packs[""].Add("bundled", "text", "bundled.json", engine::ToJson(bundled));
        return packs;
    }

    // Only a kind without a bundle of its own is sent to the packs, and only for a restaurant that
    // doesn't come with the game.
    static std::string BundleOf(const std::string& file) {
        const SourceKind& kind = *SourceKind::Of(file);
        const int restaurant = RestaurantNumber(file);
        const bool isDownloaded = restaurant > 0 && !ComesWithGame(restaurant);
        return kind.bundle.empty() && isDownloaded ? std::string(PacksFolder) : kind.BundleOf(file);
    }

    // Members are initialised in this order, and both stamps read places, so it must stay above
    // them.
    const ContentPlaces& places;
    Faults& faults;
    Supplies supplies;
    const Stamp before = Stamp::Read(places);
    Stamp now = Stamp::Now(places);
    Sources sources;
    std::vector<PackVersion> versions;
    std::set<FaultKind> unread;  // that nobody can be blamed for, as what they miss may be in there
};

// Appends to the name: "out/content" gives "out/content.new", a neighbour that can be renamed into
// place.
fs::path Beside(const fs::path& folder, const char* ending) { return folder.string() + ending; }

}  // namespace

fs::path FindModules() {
    // Goes from /a/b to /a and then /, which has no relative path and so ends the search.
    for (fs::path folder = fs::current_path();; folder = folder.parent_path()) {
        if (fs::exists(folder / "node_modules")) return folder / "node_modules";
        if (!folder.has_relative_path()) throw engine::Error("There are no node_modules: run ./setup first");
    }
}

void BuildContent(const ContentPlaces& places, Faults& faults) {
    ContentBuilder builder(places, faults);
    // Only a build without faults is remembered, so there are none to report here.
    if (builder.IsUpToDate()) return;
    const fs::path next = Beside(places.content, ".new"), last = Beside(places.content, ".old");
    Files::DeleteFolder(next);
    builder.Make(next);
    if (faults.Empty()) {
        Files::Delete(places.Stamp());  // until it holds for what lies there
        Files::DeleteFolder(last);
        Files::DeleteFolder(places.Packs());
        if (Files::Exists(next / PacksFolder)) fs::rename(next / PacksFolder, places.Packs());
        // The old content is moved aside first, since a folder can't be renamed onto one that has
        // files in it.
        if (Files::Exists(places.content)) fs::rename(places.content, last);
        fs::rename(next, places.content);
        Files::DeleteFolder(last);
        builder.Remember();
    }
    Files::DeleteFolder(next);
}

// Never calls Remember, so the next build still does its work.
void CheckContent(const ContentPlaces& places, Faults& faults) {
    ContentBuilder builder(places, faults);
    if (builder.IsUpToDate()) return;
    const fs::path next = Beside(places.content, ".check");
    builder.Make(next);
    Files::DeleteFolder(next);
}

}  // namespace packer
