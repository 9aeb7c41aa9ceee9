#include "simulation/level/GameplayManager.h"

ENGINE_COMPONENT(GameplayManager);

void GameplayManager::SetStage(int stage) {
    Level->CurrentClass = stage;
    Level->IsEndless = stage <= 0;
}
