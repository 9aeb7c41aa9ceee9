#pragma once

#include <string>
#include <vector>

#include "data/tables/TutorialModel.h"
#include "engine/scene/Singleton.h"

/// Runs the guided tours of the map and of the goal popup: short sequences that point at one control after the other.
class TutorialMapManager final : public SingletonPersistent<TutorialMapManager> {
public:
    std::vector<TutorialModel> ListTutorial;

    void OnCreate() override;

    /// Looks for the tour that is due there, before the level `lvOnSelectLv` if one is chosen. Says whether there is
    /// one.
    bool CheckHasTutorialByLevel(LocationTutorial localtion, int lvOnSelectLv = -1);
    /// The same question; nothing begins with it.
    bool HasTour(LocationTutorial location) { return FindDue(location, -1); }
    /// Shows its next step, or ends it after the last one.
    void ActiveTutorial();
    /// The one that was found, until it ends; none otherwise.
    const TutorialModel* CurrentTut() { return Find(currentTut); }
    /// What the step points at has moved.
    void ReCheckPositonForcus();
    /// From the beginning, next time.
    void ResetStepTutorial();
    /// It goes on, but won't come again.
    void SetFinishTutorial();
    /// It ends here and won't come again.
    void SetFinishCurrentTut();
    /// It ends here, and comes again where it is due. The lesson of a level is hidden too.
    void BreakOff();

    /// The restaurant's tours up to this level are over for good.
    void ForceSaveTutorial(int level, int rest_id);

    // After a level some tours become due; they come on the map.
    /// It was lost, or the player has left it.
    void CheckInitTutorialCondition(bool isBackMap);
    /// It brought a booster.
    void CheckInitTutorialBuyBoost();

private:
    TutorialModel* Find(const std::string& key);
    const TutorialModel* FindDue(LocationTutorial location, int lvOnSelectLv);
    /// Some tours are called for by what has happened, at whatever level. They come before all others.
    const TutorialModel* FindCalledFor();
    void ShowStep(const StepTutorialModel& step, bool mayTapBeside);

    std::string currentTut;  // its key
};
