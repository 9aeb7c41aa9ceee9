/*
 * Reports an absent instance by throwing an `Error` with the type's name.
 */
#include "framework/core/Singleton.h"

#include "engine/base/Error.h"

void ThrowNotInstanced(const std::string& typeName) { throw Error("Not instance found at type: " + typeName); }
