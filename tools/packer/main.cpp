#include <cstdio>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <span>
#include <string>

#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "packer/Faults.h"
#include "packer/pictures/Atlas.h"
#include "packer/pictures/AtlasSource.h"
#include "packer/pictures/ContactSheet.h"
#include "packer/pictures/Supplies.h"

using namespace packer;
namespace fs = std::filesystem;

static constexpr const char* Help =
    R"(Makes the game's packaged content from its readable sources. Run it where they lie.

packer atlas FOLDER SOURCE...   draws and packs pictures into that folder
packer sheet FOLDER SOURCE...   draws all pictures with their names, to be looked at
)";

static std::string ReadText(const fs::path& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file) throw engine::Error("There is no file " + path.string());
    return {std::istreambuf_iterator<char>(file), {}};
}

static void WriteFile(const fs::path& path, const std::vector<std::uint8_t>& bytes) {
    fs::create_directories(path.parent_path());
    std::ofstream file(path, std::ios::binary);
    file.write(reinterpret_cast<const char*>(bytes.data()), static_cast<std::streamsize>(bytes.size()));
    if (!file.flush()) throw engine::Error("Can't write " + path.string());
}

static AtlasSource ReadChecked(const std::string& file, Supplies& supplies) {
    Faults faults;
    AtlasSource source = ReadAtlasSource(engine::ParseJson(ReadText(file)), file, faults);
    if (faults.Empty()) CheckAtlas(source, supplies, faults);
    for (const std::string& fault : faults.All()) std::fprintf(stderr, "%s\n", fault.c_str());
    if (!faults.Empty()) throw engine::Error("Nothing was written.");
    return source;
}

static void DrawSheet(const AtlasSource& source, Supplies& supplies, const fs::path& folder) {
    SpriteArtist artist(source, supplies);
    std::vector<DrawnSprite> sprites;
    for (const SpriteSource& sprite : source.sprites) sprites.push_back(artist.Draw(sprite));
    WriteFile(folder / (source.name + ".png"), DrawContactSheet(sprites, supplies.letters).ToPng());
}

static int Run(std::span<char*> words) {
    const std::string command = words.size() > 3 ? words[1] : "";
    if (command != "atlas" && command != "sheet") {
        std::fputs(Help, stderr);
        return 2;
    }
    Supplies supplies("node_modules");
    for (const char* file : words.subspan(3)) {
        const AtlasSource source = ReadChecked(file, supplies);
        if (command == "sheet")
            DrawSheet(source, supplies, words[2]);
        else
            for (const auto& [name, bytes] : BuildAtlas(source, supplies).Files())
                WriteFile(fs::path(words[2]) / name, bytes);
    }
    return 0;
}

int main(int count, char** words) {
    try {
        return Run({words, static_cast<std::size_t>(count)});
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
