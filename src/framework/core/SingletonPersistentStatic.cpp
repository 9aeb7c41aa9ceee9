/*
 * Throws the exception behind `CheckInit`, built by `ExceptionMan` with the type's name.
 */
#include "framework/core/SingletonPersistentStatic.h"

#include "framework/core/ExceptionMan.h"

void ThrowNotInstanced(const std::string& typeName) {
    throw GlobalKorvanes::ExceptionMan::GetException({"Not instance found at type: " + typeName});
}
