#pragma once

#include "engine/ui/Animator.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/ui/ActionButton.h"
#include "framework/ui/MsgIndicatorController.h"
#include "map/levels/LevelLook.h"

/// The button of a level: its number, a star for each stage that is won, and what bars the way to the next one.
class LevelItem final : public Component {
public:
    /// Where a key flies to.
    Child<SceneObject> iconKey{this, "iconKey"};
    /// The counter around it, on the last level before a closed gate.
    Child<SceneObject> groupKeyRequire{this, "groupKeyRequire"};

    void InitData(int newLevel, const LevelsShown& newShown);
    int Level() const { return level; }
    void OnClickButtonLevel();
    void HideLevelLock() { looks[static_cast<int>(LevelLook::Locked)]->SetActive(false); }
    /// The gate before it has just opened: it pops up, after those before it.
    void RunAnimUnlockLevel(int place);

private:
    /// The last one that the player's keys show, though there are more.
    bool IsGate() const;
    void SetStages();
    void SetKeyRequire();
    void SetGiftBox();
    void OnClickBtnGift();
    void ShowPopupInfor();

    ActionButton btnLevel{this, "btnLevel", &LevelItem::OnClickButtonLevel};
    ActionButton btnGiftBox{this, "btnGiftBox", &LevelItem::OnClickBtnGift};
    Children<SceneObject> looks{this, "looks"};  // in the order of LevelLook
    Children<Text> numbers{this, "numbers"};
    Child<SceneObject> stages{this, "stages"};
    Children<SceneObject> listStage{this, "listStage"}, listStar{this, "listStar"};
    Children<SceneObject> listLock{this, "listLock"}, listKey{this, "listKey"};
    Child<Text> txtKeyRequire{this, "txtKeyRequire"};
    Child<Animator> keyMotion{this, "groupKeyRequire"}, giftMotion{this, "btnGiftBox"};

    int level = 1;
    LevelsShown shown;
    Ref<MsgIndicatorController> msgIndicatorCtrl;
};

/// Three of them side by side.
class RowLevel final : public Component {
public:
    Children<LevelItem> listLevel{this, "."};
};
