/*
 * Checks that editor values written below the working directory can be read back as switches: "2"
 * is true, "yes" and a missing key are not.
 */
#include "devtools/authoring/EditorDataMan.h"
#include "engine/storage/Files.h"
#include "support/TestApp.h"

TEST(EditorDataMan, KeepsValuesBelowTheWorkingDirectory) {
    const TestFolder folder;
    // The working directory belongs to the whole process, so it is put back.
    const auto before = std::filesystem::current_path();
    std::filesystem::current_path(folder.path);
    {
        TestApp app;
        EditorDataMan::Write({{"fast", "2"}, {"loud", "yes"}});
        EXPECT_TRUE(EditorDataMan::IsTrue("fast"));
        EXPECT_FALSE(EditorDataMan::IsTrue("loud"));
        EXPECT_FALSE(EditorDataMan::IsTrue("absent"));
    }
    std::filesystem::current_path(before);
}
