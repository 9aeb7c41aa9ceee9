/*
 * Draws meshes through an SDL renderer that it owns. Textures live on the card as copies, found by
 * the address of the original and renewed by Upload when the original is new or its version has
 * changed. A frame goes from Begin through Clip and Draw to Present, which also clears out copies
 * whose original is gone.
 */
#include "draw/SdlRenderer.h"

#include <SDL.h>

#include "base/Log.h"
#include "draw/Texture.h"

namespace engine {

SdlRenderer::SdlRenderer(SDL_Renderer* own) : renderer(own) {}

// SDL destroys a renderer's textures along with it, so copies needs no loop here.
SdlRenderer::~SdlRenderer() { SDL_DestroyRenderer(renderer); }

void SdlRenderer::Begin(int width, int height, Color ground) {
    int columns = width, rows = height;
    SDL_GetRendererOutputSize(renderer, &columns, &rows);
    const SDL_Rect picture{(columns - width) / 2, (rows - height) / 2, width, height};
    SDL_RenderSetViewport(renderer, &picture);
    SDL_RenderSetClipRect(renderer, nullptr);
    SDL_SetRenderDrawColor(renderer, ground.r, ground.g, ground.b, ground.a);
    // Clearing ignores viewport and clip, so the margins around the picture get the ground colour
    // too.
    SDL_RenderClear(renderer);
}

void SdlRenderer::Clip(PixelArea area) {
    const SDL_Rect rect{area.left, area.top, area.right - area.left, area.bottom - area.top};
    SDL_RenderSetClipRect(renderer, &rect);
}

SDL_Texture* SdlRenderer::Upload(const std::shared_ptr<const Texture>& texture) {
    Copy& copy = copies[texture.get()];
    // An entry just made has an empty weak_ptr, which counts as expired too.
    const bool isNew = copy.original.expired();  // a new texture may lie where an old one was
    if (!isNew && copy.version == texture->Version()) return copy.texture;
    if (isNew) {
        SDL_DestroyTexture(copy.texture);
        copy.original = texture;
        copy.texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, texture->Width(),
                                         texture->Height());
        if (!copy.texture) Log::Error(std::string("The graphics card takes no more textures: ") + SDL_GetError());
        SDL_SetTextureScaleMode(copy.texture, SDL_ScaleModeLinear);
    }
    // A later version only rewrites the pixels of the same copy, so its texture has to keep its
    // size.
    SDL_UpdateTexture(copy.texture, nullptr, texture->Pixels().data(), texture->Width() * 4);
    copy.version = texture->Version();
    return copy.texture;
}

void SdlRenderer::Draw(const Mesh& mesh, const std::shared_ptr<const Texture>& texture, Blend blend) {
    SDL_Texture* copy = Upload(texture);
    if (!copy) return;
    SDL_SetTextureBlendMode(copy, blend == Blend::Add ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND);
    // SDL reads the corners in place, with sizeof(Vertex) as the stride. The mesh needs at least
    // one corner for front().
    const Vertex& first = mesh.corners.front();
    static_assert(sizeof(Color) == sizeof(SDL_Color));
    SDL_RenderGeometryRaw(renderer, copy, &first.at.x, sizeof(Vertex), reinterpret_cast<const SDL_Color*>(&first.color),
                          sizeof(Vertex), &first.uv.x, sizeof(Vertex), static_cast<int>(mesh.corners.size()),
                          mesh.indices.data(), static_cast<int>(mesh.indices.size()), sizeof(std::uint32_t));
}

void SdlRenderer::Present() {
    // One a frame, so that the first frame which shows many has them already.
    if (const auto next = Texture::NextFresh()) Upload(next);
    SDL_RenderPresent(renderer);
    // An expired weak_ptr gives no notice, so the copies are swept once a frame.
    std::erase_if(copies, [](const auto& entry) {
        const bool isGone = entry.second.original.expired();
        if (isGone) SDL_DestroyTexture(entry.second.texture);
        return isGone;
    });
}

}  // namespace engine
