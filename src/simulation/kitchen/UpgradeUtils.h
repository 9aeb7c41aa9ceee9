#pragma once

/// What the player can improve in a kitchen.
namespace UpgradeUtils {

/// There is a screen for upgrades, and the player has come as far as that.
bool IsUnlockUpgrade();
/// Whether some item can come one level further now. `upgradeType` is a tab of the upgrade screen, or -1 for all. With
/// `needCheckCoinGem` the player must be able to pay, where gems make up for missing coins.
bool CanMakeUpgrade(int resId, int upgradeType, bool needCheckCoinGem);

/// How many steps of all items the player can buy there, as far as he has come.
int UpgradesLeft(int resId);

/// So many gems stand in for the coins that the player lacks there; halves go to the even neighbour.
int GemsForMissingCoins(int resId, int costCoin);

/// The first item that can come to that level now; -1 when there is none.
int FindItemCanUpgradeByLevel(int resId, int level);
/// All items are there, and not all of them have come to the top.
bool FindResIdNotFullUpgradeAllItemUnlocked(int resId);

}  // namespace UpgradeUtils
