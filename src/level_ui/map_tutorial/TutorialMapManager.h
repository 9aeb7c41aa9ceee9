#pragma once

#include <string>
#include <vector>

#include "framework/core/Singleton.h"
#include "level_ui/map_tutorial/TutorialModel.h"

/// Runs the guided tours of the map.
class TutorialMapManager final : public SingletonPersistent<TutorialMapManager> {
public:
    std::vector<TutorialModel> ListTutorial;

    /// Looks for the tour that is due there, before the level `lvOnSelectLv` if one is chosen. Says whether there is
    /// one.
    bool CheckHasTutorialByLevel(LocationTutorial localtion, int lvOnSelectLv = -1);
    /// Shows its next step, or ends it after the last one.
    void ActiveTutorial();
    /// What the step points at has moved.
    void ReCheckPositonForcus();
    /// From the beginning, next time.
    void ResetStepTutorial();

    /// The restaurant's tours up to this level are over for good.
    void ForceSaveTutorial(int level, int rest_id);

    // After a level some tours become due; they come on the map.
    /// It was lost, or the player has left it.
    void CheckInitTutorialCondition(bool isBackMap);
    /// It brought a booster.
    void CheckInitTutorialBuyBoost();

private:
    TutorialModel* Current();
    const TutorialModel* FindDue(LocationTutorial location, int level) const;
    void ShowStep(const StepTutorialModel& step, bool mayTapBeside);
    void Finish();

    std::string currentTut;  // its key
};
