/*
 * Checks the helpers for files, folders, CSV lines, external storage and pictures, mostly on small
 * files that the tests write themselves. A test makes its TestApp before it asks for a path,
 * because the project and runtime folders belong to that app. Refusals show in three ways: a
 * thrown Error, an empty result, or an empty result together with a logged error. TakeErrors hands
 * over the logged ones and empties the log.
 */
#include "framework/util/FileTools.h"

#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "engine/storage/Settings.h"
#include "framework/util/ExternalStorage.h"
#include "framework/util/Folders.h"
#include "framework/util/Pictures.h"
#include "support/TestApp.h"

using namespace Korvane::Utilities;
using Files::Path;
using Strings = std::vector<std::string>;

TEST(FileTools, TellAMissingFileFromAnEmptyOne) {
    TestApp app;
    const Path file = GetDownloadedFolderPath() / "note.txt";
    EXPECT_EQ(file, Paths::Persistent() / "RuntimeData/Downloaded/note.txt");
    EXPECT_FALSE(ReadAllTextSafe(file));
    WriteAllText(file, "");
    // An empty file still gives a result, a text of length zero, so callers must test for the
    // result and not for its length.
    EXPECT_EQ(ReadAllTextSafe(file), "");
    EXPECT_FALSE(ReadAllText_Resources("no/such/text"));
}

TEST(FileTools, DeleteAFullFolderOnlyWhenAskedTo) {
    TestApp app;
    // The folder's path ends in a slash when asked for with true, so plain appending names
    // something inside it.
    const std::string backup = GetRuntimeTempFolderPath(true).string() + "Backup";
    EXPECT_TRUE(backup.ends_with("/RuntimeData/Temp/Backup"));
    WriteAllText(backup + "0/a.txt", "");
    CheckAndCreateDirectory(backup + "1");
    // Backup0 exists because of the file in it and Backup1 as an empty folder, so 2 is the first
    // free number.
    EXPECT_EQ(GetFolderPathNotExist(backup), backup + "2");
    EXPECT_THROW(DirectoryDeleteSafe(backup + "0", false), Error);
    DirectoryDeleteSafe(backup + "0", true);
    DirectoryDeleteSafe(backup + "0", false);  // there is none any more
    DirectoryDeleteSafe(backup + "1", false);
    EXPECT_EQ(GetFolderPathNotExist(backup), backup + "0");
}

TEST(FileTools, CopyIntoAFolderOnlyOverWhatMayGo) {
    TestApp app;
    const Path from = GetProjectPath() / "a.txt", to = GetProjectPath() / "copies";
    WriteAllText(from, "new");
    WriteAllText(to / "a.txt", "old");
    // The refusal must come before anything is touched: the old copy keeps its text, and the
    // source is still there for the next call.
    EXPECT_THROW(CutFile(from, to, false), Error);
    EXPECT_EQ(ReadAllText(to / "a.txt"), "old");
    CutFile(from, to, true);
    EXPECT_EQ(ReadAllText(to / "a.txt"), "new");
    EXPECT_FALSE(FileExist(from));
    // Source and target are the same file here. Clearing the target first would destroy the only
    // copy.
    CutFile(to / "a.txt", to, true);
    EXPECT_EQ(ReadAllText(to / "a.txt"), "new") << "it lay there already";
}

TEST(FileTools, TakeNoFolderForAFile) {
    TestApp app;
    const Path folder = GetProjectPath() / "folder", file = GetProjectPath() / "file";
    CheckAndCreateDirectory(folder);
    WriteAllText(file, "text");
    EXPECT_FALSE(FileExist(folder));
    EXPECT_FALSE(ReadAllTextSafe(folder));
    // Each call gets the wrong kind of thing. Neither throws and neither deletes.
    FileDeleteSafe(folder);
    DirectoryDeleteSafe(file, true);
    EXPECT_TRUE(Files::Exists(folder) && FileExist(file));
}

TEST(FileTools, ReadTheLinesThatAreNotEmpty) {
    TestApp app;
    const Path file = GetProjectPath() / "list.csv";
    WriteAllText(file, "\r\na,1\r\n\r\nb,2\rc,3\n");
    EXPECT_EQ(ReadCSV(file, true), (Strings{"a,1", "b,2", "c,3"}));
    // With true the first line is left out. Text passed in directly is split at \n alone, so
    // without the flag "id" keeps its \r below, whereas a file is also split at a lone \r.
    EXPECT_EQ(ReadCSVFromText("id\r\na\n\nb", true), (Strings{"a", "b"}));
    EXPECT_EQ(ReadCSVFromText("id\r\na", false), (Strings{"id\r", "a"}));
    EXPECT_EQ(ReadCSVFromText("\n\n", false), Strings());
    EXPECT_FALSE(ReadCSVFromText("", false));
    EXPECT_FALSE(ReadCSV("nowhere.csv", false));
    EXPECT_EQ(app.TakeErrors().size(), 2u);
}

TEST(ExternalStorage, IsLookedForOnlyBelowTheStorageRoot) {
    AppConfig config = TestApp::DefaultConfig();
    TestFolder device;
    config.data = device.path / "storage/emulated/0/Android/data/app";
    TestApp app(config);
    EXPECT_FALSE(GetExternalFolderPath("Kitchen"));
    Settings::Device().SetString("storage_root", device.path);
    // Five steps up lead out of the storage root, so the name is refused. It isn't remembered
    // either, since Kitchen is found next.
    EXPECT_FALSE(GetExternalFolderPath("../../../../../Kitchen"));
    EXPECT_EQ(GetExternalFolderPath("Kitchen"), device.path / "storage/emulated/0/Kitchen");
    // The first folder found is kept in the settings and wins over the name asked for, until the
    // stored path lies outside the root, as /etc does.
    EXPECT_EQ(GetExternalFolderPath("Other"), device.path / "storage/emulated/0/Kitchen");
    Settings::SetString("external_folder_path", "/etc");
    EXPECT_EQ(GetExternalFolderPath("Other"), device.path / "storage/emulated/0/Other");
}

TEST(Pictures, ThatAreNoneAreLoggedAndNotUsed) {
    TestApp app;
    EXPECT_FALSE(BytesToSprite({}));
    EXPECT_TRUE(app.TakeErrors().empty());
    const Path file = GetProjectPath() / "avatar.jpg";
    EXPECT_FALSE(FileToTexture2D(file));
    WriteAllText(file, "Not Found");
    EXPECT_FALSE(FileToTexture2D(FilepathToURL(file)));
    EXPECT_EQ(app.TakeErrors().size(), 2u);
}

TEST(Pictures, AreCutFromTheLowerLeftCorner) {
    TestApp app;
    // 3 wide, 2 high; each pixel's red tells its place, row by row from the top
    std::vector<Color> pixels;
    for (std::uint8_t i = 0; i < 6; ++i) pixels.push_back({i, 0, 0});
    const TexturePtr tex = std::make_shared<Texture>(3, 2, pixels);
    const auto reds = [](const TexturePtr& part) {
        std::string all;
        if (part)
            for (const Color pixel : part->Pixels()) all += static_cast<char>('0' + pixel.r);
        return all;
    };
    // The top row is 0 1 2 and the lower one 3 4 5. As y counts from below, y = 0 with x = 1 and
    // width 2 gives 4 and 5.
    EXPECT_EQ(reds(CropTexture2D(tex, 1, 0, 2, 1)), "45");
    // A side of 9 is cut down to the height of 2, and the spare column is left out on the right:
    // (3 - 2) / 2 is 0 in whole numbers.
    EXPECT_EQ(reds(CropCenterSquare(tex, 9, true)), "0134");
    EXPECT_EQ(reds(CropTexture2DCenter(tex, 1, 9, true)), "14");
    EXPECT_TRUE(app.TakeErrors().empty());
    EXPECT_FALSE(CropTexture2D(tex, 1, 0, 3, 1));
    EXPECT_FALSE(CropCenterSquare(tex, 3, false));
    EXPECT_EQ(app.TakeErrors().size(), 2u);
}
