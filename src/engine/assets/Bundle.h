#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "assets/Asset.h"
#include "assets/AssetLoad.h"
#include "base/Bytes.h"

namespace engine {

struct AssetKind;
class Bundle;
using BundlePtr = std::shared_ptr<Bundle>;

/// Assets by name, from a zip file or a folder with an "index.json".
///
/// An asset is read when it is first asked for and is one shared object from then on. Whoever holds it keeps it, also
/// after the bundle is closed. What is missing, broken or of another kind gives none; what is broken is logged.
class Bundle final : public std::enable_shared_from_this<Bundle> {
public:
    /// None, and a log entry, when there is no sound bundle. One that is open already is the same object.
    static BundlePtr Open(const std::filesystem::path& path);
    static BundlePtr FromBytes(Bytes bytes);
    /// The same object as `Open` gives, for packaged content: it isn't listed as open, and closing it leaves it
    /// readable. Throws when there is no sound bundle.
    static BundlePtr OpenPackaged(const std::filesystem::path& path);
    /// Takes an address as well as a path.
    static AssetLoad<Bundle> OpenAsync(std::string address, AssetLoad<Bundle>::Done done = {});
    static std::vector<BundlePtr> AllOpen();

    template <class T>
    std::shared_ptr<const T> Get(std::string_view asset) {
        return Gives(asset, typeid(T)) ? GetAny(asset).template As<T>() : nullptr;
    }
    Asset GetAny(std::string_view asset);
    template <class T>
    std::vector<std::shared_ptr<const T>> All() {
        std::vector<std::shared_ptr<const T>> all;
        for (const std::string& asset : Names())
            if (auto found = Get<T>(asset)) all.push_back(std::move(found));
        return all;
    }
    std::vector<std::string> Names() const;
    template <class T>
    AssetLoad<const T> GetAsync(std::string asset, typename AssetLoad<const T>::Done done = {}) {
        return {this, [bundle = shared_from_this(), asset = std::move(asset)] { return bundle->Get<T>(asset); },
                std::move(done)};
    }
    /// With `drop` the assets are forgotten, and a bundle opened again reads them anew.
    void Close(bool drop);

    /// Opens it for the caller alone. Throws when it is no bundle.
    explicit Bundle(const std::filesystem::path& path);
    explicit Bundle(Bytes bytes);
    /// The one that reads an asset at this moment; none when there is none.
    static Bundle* BeingRead();

    const std::string& Name() const { return name; }
    /// A file of the bundle. Throws when there is none.
    Bytes Read(const std::string& file) const { return read(file); }
    /// The file of an asset as it is, empty when there is no such asset.
    std::string FileOf(std::string_view asset) const;
    /// When and how large its file was.
    using Stamp = std::pair<std::filesystem::file_time_type, std::uintmax_t>;

    /// Forgets the assets that nobody else holds; says whether there were any.
    bool FreeUnused();
    // The same for all bundles but those opened for one caller; and when the App ends, all at once
    static bool FreeAllUnused();
    static void ForgetAll();

private:
    struct Entry {
        const AssetKind* kind;
        std::string file;
        Asset asset;
        bool isBroken = false;  ///< it isn't read again before the next scene
    };

    static BundlePtr FindKnown(const std::filesystem::path& path);
    bool Gives(std::string_view asset, std::type_index form) const;
    void ReadIndex();

    std::string name;
    std::string place;  ///< stands before a file in messages; nothing in a folder
    Stamp stamp;
    std::function<Bytes(const std::string& file)> read;
    std::map<std::string, Entry, std::less<>> entries;
    bool isOpen = true;
    bool isPackaged = false;
};

}  // namespace engine
