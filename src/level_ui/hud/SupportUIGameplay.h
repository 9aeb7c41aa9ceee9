#pragma once

#include "data/level/LevelState.h"
#include "engine/scene/Template.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

/// What stands beside the goal on top of a level: the clock or the customers to come, what must not happen, and the
/// combo. Only what the level has is there; the others close up.
class SupportUIGameplay final : public Component {
public:
    /// For the level that is set up.
    void SetUpTopbar();
    /// The conditions of the level draw attention to themselves.
    void PopConditions();
    void SetConditionFailed(PREVIOUS_GAMEPLAY_STATE mode);

    /// Seconds, or guests to come. When none is to come, those who are there are the last.
    void SetCountdownText(int value);

    /// Counts from 0, for the first dish of a chain; -1 puts the combo out.
    void SetComboIndex(int index);
    /// How much of its time is left.
    void SetComboFill(float share);

    Child<Text> countdownText{this, "countdownText"};
    Child<SceneObject> comboObj{this, "comboObj"};
    Children<Image> gameplayIcons{this, "gameplayIcons"};  ///< the first child of each is its fail mark

private:
    void InitCombo(int numCombo);
    void ResetCombo();

    Child<SceneObject> countdown{this, "countdown"};
    Child<Image> countdownIcon{this, "countdownIcon"};
    Child<Image> comboGoImage{this, "comboGoImage"}, imgFillCombo{this, "imgFillCombo"};
    Child<SceneObject> comboSubBgGo{this, "comboSubBgGo"}, comboGlow{this, "comboGlow"};
    Children<SceneObject> listCombo{this, "listCombo"};
    Field<SpritePtr> timeSprite{this, "timeSprite"}, customerSprite{this, "customerSprite"};
    Field<SpritePtr> comboBgSprite{this, "comboBgSprite"}, comboLightSprite{this, "comboLightSprite"};
};
