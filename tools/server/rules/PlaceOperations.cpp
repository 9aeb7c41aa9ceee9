/*
 * Answers two questions that anybody may ask, signed in or not: whether the device is in the
 * settings' list of testers, and which country and city those settings name, whatever place the
 * request comes from.
 */
#include <algorithm>

#include "server/rules/Operation.h"

static JsonValue IsTester(Request& request) {
    const auto& testers = request.state.content.settings.testers;
    return JsonValue::Object{{"t", std::ranges::count(testers, request.device) > 0 ? 1 : 0}};
}

static JsonValue Country(Request& request) {
    const ServerSettings& here = request.state.content.settings;
    return JsonValue::Object{
        {"status", "success"}, {"country", here.country}, {"countryCode", here.countryCode}, {"city", here.city}};
}

static constexpr Operation operations[]{
    {"utc", IsTester, Operation::For::Everybody},
    {"country", Country, Operation::For::Everybody, Operation::Kind::Bare},
};

std::span<const Operation> PlaceOperations() { return operations; }
