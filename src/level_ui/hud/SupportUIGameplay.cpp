/*
 * Runs the top bar beside the goal: condition icons, countdown and combo. SetUpTopbar fills the
 * icons from the left for the modes of the level and clears the combo; the other calls then change
 * single parts during play. The icons do not remember their condition, so a failed one is found
 * again by its picture.
 */
#include "level_ui/hud/SupportUIGameplay.h"

#include <algorithm>

#include "framework/util/Effects.h"
#include "level_ui/goal/LevelLooks.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/level/LevelGoal.h"

ENGINE_COMPONENT(SupportUIGameplay);

void SupportUIGameplay::SetUpTopbar() {
    const GameplayManager& level = *GameplayManager::Instance();
    int count = 0;
    for (const LevelCondition& condition : LevelCondition::all) {
        if (!level.IsMode(condition.mode)) continue;
        // Slots are taken in the order of LevelCondition::all. With two conditions, icons 0 and 1
        // are filled and the loop below hides the rest. The layout must have as many icons as a
        // level can have conditions, for nothing checks count here.
        Image& icon = *gameplayIcons[count++];
        icon.sprite = ModeLook::Of(condition.mode).Picture();
        icon.Owner().Child(0)->SetActive(false);
    }
    for (int i = 0; i < gameplayIcons.Count(); ++i) gameplayIcons[i]->Owner().SetActive(i < count);

    const bool isTime = level.IsMode(MODE_GAMEPLAY::TIME);
    countdown->SetActive(!levelState->IsEndless);
    countdownIcon->sprite = isTime ? *timeSprite : *customerSprite;
    // In a time level the first number comes from a later SetCountdownText.
    if (!isTime) SetCountdownText(CustomersManager::Instance()->RemainOrdersCount());

    SetComboFill(0);
    comboObj->SetActive(level.IsMode_Coin_or_Like_or_ServedFood());
}

void SupportUIGameplay::PopConditions() {
    for (const auto& each : gameplayIcons) {
        const Ref<SceneObject> icon = &each->Owner();
        if (!icon->IsActive()) continue;
        ScaleTo(icon, 0, 0.2).Wait(0.5).OnDone([icon] { ScaleTo(icon, 1, 0.2).Ease(Ease::Spring); });
    }
}

void SupportUIGameplay::SetConditionFailed(PREVIOUS_GAMEPLAY_STATE mode) {
    const LevelCondition* condition = LevelCondition::Of(mode);
    if (!condition) return;
    const auto icon =
        std::ranges::find_if(gameplayIcons, [sprite = ModeLook::Of(condition->mode).Picture()](const auto& each) {
            // Hidden icons are passed over, since they may still carry a picture from an earlier
            // level.
            return each->Owner().IsActive() && *each->sprite == sprite;
        });
    if (icon != gameplayIcons.end()) (*icon)->Owner().Child(0)->SetActive(true);
}

void SupportUIGameplay::SetCountdownText(int value) {
    // A clock may show 0, but with no guests to come the text changes to the one for the last
    // guests.
    if (value > 0 || GameplayManager::Instance()->IsMode(MODE_GAMEPLAY::TIME))
        countdownText->SetText(std::to_string(value));
    else
        countdownText->SetTerm("GamePlay/last_guests");
    const Ref<SceneObject> number = &countdownText->Owner();
    // A number that is still moving is left alone, so that quick changes do not pile up their
    // punches.
    if (!Tweens::IsTweening(number)) Utilities::LeanPunch(number, 1.2f, 0.1f);
}

void SupportUIGameplay::SetComboIndex(int index) {
    // The index counts from 0 and InitCombo from 1: index 2 becomes a combo of 3 and lights the
    // first mark.
    InitCombo(index + 1);
    comboSubBgGo->SetActive(index >= 0);
    if (index < 0) return;
    comboGlow->SetActive(false);  // so that it begins anew
    comboGlow->SetActive(true);
    comboGoImage->sprite = *comboLightSprite;
    const Ref<SceneObject> flame = &comboGoImage->Owner();
    Tweens::Cancel(flame);
    // The flame may have been stopped in the middle of a punch, and the next has to start from its
    // normal size.
    flame->SetScale(1);
    Utilities::LeanPunch(flame, 1.4f, 0.05f).OnDone([this] { comboGoImage->sprite = *comboBgSprite; });
}

void SupportUIGameplay::InitCombo(int numCombo) {
    static constexpr TypeAudio sounds[]{TypeAudio::Combo3, TypeAudio::Combo4, TypeAudio::Combo5};
    // Combos of 1 and 2 have no mark and leave the marks as they are. A combo of 3 lights one and
    // plays Combo3, 5 lights three and plays Combo5; from 6 on marks are still added as far as
    // there are any, but without a sound.
    const int marks = numCombo - 2;
    if (marks <= 0) return;
    for (int i = 0; i < listCombo.Count(); ++i) listCombo[i]->SetActive(i < marks);
    if (marks <= 3) APIManager::PlaySound(sounds[marks - 1]);
}

void SupportUIGameplay::SetComboFill(float share) {
    imgFillCombo->fill = share;
    // Only an exact 0 clears the combo; a small rest such as 0.01 keeps it.
    if (share == 0) ResetCombo();
}

void SupportUIGameplay::ResetCombo() {
    comboSubBgGo->SetActive(false);
    for (const auto& mark : listCombo) mark->SetActive(false);
}
