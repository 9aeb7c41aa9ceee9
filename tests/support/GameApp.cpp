/*
 * Sets up the managers in a fixed order, the data and tables first and those with something to
 * show last. EnterScene then gives a scene of the wanted name without any objects in it.
 */
#include "support/GameApp.h"

#include "content/bundles/AssetBundleLoader.h"
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "framework/text/I18nManager.h"
#include "framework/ui/UITopbarManager.h"

template <class T>
static void AddWithCanvas() {
    const Ref<SceneObject> root = SceneObject::Make(TypeName<T>());
    // The canvas is there before the manager is added, so the manager can find it from the start.
    SceneObject::Make("uiCanvas", root)->Add<Canvas>();
    root->Add<T>();
}

GameApp::GameApp(AppConfig config) : TestApp(std::move(config)) {
    Add<DataManager>();
    Add<GameConfigManager>()->GetTableMapLocal();
    Add<AssetBundleLoader>();
    Add<I18nManager>();
    AddWithCanvas<PopupManager>();
    AddWithCanvas<UITopbarManager>();
}

void GameApp::EnterScene(const std::string& name) {
    struct Empty : Template {
        using Template::Template;
        std::vector<std::unique_ptr<SceneObject>> Build() const override { return {}; }
    };
    // Replaces the source for later scenes too, whatever their names.
    Scenes::SetSource([](const std::string& scene) { return std::make_shared<Empty>(scene); });
    app.LoadScene(name);
}
