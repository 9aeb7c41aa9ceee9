/*
 * Ties a table of MapButton entries to the objects of a screen. Wire gives each button its press,
 * sets its first state and starts the repeated asking; Refresh only sets the state and can be
 * called at any time. Wire belongs once to a screen, since each call adds another handler.
 * Handlers and timers keep references to the entries, so the table must outlive them.
 */
#include "map/buttons/MapButtons.h"

#include "content/bundles/AssetBundleSupport.h"
#include "engine/ui/Button.h"
#include "framework/core/MonoExtensions.h"
#include "framework/ui/PopupManager.h"

namespace MapButtons {

static Ref<SceneObject> Find(const Component& screen, const MapButton& button) {
    return screen.Owner().Find(button.name);
}

static bool IsShown(const MapButton& button) {
    const std::string path = button.popup ? button.popup : "";
    // Only the last part of the path is looked up: "Prefabs/UI/Map/decorate/UIDecorateConvert"
    // gives "UIDecorateConvert". Without a slash the whole name is taken, since npos + 1 is 0.
    return (path.empty() || AssetBundleSupport::GetAssetModelUI(path.substr(path.rfind('/') + 1))) &&
           (!button.isOpen || button.isOpen());
}

static void Refresh(const Component& screen, const MapButton& button) {
    const auto object = Find(screen, button);
    object->SetActive(IsShown(button));
    // A hidden button isn't asked for news.
    if (!button.hasNews || !object->IsActive()) return;
    if (const auto badge = object->Child("badge")) badge->SetActive(button.hasNews());
}

void Refresh(const Component& screen, std::span<const MapButton> buttons) {
    for (const MapButton& button : buttons) Refresh(screen, button);
}

void Wire(Component& screen, std::span<const MapButton> buttons) {
    for (const MapButton& button : buttons) {
        Find(screen, button)->Get<Button>()->Clicked.Add(&screen, [&button] {
            if (button.press) return button.press();
            PopupManager::Instance()->OpenPopupWindows(button.popup);
        });
        const auto refresh = [&screen, &button] { Refresh(screen, button); };
        refresh();
        if (button.refresh > 0) MonoExtensions::InvokeRepeatingSafe(screen, refresh, button.refresh, button.refresh);
    }
}

}  // namespace MapButtons
