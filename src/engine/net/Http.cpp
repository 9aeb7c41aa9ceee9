/*
 * Runs web calls side by side on curl's multi interface, moved along by `Http::Poll`.
 * `HttpRequest` collects what to send, and `Send` copies it into an `HttpTransfer` and adds that
 * to the shared `Network`. In a `Poll` curl first moves data and calls `OnStep` and `OnBody`, then
 * finished transfers get their `End`, and last those in `news` call their handlers. So handlers
 * run outside curl's callbacks and may drop or start calls. An `HttpCall` owns its transfer, and
 * dropping it aborts the call.
 */
#include "net/Http.h"

#include <curl/curl.h>

#include <array>
#include <chrono>
#include <optional>

#include "base/Error.h"
#include "base/Log.h"
#include "base/Static.h"
#include "net/Url.h"
#include "storage/NewFile.h"

namespace engine {

namespace {

/// The connections and all calls that go over them.
struct Network {
    Network() {
        // As a static it is set up once in the program, however many networks are made.
        static const CURLcode ready = curl_global_init(CURL_GLOBAL_DEFAULT);
        if (ready == CURLE_OK) connections = curl_multi_init();
        if (!connections) throw Error("The network can't be used");
    }
    ~Network() { curl_multi_cleanup(connections); }
    Network(const Network&) = delete;
    Network& operator=(const Network&) = delete;

    // Moves the clock that deadlines are measured on, then lets curl work. The clock goes first
    // because `OnStep` reads it during that work. After a pause of 5 seconds between two polls it
    // moves by 0.25 only, so a timeout of 10 seconds takes at least 40 polls.
    void Listen() {
        constexpr double longest = 0.25;  // while the game stands still, answers come and nobody takes them
        const auto now = Machine::now();
        const std::chrono::duration<double> passed = now - std::exchange(polledAt, now);
        listened += std::min(passed.count(), longest);
        curl_multi_perform(connections, &running);
    }

    using Machine = std::chrono::steady_clock;
    Machine::time_point polledAt = Machine::now();
    double listened = 0;  // seconds, by which calls lose their patience

    CURLM* connections = nullptr;
    // Set by curl in `Listen`, so a call that was just sent counts from the next `Poll` on.
    int running = 0;
    // Weak, so that being listed here doesn't keep a dropped call alive.
    std::vector<std::weak_ptr<HttpTransfer>> news;  // who has something to tell, in the order of arrival
};

// Makes a C function that frees something the deleter of a `unique_ptr`.
template <auto free>
struct Freed {
    void operator()(auto* held) const { free(held); }
};

}  // namespace

// Each call holds the network that it goes over, so one that outlives its App does no harm.
static Static<std::shared_ptr<Network>> current;

/// Of an answer that isn't saved to a file. The largest, a whole save, has less than one.
static constexpr std::uint64_t mostHeldBytes = 16'000'000;

/// What happens behind an HttpCall, which alone owns it.
class HttpTransfer : public std::enable_shared_from_this<HttpTransfer> {
public:
    HttpTransfer(HttpRequest sent, std::shared_ptr<Network> over);
    // The handle has to leave the network before the members are destroyed, as one of them frees
    // it. The transfer's own `network` keeps the connections there until then.
    ~HttpTransfer() { Leave(); }

    void Begin();
    /// The library is through with it.
    void End(CURLcode result);
    void Abort();
    /// Asks for a `Tell` in this `Poll`, or in the next one.
    void Announce();
    /// Calls the handlers. Any of them may drop the call.
    void Tell();
    std::string Header(std::string_view name) const;

    HttpState state = HttpState::Running;
    int status = 0;
    std::string error, body;
    std::function<void(const HttpCall&)> onDone;

private:
    template <class T>
    void Set(CURLoption option, T value) {
        curl_easy_setopt(handle.get(), option, value);
    }
    static std::size_t OnBody(char* data, std::size_t, std::size_t size, void* transfer);
    static int OnStep(void* transfer, curl_off_t, curl_off_t down, curl_off_t, curl_off_t up);
    void Receive(ByteView part);
    void Leave() { curl_multi_remove_handle(network->connections, handle.get()); }
    int AnsweredStatus() const;

    HttpRequest request;
    std::shared_ptr<Network> network;
    std::unique_ptr<CURL, Freed<curl_easy_cleanup>> handle{curl_easy_init()};
    std::unique_ptr<curl_slist, Freed<curl_slist_free_all>> headers;
    std::array<char, CURL_ERROR_SIZE> problem{};
    std::optional<NewFile> file;
    // `told` is the value of `received` at the last progress report, so nothing is reported twice.
    std::uint64_t received = 0, told = 0;
    // Bytes in both directions at the last step, by which `OnStep` sees whether anything moves.
    curl_off_t moved = 0;
    // A time on the clock of `Network::listened`, not of the day.
    double deadline = 0;
    bool isAnnounced = false;
};

HttpTransfer::HttpTransfer(HttpRequest sent, std::shared_ptr<Network> over)
    : request(std::move(sent)), network(std::move(over)) {
    if (!handle) throw Error("The network can't be used");
    for (const std::string& header : request.headers)
        headers.reset(curl_slist_append(headers.release(), header.c_str()));

    Set(CURLOPT_URL, request.url.c_str());
    // Curl keeps just the pointer to this list, and to the form below. Both belong to the transfer
    // and must stay unchanged while it runs.
    Set(CURLOPT_HTTPHEADER, headers.get());
    if (request.method == HttpRequest::Method::Post) {
        Set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.form.size()));
        Set(CURLOPT_POSTFIELDS, request.form.c_str());
    }
    Set(CURLOPT_PROTOCOLS_STR, "http,https");
    // Without this line a redirect could lead to other protocols than the first address may have.
    Set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    Set(CURLOPT_FOLLOWLOCATION, 1L);
    Set(CURLOPT_MAXREDIRS, 10L);
    // Progress calls are off by default, and without them `OnStep` would never end a call that
    // takes too long.
    Set(CURLOPT_NOPROGRESS, 0L);
    Set(CURLOPT_XFERINFOFUNCTION, &OnStep);
    Set(CURLOPT_XFERINFODATA, this);
    Set(CURLOPT_QUICK_EXIT, 1L);  // or dropping a call waits until the name server has answered
    Set(CURLOPT_ERRORBUFFER, problem.data());
    // `Poll` gets from curl's handle back to the transfer by this pointer.
    Set(CURLOPT_PRIVATE, this);
    Set(CURLOPT_WRITEFUNCTION, &OnBody);
    Set(CURLOPT_WRITEDATA, this);
}

void HttpTransfer::Begin() {
    // A timeout limits the whole call. Without one the patience counts, which `OnStep` renews
    // whenever bytes have moved: with a patience of 30, a slow download goes on as long as
    // something comes within 30 seconds.
    deadline = network->listened + (request.timeout > 0 ? request.timeout : request.patience);
    curl_multi_add_handle(network->connections, handle.get());
}

int HttpTransfer::OnStep(void* transfer, curl_off_t, curl_off_t down, curl_off_t, curl_off_t up) {
    auto& self = *static_cast<HttpTransfer*>(transfer);
    const double now = self.network->listened;
    const bool hasMoved = std::exchange(self.moved, down + up) != down + up;
    if (hasMoved && self.request.timeout <= 0) self.deadline = now + self.request.patience;
    if (now <= self.deadline) return 0;
    self.error = "It took too long";
    // Anything but 0 makes curl give up with `CURLE_ABORTED_BY_CALLBACK`. The text set before is
    // kept by `End`.
    return 1;
}

std::size_t HttpTransfer::OnBody(char* data, std::size_t, std::size_t size, void* transfer) {
    auto& self = *static_cast<HttpTransfer*>(transfer);
    // An exception must not pass through curl, which is C. Its text is kept for `End`, and the
    // returned value makes curl stop the transfer.
    try {
        self.Receive(AsBytes({data, size}));
        return size;
    } catch (const std::exception& failure) {
        self.error = failure.what();
        return CURL_WRITEFUNC_ERROR;
    }
}

void HttpTransfer::Receive(ByteView part) {
    received += part.size();
    // The page that comes with an error status goes into the body even when a file was asked for,
    // so that it doesn't end up as the file's content.
    const bool isHeld = request.file.empty() || AnsweredStatus() >= 400;
    // With `maxBytes` at 50,000,000 a file may have that many, but a body held in memory ends at
    // 16,000,000. The part that goes over the limit is not stored.
    const std::uint64_t most = isHeld ? std::min(request.maxBytes, mostHeldBytes) : request.maxBytes;
    if (received > most) throw Error("The answer has more than " + std::to_string(most) + " bytes");
    Announce();
    if (isHeld) {
        body += AsText(part);
        return;
    }
    // Made with the first bytes only, so `End` can tell an empty answer by the lack of a file.
    if (!file) file.emplace(request.file);
    file->Write(part);
}

int HttpTransfer::AnsweredStatus() const {
    long answered = 0;
    curl_easy_getinfo(handle.get(), CURLINFO_RESPONSE_CODE, &answered);
    return static_cast<int>(answered);
}

static HttpState StateAfter(CURLcode result) {
    switch (result) {
        case CURLE_OK:
            return HttpState::Finished;
        case CURLE_OPERATION_TIMEDOUT:
        case CURLE_ABORTED_BY_CALLBACK:  // by `OnStep`
            return HttpState::TimedOut;
        case CURLE_COULDNT_RESOLVE_PROXY:
        case CURLE_COULDNT_RESOLVE_HOST:
        case CURLE_COULDNT_CONNECT:
            return HttpState::NotConnected;
        default:
            return HttpState::Error;
    }
}

void HttpTransfer::End(CURLcode result) {
    // `Poll` calls `End` before it goes through `news`, so the handler hears of the end in the
    // same `Poll`.
    Announce();
    state = StateAfter(result);
    if (state != HttpState::Finished) {
        // The most exact reason wins: our own, then curl's details, then its general text for the
        // code.
        if (error.empty()) error = problem[0] ? problem.data() : curl_easy_strerror(result);
        body.clear();  // half an answer is none
        file.reset();
        return;
    }
    status = AnsweredStatus();
    try {
        // The body stays here, unlike above, so the caller can still read what the server said.
        // The status stays as well, though the state becomes an error.
        if (status >= 400) throw Error("The server answered with the status " + std::to_string(status));
        if (!request.file.empty() && !file) throw Error("The answer is empty");
        if (file) file->Finish();
    } catch (const std::exception& failure) {
        state = HttpState::Error;
        error = failure.what();
    }
    file.reset();
}

// The handlers go first, even for a call that is done, so an end that was announced but not yet
// told stays untold. Otherwise a finished call keeps its state and body.
void HttpTransfer::Abort() {
    onDone = nullptr;
    request.onProgress = nullptr;
    if (state != HttpState::Running) return;
    Leave();
    file.reset();
    body.clear();
    state = HttpState::Aborted;
    error = "The call was aborted";
}

void HttpTransfer::Announce() {
    // One entry is enough however many parts arrive in a `Poll`; the handler then gets the sum.
    if (std::exchange(isAnnounced, true)) return;
    network->news.push_back(weak_from_this());
}

void HttpTransfer::Tell() {
    // Cleared before the handlers run, so that what they cause can be announced again.
    isAnnounced = false;
    if (request.onProgress && told != received) {
        told = received;
        curl_off_t all = 0;
        curl_easy_getinfo(handle.get(), CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &all);
        // A copy, because a handler that drops the call empties `onProgress` while it still runs.
        const auto handler = request.onProgress;
        // Curl gives -1 for a length that the server didn't tell, and the handler gets 0 for it.
        Fenced([&] { handler(received, all > 0 ? static_cast<std::uint64_t>(all) : 0); });
    }
    // Looked at after the progress handler, which may have aborted the call and so emptied
    // `onDone`.
    if (state == HttpState::Running || !onDone) return;
    HttpCall self;
    self.transfer = shared_from_this();
    // Taken out before the call, so it hears of the end once.
    Fenced([&, handler = std::exchange(onDone, nullptr)] { handler(self); });
    self.transfer.reset();  // it is not the one that whoever made the call holds
}

std::string HttpTransfer::Header(std::string_view name) const {
    curl_header* found = nullptr;
    // The status is set in `End` only, so there are no headers while the call runs or when it
    // broke off. The -1 picks the last answer after redirects.
    if (status == 0 ||
        curl_easy_header(handle.get(), std::string(name).c_str(), 0, CURLH_HEADER, -1, &found) != CURLHE_OK)
        return "";
    return found->value;
}

// The old transfer moves into `other` and is aborted when that is destroyed on return.
HttpCall& HttpCall::operator=(HttpCall other) noexcept {
    std::swap(transfer, other.transfer);
    return *this;
}

HttpCall::~HttpCall() { Abort(); }

void HttpCall::Abort() {
    if (transfer) transfer->Abort();
}

void HttpCall::OnDone(std::function<void(const HttpCall&)> handler) {
    if (!transfer) return;
    transfer->onDone = std::move(handler);
    // A handler that comes after the end is still called, by a `Poll` and not from here.
    if (IsDone()) transfer->Announce();
}

HttpState HttpCall::State() const { return transfer ? transfer->state : HttpState::Aborted; }
int HttpCall::Status() const { return transfer ? transfer->status : 0; }
std::string HttpCall::Header(std::string_view name) const { return transfer ? transfer->Header(name) : ""; }

// Gives the two methods below something to refer to when there is no transfer.
static const std::string nothing;
const std::string& HttpCall::Error() const { return transfer ? transfer->error : nothing; }
const std::string& HttpCall::Body() const { return transfer ? transfer->body : nothing; }

HttpRequest& HttpRequest::Header(std::string_view name, std::string_view value) {
    // A line break would begin another header.
    for (const std::string_view text : {name, value})
        if (text.find_first_of(std::string_view("\r\n\0", 3)) != text.npos) throw Error("A header has one line");
    // Curl sends a header without a value only when it is written as "Name;", while "Name:" would
    // take the header out.
    headers.push_back(std::string(name) + (value.empty() ? ";" : ": " + std::string(value)));
    return *this;
}

HttpRequest& HttpRequest::Field(std::string_view name, std::string_view value) {
    if (!form.empty()) form += '&';
    // Fields are joined in the order of the calls, as in `a=1&b=2`, and a name given twice is sent
    // twice.
    form += UrlEscaped(name) + '=' + UrlEscaped(value);
    return *this;
}

HttpRequest& HttpRequest::Timeout(double seconds) {
    timeout = seconds;
    return *this;
}

HttpRequest& HttpRequest::Patience(int seconds) {
    patience = seconds;
    return *this;
}

HttpRequest& HttpRequest::MaxBytes(std::uint64_t bytes) {
    maxBytes = bytes;
    return *this;
}

HttpRequest& HttpRequest::SaveTo(std::filesystem::path path) {
    file = std::move(path);
    return *this;
}

HttpRequest& HttpRequest::OnProgress(std::function<void(std::uint64_t, std::uint64_t)> handler) {
    onProgress = std::move(handler);
    return *this;
}

// The request is copied and stays as it was, so it can be sent again. The result has to be kept,
// or the call is aborted at once.
HttpCall HttpRequest::Send() const {
    if (!*current) *current = std::make_shared<Network>();
    HttpCall call;
    call.transfer = std::make_shared<HttpTransfer>(*this, *current);
    call.transfer->Begin();
    return call;
}

HttpRequest Http::Get(std::string url) { return {HttpRequest::Method::Get, std::move(url)}; }
HttpRequest Http::Post(std::string url) { return {HttpRequest::Method::Post, std::move(url)}; }

bool Http::IsBusy() { return *current && current.Get()->running > 0; }

void Http::Poll() {
    // Held here so that the network outlasts this `Poll` whatever the handlers do.
    const std::shared_ptr<Network> network = *current;
    if (!network) return;
    network->Listen();
    int count = 0;
    while (const CURLMsg* message = curl_multi_info_read(network->connections, &count)) {
        if (message->msg != CURLMSG_DONE) continue;
        // Read before anything else is done with the handle, because the message belongs to curl.
        const CURLcode result = message->data.result;
        HttpTransfer* transfer = nullptr;
        curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
        transfer->End(result);
    }
    // The list is swapped for an empty one, as handlers may add to it; what they add waits for the
    // next `Poll`. The lock skips dropped calls and keeps a transfer alive while its own handler
    // drops it.
    for (const auto& teller : std::exchange(network->news, {}))
        if (const auto transfer = teller.lock()) transfer->Tell();
}

}  // namespace engine
