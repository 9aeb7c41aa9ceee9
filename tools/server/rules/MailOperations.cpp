#include <algorithm>

#include "engine/base/Records.h"
#include "framework/rules/Rewards.h"
#include "server/rules/Mailbox.h"
#include "server/rules/Operation.h"

namespace {

using Mailbox::Kind;

/// What is claimed or too late is no longer there. ?1 is the account, ?2 the time.
constexpr std::string_view there =
    " FROM mails WHERE account = ?1 AND claimed = 0 AND (expire_time = '' OR expire_time > ?2)";

JsonValue All(Request& request) {
    Mailbox::BringDue(request.state, request.user);
    return request.state.db.Rows(
        "SELECT id, title, content, time_send, sent_by, expire_time, email_type, is_read, gift, tracking_location" +
            std::string(there) + " ORDER BY id DESC",
        {request.user, request.state.Time()});
}

/// A gift counts until it is claimed, however often its letter was read. Only lives don't: nobody can claim them while
/// none is missing.
bool IsUnread(const JsonValue& mail) {
    if (mail["is_read"] == JsonValue(0)) return true;
    const std::string gift = mail["email_type"] == JsonValue(static_cast<int>(Kind::Gift)) ? mail["gift"].Text() : "";
    return !gift.empty() && !GameUtils::AreOnlyLives(FromJson<std::vector<GameRewardItem>>(gift));
}

JsonValue CountUnread(Request& request) {
    Mailbox::BringDue(request.state, request.user);
    const JsonValue mails =
        request.state.db.Rows("SELECT is_read, email_type, gift" + std::string(there) + " AND email_type <> ?3",
                              {request.user, request.state.Time(), static_cast<int>(Kind::ForcedDataUnasked)});
    return JsonValue::Object{{"has_email", static_cast<int>(std::ranges::count_if(mails.Items(), IsUnread))}};
}

/// The mail that the form names, if it is there for who asks and of one of these kinds.
int Named(const Request& request, std::initializer_list<Kind> kinds) {
    const JsonValue mail = request.state.db.Row("SELECT id, email_type" + std::string(there) + " AND id = ?3",
                                                {request.user, request.state.Time(), request.form.Number("email_id")});
    if (!mail || (kinds.size() > 0 && std::ranges::count(kinds, static_cast<Kind>(mail["email_type"].Int())) == 0))
        throw Refusal(Reason::NoSuchMail);
    return mail["id"].Int();
}

JsonValue Read(Request& request) {
    request.state.db.Do("UPDATE mails SET is_read = 1 WHERE id = ?1", {Named(request, {})});
    return JsonValue::Object();
}

JsonValue Finish(const Request& request, std::initializer_list<Kind> kinds) {
    request.state.db.Do("UPDATE mails SET claimed = 1 WHERE id = ?1", {Named(request, kinds)});
    return JsonValue::Object();
}

JsonValue ClaimGift(Request& request) { return Finish(request, {Kind::Gift}); }

/// It stays until the game has reported that the data are set.
JsonValue ConfirmForcedData(Request& request) {
    Named(request, {Kind::ForcedData});
    return JsonValue::Object();
}
JsonValue ReportForcedData(Request& request) { return Finish(request, {Kind::ForcedData, Kind::ForcedDataUnasked}); }

constexpr Operation operations[]{
    {"email_user_get", All},
    {"email_user_check_has_mail", CountUnread},
    {"email_user_read", Read},
    {"email_user_claim_gift", ClaimGift, Operation::For::Players, Operation::Kind::Gift, "email_id"},
    {"email_user_claim_force_set", ConfirmForcedData},
    {"email_user_claim_force_set_success", ReportForcedData, Operation::For::Players, Operation::Kind::Gift,
     "email_id"},
};

}  // namespace

std::span<const Operation> MailOperations() { return operations; }
