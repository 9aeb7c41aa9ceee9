#pragma once

#include "backend/account/APIServerManager.h"
#include "backend/client/APIConstants.h"
#include "backend/socket/GameSocketManager.h"
#include "data/account/DataLoginUtils.h"
#include "data/stores/DataManager.h"
#include "engine/net/Reachability.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Text.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/Shortcuts.h"
#include "framework/ui/UIConstants.h"
#include "server/rules/HelpRequests.h"
#include "server/rules/Teams.h"
#include "social/team/SocialManager.h"
#include "support/PlayerOnMap.h"
#include "support/Popups.h"
#include "support/TestBackend.h"

/// A player on the map who is signed in to a server with other people, at level 12 and with a name of his own.
struct SocialTest : testing::Test {
    PlayerOnMap app;
    TestBackend backend;
    DataModel& save = DataManager::GetDataModel();

    SocialTest() {
        DataManager::Instance()->SetRestaurantLevels(1, 12);
        save.currency.SetNameChangedTimes(1);
        APIConstants::API_URL_CONFIG = backend.Url();
        APIConstants::API_SOCKET_URL = backend.SocketUrl();
        Reachability::Force(NetworkState::Verified);
        APIServerManager::Instance()->DoLogin();
        app.Await([] { return SocialManager::Instance()->IsLoaded() && GameSocketManager::Instance()->IsConnected(); });
        app.Play(1);
        app.TakeErrors();
    }

    /// And waits for what comes of it.
    void Tap(const std::string& name) {
        app.Tap(name);
        app.Play(0.5);
        app.Await([] { return !IsOpen(UIConstants::UILoadingTime); });
        app.Play(0.5);
    }
    /// Into the field, in the place of what is there.
    void Write(const std::string& field, const std::string& text) {
        app.Find(field)->Get<InputField>()->SetText("");
        app.Tap(field);
        app.Type(text);
    }
    void Open(SOCIAL_TAB tab) {
        UIUtils::OpenSocial({tab});
        app.Play(1);
        app.Await([] { return !IsOpen(UIConstants::UILoadingTime); });
    }

    /// Into an open team of the server's people.
    void JoinPanPals() {
        backend.Rules().Change([me = DataLoginUtils::SyncUserId()](ServerState& state) { Teams::Join(state, me, 1); });
        SocialManager::Instance()->LoadTeamDatas({}, true);
        app.Await([] { return SocialManager::Instance()->IsJoinTeam(); });
    }
    /// One of them asks the team for something.
    void LetAskFor(MESSAGE_TYPE kind, int booster = 0, int teamMate = 533) {
        backend.Rules().Change([=](ServerState& state) { HelpRequests::Ask(state, teamMate, kind, booster); });
    }

    /// The next answer to this never arrives, though the server has done it.
    void LoseNext(const std::string& operation) {
        backend.Spoil(operation, [isNext = std::make_shared<bool>(true)](TestServer::Answer& answer) {
            if (std::exchange(*isNext, false)) answer = {.status = 502};
        });
    }

    static std::string TextOf(const Ref<SceneObject>& object) { return object->Get<Text>()->Get(); }
    std::string TextOf(const std::string& name) const { return TextOf(app.Find(name)); }
    static bool IsShown(const std::string& name) {
        const auto found = PopupManager::Instance()->uiCanvas->Find(name);
        return found && found->IsShown();
    }
};
