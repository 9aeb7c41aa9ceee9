/*
 * Draws a card from its type, the stock and the pick, and turns a press into `Pressed` or, while
 * locked, into a hint. Refresh sets every part anew, so nothing is left over from an earlier
 * state.
 */
#include "level_ui/popups/BoosterCard.h"

#include "content/audio/AudioManager.h"
#include "framework/rules/Unlocks.h"
#include "level_ui/goal/LevelLooks.h"
#include "level_ui/popups/Hint.h"
#include "simulation/bridge/APIManager.h"

ENGINE_COMPONENT(BoosterCard);

void BoosterCard::OnEnable() {
    icon->sprite = BoosterPicture(type);
    button->Clicked.Set(this, [this] { APIManager::IsUnlockedBoost(type) ? Pressed.Raise() : ExplainLock(); });
    Refresh();
}

void BoosterCard::SetPicked(bool on) {
    isPicked = on;
    Refresh();
}

void BoosterCard::Refresh() {
    const bool isUnlocked = APIManager::IsUnlockedBoost(type);
    const int number = APIManager::GetBoost(type);
    lock->SetActive(!isUnlocked);
    icon->color = isUnlocked ? Color() : Color().WithAlpha(0.35f);
    iconMotion->SetBool("picked", isPicked);
    // An unlocked card shows just one of these three: the mark when picked, otherwise the count
    // with 3 in stock or the plus with 0. A locked one shows none, even if `isPicked` is set.
    picked->SetActive(isUnlocked && isPicked);
    count->SetActive(isUnlocked && !isPicked && number > 0);
    plus->SetActive(isUnlocked && !isPicked && number <= 0);
    numberText->SetText(std::to_string(number));
}

void BoosterCard::ExplainLock() {
    AudioManager::PlaySoundBtn();
    const auto [term, params] = GameUtils::WhenBoosterUnlocks(type);
    Hint::Toggle(&Owner(), term, params, lockSeconds);
}
