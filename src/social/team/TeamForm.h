#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Text.h"
#include "framework/ui/ActionButton.h"
#include "social/team/TeamDraft.h"

/// Where an owner says what a team is called, how it looks and who may join.
class TeamForm final : public Component {
public:
    void Show(const TeamDraft& team);
    const TeamDraft& Draft() const { return teamData; }
    /// Otherwise it says on the button what is wrong with the name.
    bool HasGoodName(const Ref<Button>& button) const;

    void OnCreate() override;

private:
    void ShowType();
    void NeedCheckRequireStars();
    void OnClickBtnTeamType();
    void ChangeStars(int by);
    /// To the badges and back.
    void OnClickBtnAvatar();

    Child<InputField> inputName{this, "inputName"}, inputDes{this, "inputDes"};
    Child<Image> imgAvatar{this, "btnAvatar/imgAvatar"};
    Child<Text> txtType{this, "txtType"}, txtStars{this, "txtStars"};
    ActionButton btnAvatar{this, "btnAvatar", &TeamForm::OnClickBtnAvatar};
    ActionButton btnNext{this, "btnNext", &TeamForm::OnClickBtnTeamType};
    ActionButton btnPre{this, "btnPre", &TeamForm::OnClickBtnTeamType};
    ActionButton btnAddStars{this, "btnAddStars", [this] { ChangeStars(1); }};
    ActionButton btnMinusStars{this, "btnMinusStars", [this] { ChangeStars(-1); }};

    TeamDraft teamData;
};
