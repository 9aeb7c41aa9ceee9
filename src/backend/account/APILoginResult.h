#pragma once

#include "backend/client/APIResultBase.h"

/// The reply to a sign-in.
struct APILoginResult : APIResultBase {
    int showChoicePopup = 0;  ///< 1: the server has the save of another device, and the player must choose
};
