/*
 * Plays signing in, pulling, pushing, choosing a save and logging out against a server whose
 * replies the tests set, and checks what the player sees and which save remains. A reply stays in
 * force until it is replaced, so it has to be set before the step that leads to the request: a
 * login, a logout or a change to the save that is pushed a little later. The results are read from
 * the data model, the open popups and the server's list of requests. The last two tests do without
 * the fixture and begin at the download scene.
 */
#include "app/ChooseDataController.h"
#include "app/SaveChoice.h"
#include "backend/account/APIServerManager.h"
#include "backend/client/APIConstants.h"
#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "data/sync/DataSyncUtils.h"
#include "engine/net/Reachability.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Clock.h"
#include "framework/core/EventManager.h"
#include "framework/core/SceneName.h"
#include "framework/ui/GameRewardController.h"
#include "framework/ui/LoadingController.h"
#include "framework/ui/Notices.h"
#include "framework/ui/Shortcuts.h"
#include "map/goal/EnterLevel.h"
#include "map/navigation/SupportListener.h"
#include "map/tours/TutorialMapManager.h"
#include "services/StandInDialog.h"
#include "support/InstalledGame.h"
#include "support/Lessons.h"
#include "support/Popups.h"
#include "support/TestServer.h"

using namespace DataLoginUtils;

namespace {

// The operations as they appear in the request path, after "/apix/".
constexpr const char* device = "user_login_by_device_id";
constexpr const char* cloud = "user_login_by_cloud_username";
constexpr const char* push = "user_sync_data";
/// A kitchen at level 12 with 25 gems.
constexpr const char* theirSave =
    R"("all_data": "{\"cr_i\":\"{\\\"pg\\\":25}\",\"res1_i\":\"{\\\"unlock\\\":1,\\\"lvl\\\":12,\\\"pc\\\":340}\"}",
       "other_info": {"device_name": "Ann's phone"}, "last_time_sync": "2024/03/06 18:00:00")";

/// The player is in the first level when the server can be reached.
struct AccountOnScreenTest : testing::Test {
    InstalledGame app;
    TestServer server;
    // Declared after the app, so that the game is there when the model is fetched. A pull fills
    // this same model, so the reference can be read before and after it.
    DataModel& save = DataManager::GetDataModel();

    AccountOnScreenTest() {
        SkipLessons();
        // By default both ways of signing in lead to user 7 and ask for neither a pull nor a
        // choice; a test replaces the answer it is about.
        for (const char* operation : {device, cloud}) Answer(operation, R"("user_id": 7)");
        Answer(push, R"("last_time_sync": "noon")");
        Answer("friend_add_facebook_friends", "");
    }
    // The data is the inside of a JSON object without its braces. An empty text with status 1
    // becomes {"status": 1, "data": {}}. This status is part of the body; an HTTP error such as
    // 502 is set through the server directly.
    void Answer(const std::string& operation, const std::string& data, int status = 0) {
        server.On("/apix/" + operation,
                  {.body = R"({"status": )" + std::to_string(status) + R"(, "data": {)" + data + "}}"});
    }
    // The address and the network are set first, so that the login goes to the test's server.
    void Connect() {
        APIConstants::API_URL_CONFIG = server.Url("/apix");
        Reachability::Force(NetworkState::Verified);
        APIServerManager::Instance()->DoLogin();
    }
    // Suits only logins that need no choice: while the player is being asked, the user id stays 0
    // and this wait would not end.
    void SignIn() {
        Connect();
        app.Await([] { return SyncUserId() == 7; });
    }
    static bool IsOnMap() { return Scenes::Active() == SceneName::SCENE_MAP; }
    static std::size_t GiftBoxes() { return Scenes::FindAll<GameRewardController>().size(); }
};

// The answer stays empty until the push has ended, which is how a caller can tell "not yet" from
// "no". The pointer has to stay valid until then.
Routine PushAndLook(std::optional<bool>* mayTakeSave) {
    co_await APIServerManager::Instance()->Push();
    *mayTakeSave = APIServerManager::Instance()->MayTakeSave();
}

}  // namespace

TEST_F(AccountOnScreenTest, ASaveThatComesLateLeadsOutOfTheLevel) {
    // The reply orders a pull, so the save replaces the local one without a question, and the
    // player has to leave a level that no longer belongs to it.
    Answer(device, R"("user_id": 7, "need_pull": 1, )" + std::string(theirSave));
    SignIn();
    app.Play(6);
    EXPECT_TRUE(IsOnMap());
    EXPECT_EQ(save.Restaurant(1).Levels(), 12);
    app.Photo("account-late-pull.png");
    app.TakeErrors();
}

TEST_F(AccountOnScreenTest, AnotherDeviceIsToldOverTheLevel) {
    app.GoToMap();
    DataManager::Instance()->SetRestaurantLevels(1, 18);
    // Leaves a choice cached in the listener, as the next check shows. Entering a level must drop
    // it, or the map would later act on it.
    EventManager::RaiseAfterChooseDataEvent();
    const SupportListener& choice = *SupportListener::Instance();
    EXPECT_TRUE(choice.CheckHasCacheChooseData());
    EnterLevel(1, 12, 2);
    app.AwaitLevel();
    EXPECT_FALSE(choice.CheckHasCacheChooseData()) << "the map will return to this level's restaurant";
    SignIn();
    app.Play(1);
    // Has to be set before the gems change, since that change causes the push that gets this
    // refusal.
    Answer(push, R"("show_choice_popup": 1, )" + std::string(theirSave), 1);
    save.currency.SetGems(11);
    app.Play(4);
    ASSERT_TRUE(IsOpen(std::string(UIConstants::UIMsgBox) + "OtherDevice"));
    EXPECT_TRUE(APIServerManager::Instance()->IsChooseData);
    EXPECT_EQ(levelState->IsPausedOrStoppedAllMotions, BOOL_EXTRA::TRUE);
    app.Photo("account-other-device.png");
    // Counted while the question is open: as long as the player hasn't chosen, no further push may
    // go out.
    const std::size_t pushes = server.Asked(push);
    app.Tap("btnYes");
    app.Play(1);
    app.Photo("account-choice.png");
    EXPECT_EQ(server.Asked(push), pushes);
    // The server accepts again before the player decides, so that the push made by the choice
    // succeeds.
    Answer(push, R"("last_time_sync": "noon")");
    app.Tap("localDataItemUI/btnChoose");
    app.Play(1);
    EXPECT_EQ(levelState->IsPausedOrStoppedAllMotions, BOOL_EXTRA::FALSE);
    // Keeping the local save costs exactly one push, and it is marked as forced because the server
    // has just refused an ordinary one. The 11 gems stay and don't become the 25 of the other
    // save.
    EXPECT_EQ(server.Asked(push), pushes + 1);
    EXPECT_NE(server.Requests().back().body.find("is_force_update=1"), std::string::npos);
    EXPECT_EQ(save.currency.Gems(), 11);
    EXPECT_FALSE(choice.CheckHasCacheChooseData());
}

TEST_F(AccountOnScreenTest, TheServersSaveCanBeChosenInTheLevel) {
    Answer(device, R"("user_id": 7, "show_choice_popup": 1, )" + std::string(theirSave));
    Connect();
    app.Await([] { return APIServerManager::Instance()->IsChooseData; });
    // The login has been answered, but the user id is taken over only with the choice. Until then
    // nothing may be pushed, or the save in question would be overwritten.
    EXPECT_EQ(SyncUserId(), 0);
    app.Play(5);
    EXPECT_EQ(server.Asked(push), 0u);
    app.Tap("serverDataItemUI/btnChoose");
    app.Play(6);
    EXPECT_TRUE(IsOnMap());
    EXPECT_EQ(SyncUserId(), 7);
    EXPECT_EQ(save.currency.Gems(), 25);
    EXPECT_GE(server.Asked(push), 1u);
    EXPECT_FALSE(IsOpen(UIConstants::UIChooseData));
    app.TakeErrors();
}

TEST_F(AccountOnScreenTest, ASaveThatComesWhileALevelIsBuiltLeadsToTheMapToo) {
    SignIn();
    app.GoToMap();
    EnterLevel(1, 1, 1);
    // Long enough for the building of the level to begin and too short for it to end.
    app.Play(0.5);
    Answer(device, R"("user_id": 7, "need_pull": 1, )" + std::string(theirSave));
    APIServerManager::Instance()->DoLogin();
    app.PlayUntil(IsOnMap);
    app.Play(3);
    // Both the way into the level and the way back to the map show a loading screen, and none may
    // be left over.
    EXPECT_FALSE(LoadingController::Instance());
    EXPECT_EQ(save.Restaurant(1).Levels(), 12);
    EXPECT_FALSE(levelState->LevelStarted);
    // Entering a level once more shows that the interrupted one has left nothing behind that
    // blocks the next.
    EnterLevel(1, 12, 1);
    app.AwaitLevel();
    app.TakeErrors();
}

TEST_F(AccountOnScreenTest, AQuestionThatComesWhileALevelIsBuiltIsAskedInIt) {
    app.GoToMap();
    EnterLevel(1, 1, 1);
    app.Run(0.5);
    bool isAsked = false;
    // The callback is kept while the level is being built and runs once it is ready, not within
    // this call.
    APIServerManager::Instance()->ShowOnceCalm([&] { isAsked = true; });
    EXPECT_FALSE(isAsked);
    app.AwaitLevel();
    EXPECT_TRUE(isAsked);
}

TEST_F(AccountOnScreenTest, TheMapComesBackAsItIsMeantToBe) {
    // Two levels, 500 coins and an upgrade lesson not yet taken bring up the lesson on which the
    // rest of this test depends.
    DataManager::Instance()->SetRestaurantLevels(1, 2);
    save.Restaurant(1).SetCoins(500);
    save.tutorial.SetInt("tut_upgrade", 0);
    app.GoToMap();
    app.Play(1);
    TutorialMapManager& lessons = *TutorialMapManager::Instance();
    ASSERT_TRUE(lessons.CurrentTut());
    UIUtils::OpenStoreTab(1, STORE_TYPE::IAP);
    app.Play(1);
    SaveChoice::ReturnToMap();
    EXPECT_FALSE(lessons.CurrentTut()) << "nobody sees it any more";
    app.Play(1);
    // The second call comes a second after the first, while the map is still loading. It must join
    // that return and not open another loading screen.
    SaveChoice::ReturnToMap();
    EXPECT_EQ(Scenes::FindAll<LoadingController>().size(), 1u);
    app.PlayUntil([] { return !LoadingController::Instance(); });
    EXPECT_TRUE(app.Find("coinBar")->IsShown()) << "and not the boosters of the store";
    app.Play(2);
    app.Photo("account-map-again.png");
    EXPECT_TRUE(lessons.CurrentTut()) << "it comes again";
}

TEST_F(AccountOnScreenTest, LoggingOutNeedsAnAnswer) {
    SignIn();
    app.GoToMap();
    app.Play(1);
    save.currency.SetGems(11);
    app.Play(4);
    // Nothing is waiting to be sent, and still the logout below has to be confirmed by the server:
    // with an error the player stays signed in and keeps the 11 gems.
    EXPECT_FALSE(DataSyncUtils::IsNeedSync());
    server.On("/apix/user_sync_data", {.status = 502});
    APIServerManager::Instance()->DoLogOut();
    app.Play(2);
    EXPECT_TRUE(IsOpen(UIConstants::UIMsgBox));
    EXPECT_EQ(SyncUserId(), 7);
    EXPECT_EQ(save.currency.Gems(), 11);
    app.Tap("btnYes");
    app.Play(1);

    Answer(push, R"("last_time_sync": "noon")");
    // The device's own account is new here, so the player goes on with a fresh save, and the 11
    // gems must not move over to user 8.
    Answer(device, R"("user_id": 8, "need_force_push": 1)");
    APIServerManager::Instance()->DoLogOut();
    app.Await([] { return SyncUserId() == 8; });
    app.Play(6);
    EXPECT_TRUE(IsOnMap());
    EXPECT_NE(save.currency.Gems(), 11);
    app.Photo("account-logged-out.png");

    // This time the device's account has a save on the server, and logging out brings it back.
    Answer(device, R"("user_id": 9, "need_pull": 1, )" + std::string(theirSave));
    APIServerManager::Instance()->DoLogOut();
    app.Await([] { return SyncUserId() == 9; });
    app.PlayUntil([] { return !LoadingController::Instance(); });
    EXPECT_TRUE(IsOnMap()) << "and with the save that the device's own account has";
    EXPECT_EQ(save.Restaurant(1).Levels(), 12);
    app.TakeErrors();
}

TEST_F(AccountOnScreenTest, WhoGivesSomethingHearsSoonWhetherTheSaveStays) {
    APIServerManager& account = *APIServerManager::Instance();
    SignIn();
    app.GoToMap();
    app.Play(4);
    const auto lose = [this] {
        server.On(std::string("/apix/") + push, {.body = R"({"status": 0, "data": {}})", .delay = 0.5});
    };
    // The cases build on one another, so their order matters. Replies, network and user id stay as
    // the case before left them: "no account" first has to end the offline state, "signed out"
    // sets the user id again, and "still choosing" changes nothing because the question from
    // "another device" is still open.
    const struct {
        const char* what;
        std::function<void()> happens;
        // True for the last three cases, where the server wants a new sign-in or a choice. A push
        // that is merely accepted, lost, failed or refused leaves it false.
        bool mayTakeSave = false;
        double after = 0;
    } cases[] = {
        {"accepted", [] {}},
        {"lost", lose, false, 5},
        {"failed", [this] { server.On(std::string("/apix/") + push, {.status = 502}); }},
        {"refused", [this] { Answer(push, "", 1); }},
        {"offline", [] { Reachability::Force(NetworkState::Offline); }},
        {"no account",
         [] {
             Reachability::Force(NetworkState::Verified);
             SetSyncUserId(0);
         }},
        {"signed out",
         [this] {
             SetSyncUserId(7);
             Answer(push, R"("need_relogin": 1)", 1);
         },
         true},
        {"another device", [this] { Answer(push, R"("show_choice_popup": 1, )" + std::string(theirSave), 1); }, true},
        {"still choosing", [] {}, true},
    };
    for (const auto& [what, happens, mayTakeSave, after] : cases) {
        SCOPED_TRACE(what);
        happens();
        std::optional<bool> heard, second;
        const double begin = Clock::Real();
        // Two routines ask at the same time, and both must get the answer, so a push that is
        // already under way may not leave the second one waiting.
        for (std::optional<bool>* answer : {&heard, &second}) account.Run(PushAndLook(answer));
        // Only the lost reply sets a time: 5 lets the game run for 5.1 seconds, and the real time
        // may then reach 6. The other cases must be done within 1.
        if (after > 0) app.Run(after + 0.1);
        app.Await([&] { return heard && second; });
        // An empty optional is not equal to false, so this also fails when no answer came.
        EXPECT_EQ(heard, mayTakeSave);
        EXPECT_EQ(second, mayTakeSave);
        EXPECT_LE(Clock::Real() - begin, after + 1);
        app.Settle();
    }
    app.TakeErrors();
}

TEST_F(AccountOnScreenTest, TheFirstSocialSignInBringsOnePresent) {
    SignIn();
    app.GoToMap();
    server.On("/apix/user_sync_data", {.status = 502});  // and the game is about to wait for longer and longer
    save.currency.SetGems(11);
    app.Play(4);
    Answer(push, R"("last_time_sync": "noon")");
    Answer(cloud, R"("user_id": 7, "is_first_login_cloud": 1)");
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIRecomentLogin);
    app.Play(0.5);
    app.Photos("account-invitation");
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UILogin);
    app.Play(1);
    app.Photo("account-login.png");
    // The dialog takes its answer from the script, which therefore has to be set before the tap
    // that opens it.
    services::StandInDialog::Script({"Sign in"});
    app.Tap("UILogin/root/btnFacebook");
    app.Await([] { return GiftBoxes() > 0; });
    EXPECT_EQ(SyncLoginType(), 1);
    app.Play(1);
    // Looked at a second after the first box appeared, so that a second present would have had
    // time to show up.
    EXPECT_EQ(GiftBoxes(), 1u);
    app.TapAt({0, -130});
    app.Play(2);
    app.Tap("btnClaim");
    app.Play(2);
    EXPECT_TRUE(PopupManager::Instance()->IsNoActivePopup());
    EXPECT_EQ(server.Asked("friend_add_facebook_friends"), 1u);
    EXPECT_EQ(SyncAllDatas(), 0) << "the pushes go on";
}

TEST_F(AccountOnScreenTest, TheServerHearsOfTheFriendsAfterAChoiceToo) {
    SignIn();
    app.GoToMap();
    // The social account belongs to user 8 and has a save of its own, so the player is asked
    // first. The friends are sent only after the choice, and only once.
    Answer(cloud, R"("user_id": 8, "show_choice_popup": 1, )" + std::string(theirSave));
    services::StandInDialog::Script({"Sign in"});
    APIServerManager::Instance()->LoginByFacebook();
    app.Await([] { return IsOpen(UIConstants::UIChooseData); });
    app.Play(1);
    EXPECT_EQ(server.Asked("friend_add_facebook_friends"), 0u);
    app.Tap("serverDataItemUI/btnChoose");
    app.Play(6);
    EXPECT_EQ(SyncUserId(), 8);
    EXPECT_EQ(server.Asked("friend_add_facebook_friends"), 1u);
    app.TakeErrors();
}

/// Over the goal of a level with its board, and true when they are closed before the answer.
struct SignInFromSettings : AccountOnScreenTest, testing::WithParamInterface<bool> {};
INSTANTIATE_TEST_SUITE_P(, SignInFromSettings, testing::Bool());

TEST_P(SignInFromSettings, BringsOnePresentToo) {
    SignIn();
    app.GoToMap();
    app.Play(1);
    Answer(cloud, R"("user_id": 7, "is_first_login_cloud": 1)");
    app.Tap("btnPlay");
    app.Play(1);
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UISetting);
    app.Play(1);
    services::StandInDialog::Script({"Sign in"});
    const int boosters = save.currency.GetBooster(BOOST_TYPE::HAPPY_HOUR);
    app.Tap("UISetting/root/btnLogin");
    // Closes the settings while the sign-in is still on its way; the present must arrive without
    // the window that asked for it.
    if (GetParam()) app.Tap("UISetting/root/btnClose");
    app.Await([] { return GiftBoxes() > 0; });
    app.Play(2);
    EXPECT_EQ(GiftBoxes(), 1u);
    // Checked before the box is claimed: the two boosters are in the save as soon as the box
    // appears.
    EXPECT_EQ(save.currency.GetBooster(BOOST_TYPE::HAPPY_HOUR), boosters + 2);
    app.TapAt({0, -130});
    app.Play(2);
    app.Tap("btnClaim");
    app.Play(2);
    EXPECT_FALSE(IsOpen(UIConstants::UISetting));
}

// Skips no lessons, so this player would begin in the first level if the server had no save.
// Reaching the map at level 12, with no question asked, shows that the pull came in its place.
TEST(ANewPhone, BringsEverythingBackInPlaceOfTheFirstLevel) {
    TestApp app;
    TestServer server;
    server.On(std::string("/apix/") + device,
              {.body = R"({"status": 0, "data": {"user_id": 7, "need_pull": 1, )" + std::string(theirSave) + "}}"});
    APIConstants::API_URL_CONFIG = server.Url("/apix");
    Reachability::Force(NetworkState::Offline);
    Scenes::Load(SceneName::SCENE_DOWNLOAD_DATA);
    app.PlayUntil([] { return Scenes::Active() == SceneName::SCENE_MAP; });
    app.Run(3);
    EXPECT_EQ(DataManager::GetDataModel().Restaurant(1).Levels(), 12);
    EXPECT_FALSE(IsOpen(UIConstants::UIChooseData));
    app.Photo("account-new-phone.png");
    app.TakeErrors();
}

TEST(AChoiceAtTheStart, WaitsForItsEnd) {
    TestApp app;
    TestServer server;
    // Ends within the data object, so that the save can be appended; the two braces added below
    // close the data and the whole reply.
    const std::string choose = R"({"status": 0, "data": {"user_id": 7, "show_choice_popup": 1, )";
    server.On(std::string("/apix/") + device, {.body = choose + theirSave + "}}"});
    server.On(std::string("/apix/") + push, {.body = R"({"status": 0, "data": {}})"});
    const auto isAsked = [] { return IsOpen(UIConstants::UIChooseData); };
    APIConstants::API_URL_CONFIG = server.Url("/apix");
    Reachability::Force(NetworkState::Verified);
    Scenes::Load(SceneName::SCENE_DOWNLOAD_DATA);
    // One step lets the game come up before its lessons and levels are changed. Level 3 gives the
    // device a save of its own to choose.
    app.Step();
    SkipLessons();
    DataManager::Instance()->SetRestaurantLevels(1, 3);
    // The answer arrives early in the start, but it is only noted as a callback; the question
    // itself appears later.
    app.PlayUntil([] { return bool(APIServerManager::Instance()->doChooseDataCb); });
    EXPECT_FALSE(isAsked());
    app.PlayUntil(isAsked);
    app.Run(5);
    EXPECT_EQ(server.Asked(push), 0u);

    app.Tap("localDataItemUI/btnChoose");
    app.PlayUntil([&] { return Scenes::Active() == SceneName::SCENE_MAP && server.Asked(push) > 0; });
    // The first push after the choice has to carry the whole save and the mark that lets it
    // replace the server's.
    const std::string form = server.Forms(push)[0];
    for (const char* part : {"common_i", "is_force_update=1", "client_info=", "basic_info="})
        EXPECT_NE(form.find(part), form.npos) << part;
    app.Run(5);
    const auto isForced = [](const std::string& each) { return each.find("is_force_update=1") != each.npos; };
    // The pushes that follow in these five seconds are ordinary ones: the mark belongs to the
    // choice and is used up by its first push.
    EXPECT_EQ(std::ranges::count_if(server.Forms(push), isForced), 1);
    app.TakeErrors();
}
