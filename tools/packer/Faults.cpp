/*
 * Gathers faults in a sorted set, so the same one reported twice is kept once and the texts come
 * out in order.
 */
#include "packer/Faults.h"

#include <algorithm>
#include <charconv>
#include <iterator>

#include "engine/base/Text.h"

namespace packer {

// A known line takes the place of the entry.
std::string Fault::Text() const {
    return "assets/" + file + ": " + (line > 0 ? "line " + std::to_string(line) : entry) + ": " + what;
}

void Faults::Add(std::string_view file, std::string_view entry, std::string_view what, FaultKind kind) {
    all.insert({std::string(file), 0, std::string(entry), std::string(what), kind});
}

void Faults::Add(const Faults& others, const std::set<FaultKind>& without) {
    std::ranges::copy_if(others.all, std::inserter(all, all.end()),
                         [&](const Fault& fault) { return !without.contains(fault.kind); });
}

void Faults::AddPlaced(std::string_view lines) {
    for (const std::string_view text : engine::Split(lines, '\n')) {
        const std::size_t colon = text.find(": ");
        std::string_view file = text.substr(0, colon);
        int line = 0;
        if (const std::size_t number = file.rfind(':'); number != file.npos) {
            // If no number follows the colon, line stays 0.
            std::from_chars(file.data() + number + 1, file.data() + file.size(), line);
            file.remove_suffix(file.size() - number);
        }
        all.insert(
            {std::string(file), line, "content", std::string(colon == text.npos ? text : text.substr(colon + 2))});
    }
}

std::set<std::string> Faults::All() const {
    std::set<std::string> texts;
    for (const Fault& fault : all) texts.insert(fault.Text());
    return texts;
}

}  // namespace packer
