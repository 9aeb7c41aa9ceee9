/*
 * Declares the popup that sells an upgrade for gems, and the offer that whoever opens it must pass
 * along.
 */
#pragma once

#include "framework/ui/UIPopWindows.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

struct UpgradeData;

struct ConversionOffer {
    int resId = 1;
    // Not owned: the row must outlive the popup, since it is read at opening and again when
    // buying.
    const UpgradeData* upgradeData = nullptr;
    std::function<void()> onBought;
};

/// Offers gems in place of the coins that an upgrade lacks.
class UpgradeConvertController final : public UIPopWindows {
public:
    void OnShow() override;

private:
    void Convert();

    ActionButton btnUpgrade{this, "btnUpgrade", [this] { CloseAfter([this] { Convert(); }); }};
    Child<Text> txtCurrent{this, "txtCurrent"}, txtCoin{this, "txtCoin"}, txtGem{this, "txtGem"};
    Child<Image> iconCoin{this, "iconCoin"}, imgCoin{this, "imgCoin"};
    // Set by OnShow and spent by Convert.
    int gems = 0;
};
