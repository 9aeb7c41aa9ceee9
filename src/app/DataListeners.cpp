/*
 * Ties the events of the data layer to the parts of the game that act on them, so that the data
 * layer need not call them by name. AddDataListeners sets up all the ties, and the functions above
 * it are handlers for cases where one event has several receivers or needs a decision. Player in
 * the benches calls it before it loads the first scene.
 */
#include "app/DataListeners.h"

#include "content/audio/AudioManager.h"
#include "content/bundles/AssetBundleSupport.h"
#include "content/packs/AssetBundleGamePlay.h"
#include "data/stores/DataManagerEvent.h"
#include "data/tables/ConfigTables.h"
#include "data/tables/RestaurantTables.h"
#include "devtools/debug/DebugGo.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "liveops/achievements/AchievementManager.h"
#include "liveops/daily_tasks/DailyTaskSupport.h"
#include "liveops/event_popups/EventPopupRewards.h"
#include "map/lollipop/APILollipopSupport.h"
#include "map/tours/TutorialMapManager.h"
#include "store/analytics/CurrencyReport.h"
#include "store/purchases/Sale.h"
#include "store/push/OneSignalController.h"

static void ReportUserProperty(const std::string& name, const std::string& value, bool isForPush) {
    // Analytics gets every property, the push service only those marked for it.
    GameAnalyticManager::SetUserProperty(name, value);
    if (isForPush) OneSignalController::SendTag(name, value);
}

/// For those who work with the rows; other tables are only looked up.
static void HandOver(std::string_view table, const ConfigTables& tables) {
    // Names are compared exactly, and a table that matches none of them passes without effect.
    if (table == "table_bundle_gameplay") AssetBundleGamePlay::GetDataFromFile(tables.tableBundleGameplay.data);
    if (table == "table_audio") AudioManager::GetPathAudioFromJson(tables.tableAudio.data);
    if (table == "table_bundle_ui") AssetBundleSupport::GetListUIModel(tables.tableBundleUI.data);
    if (table == "table_lollipop") APILollipopSupport::GetConfigureLollipop(tables.tableLollipop.data);
    // The manager of the tours may not exist when its table is read; then nothing is handed to it
    // here.
    if (const auto tours = TutorialMapManager::Instance(); tours && table == "table_tutorial_map")
        tours->ListTutorial = tables.tableTutorialMap.datas;
}

static void BeginGoals() {
    AchievementManager::CheckResetDateTimeAchievement(-1);
    AchievementManager::ResetScoreCurrentDay();
    DailyTaskSupport::CheckResetNewDay();
}

/// A developer's level takes its tables from where the rest of the restaurant is from.
static std::filesystem::path PackOf(int restaurant) {
    // Whether there is an instance is asked first, and only then its switch. Without one the path
    // is that of the saved restaurant; with one whose switch is off the path stays empty.
    const bool isPackaged = DebugGo::IsInstanced() && !DebugGo::Instance()->LoadResourceFromLocal;
    return isPackaged ? std::filesystem::path() : AssetBundleGamePlay::GetPathSaveRestaurant(restaurant);
}

void AddDataListeners() {
    using namespace DataManagerEvent;
    onUserProperty->Add(ReportUserProperty);
    onBalanceReport->Add(ReportCurrencyChange);
    onBoosterUsed->Add(AchievementManager::CountUseBoost);
    onTableRead->Add(HandOver);
    onTablesRead->Add(BeginGoals);
    // BeginGoals makes the same check after the tables; here it is made again for the save that
    // has been taken.
    onSaveTaken->Add(DailyTaskSupport::CheckResetNewDay);
    Sales::onOfferBought->Add(EventPopupRewards::TellBought);
    // An assignment, unlike the lines above: this one has to give an answer, so there is one
    // function and a later one would replace it.
    packOfRestaurant = PackOf;
}
