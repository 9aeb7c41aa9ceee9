/*
 * Shows how many of one booster the player has and starts it on a press. SetUp has to run for each
 * level, since it sets picture, visibility and number. Press then either offers more, does nothing
 * because CanUse refuses, or hands the booster to GameplayManager and refreshes the number.
 */
#include "level_ui/hud/BoosterButton.h"

#include "framework/ui/PointerHandlers.h"
#include "framework/ui/TapGuard.h"
#include "framework/util/Objects.h"
#include "level_ui/goal/LevelLooks.h"
#include "level_ui/hud/GameplayEffects.h"
#include "level_ui/hud/UIManager.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/level/GameplayManager.h"

ENGINE_COMPONENT(BoosterButton);

void BoosterButton::OnCreate() {
    // Reacts when the finger goes down, not when it lifts, and drops taps that TapGuard refuses.
    GetOrCreateComponent<Korvane::PointerDownHandler>(&Owner())->AddAction(0, [this] {
        if (!TapGuard::IsOneTooMany()) Press();
    });
}

void BoosterButton::SetUp() {
    icon->sprite = BoosterPicture(type);
    Owner().SetActive(APIManager::IsUnlockedBoost(type));
    UpdateBoostValue();
}

void BoosterButton::UpdateBoostValue() {
    const int number = APIManager::GetBoost(type);
    count->SetActive(number > 0);
    plus->SetActive(number <= 0);
    numberText->SetText(std::to_string(number));
}

void BoosterButton::Press() {
    GameplayManager& level = *GameplayManager::Instance();
    APIManager::PlaySound(TypeAudio::Sound_Click_Button);
    GameplayEffects::Instance()->PlayBoostPressEffect(&Owner());
    // The stock is looked at before CanUse, so an empty booster offers more even when it couldn't
    // be used now.
    if (APIManager::GetBoost(type) <= 0)
        return level.OnActivePopup(
            {.type = GAMEPLAY_POPUP_TYPE::BUY_BOOSTER_IN_PLAY, .pauseAllMotions = true, .boost = type});
    if (!CanUse()) return;
    level.OnActiveBoosts(type);
    // Reads the number anew, so it has to follow the use.
    UpdateBoostValue();
    if (type == BOOST_TYPE::HAPPY_HOUR) UIManager::Instance()->SetActiveBoostHappyHourCountdownText(true);
}

/// One happy hour at a time; the others need somebody who waits for a dish.
bool BoosterButton::CanUse() const {
    return type == BOOST_TYPE::HAPPY_HOUR ? !GameplayManager::Instance()->IsUsingBoost_HappyHour()
                                          : CustomersManager::Instance()->HasBubbleActiveAndNotCompleted();
}
