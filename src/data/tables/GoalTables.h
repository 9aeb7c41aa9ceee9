#pragma once

#include <string>
#include <vector>

#include "data/tables/GameRewards.h"

// What a player comes back for: daily gifts, tasks and achievements.

/// A day of the calendar of gifts.
struct DailyBonusData {
    int day = 0;
    GameRewards rewards;
    std::string img;

    void Fields(auto& f) { f("day", day)("rewards", rewards)("img", img); }
};

struct TableDailyBonus {
    std::vector<DailyBonusData> datas;
};

/// The special one comes when the others are done.
enum class HappinessType { Normal, Special };

struct HappinessData {
    int id = 0;
    std::string content;  ///< for the analytics; the player reads "Happiness/content_<id>"
    int time = 10;        ///< seconds
    HappinessType type = HappinessType::Normal;
    GameRewards rewards;

    void Fields(auto& f) { f("id", id)("content", content)("time", time)("type", type)("rewards", rewards); }
};

struct TableHappiness {
    std::vector<HappinessData> datas;
};

enum class AchievementType { Default = -1, Star_Count = 1, Food_Count, Star_Finish_Stage };

/// A long-running goal in several steps, each with its own rewards.
struct AchievementModel {
    int hide = 0;
    AchievementType typeAchi = AchievementType::Default;
    int idAchi = 0;
    int idRestaurant = -1;
    std::string title, content;  ///< for the analytics; the player reads "Achievement/title_<id>"
    std::vector<int> goal;
    std::vector<GameRewards> rewards;
    std::vector<std::string> triggers;  ///< the food that counts
    float percentDone = 0;              ///< worked out when the list is sorted

    void Fields(auto& f) {
        f("hide", hide)("typeAchi", typeAchi)("idAchi", idAchi)("idRestaurant", idRestaurant)("title", title);
        f("content", content)("goal", goal)("rewards", rewards)("triggers", triggers)("percentDone", percentDone);
    }
};

struct TableAchievement {
    std::vector<AchievementModel> datasFull;
    std::vector<AchievementModel> datas;  ///< without the hidden ones

    void Loaded();
};

enum class LevelType { Easy = 1, Normal, Hard };

/// One of the tasks from which each day's are drawn.
struct DailyModel {
    LevelType levelType = LevelType::Easy;
    int idDaily = 0;
    int id_rest = 1, unlockLevel = 0;  ///< comes once this level there is won
    std::string content;               ///< for the analytics; the player reads "DailyTask/title_<id>"
    int goal = 0;
    std::vector<int> excludeItem;  ///< never on the same day as these
    std::vector<GameRewards> rewards;

    void Fields(auto& f) {
        f("levelType", levelType)("idDaily", idDaily)("id_rest", id_rest)("content", content)("goal", goal);
        f("unlockLevel", unlockLevel)("excludeItem", excludeItem)("rewards", rewards);
    }
};

struct TableDailyTask {
    std::vector<DailyModel> listModel;
    GameRewards RewardBox;  ///< for seven days with all tasks done

    void Fields(auto& f) { f("daily_data", listModel)("reward_box", RewardBox); }
};

/// A level of the machine that makes lollipop boosters.
struct LollipopConfigure {
    int level = 1;
    int reward = 1;         ///< boosters in a batch
    int time_wait = 43200;  ///< seconds for a batch
    int price_upgrade = 99;

    void Fields(auto& f) {
        f("level", level)("reward", reward)("time_wait", time_wait)("price_upgrade", price_upgrade);
    }
};

struct TableLollipop {
    std::vector<LollipopConfigure> data;
};

/// One of these is drawn when the last stage of a level is won.
struct TableLuckyBox {
    GameRewards rewards;

    void Fields(auto& f) { f("rewards", rewards); }
};
