#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/ui/MessageBoxData.h"
#include "framework/ui/UIPopWindows.h"

/// The standard dialog: a message with up to two buttons and perhaps a picture. It is opened with a `MessageBoxData`.
class MsgBoxController final : public UIPopWindows {
public:
    void OnCreate() override;
    void OnShow() override;

private:
    /// Fills and wires the box, whatever it has shown before.
    void SetData(const MessageBoxData& data);
    void SetButton(Button& button, const std::string& term, const SpritePtr& look, const Action& chosen);

    Child<Button> btnYes{this, "btnYes"}, btnNo{this, "btnNo"};
    // What title and icon stand on, and the upper edge of the window with title and close button
    Child<SceneObject> title{this, "title"}, picture{this, "picture"}, edge{this, "edge"};
    Child<Text> txtTitle{this, "txtTitle"}, txtMessage{this, "txtMessage"};
    Child<Image> imgIcon{this, "imgIcon"};
    Field<SpritePtr> sprRed{this, "sprRed"}, sprYellow{this, "sprYellow"}, sprGreen{this, "sprGreen"};

    // As the layout has them
    SpritePtr sprYes, sprNo;
    int yesIndex = 0;
};
