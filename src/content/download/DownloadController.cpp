/*
 * Runs downloads as routines, for a whole list or a single file, and stores the version of what
 * has arrived. Both ways go through Fetch, wait for the answer, and then TakeOver, which has
 * RemoveFileDownload note the version and drop the entry. A failed file gets no version, so it
 * still counts as old.
 */
#include "content/download/DownloadController.h"

#include "content/download/DownloadDefine.h"
#include "engine/net/Http.h"

ENGINE_COMPONENT(DownloadController);

/// Counts as aborted when the file would lie where it mustn't.
static HttpCall Fetch(const FileConfigure& file) {
    HttpCall call;
    Fenced([&] { call = Http::Get(file.path_download).SaveTo(file.SavedPath()).Send(); });
    return call;
}

/// Whether the file that was asked for has come and could be taken over.
static bool TakeOver(const HttpCall& answer, const std::string& key, FileList& files) {
    return answer.State() == HttpState::Finished && Fenced([&] { DownloadDefine::RemoveFileDownload(key, files); });
}

void DownloadController::OnDownloadListFile(FileList& fileDownload, std::function<void()> onCompleteAll,
                                            std::function<void(float)> /*onProgress*/) {
    Run(DownloadList(&fileDownload, std::move(onCompleteAll)));
}

Routine DownloadController::DownloadList(FileList* files, std::function<void()> onCompleteAll) {
    while (!files->Empty()) {
        // Key and file are copies, because the entry is removed from the list while they are still
        // needed.
        const auto [key, file] = *files->begin();
        HttpCall answer = Fetch(file);
        co_await answer;
        // The entry goes in either case, otherwise a failing file would be fetched for ever. With
        // three files of which the second fails, the first and third get their versions and
        // onCompleteAll still runs once.
        if (!TakeOver(answer, key, *files)) files->Remove(key);
    }
    if (onCompleteAll) onCompleteAll();
}

void DownloadController::OnDownloadSingleFile(const std::string& nameKey, const FileConfigure& file,
                                              std::function<void()> onComplete,
                                              std::function<void(float)> /*onProgress*/,
                                              std::function<void()> onError) {
    // A private list of one, so that TakeOver serves both ways. It is moved into the routine,
    // which outlives this call.
    FileList files;
    files.Set(nameKey, file);
    Run(DownloadFile(nameKey, std::move(files), std::move(onComplete), std::move(onError)));
}

Routine DownloadController::DownloadFile(std::string key, FileList files, std::function<void()> onComplete,
                                         std::function<void()> onError) {
    const FileConfigure file = *files.Find(key);
    HttpCall answer = Fetch(file);
    co_await answer;
    // The version is stored before onComplete runs, so a callback that resets it has the last
    // word.
    const auto& done = TakeOver(answer, key, files) ? onComplete : onError;
    if (done) done();
}
