#pragma once

#include <vector>

#include "data/stores/ResData.h"
#include "level_ui/rewards/GameRewards.h"
#include "store/analytics/FirebaseController.h"

// Mails of the server may put an account right: they set what the player has.
namespace GameUtils {

/// Sets currencies and restaurants. To be followed by `DataSyncUtils::ReloadGameDatas`.
void SaveForceData(const std::vector<GameRewardItem>& gameRewardItems, const std::vector<ResData>& resDatas,
                   const AnalyticDatas& analyticDatas = {});
void SaveForceResData(const ResData& datas);

/// Gives the keys that come with a present.
void AddForceResData(const GameRewardItem& datas);

}  // namespace GameUtils
