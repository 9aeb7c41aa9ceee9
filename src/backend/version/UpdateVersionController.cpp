/*
 * Reads the wanted version from the downloaded design tables and compares it with the device's
 * own, opening the popup if that is too old.
 */
#include "backend/version/UpdateVersionController.h"

#include "content/download/AssetBundleDefine.h"
#include "content/download/DownloadDefine.h"
#include "engine/assets/Paths.h"
#include "engine/base/Records.h"
#include "engine/input/Device.h"
#include "engine/storage/Files.h"
#include "framework/rules/Versions.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"

namespace UpdateVersionController {

using namespace AssetBundleDefine;

/// Without a good file everybody needs 1.0.
static void ParseVersionConfigure() {
    // Before the first download nothing is read, so the defaults of the struct stand: 1.0 and
    // "NO".
    if (DownloadDefine::GetDownloadedVersion(KEY_GAME_CONFIGURE) == 0) return;
    UpdateVersionConfigure read{.version = "1.0", .content = "Please update new version.", .force_update = "YES"};
    const auto file = Paths::Persistent() / KEY_GAME_CONFIGURE / FILE_VERSION_CONFIGURE;
    // If parsing throws, the assignment never happens and `read` keeps its forced 1.0.
    if (Files::Exists(file)) Fenced([&] { read = FromJson<UpdateVersionConfigure>(Files::ReadText(file)); });
    UpdateConfigure = read;
}

bool NeedUpdateVersion() {
    // Has to come before the popup, which takes its text from `UpdateConfigure`.
    ParseVersionConfigure();
    if (!GameUtils::CompareVersion(Device::Version(), UpdateConfigure->version)) return false;
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIPopupNewVersion);
    return true;
}

}  // namespace UpdateVersionController
