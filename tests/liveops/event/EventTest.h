#pragma once

#include "backend/account/APIServerManager.h"
#include "backend/client/APIConstants.h"
#include "backend/event/APIEventManager.h"
#include "data/account/DataLoginUtils.h"
#include "data/stores/DataManager.h"
#include "engine/net/Reachability.h"
#include "engine/scene/Scenes.h"
#include "map/screen/WorldMapUIController.h"
#include "support/Packs.h"
#include "support/PlayerOnMap.h"
#include "support/Popups.h"
#include "support/TestBackend.h"

/// A player with 15 levels and all restaurants who is on the map and signed in to the game's server.
struct EventTest : testing::Test {
    PlayerOnMap app;
    TestBackend backend;

    EventTest() : EventTest(std::vector<JsonValue>()) {}
    /// The server has these popups.
    explicit EventTest(std::vector<JsonValue> popups) : backend(std::move(popups)) {
        for (const int restaurant : {2, 3}) {
            InstallRestaurant(restaurant);
            DataManager::GetDataModel().Restaurant(restaurant).SetUnlockState(1);
        }
        DataManager::GetDataModel().Restaurant(1).SetLevels(15);
        APIConstants::API_URL_CONFIG = backend.Url();
        Reachability::Force(NetworkState::Verified);
        APIServerManager::Instance()->DoLogin();
        app.Await([] { return DataLoginUtils::SyncUserId() != 0; });
        WorldMapUIController::Instance()->RefreshButtons();
        AwaitShown("btnEvent/txtTime");
    }

    /// Until it is shown, which may take an answer of the server, and rests.
    void AwaitShown(const char* name) {
        app.Await([name] { return bool(Scenes::FindObject(name)); });
        app.Settle();
        app.Run(0.5);
    }
    /// Until the server was asked so often, and what it says has come.
    void AwaitAsked(const std::string& operation, std::size_t times) {
        app.Await([&] { return backend.Asked(operation) >= times; });
        app.Settle();
        app.Run(0.5);
    }
    std::string Text(const char* name) const { return app.Find(name)->Get<engine::Text>()->Get(); }
};
