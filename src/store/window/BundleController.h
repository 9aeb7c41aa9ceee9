#pragma once

#include "data/tables/StoreTables.h"
#include "framework/ui/ActionButton.h"
#include "framework/ui/RewardItem.h"
#include "store/window/IAPController.h"

/// A bundle of the store; the kinds below show it differently. `rewardItem` makes a cell for what is in it.
class BundleBase : public Component {
public:
    virtual void Init(const BundleItemCfg& bundle, const Template& rewardItem) = 0;
};

/// A bundle that is one offer. How much is shown of it is for the kinds below.
class BundleOffer : public BundleBase {
public:
    void Init(const BundleItemCfg& bundle, const Template& rewardItem) override;
    void UpdatePrice();

    void OnCreate() override;

protected:
    virtual void Show(const BundleItemCfg& bundle, const Template& rewardItem) = 0;

    Child<Text> txtName{this, "txtName"};
    Child<Image> imgIcon{this, "imgIcon"};
    IAPItemCfg product;

private:
    void OnClickBtnBuy();

    Child<Text> txtPrice{this, "txtPrice"};
    ActionButton btnBuy{this, "btnBuy", &BundleOffer::OnClickBtnBuy};
};

/// All that is in it, with a badge.
class BundleItemController final : public BundleOffer {
protected:
    void Show(const BundleItemCfg& bundle, const Template& rewardItem) override;

private:
    Child<PackageBadge> imgPackType{this, "imgPackType"};
    Child<SceneObject> objGrid{this, "objGrid"};
};

/// All that is in it, in lines of two: a third one stands in the middle.
class BundleNormalItem final : public BundleOffer {
protected:
    void Show(const BundleItemCfg& bundle, const Template& rewardItem) override;

private:
    Child<SceneObject> gridItem{this, "gridItem"};
};

/// Only the first of what is in it.
class BundleSpecialItem final : public BundleOffer {
protected:
    void Show(const BundleItemCfg& bundle, const Template& rewardItem) override;

private:
    Child<Text> txtRewards{this, "txtRewards"};
};

/// Two small offers, and the free gift of the day above them.
class BundleSmallItem final : public BundleBase {
public:
    void Init(const BundleItemCfg& bundle, const Template& rewardItem) override;

private:
    Children<IAPItem> iapItem{this, "iapItem"};
};

/// The tab with the bundles.
class BundleController final : public StoreTab {
protected:
    void Fill(const Ref<SceneObject>& list) override;

private:
    Child<Template> bundleNewItem{this, "bundleNewItem"}, bundleSmallItem{this, "bundleSmallItem"};
    Child<Template> rewardItem{this, "rewardItem"};
};
