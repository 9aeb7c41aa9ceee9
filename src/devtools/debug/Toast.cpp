/*
 * Logs each note under the object's name before the service shows it; copying a field to the
 * clipboard reports through the same function.
 */
#include "devtools/debug/Toast.h"

#include "engine/ui/Text.h"
#include "framework/util/ThisDevice.h"
#include "services/Toast.h"

ENGINE_COMPONENT(Toast);

void Toast::showToastOnUiThread(const std::string& text) {
    Log::Info(Owner().Name() + ": Running on UI thread");
    services::Toast::Instance().Show(text);
}

void Toast::ToAndroidClipBoard(const InputField& input) {
    Korvane::Utilities::SetClipboard(input.Get());
    showToastOnUiThread("Copied to clipboard: " + input.Get());
}
