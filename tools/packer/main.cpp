#include <algorithm>
#include <cstdio>
#include <string>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/storage/Files.h"
#include "packer/CipherCommands.h"
#include "packer/Content.h"
#include "packer/Downloads.h"
#include "packer/Faults.h"
#include "packer/figures/FigureSheet.h"
#include "packer/figures/KitchenSheet.h"
#include "packer/pictures/Atlas.h"
#include "packer/pictures/AtlasSource.h"
#include "packer/pictures/ContactSheet.h"
#include "packer/pictures/Supplies.h"
#include "packer/restaurants/Budget.h"
#include "packer/SourceKind.h"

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

/// That file of every restaurant that has one, below the folder of sources.
static std::vector<fs::path> OfRestaurants(const char* file) {
    std::vector<fs::path> files;
    for (const fs::directory_entry& restaurant : fs::directory_iterator("assets/restaurants"))
        if (fs::exists(restaurant.path() / file)) files.push_back(fs::relative(restaurant.path() / file, "assets"));
    std::ranges::sort(files);
    return files;
}

static void DrawSheets(ContentPlaces places, const fs::path& folder, Faults& faults) {
    Supplies supplies(places.modules);
    std::vector<fs::path> sources = engine::Files::List("assets/pictures");
    for (const fs::path& file : OfRestaurants("pictures.json")) sources.push_back("assets" / file);
    for (const fs::path& file : sources) {
        const AtlasSource atlas = ReadAtlasSource(engine::ParseJson(engine::Files::ReadText(file)), file, faults);
        CheckAtlas(atlas, supplies, faults);
        if (!faults.Empty()) continue;
        engine::Files::WriteBytes(folder / (atlas.name + ".png"), DrawContactSheet(atlas, supplies).ToPng());
    }
    places.content = folder / "content";
    BuildContent(places, faults);
    if (!faults.Empty()) return;
    DrawFigureSheets(places.content, folder);
    for (const fs::path& file : OfRestaurants("kitchen.json"))
        DrawKitchenSheets({file, "", "assets", supplies, faults}, places.content, folder);
}

static void PrintBudgets(Supplies supplies, Faults& faults) {
    for (const fs::path& file : OfRestaurants("levels.json"))
        std::fputs(Budget({file, "", "assets", supplies, faults}).c_str(), stdout);
}

/// Says whether all is well.
static bool Run(const std::string& command, const fs::path& out) {
    Faults faults;
    const ContentPlaces places{.sources = "assets", .modules = FindModules(), .content = out};
    if (command == "build") BuildContent(places, faults);
    if (command == "build" && faults.Empty()) BuildDownloads(places, out.parent_path() / "downloads");
    if (command == "check") CheckContent(places, faults);
    if (command == "budget") PrintBudgets(Supplies(places.modules), faults);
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
