/*
 * Finds a package's file by trying `node_modules` in the folder that holds `modules`, then in each
 * folder above.
 */
#include "packer/pictures/Supplies.h"

#include "engine/base/Error.h"

namespace packer {

std::filesystem::path Supplies::Installed(const std::filesystem::path& file) const {
    for (auto folder = absolute(modules).parent_path();; folder = folder.parent_path()) {
        if (auto found = folder / "node_modules" / file; exists(found)) return found;
        // The root itself has been searched by now.
        if (!folder.has_relative_path()) throw engine::Error(file.string() + " is not installed; \"npm ci\" brings it");
    }
}

}  // namespace packer
