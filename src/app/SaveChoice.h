#pragma once

#include <functional>

struct ServerSave;

/// What the player sees and chooses when the server has another save than this device.
namespace SaveChoice {

using Action = std::function<void()>;

/// After a sign-in: which of the two goes on? `settle` runs when the player has chosen and the save is in place.
void Ask(const ServerSave& save, int userId, const Action& settle);
/// In the middle of the game: another device has taken over.
void TellOfOtherDevice(const ServerSave& save, int userId);

/// Replaces the save, without a question, and leads the player out of what was built from the old one. False when it
/// can't be read; then nothing has changed.
bool TakeServersSave(const ServerSave& save);
/// Closes all that still shows the save that was here, and brings the map anew.
void ReturnToMap();

}  // namespace SaveChoice
