#pragma once

#include <string>
#include <string_view>

/// What the server gives a player once is marked in the save, together with the goods: a save that takes the place of
/// this one has both or neither. The gifts of each account have names of their own.
namespace GivenGifts {

inline constexpr std::string_view signIn = "sign_in";  ///< for the first one with a social account

/// Where the mark lies in the store "store", in which the server looks, too.
inline std::string KeyOf(int account, std::string_view gift) {
    return "gift_" + std::to_string(account) + '_' + std::string(gift);
}

// Of who plays

bool IsGiven(std::string_view gift);
void Mark(std::string_view gift);
/// For one that nobody can claim again.
void Forget(std::string_view gift);

}  // namespace GivenGifts
