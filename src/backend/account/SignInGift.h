#pragma once

#include <functional>

#include "engine/scene/Routine.h"

struct APILoginResult;
class UIPopWindows;

/// The present for the first sign-in with a social account.
namespace SignInGift {

/// Each screen that hears of a sign-in calls this with how it closes, and all of them close when the present is taken;
/// there is one box however many call. False when the sign-in brings no present.
bool Open(const APILoginResult& reply, std::function<void()> onClaimed = {});
/// The same for a popup that has led to the sign-in: it closes with the present, or at once when there is none.
void OpenThenClose(const APILoginResult& reply, UIPopWindows& popup);

/// For a sign-in that nobody has asked for on a screen: the present waits for the map.
Routine OpenOnMap(APILoginResult reply);

}  // namespace SignInGift
