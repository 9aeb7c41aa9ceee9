/*
 * Opens the event popups in their windows: the news, the present, the offer, and the button that a
 * closed offer leaves on the map. A popup is opened either through the manager, which applies its
 * conditions, or directly through EventPopupUtils with a button made up by the test. Purchases are
 * answered by the StandInDialog script, which has to be set before the press. Counting gift boxes
 * and requests shows that nothing is given or reported twice.
 */
#include "engine/base/Text.h"
#include "engine/crypto/Crypto.h"
#include "engine/storage/Files.h"
#include "engine/time/DateTimeUtils.h"
#include "framework/time/TimeUtils.h"
#include "framework/ui/GiftBox.h"
#include "liveops/event/EventTest.h"
#include "liveops/event_popups/EventPopupBtnSpecialOffer.h"
#include "liveops/event_popups/EventPopupController.h"
#include "liveops/event_popups/EventPopupFile.h"
#include "liveops/event_popups/EventPopupManager.h"
#include "liveops/event_popups/EventPopupUtils.h"
#include "map/goal/EnterLevel.h"
#include "map/screen/MapController.h"
#include "services/LocalServer.h"
#include "services/StandInDialog.h"
#include "services/StandInSettings.h"
#include "support/TestServer.h"

namespace {

/// The popups of the local server, with the files that they need.
struct Offers {
    TestServer files;
    std::vector<JsonValue> popups;

    Offers() {
        const std::filesystem::path content = TestApp::DefaultConfig().content;
        // Each file of the offers folder is served under its own name. The list names the local
        // server in its addresses, so these are replaced below to make the downloads come from
        // here.
        for (const auto& file : Files::List(content.parent_path() / "packs/offers"))
            files.On("/offers/" + file.filename().string(), {.body = std::string(AsText(Files::ReadBytes(file)))});
        const std::string text = Files::ReadText(content / "server/popups.json");
        const JsonValue all = ParseJson(Replace(text, services::LocalServer::Url(""), files.Url("")));
        popups.assign(all.Items().begin(), all.Items().end());
    }
};

// Offers is the first base because bases are built in order: popups must be filled before
// EventTest takes it. They are destroyed in reverse, so the file server also outlives the app.
struct EventPopupTest : Offers, EventTest {
    EventPopupManager& manager = EventPopupManager::Instance();

    EventPopupTest() : EventTest(popups) {
        DataManager::GetDataModel().Restaurant(2).SetLevels(5);  // from there on all of them may come
        // The offer is fetched when the list has come.
        app.Await([offer = EventPopupFile(Offer().asset_url)] { return offer.Exists(); });
    }
    /// The one of the three that is for sale, as the server sends it.
    EventPopupData Offer() const {
        // This relies on the offer being the last entry of popups.json.
        EventPopupData offer = FromJson<EventPopupData>(popups.back());
        // The stored condition has EVENT_END where the deadline belongs. A test that needs another
        // deadline replaces this very date, so the two texts must stay the same.
        offer.show_condition = Replace(offer.show_condition, "EVENT_END", "2024/03/10 20:00:00");
        return offer;
    }
    /// The one that comes after so many levels.
    Ref<EventPopupController> Open(int levels) {
        // "Blank" is the scene that counts as a level. The manager stays the same throughout a
        // test, so levels from an earlier call are not taken back. With 0 it only asks what is
        // due.
        for (int level = 0; level < levels; ++level) manager.IncreaseMapCount("Blank");
        const EventPopupPtr popup = manager.HasEventDatas();
        // An empty result means that nothing is due, which some callers expect and others assert
        // against.
        if (!popup) return {};
        EventPopupUtils::Open(popup);
        app.Run(0.6);
        return Shown();
    }
    static Ref<EventPopupController> Shown() {
        const auto all = Scenes::FindAll<EventPopupController>();
        return all.empty() ? nullptr : all.front();
    }
    /// One with that button.
    void Open(EVENT_BUTTON_ACTION action, std::vector<KeyValueObj> values, int id = 70) {
        // HasEventDatas isn't asked on this way, so no condition or daily limit applies. Only the
        // first button is set, the one that PressFirst taps. The settings travel as JSON text in
        // data, as they would from the server.
        EventPopupCfg cfg;
        cfg.btnCfg.all[0] = {.text = "Go", .action = action};
        cfg.keyValueCfg = std::move(values);
        const EventPopupData popup{.id = id, .template_type = 2, .data = ToJson(cfg)};
        EventPopupUtils::Open(std::make_shared<const EventPopupData>(popup));
        app.Run(0.6);
    }
    // The reward is JSON inside a text value, which lets a test pass a broken one. The default
    // ends as 80 gems in the save.
    void OpenOffer(int id, const char* reward = R"([{"type": 1, "quantity": 80}])") {
        Open(EVENT_BUTTON_ACTION::BUY_IAP_SPECIAL_OFFER,
             {{.key = "bundle", .value = "com.vqz.panderly.specialoffer1"}, {.key = "reward", .value = reward}}, id);
    }
    static std::size_t GiftBoxes() { return Scenes::FindAll<GameRewardController>().size(); }
    void PressFirst() {
        app.Tap(app.Find("buttons")->Child(0));
        app.Run(0.6);
    }
};

}  // namespace

TEST_F(EventPopupTest, NewsCanWaitUntilTomorrow) {
    ASSERT_TRUE(Open(3));
    AwaitShown("imgBG");
    app.Photos("popup-news");
    app.Tap("btnSetting");
    app.Tap("btnClose");
    // There is no second Open here: closing the news lets the next popup come by itself.
    app.Run(1);
    EXPECT_EQ(Shown()->Data()->id, 2) << "what has waited longer";
    EXPECT_TRUE(manager.IsSameDayShown(1));
}

TEST_F(EventPopupTest, APresentIsThereOnce) {
    // Starting from zero, the two lollipops found later can only come from the present.
    DataManager::GetDataModel().currency.SetBooster(BOOST_TYPE::LOLLIPOP, 0);
    ASSERT_TRUE(Open(2));
    AwaitShown("imgBG");
    app.Photos("popup-present");
    app.Tap(app.Find("buttons")->Child(0));
    AwaitShown("iconLuckyBox");
    AwaitAsked("event_popup_callback", 1);
    // Two more seconds give a second claim the time to show up before the requests are counted.
    app.Run(2);
    EXPECT_EQ(backend.Asked("event_popup_claim"), 1u);
    EXPECT_EQ(DataManager::GetDataModel().currency.GetBooster(BOOST_TYPE::LOLLIPOP), 2);
    app.Tap("btnClaim");
    app.Run(2);
    EXPECT_FALSE(Shown());
    // A fresh list still contains what the server sends, so the present must stay away because it
    // was taken. Open(0) adds no level that could make something else due.
    manager.FetchEventPoupData();
    AwaitAsked("event_popup_get", 2);
    EXPECT_EQ(Open(0), nullptr);
}

TEST_F(EventPopupTest, AnOfferLeavesItsButtonBehind) {
    // Two other popups come before the offer, so they are opened and closed first. The listener is
    // added after them and counts only what the offer causes.
    for (const int levels : {2, 1}) {
        ASSERT_TRUE(Open(levels));
        app.Tap("btnClose");
        app.Run(1);
    }
    int told = 0;
    EventPopupManager::onAdvertised->Add([&told] { ++told; });
    EXPECT_FALSE(Shown()) << "one thing a level";
    ASSERT_TRUE(Open(1));
    app.Photos("popup-offer");
    app.Tap("btnClose");
    app.Run(1);
    EXPECT_EQ(told, 1);
    const auto offer = manager.CanShowEventPopupButton();
    ASSERT_TRUE(offer.popup);
    EXPECT_EQ(offer.until, DateTime(2024, 3, 10, 20));

    const auto button = [] { return Scenes::Find<EventPopupBtnSpecialOffer>(); };  // beside the map's menu
    app.Await([&] { return bool(button()); });
    app.Run(0.6);
    // From shortly after noon on 7 March to 20:00 on 10 March there are three days and a little
    // under eight hours. The hours are cut, not rounded, which gives 07.
    EXPECT_EQ(button()->txtCountDown->Get(), "03d:07h");
    app.Photo("popup-offer-button.png");

    // The button must also come back when the map is entered anew after a level, and still lead to
    // the same offer.
    EnterLevel(1, 3, 1);
    app.AwaitLevel();
    app.GoToMap();
    PopupManager::Instance()->ClearAllPopWindows();  // what has come after the level
    PopupManager::Instance()->TellIfSceneIsFree();
    app.Await([&] { return bool(button()); });
    app.Run(0.6);
    app.Tap(&button()->Owner());
    app.Run(0.6);
    EXPECT_EQ(Shown()->Data()->id, 3);

    services::StandInDialog::Script({"Buy"});
    PressFirst();
    app.Await([] { return GiftBoxes() == 1; });  // the server hears of the save first
    app.Run(2);
    // The purchase takes the button away at once, before the present is claimed.
    EXPECT_FALSE(button());
    app.Photo("popup-offer-bought.png");
    app.Tap("btnClaim");
    app.Run(2);
    EXPECT_FALSE(Shown());
    EXPECT_EQ(told, 1) << "who has bought it isn't asked again";
    EXPECT_TRUE(EventPopupManager::IsBuyIAP(3));
    EXPECT_FALSE(button());
}

TEST_F(EventPopupTest, AnOfferIsForSaleUntilItsDeadline) {
    // The first deadline is two seconds ahead: after one second the offer can be bought, after
    // three the buy button is gone while the countdown area stays. The empty deadline never ends
    // the sale and shows no countdown.
    const std::string soon = DateTimeUtils::ToStringFormatExact(TimeUtils::StableServerTime() + 2);
    for (const std::string& until : {soon, std::string()}) {
        EventPopupData offer = Offer();
        offer.show_condition = Replace(offer.show_condition, "2024/03/10 20:00:00", until);
        EventPopupUtils::Open(std::make_shared<const EventPopupData>(offer));
        app.Run(1);
        const Ref<SceneObject> buy = Shown()->Owner().Find("buttons")->Child(0);
        EXPECT_TRUE(buy->IsShown());
        app.Run(2);
        EXPECT_EQ(buy->IsShown(), until.empty());
        EXPECT_EQ(Shown()->Owner().Find("endCountDownRoot")->IsShown(), !until.empty());
        app.Photos(until.empty() ? "popup-offer-for-good" : "popup-offer-over");
        PopupManager::Instance()->ClearAllPopWindows();
        app.Run(0.6);
    }
}

TEST_F(EventPopupTest, ANewerOfferTakesThePlaceOfTheButton) {
    EventPopupData first = Offer(), second = first;
    // The second offer differs only in its id, so the popup behind the button tells which of the
    // two it belongs to.
    second.id = 30;
    manager.Take({first, second});
    const auto buttons = [] { return Scenes::FindAll<EventPopupBtnSpecialOffer>(); };
    for (const EventPopupData& each : {first, second}) {
        EventPopupManager::SetEventIdNeedShowBtn(each.id);
        // Announced twice in a row, the offer must still have one button, and the second offer
        // must not leave that of the first beside its own.
        for (int close = 0; close < 2; ++close) EventPopupManager::onAdvertised->Raise();
        app.Await([&] { return !buttons().empty(); });
        app.Run(0.6);
        ASSERT_EQ(buttons().size(), 1u);
        app.Tap(&buttons().front()->Owner());
        app.Run(0.6);
        ASSERT_TRUE(Shown());
        EXPECT_EQ(Shown()->Data()->id, each.id);
        // The window has to go and the scene be reported free before the next round waits for its
        // button.
        PopupManager::Instance()->ClearAllPopWindows();
        PopupManager::Instance()->TellIfSceneIsFree();
        app.Run(0.6);
    }
}

TEST_F(EventPopupTest, HalfAnOfferIsPassedOverAndFetchedAgain) {
    const auto path = Paths::Persistent() / "event_popup" / Md5Hex(AsBytes(Offer().asset_url));
    const auto whole = std::filesystem::file_size(path);
    // Half a file stands for a download that broke off. The full size was noted before, to
    // recognise the complete file later.
    std::filesystem::resize_file(path, whole / 2);
    EventPopupData offer = Offer();
    // With no levels to wait for, the offer would be due at once, so only its damaged file can
    // keep it away.
    offer.show_map_count = 0;
    manager.Take({offer});
    // The daily bonus is made due, which shows that ShowNext goes on past the offer instead of
    // stopping there.
    DataManager::GetDataModel().dailyBonus.SetString("next_time", "");
    MapController::ShowNext();
    app.Run(0.5);
    EXPECT_FALSE(Shown());
    EXPECT_TRUE(IsOpen(UIConstants::UIDailyBonus));
    manager.FetchEventPoupData();
    // Existence is asked first because file_size throws for a file that isn't there.
    app.Await([&] { return Files::Exists(path) && std::filesystem::file_size(path) == whole; });
    app.TakeErrors();
}

TEST_F(EventPopupTest, ALatePurchaseIsThatOfItsOwnPopup) {
    DataManager::GetDataModel().currency.SetGems(0);
    // The store answers after three seconds. By then popup 7 has been cleared and popup 8 is open,
    // yet the present, the id of the purchase and the callback must all belong to 7.
    services::StandInSettings::Current().delay = 3;
    services::StandInDialog::Script({"Buy"});
    OpenOffer(7);
    PressFirst();
    PopupManager::Instance()->ClearAllPopWindows();
    OpenOffer(8);
    EXPECT_EQ(GiftBoxes(), 0u);
    app.Play(5);  // the server hears of the save first
    EXPECT_EQ(GiftBoxes(), 1u);
    EXPECT_EQ(EventPopupManager::GetEventIdBuy(), 7);
    EXPECT_EQ(DataManager::GetDataModel().currency.Gems(), 80);
    AwaitAsked("event_popup_callback", 1);
    EXPECT_EQ(std::ranges::count_if(backend.Requests(),
                                    [](const TestServer::Request& request) {
                                        return request.path.ends_with("/event_popup_callback") &&
                                               request.body.find("event_id=7") != std::string::npos;
                                    }),
              1);
    app.Tap("btnClaim");
    app.Run(2);
    // The other popup is untouched by the purchase and still open after the claim.
    EXPECT_EQ(Shown()->Data()->id, 8);
}

TEST_F(EventPopupTest, NobodyWaitsForAnUnknownProductForLong) {
    // The store takes seven seconds, longer than the player is made to wait. About 4.6 seconds
    // after the press there is no message yet, at about 5.6 there is one. The last three seconds
    // go past the late answer, which must not bring a second message.
    services::StandInSettings::Current().delay = 7;
    Open(EVENT_BUTTON_ACTION::BUY_IAP_SPECIAL_OFFER,
         {{.key = "bundle", .value = "nobody.has.it"}, {.key = "reward", .value = R"([{"type": 1, "quantity": 80}])"}});
    PressFirst();
    app.Run(4);
    EXPECT_FALSE(IsOpen(UIConstants::UIMsgBox));
    app.Run(1);
    EXPECT_TRUE(IsOpen(UIConstants::UIMsgBox));
    app.Tap("btnYes");
    app.Run(3);
    EXPECT_FALSE(IsOpen(UIConstants::UIMsgBox)) << "told twice";
    EXPECT_TRUE(Shown());
}

TEST_F(EventPopupTest, NobodyPaysForNothing) {
    services::StandInDialog::Script({"Buy"});  // if it were asked
    // The reward can't be read, so the purchase has to be refused before the store is asked. The
    // scripted "Buy" would otherwise go through and leave a gift box.
    OpenOffer(7, "[{");
    PressFirst();
    EXPECT_TRUE(IsOpen(UIConstants::UIMsgBox));
    EXPECT_TRUE(Shown());
    app.Tap("btnYes");
    app.Run(0.5);
    EXPECT_EQ(GiftBoxes(), 0u);
    app.TakeErrors();
}

TEST_F(EventPopupTest, ARefusedClaimCanBeTriedAgain) {
    backend.Spoil("event_popup_claim",
                  [](TestServer::Answer& answer) { answer.body = R"({"status": 1, "msg": "Server/ClaimedBefore"})"; });
    Open(EVENT_BUTTON_ACTION::CLAIM_REWARD, {{.key = "reward", .value = R"([{"type": 1, "quantity": 5}])"}});
    // The count of requests must grow with each press: a refusal leaves the button usable and the
    // popup open, and gives nothing.
    for (std::size_t press = 1; press <= 2; ++press) {
        app.Tap(app.Find("buttons")->Child(0));
        AwaitAsked("event_popup_claim", press);
    }
    EXPECT_TRUE(Shown());
    EXPECT_EQ(GiftBoxes(), 0u);
}

TEST_F(EventPopupTest, TheServersTextsOpenOnlyWhatIsHarmless) {
    using enum EVENT_BUTTON_ACTION;
    // The last column is the window expected after the press. A text that is turned down closes
    // the popup, and the daily bonus, made due below, comes in its place. Only the known name
    // UIRate opens what it asks for.
    const struct {
        EVENT_BUTTON_ACTION action;
        const char *key, *value, *popup;
    } cases[] = {{OPEN_POPUP, "open_popup_name", "../UIStore", UIConstants::UIDailyBonus},
                 {OPEN_POPUP, "open_popup_name", "Prefabs/UI/Map/NoSuchPopup", UIConstants::UIDailyBonus},
                 {OPEN_POPUP, "open_popup_name", "", UIConstants::UIDailyBonus},
                 {OPEN_POPUP, "open_popup_name", UIConstants::UIRate, UIConstants::UIRate},
                 {OPEN_WEB_URL, "web_url", "file:///etc/passwd", UIConstants::UIDailyBonus},
                 {BUY_IAP_SPECIAL_OFFER, "reward", "[]", UIConstants::UIDailyBonus}};
    DataManager::GetDataModel().dailyBonus.SetString("next_time", "");
    manager.HasEventDatas();  // the player has seen the news of today
    for (const auto& each : cases) {
        Open(each.action, {{.key = each.key, .value = each.value}});
        PressFirst();
        EXPECT_FALSE(Shown()) << each.value;
        EXPECT_TRUE(IsOpen(each.popup)) << each.value;
        // Cleared so that a window from one case can't satisfy the check of the next.
        PopupManager::Instance()->ClearAllPopWindows();
        app.Run(0.3);
    }
}
