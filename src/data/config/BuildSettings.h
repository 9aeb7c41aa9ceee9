#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

/// What stands in the file that the build was given, "build-settings.json" unless told otherwise.
struct BuildSettings {
    std::string cipherPassword;
    std::array<std::uint8_t, 8> cipherSalt{};
    std::string interstitialAdUnit, rewardedAdUnit, adAppKeyAndroid, adAppKeyIos;
    std::string supportMail;   ///< where the players' letters go
    std::string privacyPage;   ///< the address of the terms of use
    std::string sharePicture;  ///< the address of what stands beside a shared link to the game
    int buildNumber = 0;
    std::string pushApplicationId;          ///< of the game at the push service
    std::string countryLookup;              ///< the host that tells in which country an address lies
    std::vector<std::string> debugDevices;  ///< where the developer's tools are on, by `Device::Id`

    static const BuildSettings& Get();

    void Fields(auto& f) {
        f("cipherPassword", cipherPassword)("cipherSalt", cipherSalt)("interstitialAdUnit", interstitialAdUnit);
        f("rewardedAdUnit", rewardedAdUnit)("adAppKeyAndroid", adAppKeyAndroid)("adAppKeyIos", adAppKeyIos);
        f("supportMail", supportMail)("privacyPage", privacyPage)("sharePicture", sharePicture);
        f("buildNumber", buildNumber)("pushApplicationId", pushApplicationId)("countryLookup", countryLookup);
        f("debugDevices", debugDevices);
    }
};
