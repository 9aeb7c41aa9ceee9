#pragma once

#include <span>

#include "server/rules/Form.h"
#include "server/rules/ServerState.h"

/// Somebody asks for something.
struct Request {
    ServerState& state;
    const Form& form;
    const std::string& device;
    int user = 0;  ///< the account that asks; 0 when anybody may
};

/// Something that the game can ask of the server. Each feature has a table of its own.
struct Operation {
    enum class For { Players, Everybody };
    enum class Kind {
        Ordinary,
        Gift,  ///< is given to a player once: the device that got it gets the same answer whenever it asks again
        Bare   ///< the reply is the data alone
    };

    std::string_view name;
    /// Gives the data of the reply, an object or a list, or throws a `Refusal`.
    JsonValue (*answer)(Request& request);
    For who = For::Players;
    Kind kind = Kind::Ordinary;
    std::string_view which = {};  ///< the form's field that tells the gifts of one operation apart

    static const std::vector<Operation>& All();
};

/// Answers the scores that the game has queued. All of them are dealt with, or it would send the refused ones for ever.
template <class Score>
JsonValue TakeQueued(const Request& request, const std::function<void(const Score& score)>& take) {
    const auto scores = request.form.Records<Score>("scores");
    for (const Score& score : scores) {
        try {
            take(score);
        } catch (const Refusal&) {
        }
    }
    return JsonValue::Object{{"data", ToJsonValue(scores)}};
}

std::span<const Operation> SignInOperations();
std::span<const Operation> SaveOperations();
std::span<const Operation> PlaceOperations();
std::span<const Operation> ProfileOperations();
std::span<const Operation> PlayerOperations();
std::span<const Operation> TeamOperations();
std::span<const Operation> LevelScoreOperations();
std::span<const Operation> EventOperations();
std::span<const Operation> MailOperations();
std::span<const Operation> PopupOperations();
