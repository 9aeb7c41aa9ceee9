#pragma once

#include "backend/client/APIConstants.h"
#include "data/account/DataLoginUtils.h"
#include "data/stores/DataManager.h"
#include "engine/base/Records.h"
#include "engine/net/Reachability.h"
#include "framework/core/SceneName.h"
#include "framework/ui/PopupManager.h"
#include "social/mail/EmailData.h"
#include "support/GameApp.h"
#include "support/PlayerOnMap.h"
#include "support/TestServer.h"

/// A server that sends the mails that a test gives it, whatever is reported of them.
template <class App>
struct MailTest : testing::Test {
    App app;
    TestServer server;
    DataModel& save = DataManager::GetDataModel();

    MailTest() {
        APIConstants::API_URL_CONFIG = server.Url("/apix");
        Reachability::Force(NetworkState::Verified);
        DataLoginUtils::SetSyncUserId(7);
        for (const char* operation : {"read", "claim_gift", "claim_force_set", "claim_force_set_success"})
            Answer(std::string("email_user_") + operation, "{}");
        Answer("email_user_check_has_mail", R"({"has_email": 1})");
    }
    void Answer(const std::string& operation, const std::string& data, int status = 0) {
        server.On("/apix/" + operation,
                  {.body = R"({"status": )" + std::to_string(status) + R"(, "data": )" + data + "}"});
    }
    void Send(const std::vector<EmailData>& mails) { Answer("email_user_get", ToJson(mails)); }

    /// Until the server has been asked so, and a little longer.
    void AwaitAsked(const std::string& operation, const std::function<void()>& act) {
        const std::size_t before = server.Asked(operation);
        act();
        app.Await([&] { return server.Asked(operation) > before; });
        app.Settle();
    }
};

/// The game starts once more on the same device.
struct NextStart : TestApp {
    NextStart(const TestFolder& device, const TestServer& server) : TestApp(ConfigOf(device)) {
        Reachability::Force(NetworkState::Verified);
        APIConstants::API_URL_CONFIG = server.Url("/apix");
        DataLoginUtils::SetSyncUserId(7);
        app.LoadScene(SceneName::SCENE_DOWNLOAD_DATA);
        Step();
        DataManager::Instance()->SetRestaurantLevels(1, 3);
    }

private:
    static AppConfig ConfigOf(const TestFolder& device) {
        AppConfig config = DefaultConfig();
        config.data = device / "data";
        return config;
    }
};

/// The player is on the map.
struct MapMailTest : MailTest<PlayerOnMap> {
    /// Back to the map, with its mails.
    void EnterMap() {
        AwaitAsked("email_user_get", [&] { app.app.LoadScene("SceneMap"); });
        app.Run(3);
        app.Settle();
    }
};
