#pragma once

#include <string>

#include "engine/scene/Singleton.h"
#include "engine/ui/InputField.h"

/// Short notes for developers, in the manner of the system.
class Toast final : public SingletonPersistent<Toast> {
public:
    void showToastOnUiThread(const std::string& text);
    /// Copies what stands in the field, and says so.
    void ToAndroidClipBoard(const InputField& input);
};
