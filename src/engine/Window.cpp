#include "engine/Window.h"

#include "engine/Engine.h"
#include "engine/base/Log.h"
#include "engine/input/Input.h"

#include <SDL.h>
#include <optional>

namespace engine {
namespace {

// What a key does where somebody types; none: nothing, or it comes as a text.
std::optional<Input::Key::Kind> KeyOf(const SDL_KeyboardEvent& event) {
    using Kind = Input::Key::Kind;
    const bool isCommand = (event.keysym.mod & (KMOD_CTRL | KMOD_GUI)) != 0;
    switch (event.keysym.sym) {
    case SDLK_BACKSPACE:
        return Kind::Erase;
    case SDLK_DELETE:
        return Kind::Delete;
    case SDLK_LEFT:
        return Kind::Left;
    case SDLK_RIGHT:
        return Kind::Right;
    case SDLK_HOME:
        return Kind::Home;
    case SDLK_END:
        return Kind::End;
    case SDLK_a:
        return isCommand ? std::optional(Kind::All) : std::nullopt;
    case SDLK_RETURN:
    case SDLK_KP_ENTER:
        return event.repeat == 0 ? std::optional(Kind::Enter) : std::nullopt;
    default:
        return std::nullopt;
    }
}

} // namespace

std::unique_ptr<Window> Window::Open(const std::string& title, Vec2 size) {
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
        log::Error("window", "no display to show the game on: {}", SDL_GetError());
        return nullptr;
    }
    // SDL's last resort draws where nobody looks; that is only for those who ask for it.
    if (SDL_GetCurrentVideoDriver() == std::string_view("offscreen") && SDL_getenv("SDL_VIDEODRIVER") == nullptr) {
        log::Error("window", "no display to show the game on");
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        return nullptr;
    }
    // A screen that is lower than a phone shows a smaller window of the same shape.
    SDL_Rect room{};
    if (SDL_GetDisplayUsableBounds(0, &room) == 0 && room.h > 0) {
        size = size * std::min(1.0F, 0.92F * static_cast<float>(room.h) / size.y);
    }
    SDL_Window* const window =
        SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, static_cast<int>(size.x),
                         static_cast<int>(size.y), SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (window == nullptr) {
        log::Error("window", "the display shows no window: {}", SDL_GetError());
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        return nullptr;
    }
    return std::unique_ptr<Window>(new Window(window));
}

Window::Window(SDL_Window* window) : window_(window), renderer_(MakeWindowRenderer(window)) {}

Window::~Window() {
    renderer_.reset();
    SDL_DestroyWindow(window_);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::SetTitle(const std::string& title, bool wantsAttention) {
    SDL_SetWindowTitle(window_, title.c_str());
    SDL_FlashWindow(window_, wantsAttention ? SDL_FLASH_UNTIL_FOCUSED : SDL_FLASH_CANCEL);
}

void Window::TakeEvents(double wait) {
    SDL_Event event;
    const int milliseconds = static_cast<int>(std::ceil(wait * 1000)); // a part of one would be spent asking
    bool some = milliseconds > 0 ? SDL_WaitEventTimeout(&event, milliseconds) != 0 : SDL_PollEvent(&event) != 0;
    while (some) {
        Take(event);
        some = SDL_PollEvent(&event) != 0;
    }
}

// Events count in points of the desktop, which may be several pixels wide.
Vec2 Window::InPixels(int x, int y) const {
    int width = 1, height = 1;
    SDL_GetWindowSize(window_, &width, &height);
    const Vec2 pixels = renderer_->Size();
    return {static_cast<float>(x) * pixels.x / static_cast<float>(std::max(width, 1)),
            static_cast<float>(y) * pixels.y / static_cast<float>(std::max(height, 1))};
}

void Window::Take(const SDL_Event& event) {
    Input& input = Input::Get();
    switch (event.type) {
    case SDL_QUIT:
        Engine::Get().Quit();
        break;
    case SDL_APP_WILLENTERBACKGROUND:
        Engine::Get().SetAway(true);
        break;
    case SDL_APP_DIDENTERFOREGROUND:
        Engine::Get().SetAway(false);
        break;
    case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_MINIMIZED) {
            Engine::Get().SetAway(true);
        } else if (event.window.event == SDL_WINDOWEVENT_RESTORED) {
            Engine::Get().SetAway(false);
        }
        renderer_->ShowAgain();
        lost_ = true;
        break;
    case SDL_RENDER_DEVICE_RESET: // its textures are gone; a window has only one renderer at a time
        renderer_.reset();
        renderer_ = MakeWindowRenderer(window_);
        lost_ = true;
        break;
    case SDL_RENDER_TARGETS_RESET:
        lost_ = true;
        break;
    case SDL_MOUSEBUTTONDOWN:
        if (event.button.button == SDL_BUTTON_LEFT) {
            input.PutDown(InPixels(event.button.x, event.button.y));
        }
        break;
    case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT) {
            input.PutUp(InPixels(event.button.x, event.button.y));
        }
        break;
    case SDL_MOUSEMOTION:
        input.PutMove(InPixels(event.motion.x, event.motion.y));
        break;
    case SDL_MOUSEWHEEL:
        input.PutWheel(event.wheel.preciseX - event.wheel.preciseY);
        break;
    case SDL_TEXTINPUT:
        input.PutText(event.text.text);
        break;
    case SDL_TEXTEDITING:
        input.PutComposing(event.edit.text);
        break;
    case SDL_KEYDOWN:
        if (const auto key = KeyOf(event.key)) {
            input.PutKey(*key);
        }
        break;
    case SDL_KEYUP:
        if (event.key.keysym.sym == SDLK_ESCAPE || event.key.keysym.sym == SDLK_AC_BACK) {
            input.PutBack();
        }
        break;
    default:
        break;
    }
}

} // namespace engine
