#include <cstdio>
#include <string>
#include <vector>

#include "engine/base/Error.h"
#include "engine/storage/Files.h"
#include "packer/CipherCommands.h"
#include "packer/Content.h"
#include "packer/Downloads.h"
#include "packer/Faults.h"
#include "packer/figures/FigureSheet.h"
#include "packer/figures/KitchenSheet.h"
#include "packer/pictures/AtlasSource.h"
#include "packer/pictures/ContactSheet.h"
#include "packer/pictures/Supplies.h"
#include "packer/restaurants/Budget.h"
#include "packer/Source.h"

using namespace packer;
namespace fs = std::filesystem;

static constexpr const char* Help =
    R"(Makes the game's packaged content from its readable sources. Run it in the folder that holds "assets".

packer build [--out FOLDER]   checks all sources, then makes anew what has changed; beside it, in "downloads", lies what
                              the server offers
packer check [--out FOLDER]   checks only
packer sheet [--out FOLDER]   draws all pictures, customers and kitchens with their names, to be looked at
packer budget                 prints what players earn and spend in each restaurant

packer encipher FILE...       writes data files as the game reads them, into Json_Files/encrypt
packer decipher FILE...       the other way round, into Json_Files/decrypt
packer encipher-restaurants FOLDER   enciphers the .json files in the folders of that folder where they lie
)";

static void DrawSheets(ContentPlaces places, const fs::path& folder, Faults& faults) {
    places.content = folder / "content";
    BuildContent(places, faults);
    if (!faults.Empty()) return;
    DrawFigureSheets(places.content, folder);
    Supplies supplies(places.modules);
    const Sources sources = ReadSources(places.sources);
    for (const auto& entry : sources) {
        const Source source(entry.first, sources, supplies, faults);
        if (source.file.ends_with("/kitchen.json")) DrawKitchenSheets(source, places.content, folder);
        if (!source.file.starts_with("pictures/") && !source.file.ends_with("/pictures.json")) continue;
        const AtlasSource atlas = ReadAtlasSource(source.Json(), source.file, faults);
        engine::Files::WriteBytes(folder / (atlas.name + ".png"), DrawContactSheet(atlas, supplies).ToPng());
    }
}

static void PrintBudgets(const ContentPlaces& places, Faults& faults) {
    Supplies supplies(places.modules);
    const Sources sources = ReadSources(places.sources);
    for (const auto& entry : sources)
        if (entry.first.ends_with("/levels.json"))
            std::fputs(Budget({entry.first, sources, supplies, faults}).c_str(), stdout);
}

/// Says whether all is well.
static bool Run(const std::string& command, const fs::path& out) {
    Faults faults;
    const ContentPlaces places{.sources = "assets", .modules = FindModules(), .content = out};
    if (command == "build") BuildContent(places, faults);
    if (command == "build" && faults.Empty()) BuildDownloads(places, out.parent_path() / "downloads");
    if (command == "check") CheckContent(places, faults);
    if (command == "budget") PrintBudgets(places, faults);
    if (command == "sheet") DrawSheets(places, out, faults);
    for (const std::string& fault : faults.All()) std::fprintf(stderr, "%s\n", fault.c_str());
    return faults.Empty();
}

/// Says whether the words made sense.
static bool RunCipher(const std::string& command, const std::vector<fs::path>& files) {
    if (files.empty()) return false;
    if (command == "encipher")
        Encipher(files);
    else if (command == "decipher")
        Decipher(files);
    else if (command == "encipher-restaurants" && files.size() == 1)
        EncipherRestaurants(files[0]);
    else
        return false;
    return true;
}

int main(int count, char** words) {
    const std::string command = count > 1 ? words[1] : "";
    const bool makes = command == "build" || command == "check" || command == "sheet" || command == "budget";
    const bool hasOut = count == 4 && words[2] == std::string("--out");
    try {
        if (makes && (count == 2 || hasOut)) {
            const char* usual = command == "sheet" ? "build/sheets" : "build/release/content";
            return Run(command, hasOut ? words[3] : usual) ? 0 : 1;
        }
        if (!makes && count > 2 && RunCipher(command, {words + 2, words + count})) return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
    std::fputs(Help, stderr);
    return 2;
}
