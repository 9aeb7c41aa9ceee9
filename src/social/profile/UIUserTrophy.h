#pragma once

#include "engine/base/Json.h"
#include "engine/scene/Singleton.h"
#include "engine/ui/Image.h"
#include "engine/ui/LoopList.h"
#include "engine/ui/Text.h"
#include "framework/ui/MsgIndicatorController.h"
#include "framework/ui/UIPopWindows.h"

/// The player's card: face, name, team, and the trophies of the weekly events, restaurant by restaurant.
class UIUserTrophy final : public Singleton<UIUserTrophy, UIPopWindows> {
public:
    /// For a button of the map: brings the trophies up to date as well. A tip at the button says what went wrong.
    static void Open(const Ref<SceneObject>& button);

    void OnCreate() override;
    void OnShow() override;

    void OnSelect(int restaurant);
    int Selected() const { return currentResId; }
    /// How many of a trophy were won in the selected restaurant.
    int CountOf(int trophy) const;
    void ShowPopupInfor(int trophy, const SceneObject& at);
    void HidePopupInfor();

private:
    void LoadPlayerData();
    void InitScrollRest();
    void SetUpScrollTrophy();
    void Step(int by);
    static void OnClickBtnChange();
    static void OnClickBtnShare();

    Child<Image> imgAvatar{this, "imgAvatar"}, imgTeamAvatar{this, "imgTeamAvatar"};
    Child<Text> txtPlayerName{this, "txtPlayerName"}, txtUserId{this, "txtUserId"}, txtTeamName{this, "txtTeamName"};
    Child<SceneObject> team{this, "team"};
    ActionButton btnChange{this, "btnChange", OnClickBtnChange}, btnShare{this, "btnShare", OnClickBtnShare};
    ActionButton btnRestPrevious{this, "btnRestPrevious", [this] { Step(-1); }};
    ActionButton btnRestNext{this, "btnRestNext", [this] { Step(1); }};
    Child<LoopList> scrollRest{this, "scrollRest"}, scrollTrophy{this, "scrollTrophy"};

    int currentResId = 0;
    JsonValue dataTrophy;
    Ref<MsgIndicatorController> popupInfor;
};
