#pragma once

#include <functional>
#include <string>

#include "data/tables/FileConfigure.h"
#include "engine/base/Static.h"
#include "engine/scene/Routine.h"

/// The downloads themselves, as routines for DownloadController. Callbacks may be left out.
///
/// A file counts once it has come whole, was unpacked if it is an archive, and its version is stored; until then the
/// old one stays and the file is due again at the next start.
namespace DownloadTrigger {

/// So many seconds may pass without a byte: the player may be waiting for it.
inline Static<int> patience{10};

using Action = std::function<void()>;
using OnProgress = std::function<void(float)>;

/// One file after the other; each leaves the list when it is done with. One that can't be fetched is left out, unless
/// the game needs it: then the player is asked for the internet.
/// Progress goes from 0 to 1.
Routine DownloadList(FileList* files, Action onComplete, OnProgress onProgress);

/// Progress goes from 0 to 100. Who shows the file elsewhere hears the notices "navi", "complete_navi" and "error_navi"
/// with the key behind it. Without the internet it fails inside the call.
Routine DownloadOneFile(std::string key, FileConfigure file, Action onComplete, OnProgress onProgress, Action onError);

}  // namespace DownloadTrigger
