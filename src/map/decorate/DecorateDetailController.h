#pragma once

#include "data/tables/RestaurantTables.h"
#include "engine/ui/Button.h"
#include "framework/ui/ActionButton.h"
#include "map/upgrades/CostItem.h"

class DecorateController;

/// Its picture by the name in the table, none when there is none.
SpritePtr DecorationPicture(const DecorateData& data);

/// A decoration in the list of the shop.
class DecorateItemController final : public Component {
public:
    void Init(const DecorateData& newData, int resId, DecorateController& shop);
    const DecorateData& Data() const { return data; }
    const SceneObject& Picture() const { return imgItem->Owner(); }

private:
    Child<Button> btnChoose{this, "."};
    Child<Image> imgItem{this, "imgItem"};
    Child<CostItem> cost{this, "cost"};
    DecorateData data;
};

/// The chosen one, and the button that buys it.
class DecorateDetailController final : public Component {
public:
    void Init(const DecorateData& newData, int resId);

private:
    void OnClickBtnBuy();
    void ShowState();

    Child<Image> imgItem{this, "imgItem"};
    Child<Text> txtName{this, "txtName"}, txtState{this, "txtState"};
    ActionButton btnBuy{this, "btnBuy", &DecorateDetailController::OnClickBtnBuy};
    Child<CostItem> cost{this, "btnBuy"};
    DecorateData decorateData;
    int currentResId = 1;
};
