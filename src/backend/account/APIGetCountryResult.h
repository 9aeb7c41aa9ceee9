#pragma once

#include <string>

/// Where the backend believes that the player is. What it doesn't know is empty.
struct APIGetCountryResult {
    std::string country, countryCode, city;

    void Fields(auto& f) { f("country", country)("countryCode", countryCode)("city", city); }
};
