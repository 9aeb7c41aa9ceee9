#include "support/Phone.h"

#include "engine/crypto/Crypto.h"
#include "services/SignInToken.h"

TestRules::TestRules() : content(ServerContent::Read(TestApp::DefaultConfig().content)) { Restart(); }

void TestRules::Restart() {
    backend.reset();
    backend = std::make_unique<Backend>(folder / "state", content, [this] { return now; });
}

static std::string Encoded(const Phone::Form& form) {
    std::string text;
    for (const auto& [name, value] : form) {
        text += (text.empty() ? "" : "&") + name + '=';
        for (const char letter : value) text += '%' + Hex(AsBytes({&letter, 1}));
    }
    return text;
}

JsonValue Phone::Ask(const std::string& operation, Form form) const {
    form.try_emplace("device_id", name);
    form.try_emplace("user_id", std::to_string(user));
    const auto reply = backend().Answer(operation, Encoded(form));
    if (!reply) throw Error("There is no operation " + operation);
    return ParseJson(*reply);
}

JsonValue Phone::SignIn(Form form) {
    form.try_emplace("client_info", R"({"device_name": "Phone )" + name + R"(", "app_version": "1.2"})");
    form.try_emplace("basic_info", R"({"pg": 5, "coin_1": 0})");
    const bool hasIdentity = form.contains("username");
    if (hasIdentity) {
        form.try_emplace("login_type", "1");
        form.try_emplace("token", services::SignInToken::Make(form["username"]));
    }
    JsonValue reply = Ask(hasIdentity ? "user_login_by_cloud_username" : "user_login_by_device_id", form);
    if (reply["status"] == JsonValue(0)) user = reply["data"]["user_id"].Int();
    return reply;
}

JsonValue Phone::Get(const std::string& operation, const Form& form) const {
    JsonValue reply = Ask(operation, form);
    EXPECT_EQ(reply["status"], JsonValue(0)) << operation << ": " << reply["msg"].Text();
    return reply["data"];
}

std::string Phone::WhyNot(const std::string& operation, const Form& form) const {
    return Ask(operation, form)["msg"].Text();
}

JsonValue Phone::Push(const std::string& payload, bool isForced, const std::string& taken) const {
    return Ask("user_sync_data",
               {{"data_sync", payload}, {"is_force_update", isForced ? "1" : "0"}, {"taken_save", taken}});
}
