#pragma once

#include "backend/BackendTest.h"
#include "data/account/DataLoginUtils.h"
#include "data/stores/DataManager.h"
#include "data/sync/DataSyncUtils.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/time/Clock.h"

using namespace DataLoginUtils;

/// A player with a kitchen, and a server that answers as a test wants.
struct AccountTest : BackendTest {
    DataModel& save = DataManager::GetDataModel();

    AccountTest() { APIItemMapSupport::GetConfigureMap({{.id_map = 1}}); }
    void Answer(const std::string& operation, const TestServer::Answer& answer) {
        server.On("/apix/" + operation, answer);
    }
    std::size_t Asked() const { return server.Requests().size(); }
    std::string LastForm() const { return server.Requests().back().body; }

    /// Lets frames pass until it is so, and says how many seconds that took.
    double Until(const std::function<void()>& step, const std::function<bool()>& happened) {
        const double begin = Clock::Real();
        for (step(); !happened(); step()) {
            if (Clock::Real() > begin + 60) throw Error("What the test waits for doesn't happen");
            app.Step();
        }
        return Clock::Real() - begin;
    }
};
