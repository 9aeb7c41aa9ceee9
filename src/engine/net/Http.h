#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

class HttpTransfer;

enum class HttpState {
    Running,
    Finished,  ///< answered with a status below 400
    Error,     ///< answered with another status, or the answer broke off
    Aborted,
    TimedOut,
    NotConnected,
};

/// A call that was sent. Whoever holds it gets the answer; dropping it aborts the call.
///
///     call = Http::Get(url).Send();
///     call.OnDone([this](const HttpCall& answer) { if (answer.State() == HttpState::Finished) Show(answer.Body()); });
///
/// A routine can simply wait for it: `co_await call;`.
class [[nodiscard]] HttpCall {
public:
    HttpCall() = default;  ///< counts as aborted
    HttpCall(HttpCall&& other) noexcept = default;
    HttpCall& operator=(HttpCall other) noexcept;
    ~HttpCall();

    /// Called once, in the frame in which the answer is there; after an `Abort` not at all.
    void OnDone(std::function<void(const HttpCall&)> handler);
    void Abort();

    bool IsDone() const { return State() != HttpState::Running; }
    HttpState State() const;
    int Status() const;                ///< 0 when there was no whole answer
    const std::string& Error() const;  ///< empty when it finished
    const std::string& Body() const;   ///< empty when it was saved to a file
    std::string Header(std::string_view name) const;

private:
    friend class HttpRequest;
    friend class HttpTransfer;
    std::shared_ptr<HttpTransfer> transfer;
};

/// What is to be sent: `Http::Post(url).Field("id", "7").Timeout(5).Send()`.
class HttpRequest {
public:
    enum class Method { Get, Post };
    HttpRequest(Method how, std::string address) : method(how), url(std::move(address)) {}

    HttpRequest& Header(std::string_view name, std::string_view value);
    /// Of a form; they go in the order in which they were added.
    HttpRequest& Field(std::string_view name, std::string_view value);
    /// For the whole call. Without one it ends after 30 seconds without a byte, or after those of `Patience`.
    HttpRequest& Timeout(double seconds);
    HttpRequest& Patience(int seconds);
    /// A larger answer is an error. One that isn't saved to a file has at most 16 MB in any case.
    HttpRequest& MaxBytes(std::uint64_t bytes);
    /// The file appears when the call has finished; an empty answer is an error then.
    HttpRequest& SaveTo(std::filesystem::path path);
    /// Called at most once a frame with the bytes received and their number in all, which is 0 as long as it isn't
    /// known.
    HttpRequest& OnProgress(std::function<void(std::uint64_t, std::uint64_t)> handler);

    HttpCall Send() const;

private:
    friend class HttpTransfer;
    Method method;
    std::string url, form;
    std::vector<std::string> headers;
    double timeout = 0;
    int patience = 30;
    std::uint64_t maxBytes = UINT64_MAX;
    std::filesystem::path file;
    std::function<void(std::uint64_t, std::uint64_t)> onProgress;
};

/// HTTP and HTTPS. Calls run side by side, nothing is repeated, queued or kept.
namespace Http {

HttpRequest Get(std::string url);
HttpRequest Post(std::string url);

/// Whether some call is still under way, as of this frame.
bool IsBusy();

/// Called by the App in each frame: brings the calls forward and hands over what has arrived.
void Poll();

}  // namespace Http

}  // namespace engine
