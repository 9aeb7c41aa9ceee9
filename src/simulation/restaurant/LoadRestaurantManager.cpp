#include "simulation/restaurant/LoadRestaurantManager.h"

#include "content/packs/AssetBundleGamePlay.h"
#include "devtools/cheats/CheatManager.h"
#include "engine/time/Tween.h"
#include "framework/core/ExceptionMan.h"
#include "framework/core/MonoManager.h"
#include "framework/ui/Notices.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "map/flow/LoadingController.h"
#include "map/flow/SceneName.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/customers/RestaurantUpgradeManager.h"
#include "simulation/kitchen/RestaurantController.h"
#include "simulation/level/GameplayDataManager.h"
#include "simulation/level/GameplayHierachyManager.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/restaurant/ConfigsManager.h"
#include "simulation/restaurant/GeneralResourcesManager.h"
#include "simulation/restaurant/LoadParts.h"
#include "simulation/restaurant/MorvikUtilities.h"

using namespace GlobalKorvanes;

namespace LoadRestaurantManager {

static constexpr double delayLoadingTime_End = 1, delayLoadingNewAndStartGame = 0.5,
                        simulateTimeWhenRestAlreadyLoaded = 1.5;

static Static<RestaurantContent> content;
RestaurantContent& Content() { return *content; }
static Static<bool> isEntering{false};

bool LoadResourceFromLocal(int restaurant) { return AssetBundleGamePlay::CheckHasBundleGamePlay(restaurant); }
bool LoadResourceFromLocal_General() { return AssetBundleGamePlay::CheckHasBundleGeneral(); }
bool LoadResourceFromLocal_Customer() { return AssetBundleGamePlay::CheckHasBundleCustomer(); }

bool IsLoadedRestaurant(int rest) { return content->isBuilt && content->restaurant == rest; }
void Dispose() { content = RestaurantContent(); }

void CheckAndUnloadPreviousRest(bool force) {
    const bool isAnother = content->restaurant != GameplayManager::Level->CurrentRestaurant;
    if (content->restaurant != 0 && (force || isAnother || !content->isBuilt)) GameplayManager::Instance()->Dispose();
}

static void Report(const Entry& entry, float percent) {
    if (entry.processCallback) entry.processCallback(percent);
}

/// The half-built restaurant goes, and the player returns to the map.
static void Fail(const Entry& entry, const std::string& why) {
    isEntering = false;
    Log::Error(why);
    GameplayManager::Instance()->Dispose();
    LevelState& level = *GameplayManager::Level;  // boosters that were picked for it are not spent
    level.IsUsingBoost_Teflon = level.IsUsingBoost_FlashFry = level.IsUsingBoost_MoneyMaker = false;
    if (entry.onFail) return entry.onFail();
    const auto tellPlayer = [] { UIUtils::UnexpectErrorNotice(); };
    if (const auto screen = LoadingController::Instance())
        screen->LoadNextScene(SceneName::SCENE_MAP, tellPlayer);
    else
        PopupManager::Instance()->CreatLoadingScene(SceneName::SCENE_MAP, tellPlayer);
}

/// Runs it; when it throws, the entry has failed.
static bool Try(const Entry& entry, const std::function<void()>& work) {
    try {
        work();
        return true;
    } catch (const std::exception& error) {
        Fail(entry, error.what());
        return false;
    }
}

static void Finish(const Entry& entry, bool startsLevel) {
    isEntering = false;
    if (entry.onFinish) entry.onFinish();
    if (startsLevel && !GameplayManager::Level->IsEndless) GameplayManager::Instance()->OnStartGameplay();
}

void CheckAndUpgrade(int restaurant) {
    const std::vector<std::string> upgrades = RestaurantUpgradeManager::TakeNewUpgrades(restaurant);
    for (const std::string& upgrade : upgrades) {
        const std::string item = Gameplay::ConfigsManager::Instance().GetItemNameFromUpgradeName(upgrade);
        const ResourceFilesData* files = content->Find(item);
        if (files && files->isImage && files->upgradesNumber > 1)
            RestaurantController::Instance()->UpdateUpgrade(item, LoadParts::LoadPicture(restaurant, *files));
    }
    if (!upgrades.empty()) RestaurantController::Instance()->OnAfterUpgradeAll();
}

static void Reenter(const Entry& entry) {
    Scenes::Load(SceneName::SCENE_BLANK);
    const bool isReady = Try(entry, [] {
        const LevelState& level = *GameplayManager::Level;
        GameplayHierachyManager::Instance()->SetIsActive(true);
        CheckAndUpgrade(level.CurrentRestaurant);
        GameplayManager::Instance()->OnSetupLevel(true, false);
        if (level.IsEndless != (level.LastPlayModeIsEndless == BOOL_EXTRA::TRUE))
            RestaurantController::Instance()->SwitchModeInSameRest();
    });
    if (!isReady) return;
    Value(Korvane::MonoManager::Instance(), 0, 100, simulateTimeWhenRestAlreadyLoaded, [entry](float percent) {
        Report(entry, percent);
    }).OnDone([entry] { Finish(entry, true); });
}

/// What is built in one frame, and how far the bar is then.
struct Stage {
    float percent;
    void (*build)(int restaurant);
};

static const Stage untilKitchen[]{
    {10, [](int) { GeneralResourcesManager::Load(); }},
    {30,
     [](int restaurant) {
         Gameplay::ConfigsManager::Instance().GetRestConfig(restaurant);
         Gameplay::GameplayDataManager::Instance().CheckAndLoad(restaurant);
     }},
    {50,
     [](int restaurant) {
         RestaurantUpgradeManager::UpdateCoinOfServeItemList();
         LoadParts::LoadContent(restaurant);
     }},
    {60, [](int restaurant) { CustomersManager::Instance()->LoadCustomers(restaurant); }},
};

static const Stage afterKitchen[]{
    {90,
     [](int restaurant) {
         const Ref<SceneObject> all = GameplayHierachyManager::Instance()->Restaurant();
         const Ref<SceneObject> behind = all->Child(MorvikUtilities::GO_NAME_BACKGROUND_ITEMS_BEHIND_CUSTOMERS);
         const Ref<SceneObject> customers = SceneObject::Make(MorvikUtilities::GO_NAME_CUSTOMERS_FATHER, all);
         customers->SetIndex(behind ? behind->Index() + 1 : 0);
         CustomersManager::Instance()->SetupCustomers(restaurant, customers);
     }},
    {99,
     [](int) {
         GeneralResourcesManager::BuildTimers(GameplayHierachyManager::Instance()->Restaurant());
         GameplayManager::Instance()->OnFirstLoadedRestaurant();
     }},
};

static Routine LoadRestaurant_CRT(Entry entry) {
    const int restaurant = GameplayManager::Level->CurrentRestaurant;
    for (const Stage& stage : untilKitchen) {
        if (!Try(entry, [&] { stage.build(restaurant); })) co_return;
        Report(entry, stage.percent);
        co_await NextFrame();
    }

    bool isKitchenBuilt = false;
    std::string failure;
    const auto buildKitchen = [&] {
        const std::string name = "Rectaurant " + std::to_string(restaurant);
        const Ref<SceneObject> all = SceneObject::Make(name, GameplayHierachyManager::Instance()->screenScaler);
        all->Add<RestaurantController>()->SetData(
            restaurant, LoadParts::LoadItems(restaurant), [&] { isKitchenBuilt = true; },
            [&](const std::string& error) { failure = error; });
    };
    if (!Try(entry, buildKitchen)) co_return;
    co_await Until([&] { return isKitchenBuilt || !failure.empty(); });
    if (!failure.empty()) {
        Fail(entry, failure);
        co_return;
    }
    Report(entry, 70);
    co_await NextFrame();

    for (const Stage& stage : afterKitchen) {
        if (!Try(entry, [&] { stage.build(restaurant); })) co_return;
        Report(entry, stage.percent);
        co_await NextFrame();
    }
    co_await RealSeconds(delayLoadingTime_End);
    Report(entry, 100);
    if (!Try(entry, [] { GameplayManager::Instance()->OnSetupLevel(false, false); })) co_return;
    content->isBuilt = true;
    Delay(delayLoadingNewAndStartGame, [entry] { Finish(entry, entry.loadScene); });
}

void LoadGameplay(Entry entry) {
    if (entry.rest < 1 || entry.level < 0 || entry.stage < 0)
        throw ExceptionMan::GetException({"LoadGameplay with params fail!", entry.rest, entry.level, entry.stage});
    if (isEntering) return Log::Error("LoadGameplay: another level is being entered");
    isEntering = true;
    GameplayManager::SetIsActiveLogMan(true);

    const bool isEndless = entry.level == 0 || entry.stage == 0;
    GameplayManager::Level->CurrentLevel =
        CheatManager::GetValue(CHEAT_TAG::CURRENT_LEVEL, isEndless ? 1 : entry.level);
    GameplayManager::SetStage(isEndless ? 0 : CheatManager::GetValue(CHEAT_TAG::CURRENT_STAGE, entry.stage));
    GameplayManager::Level->CurrentRestaurant = CheatManager::GetValue(CHEAT_TAG::CURRENT_REST, entry.rest);
    const int restaurant = GameplayManager::Level->CurrentRestaurant;

    CheckAndUnloadPreviousRest(false);
    if (IsLoadedRestaurant(restaurant)) return Reenter(entry);

    if (entry.loadScene) Scenes::Load(SceneName::SCENE_BLANK);
    GameplayHierachyManager::Instance()->SetIsActive(true);
    RestaurantUpgradeManager::TakeNewUpgrades(restaurant);  // it is built with them
    Korvane::MonoManager::Instance()->Run(LoadRestaurant_CRT(std::move(entry)));
}

void LoadGameplayEndless(Entry entry) {
    entry.level = entry.stage = 0;
    entry.onFinish = [ready = std::move(entry.onFinish)] {
        if (ready) ready();
        PopupManager::Instance()->OpenPopupWindows(
            UIConstants::UIGoalEndless, {.onHideCallBack = [] { GameplayManager::Instance()->OnStartGameplay(); }});
    };
    LoadGameplay(std::move(entry));
}

}  // namespace LoadRestaurantManager
