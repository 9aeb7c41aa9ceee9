#pragma once

#include "engine/scene/Singleton.h"

/// Asks the player about personal ads where the law wants it.
class ConsentManager final : public SingletonPersistent<ConsentManager> {
public:
    /// Nobody waits for the answer.
    void Checking();
};
