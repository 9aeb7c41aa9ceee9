/*
 * Checks how pictures for players, teams, restaurants and events reach a caller: from the game's
 * own atlases, from memory, from a file or from a server. The fixture runs the game against a
 * local test server and gathers the sprites handed to its callback in one list. The tests read
 * from that list what came and in which order, and the server's request count tells whether a
 * picture was fetched or had been kept. Logging out empties the memory but not the files, which is
 * how a test gets from one layer to the next.
 */
#include "social/profile/SocialResouces.h"

#include <gtest/gtest.h>

#include "content/bundles/AssetBundleLoader.h"
#include "content/pictures/DownloadUtils.h"
#include "content/pictures/Md5Utils.h"
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/assets/Paths.h"
#include "engine/draw/Texture.h"
#include "engine/time/Clock.h"
#include "framework/core/EventManager.h"
#include "social/team/MemberData.h"
#include "support/GameApp.h"
#include "support/TestServer.h"

namespace {

// One pixel high, so that the width alone tells one picture from another.
std::string PictureOf(int width) {
    const Bytes png = Texture(width, 1, std::vector<Color>(static_cast<std::size_t>(width))).ToPng();
    return std::string(AsText(png));
}

struct Avatars : testing::Test {
    GameApp app;
    TestServer server;
    Ref<SocialResouces> avatars = GameApp::Add<SocialResouces>();
    std::vector<SpritePtr> given;
    SocialResouces::OnSprite give = [this](const SpritePtr& sprite) { given.push_back(sprite); };

    Avatars() {
        GameConfigManager::Instance()->Init();
        ReadMember(*avatars, "defaultUserAvatar", "userAvatarAtlas/anybody");
        ReadMember(*avatars, "defaultTeamAvatar", "socialAvatarAtlas/anyTeam");
        app.Step();
    }
    // Empties the list as well, so that the next check starts from nothing.
    std::string Names() {
        std::string names;
        for (const SpritePtr& sprite : given) names += sprite->name + " ";
        given.clear();
        return names;
    }
    // The name is the hash of the address and ends in .jpg, though the pictures served here are
    // PNG.
    static Files::Path FileOf(const std::string& url) {
        return IOUtils::USER_PROFILE_AVATAR() / (Md5Utils::CreateMD5Hash(url) + ".jpg");
    }
    /// Until the server has been asked so often and the answer has been dealt with.
    void AwaitAnswer(std::size_t requests) {
        app.Await([&] { return server.Requests().size() == requests; });
        // A refused picture calls nobody back, so a tenth of a second of real time is left for
        // handling the answer.
        app.Await([until = Clock::Real() + 0.1] { return Clock::Real() > until; });
    }
};

}  // namespace

TEST_F(Avatars, ThatComeWithTheGameAreGivenAtOnce) {
    // 1 is the bear, 99 is unknown and falls back to the default set in the fixture, and -1
    // without an address is the bear again. The member with -3 gets the default, hence the four
    // names below.
    for (const int id : {1, 99, -1}) avatars->GetMemberAvatar(id, "", give);
    MemberData nobody;
    nobody.avatar_id = -3;
    avatars->GetMemberAvatar(nobody, give);
    EXPECT_EQ(Names(), "bear anybody bear anybody ");
    EXPECT_EQ(avatars->GetTeamAvatarSprite(2)->name, "team2");
    EXPECT_EQ(avatars->GetTeamAvatarSprite(99)->name, "anyTeam");
    EXPECT_EQ(avatars->GetTeamAvatarSprite("no such badge")->name, "anyTeam");
    EXPECT_EQ(avatars->GetCurrentTeamAvatar()->name, "anyTeam");
}

TEST_F(Avatars, OfAccountsAreFetchedOnceAndKept) {
    server.On("/me.png", {.body = PictureOf(3)});
    const std::string url = server.Url("/me.png");
    // -1 with an address gives twice: the placeholder before the call returns, then the picture
    // once it has come.
    avatars->GetMemberAvatar(-1, url, give);
    ASSERT_EQ(given.size(), 1u);
    EXPECT_EQ(given[0]->name, "anybody");
    app.Await([&] { return given.size() == 2; });
    EXPECT_EQ(given[1]->texture->Width(), 3);
    EXPECT_TRUE(Files::Exists(FileOf(url)));

    avatars->LoadFaceBookOrGoogleAvatar(url, give);
    EXPECT_EQ(given.at(2), given[1]);
    EventManager::RaiseLogoutEvent();
    avatars->LoadFaceBookOrGoogleAvatar(url, give);  // from the file
    ASSERT_EQ(given.size(), 4u);
    // The list still holds the earlier sprite, so a different pointer means that the picture was
    // read anew.
    EXPECT_NE(given[3], given[1]);
    EXPECT_EQ(server.Requests().size(), 1u);

    // A file that broke is fetched again.
    Files::WriteText(FileOf(url), "half a pict");
    EventManager::RaiseLogoutEvent();
    avatars->LoadFaceBookOrGoogleAvatar(url, give);
    app.Await([&] { return given.size() == 5; });
    EXPECT_EQ(server.Requests().size(), 2u);
    EXPECT_EQ(app.TakeErrors().size(), 1u);
}

TEST_F(Avatars, FiftyAreKeptInMemory) {
    const auto load = [&](int i) {
        const std::string url = "https://faces/" + std::to_string(i);
        // With the file in place the sprite is given during the call, so given.back() is the one
        // asked for and no server is needed.
        if (!Files::Exists(FileOf(url))) Files::WriteText(FileOf(url), PictureOf(1));
        avatars->LoadFaceBookOrGoogleAvatar(url, give);
        return given.back();
    };
    const SpritePtr first = load(0);
    for (int i = 1; i < 50; ++i) load(i);
    // Pictures 0 to 49 fit, so 0 is still the same sprite. Picture 50 is one too many and 0 goes,
    // although it was used just before: recent use does not protect a picture.
    EXPECT_EQ(load(0), first);
    const SpritePtr next = load(50);
    EXPECT_NE(load(0), first);
    EXPECT_EQ(load(50), next);
}

TEST_F(Avatars, FromBadAddressesLeaveThePlaceholderAndNoFile) {
    server.On("/text", {.body = "I am a picture, honestly."});
    server.On("/wide", {.body = PictureOf(5000)});
    // Begins as a good picture, so what is left to object to is the eight million bytes behind it.
    server.On("/heavy", {.body = PictureOf(1) + std::string(8'000'000, ' ')});
    std::size_t requests = 0;
    for (const char* path : {"/text", "/wide", "/heavy", "/missing"}) {
        avatars->LoadFaceBookOrGoogleAvatar(server.Url(path), give);
        AwaitAnswer(++requests);
    }
    const Files::Path secret = Paths::Persistent() / "own.png";
    Files::WriteText(secret, PictureOf(1));
    // Makes no request that could be awaited, hence the fixed half second.
    avatars->LoadFaceBookOrGoogleAvatar("file://" + secret.string(), give);
    app.Run(0.5);
    EXPECT_TRUE(given.empty());
    EXPECT_FALSE(Files::Exists(IOUtils::USER_PROFILE_AVATAR()));
    EXPECT_EQ(app.TakeErrors().size(), 2u);
}

TEST_F(Avatars, OneThatWouldHoldUpTheGameIsFetchedOnceAndNotShown) {
    server.On("/large", {.body = PictureOf(600)});
    // The rows ask one after the other. If the refusal were forgotten, the server would count
    // three requests.
    for (int row = 0; row < 3; ++row) {
        avatars->LoadFaceBookOrGoogleAvatar(server.Url("/large"), give);
        app.Settle();
    }
    EXPECT_TRUE(given.empty());
    EXPECT_EQ(server.Requests().size(), 1u);
    EXPECT_EQ(app.TakeErrors().size(), 1u);
}

TEST_F(Avatars, OldFilesAreThinnedOut) {
    const Files::Path folder = IOUtils::USER_PROFILE_AVATAR();
    IOUtils::ClearCacheFiles(folder);
    const Files::Path old = folder / "old.jpg", young = folder / "young.jpg";
    for (const Files::Path& file : {old, young}) Files::WriteText(file, "");
    std::filesystem::last_write_time(old, std::filesystem::last_write_time(old) - std::chrono::hours(50));
    // Now is 48 hours after young was written and 98 after old, which was set back by 50. The
    // limit lies between the two, and 48 hours are still within it.
    Clock::SetUtcNow(Files::Modified(young) + 2 * 24 * 60 * 60);
    IOUtils::ClearCacheFiles(folder);
    EXPECT_FALSE(Files::Exists(old));
    EXPECT_TRUE(Files::Exists(young));
}

TEST_F(Avatars, PicturesOfRestaurantsAndEventsAreKeptToo) {
    server.On("/burger.png", {.body = PictureOf(2)});
    const std::string url = server.Url("/burger.png"), hash = Md5Utils::CreateMD5Hash(url);
    // One address is kept in two folders, with .jpg in the first and without an ending in the
    // second. Both calls accept an empty callback.
    DownloadUtils::LoadRestaurantResouces(*avatars, url, {});
    DownloadUtils::LoadCacheSprite(*avatars, url, {});
    app.Await([&] {
        return Files::Exists(Paths::Persistent() / "res_datas" / (hash + ".jpg")) &&
               Files::Exists(Paths::Persistent() / "cache_files" / hash);
    });
    DownloadUtils::LoadCacheSprite(*avatars, url, give);
    EXPECT_EQ(given.size(), 1u);

    server.On("/burger.png", {.body = PictureOf(3)});
    // Fetches although the picture is kept, and replaces the kept one: the LoadCacheSprite after
    // it gives a width of 3, not 2.
    DownloadUtils::DownloadSprite(*avatars, url, give);
    app.Await([&] { return given.size() == 2; });
    DownloadUtils::LoadCacheSprite(*avatars, url, give);
    EXPECT_EQ(given.at(2)->texture->Width(), 3);
}

TEST(Md5Utils, CountWhatIsNotAsciiAsAQuestionMark) {
    EXPECT_EQ(Md5Utils::CreateMD5Hash("abc"), "900150983cd24fb0d6963f7d28e17f72");
    // Counted in UTF-16 units: the letter is one and the emoji a pair, which makes three question
    // marks.
    EXPECT_EQ(Md5Utils::CreateMD5Hash("é😀"), Md5Utils::CreateMD5Hash("???"));
}
