/*
 * Runs the download controller against a local test server and checks what lies on disk, which
 * version is recorded and what the callbacks or notices told. A test first gives the server its
 * answers, then starts a list or a single file, then lets frames pass until the completion
 * callback has come. The fixture forces the network state, so that no result depends on the
 * machine's own connection. A list completes even when files in it fail, which is why the tests
 * look at versions, files and logged errors and not only at completion.
 */
#include <gtest/gtest.h>

#include "content/download/DownloadController.h"
#include "content/download/DownloadDefine.h"
#include "content/download/SceneDownloadData.h"
#include "data/stores/DataManager.h"
#include "engine/net/Reachability.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Files.h"
#include "engine/ui/Canvas.h"
#include "framework/core/NotificationCenter.h"
#include "support/GameApp.h"
#include "support/TestServer.h"
#include "support/TestZip.h"

namespace {

using Lines = std::vector<std::string>;

// The order of the members matters: the controller is added to the running game while the members
// are built, so the game has to be declared before it.
struct DownloadTest : testing::Test {
    GameApp t;
    TestServer server;
    DownloadController& controller = *GameApp::Add<DownloadController>();
    FileList list;
    int completions = 0;

    // A test starts online; one that needs another state forces it later.
    DownloadTest() {
        Reachability::Force(NetworkState::Verified);
        MakeScene();
    }
    /// The part of the first scene that asks for the internet.
    static void MakeScene() {
        const auto scene = SceneObject::Make("canvas");
        scene->Add<Canvas>();
        const auto popup = SceneObject::Make("popInternet", scene);
        SceneObject::Make("btnRetry", popup)->Add<Button>();
        // Hidden from the start, so that IsAsking is false until the controller shows the popup.
        popup->SetActive(false);
        popup->Add<PopupRequireInternet>();
        scene->Add<SceneDownloadData>();
    }
    // Counts on the lookup passing over inactive objects: the popup exists from MakeScene on, so
    // finding it means that it is shown.
    bool IsAsking() const { return bool(Scenes::FindObject("popInternet")); }

    // The save path is relative to the data folder: "a" ends up as data/RuntimeData/Downloaded/a,
    // which is where Saved reads it.
    FileConfigure File(const std::string& name, int version = 202360005) const {
        return {.name_file = name,
                .path_download = server.Url("/" + name),
                .version = version,
                .save_path = "RuntimeData/Downloaded"};
    }
    // Counts one completion for each list, whether its files came or failed. The list goes in by
    // reference, so it has to live until then.
    void Start(FileList& files) {
        controller.OnDownloadListFile(files, [this] { ++completions; });
    }
    // The wait ends as soon as the count is right. The extra 0.1 seconds give a surplus callback
    // time to arrive, and the second comparison would then catch it.
    void FinishAll(int lists = 1) {
        t.Await([&] { return completions == lists; });
        t.Run(0.1);
        EXPECT_EQ(completions, lists);
    }
    std::string Saved(const std::string& name) const {
        return Files::ReadText(t.folder / "data/RuntimeData/Downloaded" / name);
    }
};

// WriteZip needs a path while the server needs a body, so the archive goes through a temporary
// folder and comes back as its bytes.
std::string Zip(const std::vector<ZipMember>& members) {
    const TestFolder folder;
    WriteZip(folder / "a.zip", members);
    return Files::ReadText(folder / "a.zip");
}

}  // namespace

// The server has no answer for "b", the middle one of three, so the list has to get past a
// failure. Version 0 means that nothing is recorded.
TEST_F(DownloadTest, AFileThatCantBeFetchedIsLeftForTheNextStart) {
    server.On("/a", {.body = "first"});
    server.On("/c", {.body = "third"});
    for (const char* name : {"a", "b", "c"}) list.Set(name, File(name));
    std::vector<float> shares;
    controller.OnDownloadListFile(
        list, [&] { ++completions; }, [&](float share) { shares.push_back(share); });
    FinishAll();
    // Progress may not fall, and a failed file counts as dealt with: the last share is 1 although
    // "b" never came.
    EXPECT_TRUE(std::ranges::is_sorted(shares));
    EXPECT_FLOAT_EQ(shares.back(), 1);
    EXPECT_EQ(Saved("a") + Saved("c"), "firstthird");
    EXPECT_EQ(DownloadDefine::GetDownloadedVersion("a"), 202360005);
    EXPECT_EQ(DownloadDefine::GetDownloadedVersion("b"), 0);
    EXPECT_EQ(DownloadDefine::GetDownloadedVersion("c"), 202360005);
    EXPECT_EQ(t.TakeErrors().size(), 1u);
}

// The cases share the key "pack" and the content of an earlier download. Each has to end with
// version 0, the old content unharmed and no file left over.
TEST_F(DownloadTest, BadContentIsNeitherRecordedNorKept) {
    const std::string good = Zip({{"pack/new", std::string(5000, 'x')}});
    const struct {
        const char* what;
        TestServer::Answer answer;
        const char* folder = "RuntimeData/Downloaded";
    } cases[] = {
        {"a page that says so", {.status = 404, .body = "not found"}},
        {"nothing", {}},
        {"a broken connection", {.body = good, .cut = true}},
        {"half an archive", {.body = good.substr(0, good.size() / 2)}},
        {"a path out of the folder", {.body = Zip({{"pack/new", "new"}, {"../../out", "out"}})}},
        {"a folder outside", {.body = good}, "../.."},
    };
    // This lies in the folder that the archive's own "pack/new" belongs to, so it would be lost if
    // that folder were cleared before the new content proved good.
    const auto old = t.folder / "data/RuntimeData/Downloaded/pack/old";
    Files::WriteText(old, "old");
    for (const auto& [what, answer, folder] : cases) {
        server.On("/pack.zip", answer);
        FileConfigure pack = File("pack.zip");
        pack.is_zip = 1, pack.save_path = folder;
        list.Set("pack", pack);
        // Back to zero for each case, since FinishAll compares with exactly one completion.
        completions = 0;
        Start(list);
        FinishAll();
        EXPECT_EQ(DownloadDefine::GetDownloadedVersion("pack"), 0) << what;
        EXPECT_EQ(Files::ReadText(old), "old") << what;
        // List gives the files directly in a folder and no subfolders: "pack" is there and the
        // count is still 0. A forgotten archive or partial file would show.
        EXPECT_EQ(Files::List(t.folder / "data/RuntimeData/Downloaded").size(), 0u) << what;
        // The parent of the data folder is looked at too, as two cases try to climb upwards.
        EXPECT_EQ(Files::List(t.folder.path).size(), 0u) << what;
        EXPECT_FALSE(t.TakeErrors().empty()) << what;
    }
}

// The first two cases name the same target, since "GameConfigure/.." leads back to the data
// folder; comparing the paths as plain text would miss the second. The third is refused for what
// it unpacks to, 60,000,000 bytes, and not for the size of what is sent.
TEST_F(DownloadTest, NothingReplacesTheSaveOrFillsTheDisk) {
    const struct {
        const char* what;
        FileConfigure file;
        std::string answer;
    } cases[] = {
        {"a file in place of the save", {.name_file = "settings.db"}, "empty"},
        {"the same in disguise", {.name_file = "settings.db", .save_path = "GameConfigure/.."}, "empty"},
        {"tables that grow a hundredfold",
         {.name_file = "tables.zip", .save_path = "GameConfigure", .is_zip = 1},
         Zip({{"table_map.json", std::string(60'000'000, ' ')}})},
    };
    for (const auto& [what, file, answer] : cases) {
        server.On("/file", {.body = answer});
        // The cases are const and hold only what differs, so the address and the version go into a
        // copy.
        FileConfigure named = file;
        named.path_download = server.Url("/file"), named.version = 202360005;
        list.Set("file", named);
        completions = 0;
        Start(list);
        FinishAll();
        EXPECT_EQ(t.TakeErrors().size(), 1u) << what;
        EXPECT_EQ(DownloadDefine::GetDownloadedVersion("file"), 0) << what;
    }
    EXPECT_NE(Files::ReadText(t.folder / "data/settings.db"), "empty");
    // The refused tables leave nothing behind, not even a part.
    EXPECT_TRUE(Files::List(t.folder / "data/GameConfigure").empty());
}

// Two lists wait at the same time and share one popup; a single tap once the network is back lets
// both finish.
TEST_F(DownloadTest, WhatTheGameNeedsWaitsForTheInternet) {
    for (const char* name : {"a", "b", "c"}) server.On(std::string("/") + name, {.body = name});
    Reachability::Force(NetworkState::Offline);
    FileList other;
    for (FileList* files : {&list, &other}) {
        const std::string name = files == &list ? "a" : "b";
        FileConfigure needed = File(name);
        // File sets no required version. With one, the file counts as needed and its list waits
        // for the internet.
        needed.require_version = 202360001;
        files->Set(name, needed);
        Start(*files);
    }
    // Added after the list was started, and still fetched with it: "c" is among the saved files at
    // the end.
    list.Set("c", File("c"));
    t.Step();
    ASSERT_TRUE(IsAsking());
    // A retry while offline hides the popup at first. It is still away after 0.9 seconds and back
    // after 1.1, so the next try comes about a second later.
    t.Tap("btnRetry");
    EXPECT_FALSE(IsAsking());
    t.Run(0.9);
    EXPECT_FALSE(IsAsking());
    t.Run(0.2);
    ASSERT_TRUE(IsAsking());

    Reachability::Force(NetworkState::Verified);
    t.Tap("btnRetry");
    FinishAll(2);
    EXPECT_FALSE(IsAsking());
    EXPECT_EQ(Saved("a") + Saved("b") + Saved("c"), "abc");
    t.TakeErrors();
}

TEST_F(DownloadTest, ASingleFileTellsHowItGoes) {
    Lines heard;
    // The text is captured by value because it is a parameter of the outer lambda, which has
    // returned by the time the inner one runs.
    const auto hear = [&](const char* what) { return [&heard, what] { heard.push_back(what); }; };
    const auto start = [&] {
        heard.clear();
        controller.OnDownloadSingleFile("key", File("a"), hear("done"), {}, hear("failed"));
    };
    auto& notices = NotificationCenter::DefaultCenter();
    float percent = 0;
    // The notices are named after the key: "key" gives "navikey" for the progress, with
    // "complete_" or "error_" in front for the end.
    notices.AddObserver(&controller, "navikey", [&](const auto& args) { percent = args[0].Number(); });
    for (const char* notice : {"complete_navikey", "error_navikey"})
        notices.AddObserver(&controller, notice, hear(notice));

    server.On("/a", {.body = "a"});
    start();
    t.Await([&] { return heard.size() == 2; });
    // The order differs by outcome: on success the callback comes before the notice, on failure
    // the notice comes before the callback.
    EXPECT_EQ(heard, (Lines{"done", "complete_navikey"}));
    EXPECT_EQ(percent, 100);

    server.On("/a", {.status = 500, .body = "a"});
    start();
    t.Await([&] { return heard.size() == 2; });
    EXPECT_EQ(heard, (Lines{"error_navikey", "failed"}));
    t.TakeErrors();

    Reachability::Force(NetworkState::Offline);
    start();
    // Offline the callback runs within the call itself, before a frame has passed. The short run
    // after it shows that no notice follows.
    EXPECT_EQ(heard, Lines{"failed"});
    t.Run(0.1);
    EXPECT_EQ(heard, Lines{"failed"});
}
