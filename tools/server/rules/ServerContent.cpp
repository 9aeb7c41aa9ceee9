#include "server/rules/ServerContent.h"

#include "backend/scores/APIHighScoreManager.h"
#include "data/config/EncryptUtils.h"
#include "data/tables/ConfigFile.h"
#include "engine/base/FirstWhere.h"
#include "engine/storage/Files.h"
#include "simulation/level/DataFiles.h"
#include "simulation/restaurant/MorvikUtilities.h"
#include "social/boards/ChefScore.h"

static JsonValue ReadEnciphered(const std::filesystem::path& file) {
    return ParseJson(EncryptUtils::DecryptStringDefault(Files::ReadText(file)));
}

/// Restaurants that players download lie beside the content.
template <class Record>
static Record ReadOfRestaurant(const std::filesystem::path& content, int restaurant, const char* name) {
    const auto file = MorvikUtilities::GetRestaurantFolderPath(restaurant, true, true) + name;
    const bool isPackaged = Files::Exists(content / file);
    return FromJson<Record>(ReadEnciphered((isPackaged ? content : content.parent_path() / "packs") / file));
}

static std::vector<std::vector<int>> ReadChefScores(const std::filesystem::path& content, int restaurant) {
    std::vector<std::vector<int>> scores;
    for (const LevelData& level : ReadOfRestaurant<DataFile>(content, restaurant, "DataFile.json").levels) {
        scores.emplace_back();
        for (const DataRow& stage : level.classes) scores.back().push_back(ChefScore(stage.gameplay));
    }
    return scores;
}

ServerContent ServerContent::Read(const std::filesystem::path& folder) {
    ServerContent content;
    for (const std::string table : {"table_map", "table_social"})
        ConfigFile::Named(table).read(ReadEnciphered(folder / "FileConfigs" / (table + ".json")), content, Lenient);
    for (const ItemMapConfigure& restaurant : content.tableMap.listItemMap) {
        const int id = restaurant.id_map;
        content.chef[id] = ReadChefScores(folder, id);
        for (const auto& step : ReadOfRestaurant<DataFileEndless>(folder, id, "DataFileEndless.json").rows)
            content.endless[id].push_back(step.gameplay.Goal);
    }
    const auto read = [&](const char* name, auto& to) {
        FromJson(Files::ReadText(folder / "server" / name), to, Strict);
    };
    read("settings.json", content.settings);
    read("players.json", content.players);
    read("teams.json", content.teams);
    read("talk.json", content.talk);
    read("letters.json", content.letters);
    read("event.json", content.eventRewards);
    read("popups.json", content.popups);
    for (const auto& [name, letter] : content.letters)
        if (name.starts_with("news")) content.news.push_back(name);
    FromJson(Files::ReadText(folder / "texts/en.json"), content.texts);
    return content;
}

static const ItemMapConfigure* Place(const ServerContent& content, int restaurant) {
    return FirstWhere(content.tableMap.listItemMap, &ItemMapConfigure::id_map, restaurant);
}

bool ServerContent::HasStage(const HighScoreObject& stage) const {
    const ItemMapConfigure* restaurant = Place(*this, stage.resId);
    return restaurant && stage.levelId >= 1 && stage.levelId <= restaurant->num_level && stage.levelStage >= 1 &&
           stage.levelStage <= restaurant->num_stage;
}

std::string ServerContent::Text(const std::string& term) const {
    const auto found = texts.find(term);
    return found == texts.end() ? term : found->second;
}

int ServerContent::StagesBefore(const HighScoreObject& stage) const {
    int before = stage.levelId - 1;
    bool isEarlier = true;
    for (const ItemMapConfigure& restaurant : tableMap.listItemMap) {
        isEarlier = isEarlier && restaurant.id_map != stage.resId;
        before += restaurant.num_level * (isEarlier ? stage.levelStage : stage.levelStage - 1);
    }
    return before;
}

int ServerContent::ChefScore(const HighScoreObject& stage) const {
    return chef.at(stage.resId)
        .at(static_cast<std::size_t>(stage.levelId - 1))
        .at(static_cast<std::size_t>(stage.levelStage - 1));
}
