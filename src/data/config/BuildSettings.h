#pragma once

#include <array>
#include <cstdint>
#include <string>

/// What stands in the file that the build was given, "build-settings.json" unless told otherwise.
struct BuildSettings {
    std::string cipherPassword;
    std::array<std::uint8_t, 8> cipherSalt{};
    std::string interstitialAdUnit, rewardedAdUnit, adAppKeyAndroid, adAppKeyIos;

    static const BuildSettings& Get();

    void Fields(auto& f) {
        f("cipherPassword", cipherPassword)("cipherSalt", cipherSalt)("interstitialAdUnit", interstitialAdUnit);
        f("rewardedAdUnit", rewardedAdUnit)("adAppKeyAndroid", adAppKeyAndroid)("adAppKeyIos", adAppKeyIos);
    }
};
