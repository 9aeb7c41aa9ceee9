/*
 * Checks how it is decided which files are to be fetched, and how a fetched archive is put in
 * place. A remote setting names a manifest and its version; the manifest comes from the test
 * server and is compared with the versions stored here. Due runs this decision and returns the
 * keys, so a test changes a setting, a reply or a stored version and asks again. The later tests
 * cover unpacking and the order in which restaurants are fetched.
 */
#include "content/download/DownloadDefine.h"

#include <gtest/gtest.h>

#include "content/download/DownloadController.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/net/Reachability.h"
#include "engine/storage/Files.h"
#include "services/RemoteConfig.h"
#include "support/TestApp.h"
#include "support/TestServer.h"
#include "support/TestZip.h"

namespace {

// Gives the same text for any name asked and does nothing on its own, so the test alone decides
// what the remote setting says.
struct Remote : services::RemoteConfig {
    std::string manifest;
    void Start(services::Done) override {}
    void Fetch(services::Done) override {}
    void Activate() override {}
    std::string Text(const std::string&) const override { return manifest; }
};

struct DownloadDefineTest : testing::Test {
    TestApp app;
    TestServer server;
    // The constructor passes ownership to RemoteConfig. This pointer is kept just to change the
    // text, and nothing here may delete it.
    Remote* remote = new Remote;

    DownloadDefineTest() {
        // Keeps the outcome independent of the network of the machine that runs the test.
        Reachability::Force(NetworkState::Verified);
        services::RemoteConfig::Use(std::unique_ptr<Remote>(remote));
        const auto managers = SceneObject::Make("Managers", {});
        managers->Add<DataManager>();
        managers->Add<DownloadController>();
    }

    // Writes a setting with one entry: the file name, its address on the test server, the version
    // and the folder in which it is saved.
    void NameManifest(int version, const std::string& folder = "JsonConfigure") {
        FileList files;
        files.Set("RemoteConfigure_2_3_6", {"list.json", server.Url("/list"), version, folder});
        remote->manifest = ToJson(files);
    }
    /// The keys of what is due.
    std::string Due() {
        // Empty until one of the callbacks has come, which tells no answer yet from nothing due.
        // The answer must agree with the list, which is cleared so that the next call starts anew.
        std::optional<bool> due;
        DownloadDefine::GetListFileToDownload([&] { due = true; }, [&] { due = false; });
        app.Await([&] { return due.has_value(); });
        std::string keys;
        for (const auto& [key, file] : *DownloadDefine::ListFileDownload) keys += key + " ";
        EXPECT_EQ(*due, !keys.empty());
        DownloadDefine::ListFileDownload->Clear();
        return keys;
    }
};

// Without a stored version a file counts as 202360000. So Tables is newer by one and due, while
// Packaged is equal and is not. Second is newer as well but belongs to restaurant 2.
constexpr const char* manifest = R"({
    "Tables": {"version": 202360001}, "Packaged": {"version": 202360000}, "Second": {"version": 202360009, "res": 2}})";

}  // namespace

TEST_F(DownloadDefineTest, WhatIsNewerThanHereIsDueOnceItsRestaurantIsReached) {
    server.On("/list", {.body = manifest});
    NameManifest(5);
    EXPECT_EQ(Due(), "Tables ");
    EXPECT_EQ(DownloadDefine::GetDownloadedVersion("RemoteConfigure_2_3_6"), 5);

    APIItemMapSupport::GetConfigureMap({{.id_map = 1}, {.id_map = 2}});
    // Unlocking restaurant 2 makes Second due, and storing the version of Tables takes that one
    // off the list.
    DataManager::GetDataModel().Restaurant(2).SetUnlockState(1);
    DownloadDefine::SetKeyDownloadFile("Tables", 202360001);
    EXPECT_EQ(Due(), "Second ");
    // The manifest's version is still 5, so the stored copy was read and nothing was asked of the
    // server.
    EXPECT_EQ(server.Requests().size(), 1u);

    // Another version is fetched, an older one too; if that fails, the last copy counts.
    server.On("/list", {.status = 404, .body = "{}"});
    NameManifest(4);
    EXPECT_EQ(Due(), "Second ");
    EXPECT_EQ(server.Requests().size(), 2u);
    // The failed fetch must not be stored as version 4, or the old copy would pass for the new
    // one.
    EXPECT_EQ(DownloadDefine::GetDownloadedVersion("RemoteConfigure_2_3_6"), 5);
    app.TakeErrors();
}

TEST_F(DownloadDefineTest, WithoutAManifestThePackagedOneCounts) {
    server.On("/list", {.body = manifest});
    // None of these texts has the entry that is looked for. The list that comes with the app is
    // used instead, and an error is logged.
    for (const char* text : {"", "[]", R"({"Other": {}})"}) {
        remote->manifest = text;
        EXPECT_EQ(Due(), "BundleRes2 ") << text;
        EXPECT_FALSE(app.TakeErrors().empty());
    }
    // The folder leads out of the data folder, so nothing may be due and no file may appear there.
    NameManifest(5, "../..");
    EXPECT_EQ(Due(), "");
    EXPECT_FALSE(Files::Exists(app.folder.path.parent_path() / "list.json"));
    EXPECT_FALSE(app.TakeErrors().empty());
}

TEST_F(DownloadDefineTest, ADamagedManifestIsFetchedAnewAtTheNextStart) {
    // A reply with a good status that is no manifest, such as the sign-in page of a public
    // network.
    server.On("/list", {.body = "<html>Sign in to this network</html>"});
    NameManifest(5);
    EXPECT_EQ(Due(), "");
    server.On("/list", {.body = manifest});
    EXPECT_EQ(Due(), "Tables ");
    EXPECT_EQ(Due(), "Tables ");
    // Three calls but two requests: the page was not kept, so the second call fetched again, and
    // the third used the good copy.
    EXPECT_EQ(server.Requests().size(), 2u);
    app.TakeErrors();
}

TEST_F(DownloadDefineTest, AnArchiveTakesThePlaceOfItsOldFolder) {
    const auto folder = app.folder / "data/RuntimeData/Downloaded";
    Files::WriteText(folder / "Pack/old.txt", "old");
    Files::WriteText(folder / "kept.txt", "kept");
    FileList files;
    files.Set("Pack", {.name_file = "Pack.zip", .version = 7, .save_path = "RuntimeData/Downloaded", .is_zip = 1});
    files.Set("Plain", {.name_file = "plain.txt", .version = 3, .save_path = "RuntimeData/Downloaded"});

    // Both archives begin with a good entry. That the old folder is still whole afterwards shows
    // that nothing is put in place before the entire archive has been accepted.
    const std::pair<const char*, std::vector<ZipMember>> refused[] = {
        {"a path out of the folder", {{"Pack/new.txt", "new"}, {"../out.txt", "out"}}},
        {"a link", {{"Pack/new.txt", "/etc/passwd", true}}},
    };
    for (const auto& [what, members] : refused) {
        WriteZip(folder / "Pack.zip", members);
        EXPECT_THROW(DownloadDefine::Unpack(*files.Find("Pack")), Error) << what;
        // After a refusal the entry stays in the list with its old version, so the file is still
        // due, while the archive itself is deleted.
        EXPECT_TRUE(files.Find("Pack"));
        EXPECT_EQ(DownloadDefine::GetFileVersion("Pack"), 202360000);
        EXPECT_FALSE(Files::Exists(folder / "Pack.zip"));
        EXPECT_FALSE(Files::Exists(app.folder / "data/out.txt"));
        EXPECT_TRUE(Files::Exists(folder / "Pack/old.txt"));
    }

    // Such a leftover must not get into the result, so the working folder has to be emptied before
    // the archive is unpacked into it.
    Files::WriteText(folder / "Pack.zip.unpacked/Pack/left.txt", "by a run that was killed");
    WriteZip(folder / "Pack.zip", {{"Pack/new.txt", "new"}, {"beside.txt", "beside"}});
    DownloadDefine::Unpack(*files.Find("Pack"));
    DownloadDefine::RemoveFileDownload("Pack", files);
    DownloadDefine::RemoveFileDownload("Plain", files);
    EXPECT_TRUE(files.Empty());
    EXPECT_EQ(DownloadDefine::GetFileVersion("Pack"), 7);
    // Just new.txt: neither old.txt nor left.txt has survived.
    EXPECT_EQ(Files::List(folder / "Pack").size(), 1u);
    // The folder Pack and kept.txt. The archive, its working folder and the entry beside Pack are
    // gone.
    EXPECT_EQ(Files::List(folder).size(), 2u);
}

TEST_F(DownloadDefineTest, RestaurantsAreFetchedOneAfterTheOther) {
    EXPECT_EQ(DownloadDefine::GetCurrentIndex(), -1);
    // Allowed on an empty list, where -1 stands for no restaurant.
    DownloadDefine::RemoveCurrentIndex();
    // The second 3 is not added, as the list holds a restaurant once. After one removal 3 is gone
    // and 5 is next.
    for (const int id : {3, 5, 3}) DownloadDefine::AddRestaurantToList(id);
    EXPECT_EQ(DownloadDefine::GetCurrentIndex(), 3);
    DownloadDefine::RemoveCurrentIndex();
    EXPECT_FALSE(DownloadDefine::CheckHasDownloadCurrentRes(3));
    EXPECT_EQ(DownloadDefine::GetCurrentIndex(), 5);
    DownloadDefine::ClearListRestaurantDownload();
    EXPECT_EQ(DownloadDefine::GetCurrentIndex(), -1);
}
