#include "support/GameApp.h"

#include "content/bundles/AssetBundleLoader.h"
#include "content/localisation/I18nManager.h"
#include "engine/ui/Canvas.h"

GameApp::GameApp(AppConfig config) : TestApp(std::move(config)) {
    Add<AssetBundleLoader>();
    Add<I18nManager>();
    const auto popups = SceneObject::Make("PopupManager");
    SceneObject::Make("uiCanvas", popups)->Add<Canvas>();
    popups->Add<PopupManager>();
}
