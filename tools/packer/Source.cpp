/*
 * Reads source files into a map and gives access to them by path, while noting which ones a source
 * has asked for. Text and Json go through Has, which does the noting, so a new way to read another
 * source must do so too. The functions at the end get numbers of restaurants out of names.
 */
#include "packer/Source.h"

#include <charconv>

#include "engine/storage/Files.h"
#include "packer/Faults.h"
#include "packer/SourceObject.h"

namespace packer {

namespace fs = std::filesystem;

Sources ReadSources(const fs::path& folder) {
    Sources sources;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder))
        if (entry.is_regular_file())
            sources[fs::relative(entry.path(), folder)] = engine::Files::ReadText(entry.path());
    return sources;
}

std::string Source::Path() const { return file.substr(0, file.rfind('.')); }
std::string Source::Name() const { return fs::path(file).stem(); }
std::string Source::Beside(std::string_view other) const { return fs::path(file).replace_filename(other); }

const std::string& Source::Text(const std::string& other) const {
    if (!Has(other)) throw engine::Error("there is no assets/" + other);
    return all.at(other);
}

engine::JsonValue Source::Json(const std::string& other) const {
    const std::string& text = Text(other);
    try {
        return engine::ParseWrittenJson(text);
    } catch (const engine::Error& error) {
        // An error in the source itself goes on as it is; one in another source has to carry the
        // path of that one.
        if (other == file) throw;
        throw BrokenSource(other, error.what());
    }
}

bool Source::Has(const std::string& other) const {
    // Noted even when it isn't there, so that the source can be made anew once the other one
    // appears.
    used.insert(other);
    return all.contains(other);
}

void Source::Fault(std::string_view entry, std::string_view what) const { faults.Add(file, entry, what); }
Place Source::At(std::string entry) const { return {file, std::move(entry), &faults}; }

int NumberAtEnd(std::string_view name) {
    // In "sounds12" the digits begin at 6 and give 12. With digits only, npos + 1 is 0 and the
    // whole name counts; without any at the end, from_chars leaves the -1.
    const std::size_t begin = name.find_last_not_of("0123456789") + 1;
    int number = -1;
    std::from_chars(name.data() + begin, name.data() + name.size(), number);
    return number;
}

int RestaurantNumber(const fs::path& file) {
    const std::string folder = file.parent_path().filename();
    int number = 0;
    // "restaurants/2-diner/kitchen.json" gives 2; for "texts/en.json" the folder is "texts" and
    // the 0 stays.
    std::from_chars(folder.data(), folder.data() + folder.size(), number);
    return number;
}

}  // namespace packer
