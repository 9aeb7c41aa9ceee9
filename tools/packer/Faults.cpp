#include "packer/Faults.h"

namespace packer {

void Faults::Add(std::string_view file, std::string_view entry, std::string_view what) {
    all.insert("assets/" + std::string(file) + ": " + std::string(entry) + ": " + std::string(what));
}

}  // namespace packer
