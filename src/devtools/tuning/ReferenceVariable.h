#pragma once

#include <string>

#include "engine/base/Ref.h"

/// A number to be tuned on the device, without a new build: `speed.Init("speed")` gives it the value that is stored
/// under that key, if there is one.
class ReferenceVariable : public Referable {
public:
    explicit ReferenceVariable(float value = 0) : current(value) {}

    void Init(const std::string& name);
    const std::string& GetKey() const { return key; }

    // These throw before `Init`.
    float GetFloat() const;
    int GetInt() const { return static_cast<int>(GetFloat()); }
    void Set(float value);

    float GetFloat_Force() const { return current; }
    void Set_Force(float value) { current = value; }

private:
    void CheckInited() const;

    std::string key;
    float current;
    bool inited = false;
};
