#pragma once

#include <string>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

/// Keys of a restaurant against those that open something: "2/3", and a bar that is two thirds full.
class KeyCount final : public Component {
public:
    // For the counters on the map: a key that is still on its way there doesn't count yet.
    static std::string Of(int restaurant, int needed);
    static int Held(int restaurant);
    void Show(int restaurant, int needed);

private:
    Child<Text> txtNumKey{this, "txtNumKey"};
    Child<Image> processBar{this, "processBar"};
};
