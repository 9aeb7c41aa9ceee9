#include "framework/util/Downloads.h"

#include "engine/base/Text.h"
#include "engine/net/Http.h"
#include "framework/util/SafeCall.h"

namespace Korvane::Utilities {

Routine DownloadFile_CRT(std::string url, std::function<void(const HttpCall&)> successCallback,
                         std::function<void(const std::string& error)> failCallback) {
    const HttpCall call = Http::Get(url).Send();
    co_await call;
    if (call.State() == HttpState::Finished)
        SafeCall(successCallback, call);
    else
        SafeCall(failCallback, call.Error());
}

/// Gives `onDone` what `decode` makes of the answer.
template <class Made>
static Routine Download(std::string url, std::function<void(Made)> onDone, std::function<Made(ByteView)> decode) {
    return DownloadFile_CRT(
        std::move(url), [=](const HttpCall& call) { SafeCall(onDone, decode(AsBytes(call.Body()))); },
        [=](const std::string&) { SafeCall(onDone, nullptr); });
}

Routine DownloadAudioClip_CRT(std::string url, std::function<void(AudioClipPtr)> onDone) {
    return Download<AudioClipPtr>(url, std::move(onDone), [url](ByteView bytes) {
        return AudioClip::FromBytes(url, Bytes(bytes.begin(), bytes.end()));
    });
}

Routine DownloadTextureCoroutine(std::string url, std::function<void(TexturePtr)> callback) {
    return Download<TexturePtr>(std::move(url), std::move(callback), BytesToTexture2D);
}

bool IsDownloadFailFailBecauseOf404(const std::string& error) {
    return Replace(error, "(?i)exist|404|not found", "") != error;
}

}  // namespace Korvane::Utilities
