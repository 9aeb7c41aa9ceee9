#pragma once

#include "engine/net/Reachability.h"
#include "engine/scene/Singleton.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

struct APILoginResult;

/// The map's button to the weekly event: says how long it still runs, and keeps the event up to date.
class EventControler final : public Singleton<EventControler> {
public:
    /// The restaurant that the player has chosen for the run.
    inline static Static<int> currentRestPlay{1};

    static bool IsShowEventBtn();
    /// To the event while one runs, and otherwise to the last standings.
    void OnClickButtonEvent();
    /// Once the event is over no run counts any more; the player hears of it.
    static bool CanStartRun();
    /// If the backend can show it.
    static void OpenLeaderBoard();

    void OnCreate() override;
    void OnEnable() override;

private:
    void LoadAPIEvent();
    void RequestAPIEvent(NetworkState status);
    void LoginEvent(const APILoginResult* result, bool loginCloud);
    void SetUIEvent();
    void SetUiOffLine() { Show(false); }
    void Show(bool hasEvent);
    void CountDown();
    void OpenEvent();

    Child<Image> icon{this, "icon"};
    Child<SceneObject> panelTime{this, "panelTime"};
    Child<Text> txtTime{this, "txtTime"};
    RoutineHandle countdown;
};
