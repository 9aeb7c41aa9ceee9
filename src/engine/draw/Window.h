#pragma once

#include <cstdint>
#include <memory>
#include <string>

struct SDL_Window;

namespace engine {

struct PixelArea;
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
    /// Makes the screen as large as the picture in the window, in pixels.
    void TakeSize() const;
    /// Where the picture lies in a window of that size: all over it, or in the middle between black bars when the
    /// window is slimmer or flatter than any screen that the game is laid out for.
    static PixelArea PictureIn(int width, int height);

    /// Between a window and the full screen.
    static void ToggleFullScreen(std::uint32_t windowId);

private:
    SDL_Window* window = nullptr;
};

}  // namespace engine
