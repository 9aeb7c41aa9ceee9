/*
 * Fetches files, unpacks them on another thread and records their versions, all in routines that
 * wait without blocking the game. DownloadList works through a shared list, and DownloadOneFile
 * takes a single file and also posts notices. Both call Fetch, then TakeOver, and store the
 * version only when that reports success. Unpacking is chained through one shared future, so that
 * two archives are never unpacked at once.
 */
#include "content/download/DownloadTrigger.h"

#include <chrono>
#include <future>

#include "content/download/DownloadDefine.h"
#include "content/download/DownloadFolder.h"
#include "content/download/SceneDownloadData.h"
#include "engine/net/Http.h"
#include "engine/time/Clock.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/core/InternetManager.h"
#include "framework/core/NotificationCenter.h"
#include "framework/util/SafeCall.h"

namespace DownloadTrigger {

using Korvane::Utilities::SafeCall;

/// Counts as aborted when there is no internet, or the file would lie where it mustn't. `onShare` gets the share of the
/// file that has come.
static HttpCall Fetch(const FileConfigure& file, const OnProgress& onShare) {
    HttpCall call;
    if (!InternetManager::HasInternet()) return call;
    const auto progress = [onShare](std::uint64_t received, std::uint64_t all) {
        // Without a known total there is no share to tell, and the division by zero is avoided.
        if (all > 0) onShare(static_cast<float>(received) / static_cast<float>(all));
    };
    Fenced([&] {
        call = Http::Get(file.path_download)
                   .Patience(*patience)
                   .MaxBytes(DownloadFolder::For(file).maxBytes)
                   .SaveTo(DownloadFolder::PathOf(file))
                   .OnProgress(progress)
                   .Send();
    });
    return call;
}

static Static<std::shared_future<void>> unpacking;  // one after the other, as they share folders

/// Tells whether the file has come and could be unpacked. That takes longer than a frame.
static Routine TakeOver(const HttpCall* answer, std::string key, FileConfigure file, double begun, bool* isTaken) {
    // The pointers lead to locals of the waiting routine, which stay alive while it is suspended
    // here. Leaving early keeps *isTaken false.
    if (answer->State() != HttpState::Finished) {
        if (answer->State() != HttpState::Aborted) Log::Error("runError " + key + ": " + answer->Error());
        co_return;
    }
    GameAnalyticManager::TrackingTimeDownloadFile(key, Clock::Real() - begun);
    const auto unpack = [file, before = *unpacking] {
        // wait() doesn't rethrow, so an earlier archive that failed doesn't fail this one.
        if (before.valid()) before.wait();
        DownloadDefine::Unpack(file);
    };
    const std::shared_future<void> own = std::async(std::launch::async, unpack).share();
    // The next file to arrive waits for this one. This runs before the first suspension, so no
    // other routine can slip in between.
    unpacking = own;
    const std::function<bool()> isDone = [own] {
        return own.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    };
    // Asked again and again without waiting, so the game goes on. The get() afterwards rethrows
    // what Unpack threw, and the file then counts as not taken.
    co_await Until(isDone);
    *isTaken = Fenced([&] { own.get(); });
}

static Routine Reconnected() {
    // Read before the popup is shown, so that no reconnection is missed.
    const int before = PopupRequireInternet::reconnects;
    if (const auto scene = SceneDownloadData::Instance()) scene->ShowPopupRetry();
    co_await Until([before] { return PopupRequireInternet::reconnects != before; });
}

Routine DownloadList(FileList* files, Action onComplete, OnProgress onProgress) {
    float done = 0;
    while (!files->Empty()) {
        const auto [key, file] = *files->begin();
        // Counted anew for each file, as the list may grow. With one file done and three left,
        // half of the next one gives (1 + 0.5) / 4 = 0.375.
        const float all = done + static_cast<float>(files->Size());
        const double begun = Clock::Real();
        HttpCall answer = Fetch(file, [=](float share) { SafeCall(onProgress, (done + share) / all); });
        co_await answer;
        bool isTaken = false;
        co_await TakeOver(&answer, key, file, begun, &isTaken);
        // A newer version may have been announced meanwhile.
        if (const FileConfigure* now = files->Find(key); !now || now->version != file.version) continue;
        if (isTaken) {
            // The check above matters here: RemoveFileDownload stores the version on the list,
            // which must be the one that was fetched.
            DownloadDefine::RemoveFileDownload(key, *files);
        } else if (DownloadDefine::IsRequired(key, file)) {
            // The entry stays on the list and isn't counted as done, so the next round tries
            // again.
            co_await Reconnected();
            continue;
        } else {
            // No version is stored, so IsNeedDownload will find the file due again.
            files->Remove(key);
        }
        ++done;
    }
    SafeCall(onComplete);
}

Routine DownloadOneFile(std::string key, FileConfigure file, Action onComplete, OnProgress onProgress, Action onError) {
    if (!InternetManager::HasInternet()) {
        SafeCall(onError);
        co_return;
    }
    const auto notify = [key](const char* notice, const NotificationCenter::Arguments& args = {}) {
        // The key follows the notice directly: "navi" for "BundleRes3" is heard as
        // "naviBundleRes3".
        NotificationCenter::DefaultCenter().PostNotification(notice + key, args);
    };
    const double begun = Clock::Real();
    HttpCall answer = Fetch(file, [=](float share) {
        SafeCall(onProgress, share * 100);
        notify("navi", {share * 100});
    });
    co_await answer;
    bool isTaken = false;
    co_await TakeOver(&answer, key, file, begun, &isTaken);
    if (isTaken) {
        // Stored before onComplete, since reading a damaged manifest there sets its version back
        // to 0, and that must last.
        DownloadDefine::SetKeyDownloadFile(key, file.version);
        // Fenced, so that a callback that throws doesn't keep the closing notice from those who
        // show the download.
        Fenced([&] { SafeCall(onComplete); });
        co_await EndOfFrame();
        notify("complete_navi");
    } else {
        Log::Info("PushNotiError error_navi" + key);
        notify("error_navi");
        SafeCall(onError);
    }
}

}  // namespace DownloadTrigger
