#pragma once

#include <SDL_ttf.h>

#include <filesystem>
#include <mutex>
#include <string>
#include <vector>

#include "packer/pictures/Shape.h"

namespace packer {

/// Words in the game's font, for the few pictures that carry some and for the names on contact sheets.
class Letters {
public:
    explicit Letters(std::filesystem::path fontFile) : file(std::move(fontFile)) {}
    ~Letters();
    Letters(const Letters&) = delete;
    Letters& operator=(const Letters&) = delete;

    /// One line in that many pixels, around the middle of the grid; the border lies outside the letters. Threads may
    /// share it.
    Picture Draw(const std::string& text, int fontSize, engine::Color color, Edge border = {});

private:
    Picture DrawOnce(const std::string& text, engine::Color color, int outline);

    std::filesystem::path file;
    std::mutex inUse;
    TTF_Font* font = nullptr;  // opened when the first letters are drawn
};

}  // namespace packer
