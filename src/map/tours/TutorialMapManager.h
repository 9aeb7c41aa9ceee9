#pragma once

#include <string>
#include <vector>

#include "data/tables/TutorialModel.h"
#include "engine/scene/Singleton.h"

struct TourAction;

/// Runs the guided tours of the map and of the goal popup: short sequences that point at one control after the other.
///
/// A tour counts as done when what it leads to has happened, even without it. Until then it comes again.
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
    void ActiveTutorial() { GoOn(nullptr); }
    /// The one that was found, until it ends; none otherwise.
    const TutorialModel* CurrentTut() { return Find(currentTut); }
    /// What the step points at has moved. If it has gone, the tour ends, and comes again.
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
    /// In the save, once it is over. Its key, except for a tour that comes in each restaurant: there only for the
    /// first.
    static std::string MarkOf(const TutorialModel& tour, int ofRestaurant);
    /// Whether it can come now. One that nobody needs any more is over for good.
    bool CanCome(const TutorialModel& tour, bool inStore = false) const;

    /// After a tap, or none: as soon as that has led to what comes next.
    void GoOn(const TourAction* tapped);
    bool HasLedOn(const TourAction* tapped);
    Routine AwaitWay(const TourAction* tapped);
    void ShowNext();
    void ShowStep(const StepTutorialModel& step, bool mayTapBeside);

    std::string currentTut;  // its key
    int restaurant = 0;      // in which it has begun
    RoutineHandle waiting;
};
