#pragma once

#include <functional>
#include <memory>
#include <string>

#include "framework/core/Singleton.h"

namespace engine {
class Template;
}

/// Takes assets out of bundles for the whole game: screens, atlases, map backgrounds, sounds. Each is read once and
/// kept by its name.
class AssetBundleLoader final : public SingletonPersistent<AssetBundleLoader> {
public:
    using OnTemplate = std::function<void(const std::shared_ptr<const Template>&)>;

    /// Delivers a screen, "Prefabs/UI/Map/UIMsgBox", inside the call; none when there is none.
    void LoadUIBundle(const std::string& uiName, const OnTemplate& onloaded);
    /// The screen if it was loaded before, else none.
    std::shared_ptr<const Template> LoadUIBundleRuntime(const std::string& uiName) const;

    /// Delivers a screen from a bundle in the player's folder, as the offers of the server bring it.
    void LoadAssetBundleCustom(const std::string& pathRead, const std::string& fileName, const std::string& bundle_name,
                               const OnTemplate& onloaded, const std::function<void()>& onloadFail = {});

private:
    std::map<std::string, std::shared_ptr<const Template>> screens;  // by the last part of their path
};
