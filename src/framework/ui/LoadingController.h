#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/scene/Scenes.h"
#include "engine/scene/Singleton.h"
#include "engine/time/Tween.h"
#include "engine/ui/Animator.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"

/// Covers the way from one scene to the next, and the building of a restaurant: a bar, how far it is, and a tip.
class LoadingController final : public Singleton<LoadingController> {
public:
    using Action = std::function<void()>;

    /// Loads the scene behind the screen, in place of one that it was loading. If it may not be shown at once, the
    /// screen stays full until `AllowActiveScene`.
    void LoadNextScene(const std::string& sceneName, Action onHideLoadingCallBack = {}, bool isAllowActiveScene = true);
    /// Lets the new scene be shown and goes.
    void AllowActiveScene(Action onHideCallBack = {});

    /// For a restaurant that is built behind the screen: how far it is, up to 100.
    void InitProcessGamePlay(float percent);
    void HideLoadingScene() { Owner().Destroy(); }
    void ResetLoadingToDefault() { Show(0); }

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    Routine IELoadingScene();
    Routine LeaveWithNewScene();
    void Show(float share);

    Child<Slider> barProgress{this, "barProgress"};
    Child<Text> txtProgress{this, "txtProgress"};
    Child<Animator> dish{this, "dish"};
    SceneLoad async;
    std::vector<Action> onHide;
    RoutineHandle filling, leaving;
    Tween tune;  ///< of nobody, since the bar ends the tweens of this screen
    bool isAllowed = false;  ///< the new scene may be shown once it is ready
};
