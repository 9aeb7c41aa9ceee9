/*
 * Runs the download routines against a small local server and checks that each callback is called
 * once, with a result or without one. Every answer becomes a word in one string, and the downloads
 * run strictly one after another, so the final string shows the count and the order together. A
 * second test sorts error messages into "not there" and other failures.
 */
#include "framework/util/Downloads.h"

#include <gtest/gtest.h>

#include "engine/net/Http.h"
#include "support/TestApp.h"
#include "support/TestServer.h"

using namespace Korvane::Utilities;

namespace {
// Has nothing of its own; it is there because a routine needs a component to run on.
struct Runner : Component {};
}  // namespace

TEST(Downloads, AnswerOnceWhetherTheyFailOrNot) {
    TestApp app;
    TestServer server;
    server.On("/pixel.png", {.body = std::string(AsText(Texture::Solid({})->ToPng()))});
    const auto runner = SceneObject::Make("runner")->Add<Runner>();
    std::string answers;
    const auto note = [&answers](const char* answer) { answers += std::string(answer) + " "; };
    const auto await = [&](Routine routine) {
        const RoutineHandle running = runner->Run(std::move(routine));
        // Keeps the app going until the routine has ended, so no two downloads overlap and the
        // captured references stay valid.
        app.Await([&] { return running.IsDone(); });
    };
    const auto texture = [&](const TexturePtr& tex) { note(tex ? "texture" : "none"); };
    const auto clip = [&](const AudioClipPtr& sound) { note(sound ? "clip" : "silence"); };

    await(DownloadTextureCoroutine(server.Url("/pixel.png"), texture));
    // The server knows only /pixel.png. A failed texture or sound still calls its callback, with
    // an empty pointer.
    await(DownloadTextureCoroutine(server.Url("/gone.png"), texture));
    await(DownloadAudioClip_CRT(server.Url("/gone.mp3"), clip));
    // Files have two callbacks, one for the finished call and one for the error. Either may be
    // left empty.
    await(DownloadFile_CRT(server.Url("/pixel.png"),
                           [&](const HttpCall& call) { note(call.Status() == 200 ? "file" : "?"); }, {}));
    await(DownloadFile_CRT(server.Url("/gone"), {},
                           [&](const std::string& error) { note(error.empty() ? "?" : "error"); }));
    // Fails with nobody to tell. It has to end quietly, so six downloads give five words.
    await(DownloadFile_CRT(server.Url("/gone"), {}, {}));
    EXPECT_EQ(answers, "texture none silence file error ");
}

TEST(Downloads, TellWhatIsNotThereFromOtherFailures) {
    // Only the text of the message is judged, so several wordings of the same failure have to be
    // recognised.
    for (const char* missing : {"File does not exist", "HTTP 404", "Not Found"})
        EXPECT_TRUE(IsDownloadFailFailBecauseOf404(missing)) << missing;
    for (const char* other : {"", "Timeout was reached"}) EXPECT_FALSE(IsDownloadFailFailBecauseOf404(other)) << other;
}
