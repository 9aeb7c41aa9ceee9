/*
 * Each call takes a new number from `waits`, so when waits overlap, the latest call closes the
 * window and an earlier one just runs its callback.
 */
#include "framework/ui/LoadingTime.h"

ENGINE_COMPONENT(LoadingTime);

void LoadingTime::OnLoading(double timeLoad, Action onLoadingComplete, Vec2 worldPoint) {
    iconLoading->SetLocalPosition({});
    if (worldPoint != Vec2()) iconLoading->SetPosition(worldPoint);
    Delay(this, timeLoad, [this, wait = ++waits, done = std::move(onLoadingComplete)] {
        if (wait == waits)
            CloseAfter(done);
        else if (done)  // somebody else waits now
            done();
    }).Real();
}
