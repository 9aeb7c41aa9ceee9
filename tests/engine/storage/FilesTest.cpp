/*
 * Writes, copies, moves and deletes real files in a temporary folder that each test makes for
 * itself. Beside the plain results the tests check what surrounds them: that an unfinished file
 * doesn't touch the old one, that leftovers are cleared, that deleting something absent is no
 * error, and that other failures throw an Error with the path in its message.
 */
#include "storage/Files.h"

#include <gtest/gtest.h>

#include <chrono>
#include <ctime>
#include <future>

#include "base/Error.h"
#include "storage/NewFile.h"
#include "storage/SyncFile.h"
#include "support/TestFolder.h"
#include "time/DateTime.h"

using namespace engine;

TEST(Files, WritesWholeFilesAndMakesTheirFolders) {
    const TestFolder folder;
    const auto file = folder / "a/b/text.txt";
    // Longer than the second text, so that a rest of it would show if the file were only
    // overwritten from its start.
    Files::WriteText(file, "a longer first text");
    Files::WriteText(file, "Grüße");
    EXPECT_EQ(Files::ReadText(file), "Grüße");
    EXPECT_EQ(Files::List(file.parent_path()).size(), 1u);  // nothing temporary stays
    EXPECT_NEAR(Files::Modified(file).ToUnix(), static_cast<double>(std::time(nullptr)), 5);

    // ReadText drops the UTF-8 byte order mark, but it stays in the file: 3 bytes and the 6 of the
    // word make 9.
    Files::WriteText(file, "\xEF\xBB\xBFmarked");
    EXPECT_EQ(Files::ReadText(file), "marked");
    EXPECT_EQ(Files::ReadBytes(file).size(), 9u);
}

TEST(Files, AnUnfinishedFileLeavesTheOldOneAlone) {
    const TestFolder folder;
    Files::WriteText(folder / "a", "old");
    {
        // Goes out of scope without having been completed, so what was written to it is dropped.
        NewFile next(folder / "a");
        next.Write(AsBytes("half"));
    }
    EXPECT_EQ(Files::ReadText(folder / "a"), "old");
    EXPECT_EQ(Files::List(folder.path).size(), 1u);
}

TEST(Files, WhatAKilledRunLeftCanBeCleared) {
    const TestFolder folder;
    // Two of the names end in ".new-" and eight hexadecimal digits and are cleared, also in the
    // folder below. "here" is no such number, so that file stays.
    for (const char* name : {"a.new-0123abcd", "deep/b.zip.new-89efabcd", "deep/b.zip", "what's.new-here"})
        Files::WriteText(folder / name, "half");
    NewFile::DeleteLeftovers(folder.path);
    // A folder that doesn't exist is passed over without an error.
    NewFile::DeleteLeftovers(folder / "nowhere");
    EXPECT_EQ(Files::List(folder.path), std::vector{folder / "what's.new-here"});
    EXPECT_EQ(Files::List(folder / "deep"), std::vector{folder / "deep/b.zip"});
}

TEST(Files, OthersMayGoWhileAFolderReachesTheDisk) {
    const TestFolder folder;
    constexpr int count = 1000;
    for (int i = 0; i < count; ++i) Files::WriteText(folder / std::to_string(i), "");
    // Deletes files while SyncFolder goes through the same folder, so it may come upon names whose
    // files have just gone. Should the assertion end the test early, the future's destructor still
    // waits for this task before the folder is removed.
    const auto others = std::async(std::launch::async, [&folder] {
        for (int i = 0; i < count; ++i) Files::Delete(folder / std::to_string(i));
    });
    while (others.wait_for(std::chrono::seconds(0)) != std::future_status::ready)
        ASSERT_NO_THROW(SyncFolder(folder.path));
}

TEST(Files, CopiesMovesAndDeletesFilesAndFolders) {
    const TestFolder folder;
    Files::WriteText(folder / "from/one", "1");
    Files::WriteText(folder / "from/deep/two", "2");
    Files::WriteText(folder / "to/one", "old");
    Files::Copy(folder / "from", folder / "to");
    EXPECT_EQ(Files::ReadText(folder / "to/one"), "1");
    EXPECT_EQ(Files::ReadText(folder / "to/deep/two"), "2");

    // The target lies within the source, so the copy must not take up what it has just made
    // itself; otherwise it would nest deeper and deeper.
    Files::Copy(folder / "from", folder / "from/deep");
    EXPECT_EQ(Files::ReadText(folder / "from/deep/deep/two"), "2");
    EXPECT_FALSE(Files::Exists(folder / "from/deep/deep/deep"));

    Files::Move(folder / "to/one", folder / "new/place");
    EXPECT_FALSE(Files::Exists(folder / "to/one"));
    EXPECT_EQ(Files::ReadText(folder / "new/place"), "1");

    Files::Delete(folder / "new/place");
    Files::Delete(folder / "new/place");
    Files::DeleteFolder(folder / "to");
    Files::DeleteFolder(folder / "to");
    EXPECT_FALSE(Files::Exists(folder / "new/place"));
    EXPECT_FALSE(Files::Exists(folder / "to"));
    // List names files only and doesn't descend: the folder "deep" is still there but not in the
    // result.
    EXPECT_EQ(Files::List(folder / "from"), std::vector{folder / "from/one"});
}

TEST(Files, EveryFailureNamesTheFile) {
    const TestFolder folder;
    Files::WriteText(folder / "file", "");
    // The second path leads through a regular file, so no folder can be made for it.
    const auto absent = folder / "absent", below = folder / "file/below";
    const std::function<void()> failures[] = {
        [&] { Files::ReadText(absent); },      [&] { Files::ReadBytes(folder.path); },
        [&] { Files::WriteText(below, "x"); }, [&] { Files::WriteText(folder.path, "x"); },
        [&] { Files::Copy(absent, below); },   [&] { Files::Move(absent, folder / "x"); },
        [&] { Files::MakeFolder(below); },     [&] { Files::List(absent); },
        [&] { Files::Modified(absent); },      [&] { Files::Delete(folder.path); },
    };
    int index = 0;
    for (const auto& failure : failures) {
        try {
            failure();
            ADD_FAILURE() << index << " does not throw";
        } catch (const Error& error) {
            // All paths used above begin with this folder, so finding it shows that the message
            // holds a path.
            EXPECT_NE(std::string(error.what()).find(folder.path), std::string::npos) << error.what();
        }
        ++index;
    }
}
