/*
 * Checks how the server keeps a player's save and what happens when several devices write it. A
 * save is a set of named stores; Push sends changes to them, or the whole save when its second
 * argument is true. Held signs in afresh and reads back what is stored. When another device wrote
 * last, a push is answered with that device's save and its time, and the phone can then push the
 * whole save to settle it, naming the time of the one it took.
 */
#include "engine/storage/Files.h"
#include "server/rules/Form.h"
#include "support/Phone.h"

namespace {

/// What the server holds, as another phone of the account would get it.
JsonValue Held(TestRules& rules, const std::string& device) {
    Phone again(rules, device);
    return ParseJson(again.SignIn()["data"]["all_data"].Text());
}

// A store is JSON kept as text inside the save, so it is parsed on its own.
JsonValue Store(const JsonValue& save, const char* key) { return ParseJson(save[key].Text()); }

}  // namespace

TEST(SavesTest, ChangesGoIntoTheSave) {
    TestRules rules;
    Phone phone(rules, "phone");
    phone.SignIn();
    phone.Push(R"({"cr_i": {"ch": "{\"pg\":7,\"ht\":5}"}, "res1_i": {"ch": "{\"pc\":100}"}})", true);
    // Changes come in two shapes, an object with a text in "ch" or a text holding the whole
    // object. Here pg goes from 7 to 8, ht is deleted, and a store not seen before is created.
    phone.Push(R"({"cr_i": "{\"ch\":{\"pg\":8},\"del\":[\"ht\"]}", "decor_res1": "{\"ch\":{\"4\":{\"id\":4}}}"})");
    EXPECT_EQ(Store(Held(rules, "phone"), "cr_i"), ParseJson(R"({"pg": 8})"));
    EXPECT_EQ(Store(Held(rules, "phone"), "decor_res1"), ParseJson(R"({"4": {"id": 4}})"));

    phone.Push(R"({"cr_i": {"ch": "{\"pg\":9}"}})");
    EXPECT_EQ(Store(Held(rules, "phone"), "res1_i"), ParseJson(R"({"pc": 100})")) << "it wasn't named";
    // The same content sent as a whole save replaces everything, so res1_i is gone afterwards.
    phone.Push(R"({"cr_i": {"ch": "{\"pg\":9}"}})", true);
    EXPECT_EQ(Held(rules, "phone").Members().size(), 1u);
    rules.Restart();
    EXPECT_EQ(Store(Held(rules, "phone"), "cr_i"), ParseJson(R"({"pg": 9})"));
}

TEST(SavesTest, WhatCantBeReadChangesNothing) {
    TestRules rules;
    Phone phone(rules, "phone");
    phone.SignIn();
    phone.Push(R"({"cr_i": {"ch": "{\"pg\":7}"}})", true);
    // Two of these hold a good store "a" before a bad cr_i. Nothing of "a" may remain: a push is
    // taken as a whole or not at all.
    for (const char* payload : {"", "[]", "{", R"({"a": {"ch": "{\"x\":1}"}, "cr_i": {"ch": "{\"pg\":"}})",
                                R"({"a": "{\"ch\":{\"x\":1}}", "cr_i": "{\"ch\":[1]}"})", R"({"cr_i": 5})"}) {
        EXPECT_EQ(phone.Push(payload, true)["status"], JsonValue(1)) << payload;
        EXPECT_EQ(Held(rules, "phone"), ParseJson(R"({"cr_i": "{\"pg\":7}"})")) << payload;
    }
    // A long text in quotes is valid JSON but no object, and is refused too.
    EXPECT_EQ(phone.Push('"' + std::string(Form::mostBytes / 3, 'x') + '"')["status"], JsonValue(1));
}

TEST(SavesTest, AServerThatEndsInTheMiddleOfAPushHasTheOldSave) {
    TestRules rules, after;
    Phone phone(rules, "phone");
    phone.SignIn();
    phone.Push(R"({"cr_i": {"ch": "{\"pg\":7}"}})", true);
    // The backend is let go before its files are deleted and replaced.
    after.backend.reset();
    Files::DeleteFolder(after.folder / "state");
    rules.backend->Change([&](ServerState& state) {
        // The copy is made inside the change, before it is complete, so a backend opened on the
        // copied files must find the save as it was before the deletion.
        state.db.Do("DELETE FROM saves");
        Files::Copy(rules.folder / "state", after.folder / "state");  // its files as they are when it ends
    });
    after.Restart();
    EXPECT_EQ(Held(after, "phone"), ParseJson(R"({"cr_i": "{\"pg\":7}"})"));
}

TEST(SavesTest, TheDeviceThatWroteBeforeIsAskedWhichSaveCounts) {
    TestRules rules;
    Phone first(rules, "first"), second(rules, "second");
    first.SignIn({{"username", "pat"}});
    first.Push(R"({"cr_i": {"ch": "{\"pg\":1}"}})", true);
    second.SignIn({{"username", "pat"}});
    rules.now = rules.now + 60;
    second.Push(R"({"cr_i": {"ch": "{\"pg\":2}"}})", true);

    // The first phone hasn't seen the second one's save, so its change isn't merged: it gets the
    // save with pg 2, the time 12:01:00 from the 60 seconds above, and the name of the device that
    // wrote.
    const JsonValue reply = first.Push(R"({"cr_i": "{\"ch\":{\"pg\":3}}"})");
    EXPECT_EQ(reply["status"], JsonValue(1));
    EXPECT_EQ(reply["data"], ParseJson(R"({"all_data": "{\"cr_i\":\"{\\\"pg\\\":2}\"}",
        "last_time_sync": "2024/03/07 12:01:00", "other_info": {"device_name": "Phone second"},
        "show_choice_popup": 1})"));
    EXPECT_EQ(first.Push(R"({"cr_i": {"ch": "{\"pg\":3}"}})", true)["status"], JsonValue(0));
    // Now the first phone wrote last, so even an empty push from the second is answered with the
    // question.
    EXPECT_EQ(second.Push("{}")["status"], JsonValue(1));
}

TEST(SavesTest, WhoHasTakenTheSaveOfAnotherDevicePutsItOverNoNewerOne) {
    TestRules rules;  // whose clock stands still
    Phone first(rules, "first"), second(rules, "second");
    for (Phone* phone : {&first, &second}) phone->SignIn({{"username", "pat"}});
    const auto save = [](int gems) { return R"({"cr_i": {"ch": "{\"pg\":)" + std::to_string(gems) + "}\"}}"; };
    second.Push(save(1), true);
    // An empty push is enough to learn the time of the save that the other device wrote.
    const std::string taken = first.Push("{}")["data"]["last_time_sync"].Text();
    second.Push(save(2));

    const JsonValue reply = first.Push(save(1), true, taken);
    EXPECT_EQ(reply["data"]["show_choice_popup"], JsonValue(1));
    EXPECT_EQ(reply["data"]["all_data"].Text(), R"({"cr_i":"{\"pg\":2}"})");
    const std::string newer = reply["data"]["last_time_sync"].Text();
    // The time must grow with a write even when the clock stands still, or the save with pg 2
    // would pass for the one taken before. The year comes first in it, so comparing the texts
    // compares the times.
    EXPECT_GT(newer, taken);
    EXPECT_EQ(first.Push(save(2), true, newer)["status"], JsonValue(0));
    // The time named is outdated by now, but the last write was this phone's own, so the repeat is
    // accepted.
    EXPECT_EQ(first.Push(save(3), true, newer)["status"], JsonValue(0)) << "the first answer may have been lost";
    EXPECT_EQ(second.Push(save(4), true)["status"], JsonValue(0)) << "its player wants this one, whatever is there";

    // Two of three take it at once: the later one goes on from what the earlier one makes of it.
    Phone third(rules, "third");
    third.SignIn({{"username", "pat"}});
    const std::string latest = third.Push("{}")["data"]["last_time_sync"].Text();
    EXPECT_EQ(first.Push(save(5), true, latest)["status"], JsonValue(0));
    const JsonValue refused = third.Push(save(4), true, latest);
    EXPECT_EQ(refused["data"]["all_data"].Text(), R"({"cr_i":"{\"pg\":5}"})");
    EXPECT_EQ(third.Push(save(5), true, refused["data"]["last_time_sync"].Text())["status"], JsonValue(0));
}
