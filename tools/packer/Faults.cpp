#include "packer/Faults.h"

#include <algorithm>

#include "engine/base/Text.h"

namespace packer {

void Faults::Add(std::string_view file, std::string_view entry, std::string_view what) {
    all.insert("assets/" + std::string(file) + ": " + std::string(entry) + ": " + std::string(what));
}

void Faults::AddPlaced(std::string_view lines) {
    for (const std::string_view line : engine::Split(lines, '\n')) {
        const std::size_t colon = line.find(": ");
        std::string file(line.substr(0, colon)), entry = "content";
        if (const std::size_t number = file.rfind(':'); number != file.npos) {
            entry = "line " + file.substr(number + 1);
            file.resize(number);
        }
        Add(file, entry, colon == line.npos ? line : line.substr(colon + 2));
    }
}

void Faults::AddWithoutMissing(const std::set<std::string_view>& kinds, const Faults& others) {
    for (const std::string& fault : others.all)
        if (std::ranges::none_of(kinds, [&](std::string_view kind) {
                return fault.find(": there is no " + std::string(kind) + " ") != fault.npos;
            }))
            all.insert(fault);
}

}  // namespace packer
