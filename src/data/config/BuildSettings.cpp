/*
 * Parses the settings compiled into the program, once, at the first call of Get.
 */
#include "data/config/BuildSettings.h"

#include "engine/base/Records.h"

static constexpr const char* text =
#include "BuildSettingsText.h"
    ;

// "signInKey" is taken out before the strict reading, since Fields doesn't name it.
const BuildSettings& BuildSettings::Get() {
    static const BuildSettings settings = [] {
        JsonValue all = ParseJson(text);
        all.Remove("signInKey");  // belongs to the services
        return FromJson<BuildSettings>(all, Strict);
    }();
    return settings;
}
