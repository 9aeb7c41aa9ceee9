/*
 * Renders one line of text with SDL_ttf into a picture centred on the origin of the grid. The
 * single font handle carries size and outline as state, so Draw holds the lock until its last
 * drawing is done, and DrawOnce relies on that. With a border the text is drawn twice: the widened
 * outline first, then the plain letters over it.
 */
#include "packer/pictures/Letters.h"

#include <SDL_ttf.h>

#include <cmath>

#include "engine/base/Error.h"

namespace packer {

using engine::Color;
using engine::Error;

Letters::~Letters() {
    if (font) TTF_CloseFont(font);
}

Picture Letters::DrawOnce(const std::string& text, Color color, int outline) {
    TTF_SetFontOutline(font, outline);
    SDL_Surface* drawn = TTF_RenderUTF8_Blended(font, text.c_str(), {255, 255, 255, 255});
    if (!drawn) throw Error("\"" + text + "\" can't be drawn: " + TTF_GetError());
    Picture picture(Area{0, 0, drawn->w, drawn->h});
    for (int y = 0; y < drawn->h; ++y) {
        const auto* row =
            reinterpret_cast<const std::uint32_t*>(static_cast<const char*>(drawn->pixels) + y * drawn->pitch);
        // The text was rendered in white, so just the top byte, its alpha, counts; 51 there gives
        // a fifth of the colour.
        for (int x = 0; x < drawn->w; ++x) picture.At(x, y) = Pixel(color) * (static_cast<float>(row[x] >> 24) / 255);
    }
    SDL_FreeSurface(drawn);
    // Centring each drawing by its own size lines the letters up with the larger outline.
    picture.Move(-picture.Covers().right / 2, -picture.Covers().bottom / 2);
    return picture;
}

Picture Letters::Draw(const std::string& text, int fontSize, Color color, Edge border) {
    const std::lock_guard lock(inUse);
    if (!font) {
        // The engine has fonts of its own, so nobody ends the library.
        if (!TTF_WasInit() && TTF_Init() != 0) throw Error(std::string("Letters can't be drawn: ") + TTF_GetError());
        font = TTF_OpenFont(file.c_str(), fontSize);
        if (!font) throw Error("The font " + file.string() + " is not installed; \"npm ci\" brings it");
    }
    TTF_SetFontSize(font, fontSize);
    Picture letters = DrawOnce(text, color, 0);
    if (border.width <= 0) return letters;
    Picture all = DrawOnce(text, border.color, static_cast<int>(std::lround(border.width)));
    all.Lay(letters);
    return all;
}

}  // namespace packer
