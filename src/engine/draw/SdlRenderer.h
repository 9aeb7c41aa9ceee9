#pragma once

#include <memory>
#include <unordered_map>

#include "draw/Renderer.h"

struct SDL_Renderer;
struct SDL_Texture;

namespace engine {

/// Draws with the graphics card.
class SdlRenderer final : public Renderer {
public:
    /// Takes it over.
    explicit SdlRenderer(SDL_Renderer* own);
    ~SdlRenderer() override;
    SdlRenderer(const SdlRenderer&) = delete;
    SdlRenderer& operator=(const SdlRenderer&) = delete;

    void Begin(int width, int height, Color ground) override;
    void Clip(PixelArea area) override;
    void Draw(const Mesh& mesh, const std::shared_ptr<const Texture>& texture, Blend blend) override;
    void Present() override;

private:
    /// What the card has of a texture. It goes some time after the texture.
    struct Copy {
        std::weak_ptr<const Texture> original;
        SDL_Texture* texture = nullptr;
        int version = 0;
    };
    SDL_Texture* Upload(const std::shared_ptr<const Texture>& texture);

    SDL_Renderer* renderer;
    std::unordered_map<const Texture*, Copy> copies;
};

}  // namespace engine
