/*
 * Offers named edits to a gameplay config as a constant table of captureless lambdas, which fit
 * the plain function pointer in MenuAction; two names share CopyMenu and differ only in the value
 * that names the source file.
 */
#include "packer/edit/EditActions.h"

#include <algorithm>

#include "packer/edit/DataFile.h"

namespace packer {

/// The shapes of orders of another file, as far as there are any here.
static void CopyMenu(GameplayConfig& config, const std::string& from) {
    const auto source = DataFile(from).Read<GameplayConfig>().menuDataStructure.idsList;
    auto& ids = config.menuDataStructure.idsList;
    // The list keeps its length: with five ids here and three there, the first three are replaced
    // and the last two stay.
    std::copy_n(source.begin(), std::min(source.size(), ids.size()), ids.begin());
}

static constexpr MenuAction actions[]{
    {"ReplaceBubble",
     [](GameplayConfig& config, const EditValues&) {
         for (ReplacedBubbleName& each : config.replacedBubbleNames) {
             each.finalBubbleName.insert(0, "Vanilla");
             each.replacedName.insert(0, "Vanilla");
         }
     }},
    {"GetMenuOrder",
     [](GameplayConfig& config, const EditValues& values) { CopyMenu(config, values.Text("gpConfigCopy")); }},
    {"CopyMenu", [](GameplayConfig& config, const EditValues& values) { CopyMenu(config, values.Text("gpCopy")); }},
};

std::span<const MenuAction> MenuActions() { return actions; }

}  // namespace packer
