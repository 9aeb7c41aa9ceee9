#pragma once

#include "data/tables/StoreTables.h"
#include "level_ui/rewards/RewardItem.h"
#include "store/window/IAPController.h"

/// A bundle of the store; the kinds below show it differently. `rewardItem` makes a cell for what is in it.
class BundleBase : public Component {
public:
    virtual void Init(BundleItemCfg& bundle, const Template& rewardItem) = 0;
    virtual void UpdatePrice() = 0;
};

/// One offer, with all that is in it.
class BundleItemController final : public BundleBase {
public:
    void Init(BundleItemCfg& bundle, const Template& rewardItem) override;
    void UpdatePrice() override;

private:
    Child<Text> txtName{this, "txtName"}, txtPrice{this, "txtPrice"};
    Child<Image> imgIcon{this, "imgIcon"};
    Child<PackageBadge> imgPackType{this, "imgPackType"};
    Child<SceneObject> objGrid{this, "objGrid"};
    Child<Button> btnBuy{this, "btnBuy"};

    IAPItemCfg product;
};

/// Two small offers, and the free gift of the day above them.
class BundleSmallItem final : public BundleBase {
public:
    void Init(BundleItemCfg& bundle, const Template& rewardItem) override;
    void UpdatePrice() override;

private:
    Children<IAPItem> iapItem{this, "iapItem"};
};

/// The tab with the bundles.
class BundleController final : public StoreTab {
public:
    void OnCreate() override;

protected:
    void Fill(const Ref<SceneObject>& list) override;

private:
    Child<Template> bundleNewItem{this, "bundleNewItem"}, bundleSmallItem{this, "bundleSmallItem"};
    Child<Template> rewardItem{this, "rewardItem"};
};
