/*
 * Ties a clickable button to the tab it stands for and to the marker that shows it as chosen.
 */
#pragma once

#include "engine/ui/Button.h"
#include "framework/ui/SocialTabData.h"

/// The button of a tab.
class SocialBtn final : public Component {
public:
    Field<SOCIAL_TAB> tab{this, "tab", SOCIAL_TAB::DEFAULT};
    Child<Button> btnComponent{this, "."};

    void SetChosen(bool on) { chosen->SetActive(on); }

private:
    Child<SceneObject> chosen{this, "chosen"};
};
