#include "engine/base/Text.h"
#include "engine/storage/Files.h"
#include "framework/ui/GiftBox.h"
#include "liveops/event/EventTest.h"
#include "liveops/event_popups/EventPopupBtnSpecialOffer.h"
#include "liveops/event_popups/EventPopupController.h"
#include "liveops/event_popups/EventPopupManager.h"
#include "liveops/event_popups/EventPopupUtils.h"
#include "services/LocalServer.h"
#include "support/TestServer.h"

namespace {

/// The popups of the local server, with the files that they need.
struct Offers {
    TestServer files;
    std::vector<JsonValue> popups;

    Offers() {
        const std::filesystem::path content = TestApp::DefaultConfig().content;
        for (const auto& file : Files::List(content.parent_path() / "packs/offers"))
            files.On("/offers/" + file.filename().string(), {.body = std::string(AsText(Files::ReadBytes(file)))});
        const std::string text = Files::ReadText(content / "server/popups.json");
        const JsonValue all = ParseJson(Replace(text, services::LocalServer::Url(""), files.Url("")));
        popups.assign(all.Items().begin(), all.Items().end());
    }
};

struct EventPopupTest : Offers, EventTest {
    EventPopupManager& manager = EventPopupManager::Instance();

    EventPopupTest() : EventTest(popups) {
        app.Await([this] { return Asked("event_popup_get") > 0; });
        app.Await([frames = 0]() mutable { return ++frames > 20; });
    }
    /// The one that comes after so many levels.
    Ref<EventPopupController> Open(int levels) {
        for (int level = 0; level < levels; ++level) manager.IncreaseMapCount("Blank");
        const EventPopupPtr popup = manager.HasEventDatas();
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
    void Open(EVENT_BUTTON_ACTION action, const std::string& key, const std::string& value) {
        EventPopupCfg cfg;
        cfg.btnCfg.all[0] = {.text = "Go", .action = action};
        cfg.keyValueCfg = {{{.key = key, .value = value}}};
        const EventPopupData popup{.id = 70, .template_type = 2, .data = ToJson(cfg)};
        EventPopupUtils::Open(std::make_shared<const EventPopupData>(popup));
        app.Run(0.6);
    }
    void Photos(const std::string& name) {
        for (const int width : {2400, 1440, 1920}) {
            app.Resize(width, 1080);
            app.Run(0.3);
            app.Photo(name + "-" + std::to_string(width) + ".png");
        }
    }
    void PressFirst() {
        app.Tap(app.Find("buttons")->Child(0));
        app.Run(0.6);
    }
};

}  // namespace

TEST_F(EventPopupTest, NewsCanWaitUntilTomorrow) {
    ASSERT_TRUE(Open(1));
    AwaitShown("imgBG");
    Photos("popup-news");
    app.Tap("btnSetting");
    app.Tap("btnClose");
    app.Run(1);
    EXPECT_FALSE(Shown());
    EXPECT_TRUE(manager.IsSameDayShown(1));
}

TEST_F(EventPopupTest, APresentIsThereOnce) {
    DataManager::GetDataModel().currency.SetBooster(BOOST_TYPE::LOLLIPOP, 0);
    ASSERT_TRUE(Open(1));
    app.Tap("btnClose");
    app.Run(1);
    ASSERT_TRUE(Open(1));
    AwaitShown("imgBG");
    Photos("popup-present");
    app.Tap(app.Find("buttons")->Child(0));
    AwaitShown("iconLuckyBox");
    AwaitAsked("event_popup_callback", 1);
    app.Run(2);
    EXPECT_EQ(Asked("event_popup_claim"), 1u);
    EXPECT_EQ(DataManager::GetDataModel().currency.GetBooster(BOOST_TYPE::LOLLIPOP), 2);
    app.Tap("btnClaim");
    app.Run(2);
    EXPECT_FALSE(Shown());
    manager.FetchEventPoupData();
    AwaitAsked("event_popup_get", 2);
    EXPECT_EQ(Open(0), nullptr);
}

TEST_F(EventPopupTest, ARefusedClaimCanBeTriedAgain) {
    backend.Spoil("event_popup_claim",
                  [](TestServer::Answer& answer) { answer.body = R"({"status": 1, "msg": "Server/ClaimedBefore"})"; });
    Open(EVENT_BUTTON_ACTION::CLAIM_REWARD, "reward", R"([{"type": 1, "quantity": 5}])");
    for (std::size_t press = 1; press <= 2; ++press) {
        app.Tap(app.Find("buttons")->Child(0));
        AwaitAsked("event_popup_claim", press);
    }
    EXPECT_TRUE(Shown());
    EXPECT_TRUE(Scenes::FindAll<GameRewardController>().empty());
}

TEST_F(EventPopupTest, TheServersTextsOpenOnlyWhatIsHarmless) {
    using enum EVENT_BUTTON_ACTION;
    const struct {
        EVENT_BUTTON_ACTION action;
        const char *key, *value, *popup;
    } cases[] = {{OPEN_POPUP, "open_popup_name", "../UIStore", nullptr},
                 {OPEN_POPUP, "open_popup_name", "Prefabs/UI/Map/NoSuchPopup", nullptr},
                 {OPEN_POPUP, "open_popup_name", "", nullptr},
                 {OPEN_POPUP, "open_popup_name", UIConstants::UIRate, UIConstants::UIRate},
                 {OPEN_WEB_URL, "web_url", "file:///etc/passwd", nullptr},
                 {BUY_IAP_SPECIAL_OFFER, "reward", "[]", nullptr}};
    for (const auto& each : cases) {
        Open(each.action, each.key, each.value);
        PressFirst();
        EXPECT_FALSE(Shown()) << each.value;
        EXPECT_EQ(PopupManager::Instance()->IsNoActivePopup(), each.popup == nullptr) << each.value;
        if (each.popup) {
            EXPECT_TRUE(IsOpen(each.popup));
        }
        PopupManager::Instance()->ClearAllPopWindows();
        app.Run(0.3);
    }
}
