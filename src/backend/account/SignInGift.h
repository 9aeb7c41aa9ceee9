#pragma once

#include <functional>

struct APILoginResult;

/// The present for the first sign-in with a social account.
namespace SignInGift {

/// Each screen that hears of a sign-in calls this with how it closes, and all of them close when the present is taken;
/// there is one box however many call. False when the sign-in brings no present.
bool Open(const APILoginResult& reply, std::function<void()> onClaimed = {});

}  // namespace SignInGift
