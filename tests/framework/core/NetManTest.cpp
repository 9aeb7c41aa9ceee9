/*
 * Checks the online probe against a local server: it asks a page, then reports the state and the
 * date from the answer.
 */
#include "framework/core/NetMan.h"

#include <gtest/gtest.h>

#include "support/TestApp.h"
#include "support/TestServer.h"

using Korvane::NetMan;

TEST(NetMan, TellsWhetherThePageAnswers) {
    TestServer server;
    TestApp app;
    EXPECT_THROW(NetMan::IsOnlinee(), Error);
    server.On("/", {.headers = {{"Date", "Thu, 07 Mar 2024 18:05:09 GMT"}}});
    const auto probe = SceneObject::Make("probe")->Add<NetMan>();
    probe->host = server.Url("/");
    // Having a probe is not enough; until the first answer the questions still throw.
    EXPECT_THROW(NetMan::IsOnlinee(), Error);
    EXPECT_THROW(NetMan::AvgRequestTimee(), Error);

    app.Await([] { return NetMan::IsReady(); });
    EXPECT_TRUE(NetMan::IsOnlinee());
    EXPECT_EQ(NetMan::Datee(), DateTime(2024, 3, 7, 18, 5, 9));
    app.Run(0.5);
    EXPECT_EQ(server.Requests().size(), 1u);

    server.On("/", {.status = 404, .headers = {{"Date", "Fri, 08 Mar 2024 18:05:09 GMT"}}});
    app.Await([] { return NetMan::IsOfflinee(); });
    // A 404 counts as offline, and its later date is not taken over.
    EXPECT_EQ(NetMan::Datee(), DateTime(2024, 3, 7, 18, 5, 9));
}
