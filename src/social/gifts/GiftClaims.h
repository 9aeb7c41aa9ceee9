#pragma once

#include <functional>
#include <string>
#include <vector>

#include "data/tables/GameRewards.h"
#include "engine/scene/Routine.h"

struct APIFailure;

/// A present that the server gives for the asking.
struct GiftClaim {
    enum class Source { Letter, FriendsCode, Popup };

    Source source = Source::Letter;
    int id = 0;                             ///< of the letter or the popup
    std::string code{};                     ///< of the friend or the popup
    std::vector<GameRewardItem> rewards{};  ///< those for a friend's code come with the answer
    std::string location{};                 ///< of the letter, for the analytics
    int account = 0;                        ///< who claims it; `Claim` fills that in

    void Fields(auto& f) {
        f("source", source)("id", id)("code", code)("rewards", rewards)("location", location)("account", account);
    }
};

/// Brings each present once, whatever happens to the answer, to the program or to the save.
///
/// A claim is written down before it is sent, and the note outlives the save. The server gives the device that has
/// claimed a present the same answer for good, so each new map claims again what the save doesn't have; `GivenGifts`
/// knows that. The note goes when the server has a save with the present.
namespace GiftClaims {

/// What the screen wants to hear that claims it.
struct Calls {
    std::function<void()> onGiven{};   ///< the player has it, and its gift box is open
    std::function<void()> onOpened{};  ///< the box was emptied, or all of it came before
    std::function<void(const APIFailure&)> onFailed{};
};

/// So long the player waits, in seconds. What takes longer comes all the same.
inline constexpr double patience = 10;

/// The player's save has it.
bool IsGiven(const GiftClaim& claim);

void Claim(GiftClaim claim, const Calls& calls);
/// Takes up the claims that are still open. To be run on each new map.
Routine TakeUp();

}  // namespace GiftClaims
