#include "base/Error.h"
#include "draw/Sprite.h"

namespace engine {

void ReadText(std::string_view text, SpritePtr&) {
    throw NotFound("there is no picture \"" + std::string(text) + "\"");
}

}  // namespace engine
