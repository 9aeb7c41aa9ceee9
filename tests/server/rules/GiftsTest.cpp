/*
 * Checks what the server gives away: mails with gifts, referral codes, popup rewards, and the
 * profile a player may set. Each test builds its own TestRules, signs in one or more Phones and
 * moves rules.now by hand to reach a later day. Get is used for requests that should succeed,
 * WhyNot for the reason of a refusal, which is empty on success. A recurring rule is that the
 * device that claimed may ask again and get the same answer, while another device of the account
 * may not.
 */
#include "server/rules/Mailbox.h"
#include "support/Phone.h"

namespace {

std::vector<std::string> Titles(const Phone& phone) {
    std::vector<std::string> titles;
    const JsonValue mails = phone.Get("email_user_get");
    for (const JsonValue& mail : mails.Items()) titles.push_back(mail["title"].Text());
    return titles;
}

Phone::Form Mail(int id) { return {{"email_id", std::to_string(id)}}; }

}  // namespace

TEST(GiftsTest, AGiftIsGivenOnce) {
    TestRules rules;
    Phone first(rules, "first"), second(rules, "second"), other(rules, "other");
    // Both phones sign in as pat and so share one account; the third phone has an account of its
    // own.
    for (Phone* phone : {&first, &second}) phone->SignIn({{"username", "pat"}});
    other.SignIn();
    ASSERT_EQ(Titles(first), std::vector<std::string>{"Welcome, Chef!"});
    rules.now = DateTime(2024, 3, 11);  // a Monday, which brings news
    const JsonValue mails = first.Get("email_user_get");
    ASSERT_EQ(mails.Items().size(), 2u);
    // The newest mail comes first, so the welcome is now second, after the news.
    const JsonValue& welcome = mails[1];
    EXPECT_EQ(welcome["email_type"], JsonValue(1));
    // The gift is JSON held as text inside the mail, so it is parsed a second time.
    EXPECT_FALSE(ParseJson(welcome["gift"].Text()).Items().empty());
    const Phone::Form mail = Mail(welcome["id"].Int());

    // This is a count: the news and the welcome make 2. Reading the welcome leaves it at 2, and
    // claiming its gift brings it to 1, for the unread news.
    EXPECT_EQ(first.Get("email_user_check_has_mail")["has_email"], JsonValue(2));
    first.Get("email_user_read", mail);
    EXPECT_EQ(first.Get("email_user_check_has_mail")["has_email"], JsonValue(2)) << "it is still to be claimed";
    EXPECT_EQ(other.WhyNot("email_user_claim_gift", mail), "Server/NoSuchMail");
    first.Get("email_user_claim_gift", mail);
    EXPECT_EQ(first.Get("email_user_check_has_mail")["has_email"], JsonValue(1));
    // The delays add up, so the last claim comes more than 30 days after the first. The restart in
    // each round shows that who claimed is kept in storage and not just in memory.
    for (const double later : {0, 20, 90, 30 * 86400}) {
        rules.now = rules.now + later;
        first.Get("email_user_claim_gift", mail);  // the answer may have been lost
        EXPECT_EQ(second.WhyNot("email_user_claim_gift", mail), "Server/NoSuchMail");
        rules.Restart();
    }
    EXPECT_FALSE(std::ranges::count(Titles(first), "Welcome, Chef!"));
}

TEST(GiftsTest, ALetterWithOnlyALifeIsDoneWhenItIsRead) {
    TestRules rules;
    Phone phone(rules, "phone");
    phone.SignIn();
    const int before = phone.Get("email_user_check_has_mail")["has_email"].Int();
    // Each gift stands with the number of mails it leaves waiting once read: a single item of type
    // 10 leaves none, while a further item of type 1 still has to be claimed.
    const std::pair<const char*, int> gifts[]{{R"([{"type": 10, "quantity": 1}])", 0},
                                              {R"([{"type": 10, "quantity": 1}, {"type": 1, "quantity": 5}])", 1}};
    int waiting = before;
    for (const auto& [gift, left] : gifts) {
        int id = 0;
        rules.backend->Change([&, gift = gift](ServerState& state) {
            Mailbox::Send(state, phone.user, {.kind = Mailbox::Kind::Gift, .gift = ParseJson(gift)});
            // Taken within the same change, right after the mail is stored, so that no other row
            // can come between.
            id = static_cast<int>(state.db.LastId());
        });
        EXPECT_EQ(phone.Get("email_user_check_has_mail")["has_email"], JsonValue(waiting + 1));
        phone.Get("email_user_read", Mail(id));
        // From a count of n the checks see n + 1, n, n + 1 and again n + 1, as the second letter
        // stays.
        waiting += left;
        EXPECT_EQ(phone.Get("email_user_check_has_mail")["has_email"], JsonValue(waiting)) << gift;
    }
}

TEST(GiftsTest, NewsStayForThreeWeeks) {
    TestRules rules;
    Phone phone(rules, "phone");
    phone.SignIn();
    std::vector<std::size_t> mails;
    for (int week = 0; week < 6; ++week) {
        // Counted before the clock moves on. The welcome is alone at first, each week adds one
        // piece of news, and from the fifth count on one goes as another comes, which holds the
        // total at 1 + 3.
        mails.push_back(Titles(phone).size());
        rules.now = rules.now + 7 * 86400;
    }
    EXPECT_EQ(mails, (std::vector<std::size_t>{1, 2, 3, 4, 4, 4})) << "with the welcome";
}

TEST(GiftsTest, AForcedMailStaysUntilItsDataAreSet) {
    TestRules rules;
    Phone phone(rules, "phone");
    phone.SignIn();
    const std::size_t before = Titles(phone).size();
    int id = 0;
    rules.backend->Change([&](ServerState& state) {
        Mailbox::Send(state, phone.user,
                      {.kind = Mailbox::Kind::ForcedData, .title = "Sorry", .gift = ParseJson(R"({"reward": []})")});
        Mailbox::Send(state, phone.user, {.kind = Mailbox::Kind::Gift, .title = "Short", .seconds = 10});
        // The short mail was stored last, so the forced one has the number before it.
        id = static_cast<int>(state.db.LastId()) - 1;
    });
    // An ordinary gift can't be taken by the request for forced data, even while it is still
    // valid.
    EXPECT_EQ(phone.WhyNot("email_user_claim_force_set", Mail(id + 1)), "Server/NoSuchMail");
    // Exactly the ten seconds it was given: a mail is already over at its last second.
    rules.now = rules.now + 10;
    EXPECT_EQ(Titles(phone).size(), before + 1) << "the short one is over";
    // Claiming may be repeated and leaves the mail in place; the success message after it is what
    // removes it.
    for (int i = 0; i < 2; ++i) phone.Get("email_user_claim_force_set", Mail(id));
    phone.Get("email_user_claim_force_set_success", Mail(id));
    EXPECT_EQ(Titles(phone).size(), before);
}

TEST(GiftsTest, AReferralCodeRewardsBothSidesOnce) {
    TestRules rules;
    Phone owner(rules, "owner"), guest(rules, "guest");
    const std::string code = owner.SignIn()["data"]["ref_code"].Text();
    const std::string own = guest.SignIn()["data"]["ref_code"].Text();
    const std::size_t before = Titles(owner).size();
    // A player's own code is refused as if it didn't exist.
    EXPECT_EQ(guest.WhyNot("user_ref_claim", {{"user_ref_id", own}}), "Server/NoSuchCode");
    // Codes are accepted with a space in front and in small letters: "AB1" would be sent as "
    // ab1".
    std::string typed = " " + code;
    for (char& letter : typed) letter = static_cast<char>(std::tolower(letter));
    const JsonValue present = guest.Get("user_ref_claim", {{"user_ref_id", typed}});
    EXPECT_FALSE(present.Items().empty());
    rules.now = rules.now + 86400;
    EXPECT_EQ(guest.Get("user_ref_claim", {{"user_ref_id", code}}), present) << "the answer may have been lost";
    Phone second(rules, "second");
    // Guest and second become devices of one account, so the guest's claim counts against the
    // second phone too.
    for (Phone* phone : {&guest, &second}) phone->SignIn({{"username", "pat"}});
    EXPECT_EQ(second.WhyNot("user_ref_claim", {{"user_ref_id", code}}), "Server/ClaimedBefore");
    EXPECT_EQ(guest.Get("user_ref_get")["user_ref_id"], JsonValue(owner.user));
    // The guest claimed twice, but the owner was sent one mail. The one day that passed brings no
    // Monday news to blur the count.
    EXPECT_EQ(Titles(owner).size(), before + 1);
}

TEST(GiftsTest, APopupGivesItsRewardForItsCode) {
    TestRules rules;
    rules.content.popups = {
        ParseJson(R"({"id": 4, "data": "{\"keyValueCfg\":[{\"key\":\"reward_code\",\"value\":\"SPRING\"}]}"})")};
    // The popup is set in the content first, and the restart lets the backend take it up.
    rules.Restart();
    Phone phone(rules, "phone");
    phone.SignIn();
    const auto claim = [&](const char* popup, const char* code) {
        return phone.WhyNot("event_popup_claim", {{"event_id", popup}, {"reward_code", code}});
    };
    EXPECT_EQ(phone.Get("event_popup_get").Items().size(), 1u);
    // An unknown popup and a wrong code have different refusals; neither uses up the reward, as
    // the right code still works afterwards.
    EXPECT_EQ(claim("5", "SPRING"), "Server/OfferIsOver");
    EXPECT_EQ(claim("4", ""), "Server/NoSuchCode");
    EXPECT_EQ(claim("4", "SPRING"), "");
    rules.now = rules.now + 86400;
    EXPECT_EQ(claim("4", "SPRING"), "") << "the answer may have been lost";
    // A claimed popup is no longer offered, although its claim is still answered.
    EXPECT_TRUE(phone.Get("event_popup_get").Items().empty());
    const int user = phone.user;
    // The phone drops its number and names the old one in the sign-in form instead. The claim
    // follows that user into pat's account, where the second phone is then refused.
    phone.user = 0;
    phone.SignIn({{"username", "pat"}, {"user_id", std::to_string(user)}});
    Phone second(rules, "second");
    second.SignIn({{"username", "pat"}});
    EXPECT_EQ(second.WhyNot("event_popup_claim", {{"event_id", "4"}, {"reward_code", "SPRING"}}),
              "Server/ClaimedBefore");
}

TEST(GiftsTest, AProfileHasANameAndAPicture) {
    TestRules rules;
    Phone phone(rules, "phone");
    phone.SignIn();
    // Each profile stands with its refusal, empty where it is accepted. Spaces at the ends don't
    // count, so "  " is too short; 51 letters are too many, and 2147483648 is one more than a
    // 32-bit int holds.
    const std::pair<std::string, const char*> cases[]{
        {R"({"fullname": " Kim ", "avatar_id": 4, "avatar_url": ""})", ""},
        {R"({"fullname": "  ", "avatar_id": 4, "avatar_url": ""})", "Server/NameLength"},
        {R"({"fullname": ")" + std::string(51, 'x') + R"(", "avatar_id": 4})", "Server/NameLength"},
        {R"({"fullname": "Kim", "avatar_id": 4, "avatar_url": "file:///etc/passwd"})", "Server/NotUnderstood"},
        {R"({"fullname": "Kim", "avatar_id": 4, "avatar_url": "https://)" + std::string(1000, 'x') + R"("})",
         "Server/NotUnderstood"},
        {R"({"fullname": "Kim", "avatar_id": 2147483648})", "Server/NotUnderstood"},
        {R"({"fullname": "Kim", "avatar_id": -2})", "Server/NotUnderstood"},
    };
    for (const auto& [profile, refusal] : cases)
        EXPECT_EQ(phone.WhyNot("user_change_profile", {{"new_profile", profile}}), refusal) << profile;
    // The spaces around the accepted name are gone.
    EXPECT_EQ(phone.SignIn()["data"]["fullname"].Text(), "Kim");
}
