#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "data/tables/ConfigTables.h"

struct DataRow;
struct HighScoreObject;

/// What the server says about the place that a request comes from, and about devices.
struct ServerSettings {
    std::string country, countryCode, city;
    std::vector<std::string> testers;            ///< devices of the game's makers
    std::vector<GameRewardItem> referralReward;  ///< for who claims a code

    void Fields(auto& f) {
        f("country", country)("countryCode", countryCode)("city", city)("testers", testers);
        f("referralReward", referralReward);
    }
};

/// Somebody whom the server plays.
struct OtherPlayer {
    int id = 0;
    std::string name, country;
    int avatar = 1;
    int stars = 0;
    double skill = 0;      ///< from 0 to 1
    std::string manner;    ///< of speaking
    std::string friendId;  ///< in the player's social network, if they are friends there

    void Fields(auto& f) {
        f("id", id)("name", name)("country", country)("avatar", avatar)("stars", stars)("skill", skill);
        f("manner", manner)("friend", friendId);
    }
};

/// How somebody speaks in the chat.
struct Talk {
    std::vector<std::string> lines, answers;

    void Fields(auto& f) { f("lines", lines)("answers", answers); }
};

/// A team of theirs.
struct OtherTeam {
    int id = 0;
    std::string name, text, country;
    int badge = 1;
    bool closed = false;
    int stars = 0;             ///< that it asks for
    std::vector<int> players;  ///< the owner comes first
    int size = 1;              ///< with members who have no name of their own here

    void Fields(auto& f) {
        f("id", id)("name", name)("text", text)("country", country)("badge", badge)("closed", closed);
        f("stars", stars)("players", players)("size", size);
    }
};

/// A letter that the server writes. Its texts are the terms "Letter/" and its name, with "_title" for the title.
struct LetterText {
    std::vector<GameRewardItem> gift;
    int days = 0;                       ///< until it is too late to claim that; 0: never
    std::string location = "MAIL_BOX";  ///< as which analytics count it

    void Fields(auto& f) { f("gift", gift)("days", days)("location", location); }
};

/// What a place on a board of the weekly event brings.
struct EventReward {
    int board = 0;         ///< 0 for the best run, 1 for all together, 2 for the team
    int from = 1, to = 1;  ///< ranks
    int trophy = 0;        ///< 0 for none
    int allBoosters = 0;   ///< shown in place of the boosters one by one
    std::vector<GameRewardItem> gift;

    void Fields(auto& f) {
        f("board", board)("from", from)("to", to)("trophy", trophy)("allBoosters", allBoosters)("gift", gift);
    }
};

/// What a stage of a level brings without tips and combos.
struct StageCoins {
    explicit StageCoins(const DataRow& row);

    int forGoal = 0;  ///< to who only just reaches it
    int forAll = 0;   ///< to who serves everybody
};

/// What the server goes by: design tables of the game, and its own files, which lie under "server" in the same content.
struct ServerContent : ConfigTables {
    ServerSettings settings;
    std::vector<OtherPlayer> players;
    std::vector<OtherTeam> teams;
    std::map<std::string, Talk> talk;  ///< by the manner of speaking
    std::map<std::string, LetterText> letters;
    std::vector<std::string> news;  ///< the letters among them that come on Mondays, one after the other
    std::vector<EventReward> eventRewards;
    std::vector<JsonValue> popups;  ///< as the game reads them
    std::map<std::string, std::string> texts;
    /// By restaurant, level and stage.
    std::map<int, std::vector<std::vector<StageCoins>>> coins;
    /// The coins that open each step of the endless run, by restaurant.
    std::map<int, std::vector<int>> endless;

    /// Reads the packaged content in that folder.
    static ServerContent Read(const std::filesystem::path& folder);

    /// In English. Who reads it gets it from a person, so it isn't translated.
    std::string Text(const std::string& term) const;
    /// Whether the game has such a stage of a level.
    bool HasStage(const HighScoreObject& stage) const;
    /// How many stages come before it for who plays in order: the first ones of all levels, then the second ones.
    int StagesBefore(const HighScoreObject& stage) const;
    const StageCoins& CoinsOf(const HighScoreObject& stage) const;
};
