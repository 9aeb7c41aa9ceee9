/*
 * Exercises the settings through their whole life: typed values, writing to a SQLite file in
 * bundled transactions, recovery from a copy, a full disk and a killed process. Restart closes and
 * reopens the store, so whatever is read afterwards must come from the file. Whether something was
 * written is seen from the size of the write-ahead log. The last test works without the fixture
 * and lets a child process do the writing.
 */
#include "storage/Settings.h"

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cmath>
#include <csignal>
#include <limits>
#include <random>
#include <thread>

#include "base/Error.h"
#include "storage/Files.h"
#include "support/FullDisk.h"
#include "support/TestApp.h"

using namespace engine;

namespace {

struct SettingsTest : testing::Test {
    TestApp app;
    const std::filesystem::path data = app.folder / "data", file = data / "settings.db";

    void Restart() {
        Settings::Close();
        Settings::Open(data);
    }
    /// Grows with each transaction.
    std::uintmax_t Written() const { return std::filesystem::file_size(file.string() + "-wal"); }
};

}  // namespace

TEST_F(SettingsTest, AKeyHasOneValueOfOneType) {
    Settings::SetInt("key", 5);
    EXPECT_EQ(Settings::GetInt("key", 1), 5);
    // A value of another type counts as absent, so the default is returned and nothing is
    // converted.
    EXPECT_EQ(Settings::GetFloat("key", 2), 2);
    EXPECT_EQ(Settings::GetString("key", "none"), "none");
    Settings::SetString("key", "");
    EXPECT_EQ(Settings::GetInt("key", 1), 1);
    // An empty string is a value and not the same as a missing key.
    EXPECT_EQ(Settings::GetString("key", "none"), "");
    EXPECT_TRUE(Settings::Has("key"));
    Settings::Delete("key");
    EXPECT_FALSE(Settings::Has("key"));
    EXPECT_EQ(Settings::GetString("key", "none"), "none");
}

TEST_F(SettingsTest, AllValuesComeBackAsTheyWere) {
    // The length is given because the text has a zero byte in it, where the constructor would
    // otherwise stop. The umlaut and the sharp s take two bytes each, which makes 14.
    const std::string text = std::string("Grüße '\"; \0 ", 14) + std::string(100'000, 'x');
    Settings::SetInt("lowest", std::numeric_limits<int>::min());
    Settings::SetFloat("whole", 3);
    Settings::SetFloat("tenth", 0.1f);
    Settings::SetFloat("none", std::nanf(""));
    Settings::SetString("text", text);
    Settings::SetString("empty", "");
    Settings::SetString("gone", "soon");
    Settings::Device().SetInt("kept", 7);
    Restart();
    EXPECT_EQ(Settings::GetInt("lowest"), std::numeric_limits<int>::min());
    EXPECT_EQ(Settings::GetFloat("whole"), 3);
    EXPECT_EQ(Settings::GetFloat("tenth"), 0.1f);
    // NaN doesn't equal itself, so EXPECT_EQ would fail here.
    EXPECT_TRUE(std::isnan(Settings::GetFloat("none")));
    EXPECT_EQ(Settings::GetString("text"), text);
    EXPECT_EQ(Settings::GetString("empty", "absent"), "");

    // Comes after a restart, so the deletion itself has to reach the file, not just cancel a
    // pending write.
    Settings::Delete("gone");
    Restart();
    EXPECT_FALSE(Settings::Has("gone"));
    constexpr std::string_view kept[] = {"tenth", "gone"};
    // Deletes everything except the keys given; one that no longer exists does no harm.
    Settings::DeleteAll(kept);
    Restart();
    EXPECT_EQ(Settings::GetFloat("tenth"), 0.1f);
    EXPECT_FALSE(Settings::Has("text"));
    Settings::DeleteAll();
    Restart();
    EXPECT_FALSE(Settings::Has("tenth"));
    EXPECT_EQ(Settings::Device().GetInt("kept"), 7);
}

TEST_F(SettingsTest, ChangesReachTheFileOnceASecondAndInOneTransaction) {
    Settings::SetInt("a", 1);
    app.Step();
    const auto first = Written();
    Settings::SetInt("a", 2);
    // The change is still held back after 0.9 s, but written by 1.1 s.
    app.Run(0.9);
    EXPECT_EQ(Written(), first);
    app.Run(0.2);
    const auto second = Written();
    EXPECT_GT(second, first);

    // Setting the value a key already has, or deleting an absent one, is no change, so even Flush
    // writes nothing.
    Settings::SetInt("a", 2);
    Settings::Delete("absent");
    Settings::Flush();
    EXPECT_EQ(Written(), second);

    Settings::Together([&] {
        Settings::SetInt("a", 3);
        // Neither the end of the inner call nor the Flush in it writes. Only the end of the outer
        // call does, with both values at once.
        Settings::Together([] { Settings::Flush(); });
        Settings::SetInt("b", 3);
        EXPECT_EQ(Written(), second);
    });
    const auto third = Written();
    EXPECT_GT(third, second);

    Settings::SetInt("a", 4);
    app.Step();
    EXPECT_EQ(Written(), third);
    // Being paused writes the change in the next frame, without waiting for the second to pass.
    Input::Feed({.kind = InputEvent::Kind::Paused, .on = true});
    app.Step();
    EXPECT_GT(Written(), third);
}

TEST_F(SettingsTest, ADamagedOrLostFileIsReplacedByItsCopy) {
    const auto size = [&] { return std::filesystem::file_size(file); };
    // Doesn't check the range, which has to lie within the file.
    const auto overwrite = [&](std::uintmax_t from, std::uintmax_t length) {
        Bytes bytes = Files::ReadBytes(file);
        std::fill_n(bytes.begin() + static_cast<std::ptrdiff_t>(from), length, std::uint8_t(0xa5));
        Files::WriteBytes(file, bytes);
    };
    const std::pair<const char*, std::function<void()>> damages[] = {
        {"cut in half", [&] { std::filesystem::resize_file(file, size() / 2); }},
        {"cut to a few bytes", [&] { std::filesystem::resize_file(file, 50); }},
        {"emptied", [&] { std::filesystem::resize_file(file, 0); }},
        {"another file", [&] { Files::WriteText(file, "no database at all"); }},
        {"begin overwritten", [&] { overwrite(0, 200); }},
        {"middle overwritten", [&] { overwrite(size() / 2, 4096); }},
        {"lost", [&] { Files::Delete(file); }},
    };
    // At least 25'000 bytes of values, so that the damage in the middle lies within the file and
    // away from its header.
    for (int i = 0; i < 500; ++i) Settings::SetString("filler" + std::to_string(i), std::string(50, 'x'));
    for (const auto& [name, damage] : damages) {
        Settings::SetString("name", name);
        Restart();  // makes the copy
        // Set after the copy was made, so reading the older name below proves that the values come
        // from the copy.
        Settings::SetString("name", "later");
        Settings::Close();
        damage();
        EXPECT_TRUE(app.TakeErrors().empty()) << name;
        Settings::Open(data);
        EXPECT_EQ(Settings::GetString("name"), name);
        EXPECT_EQ(Settings::GetString("filler499"), std::string(50, 'x')) << name;
        EXPECT_EQ(app.TakeErrors().size(), 1u) << name;
    }
    EXPECT_TRUE(Files::Exists(data / "settings.db.damaged"));

    Settings::Close();
    // With the copy damaged too, the settings start empty, still with a single error, and can be
    // used again.
    Files::WriteText(file, "damaged");
    Files::WriteText(data / "settings.db.copy", "damaged too");
    Settings::Open(data);
    EXPECT_FALSE(Settings::Has("name"));
    EXPECT_EQ(app.TakeErrors().size(), 1u);
    Settings::SetInt("new", 1);
    Restart();
    EXPECT_EQ(Settings::GetInt("new"), 1);
}

TEST_F(SettingsTest, AFileInUseIsNoDamage) {
    Settings::SetInt("a", 1);
    Settings::Flush();
    SettingsStore other;
    EXPECT_THROW(other.Open(file), Error);
    // The value survives, so the failed attempt of the other store didn't get the file replaced as
    // damaged.
    Restart();
    EXPECT_EQ(Settings::GetInt("a"), 1);
}

TEST_F(SettingsTest, WhatCantBeWrittenIsTriedAgain) {
    {
        const FullDisk full;
        Settings::SetString("a", std::string(100'000, 'x'));
        EXPECT_THROW(Settings::Flush(), Error);
        // Within a frame the failure is reported as an error instead of being thrown, and the
        // change is kept for another try.
        app.Step();
        EXPECT_EQ(app.TakeErrors().size(), 1u);
        EXPECT_TRUE(Settings::IsStuck());
    }
    app.Run(1.1);
    EXPECT_FALSE(Settings::IsStuck());
    Restart();
    EXPECT_EQ(Settings::GetString("a"), std::string(100'000, 'x'));
}

// A suite of its own, since googletest doesn't allow TEST and TEST_F under one suite name.
TEST(SettingsKillTest, AllIsThereUpToTheLastTransaction) {
    const TestFolder folder;
    std::mt19937 random(11);
    int last = 0;
    for (int round = 0; round < 100; ++round) {
        int numbers[2];
        ASSERT_EQ(pipe(numbers), 0);
        const pid_t child = fork();
        if (child == 0) {
            Settings::Open(folder.path);
            // The child goes on from the stored number and never leaves this loop by itself, so it
            // can't return into the test runner.
            for (int i = Settings::GetInt("number") + 1;; ++i) {
                Settings::Together([i] {
                    Settings::SetInt("number", i);
                    Settings::SetString("text", std::string(static_cast<std::size_t>(i * 37 % 20'000), 'x'));
                    Settings::SetString("same", std::to_string(i));
                });
                Settings::Flush();
                // Told only after Flush, so a number in the pipe is one that must be found in the
                // file.
                if (write(numbers[1], &i, sizeof i) != sizeof i) _exit(1);
            }
        }
        // As long as the parent held this end open, the loop that empties the pipe would wait
        // forever instead of reaching its end.
        close(numbers[1]);
        // Every other time it surely writes: on a busy machine a new process may take longer than it is given.
        if (round % 2 == 0) {
            ASSERT_EQ(read(numbers[0], &last, sizeof last), static_cast<ssize_t>(sizeof last));
        }
        std::this_thread::sleep_for(std::chrono::microseconds(random() % 15'000));
        kill(child, SIGKILL);
        // The store can't be opened while another has the file in use, so the child must be gone
        // first.
        waitpid(child, nullptr, 0);
        for (int number; read(numbers[0], &number, sizeof number) == sizeof number;) last = number;
        close(numbers[0]);

        SettingsStore store;
        store.Open(folder / "settings.db");
        const int number = store.GetInt("number");
        ASSERT_GE(number, last);
        ASSERT_LE(number, last + 1);  // the last one may be stored but not told any more
        last = number;
        ASSERT_EQ(store.GetString("same", "0"), std::to_string(number));
        // The length depends on the number, such as 2'200 for 600, so values from different
        // transactions would not fit together.
        ASSERT_EQ(store.GetString("text").size(), static_cast<std::size_t>(number * 37 % 20'000));
    }
    EXPECT_GT(last, 0);
}
