/*
 * Turns a JSON list of typed settings into a list of prepared writes, and runs these only after
 * the whole list has been understood. An entry that throws therefore ends the work before the
 * first write.
 */
#include "devtools/debug/RestorePref.h"

#include <functional>
#include <vector>

#include "engine/base/Json.h"
#include "engine/storage/Settings.h"
#include "framework/util/ThisDevice.h"

static std::function<void()> WriteOf(const JsonValue& pair) {
    enum Type { String = 1, Int, Float };
    const std::string key = pair["Key"].Text();
    const JsonValue& value = pair["Value"];
    switch (pair["Type"].Int()) {
        case String:
            return [key, text = value.Text()] { Settings::SetString(key, text); };
        case Int:
            // The value's text is parsed as JSON of its own, so 50 goes through "50" to a number.
            // This happens while the write is prepared, not when it runs.
            return [key, number = ParseJson(value.Text()).Int()] { Settings::SetInt(key, number); };
        case Float:
            return [key, number = ParseJson(value.Text()).Number()] {
                Settings::SetFloat(key, static_cast<float>(number));
            };
        default:
            // No return follows, so this call has to throw.
            pair["Type"].Refuse("a type from 1 to 3");
    }
}

void RestoreSettings(std::string_view pairs) {
    const JsonValue all = ParseJson(pairs);
    std::vector<std::function<void()>> writes;
    for (const JsonValue& pair : all.Items()) writes.push_back(WriteOf(pair));
    Settings::Together([&writes] {
        for (const auto& write : writes) write();
    });
}

void RestorePref() {
    if (Korvane::Utilities::IsDebugDevice()) RestoreSettings(Korvane::Utilities::Clipboard());
}
