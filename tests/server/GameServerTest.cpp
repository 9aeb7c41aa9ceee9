/*
 * Checks which paths the file server answers from its folder and which it refuses, by calling it
 * directly with requests.
 */
#include "server/GameServer.h"

#include <gtest/gtest.h>

#include "engine/storage/Files.h"
#include "support/TestFolder.h"

TEST(GameServerTest, GivesWhatLiesInItsFolder) {
    const TestFolder folder;
    engine::Files::WriteText(folder / "downloads/deep/pack", "packed");
    // Lies beside the served folder, so "/../secret" names a file that exists and must still give
    // 404.
    engine::Files::WriteText(folder / "secret", "secret");
    const GameServer server(folder / "downloads");
    const auto status = [&](const char* path, const char* method = "GET") {
        return server({method, path, "", {}}).status;
    };
    EXPECT_EQ(server({"GET", "/deep/pack", "", {}}).body, "packed");
    // The only face there, so the picture for 1001 can be no other.
    engine::Files::WriteText(folder / "downloads/faces/5.webp", "a cook");
    EXPECT_EQ(server({"GET", "/1001/picture?type=square&height=256", "", {}}).body, "a cook");
    EXPECT_EQ(status("/reachable"), 204);
    for (const char* path : {"/", "/deep", "/none", "/../secret", "//etc/passwd"}) EXPECT_EQ(status(path), 404) << path;
    EXPECT_EQ(status("/deep/pack", "POST"), 405);
}
