#pragma once

#include <vector>

#include "data/analytics/CurrencyCause.h"
#include "data/stores/ResData.h"
#include "data/tables/GameRewards.h"

// Mails of the server may put an account right: they set what the player has.
namespace GameUtils {

/// Sets currencies and restaurants. To be followed by `DataSyncUtils::ReloadGameDatas`.
void SaveForceData(const std::vector<GameRewardItem>& gameRewardItems, const std::vector<ResData>& resDatas,
                   const CurrencyCause& cause = {});
void SaveForceResData(const ResData& datas);

// Who has been that far needs no teaching.

/// The map's tutorials up to this level of the first restaurant.
void SaveMapTutorial(int level);
/// The one about videos.
void SaveAdsTutorial(int level);
/// Those in the levels of a restaurant.
void SaveGamePlayTutorial(int resId, int level, int lvlStage);

/// The first restaurant stays open, whatever was forced.
void InitAfterForceData();

}  // namespace GameUtils
