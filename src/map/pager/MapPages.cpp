/*
 * Answers which scene is active and remembers the restaurants whose map page was loaded, in a list
 * that only grows while the program runs.
 */
#include "map/pager/MapPages.h"

#include <algorithm>
#include <vector>

#include "content/bundles/AssetBundleSupport.h"
#include "engine/base/Static.h"
#include "engine/scene/Scenes.h"
#include "framework/core/SceneName.h"

namespace APIItemMapSupport {

static Static<std::vector<int>> mapLoaded;

// The check keeps each restaurant in the list once, however often its page is loaded again.
void AddMapLoaded(int idRest) {
    if (!CheckMapLoaded(idRest)) mapLoaded->push_back(idRest);
}
bool CheckMapLoaded(int idRest) { return std::ranges::find(*mapLoaded, idRest) != mapLoaded->end(); }

bool StayOnMap() { return GetCurrentScene() == SceneName::SCENE_MAP; }
std::string GetCurrentScene() { return Scenes::Active(); }
bool CheckLoadMapCorrect(const std::string& key_bundle, int map_id) {
    return key_bundle == AssetBundleSupport::GetPrefabMapByRestId(map_id);
}

}  // namespace APIItemMapSupport
