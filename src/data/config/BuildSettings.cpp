#include "data/config/BuildSettings.h"

#include "engine/base/Records.h"

static constexpr const char* text =
#include "BuildSettingsText.h"
    ;

const BuildSettings& BuildSettings::Get() {
    static const BuildSettings settings = FromJson<BuildSettings>(text, Strict);
    return settings;
}
