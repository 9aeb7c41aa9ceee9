#include "services/LocalRequests.h"

#include <algorithm>

#include "engine/base/FirstWhere.h"
#include "engine/base/Random.h"
#include "engine/time/Clock.h"
#include "services/StandInFiles.h"

namespace services {

using engine::DateTime;
using engine::JsonValue;

namespace {

constexpr const char* fileName = "requests";
constexpr const char* timeFormat = "yyyy-MM-ddTHH:mm:ss+0000";

/// How the game of a friend goes on with what it gets, after so many seconds.
struct Reaction {
    const char* gets;
    const char* sends;
    const char* message;
    float soonest, latest;
};
constexpr float minute = 60, day = 24 * 60 * minute;
// Lives asked for at 12:00:00 come between 12:01:00 and 12:03:00; lives given are followed by a
// plea 24 hours later.
constexpr Reaction reactions[]{{"ask_lives", "send_lives", "Here is a life for you!", minute, 3 * minute},
                               {"send_lives", "ask_lives", "Can you spare a life?", day, day}};

bool HasId(const JsonValue& of, const std::string& id) { return of["id"].Text() == id; }

/// A time that can't be read lies in the past.
DateTime TimeOf(const JsonValue& request) {
    DateTime time;
    DateTime::ParseExact(request["created_time"].Text(), timeFormat, time);
    return time;
}

}  // namespace

void LocalRequests::Load(const JsonValue& network) {
    player = network["profile"];
    friends = network["friends"];
    // Once the list has been kept, it wins over the network's own requests, so answers and
    // deletions outlive a restart.
    const JsonValue kept = StandInFiles::Read(fileName);
    const auto items = (kept ? kept : network["apprequests"]).Items();
    all.assign(items.begin(), items.end());
}

void LocalRequests::Keep() const { StandInFiles::Write(fileName, all); }

JsonValue LocalRequests::Arrived() const {
    JsonValue::List arrived;
    std::ranges::copy_if(all, std::back_inserter(arrived),
                         [](const JsonValue& request) { return TimeOf(request) <= engine::Clock::UtcNow(); });
    return arrived;
}

bool LocalRequests::Delete(const std::string& id) {
    // This also finds requests that have not arrived yet. When nothing matches, the file is not
    // written.
    if (std::erase_if(all, [&](const JsonValue& request) { return HasId(request, id); }) == 0) return false;
    Keep();
    return true;
}

void LocalRequests::Answer(const SocialRequest& request) {
    const std::string type = request.data.empty() ? "" : engine::ParseJson(request.data)["type"].Text();
    const auto* reaction = engine::FirstWhere(reactions, [&](const Reaction& each) { return each.gets == type; });
    if (!reaction) return;
    const auto people = friends.Items();
    for (const std::string& id : request.to) {
        const auto* from = engine::FirstWhere(people, [&](const JsonValue& each) { return HasId(each, id); });
        if (!from) continue;
        const DateTime time = engine::Clock::UtcNow() + engine::Random::Range(reaction->soonest, reaction->latest);
        // The data goes in as text below, the form in which `Answer` itself parses a request's
        // data.
        const JsonValue data = JsonValue::Object{{"type", reaction->sends}, {"userId", (*from)["player"]}};
        // The network's ids are unique: one friend answers the same thing once in a second.
        all.push_back(JsonValue::Object{{"id", id + "-" + reaction->sends + "-" + time.Format("yyyyMMddHHmmss")},
                                        {"created_time", time.Format(timeFormat)},
                                        {"message", reaction->message},
                                        {"data", engine::ToText(data)},
                                        {"from", *from},
                                        {"to", player}});
    }
    Keep();
}

}  // namespace services
