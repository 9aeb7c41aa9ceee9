/*
 * Opens the trophy card with prepared data and reads back what a player would see on it. The
 * fixture fills the trophy table, the friend code and the avatar before the window opens, because
 * the card takes its first content from them. The tests then pick restaurants, let the backend
 * answer with newer trophies, change the name or press the share button. What they compare is the
 * text and the visibility of scene objects, reached by their names.
 */
#include "social/profile/UIUserTrophy.h"

#include "backend/BackendTest.h"
#include "backend/profile/APIUserTrophyManager.h"
#include "data/account/DataLoginUtils.h"
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/net/Reachability.h"
#include "engine/storage/Files.h"
#include "framework/core/EventManager.h"
#include "framework/core/InternetManager.h"
#include "framework/ui/UIConstants.h"
#include "services/Sharing.h"
#include "social/profile/NativeShareUtils.h"
#include "social/profile/SocialResouces.h"
#include "social/profile/TrophyItem.h"
#include "social/team/SocialManager.h"

namespace {

struct TrophyCardTest : BackendTest {
    TrophyCardTest() {
        app.Add<InternetManager>();
        app.Add<SocialResouces>();
        app.Add<SocialManager>();
        app.Open("UserTrophy/NativeShareUtils");
        GameConfigManager::Instance()->LoadLocalCfg();
        Reachability::Force(NetworkState::Verified);
        DataLoginUtils::SetReferralCode("ANN7");
        DataManager::GetDataModel().social.SetavatarId(3);
        // The trophies by restaurant, where t1 to t6 count the wins of each trophy. The zero in t4
        // has to look the same as a trophy that isn't listed at all.
        APIUserTrophyManager::dicPlayerTrophy = std::map<int, JsonValue>{
            {1, ParseJson(R"({"rest_id": 1, "t1": 3, "t4": 0})")}, {2, ParseJson(R"({"rest_id": 2, "t6": 12})")}};
        PopupManager::Instance()->OpenPopupWindows(UIConstants::UIUserTrophy);
        app.Run(0.5);
    }
    /// "3" for a trophy that was won so often, "?" for a shadow.
    std::vector<std::string> Cells() {
        std::vector<std::string> cells;
        for (const auto& cell : app.Find("scrollTrophy")->AllBelow<TrophyItem>()) {
            const SceneObject& object = cell->Owner();
            const bool isWon = object.Find("count")->IsActive();
            // A cell shows either its count or its info icon; both or neither would be an error in
            // any of the tests that read the cells.
            EXPECT_NE(object.Find("iconInfor")->IsActive(), isWon);
            cells.push_back(isWon ? object.Find("count/value")->Get<Text>()->Get() : "?");
        }
        return cells;
    }
    std::string Label(const char* name) { return app.Find(name)->Get<Text>()->Get(); }
    void TapRestaurant(int index) { app.Tap(app.Find("scrollRest")->Get<LoopList>()->Row(index)->Child("btnRest")); }
};

}  // namespace

TEST_F(TrophyCardTest, ShowsWhatWasWonInEachRestaurant) {
    app.Photos("trophies");
    EXPECT_EQ(Cells(), (std::vector<std::string>{"3", "?", "?", "?", "?", "?"}));
    TapRestaurant(1);
    EXPECT_EQ(Cells(), (std::vector<std::string>{"?", "?", "?", "?", "?", "12"}));
    TapRestaurant(2);
    // Only restaurants 1 and 2 are in the table, so the third has to come out as six shadows and
    // must not keep the 12 of the one before.
    EXPECT_EQ(Cells(), std::vector<std::string>(6, "?")) << "there is no entry for it";
}

TEST_F(TrophyCardTest, WhatWasWonMeanwhileComesOntoTheOpenCard) {
    server.On("/apix/user_trophy_get", {.body = R"({"status": 0, "data": [{"rest_id": 1, "t2": 1}]})"});
    // The card opens with the trophies already held, which is why the first cell still says 3.
    // Once the answer is in, it replaces the whole entry: t1 is missing from it and becomes a
    // shadow.
    UIUserTrophy::Open(app.Find("scrollTrophy"));
    EXPECT_EQ(Cells().at(0), "3");
    app.Settle();
    EXPECT_EQ(Cells(), (std::vector<std::string>{"?", "1", "?", "?", "?", "?"}));
}

TEST_F(TrophyCardTest, ASeventhTrophyStandsAlone) {
    // Added before the window is opened again, so that the list is built with it. At three cells a
    // row, seven trophies need rows 0, 1 and 2, and the last row has one cell to show and two to
    // hide.
    GameConfigManager::Instance()->tableTrophy.datas.emplace_back().id = 7;
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIUserTrophy);
    app.Run(0.5);
    const auto list = app.Find("scrollTrophy")->Get<LoopList>();
    list->ScrollTo(2);
    std::vector<bool> shown;
    for (const auto& cell : list->Row(2)->AllBelow<TrophyItem>()) shown.push_back(cell->Owner().IsActive());
    EXPECT_EQ(shown, (std::vector{true, false, false}));
}

TEST_F(TrophyCardTest, ATapTellsWhatATrophyIsFor) {
    app.Tap(app.Find("scrollTrophy")->AllBelow<TrophyItem>().at(1)->Owner().Child("btnInfor"));
    app.Run(0.4);
    app.Photo("trophies-info.png");
    EXPECT_EQ(Label("msg_bubble_indicator/btnClick/txtMsg"), "Best single run of the week: silver");
    // Dragging the list takes the bubble away. Find throws where it finds nothing, so the Error
    // stands for a bubble that is gone.
    app.Find("scrollTrophy")->Get<LoopList>()->Drag.Raise();
    app.Step();
    EXPECT_THROW(app.Find("msg_bubble_indicator"), Error);
}

TEST_F(TrophyCardTest, ANewNameShowsAtOnce) {
    EXPECT_EQ(Label("txtPlayerName"), "Me");
    EXPECT_EQ(Label("txtUserId"), "Friend code: ANN7");
    DataLoginUtils::SetSyncFullName("<color=red>Ann");
    // The event alone has to renew the label, without the card being opened again. The tag in the
    // name stays part of the text.
    EventManager::RaiseOnUserChangeProfileEvent();
    EXPECT_EQ(Label("txtPlayerName"), "<color=red>Ann");
}

TEST_F(TrophyCardTest, TwoQuickPressesShareOnePicture) {
    // Static because a local class can't use the ordinary variables of the function around it, and
    // set to 0 because a static keeps its value if the test is repeated.
    static int shared;
    shared = 0;
    struct Sheet final : services::Sharing {
        void Share(const std::filesystem::path& file, const std::string& type, const std::string& text) override {
            ++shared;
            EXPECT_GT(std::filesystem::file_size(file), 1000u);
            EXPECT_EQ(type, "image/png");
            EXPECT_NE(text.find("ANN7"), std::string::npos);
        }
    };
    services::Sharing::Use(std::make_unique<Sheet>());
    app.Resize(960, 540);
    const auto press = [&](int before) {
        app.Tap("btnShare");
        app.Tap("btnShare");
        app.Await([&] { return shared > before; });
        // Leaves a second for a second share to arrive, which would raise the count past what is
        // expected.
        app.Run(1);
    };
    press(0);
    EXPECT_EQ(shared, 1);
    EXPECT_THROW(app.Find("CanvasShareObj"), Error) << "the band is only for the picture";
    // A share sheet takes the focus and gives it back. After that the button has to work once
    // more, so the count goes from 1 to 2.
    App::Focused->Raise(false);
    App::Focused->Raise(true);
    press(1);
    EXPECT_EQ(shared, 2);
}
