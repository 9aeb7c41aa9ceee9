#pragma once

#include "data/level/BoostType.h"
#include "data/tables/StoreTables.h"
#include "engine/scene/Singleton.h"
#include "engine/ui/Image.h"
#include "engine/ui/TapArea.h"
#include "engine/ui/Text.h"
#include "framework/ui/StoreArgs.h"
#include "framework/ui/Swipe.h"
#include "framework/ui/UIPopWindows.h"
#include "store/window/StoreTab.h"

struct Sale;

/// The button of a tab. The one that is open doesn't take taps.
class StoreBtn final : public Component {
public:
    Field<STORE_TYPE> type{this, "type"};
    Child<Button> btnTab{this, "."};

    void Select(bool on);

private:
    Child<Image> imgLight{this, "."};
    Child<Text> txtTab{this, "txtTab"};
    Field<SpritePtr> spriteSelected{this, "spriteSelected"}, spriteDeselect{this, "spriteDeselect"};
    Field<Edge> outlineSelected{this, "outlineSelected"};
};

/// The store: gems and bundles for money, boosters for gems. A tap on a tab or a swipe turns to another one.
class StoreController final : public Singleton<StoreController, UIPopWindows> {
public:
    /// The map has already shown the boosters that are on sale now.
    inline static Static<bool> boostRecommendTab;
    static void ResetRecommendTab() { boostRecommendTab = false; }
    /// An event popup has led here: when the store closes, the map goes on with what it has to show.
    inline static Static<bool> openFromEventPopup;

    /// Makes the offers of gems and boosters before anybody looks at them.
    void Init();
    void OpenStoreTab(STORE_TYPE tab);
    STORE_TYPE CurrentTab() const { return currentTab; }
    void MoveBySwipeGesture(Korvane::Direction direction);

    // For the rows of the store
    void BuyProduct(const Sale& sale);
    /// None when there is no such picture.
    static SpritePtr GetStoreSprite(const std::string& name);
    /// A tour presses the booster's button.
    void BuyBoostTutorial(BOOST_TYPE booster);

    /// For those who set out the store: the error log tells in JSON where the gem packs lie on the screen.
    void ExportJson() const;
    /// A table of the store's own, if the content has one.
    TableStore tableStore;
    void LoadJsonCfg();

    void OnCreate() override;
    void OnShow() override;
    void OnClickBtnClose() override;

private:
    struct Tab;
    /// On a long screen the window doesn't grow with it.
    void Fit();
    void ShowTopbar();
    void LeaveTopbar();
    static void ShowFreeLives();

    Children<StoreBtn> storeBtn{this, "tabs"};
    Child<SceneObject> redPointBoost{this, "redPointBoost"};
    Child<StoreTab> iapController{this, "iapController"}, bundleController{this, "bundleController"};
    Child<StoreTab> boosterController{this, "boosterController"};
    Child<TapArea> swipeArea{this, "root"};

    STORE_TYPE currentTab = STORE_TYPE::IAP;
    bool buyIAP = false;  // something, in this visit
};
