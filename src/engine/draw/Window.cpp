#include "draw/Window.h"

#include <SDL.h>

#include <chrono>
#include <thread>

#include "base/Error.h"
#include "draw/Screen.h"
#include "draw/SdlRenderer.h"
#include "draw/SoftwareRenderer.h"

namespace engine {

namespace {

/// Copies what was drawn in memory onto the window.
class SurfaceRenderer final : public SoftwareRenderer {
public:
    explicit SurfaceRenderer(SDL_Window* on) : window(on) {}

    void Present() override {
        SoftwareRenderer::Present();
        SDL_Surface* surface = SDL_GetWindowSurface(window);
        if (!surface) return;
        SDL_ConvertPixels(std::min(surface->w, Width()), std::min(surface->h, Height()), SDL_PIXELFORMAT_RGBA32,
                          Pixels(), Width() * 4, surface->format->format, surface->pixels, surface->pitch);
        SDL_UpdateWindowSurface(window);
        // Without a card no screen sets the pace, and more pictures would only heat the machine.
        std::this_thread::sleep_until(shownAt + std::chrono::milliseconds(16));
        shownAt = std::chrono::steady_clock::now();
    }

private:
    SDL_Window* window;
    std::chrono::steady_clock::time_point shownAt;
};

}  // namespace

Window::Window(const std::string& title, int width, int height, bool fullScreen) {
    const auto check = [](bool isWell) {
        if (!isWell) throw Error(std::string("No window can be shown: ") + SDL_GetError());
    };
    check(SDL_InitSubSystem(SDL_INIT_VIDEO) == 0);
    // Without a display the library pretends to have one.
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    if (driver == "offscreen" || driver == "dummy") {
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        throw Error("No window can be shown: there is no display");
    }
    const Uint32 flags =
        SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI | (fullScreen ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
    window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height, flags);
    check(window);
    SDL_SetWindowMinimumSize(window, 480, 270);
}

Window::~Window() {
    SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

std::unique_ptr<Renderer> Window::MakeRenderer() const {
    SDL_Renderer* card = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC);
    SDL_RendererInfo info{};
    if (card && SDL_GetRendererInfo(card, &info) == 0 && (info.flags & SDL_RENDERER_ACCELERATED))
        return std::make_unique<SdlRenderer>(card);
    if (card) SDL_DestroyRenderer(card);  // the library's own drawing in memory is rougher than ours
    return std::make_unique<SurfaceRenderer>(window);
}

void Window::TakeSize() const {
    int width = 0, height = 0;
    SDL_GetWindowSizeInPixels(window, &width, &height);
    Screen::SetSize(width, height);
}

void Window::ToggleFullScreen(std::uint32_t windowId) {
    SDL_Window* window = SDL_GetWindowFromID(windowId);
    if (!window) return;
    const bool isFull = SDL_GetWindowFlags(window) & SDL_WINDOW_FULLSCREEN;
    SDL_SetWindowFullscreen(window, isFull ? 0 : SDL_WINDOW_FULLSCREEN_DESKTOP);
}

}  // namespace engine
