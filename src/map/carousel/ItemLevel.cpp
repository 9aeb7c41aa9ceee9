/*
 * Fills a card of the carousels and decides what a tap on it starts. InitData or InitDataReplay
 * sets the kind, the numbers and the pictures; Arrange then follows the card's movement and
 * changes its scale, height, look and label. A card can be filled again for another entry, so both
 * go through Show, which wakes it and resets the label. A tap leads to a stage, or to the replay
 * popup when all stages are won.
 */
#include "map/carousel/ItemLevel.h"

#include <algorithm>

#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "map/levels/ChooseStage.h"
#include "map/levels/OpenLevelGoal.h"
#include "simulation/progress/APILevelSupport.h"

ENGINE_COMPONENT(ItemLevel);

constexpr float TellsMore = 0.92f, StandsOut = 0.85f;  // from these scales on

void ItemLevel::Show(int newRestaurant, int newLevel, int newStage) {
    restaurant = newRestaurant;
    level = newLevel;
    stage = newStage;
    objRoot->SetActive(true);
    // The text below is the bare number. Were the flag left true, Arrange would think the stage
    // already shown and leave it out.
    isLabelled = false;
    txtLevel->SetText(std::to_string(level));
}

void ItemLevel::InitData(int newRestaurant, int newLevel) {
    kind = Kind::Level;
    const int won = DataManager::Instance()->GetLevelStage(newRestaurant, newLevel);
    Show(newRestaurant, newLevel, won + 1);
    const int current = DataManager::Instance()->GetRestaurantLevels(restaurant) + 1;
    // With 4 levels done, `current` is 5: levels 1 to 4 are Passed, 5 is Current, and those from 6
    // on are Locked.
    SetLook(level < current ? Look::Passed : level == current ? Look::Current : Look::Locked);
    // At most one icon shows, the one for the number won: 2 won shows the second, 0 none.
    for (int i = 0; i < iconStar.Count(); ++i) iconStar[i]->SetActive(i + 1 == won);
    imgIconNew->SetActive(APILevelSupport::CheckShowIconNew(restaurant, level));
    imgIconLock->SetActive(level > current);
}

void ItemLevel::InitDataReplay(int newRestaurant, int newLevel, int newStage) {
    kind = Kind::Stage;
    Show(newRestaurant, newLevel, newStage);
    SetLook(Look::Passed);
    for (int i = 0; i < iconStar.Count(); ++i) iconStar[i]->SetActive(i + 1 == stage);
    imgIconNew->SetActive(false);
    imgIconLock->SetActive(false);
}

void ItemLevel::SetLook(Look look) {
    for (int i = 0; i < looks.Count(); ++i) looks[i]->SetActive(i == static_cast<int>(look));
}

void ItemLevel::Arrange(float scale, float y) {
    objRoot->SetScale(scale);
    objRoot->SetLocalPosition({objRoot->LocalPosition().x, y});
    if (kind == Kind::Stage) SetLook(scale < StandsOut ? Look::Passed : Look::Current);
    const bool shouldTell = kind == Kind::Stage || scale > TellsMore;
    // Stores the new state and compares it with the old, so the text is made anew only when the
    // label changes, not at each call.
    if (std::exchange(isLabelled, shouldTell) == shouldTell) return;
    // With all 3 of 3 stages won, `stage` is 4, and the card shows 3.
    const int shown = std::min(stage, APIItemMapSupport::GetMaxStageRestaurant(restaurant));
    txtLevel->SetText(std::to_string(level) + (shouldTell ? " - " + std::to_string(shown) : ""));
}

void ItemLevel::OnClickButtonLevel() {
    if (kind == Kind::Stage) return ::ChooseStage({restaurant, level, stage}, NeedsLife::No);
    // Stage cards in LevelCarousel read CurrentLevel, so it has to be set before a popup with them
    // opens.
    levelState->CurrentLevel = level;
    if (level <= DataManager::Instance()->GetRestaurantLevels(restaurant) + 1) ChooseLevel();
}

void ItemLevel::ChooseLevel() {
    // A stage above the maximum means that all are won; then the player picks one to replay
    // instead.
    if (stage <= APIItemMapSupport::GetMaxStageRestaurant(restaurant)) return ::ChooseStage({restaurant, level, stage});
    APILevelSupport::WithLife([] { PopupManager::Instance()->OpenPopupWindows(UIConstants::UIPopupReplayLevel); });
}
