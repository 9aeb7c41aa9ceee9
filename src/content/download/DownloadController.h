#pragma once

#include "content/download/DownloadTrigger.h"
#include "engine/scene/Singleton.h"

/// Brings the game from its first picture to the map: fetches what is new, loads tables and screens, and starts the
/// other services. Whatever goes wrong on the way, the game goes on.
///
/// It also runs all later downloads, which outlive the scene that asked for them. The way to the map calls upon every
/// room, so it is written in app/GameStart.cpp.
class DownloadController final : public SingletonPersistent<DownloadController> {
public:
    using Action = DownloadTrigger::Action;
    using OnProgress = DownloadTrigger::OnProgress;

    /// The list must live as long as the game. What is added to it meanwhile comes last.
    void OnDownloadListFile(FileList& files, Action onCompleteAll, OnProgress onProgress = {}) {
        Run(DownloadTrigger::DownloadList(&files, std::move(onCompleteAll), std::move(onProgress)));
    }
    void OnDownloadSingleFile(const std::string& nameKey, const FileConfigure& file, Action onComplete,
                              OnProgress onProgress, Action onError) {
        Run(DownloadTrigger::DownloadOneFile(nameKey, file, std::move(onComplete), std::move(onProgress),
                                             std::move(onError)));
    }

    /// The go signal: the remote configuration is there, or nobody waits for it any longer.
    void OnCheckToStartGame();
    /// Brings the content up to date and goes on to the map.
    void OnCheckDownloadResource();
    /// The end of the start: the map, the first level, or the question which save to keep.
    void EnterGame();
    /// Lets the next scene in before the bar is full.
    void OnClickButtonPlay();

    void OnStart() override;

private:
    Routine UnpackCustomers();
    Routine StartGame();
    Routine UpdateContent();
    Routine UpdateContentOnMap();
    Routine DownloadShown(FileList* files);
    void ReadDataConfigure();
    void CheckVersion();
};
