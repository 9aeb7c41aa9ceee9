/*
 * Builds zip archives, well formed, hostile or damaged, and checks that extracting one either
 * unpacks it or throws an Error and leaves the disk as it was. Found takes a picture of the test's
 * folder, which is compared before and after. The target lies one level below that folder, so a
 * member that climbs out of the target shows up in the picture too. The last test reads members
 * without extracting them.
 */
#include "storage/Archive.h"

#include <gtest/gtest.h>

#include <map>
#include <random>

#include "base/Error.h"
#include "storage/Files.h"
#include "support/TestFolder.h"
#include "support/TestZip.h"

using namespace engine;

namespace {

struct ArchiveTest : testing::Test {
    TestFolder folder;
    const std::filesystem::path zip = folder / "pack.zip", target = folder / "target";

    /// All files below the folder of the test but the archive itself, with their content.
    std::map<std::string, std::string> Found() const {
        std::map<std::string, std::string> found;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(folder.path)) {
            const std::string name = entry.path().lexically_relative(folder.path);
            // A link to a folder counts as a folder here, but the iterator doesn't enter it by
            // default. That matters for the link "away" below, which leads back to this very
            // folder.
            if (name != "pack.zip") found[name] = entry.is_directory() ? "folder" : Files::ReadText(entry);
        }
        return found;
    }
};

}  // namespace

TEST_F(ArchiveTest, ExtractsIntoTheFolderAndReplacesFilesOfTheSameName) {
    Files::WriteText(target / "a.txt", "old");
    Files::WriteText(target / "kept.txt", "kept");
    // The slash at the end makes "empty/" a folder, while "none" is a file without content.
    // "deep/er" has no member of its own and must be made for its file.
    WriteZip(zip, {{"a.txt", "new"}, {"deep/er/b.txt", std::string(200'000, 'b')}, {"empty/", ""}, {"none", ""}});
    Archive::Extract(zip, target);
    EXPECT_EQ(Found(), (std::map<std::string, std::string>{{"target", "folder"},
                                                           {"target/a.txt", "new"},
                                                           {"target/deep", "folder"},
                                                           {"target/deep/er", "folder"},
                                                           {"target/deep/er/b.txt", std::string(200'000, 'b')},
                                                           {"target/empty", "folder"},
                                                           {"target/kept.txt", "kept"},
                                                           {"target/none", ""}}));
}

TEST_F(ArchiveTest, WhatIsHostileOrDamagedIsRefusedWhole) {
    struct Case {
        const char* name;
        std::vector<ZipMember> members;
    };
    // Each case begins with a member that could be extracted, so unpacking up to the bad one would
    // leave a trace in the target.
    const Case cases[] = {
        {"out of the folder", {{"good", "1"}, {"../x", "2"}}},
        {"absolute", {{"good", "1"}, {"/tmp/x", "2"}}},
        {"hidden in the middle", {{"good", "1"}, {"a/../../x", "2"}}},
        {"a link", {{"good", "1"}, {"link", "/etc", true}}},
        {"over a link that is there", {{"good", "1"}, {"away/x", "2"}}},
        {"twice", {{"good", "1"}, {"a/b", "2"}, {"a//b", "3"}}},
        {"file and folder of one name", {{"good", "1"}, {"a", "2"}, {"a/b", "3"}}},
        {"a file where a folder is", {{"good", "1"}, {"folder", "2"}}},
        {"a folder where a file is", {{"good", "1"}, {"file/x", "2"}}},
        {"too large", {{"good", "1"}, {"large", std::string(1001, ' ')}}},
        {"too large together", {{"good", std::string(600, ' ')}, {"other", std::string(600, ' ')}}},
    };
    // These members are empty, so it is their number that is refused and not their size.
    std::vector<ZipMember> many(10'001);
    for (std::size_t i = 0; i < many.size(); ++i) many[i].name = std::to_string(i);
    Files::WriteText(target / "file", "old");
    Files::WriteText(target / "folder/inner", "old");
    // Writing to "away/x" would follow this link and put x outside the target.
    std::filesystem::create_directory_symlink(folder.path, target / "away");
    const auto before = Found();
    for (const Case& each : cases) {
        WriteZip(zip, each.members);
        // With a limit of 1000 bytes, one member of 1001 is too large, and so are two of 600, as
        // the limit holds for their sum.
        EXPECT_THROW(Archive::Extract(zip, target, 1000), Error) << each.name;
        EXPECT_EQ(Found(), before) << each.name;
    }

    WriteZip(zip, many);
    EXPECT_THROW(Archive::Extract(zip, target), Error) << "too many files";

    WriteZip(zip, {{"good", "1"}, {"more", std::string(5000, 'x')}});
    const Bytes whole = Files::ReadBytes(zip);
    // The archive cut to nothing, to one byte, in half and by its last byte.
    for (const std::size_t size : {std::size_t(0), std::size_t(1), whole.size() / 2, whole.size() - 1}) {
        Files::WriteBytes(zip, ByteView(whole).first(size));
        EXPECT_THROW(Archive::Extract(zip, target), Error) << size << " bytes";
        EXPECT_EQ(Found(), before);
    }
    Files::Delete(zip);
    EXPECT_THROW(Archive::Extract(zip, target), Error);
}

TEST_F(ArchiveTest, DamagedArchivesEitherUnpackOrChangeNothing) {
    WriteZip(zip, {{"a", "first"}, {"b/c", std::string(300, 'c') + "end"}});
    const Bytes whole = Files::ReadBytes(zip);
    // The fixed seed gives the same damage in each run, so the round printed on failure can be
    // repeated.
    std::mt19937 random(7);
    int refused = 0;
    for (int i = 0; i < 10'000; ++i) {
        Bytes damaged = whole;
        // One to four bytes are overwritten, and about every eighth archive is also cut short.
        for (auto changes = random() % 4 + 1; changes > 0; --changes)
            damaged[random() % damaged.size()] = static_cast<std::uint8_t>(random());
        if (random() % 8 == 0) damaged.resize(random() % damaged.size());
        Files::WriteBytes(zip, damaged);
        try {
            Archive::Extract(zip, target);
            // After a success the target is removed, so whatever Found still sees was written
            // outside it. After a refusal not even the target may exist.
            Files::DeleteFolder(target);
        } catch (const Error&) {
            ++refused;
        }
        ASSERT_EQ(Found().size(), 0u) << i;
    }
    // Makes sure that the damage is mostly noticed; otherwise the loop would say little about
    // refusals.
    EXPECT_GT(refused, 5'000);
}

TEST_F(ArchiveTest, ReadsSingleMembersAlsoFromMemory) {
    WriteZip(zip, {{"index.json", "{}"}, {"größe/b", "2"}});
    const Archive archive(Files::ReadBytes(zip), "memory");
    // From here on the members can only come from the bytes in memory.
    Files::Delete(zip);
    EXPECT_TRUE(archive.Has("index.json"));
    EXPECT_FALSE(archive.Has("Index.json"));
    EXPECT_EQ(AsText(archive.Read("größe/b")), "2");
    EXPECT_THROW(archive.Read("absent"), Error);
    ASSERT_EQ(archive.Members().size(), 2u);
    EXPECT_EQ(archive.Members()[1].name, "größe/b");
}
