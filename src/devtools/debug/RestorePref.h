#pragma once

#include <string_view>

/// Takes over the settings of another device: `[{"Type": 2, "Key": "Gems", "Value": 50}]`, with 1 for a text, 2 for a
/// whole number and 3 for any other. When one of them makes no sense it throws, and none is written.
void RestoreSettings(std::string_view pairs);

/// Those in the clipboard. Only on developers' devices.
void RestorePref();
