/*
 * Sends an object along its points again and again, hidden during the pauses, with one endless
 * routine that serves both components.
 */
#include "map/scenery/Walkers.h"

#include "engine/time/Tween.h"

ENGINE_COMPONENT(MoveCharacterByTime);
ENGINE_COMPONENT(MoveMorePoin);

namespace {

struct Walk {
    std::vector<Vec2> points;
    std::vector<double> seconds;  // from each point to the next one
    double before = 0, between = 0;
};

// Takes its arguments by value, since it runs on after StartMove has returned. It needs at least
// one point and a time for each leg; `at` throws if one is missing.
Routine Stroll(Ref<SceneObject> who, Walk walk) {
    who->SetActive(false);
    co_await RealSeconds(walk.before);
    while (true) {
        who->SetActive(true);
        who->SetLocalPosition(walk.points.front());
        for (std::size_t leg = 0; leg + 1 < walk.points.size(); ++leg) {
            const Tween way = MoveLocalTo(who, walk.points[leg + 1], walk.seconds.at(leg)).Real();
            co_await way;
        }
        who->SetActive(false);
        co_await RealSeconds(walk.between);
    }
}

}  // namespace

void MoveCharacterByTime::StartMove() {
    // The routine never ends by itself, so without this a second one would move the same object.
    StopRoutines();
    Run(Stroll(objMove, {{startPoin, endPoin}, {timeMove}, timeDelayStart, timeDelayCall}));
}

void MoveMorePoin::StartMove() {
    StopRoutines();
    if (ListPoint->size() > 1) Run(Stroll(objMove, {ListPoint, ListTimeRun, _timeDelayStart, _timeDelayCall}));
}
