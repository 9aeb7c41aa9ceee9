/*
 * Stands in for a social network in tests, with its data and its failures set through public
 * fields. Use installs it, the game then calls it through the SocialSignIn interface, and the test
 * looks at what was sent or shared. Answers about friends and deletions pass through the list
 * late, which is run at once unless isSlow is set; then they wait until the test calls Answer. The
 * other answers are given within the call itself.
 */
#pragma once

#include <functional>

#include "engine/base/Json.h"
#include "services/SignInToken.h"
#include "services/SocialSignIn.h"

/// A social network that knows what a test puts there. Its windows are answered at once.
struct TestNetwork final : services::SocialSignIn {
    // The services own the object, so the reference holds only as long as no other sign-in takes
    // its place.
    static TestNetwork& Use() {
        const auto made = new TestNetwork;
        services::SocialSignIn::Use(std::unique_ptr<services::SocialSignIn>(made));
        return *made;
    }

    std::string me = "me";  ///< the player's id there
    std::vector<std::string> friends;
    // What the player has been sent. A deletion that succeeds takes its entry out of here.
    JsonValue::List requests;
    std::string deleted = R"({"success":true})";  ///< its answer to a deletion
    std::vector<services::SocialRequest> sent;
    std::vector<services::SocialLink> shared;
    bool isSignedIn = true, agrees = true;  ///< whether the player says yes there
    bool isSlow = false;                    ///< friends and deletions are answered when the test runs what is in `late`
    bool losesAnswers = false;              ///< to a deletion, on their way
    bool losesRequests = false;             ///< when they are asked for
    bool losesFriends = false;
    std::vector<std::function<void()>> late;

    void Start() override {}
    bool IsSignedIn() const override { return isSignedIn; }
    void SignIn(const std::vector<std::string>&, services::SocialDone done) override {
        // A refusal also signs out a player who was signed in before.
        isSignedIn = agrees;
        done({.text = "{}", .cancelled = !agrees});
    }
    void SignOut() override { isSignedIn = false; }
    std::string Token() const override { return services::SignInToken::Make(me); }
    // Whatever is neither a deletion, the player nor the requests is answered as a question for
    // friends. A lost friends answer comes at once, even when isSlow is set.
    void Graph(const std::string& path, Method method, services::SocialDone done) override {
        if (method == Method::Delete) return Delete(path, done);
        if (path.starts_with("me?")) return done({.text = ToText(JsonValue::Object{{"id", me}, {"name", me}})});
        if (path.find("apprequests") != path.npos) return done(losesRequests ? lost : List(requests));
        if (losesFriends) return done(lost);
        JsonValue::List people;
        for (const std::string& id : friends) people.push_back(JsonValue::Object{{"id", id}, {"name", id}});
        // The reply is made now, so a friend added while it waits is not in it.
        late.push_back([done = std::move(done), reply = List(people)] { done(reply); });
        if (!isSlow) Answer();
    }
    void Answer() {
        // The list is emptied before the answers run, because an answer may ask again and so add
        // to it during the loop.
        for (const auto& answer : std::exchange(late, {})) answer();
    }
    void RequestDialog(const services::SocialRequest& request, services::SocialDone done) override {
        // A declined dialog leaves nothing in sent.
        if (!agrees) return done({.cancelled = true});
        sent.push_back(request);
        std::string to;
        // The ids are joined with commas and none at the end, as in a,b.
        for (const std::string& id : request.to) to += (to.empty() ? "" : ",") + id;
        done({.text = ToText(JsonValue::Object{{"to", to}})});
    }
    void ShareLink(const services::SocialLink& link, services::SocialDone done) override {
        shared.push_back(link);
        done({.text = "{}"});
    }
    void TrackPurchase(engine::Decimal, const std::string&, const std::map<std::string, std::string>&) override {}

private:
    inline static const services::SocialReply lost{.error = "There was no answer"};

    static services::SocialReply List(const JsonValue::List& all) {
        return {.text = ToText(JsonValue::Object{{"data", all}})};
    }
    void Delete(const std::string& id, const services::SocialDone& done) {
        // The entry is erased within the condition, and only if the set answer says true. An id
        // that is not there counts as a failure.
        const bool isGone = deleted.find("true") != std::string::npos &&
                            std::erase_if(requests, [&](const auto& each) { return each["id"].Text() == id; }) > 0;
        const services::SocialReply reply{.text = isGone ? deleted : R"({"success":false})"};
        // When the answer is lost the request is gone all the same, so the game hears of an error
        // although the deletion was done.
        late.push_back([done, reply = losesAnswers ? lost : reply] { done(reply); });
        if (!isSlow) Answer();
    }
};
