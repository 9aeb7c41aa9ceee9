/*
 * Looks up the player's country in up to two steps and stores what it learns through
 * DataLoginUtils. GetPlayerCountry starts the routine LookUp, which waits for a web address to
 * answer and has Take store the fields. If the call fails or the answer holds no success, the
 * backend is asked instead.
 */
#include "store/analytics/PlayerCountry.h"

#include "backend/account/APIGetCountryResult.h"
#include "backend/client/APIConstants.h"
#include "backend/client/APIOperations.h"
#include "backend/client/APIServerCfg.h"
#include "backend/client/Ask.h"
#include "data/account/DataLoginUtils.h"
#include "data/config/BuildSettings.h"
#include "engine/net/Http.h"
#include "framework/rules/Surroundings.h"

static std::string Address() {
    const auto& settings = APIConstants::ServerCfg();
    // An address in the server's configuration goes before the one built from the build settings.
    if (settings && !settings->api_get_country.empty()) return settings->api_get_country;
    return BuildSettings::Get().countryLookup + "/json?fields=status,country,city,countryCode";
}

static void GetPlayCountryFromServer() {
    Ask(APIGetCountry(), [](const APIGetCountryResult& place) {
        using namespace DataLoginUtils;
        // An empty field is skipped, so it can't wipe out a value that is already known.
        if (!place.country.empty()) SetPlayerCountry(place.country);
        if (!place.countryCode.empty()) SetPlayerCountryCode(place.countryCode);
        if (!place.city.empty()) SetPlayerCity(place.city);
    });
}

/// False when it doesn't know. Throws when the answer comes from somebody else, such as the sign-in page of a hotel.
static bool Take(const std::string& answer) {
    using namespace DataLoginUtils;
    static constexpr std::pair<const char*, void (*)(std::string)> fields[] = {{"country", SetPlayerCountry},
                                                                               {"countryCode", SetPlayerCountryCode},
                                                                               {"timezone", SetPlayerTimeZone},
                                                                               {"city", SetPlayerCity}};
    if (answer.empty()) return false;
    const JsonValue place = ParseJson(answer);
    // Checked before the first field is stored, so a refused request leaves everything untouched.
    if (place["status"] != JsonValue("success")) return false;
    for (const auto& [name, set] : fields)
        if (place[name]) set(place[name].Text());
    return true;
}

static Routine LookUp() {
    const HttpCall call = Http::Get(Address()).Header("Accept", "application/json").Send();
    co_await call;
    try {
        if (call.State() != HttpState::Finished || !Take(call.Body())) GetPlayCountryFromServer();
    } catch (const std::exception& error) {
        // A body that can't be parsed ends here: it is logged, and the backend isn't asked in this
        // run of the routine.
        Log::Warning(std::string("The player's country stays unknown: ") + error.what());
    }
}

void GetPlayerCountry() {
    // Once the settings hold a country, nothing is sent any more.
    if (Settings::GetString("country").empty() && GameUtils::HasInternet()) APIHandler::Instance()->Run(LookUp());
}
