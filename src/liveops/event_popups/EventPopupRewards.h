#pragma once

#include <string>
#include <vector>

#include "content/localisation/KeyValueObj.h"
#include "engine/scene/SceneObject.h"

class EventPopupController;

/// What the player gets out of an event popup. Each press goes on for the popup on which it was made, also when that
/// has closed by the time of the answer.
namespace EventPopupRewards {

/// Sells the product "bundle" with the rewards in "reward", of which the server reports the "price".
void Buy(const Ref<EventPopupController>& window, const std::vector<KeyValueObj>& offer);
/// Somebody has the offer now, whether or not its popup is still there.
void TellBought(int eventId, const std::string& productId);
/// Asks the backend for the rewards in "reward" with the "reward_code". `button` is where a refusal shows.
void Claim(const Ref<EventPopupController>& window, const Ref<SceneObject>& button,
           const std::vector<KeyValueObj>& present);

/// Tells the backend something about the popup, in JSON.
void SendEventPopupCallBack(int eventId, const std::string& jsonData);

}  // namespace EventPopupRewards
