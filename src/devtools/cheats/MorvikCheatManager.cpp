#include "devtools/cheats/MorvikCheatManager.h"

ENGINE_COMPONENT(MorvikCheatManager);

void MorvikCheatManager::SetIsActive(bool on) {
    if (panel) panel->SetActive(on);
}
