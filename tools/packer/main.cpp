#include <cstdio>
#include <map>
#include <span>
#include <string>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/storage/Files.h"
#include "packer/Faults.h"
#include "packer/pictures/Atlas.h"
#include "packer/pictures/AtlasSource.h"
#include "packer/pictures/ContactSheet.h"
#include "packer/pictures/Supplies.h"
#include "packer/sounds/SoundSource.h"

using namespace packer;
namespace Files = engine::Files;

static constexpr const char* Help =
    R"(Makes the game's packaged content from its readable sources. Run it in the folder that holds "assets".

packer atlas FOLDER [SOURCE...]   draws and packs pictures into that folder
packer sheet FOLDER [SOURCE...]   draws all pictures with their names, to be looked at
packer sounds FOLDER [SOURCE...]  renders sounds into that folder, to be listened to

Without a SOURCE they take all of assets/pictures or assets/sounds.
)";

static AtlasSource Read(const Files::Path& file, Supplies& supplies, Faults& faults) {
    try {
        AtlasSource source = ReadAtlasSource(engine::ParseJson(Files::ReadText(file)), file, faults);
        CheckAtlas(source, supplies, faults);
        return source;
    } catch (const engine::Error& error) {
        faults.Add(file.string(), "text", error.what());
        return {};
    }
}

/// Says whether all is well.
static bool Report(const Faults& faults) {
    for (const std::string& fault : faults.All()) std::fprintf(stderr, "%s\n", fault.c_str());
    return faults.Empty();
}

static int RenderSounds(const Files::Path& folder, std::vector<Files::Path> files) {
    if (files.empty()) files = Files::List("assets/sounds");
    Faults faults;
    std::map<std::string, SoundSource> sounds;
    for (const Files::Path& file : files)
        sounds.merge(ReadSounds(engine::ParseJson(Files::ReadText(file)), file, faults));
    if (!Report(faults)) return 1;
    for (const auto& [name, sound] : sounds) Files::WriteBytes(folder / (name + ".wav"), ToWav(Play(sound)));
    return 0;
}

static int DrawPictures(const std::string& command, const Files::Path& folder, std::vector<Files::Path> files) {
    if (files.empty()) files = Files::List("assets/pictures");
    Supplies supplies("node_modules");
    Faults faults;
    std::vector<AtlasSource> sources;
    for (const Files::Path& file : files) sources.push_back(Read(file, supplies, faults));
    if (!Report(faults)) return 1;

    for (const AtlasSource& source : sources) {
        if (command == "sheet") {
            Files::WriteBytes(folder / (source.name + ".png"), DrawContactSheet(source, supplies).ToPng());
            continue;
        }
        for (const auto& [name, bytes] : BuildAtlas(source, supplies).Files()) Files::WriteBytes(folder / name, bytes);
    }
    return 0;
}

int main(int count, char** words) {
    const std::string command = count > 2 ? words[1] : "";
    if (command != "atlas" && command != "sheet" && command != "sounds") {
        std::fputs(Help, stderr);
        return 2;
    }
    try {
        const std::vector<Files::Path> sources(words + 3, words + count);
        return command == "sounds" ? RenderSounds(words[2], sources) : DrawPictures(command, words[2], sources);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
