/*
 * Turns the opening and closing of popups into analytics events. An opening reports the last part
 * of the popup's path and, if the catalogue has one, its code as a position. A closing reports
 * where that leaves the player: on the newest remaining popup, or on the scene itself. Nothing is
 * stored here, so callers must pass in what is left.
 */
#include "framework/ui/PopupReports.h"

#include "content/bundles/AssetBundleSupport.h"
#include "engine/base/Log.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/UIConstants.h"

namespace PopupReports {

// A path without a slash comes back whole, since `npos + 1` wraps to 0: "a/b/Shop" and "Shop" both
// give "Shop".
static std::string LastPart(const std::string& path) { return path.substr(path.rfind('/') + 1); }

static void TrackPopup(const std::string& path) {
    if (path != UIConstants::UILoadingTime) GameAnalyticManager::TrackPopup(LastPart(path));
}

/// Says whether the catalogue has a code for it.
static bool TrackPopupCode(const std::string& path) {
    const auto model = AssetBundleSupport::GetAssetModelUI(LastPart(path));
    if (!model || model->key_code.empty()) return false;
    GameAnalyticManager::TrackPosition(model->key_code);
    return true;
}

void Opened(const std::string& popupName) {
    TrackPopup(popupName);
    if (!TrackPopupCode(popupName)) Log::Error("TrackPopupCode key_code null or empty");
}

void OpenedOffer(const std::string& popupName, int offer) {
    GameAnalyticManager::TrackPopup(popupName + "_" + std::to_string(offer));
    TrackPopup(popupName);
    TrackPopupCode(popupName);  // one that is younger than the catalogue has none
}

/// Where the player is without a popup.
static const char* ScenePosition() {
    if (GameUtils::InSceneDownloadData()) return "S1";
    return GameUtils::InSceneMap() ? "S2" : "S3";
}

// The empty case comes first, so even the end of `UILoadingTime` reports the scene once nothing is
// left.
void Closed(const std::string& key, const std::string& left) {
    if (left.empty())
        GameAnalyticManager::TrackPosition(ScenePosition());
    else if (key != UIConstants::UILoadingTime)
        GameAnalyticManager::TrackPopup(LastPart(left));
}

}  // namespace PopupReports
