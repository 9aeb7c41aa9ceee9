/*
 * Brings the player into a level and decides how much of the restaurant must be made for it.
 * `LoadGameplay` settles level, stage and restaurant, disposes of what no longer fits and starts
 * the routine `Enter`. That routine either builds the restaurant step by step or reuses the
 * standing one, and sends each exception to `Fail`. The shared `content` says which restaurant
 * stands and whether it is complete, `entering` whether a routine is under way, and `builtFrom`
 * which pack version was used.
 */
#include "simulation/restaurant/LoadRestaurantManager.h"

#include "content/download/AssetBundleDefine.h"
#include "content/download/DownloadDefine.h"
#include "content/packs/AssetBundleGamePlay.h"
#include "data/config/GameConfigManager.h"
#include "devtools/cheats/CheatManager.h"
#include "devtools/cheats/MorvikCheatManager.h"
#include "devtools/debug/DebugGo.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Tween.h"
#include "framework/core/ExceptionMan.h"
#include "framework/core/MonoManager.h"
#include "framework/core/SceneName.h"
#include "framework/ui/LoadingController.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/kitchen/RestaurantUpgradeManager.h"
#include "simulation/level/GameplayDataManager.h"
#include "simulation/level/GameplayHierachyManager.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/restaurant/ConfigsManager.h"
#include "simulation/restaurant/GameplayBundle.h"
#include "simulation/restaurant/GeneralResourcesManager.h"
#include "simulation/restaurant/MorvikUtilities.h"
#include "simulation/restaurant/RestaurantParts.h"

using Korvane::MonoManager;

namespace LoadRestaurantManager {

// Number 0 means that no restaurant is there. A number without `isReady` means that one is still
// being built or has failed on the way.
static Static<RestaurantContent> content;
static Static<RoutineHandle> entering;
static Static<int> builtFrom;  // version of the pack

static int PackVersion(int restaurant) {
    return DownloadDefine::GetDownloadedVersion(AssetBundleDefine::KeyOfRestaurant(restaurant));
}

const RestaurantContent& Content() { return *content; }

bool LoadResourceFromLocal(int restaurant) {
    // When a `DebugGo` exists, its switch alone decides and the installed packs are not looked at.
    // The two functions below follow the same rule.
    const auto developer = DebugGo::Instance();
    return developer ? *developer->LoadResourceFromLocal : AssetBundleGamePlay::CheckHasBundleGamePlay(restaurant);
}
bool LoadResourceFromLocal_General() {
    const auto developer = DebugGo::Instance();
    return developer ? *developer->LoadResourceFromLocal_General : AssetBundleGamePlay::CheckHasBundleGeneral();
}
bool LoadResourceFromLocal_Customer() {
    const auto developer = DebugGo::Instance();
    return developer ? *developer->LoadResourceFromLocal_Customer : AssetBundleGamePlay::CheckHasBundleCustomer();
}

bool IsLoadedRestaurant(int rest) { return content->isReady && content->restaurant == rest; }

void CheckAndUnloadPreviousRest(bool force) {
    // Compares with `CurrentRestaurant`, so that has to be set to the new goal beforehand. With
    // restaurant 3 standing and 3 wanted, it stays unless `force` is set; with 4 wanted, it goes.
    if (content->restaurant != 0 && (force || !IsLoadedRestaurant(levelState->CurrentRestaurant)))
        GameplayManager::Instance()->Dispose();
}

void Dispose() {
    // With this `isReady` is gone too, so the next entry builds from the ground up.
    content = RestaurantContent();
    if (const auto runner = MonoManager::Instance()) runner->Stop(*entering);
}

/// Tells how far it is, and lets the screen show it.
static Wait Report(const Entry& entry, float percent) {
    if (entry.processCallback) entry.processCallback(percent);
    // The wait takes effect only when it is awaited. A caller that drops it just passes the number
    // on and continues in the same frame.
    return NextFrame();
}

/// The customers stand between the two layers of the background.
static void SeatCustomers(const Ref<SceneObject>& all) {
    const Ref<SceneObject> behind = all->Child(MorvikUtilities::GO_NAME_BACKGROUND_ITEMS_BEHIND_CUSTOMERS);
    const Ref<SceneObject> customers = SceneObject::Make(MorvikUtilities::GO_NAME_CUSTOMERS_FATHER, all);
    // Placed right after the rear layer: if that has index 2, the customers get 3. Without a rear
    // layer they go to the very back.
    customers->SetIndex(behind ? behind->Index() + 1 : 0);
    CustomersManager::Instance()->SetupCustomers(customers);
}

// The order of the steps matters: configuration before content, content before the kitchen
// records, the kitchen before customers are seated and clocks placed. Each awaited report gives
// the screen a frame between two heavy steps.
static Routine BuildRestaurant(Entry entry, int restaurant) {
    // The returned names are not needed, but taking them keeps `CheckAndUpgrade` from applying the
    // same upgrades again on the next visit.
    RestaurantUpgradeManager::TakeNewUpgrades(restaurant);  // it will be built with them
    builtFrom = PackVersion(restaurant);
    GeneralResourcesManager::Load();
    co_await Report(entry, 10);

    // What the map has read of it may be older than the pack that has come since.
    auto& configs = Gameplay::ConfigsManager::Instance();
    auto& levels = Gameplay::GameplayDataManager::Instance();
    configs.Reset(restaurant);
    levels.Dispose(restaurant);
    GameConfigManager::Instance()->tableUpgrade.Forget(restaurant);
    Korvane::AssetBundleManager::Instance().Unload(
        GameplayBundle::PathOfRestaurant(restaurant, "upgrade" + std::to_string(restaurant)), true);
    // Read only after everything above has been forgotten, or the old data would simply be found
    // again.
    configs.GetRestConfig(restaurant);
    levels.CheckAndLoad(restaurant);
    co_await Report(entry, 30);

    RestaurantUpgradeManager::UpdateCoinOfServeItemList();
    content = RestaurantParts::LoadContent(restaurant);
    KitchenRecords items = RestaurantParts::LoadItems(*content);
    co_await Report(entry, 50);

    CustomersManager::Instance()->LoadCustomers(restaurant);
    co_await Report(entry, 60);

    const Ref<SceneObject> all = SceneObject::Make("Rectaurant " + std::to_string(restaurant),
                                                   GameplayHierachyManager::Instance()->screenScaler);
    std::optional<std::string> failure;  // empty once the kitchen is built
    // The callbacks write to a local of this routine by reference. That holds because the routine
    // does not go past the wait below until one of them has been called. Until then `failure` has
    // no value; an empty text means success and any other text is the error.
    all->Add<RestaurantController>()->SetData(
        restaurant, std::move(items), [&failure] { failure = ""; },
        [&failure](const std::string& error) { failure = error; });
    co_await Until([&failure] { return failure.has_value(); });
    if (!failure->empty()) throw Error(*failure);
    co_await Report(entry, 70);

    SeatCustomers(all);
    co_await Report(entry, 90);

    // Comes after the kitchen, since each clock is placed relative to a part of its item.
    GeneralResourcesManager::BuildTimers(all);
    Report(entry, 99);
    GameplayManager::Instance()->OnFirstLoadedRestaurant();
    co_await RealSeconds(1);
    Report(entry, 100);

    GameplayManager::Instance()->OnSetupLevel(false, false);
    // Set only after the level has been set up. If a step before it throws, the restaurant does
    // not count as loaded and a later entry cannot return to a half-built one.
    content->isReady = true;
    co_await Seconds(0.5);
}

/// What is built gets the upgrades that the player has bought since.
static void CheckAndUpgrade(int restaurant) {
    const std::vector<std::string> upgrades = RestaurantUpgradeManager::TakeNewUpgrades(restaurant);
    // Without a new upgrade the kitchen is left untouched, including the final refresh.
    if (upgrades.empty()) return;
    const auto kitchen = RestaurantController::Instance();
    for (const std::string& upgrade : upgrades) {
        const std::string name = Gameplay::ConfigsManager::Instance().GetItemNameFromUpgradeName(upgrade);
        const ResourceFilesData* item = content->Find(name);
        // Only an item with its own picture and several ranks has a new file to load. `Find` may
        // give nothing for an upgrade whose item is not in this restaurant's list, and that one is
        // skipped.
        if (item && item->isImage && item->upgradesNumber > 1)
            kitchen->UpdateUpgrade(name, RestaurantParts::LoadPicture(restaurant, *item));
    }
    kitchen->OnAfterUpgradeAll();  // it brings the pictures from the atlas
}

/// The restaurant still stands from an earlier level.
static Routine ReturnToRestaurant(Entry entry, int restaurant) {
    const LevelState& level = *levelState;
    CheckAndUpgrade(restaurant);
    RestaurantController::Instance()->FitScreen();  // it may have changed while the map showed another restaurant
    GameplayManager::Instance()->OnSetupLevel(true, false);
    // True only when the mode differs from last time: endless now and not before, or the reverse.
    // A last mode other than `TRUE` counts as not endless.
    if (level.IsEndless != (level.LastPlayModeIsEndless == BOOL_EXTRA::TRUE))
        RestaurantController::Instance()->SwitchModeInSameRest();
    // There is nothing to load here, so the progress simply runs from 0 to 100 over 1.5 seconds.
    // The waits from `Report` are dropped, because the tween sets the pace.
    Tween progress = Value(MonoManager::Instance(), 0, 100, 1.5, [entry](float percent) { Report(entry, percent); });
    co_await progress;
}

/// Nothing is left of the restaurant, and the player has the boosters that were picked.
static void Clear() {
    // Fenced so that an error while disposing of a half-built restaurant cannot keep the steps
    // below from running.
    Fenced([] { GameplayManager::Instance()->Dispose(); });  // it may lack what the restaurant lacked
    GameplayHierachyManager::Instance()->SetIsActive(false);
    GameplayManager::SetIsActiveLogMan(false);
    LevelState& level = *levelState;
    level.IsEndless = level.IsUsingBoost_Teflon = level.IsUsingBoost_FlashFry = level.IsUsingBoost_MoneyMaker = false;
}

bool IsEntering() { return entering->IsRunning(); }

bool GiveUp() {
    // The result tells the caller whether there was an entry to abandon; without one, a standing
    // restaurant is left alone.
    if (!IsEntering()) return false;
    Clear();
    return true;
}

/// The player returns to the map.
static void Fail(const Entry& entry, const std::string& why) {
    Log::Error(why);
    Clear();
    // Requests the pack of this restaurant again, as its files may be what made the entry fail.
    AssetBundleGamePlay::FetchAgain(levelState->CurrentRestaurant);
    hasLevelFailed = true;
    // A caller with its own handler takes over the way back; the map is loaded only when there is
    // none.
    if (entry.onFail)
        entry.onFail();
    else
        PopupManager::Instance()->CreatLoadingScene(SceneName::SCENE_MAP);
}

static Routine Enter(Entry entry, int restaurant) {
    // The block spans the awaited routines and the callbacks, so an exception from any of them
    // ends in `Fail` and does not escape the routine.
    try {
        if (IsLoadedRestaurant(restaurant))
            co_await ReturnToRestaurant(entry, restaurant);
        else
            co_await BuildRestaurant(entry, restaurant);
        GameplayHierachyManager::Instance()->SetIsVisible(true);
        if (entry.onFinish) entry.onFinish();
        // An endless level is not started here, because the `onFinish` set by
        // `LoadGameplayEndless` does that. Without `loadScene` the start is left to the caller as
        // well.
        if (entry.loadScene && !levelState->IsEndless) GameplayManager::Instance()->OnStartGameplay();
    } catch (const std::exception& error) {
        Fail(entry, error.what());
    }
}

void LoadGameplay(Entry entry) {
    if (entry.rest < 1 || entry.level < 0 || entry.stage < 0)
        throw GlobalKorvanes::ExceptionMan::GetException(
            {"LoadGameplay with params fail!", entry.rest, entry.level, entry.stage});
    // Checked before any state is written, so a second request cannot change the level that is
    // being entered.
    if (entering->IsRunning()) return Log::Error("LoadGameplay: another level is being entered");
    GameplayManager::SetIsActiveLogMan(true);

    // A zero in either place means endless, which is stored as level 1 and stage 0. Level 5 with
    // stage 2 is stored as it is, unless a cheat value replaces it.
    const bool isEndless = entry.level == 0 || entry.stage == 0;
    LevelState& level = *levelState;
    level.CurrentLevel = CheatManager::GetValue(CHEAT_TAG::CURRENT_LEVEL, isEndless ? 1 : entry.level);
    GameplayManager::SetStage(isEndless ? 0 : CheatManager::GetValue(CHEAT_TAG::CURRENT_STAGE, entry.stage));
    level.CurrentRestaurant = CheatManager::GetValue(CHEAT_TAG::CURRENT_REST, entry.rest);
    MorvikCheatManager::UpdateInfo();

    // Must follow the assignment of `CurrentRestaurant` above, which the function compares with.
    CheckAndUnloadPreviousRest(builtFrom != PackVersion(content->restaurant));  // a newer one counts as a whole
    if (entry.loadScene) Scenes::Load(SceneName::SCENE_BLANK);
    GameplayHierachyManager::Instance()->SetIsActive(true);
    GameplayHierachyManager::Instance()->SetIsVisible(false);
    // Uses the stored restaurant instead of `entry.rest`, since a cheat value may have replaced
    // it. The kitchen stays invisible until `Enter` is done.
    MonoManager::Instance()->Run(*entering, Enter(std::move(entry), level.CurrentRestaurant));
}

void PlayAgain() {
    try {
        // Runs at once, without the routine or a progress report, as the restaurant still stands.
        // The empty entry given to `Fail` below has no handler, so an error leads to the map.
        CheckAndUpgrade(levelState->CurrentRestaurant);
        GameplayManager::Instance()->OnSetupLevel(true, true);
    } catch (const std::exception& error) {
        Fail({}, error.what());
    }
}

void LoadGameplayEndless(Entry entry) {
    entry.level = entry.stage = 0;
    // The caller's own callback is moved into the new one and runs first. After that the level
    // starts at once if a `DebugGo` exists; otherwise it starts when the goal window is hidden.
    entry.onFinish = [ready = std::move(entry.onFinish)] {
        if (ready) ready();
        if (DebugGo::IsInstanced()) return GameplayManager::Instance()->OnStartGameplay();
        PopupManager::Instance()->OpenPopupWindows(
            UIConstants::UIGoalEndless, {.onHideCallBack = [] { GameplayManager::Instance()->OnStartGameplay(); }});
    };
    LoadGameplay(std::move(entry));
}

std::shared_ptr<const SpriteAtlas> UpgradeSprites_Load(int restaurant) {
    if (!IsLoadedRestaurant(restaurant)) return RestaurantParts::LoadUpgradeAtlas(restaurant);
    if (!content->upgradeAtlas) content->upgradeAtlas = RestaurantParts::LoadUpgradeAtlas(restaurant);
    return content->upgradeAtlas;
}

void UpgradeSprites_Unload(int restaurant, std::shared_ptr<const SpriteAtlas>& pictures) {
    // Releases only the caller's pointer, and only for a restaurant that is not loaded; the
    // pictures of the loaded one remain in use through `content`.
    if (pictures && !IsLoadedRestaurant(restaurant)) pictures.reset();
}

}  // namespace LoadRestaurantManager
