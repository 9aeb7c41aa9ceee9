#include "simulation/level/GameplayManager.h"

#include "framework/core/LogMan.h"

ENGINE_COMPONENT(GameplayManager);

void GameplayManager::SetStage(int stage) {
    Level->CurrentClass = stage;
    Level->IsEndless = stage <= 0;
}

void GameplayManager::SetIsActiveLogMan(bool on) {
    if (const auto log = Korvane::LogMan::Instance()) {
        log->SetIsActive(on);
        log->Clear();
    }
}
