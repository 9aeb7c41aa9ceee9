#pragma once

#include "engine/ui/Text.h"
#include "framework/ui/ActionButton.h"

/// A card of the carousels: a level with the stage that comes next there, or one stage of a level that is won.
class ItemLevel final : public Component {
public:
    void InitData(int restaurant, int level);
    void InitDataReplay(int restaurant, int level, int stage);
    /// One of the empty cards before the first and after the last.
    void InitEmpty() { objRoot->SetActive(false); }
    /// How large it is, and how far from the line on which all stand. The one in the middle tells more of itself.
    void Arrange(float scale, float y);

private:
    enum class Look { Current, Passed, Locked };
    enum class Kind { Level, Stage };

    void Show(int newRestaurant, int newLevel, int newStage);
    void SetLook(Look look);
    void OnClickButtonLevel();
    void ChooseLevel();

    ActionButton btnLevel{this, "btnLevel", &ItemLevel::OnClickButtonLevel};
    Child<SceneObject> objRoot{this, "objRoot"};
    Child<Text> txtLevel{this, "txtLevel"};
    Children<SceneObject> looks{this, "looks"};        // in the order of Look
    Children<SceneObject> iconStar{this, "iconStar"};  // one for each number of stages won
    Child<SceneObject> imgIconNew{this, "imgIconNew"}, imgIconLock{this, "imgIconLock"};

    Kind kind = Kind::Level;
    int restaurant = 1, level = 1, stage = 1;  // the stage is one too many when all are won
    bool isLabelled = false;                   // with its stage
};
