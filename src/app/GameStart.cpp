/*
 * Leads the player from the start screen to the map. OnStart checks that the installation is
 * whole, starts unpacking the guests if that hasn't been done, and a second later hands over to
 * SceneLoadingHandle. The go signal comes in through OnCheckDownloadResource or OnCheckToStartGame
 * and runs StartGame, which downloads what is due, sets up the services and passes through
 * CheckVersion to EnterGame. Downloads that a new player needn't wait for are broken off there and
 * begun again on the map.
 */
#include "content/download/DownloadController.h"

#include "backend/account/APIServerManager.h"
#include "backend/event/APIEventManager.h"
#include "backend/version/UpdateVersionController.h"
#include "content/bundles/AssetBundleLoader.h"
#include "content/download/DownloadDefine.h"
#include "content/download/DownloadFolder.h"
#include "content/packs/AssetBundleGamePlay.h"
#include "content/pictures/IOUtils.h"
#include "data/config/GameConfigManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "devtools/debug/DebugGo.h"
#include "engine/scene/App.h"
#include "engine/storage/Archive.h"
#include "engine/storage/Files.h"
#include "engine/storage/Settings.h"
#include "engine/time/Clock.h"
#include "engine/time/Tween.h"
#include "engine/ui/Terms.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/core/SceneName.h"
#include "framework/ui/UITopbarManager.h"
#include "framework/util/Folders.h"
#include "liveops/event_popups/EventPopupManager.h"
#include "map/flow/GameManager.h"
#include "map/flow/SceneLoadingHandle.h"
#include "map/flow/StartScreen.h"
#include "services/Alert.h"
#include "simulation/restaurant/GeneralResourcesManager.h"
#include "social/chat/WordFilterManager.h"
#include "store/ads/ConsentManager.h"
#include "store/purchases/IAPManager.h"

ENGINE_COMPONENT(DownloadController);

/// Set once the guests that came with the game have been unpacked.
static constexpr const char* customerKey = "CustomerNew";

// Does nothing when there is no start screen, so the same download code can also run on the map.
static void Show(const std::string& term, std::optional<float> share = {}) {
    if (const auto screen = StartScreen::Instance()) screen->Show(term, share);
}

void DownloadController::OnClickButtonPlay() { SceneLoadingHandle::Instance()->Play(); }

/// Without these there is no screen to show, no restaurant to go to, or none that can be built.
static bool IsDamaged() {
    return AssetBundleSupport::All(AssetBundleSupport::BundleList::ui_bundle).empty() ||
           APIItemMapSupport::GetNumRestaurant() == 0 || !GeneralResourcesManager::CanLoad();
}

/// The game's own popups may be among what is missing.
static void AskToInstallAgain() {
    services::Alert::Instance().Show(Terms::Translate("Notice!"), Terms::Translate("damaged_game_msg"),
                                     {Terms::Translate("OK")}, [](int) { App::Quit(); });
}

void DownloadController::OnStart() {
    const auto screen = StartScreen::Instance();
    if (!screen) return;  // it is only here for downloads
    screen->btnPlay->Clicked.Set(this, &DownloadController::OnClickButtonPlay);
    Show("checking_resource");
    GameAnalyticManager::TimeSplash = static_cast<float>(Clock::Real());
    Fenced(DownloadFolder::TidyAll);
    Fenced([] { GameConfigManager::Instance()->GetTableMapLocal(); });  // so that popups can open already
    // The return also keeps the call at the end from being scheduled, so the game doesn't go on
    // behind the alert.
    if (IsDamaged()) return AskToInstallAgain();
    if (!Settings::Has(customerKey)) Run(UnpackCustomers());
    ConsentManager::Instance()->Checking();
    Delay(this, 1, [] { SceneLoadingHandle::Instance()->CheckFirstTimePlayGame(); }).Real();
}

Routine DownloadController::UnpackCustomers() {
    co_await EndOfFrame();
    const auto archive = Paths::Persistent() / "CustomerNew.zip";
    // A copy left by an earlier start is used again. If it was cut short, extracting it throws and
    // the handler below deletes it.
    if (!Files::Exists(archive)) Files::Copy(AssetBundleSupport::GetPathByPlatform("CustomerNew.zip"), archive);
    co_await NextFrame();  // each takes some milliseconds
    try {
        Archive::Extract(archive, Korvane::Utilities::GetDownloadedFolderPath() / "Restaurant");
    } catch (...) {
        Files::Delete(archive);  // so that the next start takes a fresh copy
        throw;
    }
    // Written last: if the game quits or fails before this, the key is still missing and OnStart
    // unpacks again next time.
    Settings::SetString(customerKey, customerKey);
}

void DownloadController::OnCheckDownloadResource() { Run(StartGame()); }

void DownloadController::OnCheckToStartGame() {
    if (!DebugGo::IsInstanced()) OnCheckDownloadResource();  // which starts a level by itself
}

/// A new player waits no more than ten seconds, as the first level comes with the game.
static bool CanGoOnWithout(const FileList& files) {
    // One required entry keeps even a new player waiting, however late it is. An empty list
    // passes, as none_of is true for it. At 12 seconds with only optional entries left the answer
    // is yes, at 8 seconds it is no.
    const auto isRequired = [](const auto& entry) { return DownloadDefine::IsRequired(entry.first, entry.second); };
    return Clock::Real() > 10 && SceneLoadingHandle::Instance()->isFirstTime && std::ranges::none_of(files, isRequired);
}

Routine DownloadController::StartGame() {
    co_await NextFrame();  // the go signal may come before the first tables are there
    // OnStart has made the same check and shown the alert, so there is nothing more to say here.
    if (IsDamaged()) co_return;

    // Runs beside this routine instead of being awaited, so that the wait below can end before the
    // download does.
    RoutineHandle update = Run(UpdateContent());
    co_await Until([&update] { return update.IsDone() || CanGoOnWithout(*DownloadDefine::ListFileDownload); });
    // Still running means that CanGoOnWithout ended the wait. The routine is stopped before its
    // successor is started, so that two of them never work on the same list.
    if (update.IsRunning()) {
        Stop(update);
        Run(UpdateContentOnMap());
    }

    co_await RealSeconds(1.5);
    Fenced([] { GameConfigManager::Instance()->GetPathDownloadRestaurant(); });
    // This list is awaited to its end, without the ten-second limit, for new players too.
    co_await DownloadShown(&*AssetBundleGamePlay::ListBundleForceUpdate);

    ReadDataConfigure();
    AssetBundleLoader::Instance()->OnGetAllAssetBundle([this] { CheckVersion(); });
}

Routine DownloadController::UpdateContent() {
    // Shared with the callbacks, because StartGame may stop this routine before they are called. A
    // plain local would be gone by then.
    const auto isKnown = std::make_shared<bool>(false);  // what is due
    const auto setKnown = [isKnown] { *isKnown = true; };
    const std::function<bool()> wait = [isKnown] { return *isKnown; };  // g++ 12 destroys a temporary one twice
    // Both callbacks set the same flag, so whichever is called ends the wait. If Fenced reports
    // false the wait is skipped, as the flag might never be set.
    if (Fenced([&] { DownloadDefine::GetListFileToDownload(setKnown, setKnown); })) co_await Until(wait);
    co_await DownloadShown(&*DownloadDefine::ListFileDownload);
}

Routine DownloadController::UpdateContentOnMap() {
    co_await Until([] { return Scenes::Active() == SceneName::SCENE_MAP; });
    co_await UpdateContent();
}

Routine DownloadController::DownloadShown(FileList* files) {
    // Returns before the first Show, so an empty list leaves the text on the screen as it was.
    if (files->Empty()) co_return;
    const auto show = [](float share) { Show("Downloading", share); };
    show(0);
    co_await DownloadTrigger::DownloadList(files, {}, show);
}

void DownloadController::ReadDataConfigure() {
    // Lambdas without captures turn into plain function pointers, which lets the table be
    // constexpr. Each step is fenced by itself, so that one that fails doesn't hold up those after
    // it.
    constexpr void (*steps[])() = {
        [] { GameConfigManager::Instance()->Init(); },
        [] { APIServerManager::Instance()->DoLogin(); },
        [] { APIEventManager::GetEventData(); },
        [] { IAPManager::Instance()->InitProductPrice(); },
        [] { GameManager::Instance()->NeedCheckTesterDevice(); },
        [] { WordFilterManager::Init(); },
        [] { EventPopupManager::Instance().FetchEventPoupData(); },
        [] { GameAnalyticManager::TrackScene("S1"); },
        [] { IOUtils::ClearCacheFiles(IOUtils::USER_PROFILE_AVATAR()); },
    };
    for (const auto step : steps) Fenced(step);
}

void DownloadController::CheckVersion() {
    // Stays false if the check itself fails, so a player isn't locked out by that.
    bool isTooOld = false;  // then a popup says so, and goes on if it may
    Fenced([&] { isTooOld = UpdateVersionController::NeedUpdateVersion(); });
    if (!isTooOld) EnterGame();
}

void DownloadController::EnterGame() {
    Show("Loading_Percent", 0);
    Fenced([] { UITopbarManager::Instance()->ShowTopbarMap(0); });
    APIServerManager& account = *APIServerManager::Instance();
    SceneLoadingHandle& router = *SceneLoadingHandle::Instance();
    // A question about two saves may have been waiting since the sign-in. Its answer leads to the
    // map, so no scene is loaded here. A new player goes on first, and the question stays in
    // doChooseDataCb until it can be shown.
    if (account.doChooseDataCb && !router.isFirstTime)
        account.InvokeDoChooseData();
    else
        router.LoadToSceneMap(StartScreen::Instance());
}
