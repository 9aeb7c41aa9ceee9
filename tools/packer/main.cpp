/*
 * Turns the words of the command line into one of two kinds of work. Commands from the table work
 * on the whole source tree and collect faults, which Run prints once the command is through.
 * Commands on data files take their file names straight from the words and have no list of faults.
 * An exception from either kind ends in main, which returns 0 for success, 1 for faults or an
 * exception, and 2 with the help text for words that fit no command.
 */
#include <algorithm>
#include <cstdio>
#include <string>
#include <string_view>
#include <vector>

#include "packer/CipherCommands.h"
#include "packer/Content.h"
#include "packer/Downloads.h"
#include "packer/edit/EditCommand.h"
#include "packer/Faults.h"
#include "packer/Lines.h"
#include "packer/restaurants/Budget.h"
#include "packer/Sheets.h"

using namespace packer;
namespace fs = std::filesystem;

static constexpr const char* Help =
    R"(Makes the game's packaged content from its readable sources. Run it in the folder that holds "assets".

packer build [--out FOLDER]   checks all sources, then makes anew what has changed; beside it, in "downloads", lies what
                              the server offers
packer check [--out FOLDER]   checks only
packer sheet [--out FOLDER]   draws all pictures, figures and kitchens with their names, to be looked at
packer budget                 prints what players earn and spend in each restaurant

packer encipher FILE...       writes data files as the game reads them, into Json_Files/encrypt
packer decipher FILE...       the other way round, into Json_Files/decrypt
packer encipher-restaurants FOLDER   enciphers the .json files in the folders of that folder where they lie

packer edit FILE ACTION [NAME=VALUE...]   changes many records of a restaurant's Items or GameplayConfigs at once;
                              tools/packer/edit has the actions
)";

/// Works on the sources. `out` is the folder that it writes to unless another one is named.
struct Command {
    std::string_view name;
    const char* out;
    void (*run)(const ContentPlaces& places, Faults& faults);
};

static const Command commands[]{
    {"build", "build/release/content",
     [](const ContentPlaces& places, Faults& faults) {
         // Must come first: its faults decide whether the downloads are made at all.
         BuildContent(places, faults);
         if (faults.Empty()) BuildDownloads(places);
     }},
    {"check", "build/release/content", CheckContent},
    {"sheet", "build/sheets", DrawSheets},
    {"budget", "",
     [](const ContentPlaces& places, Faults& faults) { std::fputs(Budget(places, faults).c_str(), stdout); }},
};

/// Says whether all is well.
static bool Run(const Command& command, const fs::path& out) {
    Faults faults;
    command.run({.sources = "assets", .modules = FindModules(), .content = out}, faults);
    if (faults.Empty()) return true;
    // Read here for LineOf alone, so a run without faults is spared it.
    const Sources sources = ReadSources("assets");
    for (const Fault& fault : faults.Records())
        std::fprintf(stderr, "%s%s\n", fault.Text().c_str(), LineOf(fault, sources).c_str());
    return false;
}

/// The commands that work on data files. Says whether the words made sense.
static bool RunOnFiles(const std::string& command, const std::vector<std::string>& words) {
    // Where the number of words matters it is tested along with the name, so a wrong number ends
    // in the last branch and main prints the help.
    if (command == "encipher")
        Encipher({words.begin(), words.end()});
    else if (command == "decipher")
        Decipher({words.begin(), words.end()});
    else if (command == "encipher-restaurants" && words.size() == 1)
        EncipherRestaurants(words[0]);
    else if (command == "edit" && words.size() >= 2)
        Edit(words[0], words[1], {words.begin() + 2, words.end()});
    else
        return false;
    return true;
}

int main(int count, char** arguments) {
    const std::vector<std::string> words(arguments + 1, arguments + count);
    try {
        const auto command = std::ranges::find(commands, words.empty() ? "" : words[0], &Command::name);
        // Exactly three words count: "build --out" without a folder is no table command, and
        // RunOnFiles doesn't know "build" either, so it ends at the help.
        const bool hasOut = words.size() == 3 && words[1] == "--out";
        if (command != std::end(commands) && (words.size() == 1 || hasOut))
            return Run(*command, hasOut ? words[2] : command->out) ? 0 : 1;
        // A file command without further words isn't tried, so a bare "encipher" prints the help.
        if (words.size() > 1 && RunOnFiles(words[0], {words.begin() + 1, words.end()})) return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
    std::fputs(Help, stderr);
    return 2;
}
