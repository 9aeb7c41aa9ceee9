/*
 * Finds the line of a fault by searching the source's text with regular expressions, from the most
 * telling form of the entry's name to looser ones. The first form that matches at all decides, and
 * the later ones aren't tried.
 */
#include "packer/Lines.h"

#include <algorithm>
#include <regex>
#include <vector>

#include "packer/Faults.h"

namespace packer {

static std::vector<std::ptrdiff_t> LinesWith(const std::string& text, const std::regex& wanted) {
    std::vector<std::ptrdiff_t> lines;
    for (std::sregex_iterator found(text.begin(), text.end(), wanted), end; found != end; ++found)
        lines.push_back(1 + std::count(text.begin(), text.begin() + found->position(), '\n'));
    return lines;
}

std::string LineOf(const Fault& fault, const Sources& sources) {
    // "popup 12, reward" gives the id 12, which then finds "id": 12 but not "id": 123.
    static const std::regex number("[a-z]+ (-?[0-9]+)(,.*)?"), special(R"([.*+?^${}()|\[\]\\])");
    const auto source = sources.find(fault.file);
    std::string entry = fault.entry;
    if (source == sources.end() || fault.line > 0 || entry == "text" || entry == "content") return "";
    std::erase(entry, '"');
    std::smatch id;
    // The entry is text and no pattern: without the backslashes a dot in it would match other
    // characters, too.
    const std::string name = '"' + std::regex_replace(entry, special, R"(\$&)") + '"';
    std::vector<std::string> ways{R"("?name"?\s*[:=]\s*)" + name, name + ":", name};
    // Other members are called like "id_rest".
    if (std::regex_match(entry, id, number)) ways.push_back(R"("id(?!_?[Rr]est)\w*"\s*:\s*)" + id[1].str() + R"(\b)");
    for (const std::string& way : ways) {
        const auto lines = LinesWith(source->second, std::regex(way));
        if (lines.empty()) continue;
        const bool isDouble = fault.kind == FaultKind::Twice && lines.size() > 1;
        return isDouble
                   ? " (lines " + std::to_string(lines[0]) + " and " + std::to_string(lines[1]) + ")"
                   : " (line " + std::to_string(lines.back()) + ")";  // a dish comes before the item that serves it
    }
    return "";
}

}  // namespace packer
