#pragma once

#include <functional>
#include <map>
#include <string>

#include "engine/draw/Sprite.h"

/// Colours of a button; `None` leaves that of the layout.
enum class ColorType { None, Red, Yellow, Green };

/// One message box. All texts are terms; what is empty isn't shown.
struct MessageBoxData {
    std::string title{}, message{}, yesText{}, noText{};
    std::map<std::string, std::string> titleI18n_params{}, msgI18n_params{};

    // A press on Yes, No or the close button runs its action, then closes the box.
    std::function<void()> chooseYes{}, chooseNo{}, chooseClose{};
    std::function<void()> chooseOutside{};  ///< a tap beside the box has begun to close it

    SpritePtr spriteIcon{};                     ///< for the box with a picture
    ColorType colorBtnLeft = ColorType::None;   ///< of Yes
    ColorType colorBtnRight = ColorType::None;  ///< of No
    bool revertBtn = false;                     ///< Yes comes after No
    bool hideCloseBtn = false;
    bool hideOutSideBtn = false;  ///< a tap beside the box does nothing
    bool uiTopLayer = false;      ///< above everything, whatever is opened later
};
