/*
 * Checks how a configuration text kept in Settings changes the backend's address and times, and
 * which addresses are refused. The cases build on each other, as values set by one are still there
 * in the next.
 */
#include "backend/client/APIConstants.h"

#include "backend/client/APIServerCfg.h"
#include "engine/storage/Settings.h"

using namespace APIConstants;

TEST(APIConstantsTest, TheMakersCanMoveTheBackend) {
    TestApp app;
    API_URL_CONFIG = "https://old";
    const auto set = [](const std::string& text) {
        Settings::SetString("PN_remote_api_config", text);  // as an earlier run has got it
        APIConstants::ParseAPIServerCfg();
        InitAPIServerCfg();
    };
    set("");
    EXPECT_EQ(*DEFAULT_TIME_OUT, 5);
    set(R"({"api_url": "https://new/apix", "api_schedule_time": 9, "api_timeout_request": 8, "api_retry_time": [1, 2]})");
    EXPECT_EQ(*API_URL_CONFIG, "https://new/apix");
    EXPECT_EQ(*DEFAULT_TIME_SCHEDULE + *DEFAULT_TIME_OUT, 17);
    set(R"({"api_url": "", "api_retry_time": []})");
    EXPECT_EQ(*API_URL_CONFIG, "https://new/apix");
    // The sum falls from 17 to 8, so times that a text leaves out aren't kept, while an empty
    // address or list changes nothing.
    EXPECT_EQ(*DEFAULT_TIME_SCHEDULE + *DEFAULT_TIME_OUT, 8);
    EXPECT_EQ(DEFAULT_TIME_RETRY.Get(), (std::vector<float>{1, 2}));
    EXPECT_TRUE(app.TakeErrors().empty());

    // Plain http or ws is accepted only for this machine; in the last two the loopback address is
    // merely user info or the start of another host's name.
    for (const std::string bad :
         {"http://example.org", "http://127.0.0.1:80@example.org/", "ws://127.0.0.1.example.org"}) {
        set(R"({"api_url": ")" + bad + "\"}");
        EXPECT_EQ(*API_URL_CONFIG, "https://new/apix");
        EXPECT_EQ(app.TakeErrors().size(), 1u) << bad;
    }
    set(R"({"api_url": "http://127.0.0.1:8177/apix"})");
    EXPECT_EQ(*API_URL_CONFIG, "http://127.0.0.1:8177/apix");
}
