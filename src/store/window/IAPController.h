#pragma once

#include "data/tables/StoreTables.h"
#include "framework/ui/ActionButton.h"
#include "store/window/PackageBadge.h"
#include "store/window/StoreTab.h"

/// Offers gems for money: how many, how much more that is than the first pack would give, and the price.
class IAPItem final : public Component {
public:
    void Init(const IAPItemCfg& item);
    void UpdatePrice();
    /// Where it and its picture lie on the screen.
    StoreItemCfg Place() const;

    void OnCreate() override;

private:
    void OnClickBtnBuy();

    Child<Text> txtReward{this, "txtReward"}, txtName{this, "txtName"}, txtOldGem{this, "txtOldGem", Optional};
    Child<Text> txtPrice{this, "txtPrice"}, txtSave{this, "txtSave"};
    Child<SceneObject> saving{this, "saving"};
    Child<Image> imgIcon{this, "imgIcon"};
    Child<PackageBadge> imgPackType{this, "imgPackType", Optional};
    ActionButton btnBuy{this, "btnBuy", &IAPItem::OnClickBtnBuy};

    IAPItemCfg iapItemCfg;
};

/// The tab with the gem packs.
class IAPController final : public StoreTab {
protected:
    void Fill(const Ref<SceneObject>& list) override;
    void Opened() override { PlayAnimShow(); }

private:
    void PlayAnimShow();

    Child<Template> iapItem{this, "iapItem"};
};
