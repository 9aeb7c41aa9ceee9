/*
 * Empties SDL's event queue and feeds what the game cares about into `Input`, in the game's own
 * terms. `Input::Begin` calls `PollWindow` at the start of a frame, so these events are sorted and
 * handed out in that same frame. On the way positions become pixels of the picture from its lower
 * left corner, a few keys are merged, and changes of the window become notices. Other kinds of
 * events are dropped.
 */
#include "input/WindowEvents.h"

#include <SDL2/SDL.h>

#include "draw/Renderer.h"
#include "draw/Screen.h"
#include "draw/Window.h"
#include "input/Input.h"

namespace engine {

using Kind = InputEvent::Kind;

// Keys are cast to SDL's codes and back without a table, so the numbers have to agree. These
// samples stop the build if they don't.
static_assert(SDLK_ESCAPE == SDL_KeyCode(Key::Escape) && SDLK_HOME == SDL_KeyCode(Key::Home) &&
              SDLK_UP == SDL_KeyCode(Key::Up) && SDLK_KP_0 == SDL_KeyCode(Key::Keypad0) &&
              SDLK_LCTRL == SDL_KeyCode(Key::Control));

std::string Input::NameOf(Key key) { return SDL_GetKeyName(static_cast<SDL_Keycode>(key)); }

/// The window counts in points from its top, the game in pixels from the bottom.
static Vec2 ToPixels(Uint32 windowId, Sint32 x, Sint32 y) {
    int width = 1, height = 1;
    if (SDL_Window* window = SDL_GetWindowFromID(windowId)) SDL_GetWindowSize(window, &width, &height);
    const PixelArea picture = Window::PictureIn(width, height);
    // The half aims at the middle of a point. In a window of 800 by 600 with a screen of 1600 by
    // 1200, the top left point (0, 0) gives 0.5 / 800 and 599.5 / 600, which is the pixel (1,
    // 1199). Over the black bars a share is below 0 or above 1, and it is passed on like that.
    const Vec2 share{(static_cast<float>(x - picture.left) + 0.5f) / static_cast<float>(picture.Width()),
                     (static_cast<float>(picture.bottom - y) - 0.5f) / static_cast<float>(picture.Height())};
    return share * Vec2{static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())};
}

/// The keypad's Enter is a Return, and the back key of a phone is an Escape.
static Key ToKey(SDL_Keycode code) {
    switch (code) {
        case SDLK_KP_ENTER:
            return Key::Return;
        case SDLK_AC_BACK:
            return Key::Escape;
        default:
            // Keys that the enum doesn't name pass with their code, which for letters is the lower
            // case character, as in `Key('m')`.
            return static_cast<Key>(code);
    }
}

static void FeedWindow(const SDL_WindowEvent& event) {
    switch (event.event) {
        case SDL_WINDOWEVENT_MINIMIZED:
        case SDL_WINDOWEVENT_RESTORED:
            return Input::Feed({.kind = Kind::Paused, .on = event.event == SDL_WINDOWEVENT_MINIMIZED});
        case SDL_WINDOWEVENT_FOCUS_GAINED:
        case SDL_WINDOWEVENT_FOCUS_LOST:
            return Input::Feed({.kind = Kind::Focused, .on = event.event == SDL_WINDOWEVENT_FOCUS_GAINED});
        // This event also comes when the program itself changes the size, as with the full screen.
        case SDL_WINDOWEVENT_SIZE_CHANGED: {
            int width = 0, height = 0;
            // The event tells the size in points, and a dense display has more pixels than that,
            // so the pixels are asked for.
            SDL_GetWindowSizeInPixels(SDL_GetWindowFromID(event.windowID), &width, &height);
            const PixelArea picture = Window::PictureIn(width, height);
            const Vec2 size{static_cast<float>(picture.Width()), static_cast<float>(picture.Height())};
            // The bars don't count: a window of 1000 by 1000 pixels gives a screen of 1000 by 750.
            return Input::Feed({.kind = Kind::Resized, .at = size});
        }
        default:
            return;
    }
}

void PollWindow() {
    if (!SDL_WasInit(SDL_INIT_VIDEO)) return;
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        switch (event.type) {
            case SDL_MOUSEMOTION:
                Input::Feed({Kind::Move, ToPixels(event.motion.windowID, event.motion.x, event.motion.y)});
                break;
            case SDL_MOUSEBUTTONDOWN:
            case SDL_MOUSEBUTTONUP:
                // Other buttons are left out, since a press carries no word of which button it
                // was.
                if (event.button.button == SDL_BUTTON_LEFT)
                    Input::Feed({event.type == SDL_MOUSEBUTTONDOWN ? Kind::Press : Kind::Release,
                                 ToPixels(event.button.windowID, event.button.x, event.button.y)});
                break;
            case SDL_MOUSEWHEEL:
                // Here `at` is the turn of the wheel and not a place, so it isn't converted.
                Input::Feed({Kind::Wheel, {event.wheel.preciseX, event.wheel.preciseY}});
                break;
            case SDL_KEYDOWN:
            case SDL_KEYUP:
                // Without the check for repeats, holding the key would switch back and forth. The
                // key is still fed to the game afterwards.
                if (event.type == SDL_KEYDOWN && event.key.keysym.sym == SDLK_F11 && !event.key.repeat)
                    Window::ToggleFullScreen(event.key.windowID);
                Input::Feed({.kind = event.type == SDL_KEYDOWN ? Kind::KeyDown : Kind::KeyUp,
                             .key = ToKey(event.key.keysym.sym)});
                break;
            case SDL_TEXTINPUT:
                // Typed text comes apart from the keys, since one character may take several of
                // them.
                Input::Feed({.kind = Kind::Text, .text = event.text.text});
                break;
            case SDL_WINDOWEVENT:
                FeedWindow(event.window);
                break;
            case SDL_QUIT:
                Input::Feed({Kind::Quit});
                break;
            default:
                break;
        }
    }
}

}  // namespace engine
