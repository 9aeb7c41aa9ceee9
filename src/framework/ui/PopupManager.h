#pragma once

#include <any>
#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"

class UIPopWindows;
struct EventPopupData;

/// What an opening of a popup brings along; all of it may be left out.
struct PopupOptions {
    std::any args{};  ///< for the popup, see `UIPopWindows::Args`
    std::function<void(const Ref<UIPopWindows>& popup)> onLoaded{};
    std::function<void()> onShowCallBack{}, onHideCallBack{};
    std::string suffix{};                            ///< tells popups of one template apart
    const EventPopupData* eventPopupData = nullptr;  ///< the offer for which it opens
};

/// Opens every popup of the game and keeps those that are open, or hidden for their next opening:
///
///     PopupManager::Instance()->OpenPopupWindows(UIConstants::UIStore, {.args = StoreArgs{tab, restaurant}});
///
/// A popup is known by its key: the path of its template and the suffix. Opened again under the same key, it is the
/// same object with what the new opening brings.
class PopupManager final : public SingletonPersistent<PopupManager> {
public:
    /// The order of the popup on top. What is to lie above it takes a little more.
    inline static Static<int> popupOrderInLayer{1};
    static int IncreasePopupOrder(int num) { return popupOrderInLayer = popupOrderInLayer + num; }

    /// A popup covers the scene, whose own buttons make room; and the last one has gone. Both may come several times.
    inline static Static<Event<>> onSceneCovered, onSceneFree;

    /// The parent of all popups, and of what flies over the screen.
    Child<SceneObject> uiCanvas{this, "uiCanvas"};

    void OpenPopupWindows(const std::string& popupName, PopupOptions options = {});
    bool IsActivePopup(const std::string& key) const;
    bool IsNoActivePopup() const;
    /// Nothing that is open wants an answer.
    bool HasOnlyToasts() const;
    /// No other popup lies over the one that holds the object, or over the scene if none does. Toasts don't count.
    bool IsInFront(const SceneObject& object) const;

    /// In the place of the one that the key stood for.
    void AddUIPopup(const std::string& key, const Ref<UIPopWindows>& popup);

    // These end popups at once, without animation and callbacks.
    void DestroyUIPopup(const std::string& key);
    /// Also one that isn't known under the key. The analytics hear of it.
    void DestroyUIPopup(const std::string& key, UIPopWindows& popup);
    void ClearAllPopWindows();
    /// Tells the log which popups there are.
    void PrintUIPool() const;

    /// Something small that is no popup, from the packaged content, in `parent` or above the whole screen. None, with
    /// an error, when there is no such thing.
    Ref<SceneObject> LoadInResources(const std::string& path, const Ref<SceneObject>& parent = {}) const;
    /// Covers the way to another scene with the loading screen, see `LoadingController::LoadNextScene`.
    void CreatLoadingScene(const std::string& sceneName, std::function<void()> onHideLoadingCallBack = {},
                           bool isAllowActiveScene = true);
    /// The same screen for the building of a level; whoever builds it tells the screen how far it is.
    void CreatLoadingGamePlay(const std::function<void()>& onLoaded);

    // The same as `UIUtils::ShowLoadIndicator` and `HideLoadIndicator`
    void CreateLoadingTime(double time, std::function<void()> onComplete = {}, Vec2 worldPos = {},
                           std::function<void()> onShowCallBack = {});
    void HideLoadingTime();

    // For the popups themselves
    /// Hides it for its next opening, or destroys it.
    void ClosePopupWindows(const std::string& key, UIPopWindows& popup);
    /// The scene hears when no popup is open any more.
    void TellIfSceneIsFree() const;
    /// Of several popups with a shade only the one on top is seen, so that the player gets one question at a time.
    void ShowOnlyTop() const;

private:
    void Create(const std::string& key, const Template& screen, const PopupOptions& options);
    void Show(const std::string& key, UIPopWindows& popup, const PopupOptions& options, int ordersAbove);
    Ref<UIPopWindows> Find(const std::string& key) const;

    std::vector<std::pair<std::string, Ref<UIPopWindows>>> popups;  // by key, in the order of their making
};
