/*
 * Checks how the restaurants' packs are sorted into those to update in the background, those to
 * update first and those to leave alone. GetDataFromFile compares each offered version with the
 * recorded one and with the folder on disk, so a test sets up records and files before it calls
 * that. The questions about a single pack build on this reading. A pack's key is "BundleRes" and
 * its number, and its folder is the archive's name without ".zip".
 */
#include "content/packs/AssetBundleGamePlay.h"

#include <gtest/gtest.h>

#include "content/download/DownloadController.h"
#include "content/download/DownloadDefine.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/net/Reachability.h"
#include "engine/storage/Files.h"
#include "support/TestApp.h"
#include "support/TestServer.h"

namespace {

struct PacksTest : testing::Test {
    TestApp app;
    PacksTest() {
        Reachability::Force(NetworkState::Verified);
        const auto managers = SceneObject::Make("Managers", {});
        managers->Add<DataManager>();
        managers->Add<DownloadController>();
        // Gives the game two restaurants, 1 and 2.
        APIItemMapSupport::GetConfigureMap({{.id_map = 1}, {.id_map = 2}});
    }
    // Joins the keys in the list's order with a space after each, so expected texts end in a space
    // and an empty list gives "".
    static std::string Keys(const FileList& files) {
        std::string keys;
        for (const auto& [key, file] : files) keys += key + " ";
        return keys;
    }
};

}  // namespace

// Packs 3, 4 and 5 are recorded with version 5. Pack 3 is offered as 6 and requires 4, so it can
// wait for the background; pack 4 requires 7, more than 5, and is forced; pack 5 is up to date.
// Pack 2 was never downloaded and is left alone, while pack 1 is listed without a record.
TEST_F(PacksTest, AreUpdatedNowOrInTheBackgroundOnceTheyWereDownloaded) {
    for (const int id : {3, 4, 5}) DownloadDefine::SetKeyDownloadFile("BundleRes" + std::to_string(id), 5);
    const std::string folder = "RuntimeData/Downloaded";
    // The five packs share the name R.zip, so this one file keeps them all from counting as
    // deleted.
    Files::WriteText(app.folder / "data" / folder / "R/file", "");
    FileList packs;
    packs.Set("BundleRes1", {.name_file = "R.zip", .version = 202360001, .save_path = folder});
    packs.Set("BundleRes2", {.name_file = "R.zip", .version = 9, .save_path = folder});
    packs.Set("BundleRes3", {.name_file = "R.zip", .version = 6, .save_path = folder, .require_version = 4});
    packs.Set("BundleRes4", {.name_file = "R.zip", .version = 6, .save_path = folder, .require_version = 7});
    packs.Set("BundleRes5", {.name_file = "R.zip", .version = 5, .save_path = folder});
    AssetBundleGamePlay::GetDataFromFile(packs);
    EXPECT_EQ(Keys(AssetBundleGamePlay::ListBundleAutoUpdate), "BundleRes1 BundleRes3 ");
    EXPECT_EQ(Keys(AssetBundleGamePlay::ListBundleForceUpdate), "BundleRes4 ");
    EXPECT_EQ(DataManager::GetDataModel().Restaurant(1).UnlockState(), 1);
}

// The records equal the offered version 5 for all three, but only R2 is on disk. So the record
// alone doesn't count, and packs 1 and 3 are listed again.
TEST_F(PacksTest, OneThatWasDeletedComesAgain) {
    FileList packs;
    for (const int id : {1, 2, 3}) {
        const std::string name = "R" + std::to_string(id), key = "BundleRes" + std::to_string(id);
        packs.Set(key, {.name_file = name + ".zip", .version = 5, .save_path = "RuntimeData/Downloaded"});
        DownloadDefine::SetKeyDownloadFile(key, 5);
    }
    Files::WriteText(app.folder / "data/RuntimeData/Downloaded/R2/file", "");
    AssetBundleGamePlay::GetDataFromFile(packs);
    EXPECT_EQ(Keys(AssetBundleGamePlay::ListBundleAutoUpdate), "BundleRes1 BundleRes3 ");
    EXPECT_TRUE(AssetBundleGamePlay::CheckEnoughFileGameplay(1));  // the packaged one
    EXPECT_TRUE(AssetBundleGamePlay::CheckHasBundleGamePlay(2));
    EXPECT_FALSE(AssetBundleGamePlay::CheckHasBundleGamePlay(3));
}

// No version is given, so the offer lies below the recorded 5 and there is nothing to update. The
// folder R exists for both packs, yet only pack 2 counts as downloaded.
TEST_F(PacksTest, AnOldDownloadDoesntHideThePackagedOne) {
    FileList packs;
    for (const char* key : {"BundleRes1", "BundleRes2"}) {
        packs.Set(key, {.name_file = "R.zip", .save_path = "RuntimeData/Downloaded"});
        DownloadDefine::SetKeyDownloadFile(key, 5);
    }
    Files::WriteText(app.folder / "data/RuntimeData/Downloaded/R/file", "");
    AssetBundleGamePlay::GetDataFromFile(packs);
    EXPECT_FALSE(AssetBundleGamePlay::CheckHasBundleGamePlay(1));
    EXPECT_TRUE(AssetBundleGamePlay::CheckHasBundleGamePlay(2));
    EXPECT_EQ(Keys(AssetBundleGamePlay::ListBundleAutoUpdate), "");
}

// The required version equals the recorded 5. If asking for the pack again lowered the record, the
// pack would be forced, and a player without internet would be stuck.
TEST_F(PacksTest, OneThatIsDamagedIsFetchedWithTheNextStartAndStaysMeanwhile) {
    FileList packs;
    packs.Set("BundleRes2",
              {.name_file = "R2.zip", .version = 5, .save_path = "RuntimeData/Downloaded", .require_version = 5});
    DownloadDefine::SetKeyDownloadFile("BundleRes2", 5);
    Files::WriteText(app.folder / "data/RuntimeData/Downloaded/R2/file", "");
    AssetBundleGamePlay::GetDataFromFile(packs);
    // Pack 3 is not among the packs; asking for it must change nothing.
    for (const int id : {2, 3}) AssetBundleGamePlay::FetchAgain(id);
    EXPECT_TRUE(AssetBundleGamePlay::CheckHasBundleGamePlay(2));
    EXPECT_FALSE(AssetBundleGamePlay::CheckHasBundleGamePlay(3));
    // The request only takes effect with the next reading, which then lists the pack although 5
    // equals 5.
    EXPECT_EQ(Keys(AssetBundleGamePlay::ListBundleAutoUpdate), "");
    AssetBundleGamePlay::GetDataFromFile(packs);
    EXPECT_EQ(Keys(AssetBundleGamePlay::ListBundleAutoUpdate), "BundleRes2 ");
    EXPECT_EQ(Keys(AssetBundleGamePlay::ListBundleForceUpdate), "") << "who is offline still gets to the map";
    // Recording a download settles the request. The list is emptied by hand, so an entry found
    // after the next reading could only come from that reading.
    DownloadDefine::SetKeyDownloadFile("BundleRes2", 5);
    AssetBundleGamePlay::ListBundleAutoUpdate = FileList();
    AssetBundleGamePlay::GetDataFromFile(packs);
    EXPECT_EQ(Keys(AssetBundleGamePlay::ListBundleAutoUpdate), "");
}

TEST_F(PacksTest, OneJobFetchesWhatIsFoundWhileItRuns) {
    TestServer server;
    server.On("/pack", {.body = "pack"});
    FileList packs;
    // Each call reads all packs so far, so the second one meets BundleRes3 again while it may
    // still be on its way.
    const auto add = [&](const std::string& key) {
        DownloadDefine::SetKeyDownloadFile(key, 5);
        packs.Set(key, {key, server.Url("/pack"), 6, "RuntimeData/Downloaded"});
        AssetBundleGamePlay::GetDataFromFile(packs);
    };
    add("BundleRes3");
    add("BundleRes4");
    // A pack leaves the list when it is dealt with. Two requests for two packs show that the
    // second reading didn't fetch the first pack twice.
    app.Await([] { return AssetBundleGamePlay::ListBundleAutoUpdate->Empty(); });
    EXPECT_EQ(server.Requests().size(), 2u);
    EXPECT_EQ(DownloadDefine::GetFileVersion("BundleRes4"), 6);
}

TEST_F(PacksTest, ARestaurantIsCompleteWithThirteenFiles) {
    FileList packs;
    for (const char* id : {"1", "2"})
        packs.Set(std::string("BundleRes") + id,
                  {.name_file = std::string("R") + id + ".zip", .save_path = "RuntimeData/Downloaded"});
    AssetBundleGamePlay::GetDataFromFile(packs);
    EXPECT_TRUE(AssetBundleGamePlay::CheckEnoughFileGameplay(1));  // it is packaged
    // With a download recorded after the reading, the check asks for its files, and there are
    // none. Before this line the packaged files were enough.
    DownloadDefine::SetKeyDownloadFile("BundleRes1", 5);
    EXPECT_FALSE(AssetBundleGamePlay::CheckEnoughFileGameplay(1));
    EXPECT_FALSE(AssetBundleGamePlay::CheckEnoughFileGameplay(7));

    const auto folder = app.folder / "data/RuntimeData/Downloaded/R2";
    // A file in a subfolder doesn't count.
    Files::WriteText(folder / "below/file", "");
    for (int files = 1; files <= 14; ++files) {
        Files::WriteText(folder / std::to_string(files), "");
        // Exactly 13 is asked for: 12 are too few and 14 are wrong as well.
        EXPECT_EQ(AssetBundleGamePlay::CheckEnoughFileGameplay(2), files == 13) << files;
    }
}
