#include "level_ui/popups/BoosterCard.h"

#include "content/audio/AudioManager.h"
#include "framework/rules/Unlocks.h"
#include "framework/ui/MsgIndicatorController.h"
#include "level_ui/goal/LevelLooks.h"
#include "map/rules/APIItemMapSupport.h"
#include "map/rules/LevelConfigure.h"
#include "simulation/bridge/APIManager.h"

ENGINE_COMPONENT(BoosterCard);

static Static<Ref<MsgIndicatorController>> bubble;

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
    icon->Owner().SetActive(isUnlocked);
    iconMotion->SetBool("picked", isPicked);
    picked->SetActive(isPicked);
    count->SetActive(isUnlocked && !isPicked && number > 0);
    plus->SetActive(isUnlocked && !isPicked && number <= 0);
    numberText->SetText(std::to_string(number));
}

void BoosterCard::ExplainLock() {
    AudioManager::PlaySoundBtn();
    const bool isSaid = *bubble && bubble.Get()->Owner().Parent() == Ref(&Owner()) && bubble.Get()->Owner().IsShown();
    if (isSaid) return bubble.Get()->OnHide();
    const LevelConfigure from = GameUtils::GetBoosterUnlockLevel(type);
    Say("Booster/UnlockAt",
        {{"LEVEL", std::to_string(from.NumLevel)}, {"RES_NAME", APIItemMapSupport::GetRestaurantName(from.RestID)}},
        lockSeconds);
}

void BoosterCard::Say(const std::string& term, const std::map<std::string, std::string>& parameters, double seconds) {
    if (*bubble) bubble.Get()->Dispose();
    bubble = MsgIndicatorController::CreateWithMulti(term, parameters, {}, {}, &Owner());
    if (!*bubble) return;
    bubble.Get()->SetRectTransform({0, 90});
    bubble.Get()->OnShow(seconds);
}
