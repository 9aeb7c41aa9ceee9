/*
 * Takes pictures of the message box with one button and with two buttons and a picture, at two
 * screen widths. Nothing is compared; the test produces images to look at.
 */
#include "framework/ui/MsgBoxController.h"

#include <gtest/gtest.h>

#include "framework/ui/UIConstants.h"
#include "support/GameApp.h"

// Opens the box by its window name, with the data handed over as the argument.
static void Show(MessageBoxData data, const std::string& suffix = "") {
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIMsgBox, {.args = std::move(data), .suffix = suffix});
}

/// To be looked at.
TEST(MsgBoxTest, Photos) {
    for (const int width : {1920, 1440}) {
        AppConfig config = TestApp::DefaultConfig();
        config.width = width;
        // Each width needs its own app, because the size is part of the configuration.
        GameApp app(config);
        app.app.LoadScene("DownloadData");
        app.Step();
        const auto photo = [&](const char* name, MessageBoxData data) {
            Show(std::move(data));
            // Gives the box time to finish appearing before the picture is taken.
            app.Run(0.5);
            app.Photo("msgbox-" + std::string(name) + "-" + std::to_string(width) + ".png");
        };
        SpritePtr bear;
        ReadText("scenery/bear", bear);
        photo("one", {.title = "Notice!", .message = "no_network_connection_msg", .yesText = "OK"});
        photo("picture", {.title = "Notice!",
                          .message = "not_enough_coin_msg",
                          .yesText = "btn_yes",
                          .noText = "btn_no",
                          .spriteIcon = bear,
                          .revertBtn = true});
    }
}
