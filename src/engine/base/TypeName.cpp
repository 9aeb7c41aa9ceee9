/*
 * Makes dotted names of compiler symbols, also for the error about absent objects.
 */
#include "base/TypeName.h"

#include <cxxabi.h>

#include <cstdlib>

#include "base/Error.h"
#include "base/Ref.h"

namespace engine {

std::string ReadableName(const char* mangled) {
    int status = 0;
    char* text = abi::__cxa_demangle(mangled, nullptr, nullptr, &status);
    // On failure text is null, which free accepts.
    std::string name = status == 0 ? text : mangled;
    std::free(text);
    for (std::size_t at; (at = name.find("::")) != std::string::npos;) name.replace(at, 2, ".");
    return name;
}

std::string TypeName(const std::type_info& type) { return ReadableName(type.name()); }

// The object must come from new, and nothing may touch it afterwards.
void Life::Free() { delete this; }

void ThrowAbsent(const char* typeName) {
    throw Error(ReadableName(typeName) + " is used after it was destroyed, or was never set");
}

}  // namespace engine
