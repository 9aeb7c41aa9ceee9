#pragma once

#include <string>
#include <vector>

#include "data/level/LevelState.h"
#include "engine/scene/Singleton.h"
#include "simulation/level/BoostersInPlay.h"
#include "simulation/level/ContinueOffers.h"
#include "simulation/level/LevelClock.h"
#include "simulation/level/LevelPopups.h"
#include "simulation/level/LevelScore.h"

class HierachyItem;
class HierachyItemPart;

/// Drives a level from its set-up to its result. What happens in the kitchen and with the customers is reported here;
/// the level pauses, ends or goes on accordingly. Each play has one result, whatever comes after it.
///
/// GameplayManager.cpp has the road of a level, LevelInterruptions.cpp mistakes, pauses and popups.
class GameplayManager final : public SingletonPersistent<GameplayManager> {
public:
    /// 0 or less is the endless run.
    static void SetStage(int stage);
    /// While a restaurant is loaded, all that is logged goes into a file.
    static void SetIsActiveLogMan(bool on);
    void OnCreate() override;

    // The road of a level
    void OnFirstLoadedRestaurant();
    /// `cleanPreviousPlay` when the restaurant was played in before.
    void OnSetupLevel(bool cleanPreviousPlay, bool startGame);
    void OnStartGameplay();
    void OnLevelCompleted(bool isWin);
    void OnLevelCompletedButtonPressed_Great();
    void OnLevelCompletedButtonPressed_Cancel();
    void OnLevelCompletedButtonPressed_Retry();
    /// Ends the level before its time: with its result on the screen, or straight to the map.
    void OnBreak(bool keepStayingGameplay, bool wannaWin, bool forceUnloadRest = false);
    void OnQuitGameplay(bool forceUnloadRest = false);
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
                              CUSTOMER_STATE state, bool handleCombo, Vec2 foodWorldPosition) {
        score.Book(serveName, cus, bubbleWorldPosition, state, handleCombo, foodWorldPosition);
    }
    void OnAddCoin(int value);
    /// A customer has taken the next order; so many are left.
    void OnCustomerGoesOn(int remainCusNumber);
    void OnOrderTimeOver(const std::string& cus);
    void OnTrashed(HierachyItemPart& part);
    void OnBurnt(HierachyItemPart& part);
    void OnOutOfOrdersAndCustomers();

    // Pauses
    /// The level stands still as long as anything but a toast lies over it, the recipes are shown or a lesson holds it.
    /// Looked at in each frame, this outlasts whatever is paused or resumed below.
    void OnUpdate() override;
    /// Stops, pauses or resumes all that moves in the level. Without a level that is played, it can only be stopped.
    void PauseAllMotions(bool isStop, bool isPause);
    void OnShowMenu(bool show) { PauseAllMotions(false, show); }
    /// "pause" and "resume" are for questions that come over the level; anything else leaves it.
    void OnPressedEscape(const std::string& code);
    /// A save of the server waits for the player's choice, and then the choice: whether the local one stays.
    void OnShowSyncPopup();
    void OnSync(bool local);

    // Popups over the level
    /// Opens it now, or once the one that is open has closed.
    void OnActivePopup(const LevelPopupRequest& request);
    /// One has closed.
    void OnInactivePopup() { popups.OnClosed(); }
    MODE_GAMEPLAY CurrentWarningPopupType = MODE_GAMEPLAY::MODE_GAMEPLAY_COUNT;
    BOOST_TYPE CurrentBuyBoosterPopupType = BOOST_TYPE::BOOST_TYPE_COUNT;
    /// The player goes on. False when the gems don't suffice.
    bool OnWarningPopupButtonPressed_Deal();
    void OnWarningPopupButtonPressed_Close();
    void OnPausePopupButtonPressed_Resume(const std::vector<BOOST_TYPE>& boosters = {});
    void OnPausePopupButtonPressed_Back();
    void OnLostHeartPopupButtonPressed_OK();
    const ContinueOffers& Continues() const { return continues; }

    // Boosters
    /// Picked for the level that is about to be set up.
    void SetBoostFromMap(BOOST_TYPE booster) { boosters.Pick(booster); }
    void OnActiveBoosts(BOOST_TYPE booster) { boosters.Use(booster); }
    bool IsUsingBoost_HappyHour() const { return boosters.IsHappyHour(); }

    bool IsAllowedAdsButton() const;

private:
    void FitScreen();
    void EndPlay();
    void NextEndlessLevel();
    void OnConditionFailed(MODE_GAMEPLAY mode);
    /// Of time or of customers: the level is won, or nearly lost.
    void OnOutOf(MODE_GAMEPLAY what);
    bool IsWonBeforeWarning(MODE_GAMEPLAY mode);

    bool isOver = true;  // the level has its result, or was left
    HierachyItem* unlockEffectNoTutItem = nullptr;
    LevelClock clock{Ref(this), [this] { OnOutOf(MODE_GAMEPLAY::TIME); }};
    LevelScore score{Ref(this)};
    BoostersInPlay boosters{Ref(this), clock};
    ContinueOffers continues;
    LevelPopups popups;
};
