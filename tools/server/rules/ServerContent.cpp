/*
 * Loads what the rules look up: enciphered design tables of the game, stage data per restaurant
 * boiled down to coin sums, and the server's own plain JSON files. Read takes in table_map first,
 * because its list of restaurants decides which stage files are opened afterwards. The lookups
 * below work on the filled tables and take levels and stages counted from 1, while the vectors of
 * coins count from 0.
 */
#include "server/rules/ServerContent.h"

#include <numeric>

#include "backend/scores/APIHighScoreManager.h"
#include "data/config/EncryptUtils.h"
#include "data/tables/ConfigFile.h"
#include "engine/base/FirstWhere.h"
#include "engine/storage/Files.h"
#include "simulation/level/DataFiles.h"
#include "simulation/level/GoalTypes.h"
#include "simulation/restaurant/GameplayConfigs.h"
#include "simulation/restaurant/MorvikUtilities.h"

static JsonValue ReadEnciphered(const std::filesystem::path& file) {
    return ParseJson(EncryptUtils::DecryptStringDefault(Files::ReadText(file)));
}

/// Restaurants that players download lie beside the content.
template <class Record>
static Record ReadOfRestaurant(const std::filesystem::path& content, int restaurant, const char* name) {
    // The choice is made for each file, not for the restaurant as a whole. With content in
    // "a/content", a file that isn't there is read from "a/packs" under the same relative path.
    // The folder must be given without a trailing slash, since parent_path() would then strip only
    // the slash.
    const auto file = MorvikUtilities::GetRestaurantFolderPath(restaurant, true, true) + name;
    const bool isPackaged = Files::Exists(content / file);
    return FromJson<Record>(ReadEnciphered((isPackaged ? content : content.parent_path() / "packs") / file));
}

StageCoins::StageCoins(const DataRow& row) {
    const GameplayDataRow& stage = row.gameplay;
    const auto sum = [](const std::vector<int>& numbers) { return std::accumulate(numbers.begin(), numbers.end(), 0); };
    const int customers = sum(row.menu.idsListDatas);
    int dishes = 0;
    for (const IntArray& item : row.menu.itemsDatas) dishes += sum(item.items);

    const bool isRushHour = GameUtils::HasGoalMode(stage.isFinish, MODE_GAMEPLAY::RUSH_HOUR);
    // With a ratio of 5 and a rush hour bonus of 2, each unit brings 7 coins in a rush hour stage
    // and 5 in others. A goal of 20 customers is then worth 140, and 30 customers on the menu
    // bring 210.
    const int each = stage.convertCoinRatio + (isRushHour ? Configs().CoinMultiWithServedCusInRushHour : 0);
    // A goal that is set in coins needs no conversion, so its score counts once.
    forGoal = stage.winScore * (GameUtils::IsLevelCoin(stage.isFinish) ? 1 : each);
    forAll = (GameUtils::IsLevelDish(stage.isFinish) ? dishes : customers) * each;
}

static std::vector<std::vector<StageCoins>> ReadCoins(const std::filesystem::path& content, int restaurant) {
    std::vector<std::vector<StageCoins>> coins;
    for (const LevelData& level : ReadOfRestaurant<DataFile>(content, restaurant, "DataFile.json").levels)
        coins.emplace_back(level.classes.begin(), level.classes.end());
    return coins;
}

ServerContent ServerContent::Read(const std::filesystem::path& folder) {
    ServerContent content;
    for (const std::string table : {"table_map", "table_social"})
        ConfigFile::Named(table).read(ReadEnciphered(folder / "FileConfigs" / (table + ".json")), content, Lenient);
    // Needs the tables from the loop above: with an empty list of restaurants, no coins or endless
    // steps would be read.
    for (const ItemMapConfigure& restaurant : content.tableMap.listItemMap) {
        const int id = restaurant.id_map;
        content.coins[id] = ReadCoins(folder, id);
        // A restaurant without rows gets no entry in endless, whereas coins has one for every
        // restaurant listed.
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
    // Comes after letters are read. The map hands them out sorted by name as text, so "news10"
    // would come before "news2"; names need leading zeros to keep a longer series in order.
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
    // The restaurant is null when the table doesn't list it, so that has to be tested first.
    return restaurant && stage.levelId >= 1 && stage.levelId <= restaurant->num_level && stage.levelStage >= 1 &&
           stage.levelStage <= restaurant->num_stage;
}

std::string ServerContent::Text(const std::string& term) const {
    const auto found = texts.find(term);
    return found == texts.end() ? term : found->second;
}

int ServerContent::StagesBefore(const HighScoreObject& stage) const {
    // Take restaurants of 10 and 5 levels and ask for the second one's level 3, stage 2: 2 levels
    // before it, 10 * 2 from the first restaurant and 5 * 1 from its own make 27.
    int before = stage.levelId - 1;
    bool isEarlier = true;
    for (const ItemMapConfigure& restaurant : tableMap.listItemMap) {
        // Once the stage's own restaurant is reached this stays false, so that one and those after
        // it count only the finished rounds of stages.
        isEarlier = isEarlier && restaurant.id_map != stage.resId;
        before += restaurant.num_level * (isEarlier ? stage.levelStage : stage.levelStage - 1);
    }
    return before;
}

const StageCoins& ServerContent::CoinsOf(const HighScoreObject& stage) const {
    // Numbers outside the stage files throw std::out_of_range; a level of 0 turns into a huge
    // index and throws as well.
    return coins.at(stage.resId)
        .at(static_cast<std::size_t>(stage.levelId - 1))
        .at(static_cast<std::size_t>(stage.levelStage - 1));
}
