#pragma once

#include "data/stores/DataManagerBase.h"
#include "data/stores/StoredValue.h"

/// The linked accounts and the player's picture. It belongs to the device: the server doesn't hear of it, and a wipe of
/// the save leaves it alone.
class DataSocial final : public DataManagerBase {
public:
    DataSocial() : DataManagerBase("social") {}

    STORED(std::string, fbId, "fbId", .first = "");
    STORED(std::string, fbName, "fbName", .first = "");
    STORED(std::string, avatarUrl, "avatarUrl", .first = "");
    STORED(int, avatarId, "avatarId", .first = 0);  ///< of the built-in pictures
    STORED(std::string, googleId, "googleId", .first = "");
    STORED(std::string, googleName, "googleName", .first = "");

    // These open the accounts, so they lie in the protected storage.
    std::string fbToken() { return ReadSecret(Store(), "fbToken"); }
    void SetfbToken(std::string_view token) { Secrets::Set("fbToken", token); }
    std::string googleAuthCode() { return ReadSecret(Store(), "googleAuthCode"); }
};
