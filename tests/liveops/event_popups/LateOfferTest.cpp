/*
 * Checks that an offer whose purchase is still pending when the game ends is reported to the
 * server after the next start. The first Start buys and is destroyed at the end of its block; the
 * second runs on the same folder, so all it knows of the purchase comes from what was stored.
 * Folder and server are declared outside and outlive both.
 */
#include "backend/client/APIConstants.h"
#include "backend/client/APIHandler.h"
#include "data/config/GameConfigManager.h"
#include "engine/net/Reachability.h"
#include "framework/core/SceneName.h"
#include "services/StandInDialog.h"
#include "services/StandInSettings.h"
#include "store/purchases/IAPManager.h"
#include "support/GameApp.h"
#include "support/TestServer.h"

namespace {

/// The game with a store, on a device that keeps what was bought.
struct Start : GameApp {
    static AppConfig Config(const TestFolder& device) {
        AppConfig config = DefaultConfig();
        config.data = device / "data";
        return config;
    }
    Start(const TestFolder& device, const TestServer& server) : GameApp(Config(device)) {
        // The address and the network state are set before the handler and the store are added, so
        // that these find them in place.
        APIConstants::API_URL_CONFIG = server.Url("");
        Reachability::Force(NetworkState::Verified);
        GameConfigManager::Instance()->LoadLocalCfg();
        Add<APIHandler>();
        Add<IAPManager>()->InitProductPrice();
        Run(0.1);
    }
};

}  // namespace

TEST(LateOffer, TheServerHearsThatItWasBoughtAlsoAfterARestart) {
    const TestFolder device;
    const TestServer server;
    {
        Start app(device, server);
        // A deferred purchase isn't complete after the dialog, so the server must not have heard
        // anything yet.
        services::StandInSettings::Current().purchaseDeferred = true;
        services::StandInDialog::Script({"Buy"});
        IAPManager::Instance()->BuyProduct({.productId = "com.vqz.panderly.whiskpack1",
                                            .rewards = {{{.type = REWARD_TYPE::GEM, .quantity = 80}}},
                                            .seller = Seller::EventOffer,
                                            .sellerId = 7});
        app.Run(1);
        EXPECT_EQ(server.Asked("event_popup_callback"), 0u);
    }
    Start app(device, server);
    app.EnterScene(SceneName::SCENE_MAP);
    app.Await([&] { return server.Asked("event_popup_callback") > 0; });
    const std::string told = server.Forms("event_popup_callback").front();
    // The seller's id was given only to the first game. Finding it in the form shows that it was
    // kept along with the purchase.
    EXPECT_NE(told.find("event_id=7"), std::string::npos) << told;
    EXPECT_NE(told.find("ignored_users"), std::string::npos) << told;
    app.TakeErrors();  // the server has no answer
}
