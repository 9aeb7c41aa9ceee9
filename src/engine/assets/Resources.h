#pragma once

#include <filesystem>
#include <string_view>

#include "assets/Bundle.h"

namespace engine {

struct Sprite;
class Styles;

/// The packaged content: `Resources::Load<Template>("Prefabs/UI/Common/UITips")->Make(parent)`. It is a folder that
/// opens like a bundle.
namespace Resources {

/// None when there is no content.
const BundlePtr& Packaged();

/// None when there is no such asset.
template <class T>
std::shared_ptr<const T> Load(std::string_view name) {
    return Packaged() ? Packaged()->Get<T>(name) : nullptr;
}

/// A sprite by "atlas/name", none when there is none. While a bundle reads an asset, its own atlases come first, and
/// there a name alone will do. Which bundle has a packaged atlas stands in "atlases.json".
std::shared_ptr<const Sprite> FindSprite(std::string_view path);

/// The style sheet of all layouts, "ui/styles".
const engine::Styles& Styles();

// Called by the App when it starts and ends
void Begin(const std::filesystem::path& content);
void End();

}  // namespace Resources

}  // namespace engine
