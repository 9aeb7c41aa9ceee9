#include "content/bundles/AssetBundleSupport.h"

#include "engine/assets/Resources.h"
#include "engine/ui/Markup.h"

std::optional<AssetModel> AssetBundleSupport::GetAssetModelUI(const std::string& bundle_name) {
    const BundlePtr& packaged = Resources::Packaged();
    if (!packaged) return {};
    for (const std::string& path : packaged->Names()) {
        if (!path.starts_with("Prefabs/UI/") || !path.ends_with("/" + bundle_name)) continue;
        const std::string file = packaged->FileOf(path);
        return AssetModel{bundle_name, Markup::Parse(AsText(packaged->Read(file)), file).Get("key_code")};
    }
    return {};
}
