#pragma once

#include "backend/client/APIHandler.h"
#include "backend/client/APIOperation.h"
#include "engine/base/Records.h"
#include "framework/util/SafeCall.h"

/// Asks the backend, and calls one of the two in a later frame. The operations stand in APIOperations.h.
///
///     Ask(this, APITeamSearch(name, page),
///         [this](const std::vector<TeamData>& teams) { Show(teams); },
///         [this](const APIFailure& failure) { ShowTip(failure.IsRefused() ? failure.Message() : "no_internet"); });
///
/// `onFailed` hears of everything else than a good reply: no answer, one that can't be read, and a refusal, which it
/// gets with all that it holds. A screen names itself as the asker, so that nothing is called once it is gone.
template <class Reply>
void Ask(const Ref<Referable>& asker, const APIQuestion<Reply>& question, typename APIQuestion<Reply>::OnReply onReply,
         APIHandler::OnFailed onFailed = {}) {
    const auto fail = [asker, onFailed](const APIFailure& failure) {
        if (asker) Korvane::Utilities::SafeCall(onFailed, failure);
    };
    const auto read = [asker, onReply, fail](const APIResultBase& result) {
        if (!asker) return;
        if constexpr (std::is_void_v<Reply>) {
            Korvane::Utilities::SafeCall(onReply);
        } else {
            Reply reply{};
            try {
                if (result.HasData()) FromJson(result.data, reply);
            } catch (const std::exception& error) {
                return fail(APIHandler::Unreadable(error));
            }
            Korvane::Utilities::SafeCall(onReply, reply);
        }
    };
    APIHandler::Instance()->SendPost(question, read, fail);
}

/// For those that stay for the whole run.
template <class Reply>
void Ask(const APIQuestion<Reply>& question, typename APIQuestion<Reply>::OnReply onReply,
         APIHandler::OnFailed onFailed = {}) {
    Ask(Ref<Referable>(APIHandler::Instance()), question, std::move(onReply), std::move(onFailed));
}

/// What a refusal tells. Members that can't be read keep their first values.
template <class Reply>
Reply RefusedWith(const APIFailure& failure) {
    Reply reply{};
    if (failure.reply) Fenced([&] { FromJson(failure.reply->data, reply); });
    return reply;
}
