#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>

#include "framework/core/Singleton.h"
#include "framework/time/Countdown.h"
#include "simulation/customers/CustomerState.h"
#include "simulation/level/BoostType.h"
#include "simulation/level/GameplayPopupType.h"
#include "simulation/level/LevelState.h"
#include "simulation/level/ModeGameplay.h"

class HierachyItemPart;

/// Drives a level from its set-up to its result: scores what is served, watches over the conditions, pauses all
/// motions, hands out one popup at a time and uses the boosters.
class GameplayManager final : public SingletonPersistent<GameplayManager> {
public:
    /// Can be read at any time, also with no level loaded.
    inline static Static<LevelState> Level;

    /// 0 or less is the endless run.
    static void SetStage(int stage);
    /// While a restaurant is loaded, all that is logged goes into a file.
    static void SetIsActiveLogMan(bool on);

    // The road of a level
    void OnFirstLoadedRestaurant();
    void OnSetupLevel(bool cleanPreviousPlay, bool startGame, bool isNotNextEndlessLevel);
    void OnStartGameplay();
    void OnLevelCompleted(bool isWin);
    void OnLevelCompletedButtonPressed_Great();
    void OnLevelCompletedButtonPressed_Cancel();
    void OnLevelCompletedButtonPressed_Retry();
    /// Ends the level before its time: with its result on the screen, or straight to the map.
    void OnBreak(bool keepStayingGameplay, bool wannaWin, bool forceUnloadRest, bool forceStopAllMusic);
    void OnQuitGameplay(bool stopMotions, bool shutdownCustomers, bool forceUnloadRest, bool forceStopAllMusic);
    /// Takes the built restaurant down with all that belongs to it.
    void Dispose();

    // What it asks of the player
    bool IsMode(MODE_GAMEPLAY mode) const;
    bool IsMode_Coin_or_Like_or_ServedFood() const;
    bool CurrentIsWin() const;

    // What happens in it
    /// A dish has reached an order. `state` is the customer's mood once that was the last one; dishes that a booster
    /// serves are no part of a combo.
    void OnCompletedServeItem(const std::string& serveName, const std::string& cus, Vec2 bubbleWorldPosition,
                              CUSTOMER_STATE state, bool handleCombo, Vec2 foodWorldPosition);
    void OnAddCoin(int value);
    /// A customer has taken the next order; so many are left.
    void OnCustomerGoesOn(int remainCusNumber);
    void OnOrderTimeOver(const std::string& cus);
    void OnTrashed(HierachyItemPart& part);
    void OnBurnt(HierachyItemPart& part);
    void OnOutOfOrdersAndCustomers();

    // Pauses
    void PauseAllMotions(bool isStop, bool isPause);
    void OnShowMenu(bool show) { PauseAllMotions(false, show); }
    /// "pause" and "resume" stop and go on with all that moves in the level; anything else leaves it.
    void OnPressedEscape(const std::string& code);
    /// A save of the server waits for the player's choice, and then the choice: whether the local one stays.
    void OnShowSyncPopup();
    void OnSync(bool local);

    // Popups over the level
    void OnActivePopup(GAMEPLAY_POPUP_TYPE type, bool pauseAllMotions,
                       MODE_GAMEPLAY mode = MODE_GAMEPLAY::MODE_GAMEPLAY_COUNT,
                       BOOST_TYPE boost = BOOST_TYPE::BOOST_TYPE_COUNT);
    /// One has closed.
    void OnInactivePopup();
    bool IsShowingGameplayPopup() const;
    GAMEPLAY_POPUP_TYPE ShowingGameplayPopupType() const;
    MODE_GAMEPLAY CurrentWarningPopupType = MODE_GAMEPLAY::MODE_GAMEPLAY_COUNT;
    BOOST_TYPE CurrentBuyBoosterPopupType = BOOST_TYPE::BOOST_TYPE_COUNT;
    /// False when the gems don't suffice.
    bool OnWarningPopupButtonPressed_Deal();
    void OnWarningPopupButtonPressed_Close();
    void OnPausePopupButtonPressed_Resume(bool useBoost_MoneyMaker, bool useBoost_Teflon, bool useBoost_FlashFry);
    void OnPausePopupButtonPressed_Back();
    void OnLostHeartPopupButtonPressed_OK();
    /// How often the player went on for gems after that warning; it sets the price.
    int WarningPopupPriceIndex(MODE_GAMEPLAY warning) const;
    /// How often the player went on after that warning, also with a stored continue.
    int WarningPopupShowTimesIndex(MODE_GAMEPLAY warning) const;

    // Boosters
    /// Picked for the level that is about to be set up.
    void SetBoostFromMap(BOOST_TYPE type);
    void OnActiveBoosts(BOOST_TYPE type);
    bool IsUsingBoost_HappyHour() const;

    bool IsAllowedAdsButton() const;

    void OnCreate() override;
};
