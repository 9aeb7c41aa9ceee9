#pragma once

struct TeamData;

/// What a team of one's own costs. The player owes it from the moment the backend is asked, and pays when the team
/// comes, however late that is: the answer may get lost, and the game may end before.
namespace FoundingPrice {

int Gems();

void Owe();
bool IsOwed();
/// The backend has refused.
void Waive();
/// This is the player's team now. Who has joined that of others pays nothing.
void Settle(const TeamData& team);

}  // namespace FoundingPrice
