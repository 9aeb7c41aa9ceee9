/*
 * Describes the archives that players can fetch, and later makes them. AddManifest works on packs
 * in memory: it joins the versions of restaurants with what people wrote, adds the manifest and
 * tells the remote configuration where that is. BuildDownloads then zips the finished content and
 * copies the same manifest beside the archives. The two share no list of files, so both must form
 * the names alike: the key or the folder of the restaurant, and ".zip".
 */
#include "packer/Downloads.h"

#include "content/download/AssetBundleDefine.h"
#include "content/download/DownloadDefine.h"
#include "engine/base/Nearest.h"
#include "engine/base/Records.h"
#include "engine/crypto/Crypto.h"
#include "engine/storage/Files.h"
#include "packer/Content.h"
#include "packer/Faults.h"
#include "packer/Offers.h"
#include "packer/Pack.h"
#include "packer/PackVersions.h"
#include "packer/Source.h"
#include "services/LocalServer.h"
#include "simulation/restaurant/MorvikUtilities.h"

namespace packer {

namespace fs = std::filesystem;

namespace {

constexpr const char* OffersFile = "downloads.json";
constexpr const char* ManifestFile = "remote_configure.json";
constexpr const char* ManifestFolder = AssetBundleDefine::PATH_JSON_CONFIGURE;

using FilesByName = std::map<std::string, Bytes>;

// Names are relative to the folder, and the map sorts them, so their order doesn't depend on the
// file system.
FilesByName FilesIn(const fs::path& folder) {
    FilesByName files;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder))
        if (entry.is_regular_file()) files[fs::relative(entry.path(), folder)] = Files::ReadBytes(entry.path());
    return files;
}

/// An archive that players can fetch, with a part of the packaged content.
struct Download {
    std::string_view key;
    const char* folder;  ///< where it is unpacked, below that of the player
    FilesByName (*files)(const fs::path& content);
};

const Download downloads[]{
    {AssetBundleDefine::KEY_GAME_CONFIGURE, AssetBundleDefine::KEY_GAME_CONFIGURE,
     [](const fs::path& content) { return FilesIn(content / "FileConfigs"); }},
    {AssetBundleDefine::KEY_BUNDLE_UI, "RuntimeData/Downloaded",
     [](const fs::path& content) {
         // An archive within the archive: "common" is itself a zip, without an ending.
         return FilesByName{{"common", ToZip(FilesIn(content / "Android/common"))}};
     }},
};

// The keys are gathered in the order of the downloads, so the index found among them fits both.
// Throws for an unknown key.
const Download& Named(std::string_view key) {
    std::vector<std::string_view> keys;
    for (const Download& download : downloads) keys.push_back(download.key);
    return downloads[FindName(key, keys)];
}

// Sets no version; that comes from the offer.
FileConfigure Archive(const Download& download) {
    const std::string file = std::string(download.key) + ".zip";
    return {.name_file = file,
            .path_download = services::LocalServer::Url("/" + file),
            .save_path = download.folder,
            .is_zip = 1};
}

/// It is wanted once the restaurant is open: before, the player asks for it.
FileConfigure PackOf(const PackVersion& pack) {
    // The archive holds the restaurant's folder itself, so it is unpacked into the parent.
    const fs::path folder = MorvikUtilities::GetRestaurantFolderPath(pack.restaurant, false, true);
    const std::string file = folder.filename().string() + ".zip";
    return {.name_file = file,
            .path_download = services::LocalServer::Url("/" + file),
            .version = pack.version,
            .save_path = folder.parent_path(),
            .res = pack.restaurant,
            .is_zip = 1};
}

/// What people write of a download.
struct Offer {
    int version = 0, require_version = 0, res = 0;
    void Fields(FieldList& f) { f("version", version)("require_version", require_version)("res", res); }

    // Never lowers a version: a pack of version 3 with an offer that requires 5 becomes version 5,
    // while an offer of 2 leaves it at 3. A res of 0 keeps the restaurant that was there.
    void AddTo(FileConfigure& file) const {
        file.version = std::max({file.version, version, require_version});  // nobody waits for one that there isn't
        file.require_version = require_version;
        if (res > 0) file.res = res;
    }
};

bool IsOfRestaurant(const std::string& key) { return key.starts_with(AssetBundleDefine::NAME_BUNDLE_RESTAURANT); }

/// By their keys. Throws when one of them makes no sense.
std::vector<std::pair<std::string, Offer>> ReadOffers(const std::string& source) {
    std::vector<std::pair<std::string, Offer>> offers;
    const JsonValue all = ParseWrittenJson(source);
    for (const auto& [key, value] : all.Members()) {
        // Called only for its exception. Whether a restaurant exists can't be told here, as that
        // takes the versions; AddManifest looks at it.
        if (!IsOfRestaurant(key)) Named(key);
        FromJson(value, offers.emplace_back(key, Offer()).second, Strict);
    }
    return offers;
}

}  // namespace

// Adds nothing to the pack. It reads the offers early, so that a bad one is reported as a fault of
// its source.
void CheckOffers(const Source& source, Pack&) { ReadOffers(source.Text()); }

FileList AddManifest(const Sources& sources, const std::vector<PackVersion>& versions, Pack& out, Faults& faults) {
    FileList packs, files;
    for (const PackVersion& pack : versions)
        packs.Set(AssetBundleDefine::KeyOfRestaurant(pack.restaurant), PackOf(pack));
    const auto source = sources.find(OffersFile);
    // Without written offers there is no manifest, and the remote configuration stays as it is.
    if (source == sources.end()) return packs;
    for (const auto& [key, offer] : ReadOffers(source->second)) {
        const FileConfigure* pack = packs.Find(key);
        // Version 0 marks a restaurant that comes with the game.
        if (IsOfRestaurant(key) && (!pack || pack->version == 0)) {
            faults.Add(OffersFile, key, "players download no such restaurant");
            continue;
        }
        // The offer changes a copy, which is then set in the list it came from. For restaurants
        // this is the returned list, so callers see the offered version too.
        FileConfigure file = pack ? *pack : Archive(Named(key));
        offer.AddTo(file);
        (pack ? packs : files).Set(key, file);
    }
    for (const auto& [key, pack] : packs)
        if (pack.version > 0) files.Set(key, pack);

    const std::string path = fs::path(ManifestFolder) / ManifestFile, manifest = ToJson(files);
    out.Add(fs::path(path).replace_extension(), "text", path, manifest);
    const auto configuration = out.files.find("services/remote-config.json");
    if (configuration == out.files.end()) return packs;
    // Another manifest has another version, and so is fetched.
    const int version = std::stoi(Md5Hex(AsBytes(manifest)).substr(0, 7), nullptr, 16);
    // The version above takes seven hex digits, at most 268435455, which fits an int. With eight,
    // stoi could throw.
    FileList location;
    location.Set(DownloadDefine::Remote_Key,
                 {.name_file = ManifestFile,
                  .path_download = services::LocalServer::Url("/" + std::string(ManifestFile)),
                  .version = version,
                  .save_path = ManifestFolder});
    // The file was already made by its own source, so it is taken apart, given one more value and
    // written back in place.
    JsonValue values = ParseJson(AsText(configuration->second));
    values.Set("PN_configure_db_ver_android_LIVE", ToJson(location));
    const std::string text = ToText(values);
    configuration->second.assign(text.begin(), text.end());
    return packs;
}

/// Cooks of all kinds, as the photos of the people in the local social network.
static void CopyFaces(const ContentPlaces& places) {
    int number = 0;
    // Beginning and end are tested apart, which lets through whatever stands between them, such as
    // a skin tone. Only matches are counted, so the photos are numbered from 0 without gaps.
    for (const fs::path& picture : Files::List(places.modules / "@lobehub/fluent-emoji-3d/assets")) {
        const std::string name = picture.stem();
        if ((name.starts_with("1f468") || name.starts_with("1f469")) && name.ends_with("-200d-1f373"))
            Files::Copy(picture, places.Downloads() / "faces" / (std::to_string(number++) + ".webp"));
    }
}

void BuildDownloads(const ContentPlaces& places) {
    const fs::path& content = places.content;
    const fs::path folder = places.Downloads();
    const fs::path manifest = folder / ManifestFile;
    // The manifest stands for the whole folder: if it is no older than the index of the content,
    // nothing is made.
    if (Files::Exists(manifest) && fs::last_write_time(manifest) >= fs::last_write_time(content / "index.json")) return;
    for (const Download& download : downloads)
        Files::WriteBytes(folder / (std::string(download.key) + ".zip"), ToZip(download.files(content)));
    CopyFaces(places);
    const fs::path offers = places.Packs() / OffersFolder;
    if (Files::Exists(offers))
        for (const fs::path& file : Files::List(offers)) Files::Copy(file, folder / OffersFolder / file.filename());
    const fs::path restaurants = places.Packs() / RestaurantPacks;
    std::map<std::string, FilesByName> packs;  // by the folder that each is unpacked to
    // Groups by the first folder but keeps the whole path: "7-x/a.json" goes into "7-x.zip" still
    // as "7-x/a.json". That fits PackOf, which unpacks into the parent.
    if (Files::Exists(restaurants))
        for (auto& [file, bytes] : FilesIn(restaurants)) packs[*fs::path(file).begin()][file] = std::move(bytes);
    for (const auto& [name, files] : packs) Files::WriteBytes(folder / (name + ".zip"), ToZip(files));
    // Comes last, so that after an interrupted run the manifest is still missing or old and the
    // next run starts again.
    Files::Copy(content / ManifestFolder / ManifestFile, manifest);
}

}  // namespace packer
