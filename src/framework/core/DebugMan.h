/*
 * Answers whether a part of the game should log, from switches on one lasting instance; without an
 * instance the answer is no.
 */
#pragma once

#include "engine/scene/Singleton.h"

namespace GlobalKorvanes {

/// What developers want to have logged.
class DebugMan final : public SingletonPersistent<DebugMan> {
public:
    static bool Log_FirebaseStorage() {
        // The general switch turns this on as well.
        return IsInstanced() && (Instance()->log_General || Instance()->log_FirebaseStorage);
    }
    // Here only its own switch counts, not the general one.
    static bool Log_NetMan() { return IsInstanced() && Instance()->log_NetMan; }

private:
    Field<bool> log_General{this, "log_General"};
    Field<bool> log_FirebaseStorage{this, "log_FirebaseStorage"};
    Field<bool> log_NetMan{this, "log_NetMan"};
};

}  // namespace GlobalKorvanes
