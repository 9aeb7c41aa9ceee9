#include "simulation/bridge/APIManager.h"

#include "content/audio/AudioManager.h"
#include "data/config/EncryptUtils.h"
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/base/EnumNames.h"
#include "engine/time/Tween.h"
#include "simulation/level/GameplayManager.h"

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

const std::vector<UpgradeData>& GetUpgradeDatas() {
    static const std::vector<UpgradeData> none;
    const auto configs = GameConfigManager::Instance();
    return configs ? configs->tableUpgrade.GetAllUpgradeDataByResId(GameplayManager::Level->CurrentRestaurant) : none;
}

int GetUpgradeIndex(const std::string& upgradeName) {
    const int restaurant = GameplayManager::Level->CurrentRestaurant;
    return DataManager::Instance()->GetUpgradeDataByConfigName(restaurant, upgradeName) - 1;
}

/// Now, or later whatever the level does meanwhile.
static void After(float delay, std::function<void()> call) {
    if (delay > 0)
        Delay(delay, std::move(call));
    else
        call();
}

void PlaySound(TypeAudio type, bool force) {
    if (GameplayManager::Level->LevelStarted || force) AudioManager::PlayMusicNormal(type);
}

void PlaySound(const std::string& name, float playTime, float delay) {
    if (!GameplayManager::Level->LevelStarted || name.empty()) return;
    After(delay, [name, playTime] {
        if (playTime > 0)
            AudioManager::PlaySoundCooking(name, playTime);
        else
            AudioManager::PlayMusicNormal(name);
    });
}

void PlaySound_TapFood(const std::string& code, float delay) {
    After(delay, [code] {
        if (code.empty())
            PlaySound(TypeAudio::Sound_Tap_Food);
        else
            PlaySound(code, 0, 0);
    });
}

bool IsFinishedTutorial(TutorialEvent trigger) {
    return GameplayManager::Level->IsEndless ||
           DataManager::GetDataModel().tutorial.GetInt("gameplay_" + std::string(NameOf(trigger))) != 0;
}

std::string DecryptString(std::string_view text) { return EncryptUtils::DecryptStringDefault(text); }

}  // namespace APIManager
