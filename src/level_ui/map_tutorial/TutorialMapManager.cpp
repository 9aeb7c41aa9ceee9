#include "level_ui/map_tutorial/TutorialMapManager.h"

#include "data/stores/DataManager.h"

ENGINE_COMPONENT(TutorialMapManager);

void TutorialMapManager::ForceSaveTutorial(int level, int rest_id) {
    for (const TutorialModel& tour : ListTutorial)
        if (tour.res_id == rest_id && tour.level_show <= level)
            DataManager::GetDataModel().tutorial.SetInt(tour.key_tut, 1);
}
