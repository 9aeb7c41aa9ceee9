#include "content/download/DownloadTrigger.h"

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

/// Says whether the file has come and could be taken over.
static bool TakeOver(const HttpCall& answer, const std::string& key, FileList& files, double begun) {
    if (answer.State() != HttpState::Finished) {
        if (answer.State() != HttpState::Aborted) Log::Error("runError " + key + ": " + answer.Error());
        return false;
    }
    GameAnalyticManager::TrackingTimeDownloadFile(key, Clock::Real() - begun);
    return Fenced([&] { DownloadDefine::RemoveFileDownload(key, files); });
}

static Routine Reconnected() {
    const int before = PopupRequireInternet::reconnects;
    if (const auto scene = SceneDownloadData::Instance()) scene->ShowPopupRetry();
    co_await Until([before] { return PopupRequireInternet::reconnects != before; });
}

Routine DownloadList(FileList* files, Action onComplete, OnProgress onProgress) {
    float done = 0;
    while (!files->Empty()) {
        const auto [key, file] = *files->begin();
        const float all = done + static_cast<float>(files->Size());
        const double begun = Clock::Real();
        HttpCall answer = Fetch(file, [=](float share) { SafeCall(onProgress, (done + share) / all); });
        co_await answer;
        // A newer version may have been announced meanwhile.
        if (const FileConfigure* now = files->Find(key); !now || now->version != file.version) continue;
        if (!TakeOver(answer, key, *files, begun)) {
            if (DownloadDefine::IsRequired(key, file)) {
                co_await Reconnected();
                continue;
            }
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
        NotificationCenter::DefaultCenter().PostNotification(notice + key, args);
    };
    const double begun = Clock::Real();
    HttpCall answer = Fetch(file, [=](float share) {
        SafeCall(onProgress, share * 100);
        notify("navi", {share * 100});
    });
    co_await answer;
    FileList files;
    files.Set(key, file);
    if (TakeOver(answer, key, files, begun)) {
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
