#pragma once

#include <memory>
#include <string>

#include "content/bundles/AssetBundleManager.h"
#include "framework/core/ExceptionMan.h"

/// The bundles of the levels: atlases, skeletons and templates. As of the data files, there is a packaged copy of each
/// and perhaps a downloaded one.
namespace GameplayBundle {

std::string PathOfRestaurant(int restaurant, const std::string& name);
std::string PathOfGeneral(const std::string& name);
std::string PathOfCustomer(const std::string& name);

/// Throws, with the text, when the bundle lacks the asset.
template <class T>
std::shared_ptr<const T> Load(const std::string& path, const std::string& asset, const std::string& why) {
    auto error = Korvane::AssetBundleManager::LoadError::None;
    if (auto found = Korvane::AssetBundleManager::Instance().LoadAsset(path, asset, error).As<T>()) return found;
    throw GlobalKorvanes::ExceptionMan::GetException_Bundle(path, asset, {why, static_cast<int>(error)});
}

}  // namespace GameplayBundle
