#pragma once

#include "data/level/ModeGameplay.h"
#include "engine/scene/Singleton.h"
#include "framework/ui/ActionButton.h"

/// Restaurants by what they cook. Their ids are one higher.
enum class RestCode { Donut, Burger, Cake, Deli, Sushi, Sea, Mexican, IceCream, Pizza, Donut_Deleted, Indian };

/// Starts one level as the scene "Developer" opens. Where it is, a level runs without the rest of the game: everything
/// is unlocked, and what is used or won there changes nothing of the player's.
class DebugGo final : public SingletonPersistent<DebugGo> {
public:
    Field<bool> logOrders{this, "logOrders"}, logGameModes{this, "logGameModes"}, logTutStep{this, "logTutStep"},
        logLoadSprite{this, "logLoadSprite"}, logPauseMotions{this, "logPauseMotions"};
    /// Whether levels are read from what this device has downloaded, instead of what was built last: the restaurant,
    /// what all share, and the guests.
    Field<bool> LoadResourceFromLocal{this, "LoadResourceFromLocal"},
        LoadResourceFromLocal_General{this, "LoadResourceFromLocal_General"},
        LoadResourceFromLocal_Customer{this, "LoadResourceFromLocal_Customer"};

    /// Whether a developer wants that in the log: `DebugGo::Logs(&DebugGo::logOrders)`.
    static bool Logs(Field<bool> DebugGo::*what) { return IsInstanced() && *((*Instance()).*what); }

    /// The chosen restaurant.
    int RestCheat() const { return static_cast<int>(*restCheat) + 1; }
    void LoadRest();
    /// Lists the levels of that restaurant that ask for `findModeGameplay`, if it is set.
    void FindLevelMode();

    void OnStart() override;

private:
    Routine ReadContent();
    void OnLoaded();

    Child<SceneObject> tmpCanvas{this, "tmpCanvas"};  ///< stands there until the level does
    ActionButton btnStart{this, "btnStart", &DebugGo::LoadRest};
    Field<RestCode> restCheat{this, "restCheat", RestCode::Donut};
    Field<int> levelCheat{this, "levelCheat", 10}, classCheat{this, "classCheat", 2};
    Field<MODE_GAMEPLAY> findModeGameplay{this, "findModeGameplay", MODE_GAMEPLAY::MODE_GAMEPLAY_COUNT};
    Field<bool> endlessMode{this, "endlessMode"}, notAutoLoadRest{this, "notAutoLoadRest"};
};
