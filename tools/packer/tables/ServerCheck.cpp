/*
 * Compares the JSON files of the local server with the design tables and reports whatever doesn't
 * fit. Each file gets a ServerFile, which reads it into typed records and then takes the
 * expectations about them; one that doesn't hold becomes a fault under that file's name.
 * CheckServer goes through people, letters, event and settings in turn, and what they find gathers
 * in the one Faults object passed down, since nothing is returned.
 */
#include "packer/tables/ServerCheck.h"

#include <algorithm>

#include "engine/base/EnumNames.h"
#include "engine/base/FirstWhere.h"
#include "packer/Faults.h"
#include "packer/tables/Design.h"
#include "server/rules/Refusal.h"
#include "server/rules/ServerContent.h"

namespace packer {

namespace {

/// Looks through a file of the server, entry by entry.
class ServerFile {
public:
    ServerFile(const Design& allTables, const char* name, Faults& to)
        : design(allTables), file(std::string("server/") + name), faults(to) {}

    /// None when it can't be read, which is a fault, too.
    template <class Record>
    Record Read() const {
        Record record;
        try {
            engine::FromJson(design.sources.at(file), record, engine::Strict);
        } catch (const engine::Error& error) {
            faults.Add(file, "text", error.what());
        }
        // After an error this is the record as far as it got, so callers go on with it and may
        // report follow-up faults: when players.json can't be parsed, the players that teams list
        // may count as missing.
        return record;
    }
    void Expect(bool isSo, const std::string& entry, std::string_view what, FaultKind kind = FaultKind::Other) const {
        if (!isSo) faults.Add(file, entry, what, kind);
    }
    void Term(const std::string& entry, const std::string& term) const {
        // Terms are looked up only when the design has texts.
        if (design.texts) design.texts->Expect(term, {file, entry, &faults});
    }

private:
    // References, so a ServerFile must not outlive the design or the faults.
    const Design& design;
    std::string file;
    Faults& faults;
};

/// Only boosters and lives, and gems where they are to be won.
void CheckGift(const ServerFile& file, const std::string& entry, const std::vector<GameRewardItem>& gift,
               bool withGems) {
    for (const GameRewardItem& reward : gift) {
        using enum REWARD_TYPE;
        // This excludes types instead of listing those allowed, so a new REWARD_TYPE counts as a
        // gift until it is named here. With withGems false, 5 gems are a fault; with it true they
        // pass, but 0 gems don't.
        const bool isGiven = reward.type != COIN && reward.type != DECORATE && reward.type != KEY;
        file.Expect(isGiven && (withGems || reward.type != GEM) && reward.quantity > 0, entry,
                    std::string(engine::NameOf(reward.type)) + " is no gift of the server's");
    }
}

void CheckPeople(const Design& design, Faults& faults) {
    const ServerFile ofPlayers(design, "players.json", faults), ofTeams(design, "teams.json", faults),
        ofTalk(design, "talk.json", faults);
    const auto players = ofPlayers.Read<std::vector<OtherPlayer>>();
    const auto talk = ofTalk.Read<std::map<std::string, Talk>>();
    for (const OtherPlayer& player : players) {
        // The id must be above 0 because the avatar table has rows below it, too: CheckAvatars
        // asks for -1 and -2.
        const bool hasPicture = player.avatar > 0 && design.tableUserAvatar.GetUserAvatarData(player.avatar);
        ofPlayers.Expect(hasPicture, player.name, "there is no avatar " + std::to_string(player.avatar));
        ofPlayers.Expect(talk.contains(player.manner), player.name, "nobody speaks in the manner " + player.manner);
    }
    for (const auto& [manner, words] : talk)
        ofTalk.Expect(!words.lines.empty() && !words.answers.empty(), manner, "there must be lines and answers");
    for (const OtherTeam& team : ofTeams.Read<std::vector<OtherTeam>>()) {
        ofTeams.Expect(engine::FirstWhere(design.tableSocialAvatar.config, &SocialAvatarData::id, team.badge),
                       team.name, "there is no badge " + std::to_string(team.badge));
        ofTeams.Expect(!team.players.empty(), team.name, "it needs an owner");
        // The size is a number of its own in the file, not the length of the list of players.
        ofTeams.Expect(team.size <= design.tableSocial.totalMemberInTeam, team.name, "it has too many members");
        for (const int player : team.players)
            ofTeams.Expect(engine::FirstWhere(players, &OtherPlayer::id, player), team.name,
                           "there is no player " + std::to_string(player), FaultKind::NoPlayer);
    }
}

void CheckLetters(const Design& design, Faults& faults) {
    const ServerFile file(design, "letters.json", faults);
    const auto letters = file.Read<std::map<std::string, LetterText>>();
    for (const char* needed : {"welcome", "help", "referral", "event"})
        file.Expect(letters.contains(needed), needed, "it is missing");
    file.Term("letters", "Letter/sender");
    for (const auto& [name, letter] : letters) {
        // The letter welcome needs the terms Letter/welcome and Letter/welcome_title.
        for (const char* part : {"", "_title"}) file.Term(name, "Letter/" + name + part);
        CheckGift(file, name, letter.gift, false);
    }
}

void CheckEvent(const Design& design, Faults& faults) {
    const ServerFile file(design, "event.json", faults);
    for (const EventReward& reward : file.Read<std::vector<EventReward>>()) {
        const std::string entry = "board " + std::to_string(reward.board) + ", rank " + std::to_string(reward.from);
        // Trophy 0 means none, so it isn't looked up.
        const bool hasTrophy =
            reward.trophy == 0 || engine::FirstWhere(design.tableTrophy.datas, &ModelTrophy::id, reward.trophy);
        file.Expect(hasTrophy, entry, "there is no trophy " + std::to_string(reward.trophy));
        // Equal ends are fine: that reward is for a single rank.
        file.Expect(reward.from <= reward.to, entry, "it ends before it begins");
        CheckGift(file, entry, reward.gift, true);
    }
}

}  // namespace

void CheckServer(const Design& design, Faults& faults) {
    CheckPeople(design, faults);
    CheckLetters(design, faults);
    CheckEvent(design, faults);
    const ServerFile settings(design, "settings.json", faults);
    CheckGift(settings, "referralReward", settings.Read<ServerSettings>().referralReward, false);
    // Each reason that EnumNames lists needs a text, so a new one brings a new term.
    for (const auto& [reason, name] : engine::EnumNames<Reason>()) settings.Term("refusals", TermOf(reason));
}

}  // namespace packer
