/*
 * Plays an event through its screens, from the map button to the hub, the level goal, a run and
 * the ranking, and checks what the player is told once the event or a restaurant is gone. The
 * EventTest cases tap objects by name and let time run between the steps. To stand for news from
 * the server, they change the static state of APIEventManager or spoil an answer of the backend.
 * The last case needs no screen: it feeds raw texts to ModelEvent and looks at what the parsing
 * keeps.
 */
#include "liveops/event/UIEvent.h"

#include "content/bundles/AssetBundleSupport.h"
#include "data/level/LevelState.h"
#include "engine/base/EnumNames.h"
#include "liveops/event/EventControler.h"
#include "liveops/event/EventTest.h"
#include "map/screen/MapController.h"

TEST_F(EventTest, TheMapLeadsToARunInTheChosenRestaurant) {
    EXPECT_EQ(Text("btnEvent/txtTime"), "3d 07h");
    app.Photo("event-map.png");
    app.Tap("btnEvent");
    AwaitShown("UIEvent");
    app.Photos("event-hub");
    // Children count from zero, so this is the third card. Restaurant 3 must come back both in
    // currentRestPlay and as the level's CurrentRestaurant.
    app.Tap(app.Find("listRestaurant")->Child(2));
    app.Run(0.5);
    app.Photo("event-hub-third.png");
    app.Tap("btnPlay");
    app.Run(0.5);
    EXPECT_FALSE(IsOpen(UIConstants::UIEvent));
    EXPECT_TRUE(IsOpen(UIConstants::UILevelGoalEvent));
    EXPECT_EQ(*EventControler::currentRestPlay, 3);

    app.Tap("btnPlay");
    app.Run(0.5);
    app.Tap("btnYes");  // the kitchen could be better
    app.AwaitLevel();
    EXPECT_EQ(app.level.CurrentRestaurant, 3);
    app.Run(3);  // the kitchen presents itself
    // The coins of the run become its score. 1234 must return as "1,234" on the card and as
    // "1234", without the separator, in the ranking.
    levelState->Coin = 1234;
    app.Tap("pauseButton");
    app.Run(1);
    app.Photo("event-run-pause.png");
    // Leaving from the pause still ends the run with a score, which the lines below wait for.
    app.Tap("btnBack");
    app.Run(3);
    AwaitAsked("event_user_send_score", 1);
    app.Tap("btnGreat");
    app.Run(6);
    AwaitShown("UIEvent");  // by itself
    const Ref<SceneObject> third = app.Find("listRestaurant")->Child(2);
    // The window can be up before the new score is, so the text is awaited instead of read once.
    app.Await([third] { return third->Find("txtBestMe")->Get<engine::Text>()->Get() == "1,234"; });
    app.Photo("event-after-run.png");

    app.Tap("btnLeader");
    AwaitShown("ScoreEventItem/txtName");
    app.Tap(app.Find("btnRestaurants")->Child(2));
    AwaitShown("ScoreEventItem/txtName");
    app.Photo("event-after-run-rank.png");
    EXPECT_EQ(Text("inforMe/txtScore"), "1234");
    EXPECT_GT(std::stoi(Text("inforMe/txtRankNormal")), 3);
}

TEST_F(EventTest, ARunThatNoLongerCountsCostsNothing) {
    const int owned = DataManager::GetDataModel().currency.GetBooster(BOOST_TYPE::TEFLON);
    // Both the goal window and the hub have a btnPlay, and each has to refuse. The message is
    // closed at the end so that the next tap reaches the window beneath it.
    const auto playTellsThatItIsOver = [this] {
        app.Tap("btnPlay");
        app.Run(0.5);
        EXPECT_EQ(Text("txtMessage"), "This event is over.");
        app.Tap("btnYes");
        app.Run(0.5);
    };
    app.Tap("btnEvent");
    AwaitShown("UIEvent");
    app.Tap("btnPlay");
    app.Run(0.5);
    app.Tap(app.Find("boosters")->Child(1));
    APIEventManager::SetKeyRequireUpgrade(1);
    // The end moves into the past while the goal window is already open, so only a check made on
    // pressing play can notice it. The booster chosen above must not be spent by the refused
    // start.
    APIEventManager::eventModel.Get()->time_to = "2024/03/07 11:59:00";
    playTellsThatItIsOver();
    EXPECT_EQ(DataManager::GetDataModel().currency.GetBooster(BOOST_TYPE::TEFLON), owned);
    app.Tap("UILevelGoalEvent/btnClose");
    app.Run(0.5);
    playTellsThatItIsOver();
    EXPECT_TRUE(IsOpen(UIConstants::UIEvent));
}

TEST_F(EventTest, TheCardsFollowTheScores) {
    app.Tap("btnEvent");
    AwaitShown("UIEvent");
    APIEventManager::eventModel = std::nullopt;  // the screen keeps what it shows
    // Scores are keyed by the restaurant's id as text. Only "3" has an entry here, so after the
    // Raise the third card shows its numbers and the first one shows 0.
    APIEventManager::dicScoreMe = {{"3", {.best_score = 12345, .total_score = 20000}}};
    APIEventManager::onScoreMe->Raise();
    const Ref<SceneObject> third = app.Find("listRestaurant")->Child(2);
    EXPECT_EQ(third->Find("txtBestMe")->Get<engine::Text>()->Get(), "12,345");
    EXPECT_EQ(third->Find("txtTotalMe")->Get<engine::Text>()->Get(), "20,000");
    EXPECT_EQ(app.Find("listRestaurant")->Child(0)->Find("txtBestMe")->Get<engine::Text>()->Get(), "0");
    app.Tap("btnPlay");
    app.Run(0.5);
    EXPECT_TRUE(IsOpen(UIConstants::UIMsgBox)) << "there is no event any more";
}

TEST_F(EventTest, AfterARunItOpensOnceEvenWhenNewsLeadThere) {
    // Two things lead to the hub here: the flag of a played run, and a window that is already
    // open. Closing that window runs ShowNext, which must not open the hub again because of the
    // flag.
    APIEventManager::isPlayEvent = true;
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIEvent, {.onHideCallBack = &MapController::ShowNext});
    AwaitShown("UIEvent");
    app.Tap("btnClose");
    app.Run(1);
    EXPECT_FALSE(IsOpen(UIConstants::UIEvent));
}

TEST_F(EventTest, ARestaurantHasToBeThere) {
    app.Tap("btnEvent");
    AwaitShown("UIEvent");
    app.Tap(app.Find("listRestaurant")->Child(1));
    // Locked only after its card was chosen, so the check has to happen on play. The hub stays
    // open behind the message.
    DataManager::GetDataModel().Restaurant(2).SetUnlockState(0);
    app.Tap("btnPlay");
    app.Run(0.5);
    EXPECT_TRUE(IsOpen(UIConstants::UIMsgBox));
    EXPECT_TRUE(IsOpen(UIConstants::UIEvent));
    app.Photo("event-locked.png");
}

TEST_F(EventTest, OneRestaurantAndNoPicturesMakeAnEventToo) {
    using namespace AssetBundleSupport;
    Catalogue catalogue;
    for (const auto& [list, name] : EnumNames<BundleList>()) catalogue[std::string(name)] = All(list);
    // Only the iconEvent atlas is taken out of the full catalogue, so the screens have to open
    // without its pictures.
    std::erase_if(catalogue["atlas_bundle"], [](const AssetModel& atlas) { return atlas.key_bundle == "iconEvent"; });
    GetListUIModel(catalogue);
    backend.Spoil("event_get_event_this_week", [](TestServer::Answer& answer) {
        JsonValue reply = ParseJson(answer.body);
        // The ids are a text that holds a JSON array. "x" is no number, which leaves restaurant 2
        // as the only card and the only button in the ranking.
        reply.Find("data")->Set("rest_ids", R"(["2","x"])");
        answer.body = ToText(reply);
    });
    bool isThere = false;
    // The event is asked for again after Spoil, and the taps wait for the callback, so that the
    // hub opens on the altered list.
    APIEventManager::GetEventData(false, [&isThere] { isThere = true; });
    app.Await([&isThere] { return isThere; });
    const auto shown = [this](const char* parent) {
        const auto children = app.Find(parent)->Children();
        return std::ranges::count_if(children, [](const auto& child) { return child->IsActive(); });
    };
    app.Tap("btnEvent");
    AwaitShown("UIEvent");
    EXPECT_EQ(shown("listRestaurant"), 1);
    app.Photo("event-hub-one.png");
    app.Tap("btnLeader");
    AwaitShown("ScoreEventItem/txtName");
    EXPECT_EQ(shown("btnRestaurants"), 1);
    app.Tap("btnReward");
    AwaitShown("UIRewardEvent");
}

TEST(ModelEventTest, TakesWhatMakesSense) {
    // An id that can't be read leaves 0 in its place and the others don't move up: ["","3"] gives
    // 0, 3, 0 and a first place of 1. Text that is no array gives three zeros and a first place of
    // -1.
    const struct {
        const char* ids;
        std::array<int, 3> restaurants;
        int first;
    } cases[] = {{R"(["4","2","7"])", {4, 2, 7}, 0},
                 {R"(["2","x"])", {2, 0, 0}, 0},
                 {R"(["","3"])", {0, 3, 0}, 1},
                 {"[{", {0, 0, 0}, -1},
                 {"", {0, 0, 0}, -1}};
    for (const auto& each : cases) {
        TestApp app;
        // One leader is given, yet best_player must have three entries. The places that are left
        // over are filled with nobody.
        ModelEvent event{.rest_ids = each.ids, .lead = {R"({"user_id": "7", "fullname": "Ada", "score": 12})"}};
        event.ParseListRest();
        event.GetBestPlayer();
        for (int place = 0; place < 3; ++place)
            EXPECT_EQ(event.Restaurant(place), each.restaurants[static_cast<std::size_t>(place)]) << each.ids;
        EXPECT_EQ(event.FirstPlace(), each.first) << each.ids;
        ASSERT_EQ(event.best_player.size(), 3u);
        EXPECT_EQ(event.best_player[0].fullname, "Ada");
        EXPECT_TRUE(event.best_player[1].IsNobody());
        app.TakeErrors();
    }
}
