/*
 * Checks what a sign-in tells a phone to do with its save: push it, pull the server's, ask the
 * player, or start anew. Advice turns the flags of a reply into a short text, so each step is one
 * comparison. The steps build on one another, since the server remembers which device wrote last,
 * and a Phone keeps its user number between requests until a test sets it to 0. The later tests
 * cover the present for a first sign-in, names and pictures from outside, and refused tokens.
 */
#include "services/SignInToken.h"
#include "support/Phone.h"

namespace {

/// What a sign-in tells the game to do, in a few words.
std::string Advice(const JsonValue& reply) {
    std::string advice = reply["status"] == JsonValue(0) ? "" : "refused ";
    for (const char* flag : {"need_force_push", "need_pull", "show_choice_popup", "is_first_login_cloud",
                             "need_create_new_device", "relogin_cloud_as_new"})
        if (reply["data"][flag] == JsonValue(1)) advice += std::string(flag) + ' ';
    return advice;
}

const std::string save = R"({"cr_i": {"ch": "{\"pg\":7,\"total_stars\":3}"}})";
/// What a phone pushes that has got the present for the first sign-in.
std::string WithPresent(const Phone& phone) {
    return R"({"store_i": "{\"ch\":{\"gift_)" + std::to_string(phone.user) + R"(_sign_in\":1}}"})";
}
// Tells the server that the phone has no progress to lose, so it can advise a pull without asking
// the player.
const std::string emptyKitchen = R"({"pg": 0, "last_time_sync": "", "coin_1": 0, "coin_2": 0})";

}  // namespace

TEST(ServerSignIn, ADeviceFindsItsAccountAgain) {
    TestRules rules;
    Phone phone(rules, "one");
    EXPECT_EQ(Advice(phone.SignIn()), "need_force_push ");
    const int user = phone.user;
    EXPECT_EQ(Advice(phone.SignIn()), "need_force_push ") << "the save has never come";
    phone.Push(save, true);
    EXPECT_EQ(Advice(phone.SignIn()), "");

    // A phone without its number is still found by its device. Since it says nothing about its own
    // progress here, the player is asked.
    phone.user = 0;
    EXPECT_EQ(Advice(phone.SignIn()), "show_choice_popup ");
    phone.user = 0;
    const JsonValue reply = phone.SignIn({{"basic_info", emptyKitchen}});
    EXPECT_EQ(Advice(reply), "need_pull ");
    EXPECT_EQ(reply["data"]["all_data"].Text(), R"({"cr_i":"{\"pg\":7,\"total_stars\":3}"})");
    EXPECT_EQ(reply["data"]["other_info"]["device_name"].Text(), "Phone one");
    EXPECT_EQ(phone.user, user);

    // A number that doesn't belong to the device is refused, and the phone is told to register
    // anew.
    phone.user = user + 1;
    EXPECT_EQ(Advice(phone.SignIn()), "refused need_create_new_device ");
}

TEST(ServerSignIn, AnIdentityHasOneAccountOnAllItsDevices) {
    TestRules rules;
    Phone first(rules, "first"), second(rules, "second");
    first.SignIn();
    first.Push(save, true);
    const int user = first.user;
    EXPECT_EQ(Advice(first.SignIn({{"username", "pat"}, {"fullname", "Pat"}})), "is_first_login_cloud ");
    // Signing in with an identity for the first time keeps the account the phone already had.
    EXPECT_EQ(first.user, user);
    first.Push(WithPresent(first));
    // A token that no longer holds is accepted on a device that has already signed in as pat.
    EXPECT_EQ(Advice(first.SignIn({{"username", "pat"}, {"token", "expired"}})), "") << "the device is known";

    // The second phone gets an account of its own first; signing in as pat then moves it to pat's,
    // which already has a save, so the player must choose.
    second.SignIn();
    const JsonValue reply = second.SignIn({{"username", "pat"}});
    EXPECT_EQ(Advice(reply), "show_choice_popup ");
    EXPECT_EQ(reply["data"]["fullname"].Text(), "Pat");
    EXPECT_EQ(second.user, user);
    second.Push(save, true);
    EXPECT_EQ(Advice(second.SignIn({{"username", "pat"}})), "");
    EXPECT_EQ(Advice(first.SignIn({{"username", "pat"}})), "show_choice_popup ") << "the other one wrote last";
    // Being told to pull isn't proof that the save arrived, so the advice is repeated until the
    // phone pushes.
    for (int lost = 0; lost < 2; ++lost)
        EXPECT_EQ(Advice(first.SignIn({{"username", "pat"}, {"basic_info", emptyKitchen}})), "need_pull ");
    first.Push(save);
    EXPECT_EQ(Advice(first.SignIn({{"username", "pat"}, {"basic_info", emptyKitchen}})), "");

    // The phone still names pat's user, which can't be signed in to as sam; after dropping the
    // number, sam gets a new account.
    EXPECT_EQ(Advice(first.SignIn({{"username", "sam"}})), "refused relogin_cloud_as_new ");
    first.user = 0;
    EXPECT_EQ(Advice(first.SignIn({{"username", "sam"}})), "need_force_push is_first_login_cloud ");
    first.user = 0;
    EXPECT_EQ(Advice(first.SignIn()), "need_force_push ") << "its own account has gone to Pat";
}

TEST(ServerSignIn, ThePresentForTheFirstTimeIsDueUntilTheSaveHasIt) {
    TestRules rules;
    Phone phone(rules, "one");
    phone.SignIn();
    phone.Push(save, true);
    // The flag returns in each round although the gems differ and a save is pushed in between,
    // since that save lacks the key of the present.
    for (const char* gems : {"5", "6", "6"}) {  // won between two tries
        EXPECT_EQ(Advice(phone.SignIn({{"username", "pat"}, {"basic_info", R"({"pg": )" + std::string(gems) + "}"}})),
                  "is_first_login_cloud ");
        rules.now = rules.now + 90;
        phone.Push(save);  // it was on its way when the player signed in
    }
    phone.Push(WithPresent(phone));
    EXPECT_EQ(Advice(phone.SignIn({{"username", "pat"}})), "");
}

TEST(ServerSignIn, WhatASocialNetworkTellsIsReadableForAll) {
    TestRules rules;
    Phone phone(rules, "one");
    const JsonValue reply =
        phone.SignIn({{"username", "pat"}, {"fullname", std::string(51, 'x')}, {"avatar_url", "file:///etc/passwd"}});
    // A long name is shortened and a picture address that isn't accepted is left empty; the
    // sign-in isn't refused for them, unlike a change of profile.
    EXPECT_LT(reply["data"]["fullname"].Text().size(), 51u);
    EXPECT_EQ(reply["data"]["avatar_url"].Text(), "");
}

TEST(ServerSignIn, NobodyGetsInWithoutProof) {
    TestRules rules;
    Phone owner(rules, "owner"), thief(rules, "thief");
    owner.SignIn({{"username", "pat"}});
    owner.Push(save, true);
    // No token, a wrong one, a valid one with letters added, and a valid one made for somebody
    // else.
    for (const std::string& token : {std::string(), std::string("wrong"), services::SignInToken::Make("pat") + "AAAA",
                                     services::SignInToken::Make("sam")}) {
        const JsonValue reply = thief.SignIn({{"username", "pat"}, {"token", token}});
        EXPECT_EQ(reply["status"], JsonValue(1));
        EXPECT_TRUE(reply["data"].Members().empty());
    }
    // With a valid account of its own, the phone then names the owner's number. The push must be
    // refused with the request to sign in again and nothing else, so the reply shows nothing of
    // the owner's save.
    thief.SignIn();
    thief.user = owner.user;
    const JsonValue reply = thief.Push(save);
    EXPECT_EQ(reply["status"], JsonValue(1));
    EXPECT_EQ(reply["data"], (JsonValue::Object{{"need_relogin", 1}}));
}
