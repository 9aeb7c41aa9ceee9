/*
 * Keeps popups in a list under their keys, in the order in which they were added.
 * `OpenPopupWindows` shows a popup again if its key is known, and otherwise loads its template and
 * takes it through `Create`, `AddUIPopup` and `Show`. `ClosePopupWindows` hides or destroys it.
 * Showing a popup and destroying one by key both call `ShowOnlyTop`, which puts one shaded popup
 * in front. An entry can outlive its popup, hence the checks for null.
 */
#include "framework/ui/PopupManager.h"

#include <algorithm>

#include "content/bundles/AssetBundleLoader.h"
#include "content/pictures/Md5Utils.h"
#include "engine/assets/Resources.h"
#include "engine/scene/Template.h"
#include "framework/ui/LoadIndicator.h"
#include "framework/ui/LoadingController.h"
#include "framework/ui/PopupReports.h"
#include "framework/ui/TapGuard.h"
#include "framework/ui/UIConstants.h"
#include "framework/ui/UIPopWindows.h"
#include "framework/ui/UITools.h"
#include "liveops/event_popups/EventPopupData.h"
#include "liveops/event_popups/EventPopupManager.h"

ENGINE_COMPONENT(PopupManager);

static void Release(const Ref<UIPopWindows>& popup) {
    if (!popup) return;
    popup->Owner().SetActive(false);
    popup->Owner().Destroy();
}

// Null when the key is unknown, and also when the popup is gone but its entry still stands.
Ref<UIPopWindows> PopupManager::Find(const std::string& key) const {
    const auto found = std::ranges::find(popups, key, &std::pair<std::string, Ref<UIPopWindows>>::first);
    return found == popups.end() ? nullptr : found->second;
}

void PopupManager::PrintUIPool() const {
    for (const auto& [key, popup] : popups)
        Log::Info("uiObject key " + key + " | uiObject value " + (popup ? popup->Owner().Name() : "null"));
}

void PopupManager::OpenPopupWindows(const std::string& popupName, PopupOptions options) {
    // The template is found by `popupName` alone, so `Box` with the suffixes `1` and `2` can be
    // open twice, as `Box1` and `Box2`.
    const std::string key = popupName + options.suffix;
    if (const auto popup = Find(key)) {
        UIUtils::Reset(&popup->Owner());
        Show(key, *popup, options, popup->OrderInLayer());
        return;
    }
    AssetBundleLoader& loader = *AssetBundleLoader::Instance();
    // Holds copies of key and options, since the loader may call it after this method has
    // returned.
    const auto create = [this, key, options](const std::shared_ptr<const Template>& screen) {
        if (screen) Create(key, *screen, options);
    };
    // Such an event brings its own bundle, stored under the hash of its `asset_url`; one with a
    // `template_type` above 0 goes the usual way below.
    if (const EventPopupData* event = options.eventPopupData; event && event->template_type <= 0) {
        PopupReports::OpenedOffer(popupName, event->id);
        loader.LoadAssetBundleCustom(EventPopupManager::EVENT_POPUP_SAVE_PATH,
                                     Md5Utils::CreateMD5Hash(event->asset_url), popupName, create);
        return;
    }
    PopupReports::Opened(popupName);
    // A popup may open its sibling while the loader still hands over their template, which it does one at a time.
    if (const auto screen = loader.LoadUIBundleRuntime(popupName))
        create(screen);
    else
        loader.LoadUIBundle(popupName, create);
}

void PopupManager::Create(const std::string& key, const Template& screen, const PopupOptions& options) {
    const auto object = screen.Make(uiCanvas);
    UIUtils::Reset(object);
    // One that finds itself to be a second copy is gone by now.
    if (const auto popup = object ? object->Get<UIPopWindows>() : nullptr) {
        DestroyUIPopup(key);  // what is left of an earlier one
        // With the old entry erased, the new one goes to the end of the list.
        AddUIPopup(key, popup);
        Show(key, *popup, options, 0);
        return;
    }
    IncreasePopupOrder(1);
    if (options.onLoaded) options.onLoaded({});
}

void PopupManager::Show(const std::string& key, UIPopWindows& popup, const PopupOptions& options, int ordersAbove) {
    IncreasePopupOrder(1);
    // `OnShow` may read the arguments, as that of `MsgBoxController` does, so they must be set
    // first.
    popup.Init(key, options.args, options.onShowCallBack, options.onHideCallBack);
    popup.OnShow();
    ShowOnlyTop();
    IncreasePopupOrder(ordersAbove);
    if (options.onLoaded) options.onLoaded(&popup);
}

// What it makes isn't entered in `popups`: the queries below don't see it, and whoever asked for
// it must destroy it.
Ref<SceneObject> PopupManager::LoadInResources(const std::string& path, const Ref<SceneObject>& parent) const {
    const auto screen = Resources::Load<Template>(path);
    if (!screen) {
        Log::Error("LoadInResources " + path);
        return {};
    }
    const auto object = screen->Make(parent ? parent : uiCanvas);
    UIUtils::Reset(object);
    return object;
}

void PopupManager::CreatLoadingScene(const std::string& sceneName, std::function<void()> onHideLoadingCallBack,
                                     bool isAllowActiveScene) {
    const auto load = [&] {
        LoadingController::Instance()->LoadNextScene(sceneName, onHideLoadingCallBack, isAllowActiveScene);
    };
    // `load` asks for the instance again, so it must run after the new screen has created the
    // controller.
    LoadingController::Instance() ? load() : CreatLoadingGamePlay(load);
}

void PopupManager::CreatLoadingGamePlay(const std::function<void()>& onLoaded) {
    AssetBundleLoader::Instance()->LoadUIBundle(UIConstants::UILoadingScene, [&](const auto& screen) {
        if (!screen) return;
        UIUtils::Reset(screen->Make(uiCanvas));
        onLoaded();
    });
}

bool PopupManager::IsActivePopup(const std::string& key) const {
    const auto popup = Find(key);
    return popup && popup->Owner().IsActive();
}

bool PopupManager::IsNoActivePopup() const {
    return std::ranges::none_of(popups,
                                [](const auto& each) { return each.second && each.second->Owner().IsActive(); });
}

bool PopupManager::HasOnlyToasts() const {
    return std::ranges::all_of(popups, [](const auto& each) {
        return !each.second || !each.second->Owner().IsActive() || each.second->IsToast();
    });
}

// An object outside any popup is covered by each active one that is neither a toast nor hiding; an
// object inside a popup just by those above its own.
bool PopupManager::IsInFront(const SceneObject& object) const {
    const auto own = object.GetAbove<UIPopWindows>();
    return std::ranges::none_of(popups, [&own](const auto& each) {
        const Ref<UIPopWindows>& popup = each.second;
        return popup && popup != own && popup->Owner().IsActive() && !popup->IsToast() && !popup->IsHiding() &&
               (!own || popup->IsAbove(*own));
    });
}

void PopupManager::ClosePopupWindows(const std::string& key, UIPopWindows& popup) {
    // The entry stays, so the next opening under this key finds the popup and uses it again.
    if (popup.IsPoolUI())
        popup.Owner().SetActive(false);
    else
        DestroyUIPopup(key, popup);
}

void PopupManager::AddUIPopup(const std::string& key, const Ref<UIPopWindows>& popup) {
    if (!popup) return;
    const auto found = std::ranges::find(popups, key, &std::pair<std::string, Ref<UIPopWindows>>::first);
    if (found == popups.end())
        popups.emplace_back(key, popup);
    else
        found->second = popup;
}

void PopupManager::DestroyUIPopup(const std::string& key, UIPopWindows& popup) {
    Release(&popup);
    DestroyUIPopup(key);
    // Reported after the removal, so the last entry is a popup that remains.
    PopupReports::Closed(key, popups.empty() ? "" : popups.back().first);
}

void PopupManager::DestroyUIPopup(const std::string& key) {
    Release(Find(key));
    std::erase_if(popups, [&](const auto& each) { return each.first == key || !each.second; });
    ShowOnlyTop();
}

void PopupManager::ClearAllPopWindows() {
    // The list is emptied before the popups are switched off, so what they call back can't disturb
    // the loop.
    for (const auto& each : std::exchange(popups, {})) Release(each.second);
}

void PopupManager::CreateLoadingTime(double time, std::function<void()> onComplete, Vec2 worldPos,
                                     std::function<void()> onShowCallBack) {
    UIUtils::ShowLoadIndicator(time, std::move(onComplete), worldPos, std::move(onShowCallBack));
}

void PopupManager::HideLoadingTime() { UIUtils::HideLoadIndicator(); }

void PopupManager::TellIfSceneIsFree() const {
    // An active toast counts here too, so the scene isn't free until it is gone.
    if (!IsNoActivePopup()) return;
    TapGuard::Uncovered();
    onSceneFree->Raise();
}

void PopupManager::ShowOnlyTop() const {
    Ref<UIPopWindows> top;
    // The highest must be known before the others can be told that they are behind, hence two
    // passes. Of equals the one listed first stays on top.
    for (const auto& [key, popup] : popups)
        if (popup && popup->HasShade() && (!top || popup->IsAbove(*top))) top = popup;
    for (const auto& [key, popup] : popups)
        if (popup && popup->HasShade()) popup->SetInFront(popup == top);
}
