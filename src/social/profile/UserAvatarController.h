#pragma once

#include "engine/ui/ScrollView.h"
#include "framework/ui/ChoiceCards.h"

/// The faces among which the player chooses, and the chosen one in large.
class UserAvatarController final : public Component {
public:
    /// Starts anew, with the player's face chosen.
    void Init();
    /// As the backend knows it.
    int SelectedId() const;

private:
    void ShowChosen();

    Child<ChoiceCards> cards{this, "scrollAvatars/content"};
    Child<ScrollView> scrollAvatars{this, "scrollAvatars"};
    Child<Image> imgChosen{this, "imgChosen"};
};
