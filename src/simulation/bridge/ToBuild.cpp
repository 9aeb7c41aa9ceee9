// Bodies that are still to be built.
#include "content/audio/AudioConstant.h"
#include "data/stores/DataManager.h"
#include "framework/rules/Unlocks.h"
#include "simulation/bridge/APIManager.h"
#include "social/lives/HeartController.h"
#pragma GCC diagnostic ignored "-Wunused-parameter"
#pragma GCC diagnostic ignored "-Wshadow"

// Connects the level code to the player's stored data. The volume functions pass straight through
// to AudioConstant, while boosters, gems and hearts are asked of GameUtils, DataManager and
// HeartController at the moment of the call. No value is kept here, so an answer holds for that
// moment and callers should ask again after a change.
void APIManager::PlaySoundcus(const std::string& cus, CustomerSound type) {}
void APIManager::StopSound(TypeAudio type) {}
void APIManager::IsActiveBackgroudMusic(bool value, bool isResumePause, bool onlyMusics) {}
void APIManager::StopBackgroudMusic(bool force) {}
float APIManager::SoundVolume() { return AudioConstant::GetVolumeSound(); }
void APIManager::SetSoundVolume(float to) { AudioConstant::SetVolumeSound(to); }
float APIManager::MusicVolume() { return AudioConstant::GetVolumeMusic(); }
void APIManager::SetMusicVolume(float to) { AudioConstant::SetVolumeMusic(to); }
bool APIManager::IsUnlockedBoost(BOOST_TYPE type) { return GameUtils::IsBoostUnlocked(type); }
int APIManager::GetBoost(BOOST_TYPE type) { return DataManager::GetDataModel().currency.GetBooster(type); }
void APIManager::MinusBoost(BOOST_TYPE type) {}
int APIManager::Gems() { return DataManager::GetDataModel().currency.Gems(); }
void APIManager::CostGems(int value) {}
// Remaining time of infinite hearts counts as having hearts: with 0 hearts and some of that time
// left the answer is still true. The stored count decides once that time is 0.
bool APIManager::HasHearts() {
    return HeartController::GetTotalTimeRemainInfinity() > 0 || DataManager::GetDataModel().currency.Heart() > 0;
}
void APIManager::OnLevelCompleted(bool isWin, int addedCoins) {}
void APIManager::OnLostHeartPopupButtonPressed_OK() {}
int APIManager::LevelToReachAdsButton() { return {}; }
void APIManager::ShowAds_Interstitial(const std::string& type) {}
void APIManager::Track_SetLastLevelPlayed() {}
