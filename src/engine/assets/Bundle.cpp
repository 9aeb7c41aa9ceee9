/*
 * Turns an index of names, kinds and files into assets that are read on demand. Both constructors
 * set up `read`, which hides whether a folder or an archive lies behind it, and then fill
 * `entries` from the index. GetAny reads a file through its kind and keeps the result in the entry
 * until FreeUnused finds nobody else holding it. The list `known` is shared by all openers: it
 * gives the same object for an unchanged path and keeps closed bundles alive while their entries
 * still have assets.
 */
#include "assets/Bundle.h"

#include "assets/AssetKind.h"
#include "assets/Paths.h"
#include "base/Error.h"
#include "base/Records.h"
#include "base/Static.h"
#include "storage/Archive.h"
#include "storage/Files.h"

namespace engine {

/// Those opened with `Open`; closed ones stay while somebody may still hold their assets.
static Static<std::vector<BundlePtr>> known;
// Set while GetAny runs a reader, so that names inside the content can be looked up in the same
// bundle first.
static Static<Bundle*> beingRead;

/// Tells one state of a file from the next. A folder has none.
static Bundle::Stamp StampOf(const std::filesystem::path& path) {
    // With an error code a folder gives an empty stamp instead of an exception. Two empty stamps
    // are equal, so a known folder is found again even after its content has changed.
    std::error_code isFolder;
    const auto size = std::filesystem::file_size(path, isFolder);
    return isFolder ? Bundle::Stamp() : Bundle::Stamp{std::filesystem::last_write_time(path), size};
}

Bundle::Bundle(const std::filesystem::path& path) : name(path.string()), stamp(StampOf(path)) {
    if (std::filesystem::is_directory(path)) {
        read = [path](const std::string& file) { return Files::ReadBytes(Paths::Inside(path, file)); };
    } else {
        // A std::function must be copyable, so the archive is held by a shared pointer and copies
        // of the reader use the same one.
        read = [archive = std::make_shared<Archive>(path)](const std::string& file) { return archive->Read(file); };
        place = name + "/";
    }
    ReadIndex();
}

// `place` is made from `name`, which works because `name` is declared first in the class.
Bundle::Bundle(Bytes bytes) : name("bundle in memory"), place(name + "/") {
    read = [archive = std::make_shared<Archive>(std::move(bytes), name)](const std::string& file) {
        return archive->Read(file);
    };
    ReadIndex();
}

void Bundle::ReadIndex() {
    struct Named {
        std::string name, kind, file;
        void Fields(FieldList& f) { f("name", name)("kind", kind)("file", file); }
    };
    struct Index {
        std::vector<Named> assets;
        void Fields(FieldList& f) { f("assets", assets); }
    };
    try {
        // When a name occurs twice the last entry wins. An unknown kind throws here, so one such
        // entry keeps the whole bundle from opening.
        for (auto& asset : FromJson<Index>(AsText(read("index.json"))).assets)
            entries.insert_or_assign(asset.name, Entry{&AssetKind::Named(asset.kind), std::move(asset.file), {}});
    } catch (const std::exception& error) {
        throw Error(name + "/index.json: " + error.what());
    }
}

BundlePtr Bundle::FindKnown(const std::filesystem::path& path) {
    // A file replaced on disk has another stamp, so Open reads it as a new bundle while holders of
    // the old one keep theirs.
    for (const BundlePtr& bundle : *known)
        if (bundle->name == path && bundle->stamp == StampOf(path)) return bundle;
    return nullptr;
}

BundlePtr Bundle::Open(const std::filesystem::path& path) {
    BundlePtr opened = FindKnown(path);
    if (opened)
        opened->isOpen = true;
    else
        Fenced([&] { opened = known->emplace_back(std::make_shared<Bundle>(path)); });
    return opened;
}

BundlePtr Bundle::OpenPackaged(const std::filesystem::path& path) {
    BundlePtr opened = FindKnown(path);
    // One that is known already keeps its `isOpen`, so a bundle the program opened itself stays
    // listed.
    if (!opened) {
        opened = known->emplace_back(std::make_shared<Bundle>(path));
        opened->isOpen = false;
    }
    opened->isPackaged = true;
    return opened;
}

BundlePtr Bundle::FromBytes(Bytes bytes) {
    BundlePtr opened;
    Fenced([&] { opened = known->emplace_back(std::make_shared<Bundle>(std::move(bytes))); });
    return opened;
}

AssetLoad<Bundle> Bundle::OpenAsync(std::string address, AssetLoad<Bundle>::Done done) {
    // The owner is null, so no Close drops this job. Resolve runs inside the job, where a bad
    // address ends as no bundle.
    return {nullptr, [address = std::move(address)] { return Open(Paths::Resolve(address)); }, std::move(done)};
}

std::vector<BundlePtr> Bundle::AllOpen() {
    std::vector<BundlePtr> open;
    std::ranges::copy_if(*known, std::back_inserter(open), &Bundle::isOpen);
    return open;
}

void Bundle::Close(bool drop) {
    isOpen = false;
    LoadJobs::Drop(this);
    // The temporary pointer keeps this object alive through the erase, which may remove the last
    // other owner. No member may be used after it.
    if (drop) std::erase(*known, shared_from_this());
}

bool Bundle::FreeUnused() {
    bool freed = false;
    for (auto& [asset, entry] : entries) {
        // Broken assets get another try after this, even when nothing is freed.
        entry.isBroken = false;
        if (!entry.asset || entry.asset.IsHeld()) continue;
        entry.asset = {};
        freed = true;
    }
    return freed;
}

bool Bundle::FreeAllUnused() {
    bool freed = false;
    // The call stands before `freed`, or the short circuit would skip the remaining bundles after
    // the first success.
    for (const BundlePtr& bundle : *known) freed = bundle->FreeUnused() || freed;
    std::erase_if(*known, [](const BundlePtr& bundle) {
        const auto holds = [](const auto& entry) { return bool(entry.second.asset); };
        return !bundle->isOpen && !bundle->isPackaged && std::ranges::none_of(bundle->entries, holds);
    });
    return freed;
}

void Bundle::ForgetAll() { known->clear(); }

Bundle* Bundle::BeingRead() { return *beingRead; }

Asset Bundle::GetAny(std::string_view asset) {
    const auto found = entries.find(asset);
    if ((!isOpen && !isPackaged) || found == entries.end()) return {};
    Entry& entry = found->second;
    // A broken entry returns its empty asset at once, so its file is read and its error logged
    // only once until FreeUnused.
    if (entry.asset || entry.isBroken) return entry.asset;
    const std::string where = place + entry.file;
    // Reading one asset can ask another bundle for one, so the previous reader is remembered and
    // put back afterwards.
    Bundle* const before = std::exchange(*beingRead, this);
    try {
        entry.asset = entry.kind->read({*this, found->first, entry.file, where, read(entry.file)});
    } catch (const PlacedError& error) {
        Log::Error(error.what());
    } catch (const std::exception& error) {
        Log::Error(where + ": " + error.what());
    }
    *beingRead = before;
    // A reader that returns nothing without throwing counts as broken too.
    entry.isBroken = !entry.asset;
    return entry.asset;
}

std::vector<std::string> Bundle::Names() const {
    std::vector<std::string> names;
    for (const auto& [asset, entry] : entries) names.push_back(asset);
    return names;
}

std::string Bundle::FileOf(std::string_view asset) const {
    const auto found = entries.find(asset);
    return found == entries.end() ? "" : found->second.file;
}

bool Bundle::Gives(std::string_view asset, std::type_index form) const {
    const auto found = entries.find(asset);
    return found != entries.end() && found->second.kind->Gives(form);
}

}  // namespace engine
