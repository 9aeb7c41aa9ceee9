#pragma once

#include "data/tables/RestaurantTables.h"
#include "engine/ui/Image.h"
#include "framework/ui/UIPopWindows.h"

namespace UIConstants {
inline constexpr char UIDecorateConvert[] = "Prefabs/UI/Map/decorate/UIDecorateConvert";
}

/// A decoration, and what OK does with it.
struct DecorateQuestion {
    DecorateData data;
    std::function<void()> callBack;
};

/// Asks whether the player is sure about a decoration.
class DecorateConvertController final : public UIPopWindows {
public:
    void OnShow() override;

private:
    void OnClickBtnOk();

    ActionButton btnOk{this, "btnOk", &DecorateConvertController::OnClickBtnOk};
    Child<Image> imgItem{this, "imgItem"};
};
