#include "content/bundles/AssetBundleLoader.h"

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
