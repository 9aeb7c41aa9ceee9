/*
 * Reports progress from 0 to 1 over two real seconds, at once or when a scene is ready.
 */
#include "framework/ui/LoadingBar.h"

namespace LoadingBar {

Tween Fill(const Ref<Component>& screen, Show show) {
    // An earlier run on the same screen would otherwise report its values in between.
    Tweens::Cancel(screen);
    return Value(screen, 0, 1, 2, std::move(show)).Real();
}

Routine FillOnceReady(SceneLoad scene, Ref<Component> screen, Show show) {
    co_await Until([&scene] { return scene.IsReady(); });
    const Tween filling = Fill(screen, std::move(show));
    co_await filling;
}

}  // namespace LoadingBar
