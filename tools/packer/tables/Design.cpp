/*
 * Reads all that the checks compare: the design tables, the English texts and the picture names of
 * each atlas. The constructor passes over what is missing or broken, and the checks learn from
 * known and texts what they can rely on.
 */
#include "packer/tables/Design.h"

#include "data/tables/ConfigFile.h"

namespace packer {

// Only a reference to the sources is kept, so they must outlive the Design.
Design::Design(const Sources& theSources) : sources(theSources) {
    const auto read = [&](const std::string& file, const auto& take) {
        const auto source = sources.find(file);
        if (source == sources.end()) return false;
        try {
            take(engine::ParseJson(source->second));
            return true;
        } catch (const engine::Error&) {
            return false;
        }
    };
    for (const ConfigFile& file : ConfigFile::All()) {
        const std::string name(file.name);
        // A table that throws halfway may be partly filled, so only those in known may be relied
        // on.
        if (read("tables/" + name + ".json", [&](const auto& text) { file.read(text, *this, engine::Strict); }))
            known.insert(name);
    }
    read("texts/en.json", [&](const auto& text) { texts.emplace(text); });
    for (const auto& source : sources)
        if (source.first.starts_with("pictures/"))
            read(source.first, [&](const auto& text) {
                // Several files may add to one atlas, so the names are appended.
                std::vector<std::string>& names = atlases[text["atlas"].Text()];
                for (const auto& sprite : text["sprites"].Members()) names.push_back(sprite.name);
            });
}

void Design::ExpectPicture(const Place& place, const std::string& atlas, const std::string& name) const {
    const auto found = atlases.find(atlas);
    if (found == atlases.end())
        return place.Fault("there is no picture in \"" + atlas + "\", which nothing makes", FaultKind::NoPicture);
    place.ExpectOneOf(found->second, name, "picture in \"" + atlas + "\" called", FaultKind::NoPicture);
}

void Report::Term(const std::string& entry, const std::string& term, const std::vector<std::string_view>& given) const {
    // Without English texts no term is checked, which avoids a fault for each of them.
    if (design.texts) design.texts->Expect(term, At(entry), given);
}

}  // namespace packer
