#pragma once

#include "framework/core/Singleton.h"

namespace GlobalKorvanes {

/// What developers want to have logged.
class DebugMan final : public SingletonPersistent<DebugMan> {
public:
    static bool Log_NetMan() { return IsInstanced() && Instance()->log_NetMan; }

private:
    Field<bool> log_NetMan{this, "log_NetMan", false};
};

}  // namespace GlobalKorvanes
