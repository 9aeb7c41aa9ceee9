/*
 * Keeps downloaded bundles under a name hashed from their address, so equal addresses share one
 * file and one download. `Fetch` gathers everyone who waits for that name in a table common to all
 * instances, and `Take` reads an object from the file once it is there.
 */
#include "liveops/event_popups/EventPopupFile.h"

#include "content/bundles/AssetBundleLoader.h"
#include "content/download/DownloadController.h"
#include "content/pictures/Md5Utils.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/Paths.h"
#include "engine/storage/Files.h"
#include "liveops/event_popups/EventPopupManager.h"

static constexpr const char* folder = EventPopupManager::EVENT_POPUP_SAVE_PATH;

EventPopupFile::EventPopupFile(const std::string& address) : url(address), name(Md5Utils::CreateMD5Hash(address)) {}

std::filesystem::path EventPopupFile::Path() const { return Paths::Persistent() / folder / name; }

bool EventPopupFile::Exists() const { return Files::Exists(Path()); }

/// Files by name, and who waits for them.
static Static<std::map<std::string, std::vector<std::function<void()>>>> onTheirWay;

void EventPopupFile::Fetch(const std::string& key, std::function<void()> onComplete) const {
    const auto& [file, isFirst] = onTheirWay->try_emplace(name);
    // Joins a download that already runs; only the first caller for a name goes on to start one.
    if (onComplete) file->second.push_back(std::move(onComplete));
    if (!isFirst) return;
    DownloadController::Instance()->OnDownloadSingleFile(
        key, {.name_file = name, .path_download = url, .save_path = folder},
        [fetched = name] {
            // The entry leaves the table before the callbacks run, so one of them may fetch the
            // same address again without disturbing this loop. After a failure the entry is erased
            // and its callbacks are never called.
            if (const auto asked = onTheirWay->extract(fetched))
                for (const auto& take : asked.mapped()) take();
        },
        {}, [failed = name] { onTheirWay->erase(failed); });
}

std::shared_ptr<const Template> EventPopupFile::Take(const std::string& object) const {
    if (!Exists()) return {};
    const BundlePtr bundle = Bundle::Open(Path());
    if (!bundle) {
        Files::Delete(Path());
        return {};
    }
    std::shared_ptr<const Template> found;
    // The callback writes to a local variable, so this relies on the loader calling it before it
    // returns.
    AssetBundleLoader::Instance()->LoadAssetBundleCustom(folder, name, object,
                                                         [&found](const auto& loaded) { found = loaded; });
    bundle->Close(false);
    return found;
}
