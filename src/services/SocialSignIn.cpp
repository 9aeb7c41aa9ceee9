/*
 * Plays a social network from one JSON file, with dialogs in place of the network's windows. Start
 * reads that file, on which the profile, the lists and the requests rest, so it comes first. What
 * the player must agree to goes through Ask and, after the first button, on to Serve, while Graph
 * goes to Serve directly. Being signed in means just that a token is stored among the secrets, so
 * it does not depend on the file.
 */
#include "services/SocialSignIn.h"

#include <algorithm>
#include <charconv>

#include "engine/base/Records.h"
#include "engine/storage/Secrets.h"
#include "services/LocalRequests.h"
#include "services/SignInToken.h"
#include "services/StandInDialog.h"
#include "services/StandInFiles.h"
#include "services/StandInSettings.h"

namespace services {

using engine::JsonValue;

namespace {

constexpr const char* tokenKey = "social-token";

/// "me/friends?limit=25&after=50" taken apart.
struct Query {
    std::string path;
    std::size_t limit = 25, after = 0;

    // The example above gives the path "me/friends", limit 25 and after 50. Without a question
    // mark `find` gives npos, which `min` turns into the length: the whole text is the path and
    // both numbers keep their defaults.
    explicit Query(std::string_view text) {
        if (text.starts_with('/')) text.remove_prefix(1);
        const std::size_t question = std::min(text.find('?'), text.size());
        path = text.substr(0, question);
        limit = Number(text.substr(question), "limit=", limit);
        after = Number(text.substr(question), "after=", after);
    }

private:
    static std::size_t Number(std::string_view parameters, std::string_view name, std::size_t otherwise) {
        const std::size_t at = parameters.find(name);
        if (at == parameters.npos) return otherwise;
        // `from_chars` stops at the first character that is no digit, such as "&", and leaves
        // `otherwise` untouched if it can't read a number, so "limit=x" means 25.
        std::from_chars(parameters.data() + at + name.size(), parameters.data() + parameters.size(), otherwise);
        return otherwise;
    }
};

/// A network of one player: "services/social.json" holds his profile and the lists that "me/<list>" gives in pages.
class LocalSocialSignIn final : public SocialSignIn {
public:
    void Start() override {
        network = StandInFiles::Read("social");
        requests.Load(network);
    }

    bool IsSignedIn() const override { return !Token().empty(); }
    std::string Token() const override { return engine::Secrets::Get(tokenKey); }
    void SignOut() override { engine::Secrets::Delete(tokenKey); }

    void SignIn(const std::vector<std::string>& permissions, SocialDone done) override {
        static const std::map<std::string, std::string> words{{"public_profile", "your name and picture"},
                                                              {"user_friends", "your friends"},
                                                              {"email", "your mail address"}};
        std::string asked;
        // A permission that has no entry in `words` makes `at` throw before the dialog opens.
        for (const std::string& permission : permissions) asked += (asked.empty() ? "" : ", ") + words.at(permission);
        Ask({.title = "Sign in as " + network["profile"]["name"].Text() + "?",
             .text = "The game may then see: " + asked,
             .buttons = {"Sign in", "Cancel"}},
            std::move(done), [this] {
                const std::string id = network["profile"]["id"].Text();
                // This runs only after the player's consent and an answer without error, so a
                // cancelled sign-in leaves the stored token as it was.
                engine::Secrets::Set(tokenKey, SignInToken::Make(id));
                return "{}";
            });
    }

    void Graph(const std::string& path, Method method, SocialDone done) override {
        Serve(std::move(done), [this, path, method] {
            // Checked when the server answers, not when Graph is called, so signing out in between
            // counts.
            if (!IsSignedIn()) throw engine::Error("Nobody is signed in");
            // Get takes the path apart as a query, while Delete takes all of it as the id of a
            // request.
            return engine::ToText(method == Method::Get ? Get(Query(path)) : Delete(path));
        });
    }

    void RequestDialog(const SocialRequest& request, SocialDone done) override {
        std::string to;
        for (const std::string& friendId : request.to) to += (to.empty() ? "" : ",") + friendId;
        Ask({.title = request.title, .text = request.message, .buttons = {"Send", "Cancel"}}, std::move(done),
            [this, request, to] {
                // The friends react only to what was really sent: after "Cancel" or a server error
                // this is not reached.
                requests.Answer(request);
                return engine::ToText(JsonValue::Object{{"to", to}});
            });
    }

    void ShareLink(const SocialLink& link, SocialDone done) override {
        Ask({.title = link.title, .text = link.description, .buttons = {"Share", "Cancel"}}, std::move(done),
            [] { return "{}"; });
    }

    void TrackPurchase(engine::Decimal price, const std::string& currency,
                       const std::map<std::string, std::string>& values) override {
        StandInFiles::Log("SocialSignIn", {{"purchase", engine::ToJsonValue(price)},
                                           {"currency", currency},
                                           {"values", engine::ToJsonValue(values)}});
    }

private:
    /// Answers as the network's server, with the text that `work` gives or the error that it throws.
    static void Serve(SocialDone done, std::function<std::string()> work) {
        AnswerAsServer([done = std::move(done), work = std::move(work)](const std::string& error) {
            SocialReply reply{.error = error};
            try {
                if (error.empty()) reply.text = work();
            } catch (const engine::Error& problem) {
                reply.error = problem.what();
            }
            // Outside the `try`, so that an error thrown by the caller's own code is not taken for
            // one of the network's, and `done` is not called twice.
            done(reply);
        });
    }
    /// The same, once the player has chosen the first button.
    static void Ask(const StandInDialog& dialog, SocialDone done, std::function<std::string()> work) {
        dialog.Ask([done = std::move(done), work = std::move(work)](int button) {
            // Any other button skips the server: the reply is only marked as cancelled, with
            // neither text nor error.
            if (button == 0)
                Serve(done, work);
            else
                done({.cancelled = true});
        });
    }

    JsonValue Get(const Query& query) const {
        if (query.path == "me") return network["profile"];
        const std::string name = query.path.starts_with("me/") ? query.path.substr(3) : "";
        // Requests change while the game runs and depend on the clock, so they come from
        // `requests` and not from the file as it was read.
        const JsonValue list = name == "apprequests" ? requests.Arrived() : network[name];
        if (!list) throw engine::Error("There is nothing under " + query.path);
        const auto all = list.Items();
        // Of 60 entries, after=50 and limit=25 give 50 to 60, and after=80 gives an empty page. As
        // `begin` never exceeds the size, the subtraction can't wrap, and even a huge limit can't
        // overflow the sum.
        const std::size_t begin = std::min(query.after, all.size()),
                          end = begin + std::min(query.limit, all.size() - begin);
        const JsonValue::List page(all.begin() + begin, all.begin() + end);
        // The cursor is the index behind the page, which the caller passes as the next "after".
        // The last page has one too; asking with it gives an empty page.
        const JsonValue::Object cursors{{"after", std::to_string(end)}};
        return JsonValue::Object{{"data", page}, {"paging", JsonValue::Object{{"cursors", cursors}}}};
    }

    /// Only requests can be deleted, by their id.
    JsonValue Delete(const std::string& id) {
        if (!requests.Delete(id)) throw engine::Error("There is no request \"" + id + "\"");
        return JsonValue::Object{{"success", true}};
    }

    JsonValue network;
    LocalRequests requests;
};

}  // namespace

std::unique_ptr<SocialSignIn> SocialSignIn::StandIn() { return std::make_unique<LocalSocialSignIn>(); }

}  // namespace services
