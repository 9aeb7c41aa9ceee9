/*
 * Takes a picture from its file or from the network and hands it on once it has been decoded.
 * LoadPicture tries the file and otherwise turns to DownloadPicture, which runs the coroutine on
 * the given component. Both ways pass through Decode, which applies the size limit for faces and
 * notes refused files in tooLarge; LoadPicture then gives up on those at once.
 */
#include "content/pictures/IOUtils.h"

#include <algorithm>
#include <set>

#include "engine/assets/Paths.h"
#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/draw/PictureFormat.h"
#include "engine/net/Http.h"
#include "engine/scene/Component.h"
#include "engine/time/Clock.h"
#include "framework/util/Pictures.h"
#include "framework/util/SafeCall.h"

namespace IOUtils {

Files::Path USER_PROFILE_AVATAR() { return Paths::Persistent() / "user_datas"; }

static Static<std::set<Files::Path>> tooLarge;  // each row with such a face would fetch it anew

/// Players say themselves where their faces are. A large one would hold up everybody who sees it.
static SpritePtr Decode(ByteView bytes, const Files::Path& file) {
    constexpr int largestFace = 512;  // pixels; the game asks for 256
    const auto format = DetectPicture(bytes);
    const bool isFace = file.parent_path() == USER_PROFILE_AVATAR();
    // Judged by the detected format, before the whole picture is decoded: 512 x 512 passes, 513 x
    // 100 doesn't.
    if (isFace && format && std::max(format->width, format->height) > largestFace) {
        Log::Error("A face is not used: it is too large");
        tooLarge->insert(file);
        return {};
    }
    return Utilities::BytesToSprite(bytes);
}

// The parameters are taken by value because the coroutine goes on after its caller has returned;
// references would dangle after the wait.
static Routine Download(std::string url, Files::Path file, OnSprite onLoaded) {
    const HttpCall call = Http::Get(url).MaxBytes(8'000'000).Send();
    co_await call;
    if (call.State() != HttpState::Finished) co_return;
    const ByteView bytes = AsBytes(call.Body());
    const SpritePtr sprite = Decode(bytes, file);
    // Leaving before the write keeps out of the cache whatever can't be decoded.
    if (!sprite) co_return;
    Fenced([&] { Files::WriteBytes(file, bytes); });  // a full disk is no reason not to show it
    Utilities::SafeCall(onLoaded, sprite);
}

void DownloadPicture(Component& runner, const std::string& url, const Files::Path& file, OnSprite onLoaded) {
    runner.Run(Download(url, file, std::move(onLoaded)));
}

void LoadPicture(Component& runner, const std::string& url, const Files::Path& file, OnSprite onLoaded) {
    if (tooLarge->contains(file)) return;
    if (Files::Exists(file)) {
        if (const SpritePtr sprite = Decode(Files::ReadBytes(file), file)) return Utilities::SafeCall(onLoaded, sprite);
        // A file that gives no picture is removed, so that it isn't tried again.
        Files::Delete(file);
    }
    DownloadPicture(runner, url, file, std::move(onLoaded));
}

void ClearCacheFiles(const Files::Path& folder) {
    constexpr double oldest = 4 * 24 * 60 * 60;
    if (!Files::Exists(folder)) return;
    // The first Error ends the pass; files not yet reached stay until the next call.
    try {
        for (const Files::Path& file : Files::List(folder))
            if (Clock::UtcNow() - Files::Modified(file) >= oldest) Files::Delete(file);
    } catch (const Error& error) {
        Log::Error(std::string("ClearCacheFiles : ") + error.what());
    }
}

}  // namespace IOUtils
