#pragma once

#include <string>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

/// Keys of a restaurant against those that open something: "2/3", and a bar that is two thirds full.
class KeyCount final : public Component {
public:
    /// A key that is still on its way to the counter doesn't count yet.
    static std::string Of(int restaurant, int needed);
    void Show(int restaurant, int needed);

private:
    Child<Text> txtNumKey{this, "txtNumKey"};
    Child<Image> processBar{this, "processBar"};
};
