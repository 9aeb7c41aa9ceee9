#pragma once

#include <vector>

#include "framework/core/Singleton.h"
#include "level_ui/map_tutorial/TutorialModel.h"

/// Runs the guided tours of the map.
class TutorialMapManager final : public SingletonPersistent<TutorialMapManager> {
public:
    std::vector<TutorialModel> ListTutorial;
};
