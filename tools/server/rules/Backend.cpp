/*
 * Runs operations, socket events and the steps of the other players one at a time under a single
 * mutex. Operations and changes work in a database transaction and gather news in the state; the
 * news is told only after the commit, and a refusal discards it. A connection's number from
 * Connect is what Hear and Disconnect take.
 */
#include "server/rules/Backend.h"

#include "engine/base/FirstWhere.h"
#include "server/rules/Accounts.h"
#include "server/rules/HelpRequests.h"
#include "server/rules/Operation.h"
#include "server/rules/OtherPlayers.h"

static constexpr std::size_t longestDeviceId = 200;

/// Whose answer got lost asks again, however late, and has to get it.
static JsonValue Grant(const Operation& operation, Request& request) {
    Database& db = request.state.db;
    // The key joins account, operation and the form's field that tells gifts apart, such as "1001
    // name 7".
    const std::string gift =
        std::to_string(request.user) + ' ' + std::string(operation.name) + ' ' + request.form.Text(operation.which);
    const JsonValue before =
        db.Value("SELECT answer FROM grants WHERE device = ?1 AND gift = ?2", {request.device, gift});
    // The stored answer is given again without running the operation, so a repeated request grants
    // nothing twice.
    if (before) return ParseJson(before.Text());
    JsonValue answer = operation.answer(request);
    // Written in the transaction that Answer has opened, so the gift and its record are committed
    // together.
    db.Do("INSERT INTO grants VALUES (?1, ?2, ?3)", {request.device, gift, ToText(answer)});
    return answer;
}

static std::string Envelope(int status, std::string_view msg, JsonValue data) {
    return ToText(JsonValue::Object{{"status", status}, {"msg", msg}, {"data", std::move(data)}});
}

Backend::Backend(const std::filesystem::path& folder, ServerContent content, std::function<DateTime()> clock)
    : state(folder, std::move(content), std::move(clock)) {
    Change(OtherPlayers::MoveIn);
}

std::optional<std::string> Backend::Answer(std::string_view name, std::string_view encoded) {
    const Operation* operation = FirstWhere(Operation::All(), &Operation::name, name);
    if (!operation) return std::nullopt;
    using enum Operation::Kind;
    const std::lock_guard lock(mutex);
    try {
        const Form form(encoded);
        Request request{state, form, form.Text("device_id")};
        // A device has to name itself with 1 to 200 bytes, except for Bare operations.
        if (operation->kind != Bare && (request.device.empty() || request.device.size() > longestDeviceId))
            throw Refusal(Reason::NotUnderstood);
        Transaction transaction(state.db);
        if (operation->who == Operation::For::Players)
            request.user = Accounts::WhoAsks(state, request.device, form.Text("user_id"));
        JsonValue data = operation->kind == Gift ? Grant(*operation, request) : operation->answer(request);
        transaction.Commit();
        // The mutex is still held here; a listener that called back would wait for it for ever.
        socket.TellNews();
        return operation->kind == Bare ? ToText(data) : Envelope(0, "", std::move(data));
    } catch (const Refusal& refusal) {
        state.news.clear();
        // A refusal is an ordinary reply with status 1, so over HTTP it arrives as a success.
        return Envelope(1, refusal.what(), refusal.data);
    }
}

int Backend::Connect(TeamSocket::Listener listener) {
    const std::lock_guard lock(mutex);
    return socket.Connect(std::move(listener));
}

void Backend::Disconnect(int connection) {
    const std::lock_guard lock(mutex);
    socket.Disconnect(connection);
}

void Backend::Hear(int connection, const std::string& event, const JsonValue& payload) {
    const std::lock_guard lock(mutex);
    socket.Hear(connection, event, payload);
}

void Backend::Step(bool isInHurry) {
    Change([&](ServerState& changed) {
        HelpRequests::Clear(changed);
        company.Step(changed, socket.Accounts(), isInHurry);
    });
}

void Backend::Change(const std::function<void(ServerState& state)>& change) {
    const std::lock_guard lock(mutex);
    // Starts without news, in case an earlier change threw before its own was told.
    state.news.clear();
    Transaction transaction(state.db);
    change(state);
    transaction.Commit();
    socket.TellNews();
}
