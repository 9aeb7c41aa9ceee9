/*
 * Checks the rules that turn relative paths and addresses into file paths: a result must lie in
 * the folder it was asked for, and anything else throws.
 */
#include "assets/Paths.h"

#include <gtest/gtest.h>

#include "base/Error.h"
#include "scene/App.h"
#include "support/TestFolder.h"

using namespace engine;

TEST(Paths, InsideKeepsEveryPathInItsFolder) {
    const TestFolder folder;
    std::filesystem::create_directories(folder / "real");
    // One link leads out of the folder, the other to a target that doesn't exist. Both are
    // refused.
    std::filesystem::create_symlink("/etc", folder / "link");
    std::filesystem::create_symlink("nowhere", folder / "dangling");

    // Folders that don't exist yet are accepted, and so are dots that are merely part of a name.
    for (const char* good : {"a.txt", "real/a.txt", "new/deeper/a.txt", "real/", "..a/b..", "./a"})
        EXPECT_EQ(Paths::Inside(folder.path, good), folder / good);
    // "a/.." is refused although it stays inside. The explicit length keeps the zero byte in the
    // last text.
    for (const std::string& bad :
         std::vector<std::string>{"..", "../x", "a/../../x", "a/..", "/etc/passwd", "//x", "link", "link/passwd",
                                  "real/../link/x", "dangling", std::string("a\0b", 3)})
        EXPECT_THROW(Paths::Inside(folder.path, bad), Error) << bad;
    EXPECT_EQ(Paths::Inside(folder.path, ""), folder.path);
}

TEST(Paths, ResolvesAddresses) {
    Paths::Set("/data", "/opt/game/content");
    EXPECT_EQ(Paths::Resolve("file:///data/a b.bin"), "/data/a b.bin");
    EXPECT_EQ(Paths::Resolve("/data/a.bin"), "/data/a.bin");
    // The part up to "!" must name the application folder, and the rest is looked up below it.
    EXPECT_EQ(Paths::Resolve("jar:file:///opt/game/content!/assets/Android/map"),
              "/opt/game/content/assets/Android/map");
    for (const char* bad :
         {"jar:file:///opt/game/content!/assets/../../x", "jar:file:///other!/assets/x", "http://host/x"})
        EXPECT_THROW(Paths::Resolve(bad), Error) << bad;
}

TEST(Paths, WithoutAFolderNothingIsWrittenJustAnywhere) {
    // Empty folders must throw, as a path built on them would be relative to the working
    // directory.
    Paths::Set({}, {});
    EXPECT_THROW(Paths::Persistent(), Error);
    EXPECT_THROW(Paths::Application(), Error);
}
