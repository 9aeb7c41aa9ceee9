/*
 * Draws a weighted reward when the last stage of a level is won for the first time, saves it at
 * once and keeps a copy for Take to show.
 */
#include "simulation/progress/LuckyBox.h"

#include "data/config/GameConfigManager.h"
#include "data/level/LevelState.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/base/Static.h"
#include "framework/rules/Rewards.h"
#include "simulation/progress/APILevelSupport.h"

namespace LuckyBox {

static Static<std::optional<GameRewards>> unseen;

void OnLevelWon() {
    const LevelState& level = *levelState;
    // Cleared before the checks, so that a present nobody took doesn't turn up after a win that
    // brings none.
    unseen->reset();
    if (APILevelSupport::IsReplayLevel ||
        level.CurrentClass != APIItemMapSupport::GetMaxStageRestaurant(level.CurrentRestaurant))
        return;
    unseen = GameUtils::RandomByWeight(GameConfigManager::Instance()->tableLucky.rewards);
    GameUtils::SaveGameRewards(**unseen, false, {EVENT_NAME::LUCKY_BOX, CURRENCY_CHANGE_LOCATION::GAMEPLAY});
}

// The exchange empties the store, so a second call gets nothing.
std::optional<GameRewards> Take() { return std::exchange(*unseen, std::nullopt); }

}  // namespace LuckyBox
