/*
 * Opens a bubble, a tip, the waiting sign and several notices one after another over the kitchen
 * scene and stores a picture of each. The whole round runs once per width, each time with a fresh
 * app. There are no expectations in it; the pictures are for a person to look at. What is opened
 * is mostly left open, so the order of the steps decides what lies behind each later picture.
 */
#include <gtest/gtest.h>

#include "framework/ui/LoadIndicator.h"
#include "framework/ui/MsgIndicatorController.h"
#include "framework/ui/Notices.h"
#include "framework/ui/TipText.h"
#include "support/GameApp.h"

/// To be looked at, in the shapes that screens have.
TEST(PopupPhotos, OfAllThatSpeaksToThePlayer) {
    for (const int width : {1920, 1440}) {
        AppConfig config = TestApp::DefaultConfig();
        config.width = width;
        GameApp app(config);
        app.Open("test/Kitchen");
        // Half a second passes before each picture, so that what was just opened has time to
        // appear. The width is part of the name, as in popup-tip-1920.png and popup-tip-1440.png,
        // so the second round doesn't overwrite the first.
        const auto photo = [&](const std::string& name) {
            app.Run(0.5);
            app.Photo("popup-" + name + "-" + std::to_string(width) + ".png");
        };
        const auto bubble = MsgIndicatorController::Create(
            "Two burgers, ready to be served. Tap one, and it goes to who has waited longest.", {}, {},
            app.Find("burger"));
        bubble->SetRectTransform({0, 50});
        bubble->OnShow(2);
        TipText::Create({}, TipDirection::Up, "no_network_connection_msg");
        photo("tip");
        bubble->Init("Yum!");
        UIUtils::ShowLoadIndicator(1, {}, {-2, 1});
        photo("waiting");
        // Without this the waiting sign could still stand in the pictures of the notices.
        UIUtils::HideLoadIndicator();

        UIUtils::NoInternetNotice();
        photo("one");
        // The text is changed in the notice that is already open, so that notice has to stay open
        // until the picture of the letters is taken.
        app.Find("txtMessage")
            ->Get<Text>()
            ->SetText(
                "Your kitchen has been found on two devices. Only one of them can stay, and what the other one has "
                "earned "
                "since yesterday will be gone for good: coins, gems, stars and the new restaurant. Take your time, "
                "have a "
                "look at both of them, and then choose the one with which you want to go on cooking.");
        photo("long");
        app.Find("txtMessage")
            ->Get<Text>()
            ->SetText("Привет! Καλημέρα! こんにちは! 🍔😀👍🏽🎉");
        photo("letters");
        SpritePtr bear;
        ReadText("scenery/bear", bear);
        UIUtils::ShowMsgBox({.title = "Notice!",
                             .message = "not_enough_coin_msg",
                             .yesText = "btn_yes",
                             .noText = "btn_no",
                             .spriteIcon = bear,
                             .revertBtn = true});
        photo("picture");
        // The box before this one hasn't been closed. The suffix gives this one a name of its own,
        // so that it is opened as a second box and doesn't reuse the first.
        UIUtils::ShowMsgBox({.message = "unexpected_error_msg",
                             .yesText = "btn_yes",
                             .noText = "btn_no",
                             .colorBtnLeft = ColorType::Yellow,
                             .hideCloseBtn = true,
                             .uiTopLayer = true},
                            {.suffix = "_top"});
        photo("top");
    }
}
