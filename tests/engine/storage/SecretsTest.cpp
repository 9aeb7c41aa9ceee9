/*
 * Stores secrets and looks at the files behind them: neither names nor values may be readable
 * there, and only the owner has access. When the key or the file is damaged, a secret reads as
 * empty, one error is reported and the file is put aside.
 */
#include "storage/Secrets.h"

#include <gtest/gtest.h>

#include "assets/Paths.h"
#include "storage/Files.h"
#include "support/TestApp.h"

using namespace engine;

namespace {

struct SecretsTest : testing::Test {
    TestApp app;
    // The key lies beside the data folder, not in it: for "x/data" it is "x/data.key".
    const std::filesystem::path data = Paths::Persistent(), file = data / "secrets", key = data.string() + ".key";
};

}  // namespace

TEST_F(SecretsTest, AreKeptEncipheredForTheOwnerOnly) {
    EXPECT_EQ(Secrets::Get("token"), "");
    Secrets::Set("token", "open sesame");
    Secrets::Set("other", "x");
    Secrets::Delete("other");
    Secrets::Delete("absent");
    EXPECT_EQ(Secrets::Get("token"), "open sesame");
    EXPECT_EQ(Secrets::Get("other"), "");

    for (const auto& path : {file, key}) {
        using std::filesystem::perms;
        EXPECT_EQ(std::filesystem::status(path).permissions(), perms::owner_read | perms::owner_write) << path;
        // The name of a secret is hidden as well as its value.
        for (const char* part : {"sesame", "token"})
            EXPECT_EQ(Files::ReadText(path).find(part), std::string::npos) << path;
    }
}

TEST_F(SecretsTest, WhatCantBeOpenedIsPutAsideWithAnError) {
    const std::function<void()> damages[] = {
        [&] { Files::Delete(key); },
        [&] { Files::WriteText(file, "short"); },
        [&] { std::filesystem::resize_file(file, std::filesystem::file_size(file) / 2); },
    };
    for (const auto& damage : damages) {
        // Also shows that secrets can be stored again after the damage of the round before.
        Secrets::Set("token", "open sesame");
        damage();
        EXPECT_EQ(Secrets::Get("token"), "");
        const std::vector<std::string> errors = app.TakeErrors();
        ASSERT_EQ(errors.size(), 1u);
        EXPECT_NE(errors[0].find(file), std::string::npos);
        EXPECT_TRUE(Files::Exists(data / "secrets.damaged"));
    }
}
