#include "draw/Window.h"

#include <SDL.h>

#include <algorithm>
#include <array>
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
        SDL_Rect middle{(surface->w - Width()) / 2, (surface->h - Height()) / 2, Width(), Height()};
        if (middle.x > 0 || middle.y > 0) SDL_FillRect(surface, nullptr, 0);
        SDL_Surface* picture = SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint32_t*>(Pixels()), Width(),
                                                                  Height(), 32, Width() * 4, SDL_PIXELFORMAT_RGBA32);
        SDL_SetSurfaceBlendMode(picture, SDL_BLENDMODE_NONE);
        SDL_BlitSurface(picture, nullptr, surface, &middle);
        SDL_FreeSurface(picture);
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
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");  // who plays taps all the time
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

/// Where there is no graphics card, OpenGL may still be there: drawn by the processor, and more slowly than we do it.
static bool IsCard(SDL_Renderer* renderer) {
    SDL_RendererInfo info{};
    if (SDL_GetRendererInfo(renderer, &info) != 0 || !(info.flags & SDL_RENDERER_ACCELERATED)) return false;
    using GetString = const char* (*)(unsigned name);
    constexpr unsigned rendererName = 0x1F01;  // GL_RENDERER
    const auto get = reinterpret_cast<GetString>(SDL_GL_GetProcAddress("glGetString"));
    const char* found = get && SDL_GL_GetCurrentContext() ? get(rendererName) : nullptr;
    const std::string_view card = found ? found : "";
    return std::ranges::none_of(std::array{"llvmpipe", "softpipe", "swrast", "Software Rasterizer", "SwiftShader"},
                                [card](const char* name) { return card.find(name) != card.npos; });
}

std::unique_ptr<Renderer> Window::MakeRenderer() const {
    SDL_Renderer* card = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC);
    if (card && IsCard(card)) return std::make_unique<SdlRenderer>(card);
    if (card) SDL_DestroyRenderer(card);  // the library's own drawing in memory is rougher than ours
    // Wayland has no other way to show what lies in memory.
    if (SDL_GetCurrentVideoDriver() != std::string_view("wayland")) SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    return std::make_unique<SurfaceRenderer>(window);
}

void Window::TakeSize() const {
    int width = 0, height = 0;
    SDL_GetWindowSizeInPixels(window, &width, &height);
    const PixelArea picture = PictureIn(width, height);
    Screen::SetSize(picture.Width(), picture.Height());
}

PixelArea Window::PictureIn(int width, int height) {
    const int columns = std::min(width, height * 12 / 5), rows = std::min(height, width * 3 / 4);
    const int left = (width - columns) / 2, top = (height - rows) / 2;
    return {left, top, left + columns, top + rows};
}

void Window::ToggleFullScreen(std::uint32_t windowId) {
    SDL_Window* window = SDL_GetWindowFromID(windowId);
    if (!window) return;
    const bool isFull = SDL_GetWindowFlags(window) & SDL_WINDOW_FULLSCREEN;
    SDL_SetWindowFullscreen(window, isFull ? 0 : SDL_WINDOW_FULLSCREEN_DESKTOP);
}

}  // namespace engine
