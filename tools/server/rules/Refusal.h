#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Error.h"
#include "engine/base/Json.h"

/// Why the server says no. Players read the text of the term "Server/" with this name.
enum class Reason {
    SignInAgain,    ///< the device belongs to no account, or the account isn't the one that it names
    WrongProof,     ///< the social network doesn't vouch for who signs in
    OtherDevice,    ///< another device has written the save since
    NotUnderstood,  ///< the request makes no sense

    NameLength,
    NoSuchCode,
    ClaimedBefore,
    OfferIsOver,
    NoSuchMail,  ///< or it was claimed, or it is too late for that
    EventIsOver,

    NoSuchTeam,
    NoTeam,
    InATeam,
    TeamNameLength,
    MoreStarsThanYours,
    TooFewStars,
    TeamIsFull,
    NotTheOwner,
    NobodyWaits,

    MessageLength,
    AskedTooSoon,
    YourOwnRequest,
    HelpedBefore,
    HelpedEnough,
    RequestIsOver
};

inline std::string TermOf(Reason reason) { return "Server/" + std::string(NameOf(reason)); }

/// Ends a request, which then has changed nothing. `data` tells the game what to do about it.
struct Refusal : Error {
    explicit Refusal(Reason reason, JsonValue about = JsonValue::Object())
        : Error(TermOf(reason)), data(std::move(about)) {}
    JsonValue data;
};
