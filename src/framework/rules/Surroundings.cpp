/*
 * Answers questions about the active scene, the connection and the shape of the screen by asking
 * the engine or a manager anew on each call, so no state is kept here.
 */
#include "framework/rules/Surroundings.h"

#include "engine/draw/Screen.h"
#include "engine/scene/Scenes.h"
#include "framework/core/InternetManager.h"
#include "framework/core/SceneName.h"
#include "framework/ui/LoadingController.h"
#include "framework/util/ThisDevice.h"

namespace GameUtils {

std::string GetCurrentScene() { return Scenes::Active(); }
bool InSceneMap() { return Scenes::Active() == SceneName::SCENE_MAP; }
bool InSceneGamePlay() { return Scenes::Active() == SceneName::SCENE_BLANK; }
bool InSceneDownloadData() { return Scenes::Active() == SceneName::SCENE_DOWNLOAD_DATA; }
bool IsOnMap() { return InSceneMap() && !LoadingController::Instance(); }

// The instance check comes first: without a manager the answer is no, and the manager isn't asked.
bool HasInternet() { return InternetManager::IsInstanced() && InternetManager::HasInternet(); }

// A 4:3 screen, about 1.33, counts as one; a 16:9 screen, about 1.78, doesn't.
bool IsScreenIpad() { return Utilities::ScreenRatio(false) < 1.65f; }

bool IPhoneX() {
    return Screen::SafeArea().Size() != Vec2{static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())};
}

}  // namespace GameUtils
