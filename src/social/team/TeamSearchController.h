#pragma once

#include "engine/ui/InputField.h"
#include "framework/ui/UIPopWindows.h"
#include "social/team/TeamList.h"

/// Finds teams by a part of their name.
class TeamSearchController final : public UIPopWindows {
public:
    void OnCreate() override;
    /// Next time the player begins anew.
    void OnClickBtnClose() override;

private:
    void OnClickBtnSearch();
    void OnInput(const std::string& text);

    Child<TeamList> scrollTeams{this, "scrollTeams"};
    Child<SceneObject> empty{this, "empty"};
    Child<InputField> inputName{this, "inputName"};
    ActionButton btnSearch{this, "btnSearch", &TeamSearchController::OnClickBtnSearch};
    int searches = 0;  // an answer to an earlier one is too late
};
