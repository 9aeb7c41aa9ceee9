#pragma once

#include "engine/ui/Image.h"
#include "framework/ui/ActionButton.h"
#include "social/team/RankMedal.h"
#include "social/team/TeamData.h"

/// A team in a list.
class TeamItemController final : public Component {
public:
    /// `rank` counts from 0. A press on the row or on its button shows the details.
    void Init(const TeamData& team, int rank, std::function<void()> showDetails);

private:
    void OnClickBtnDetails() { callBack(); }

    Child<RankMedal> medal{this, "medal"};
    Child<Image> imgAvatar{this, "imgAvatar"};
    Child<Text> txtName{this, "txtName"}, txtMembers{this, "txtMembers"}, txtScores{this, "txtScores"};
    ActionButton btnDetails{this, "btnDetails", &TeamItemController::OnClickBtnDetails};
    ActionButton btnJoin{this, "btnJoin", &TeamItemController::OnClickBtnDetails};
    std::function<void()> callBack;
};
