/*
 * Drives sign-in, graph queries and dialogs against a document with one profile, three friends and
 * two requests. Replies arrive in later frames through one kind of callback, which turns them into
 * short texts in `heard`. A dialog's choice has to be scripted before the dialog is opened. After
 * a Restart, Start must be called before `social` is used again.
 */
#include "services/SocialSignIn.h"

#include "engine/time/Clock.h"
#include "services/ServicesTest.h"
#include "services/StandInDialog.h"

using namespace services;

struct SocialSignInTest : ServicesTest {
    SocialSignIn* social = nullptr;

    SocialSignInTest() {
        // The data of r1 is JSON inside a text, hence the escaped quotes; r2 has none at all.
        File("social", R"({"profile": {"id": "7", "name": "Pat"},
            "friends": [{"id": "1", "name": "Ann"}, {"id": "2", "name": "Ben"}, {"id": "3", "name": "Cat"}],
            "apprequests": [{"id": "r1", "data": "{\"type\":\"send_lives\"}"}, {"id": "r2"}]})");
        Start();
    }
    void Start() {
        // Looked up at each Start, so that no test goes on with the pointer from before a Restart.
        social = &SocialSignIn::Instance();
        social->Start();
    }
    SocialDone Reply() {
        return [this](const SocialReply& reply) {
            // Cancelling is checked first, as it is no failure. The wording of an error is
            // dropped, so tests do not depend on it.
            heard.push_back(reply.cancelled ? "cancelled" : reply.error.empty() ? reply.text : "failed");
        };
    }
    std::string Graph(const std::string& path, SocialSignIn::Method method = SocialSignIn::Method::Get) {
        social->Graph(path, method, Reply());
        const Lines replies = Answers();
        // No reply, or two of them, gives a text that no test expects, so a callback called twice
        // is noticed as well.
        return replies.size() == 1 ? replies.front() : "no single reply";
    }
    void SignIn(const char* choice, const char* reply) {
        StandInDialog::Script({choice});
        social->SignIn({"public_profile", "user_friends"}, Reply());
        EXPECT_EQ(Answers(), Lines{reply});
    }
};

TEST_F(SocialSignInTest, StaysSignedInUntilSignOut) {
    SignIn("Cancel", "cancelled");
    EXPECT_FALSE(social->IsSignedIn());
    EXPECT_EQ(Graph("me"), "failed");
    SignIn("Sign in", "{}");
    const std::string token = social->Token();
    EXPECT_NE(token, "");
    Restart();
    Start();
    EXPECT_TRUE(social->IsSignedIn());
    EXPECT_EQ(social->Token(), token);
    social->SignOut();
    EXPECT_FALSE(social->IsSignedIn());
    EXPECT_EQ(social->Token(), "");
}

TEST_F(SocialSignInTest, GivesTheProfileAndListsInPages) {
    SignIn("Sign in", "{}");
    // The answer holds those wanted fields that the profile has, in the profile's order: id comes
    // first although name was asked for first, and the picture and the friends are left out.
    EXPECT_EQ(Graph("me?fields=name,id,picture.height(256), friends"), R"({"id":"7","name":"Pat"})");
    // The cursor counts the entries passed and is not an id: in DeletesARequestOnce the single
    // entry r2 gives "1". An empty one starts at the beginning.
    EXPECT_EQ(Graph("me/friends?limit=2&after="),
              R"({"data":[{"id":"1","name":"Ann"},{"id":"2","name":"Ben"}],"paging":{"cursors":{"after":"2"}}})");
    EXPECT_EQ(Graph("me/friends?limit=2&after=2"),
              R"({"data":[{"id":"3","name":"Cat"}],"paging":{"cursors":{"after":"3"}}})");
    // Past the end the list is empty and the cursor stays at 3.
    EXPECT_EQ(Graph("me/friends?limit=2&after=3"), R"({"data":[],"paging":{"cursors":{"after":"3"}}})");
    EXPECT_EQ(Graph("me/enemies"), "failed");
}

TEST_F(SocialSignInTest, DeletesARequestOnce) {
    SignIn("Sign in", "{}");
    EXPECT_EQ(Graph("r1", SocialSignIn::Method::Delete), R"({"success":true})");
    EXPECT_EQ(Graph("r1", SocialSignIn::Method::Delete), "failed");
    EXPECT_EQ(Graph("/me/apprequests?limit=1000"), R"({"data":[{"id":"r2"}],"paging":{"cursors":{"after":"1"}}})");
}

TEST_F(SocialSignInTest, ADialogNamesTheFriendsItWentTo) {
    // One choice for each dialog, used up in the order in which the dialogs are opened.
    StandInDialog::Script({"Send", "Cancel", "Share"});
    const SocialRequest request{.title = "Ask for Lives!", .message = "Help!", .to = {"1", "3"}, .data = "{}"};
    social->RequestDialog(request, Reply());
    EXPECT_EQ(Answers(), Lines{R"({"to":"1,3"})"});
    social->RequestDialog(request, Reply());
    social->ShareLink({.title = "A game"}, Reply());
    EXPECT_EQ(Answers(), (Lines{"cancelled", "{}"}));
    StandInSettings::Current().offline = true;
    EXPECT_EQ(Graph("me"), "failed");
}

TEST_F(SocialSignInTest, FriendsAnswerAndAreHeardOnce) {
    SignIn("Sign in", "{}");
    // With r1 gone, r2 is the one request left, which gives the first count below.
    EXPECT_EQ(Graph("r1", SocialSignIn::Method::Delete), R"({"success":true})");
    StandInDialog::Script({"Send", "Send"});
    social->RequestDialog({.to = {"1"}, .data = R"({"type":"ask_lives","userId":5})"}, Reply());
    social->RequestDialog({.to = {"2"}, .data = R"({"type":"send_lives","userId":5})"}, Reply());
    // Clears the two dialog replies away. Graph would otherwise find them in `heard` and take them
    // for an answer inside its call.
    Answers();
    const auto waiting = [&] { return engine::ParseJson(Graph("/me/apprequests?limit=1000"))["data"].Items().size(); };
    EXPECT_EQ(waiting(), 1u);
    const auto wait = [](double seconds) { engine::Clock::SetUtcNow(engine::Clock::UtcNow() + seconds); };
    wait(180);
    // r2 and the life that answers the ask.
    EXPECT_EQ(waiting(), 2u) << "a life";
    Restart();
    Start();
    // The clock has gone back with the restart, so the life is not due yet and only r2 counts.
    EXPECT_EQ(waiting(), 1u) << "it is noon again";
    wait(24 * 60 * 60 + 60);
    // A day and a minute later: r2, the life and one ask from a friend. The life is not counted a
    // second time.
    EXPECT_EQ(waiting(), 3u) << "and an ask";
}
