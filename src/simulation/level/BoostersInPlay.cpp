/*
 * Puts boosters into force and takes them from the player's stock. Those in levelBoosters are a
 * flag in the shared levelState plus a change to the kitchen: Pick sets the flag ahead of the
 * level, UsePicked runs Use for the flags that are set, and Reset clears them. The others act
 * through CustomersManager at once, and happy hour also holds the level clock until its countdown
 * ends.
 */
#include "simulation/level/BoostersInPlay.h"

#include <algorithm>

#include "data/level/LevelState.h"
#include "framework/time/DurationTexts.h"
#include "level_ui/hud/UIManager.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/kitchen/RestaurantController.h"
#include "simulation/level/LevelClock.h"
#include "simulation/level/TutorialSwitches.h"
#include "simulation/restaurant/ConfigsManager.h"

/// A booster that holds for the whole level.
struct LevelBooster {
    BOOST_TYPE type;
    // A pointer to the member, not to a flag itself, so the table can be constant while Flag
    // applies it to the levelState of the moment.
    bool LevelState::*flag;
    // Lambdas without captures turn into this plain pointer, which lets the table be constexpr.
    void (*changeKitchen)(RestaurantController& kitchen);
};

static constexpr LevelBooster levelBoosters[]{
    {BOOST_TYPE::MONEY_MAKER, &LevelState::IsUsingBoost_MoneyMaker,
     [](RestaurantController& kitchen) { kitchen.PerformBoostIcons(IMAGE_MEANING_TYPE::IS_DOUBLE_COIN_ICON, true); }},
    {BOOST_TYPE::TEFLON, &LevelState::IsUsingBoost_Teflon,
     [](RestaurantController& kitchen) {
         kitchen.CheckAndHideAllTimersWhenUsingBoostNoBurnt();
         kitchen.PerformBoostIcons(IMAGE_MEANING_TYPE::IS_NO_BURNT_ICON, true);
     }},
    {BOOST_TYPE::FLASH_FRY, &LevelState::IsUsingBoost_FlashFry,
     [](RestaurantController& kitchen) { kitchen.UpdateTimescalesDurationsFrom_BoostTime(true); }},
};

// Null tells the callers that the type doesn't hold for a whole level; Use then goes on to the
// other kinds.
static const LevelBooster* Find(BOOST_TYPE type) {
    const auto found = std::ranges::find(levelBoosters, type, &LevelBooster::type);
    return found == std::end(levelBoosters) ? nullptr : found;
}

static bool& Flag(const LevelBooster& booster) { return *levelState.*booster.flag; }

// Takes nothing from the stock yet. That happens in Use, so a Reset before UsePicked costs the
// player nothing.
void BoostersInPlay::Pick(BOOST_TYPE type) {
    if (const LevelBooster* booster = Find(type)) Flag(*booster) = true;
}

// Meant to run once for a level: the flags stay set afterwards, and another run would take the
// boosters from the stock again.
void BoostersInPlay::UsePicked() {
    for (const LevelBooster& booster : levelBoosters)
        if (Flag(booster)) Use(booster.type);
}

void BoostersInPlay::Reset() {
    for (const LevelBooster& booster : levelBoosters) Flag(booster) = false;
}

bool BoostersInPlay::IsInForce(BOOST_TYPE type) {
    const LevelBooster* booster = Find(type);
    return booster && Flag(*booster);
}

void BoostersInPlay::Use(BOOST_TYPE type) {
    if (const LevelBooster* booster = Find(type)) {
        Flag(*booster) = true;
        if (const auto kitchen = RestaurantController::Instance()) booster->changeKitchen(*kitchen);
    } else if (type == BOOST_TYPE::HAPPY_HOUR) {
        StartHappyHour();
    } else if (type == BOOST_TYPE::LOLLIPOP || type == BOOST_TYPE::GROCERIES) {
        CustomersManager::Instance()->ActiveBoost_Lollipop(type == BOOST_TYPE::GROCERIES);
    } else {
        // Leaves before MinusBoost, so a type that has no effect here isn't paid for.
        return;
    }
    APIManager::MinusBoost(type);
}

void BoostersInPlay::StartHappyHour() {
    // EndHappyHour, which the countdown calls at its end, has the matching LetGo.
    levelClock.Hold();
    CustomersManager::Instance()->ActiveBoost_HappyHour(true);
    happyHour.Start(
        COUNTDOWN_TAG::GAMEPLAY, Gameplay::ConfigsManager::Instance().Main.RushHourBoostTime, 0, -1, 1,
        [](int left) {
            UIManager::Instance()->SetBoostHappyHourCountdownText(GameUtils::GetTimeString("%mm:%ss", left));
        },
        [this] { EndHappyHour(); });
    // Comes after Start, which is itself given the GAMEPLAY tag.
    if (tutorialSwitches->PauseHappyHour) happyHour.SetTag(COUNTDOWN_TAG::HAPPY_HOUR_PAUSE);
}

void BoostersInPlay::EndHappyHour() {
    levelClock.LetGo();
    CustomersManager::Instance()->ActiveBoost_HappyHour(false);
    UIManager::Instance()->SetActiveBoostHappyHourCountdownText(false);
}
