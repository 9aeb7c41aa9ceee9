/*
 * Checks the popups for accepting, sending and asking for lives, and the one for endless lives.
 * Requests between friends live in TestNetwork: Add puts one there, accepting a life deletes it,
 * and the flags of the network decide whether answers are lost, late or refused. Names and stars
 * of the friends come from the test server instead. Popups are opened after the requests have been
 * added, and the tests read the names in the open list along with the hearts in the save.
 */
#include "social/friends/LifePopups.h"

#include "backend/client/APIConstants.h"
#include "backend/client/APIHandler.h"
#include "data/account/DataLoginUtils.h"
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/net/Reachability.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Clock.h"
#include "framework/core/InternetManager.h"
#include "framework/rules/HeartController.h"
#include "framework/ui/UIConstants.h"
#include "social/friends/FriendList.h"
#include "social/profile/SocialResouces.h"
#include "social/team/SocialManager.h"
#include "social/TestNetwork.h"
#include "support/GameApp.h"
#include "support/TestServer.h"

namespace {

struct LifePopupsTest : testing::Test {
    GameApp app;
    TestServer server;
    TestNetwork& network = TestNetwork::Use();
    DataModel& save = DataManager::GetDataModel();

    LifePopupsTest() {
        app.Add<SocialManager>();
        app.Add<SocialResouces>();
        app.Add<APIHandler>();
        app.Add<InternetManager>();
        APIConstants::API_URL_CONFIG = server.Url("/apix");
        Reachability::Force(NetworkState::Verified);
        DataLoginUtils::SetSyncUserId(7);
        // The same id is the default receiver in Add, so requests count as the player's own unless
        // a test says otherwise.
        save.social.SetfbId("me");
        save.currency.SetHeart(4);
        // One friend id is no number, and that entry must be left out. Of the other two, Bo has 30
        // stars and Ada 5, and Bo's name holds a tag that must stay plain text.
        for (const auto& [operation, data] :
             {std::pair{"friend_get_all", R"(["12","abc","15"])"},
              {"user_info_get_list",
               R"({"12":"{\"id\":12,\"name\":\"Ada\",\"star\":5,\"username\":\"ada\",\"team_id\":3}",)"
               R"("15":"{\"id\":15,\"name\":\"<color=red>Bo\",\"star\":30,\"username\":\"bo\"}"})"},
              {"team_info_get_list", R"({"3":"{\"id\":3,\"name\":\"Sun\"}"})"}})
            server.On(std::string("/apix/") + operation, {.body = R"({"status":0,"data":)" + std::string(data) + "}"});
    }
    void Add(const std::string& id, const std::string& from, const std::string& data, const std::string& to = "me") {
        network.requests.push_back(JsonValue::Object{{"id", id},
                                                     {"data", data},
                                                     {"from", JsonValue::Object{{"id", from}, {"name", from}}},
                                                     {"to", JsonValue::Object{{"id", to}}}});
    }
    static std::string Data(const char* type) { return R"({"type":")" + std::string(type) + R"(","userId":12})"; }
    void AddLives() {
        for (const char* from : {"ada", "bo"}) Add(from + std::string("-life"), from, Data("send_lives"));
    }
    void Open(const char* popup) {
        PopupManager::Instance()->OpenPopupWindows(popup);
        app.Run(0.5);
    }
    /// The names in the open list.
    std::string Names() const {
        std::string names;
        const auto list = app.Find("scrollRect")->Get<LoopList>();
        for (int i = 0; i < list->Count(); ++i)
            names += (i ? " " : "") + list->Row(i)->Find("txtName")->Get<Text>()->Get();
        return names;
    }
    // A dot stands for the first button found in the row itself. The click is raised directly, so
    // it works even where a pointer couldn't reach the row.
    void TapRow(int index, const char* part = ".") const {
        const auto row = app.Find("scrollRect")->Get<LoopList>()->Row(index);
        (part == std::string(".") ? row->GetBelow<Button>() : row->Find(part)->Get<Button>())->Clicked.Raise();
    }
    static bool IsShown(const char* name) { return bool(Scenes::FindObject(name)); }
};

}  // namespace

TEST_F(LifePopupsTest, ALifeIsAcceptedOnceAndNeverBeyondFive) {
    AddLives();
    // Neither this request nor the next may show up: one has unreadable data, the other is meant
    // for somebody else.
    Add("broken", "cat", "oops");
    Add("other", "dan", Data("send_lives"), "somebody else");
    Open(UIConstants::UIAcceptHeart);
    EXPECT_EQ(Names(), "ada bo");
    app.Photo("lives-accept.png");
    // The network refuses to delete the request. The life must not be given then, or the same
    // request could be used again.
    network.deleted = R"({"success":false})";
    app.Tap(app.Find("scrollRect")->Get<LoopList>()->Row(0)->Find("btnAccept"));
    app.Run(0.5);
    EXPECT_EQ(Names(), "ada bo");
    EXPECT_EQ(save.currency.Heart(), 4);

    network.deleted = R"({"success":true})";
    TapRow(0, "btnAccept");
    EXPECT_EQ(Names(), "bo");
    // From 4 to 5, which is full. The next tap must leave the request where it is, for later.
    EXPECT_EQ(save.currency.Heart(), 5);
    TapRow(0, "btnAccept");
    EXPECT_EQ(Names(), "bo") << "there is no room for it";
    EXPECT_TRUE(IsShown("txtTip"));
    // Of the four requests only the accepted one has gone.
    EXPECT_EQ(network.requests.size(), 3u);

    save.currency.SetHeart(2);
    GameConfigManager::Instance()->tableStore.heartCfg = {.limitInfinity = 7200};
    // There is room again with 2 hearts, but while lives are endless a gift would be wasted, so it
    // is kept.
    HeartController::SetTimeInfinity(60);
    TapRow(0, "btnAccept");
    EXPECT_EQ(Names(), "bo") << "none is needed now";
    HeartController::DeleteKeyCountInfinity();
    TapRow(0, "btnAccept");
    app.Run(0.1);
    EXPECT_TRUE(IsShown("noAcceptRequests"));
    app.TakeErrors();  // the log tells of the broken one
}

TEST_F(LifePopupsTest, ALifeComesOnceHoweverTheAnswersFare) {
    struct Case {
        const char* what;
        std::function<void()> play;
        // The lives gained on top of the 2 that every case starts with, and below it the names
        // still in the list.
        int lives;
        const char* left;
    };
    const auto accept = [this] { TapRow(0, "btnAccept"); };
    // With the list lost as well, the app can't find out whether the request was deleted, so it
    // gives nothing yet and keeps the row.
    const auto loseAll = [&] {
        network.losesRequests = true;
        accept();
    };
    // The second tap comes while the first answer is still out. When both arrive, they must be
    // worth one life together.
    const auto late = [&] {
        network.isSlow = true;
        accept();
        app.Run(6);
        accept();
    };
    // The first case still gives its life: the answer to the deletion is lost, but the list of
    // requests can tell that it is gone.
    for (const Case& each :
         {Case{"the answer gets lost", accept, 1, "bo"}, Case{"and the list, too", loseAll, 0, "ada bo"},
          Case{"and the player tries again", [&] { loseAll(), network.losesRequests = false, accept(); }, 1, "bo"},
          Case{"and the window is opened anew",
               [&] {
                   // The life is owed from before the window closed, and opening it again must
                   // bring it without another tap.
                   loseAll();
                   network.losesRequests = false;
                   PopupManager::Instance()->DestroyUIPopup(UIConstants::UIAcceptHeart);
                   Open(UIConstants::UIAcceptHeart);
               },
               1, "bo"},
          Case{"two answers come late", [&] { late(), network.losesAnswers = false, network.Answer(); }, 1, "bo"},
          Case{"and the player has gone", [&] { late(), DataLoginUtils::SetSyncUserId(8), network.Answer(); }, 0,
               "bo"}}) {
        // The name of the case goes into the ids, so nothing remembered from an earlier case can
        // match a new request.
        for (const char* from : {"ada", "bo"}) Add(each.what + std::string(from), from, Data("send_lives"));
        Open(UIConstants::UIAcceptHeart);
        // Set after opening, so the difference below counts what the case itself brings.
        save.currency.SetHeart(2);
        network.losesAnswers = true;
        each.play();
        app.Run(0.1);
        EXPECT_EQ(save.currency.Heart() - 2, each.lives) << each.what;
        EXPECT_EQ(Names(), each.left) << each.what;
        // Puts the network, the account and the popup back, since all cases share one fixture. The
        // user id matters after the last case, where the life must not go to account 8.
        network.losesAnswers = network.losesRequests = network.isSlow = false;
        network.requests.clear();
        DataLoginUtils::SetSyncUserId(7);
        PopupManager::Instance()->DestroyUIPopup(UIConstants::UIAcceptHeart);
        app.Run(1);
    }
}

TEST_F(LifePopupsTest, AllAsksOfAFriendAreAnsweredWithOneLife) {
    Add("1", "ada", Data("ask_lives"));
    Add("2", "bo", Data("ask_lives"));
    // Ada asks twice but gets one row and, further down, one life.
    Add("3", "ada", Data("ask_lives"));
    Open(UIConstants::UISendHeart);
    EXPECT_EQ(Names(), "ada bo");
    app.Tap("btnSend");
    EXPECT_TRUE(network.sent.empty()) << "nobody was chosen";
    app.Run(2);
    app.Tap("btnSelectAll");
    app.Photo("lives-send.png");
    // Takes Bo out again, so just Ada is sent a life. The mark for all stays on here, unlike in
    // the popup for asking.
    TapRow(1);
    EXPECT_TRUE(IsShown("imgMarkAll"));
    app.Tap("btnSend");
    ASSERT_EQ(network.sent.size(), 1u);
    EXPECT_EQ(network.sent[0].to, std::vector<std::string>{"ada"});
    EXPECT_EQ(network.sent[0].data, R"({"type":"send_lives","userId":7})");
    EXPECT_EQ(Names(), "bo");
    // Both of Ada's requests are gone and Bo's is left.
    EXPECT_EQ(network.requests.size(), 1u);
}

TEST_F(LifePopupsTest, AFriendIsAskedOnceADay) {
    Open(UIConstants::UIAskHeart);
    // The friends come from the server, so the list has to be awaited before its rows can be read.
    app.Await([] { return FriendList::Instance().ByStars().size() == 2; });
    app.Run(0.1);
    EXPECT_EQ(Names(), "<color=red>Bo Ada") << "the most stars come first";
    app.Tap("btnSelectAll");
    app.Photo("lives-ask.png");
    // Takes Bo out of the choice. Ada is asked and leaves the list, and Bo is left for the second
    // round.
    TapRow(0);
    EXPECT_FALSE(IsShown("imgMarkAll"));
    app.Tap("btnSend");
    EXPECT_EQ(Names(), "<color=red>Bo");
    TapRow(0);
    app.Tap("btnSend");
    app.Run(0.1);
    EXPECT_EQ(network.sent.size(), 2u);
    // The wait is twelve hours from the asking, less the moment that has passed.
    EXPECT_EQ(app.Find("nobody")->Get<Text>()->Get(), "You have asked all your friends today. Come back in 11h:59m.");
    app.Photo("lives-asked.png");
    // After the full twelve hours both can be asked again, in the same order as before.
    Clock::SetUtcNow(Clock::UtcNow() + 12 * 60 * 60);
    PopupManager::Instance()->DestroyUIPopup(UIConstants::UIAskHeart);
    Open(UIConstants::UIAskHeart);
    EXPECT_EQ(Names(), "<color=red>Bo Ada");
}

TEST_F(LifePopupsTest, EndlessLivesAreCountedDown) {
    // Gives the endless time a limit of 7200 seconds, well above the 90 added next.
    GameConfigManager::Instance()->tableStore.heartCfg = {.limitInfinity = 7200};
    HeartController::AddTimeSecondsInfinity(90);
    // Opened first, so the popup for endless lives comes on top of it. The button must leave
    // neither of them open.
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIBuyHeart);
    Open(UIConstants::UIInfinity);
    app.Photo("lives-endless.png");
    // Half a second has passed of the 90, and what remains is shown as 01:29.
    EXPECT_EQ(app.Find("txtTime")->Get<Text>()->Get(), "01:29");
    app.Tap("btnOk");
    app.Run(0.5);
    EXPECT_TRUE(PopupManager::Instance()->IsNoActivePopup());
}
