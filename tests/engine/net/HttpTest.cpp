/*
 * Sends real requests to a local TestServer and checks state, status, body and error of the calls.
 * Send returns at once, and a call moves on while the app steps, so the tests wait with Await
 * instead of blocking. Its outcome can be polled, heard through OnDone or awaited in a routine.
 * Dropping, aborting or losing the owner of a call ends it early, and the later tests make sure
 * that nothing of it is heard afterwards.
 */
#include "net/Http.h"

#include <gtest/gtest.h>

#include <thread>

#include "base/Error.h"
#include "storage/Files.h"
#include "support/TestApp.h"
#include "support/TestServer.h"

using namespace engine;

namespace {

struct HttpTest : testing::Test {
    TestServer server;
    TestApp app;

    // Even a request that can't succeed, such as one with a bad address, must not be done right
    // after Send. Callers thus have time to attach OnDone before the outcome is told.
    HttpCall Answered(const HttpRequest& request) {
        HttpCall call = request.Send();
        EXPECT_FALSE(call.IsDone());
        app.Await([&] { return call.IsDone(); });
        return call;
    }
};

struct Asker : Component {
    std::string answer;
    // The address is taken by value, since a coroutine keeps its parameters across co_await, while
    // a reference might outlive the string. The call lives in the coroutine too and goes when that
    // is destroyed.
    Routine Ask(std::string url) {
        const HttpCall call = Http::Get(url).Send();
        co_await call;
        answer = call.Body();
    }
};

}  // namespace

TEST_F(HttpTest, GetsAnAnswer) {
    server.On("/news", {.body = "[1]", .headers = {{"Date", "Thu, 07 Mar 2024 10:00:00 GMT"}}});
    const HttpCall call =
        Answered(Http::Get(server.Url("/news?page=2")).Header("Accept", "application/json").Header("Empty", ""));
    EXPECT_EQ(call.State(), HttpState::Finished);
    EXPECT_EQ(call.Status(), 200);
    EXPECT_EQ(call.Body(), "[1]");
    EXPECT_EQ(call.Error(), "");
    // Names of headers are found in any case, here "Date" by "date". One that is absent reads as
    // an empty string, not as an error.
    EXPECT_EQ(call.Header("date"), "Thu, 07 Mar 2024 10:00:00 GMT");
    EXPECT_EQ(call.Header("Absent"), "");
    const TestServer::Request request = server.Requests().at(0);
    EXPECT_EQ(request.method + request.path, "GET/news?page=2");
    EXPECT_EQ(request.headers.at("accept"), "application/json");
    EXPECT_EQ(request.headers.at("empty"), "");
    // A line break in a value could smuggle in a second header, so it throws while the request is
    // built, before anything is sent.
    EXPECT_THROW(Http::Get("").Header("Name", "a\r\nOther: b"), Error);
}

TEST_F(HttpTest, PostsFormFieldsEncodedAndInOrder) {
    server.On("/form", {});
    EXPECT_EQ(Answered(Http::Post(server.Url("/form")).Field("b", "1 & 2=3").Field("a", "ü+").Field("c", "")).Status(),
              200);
    const TestServer::Request request = server.Requests().at(0);
    EXPECT_EQ(request.method, "POST");
    // Spaces become %20 rather than +, a real + becomes %2B, and ü is encoded as its two UTF-8
    // bytes. The empty field is kept as "c=".
    EXPECT_EQ(request.body, "b=1%20%26%202%3D3&a=%C3%BC%2B&c=");
    EXPECT_EQ(request.headers.at("content-type"), "application/x-www-form-urlencoded");
}

TEST_F(HttpTest, TellsWhatWentWrong) {
    server.On("/broken", {.status = 500, .body = "sorry"});
    server.On("/slow", {.body = "late", .delay = 3});
    // The server breaks off before the announced end. Nothing of the part that came is given out:
    // status 0 and an empty body.
    server.On("/cut", {.body = std::string(1000, 'x'), .cut = true});
    server.On("/large", {.body = std::string(1000, 'x')});
    // One byte more than 16 million, which is refused although the request sets no limit of its
    // own.
    server.On("/huge", {.body = std::string(16'000'001, 'x')});
    server.On("/moved", {.status = 302, .body = "elsewhere", .headers = {{"Location", "/large"}}});
    server.On("/circle", {.status = 302, .headers = {{"Location", "/circle"}}});
    // A redirect must not lead from the web to a local file. The same address asked for directly
    // fails as well.
    server.On("/local", {.status = 302, .headers = {{"Location", "file:///etc/passwd"}}});
    struct Case {
        HttpRequest request;
        HttpState state;
        int status;
        std::string body;
    };
    const auto get = [&](const char* path) { return Http::Get(server.Url(path)); };
    // Answers with 404 and 500 are errors but keep status and body, so the game can read the
    // reason. Where no usable answer came, the status is 0. A limit of 1000 lets exactly 1000
    // bytes pass and 999 doesn't. Nothing listens on port 1, which gives NotConnected and not
    // Error.
    const Case cases[] = {
        {get("/absent"), HttpState::Error, 404, "nothing here"},
        {get("/broken"), HttpState::Error, 500, "sorry"},
        {get("/slow").Timeout(0.05), HttpState::TimedOut, 0, ""},
        {get("/slow").Patience(1), HttpState::TimedOut, 0, ""},
        {get("/cut"), HttpState::Error, 0, ""},
        {get("/large").MaxBytes(999), HttpState::Error, 0, ""},
        {get("/large").MaxBytes(1000), HttpState::Finished, 200, std::string(1000, 'x')},
        {get("/huge"), HttpState::Error, 0, ""},
        {get("/moved"), HttpState::Finished, 200, std::string(1000, 'x')},
        {get("/circle"), HttpState::Error, 0, ""},
        {get("/local"), HttpState::Error, 0, ""},
        {Http::Get("file:///etc/passwd"), HttpState::Error, 0, ""},
        {Http::Get("http://127.0.0.1:1/"), HttpState::NotConnected, 0, ""},
        {Http::Get("nonsense:"), HttpState::Error, 0, ""},
    };
    int index = 0;
    for (const Case& each : cases) {
        const HttpCall call = Answered(each.request);
        EXPECT_EQ(call.State(), each.state) << index << ": " << call.Error();
        EXPECT_EQ(call.Status(), each.status) << index;
        EXPECT_EQ(call.Body(), each.body) << index;
        // The error text is empty exactly when the call has finished well.
        EXPECT_EQ(call.Error().empty(), each.state == HttpState::Finished) << index;
        ++index;
    }
}

TEST_F(HttpTest, WhatComesWhileTheGameStandsStillIsInTime) {
    server.On("/news", {.body = "[1]"});
    for (const HttpRequest& request :
         {Http::Get(server.Url("/news")).Timeout(1), Http::Get(server.Url("/news")).Patience(1)}) {
        // The app steps until the server has this request, so that the answer arrives during the
        // sleep that follows.
        const std::size_t before = server.Requests().size();
        const HttpCall call = request.Send();
        while (server.Requests().size() == before) app.Step();
        // Longer than both limits of 1 s. The answer came in time, only the game was not there to
        // take it, so this must not count as a timeout.
        std::this_thread::sleep_for(std::chrono::milliseconds(1200));
        app.Await([&] { return call.IsDone(); });
        EXPECT_EQ(call.Body(), "[1]") << call.Error();
    }
}

TEST_F(HttpTest, SavesOnlyWholeAnswersThatAreNotEmpty) {
    const std::string large(3'000'000, 'x');
    server.On("/large", {.body = large});
    server.On("/empty", {});
    server.On("/cut", {.body = large, .cut = true});
    // The folder "new" doesn't exist yet; saving has to make it.
    const auto file = app.folder / "new/file";
    for (const char* path : {"/empty", "/cut", "/absent"}) {
        const HttpCall call = Answered(Http::Get(server.Url(path)).SaveTo(file));
        // An empty answer is fine elsewhere with status 200, but is an error when it is to be
        // saved. The text of a 404 stays readable in the body and never becomes the file.
        EXPECT_EQ(call.State(), HttpState::Error) << path;
        EXPECT_FALSE(Files::Exists(file)) << path;
        EXPECT_EQ(call.Body(), call.Status() == 404 ? "nothing here" : "");
    }

    std::vector<std::uint64_t> progress;
    // The file takes the answer, so the body stays empty. Progress never goes back, ends at the
    // full size and knows the whole length from its first report.
    const HttpCall call =
        Answered(Http::Get(server.Url("/large")).SaveTo(file).OnProgress([&](auto received, auto all) {
            progress.push_back(received);
            EXPECT_EQ(all, large.size());
        }));
    EXPECT_EQ(call.State(), HttpState::Finished);
    EXPECT_EQ(call.Body(), "");
    EXPECT_EQ(Files::ReadText(file), large);
    EXPECT_TRUE(std::is_sorted(progress.begin(), progress.end()));
    EXPECT_EQ(progress.at(progress.size() - 1), large.size());
    // One file in the folder means that no temporary one is left beside it.
    EXPECT_EQ(Files::List(file.parent_path()).size(), 1u);

    // A folder can't be made where a file already is, so the call fails although the server
    // answers.
    EXPECT_EQ(Answered(Http::Get(server.Url("/large")).SaveTo(file / "below")).State(), HttpState::Error);
}

TEST_F(HttpTest, CallsRunSideBySideAndADroppedOneIsNeverHeardOfAgain) {
    server.On("/slow", {.body = "slow", .delay = 0.1});
    server.On("/fast", {.body = "fast"});
    std::vector<std::string> heard;
    const auto hear = [&](const HttpCall& call) { heard.push_back(call.Body()); };
    HttpCall slow = Http::Get(server.Url("/slow")).Send();
    slow.OnDone(hear);
    HttpCall dropped = Http::Get(server.Url("/fast")).SaveTo(app.folder / "file").Send();
    dropped.OnDone(hear);
    HttpCall fast = Http::Get(server.Url("/fast")).Send();
    fast.OnDone([&](const HttpCall& call) {
        hear(call);
        // This drops the very call that is being told, while its listener still runs. The body has
        // to survive until the listener returns.
        fast = Http::Get(server.Url("/fast")).Send();  // the answer stays readable while it is told
        EXPECT_EQ(call.Body(), "fast");
    });
    // Gives up the last hold on the call: its listener stays silent and its file is not written.
    dropped = {};
    app.Await([&] { return heard.size() == 2; });
    EXPECT_EQ(heard, (std::vector<std::string>{"fast", "slow"}));
    EXPECT_FALSE(Files::Exists(app.folder / "file"));

    // On a call that is already done, the listener is not run inside OnDone but in the next step.
    slow.OnDone(hear);
    EXPECT_EQ(heard.size(), 2u);
    app.Step();
    EXPECT_EQ(heard.size(), 3u);
    app.Await([&] { return fast.IsDone(); });
    // Aborting what is done changes nothing, and the answer stays.
    fast.Abort();
    EXPECT_EQ(fast.Body(), "fast");

    HttpCall aborted = Http::Get(server.Url("/fast")).Send();
    aborted.OnDone(hear);
    aborted.Abort();
    EXPECT_EQ(aborted.State(), HttpState::Aborted);
    // Time enough for the answer to come, if the aborted call were still running. Its listener is
    // not told of the abort either.
    app.Run(0.1);
    EXPECT_EQ(heard.size(), 3u);
    EXPECT_TRUE(HttpCall().IsDone());
}

TEST_F(HttpTest, ARoutineWaitsForItAndAbortsItWhenItEnds) {
    server.On("/slow", {.body = "slow", .delay = 0.02});
    const Ref<Asker> asker = SceneObject::Make("asker")->Add<Asker>();
    asker->Run(asker->Ask(server.Url("/slow")));
    app.Await([&] { return !asker->answer.empty(); });
    EXPECT_EQ(asker->answer, "slow");

    asker->answer.clear();
    const RoutineHandle handle = asker->Run(asker->Ask(server.Url("/slow")));
    // Counts the request of the first round too. Waiting for the second makes sure that the call
    // is under way when its owner goes.
    app.Await([&] { return server.Requests().size() == 2; });
    // Destroying the object ends its routine at once, and the call inside it with it. The run
    // afterwards outlasts the server's delay of 0.02 s, so a late answer would meet the destroyed
    // component here.
    asker->Owner().Destroy();
    EXPECT_TRUE(handle.IsDone());
    app.Run(0.1);
}
