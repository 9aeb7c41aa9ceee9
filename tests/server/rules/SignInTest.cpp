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

    phone.user = 0;
    EXPECT_EQ(Advice(phone.SignIn()), "show_choice_popup ");
    phone.user = 0;
    const JsonValue reply = phone.SignIn({{"basic_info", emptyKitchen}});
    EXPECT_EQ(Advice(reply), "need_pull ");
    EXPECT_EQ(reply["data"]["all_data"].Text(), R"({"cr_i":"{\"pg\":7,\"total_stars\":3}"})");
    EXPECT_EQ(reply["data"]["other_info"]["device_name"].Text(), "Phone one");
    EXPECT_EQ(phone.user, user);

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
    EXPECT_EQ(first.user, user);
    EXPECT_EQ(Advice(first.SignIn({{"username", "pat"}, {"token", "expired"}})), "") << "the device is known";

    second.SignIn();
    const JsonValue reply = second.SignIn({{"username", "pat"}});
    EXPECT_EQ(Advice(reply), "show_choice_popup ");
    EXPECT_EQ(reply["data"]["fullname"].Text(), "Pat");
    EXPECT_EQ(second.user, user);
    second.Push(save, true);
    EXPECT_EQ(Advice(second.SignIn({{"username", "pat"}})), "");
    EXPECT_EQ(Advice(first.SignIn({{"username", "pat"}})), "show_choice_popup ") << "the other one wrote last";
    for (int lost = 0; lost < 2; ++lost)
        EXPECT_EQ(Advice(first.SignIn({{"username", "pat"}, {"basic_info", emptyKitchen}})), "need_pull ");
    first.Push(save);
    EXPECT_EQ(Advice(first.SignIn({{"username", "pat"}, {"basic_info", emptyKitchen}})), "");

    EXPECT_EQ(Advice(first.SignIn({{"username", "sam"}})), "refused relogin_cloud_as_new ");
    first.user = 0;
    EXPECT_EQ(Advice(first.SignIn({{"username", "sam"}})), "need_force_push is_first_login_cloud ");
    first.user = 0;
    EXPECT_EQ(Advice(first.SignIn()), "need_force_push ") << "its own account has gone to Pat";
}

TEST(ServerSignIn, ThePresentForTheFirstTimeComesThoughTheAnswerGetsLost) {
    TestRules rules;
    Phone phone(rules, "one");
    phone.SignIn();
    phone.Push(save, true);
    const Phone::Form form{{"username", "pat"}, {"token", services::SignInToken::Make("pat")}};
    for (int lost = 0; lost < 2; ++lost) {
        const JsonValue reply = phone.SignIn(form);
        EXPECT_EQ(Advice(reply), "is_first_login_cloud ");
        EXPECT_EQ(reply["data"]["server_time"].Text(), lost == 0 ? "2024/03/07 12:00:00" : "2024/03/07 12:00:30");
        rules.now = rules.now + 30;
    }
    rules.now = rules.now + 30;
    EXPECT_EQ(Advice(phone.SignIn(form)), "");
}

TEST(ServerSignIn, NobodyGetsInWithoutProof) {
    TestRules rules;
    Phone owner(rules, "owner"), thief(rules, "thief");
    owner.SignIn({{"username", "pat"}});
    owner.Push(save, true);
    for (const std::string& token : {std::string(), std::string("wrong"), services::SignInToken::Make("pat") + "AAAA",
                                     services::SignInToken::Make("sam")}) {
        const JsonValue reply = thief.SignIn({{"username", "pat"}, {"token", token}});
        EXPECT_EQ(reply["status"], JsonValue(1));
        EXPECT_TRUE(reply["data"].Members().empty());
    }
    thief.SignIn();
    thief.user = owner.user;
    const JsonValue reply = thief.Push(save);
    EXPECT_EQ(reply["status"], JsonValue(1));
    EXPECT_EQ(reply["data"], (JsonValue::Object{{"need_relogin", 1}}));
}
