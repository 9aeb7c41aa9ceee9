#pragma once

/// What the player can improve in a kitchen.
namespace UpgradeUtils {

/// There is a screen for upgrades, and the player has come as far as that.
bool IsUnlockUpgrade();
/// Whether some item can come one level further now. `upgradeType` is a tab of the upgrade screen, or -1 for all. With
/// `needCheckCoinGem` the player must be able to pay, where gems make up for missing coins.
bool CanMakeUpgrade(int resId, int upgradeType, bool needCheckCoinGem);

}  // namespace UpgradeUtils
