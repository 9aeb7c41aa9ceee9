#pragma once

#include "engine/scene/Template.h"
#include "engine/ui/ScrollView.h"
#include "framework/ui/UIPopWindows.h"
#include "map/decorate/DecorateDetailController.h"

/// The shop of decorations: rows of things that make a restaurant pretty, and beside them what the chosen one costs.
class DecorateController final : public UIPopWindows {
public:
    void OnShow() override;
    /// Shows what there is for a restaurant.
    void Init(int resId);
    void OnSelect(const DecorateItemController& component);
    /// For those who set out the shop: the table as it lies on the screen now, in JSON.
    std::string ExportJson() const;

private:
    Child<Template> decorateRow{this, "decorateRow"}, decorateItem{this, "decorateItem"};
    Child<ScrollView> scrollRect{this, "scrollRect"};
    Child<DecorateDetailController> decorateDetailCtrl{this, "decorateDetailCtrl"};

    int currentResId = 1;
    std::vector<Ref<DecorateItemController>> decorateItemCtrls;
};
