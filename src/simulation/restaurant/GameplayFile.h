#pragma once

#include <string>

#include "engine/base/Records.h"

/// What every data file of the level begins with: which version of its content it holds, "5/3/2024v2".
struct GameplayFileBase {
    std::string fileVersion;

    void Fields(auto& f) { f("fileVersion", fileVersion); }
};

/// The version of each data file of a restaurant.
struct FileVersionsPacker {
    int customersInRest = 0, dataFile = 0, dataFileEnless = 0, gameplayConfigs = 0;
    int items = 0, restaurant = 0, timer = 0, tutorials = 0;
    void Fields(auto& f) {
        f("customersInRest", customersInRest)("dataFile", dataFile)("dataFileEnless", dataFileEnless);
        f("gameplayConfigs", gameplayConfigs)("items", items)("restaurant", restaurant)("timer", timer);
        f("tutorials", tutorials);
    }
};
/// The same for those that all restaurants share.
struct FileVersionsPacker_General {
    int tutorials = 0, wholeConfigs = 0;
    void Fields(auto& f) { f("tutorials", tutorials)("wholeConfigs", wholeConfigs); }
};

/// A data file of the level: enciphered JSON, of which there is a packaged copy and perhaps a downloaded one. Which one
/// counts, `LoadRestaurantManager` tells for each restaurant, for the general files and for the customers.
class GameplayFile {
public:
    /// What the error says, before the path, when the file is missing.
    struct Texts {
        const char *downloaded = "File not found: ", *packaged = "File not found (res): ";
    };

    static GameplayFile OfRestaurant(int restaurant, const std::string& name, Texts texts);
    static GameplayFile General(const std::string& name, Texts texts);
    static GameplayFile Customers(const std::string& name, Texts texts);

    const std::string& Path() const { return path; }
    /// Its deciphered text. Throws, naming the file, when there is none.
    std::string Text() const;
    /// Throws, naming file and version, when the text is no such record.
    template <class Record>
    Record Read() const {
        const std::string text = Text();
        try {
            return FromJson<Record>(text);
        } catch (const Error& error) {
            Refuse(text, error.what());
        }
    }
    [[noreturn]] void Refuse(const std::string& text, const std::string& why) const;

private:
    GameplayFile(const std::string& folder, const std::string& name, bool isDownloaded, Texts texts);
    std::string Enciphered() const;

    std::string path;
    bool isDownloaded;
    Texts texts;
};
