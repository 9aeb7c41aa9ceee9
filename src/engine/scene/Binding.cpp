#include "scene/Binding.h"

namespace engine {

void ThrowMissingChild(const Component& owner, const std::string& path, const std::string& type) {
    throw Error(owner.Type().name + " on \"" + owner.Owner().Name() + "\" needs \"" + path + "\" (" + type + ")");
}

}  // namespace engine
