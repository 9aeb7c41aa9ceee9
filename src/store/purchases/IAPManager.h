#pragma once

#include "framework/core/Singleton.h"

/// Buys in the platform's store.
class IAPManager final : public SingletonPersistent<IAPManager> {
public:
    /// Asks the store what things cost, once.
    void InitProductPrice() {}
};
