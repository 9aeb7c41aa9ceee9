#pragma once

#include <string>

#include "engine/scene/Singleton.h"

[[noreturn]] void ThrowNotInstanced(const std::string& typeName);

namespace Korvane {

/// A persistent manager with static operations that need it to be there.
template <class T>
class SingletonPersistentStatic : public SingletonPersistent<T> {
protected:
    static void CheckInit() {
        if (!SingletonPersistent<T>::IsInstanced()) ThrowNotInstanced(TypeName<T>());
    }
};

}  // namespace Korvane
