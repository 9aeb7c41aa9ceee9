#pragma once

#include <memory>

#include "engine/ui/ScrollView.h"
#include "map/upgrades/UpgradeItemController.h"

/// One tab of the upgrade screen: a list of rows, with the items side by side in each.
class UpgradeTabController final : public Component {
public:
    Field<UpgradeTab> upgradeType{this, "upgradeType"};

    /// Shows what is recommended, and at the first time makes the items.
    void Init(UpgradeController& screen);
    void OnUpgradeSuccess();
    /// Writes into the rows of its items where they lie on the screen.
    void Export(std::vector<UpgradeData>& datas) const;

private:
    void Build(UpgradeController& screen);
    void UpdateRecommend();

    Child<ScrollView> scrollView{this, "."};

    std::unique_ptr<UpgradeItems> items;
    std::vector<Ref<UpgradeItemController>> listUpgradeItemCtrl;
};
