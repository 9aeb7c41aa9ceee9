/*
 * Takes remote values through the steps that make them readable: start, fetch, then activate. The
 * fixture wraps the first two so that each also waits for its answer in later frames. The document
 * a fetch will find is written beforehand with File, and an activated value has to outlive a
 * Restart.
 */
#include "services/RemoteConfig.h"

#include "engine/base/Error.h"
#include "services/ServicesTest.h"

using namespace services;

struct RemoteConfigTest : ServicesTest {
    void Start() {
        RemoteConfig::Instance().Start(Hear("start"));
        EXPECT_EQ(Answers(), Lines{"start"});
    }
    void Fetch(const char* answer) {
        RemoteConfig::Instance().Fetch(Hear("fetch"));
        EXPECT_EQ(Answers(), Lines{answer});
    }
    static std::string Text(const char* key) { return RemoteConfig::Instance().Text(key); }
};

TEST_F(RemoteConfigTest, GivesWhatWasActivatedAlsoInLaterRuns) {
    EXPECT_THROW(Text("PN_ads"), engine::Error);
    File("remote-config", R"({"PN_ads": {"max_per_day": 10}, "PN_name": "one"})");
    Start();
    Fetch("fetch");
    // Fetched is not yet activated: a known key still reads as empty text. Before Start the same
    // question throws.
    EXPECT_EQ(Text("PN_name"), "");
    RemoteConfig::Instance().Activate();
    EXPECT_EQ(Text("PN_ads"), R"({"max_per_day":10})");
    EXPECT_EQ(Text("PN_name"), "one");
    EXPECT_EQ(Text("unknown"), "");

    File("remote-config", R"({"PN_name": "two"})");
    Restart();
    Start();
    // The changed document has not been fetched in this run, so the value activated in the earlier
    // run counts.
    EXPECT_EQ(Text("PN_name"), "one");
    StandInSettings::Current().offline = true;
    Fetch("fetch failed");
    StandInSettings::Current().offline = false;
    Fetch("fetch");
    RemoteConfig::Instance().Activate();
    EXPECT_EQ(Text("PN_name"), "two");
}

TEST_F(RemoteConfigTest, ThrowsWhenItCouldNotStart) {
    StandInSettings::Current().startError = "The platform's services are too old";
    RemoteConfig::Instance().Start(Hear("start"));
    // The answer still comes in a later frame, and reading afterwards throws instead of giving
    // empty text.
    EXPECT_EQ(Answers(), Lines{"start failed"});
    EXPECT_THROW(Text("PN_name"), engine::Error);
}
