/*
 * Speaks Socket.IO over a WebSocket. SocketIo passes its calls on to a Session, and the static
 * Poll steps each living Session: it opens the wire once the wait is over, hears the packets that
 * have arrived and drops a wire that is closed or silent. Hear answers the greeting with "40",
 * HearMessage marks the session as connected when the server confirms that, and only from then on
 * does Emit send. Handlers run inside Step, so the wire may be gone after any packet.
 */
#include "net/SocketIo.h"

#include <map>
#include <optional>
#include <vector>

#include "base/Log.h"
#include "base/Static.h"
#include "net/WebSocket.h"
#include "time/Clock.h"

namespace engine {

class SocketIo::Session : public std::enable_shared_from_this<Session> {
public:
    Session(std::string address, Options how) : url(std::move(address)), options(how) {
        url += url.find('?') == url.npos ? "?" : "&";
        url += "EIO=4&transport=websocket";
    }

    // Only notes the wish; the next Step makes the connection.
    void Open() { isWanted = true; }
    void Close() {
        if (isConnected) wire->Send("41");
        isWanted = false;
        Drop(0);
    }
    void Emit(const std::string& name, JsonValue value);
    void Step();

    std::map<std::string, Handler> handlers;
    Encode encode = [](const JsonValue& values) { return ToText(values); };
    Decode decode = &ParseJson;
    bool isConnected = false;

private:
    void Hear(std::string_view packet);
    void HearMessage(std::string_view packet);
    void Raise(const std::string& name, const JsonValue& value);
    /// A connection is tried again and again; each reason for failing is told once.
    void Fail(const std::string& why) {
        if (isConnected)
            Log::Info("The connection is lost: " + why);
        else if (std::exchange(lastFailure, why) != why)
            Log::Warning("There is no connection: " + why);
        Drop(options.reconnectDelay);
    }
    // This leaves isWanted alone, so Step tries again once the wait is over. Only Close ends the
    // trying.
    void Drop(double wait) {
        wire.reset();
        isConnected = false;
        nextTry = Clock::Real() + wait;
    }

    std::string url;
    Options options;
    bool isWanted = false;
    std::optional<WebSocket> wire;
    std::string lastFailure;
    double nextTry = 0;
    double patience = 0, lastSign = 0;  // the server gives a sign of life at least that often
};

// The elements are void because Session is private to SocketIo and can't be named here. They are
// weak, so the list keeps no Session alive and Poll can sort out the expired ones.
static Static<std::vector<std::weak_ptr<void>>> sessions;

void SocketIo::Session::Emit(const std::string& name, JsonValue value) {
    if (!isConnected) return Log::Info("Not connected, so this is not sent: " + name);
    // With the default codec, the name "hello" and the value "Ada" go out as 42["hello","Ada"].
    wire->Send("42" + encode(JsonValue::List{name, std::move(value)}));
}

void SocketIo::Session::Step() {
    if (!isWanted) return;
    if (!wire) {
        if (Clock::Real() < nextTry) return;
        lastSign = Clock::Real();
        patience = 60;  // for the connection and the greeting, which says how long later silences may be
        wire.emplace(url);
        return;
    }
    while (wire) {  // a handler may have closed it
        const std::optional<std::string> packet = wire->Receive();
        if (!packet) break;
        lastSign = Clock::Real();
        Fenced([&] { Hear(*packet); });
    }
    if (!wire) return;
    // Tested after the packets are read, so what arrived ahead of a close is still heard. A
    // patience of 0 turns the test for silence off.
    const bool isSilent = patience > 0 && Clock::Real() - lastSign > patience;
    if (!isSilent && wire->GetState() != WebSocket::State::Closed) return;
    Fail(isSilent ? "the server is silent" : wire->Problem());
}

/// The first sign says what a packet is for the connection, the second one what it is for the game.
void SocketIo::Session::Hear(std::string_view packet) {
    if (packet.empty()) return;
    const std::string_view rest = packet.substr(1);
    switch (packet[0]) {
        case '0': {
            const JsonValue greeting = ParseJson(rest);
            // The greeting counts in milliseconds: 25000 and 20000 allow 45 seconds of silence
            // before Step gives the wire up.
            patience = (greeting["pingInterval"].Number() + greeting["pingTimeout"].Number()) / 1000;
            return wire->Send("40");
        }
        case '1':
            return Drop(options.reconnectDelay);
        case '2':
            return wire->Send("3" + std::string(rest));
        case '4':
            return HearMessage(rest);
        default:
            return;
    }
}

void SocketIo::Session::HearMessage(std::string_view packet) {
    if (packet.empty()) return;
    switch (packet[0]) {
        case '0':
            // Set before "connect" is raised, so that its handler can already Emit. Clearing the
            // last failure lets the same reason be told again in the next outage.
            isConnected = true;
            lastFailure.clear();
            return Raise("connect", {});
        case '1':
            return Drop(options.reconnectDelay);
        case '4':
            return Fail("the server refuses it " + std::string(packet.substr(1)));
        case '2': {
            // Skips what stands before the list: 2["news",7] and 213["news",7] both leave
            // ["news",7]. Without a bracket the decoder gets an empty text; the min is needed
            // because substr throws when it starts at npos.
            const JsonValue values = decode(packet.substr(std::min(packet.find('['), packet.size())));
            return Raise(values[0].Text(), values[1]);
        }
        default:
            return;
    }
}

void SocketIo::Session::Raise(const std::string& name, const JsonValue& value) {
    const auto found = handlers.find(name);
    if (found == handlers.end()) return;
    const Handler handler = found->second;  // it may take itself off
    handler(value);
}

SocketIo::SocketIo(std::string url, Options options) : session(std::make_shared<Session>(std::move(url), options)) {
    sessions->push_back(session);
}
SocketIo::~SocketIo() { session->Close(); }

void SocketIo::Open() { session->Open(); }
void SocketIo::Close() { session->Close(); }
bool SocketIo::IsConnected() const { return session->isConnected; }
void SocketIo::On(const std::string& name, Handler handler) { session->handlers[name] = std::move(handler); }
void SocketIo::Off(const std::string& name) { session->handlers.erase(name); }
void SocketIo::OffAll() { session->handlers.clear(); }
void SocketIo::Emit(const std::string& name, JsonValue value) { session->Emit(name, std::move(value)); }
void SocketIo::SetCodec(Encode encode, Decode decode) {
    session->encode = std::move(encode);
    session->decode = std::move(decode);
}

void SocketIo::Poll() {
    if (sessions->empty()) return;
    WebSocket::Poll();
    std::erase_if(*sessions, [](const std::weak_ptr<void>& one) { return one.expired(); });
    const auto all = *sessions;  // a handler may make another one
    // The lock holds the Session through its Step, even if a handler destroys the SocketIo that
    // owns it.
    for (const std::weak_ptr<void>& one : all)
        if (const auto session = std::static_pointer_cast<Session>(one.lock())) session->Step();
}

}  // namespace engine
