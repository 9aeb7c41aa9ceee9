// Bodies that are still to be built.
#include "simulation/bridge/APIManager.h"
#pragma GCC diagnostic ignored "-Wunused-parameter"
#pragma GCC diagnostic ignored "-Wshadow"

void APIManager::PlaySoundcus(const std::string& cus, CustomerSound type) {}
void APIManager::StopSound(TypeAudio type) {}
void APIManager::IsActiveBackgroudMusic(bool value, bool isResumePause, bool onlyMusics) {}
void APIManager::StopBackgroudMusic(bool force) {}
float APIManager::SoundVolume() { return {}; }
void APIManager::SetSoundVolume(float to) {}
float APIManager::MusicVolume() { return {}; }
void APIManager::SetMusicVolume(float to) {}
bool APIManager::IsUnlockedBoost(BOOST_TYPE type) { return type != BOOST_TYPE::FLASH_FRY; }
int APIManager::GetBoost(BOOST_TYPE type) {
    return type == BOOST_TYPE::GROCERIES || type == BOOST_TYPE::MONEY_MAKER ? 0 : 2;
}
void APIManager::MinusBoost(BOOST_TYPE type) {}
int APIManager::Gems() { return {}; }
void APIManager::CostGems(int value) {}
bool APIManager::HasHearts() { return {}; }
void APIManager::OnLevelCompleted(bool isWin, int addedCoins) {}
void APIManager::OnLostHeartPopupButtonPressed_OK() {}
int APIManager::LevelToReachAdsButton() { return {}; }
void APIManager::ShowAds_Interstitial(const std::string& type) {}
void APIManager::Track_SetLastLevelPlayed() {}
