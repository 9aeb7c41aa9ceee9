#pragma once

#include <string>
#include <typeinfo>

namespace engine {

/// "a.b.C" for the symbol that the compiler makes of `a::b::C`.
std::string ReadableName(const char* mangled);

/// "a.b.C" for `a::b::C`.
std::string TypeName(const std::type_info& type);

template <class T>
std::string TypeName() {
    return TypeName(typeid(T));
}
/// The name of an object's own class, however it is referred to.
template <class T>
std::string TypeName(const T& object) {
    return TypeName(typeid(object));
}

}  // namespace engine
