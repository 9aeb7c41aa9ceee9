#pragma once

/// How the player gets at another restaurant: keys of the one before it unlock it, and its pack has to be fetched.
///
/// A download goes on and ends whatever screen is open. Cards hear of it by the notices "navi", "complete_navi" and
/// "error_navi" with the name of the pack.
namespace RestaurantOpening {

/// What a restaurant still needs, and its card offers.
enum class Step { None, Unlock, Download };
Step NextStep(int restaurant);

/// Its pack is here, with all its files.
bool HasPack(int restaurant);
bool CanPlay(int restaurant);
/// The next one, when the player can open it now; 0 for none. After a failed download nobody is led there until the
/// next start.
int ReadyAfter(int restaurant);

/// Unlocks it, and fetches its pack first if need be. Says why it can't.
void Unlock(int restaurant);
/// Fetches its pack. It is unlocked at the end if the keys suffice.
void Download(int restaurant);

/// It was unlocked, and the player has yet to see its padlock spring open. Taking that says so once.
bool IsJustOpened(int restaurant);
bool TakeJustOpened(int restaurant);

}  // namespace RestaurantOpening
