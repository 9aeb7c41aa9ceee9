#pragma once

#include <memory>
#include <optional>
#include <string>

#include "data/level/BoolExtra.h"
#include "engine/scene/Singleton.h"

namespace engine {
class Template;
}

/// Shortcut keys and switches for those who build restaurants. It stands in their scenes, and stays only on a device of
/// theirs.
///
/// While a level runs, W wins it and L loses it, O serves one order and P all of them, and a digit sets the speed: 2 is
/// twice as fast, with Control 5 is half as fast.
class Hero final : public SingletonPersistent<Hero> {
public:
    /// What all tutorials count as; none leaves that to the game.
    static std::optional<bool> IsFinishedTutorial();
    /// Every guest wants this dish, unless it is empty.
    static std::string OverrideOrder();
    /// Layouts to try out in place of the packaged ones; none where those count.
    static std::shared_ptr<const Template> BubblePrefab();
    static std::shared_ptr<const Template> UIPrefab();

    // What is wanted in the log
    static bool LogTimer() { return IsInstanced() && Instance()->logTimer; }
    static bool LogSetupSpineTimescale() { return IsInstanced() && Instance()->logSetupSpineTimescale; }
    static bool LogChangeSpineState() { return IsInstanced() && Instance()->logChangeSpineState; }

    void OnCreate() override;
    void OnUpdate() override;

private:
    Field<BOOL_EXTRA> notFinishedTutorial{this, "notFinishedTutorial", BOOL_EXTRA::USELESS};
    Field<std::string> overrideOrder{this, "overrideOrder"};
    Field<bool> useBubblePrefab{this, "useBubblePrefab"}, useUIPrefab{this, "useUIPrefab"};
    Field<std::string> bubblePrefab{this, "bubblePrefab"}, uiPrefab{this, "uiPrefab"};
    Field<bool> logTimer{this, "logTimer"}, logSetupSpineTimescale{this, "logSetupSpineTimescale"},
        logChangeSpineState{this, "logChangeSpineState"};
};
