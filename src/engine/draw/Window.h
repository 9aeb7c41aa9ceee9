#pragma once

#include <cstdint>
#include <memory>
#include <string>

struct SDL_Window;

namespace engine {

class Renderer;

/// The game's window on the player's desktop.
class Window {
public:
    /// Throws where no window can be shown.
    Window(const std::string& title, int width, int height, bool fullScreen);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    /// Draws on the graphics card, or without one in memory.
    std::unique_ptr<Renderer> MakeRenderer() const;
    /// Makes the screen as large as the window, in pixels.
    void TakeSize() const;

    /// Between a window and the full screen.
    static void ToggleFullScreen(std::uint32_t windowId);

private:
    SDL_Window* window = nullptr;
};

}  // namespace engine
