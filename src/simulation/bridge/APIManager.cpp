#include "simulation/bridge/APIManager.h"

#include "data/config/EncryptUtils.h"
#include "data/stores/DataManager.h"
#include "engine/base/EnumNames.h"

namespace APIManager {

void SetFinishedTutorial(TutorialEvent trigger) {
    DataManager::GetDataModel().tutorial.SetInt("gameplay_" + std::string(NameOf(trigger)), 1);
}

void SetReachedTutorial(int rest, int level, int stage) {
    DataManagerBase& store = DataManager::GetDataModel().tutorial;
    const std::string reached = "gameplay_reached_" + std::to_string(rest);
    store.SetInt(reached + "_level", level);
    store.SetInt(reached + "_stage", stage);
}

std::string DecryptString(std::string_view text) { return EncryptUtils::DecryptStringDefault(text); }

}  // namespace APIManager
