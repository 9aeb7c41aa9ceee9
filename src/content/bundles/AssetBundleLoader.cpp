#include "content/bundles/AssetBundleLoader.h"

#include "engine/assets/Paths.h"
#include "engine/assets/Resources.h"
#include "engine/scene/Template.h"

ENGINE_COMPONENT(AssetBundleLoader);

static std::string LastPart(const std::string& path) { return path.substr(path.rfind('/') + 1); }

void AssetBundleLoader::LoadUIBundle(const std::string& uiName, const OnTemplate& onloaded) {
    auto& screen = screens[LastPart(uiName)];
    if (!screen) screen = Resources::Load<Template>(uiName);
    if (!screen) Log::Error("not contain bundle " + LastPart(uiName));
    if (onloaded) onloaded(std::shared_ptr<const Template>(screen));
}

std::shared_ptr<const Template> AssetBundleLoader::LoadUIBundleRuntime(const std::string& uiName) const {
    const auto found = screens.find(LastPart(uiName));
    return found == screens.end() ? nullptr : found->second;
}

void AssetBundleLoader::LoadAssetBundleCustom(const std::string& pathRead, const std::string& fileName,
                                              const std::string& bundle_name, const OnTemplate& onloaded,
                                              const std::function<void()>& onloadFail) {
    auto& screen = screens[bundle_name];
    if (!screen) {
        if (const auto bundle = Bundle::Open(Paths::Inside(Paths::Persistent(), pathRead + "/" + fileName)))
            screen = bundle->Get<Template>(bundle_name);
    }
    if (screen)
        onloaded(std::shared_ptr<const Template>(screen));
    else if (onloadFail)
        onloadFail();
}
