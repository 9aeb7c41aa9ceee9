#pragma once

#include "engine/scene/Singleton.h"
#include "engine/scene/Template.h"
#include "engine/ui/LoopList.h"
#include "framework/ui/ActionButton.h"
#include "map/levels/LevelItem.h"

/// The board at the left edge of the map: the levels of the restaurant on the screen, and below them the way to the
/// next restaurant. A key that was won in the last level flies to where it is counted.
class UISelectLevel final : public Singleton<UISelectLevel> {
public:
    Child<SceneObject> Panel{this, "Panel"};

    /// As when the map opens.
    void InitLevel() { OnMapChange(); }
    /// Follows a save that the player has just chosen, if there is one.
    void CheckSyncData();
    /// Works out anew which levels show.
    void ResetLevel();
    /// Offers the next restaurant: to play, or to unlock.
    void CheckShowBtnUnlock();
    /// Another restaurant is on the screen, or more of this one is open.
    void OnMapChange();

    /// The row of that level comes to the top.
    void ScrollToLevel(int levelScroll);
    void ScrollToLevelRecoment();
    /// As if the player had found and tapped it.
    void ScrollToIndexAndOpenGoal(int levelScroll);
    /// From now on this level stands out.
    void ChooseLevel(int level);
    int NumLevelShow() const { return shown.upTo; }
    /// The levels behind a gate pop up one by one.
    void RunFxOpenLevel();
    /// A key that is on its way counts at once. Says whether there was one.
    bool EndKeyFlight();

    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;

private:
    Ref<SceneObject> OnGetItemLevelByIndex(LoopList& rows, int index);
    Ref<LevelItem> GetLevelItemByLevelIndex(int level) const;
    void CheckScreenSize();
    void ShowRows(int count);

    void RunEffectAddKey();
    void SendKey();
    void DropKey();
    void OnKeyArrived(const Ref<SceneObject>& counter);

    static void OnClickBtnUnlock();
    static void OnClickBtnNavigation();
    static void OnClickBtnNextRest();

    Child<SceneObject> root{this, "root"};
    Child<LoopList> scrollLevel{this, "scrollLevel"};
    ActionButton btnUnlock{this, "btnUnlock", OnClickBtnUnlock}, btnNextRest{this, "btnNextRest", OnClickBtnNextRest};
    ActionButton btnNavigation{this, "btnNavigation", OnClickBtnNavigation};
    Child<Text> txtUnlock{this, "txtUnlock"}, txtCurrentKey{this, "txtCurrentKey"};
    Child<SceneObject> requireKey{this, "requireKey"}, iconKey{this, "iconKey"};
    Child<Image> iconRest{this, "iconRest"}, iconLocked{this, "iconLocked"};
    Child<SceneObject> padlock{this, "padlock"};
    Child<Animator> animBoxUnlock{this, "btnUnlock"};
    Child<Template> collectKey{this, "CollectKey"};

    /// Teasers of the levels behind the gate, and how many levels stand side by side.
    Field<int> LevelAddAfter{this, "LevelAddAfter", 2};
    static constexpr int NumLevelPerRow = 3;
    /// On a wider screen the board takes less room.
    Field<float> ratioScreen{this, "ratioScreen", 1.9f}, scaleSize{this, "scaleSize", 0.84f};

    LevelsShown shown;
    Ref<SceneObject> flyingKey;
    int numLevel = 0;  // with the teasers
};
