#pragma once

#include <vector>

#include "framework/core/Singleton.h"
#include "level_ui/map_tutorial/TutorialModel.h"

/// Runs the guided tours of the map.
class TutorialMapManager final : public SingletonPersistent<TutorialMapManager> {
public:
    std::vector<TutorialModel> ListTutorial;

    /// The restaurant's tours up to this level are over for good.
    void ForceSaveTutorial(int level, int rest_id);

    // After a level some tours become due; they come on the map.
    /// It was lost, or the player has left it.
    void CheckInitTutorialCondition(bool isBackMap);
    /// It brought a booster.
    void CheckInitTutorialBuyBoost();
};
