#pragma once

#include <array>
#include <concepts>
#include <functional>
#include <type_traits>
#include <variant>

#include "backend/client/APIBase.h"

/// A request that is answered with a `Reply`; with nothing but yes or no when that is void.
template <class Reply>
struct APIQuestion : APIBase {
    using APIBase::APIBase;

    static constexpr bool IsYesOrNo = std::is_void_v<Reply>;
    using Record = std::conditional_t<IsYesOrNo, std::monostate, Reply>;
    using OnReply = std::conditional_t<IsYesOrNo, std::function<void()>, std::function<void(const Record&)>>;
};

/// An operation of the backend: its name, who asks, and the names of its own fields, whose types stand here. Called
/// with their values it makes the question: `Ask(APITeamJoin(team.id, 1), …)`.
template <class Reply, class... Fields>
class APIOperation {
public:
    template <std::convertible_to<const char*>... Names>
    requires(sizeof...(Names) == sizeof...(Fields)) constexpr APIOperation(const char* operation, APIAsker who,
                                                                           Names... fields)
        : protocol(operation), asker(who), names{fields...} {}

    APIQuestion<Reply> operator()(const Fields&... values) const {
        APIQuestion<Reply> question(protocol, asker);
        [[maybe_unused]] auto name = names.begin();
        (question.AddField(*name++, values), ...);
        return question;
    }

private:
    const char* protocol;
    APIAsker asker;
    std::array<const char*, sizeof...(Fields)> names;
};
