#pragma once

#include <map>

#include "engine/scene/Singleton.h"
#include "simulation/restaurant/GameplayConfigs.h"

class HierachyItem;

namespace Gameplay {

/// Answers what the levels ask of their configuration. The current restaurant, level and stage are those of
/// `levelState`.
class ConfigsManager final : public SingletonTiny<ConfigsManager> {
public:
    /// Reads the file for the whole game. Throws when there is none.
    ConfigsManager();

    const Configs Main;

    /// Reads it at the first question; 0 is the current restaurant.
    const GameplayConfig& GetRestConfig(int rest = 0);
    /// For error reports.
    std::string GetFilepath(int rest = 0) const;
    /// Forgets the configuration of a restaurant, or of all with -1.
    void Reset(int rest);

    /// None when the restaurant lies on this screen as it is.
    const SpecificScreenScaleData* CurrentSpecificScreenScaleData() const;

    float CustomerMoveTime() const;
    const CustomerAnimationState& GetCustomerAnimationState(const std::string& cusName_s) const;
    float GetOrderFoodPanelWorldPositionY() const;
    float GetOrderFoodPanelOffset_X(const std::string& nameCus) const;
    const FloatColor32AsString& OrderPanelTimeBar(bool sad) const {
        return sad ? Main.OrderPanelTimeBar_Sad : Main.OrderPanelTimeBar_Angry;
    }
    Color GetFoodTimerColor(int typeIndex_s, bool background) const;

    // Prices of going on after the level was lost, by how often the player has done so; the last one repeats.
    int GemsToContinueWhenNMT(int index) const { return PriceToContinue(Main.GemsToContinueWhenNMT, index); }
    int GemsToContinueWhenNMC(int index) const { return PriceToContinue(Main.GemsToContinueWhenNMC, index); }
    int GemsToContinue(int index) const { return PriceToContinue(Main.GemsToContinueWhenNSC, index); }

    /// Coins for so many dishes served in a row.
    int GetRewardCombo(int continuousServedCount) const;
    bool IsGamePlayMode(MODE_GAMEPLAY mode, int code) const;

    /// Works out how fast the animations of an item that is being built run at each of its upgrades.
    void UpdateLevelsSpineTimescale(const HierachyItem& item);
    /// And how fast at each level of the endless run, whose food burns after so many seconds.
    void UpdateLevelsSpineTimescale_Endless(const std::vector<int>& burnSeconds, const HierachyItem& item);

    bool CurrentHasTutorial();
    /// Who is further on needs no tutorials of earlier levels: they count as finished.
    void SetPreventTut() const;
    // A kitchen item and its upgrade may have different names.
    std::string GetItemNameFromUpgradeName(const std::string& upgradeName);
    std::string GetUpgradeNameFromItemName(const std::string& itemName);

private:
    GameplayConfig& CurrentConfig();
    int PriceToContinue(const std::vector<int>& prices, int index) const;

    std::map<int, GameplayConfig> gameplayConfigs;
};

}  // namespace Gameplay
