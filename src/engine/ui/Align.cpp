/*
 * Reads words into fields that are first reset, so a word left out leaves its default.
 */
#include "ui/Align.h"

#include "base/Nearest.h"
#include "scene/FieldText.h"

namespace engine {

void ReadText(std::string_view text, Align& out) {
    out = {};
    for (const std::string_view word : Words(text)) {
        // The result is the place in the list: "top right" sets y to 1 through the default branch,
        // then x through case 1.
        switch (FindName(word, {"left", "right", "bottom", "top"})) {
            case 0:
                out.x = 0;
                break;
            case 1:
                out.x = 1;
                break;
            case 2:
                out.y = 0;
                break;
            default:
                out.y = 1;
        }
    }
}

void ReadText(std::string_view text, Fit& out) {
    out = {};
    for (const std::string_view word : Words(text))
        (FindName(word, {"width", "height"}) == 0 ? out.width : out.height) = true;
}

}  // namespace engine
