#pragma once

#include <functional>
#include <string>

#include "content/download/FileConfigure.h"
#include "framework/core/Singleton.h"

/// Fetches content. Downloads go on while scenes change; any callback may be left out.
class DownloadController final : public SingletonPersistent<DownloadController> {
public:
    /// One file after the other. Each leaves the list when it is done with, so files added meanwhile come last; the
    /// list must live as long as the game. What can't be fetched is left for the next start.
    void OnDownloadListFile(FileList& fileDownload, std::function<void()> onCompleteAll,
                            std::function<void(float)> onProgress = {});
    void OnDownloadSingleFile(const std::string& nameKey, const FileConfigure& file, std::function<void()> onComplete,
                              std::function<void(float)> onProgress, std::function<void()> onError);

private:
    Routine DownloadList(FileList* files, std::function<void()> onCompleteAll);
    Routine DownloadFile(std::string key, FileList files, std::function<void()> onComplete,
                         std::function<void()> onError);
};
