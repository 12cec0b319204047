#include "engine/Window.h"

#include "engine/Engine.h"
#include "engine/base/Log.h"
#include "engine/files/Bundles.h"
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

// What the desktop's panel shows for this window.
void SetIcon(SDL_Window* window, const Picture& picture) {
    const Texture& page = *picture.page;
    const auto [x, y, width, height] = picture.source;
    const std::uint32_t* const first = page.Pixels() + static_cast<int>(y) * page.Width() + static_cast<int>(x);
    SDL_Surface* const icon =
        SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint32_t*>(first), static_cast<int>(width),
                                           static_cast<int>(height), 32, page.Width() * 4, SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(window, icon);
    SDL_FreeSurface(icon);
}

// Where the window goes. A display that is lower or narrower than a phone shows a smaller one of the same shape. A high
// one may show a larger, or it would be as small as a phone there.
SDL_Rect FindPlace(Vec2 size, bool fitsDisplay) {
    SDL_Rect room{}; // without the desktop's panels
    if (SDL_GetDisplayUsableBounds(0, &room) != 0 || room.h <= 0) {
        return {SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, static_cast<int>(size.x), static_cast<int>(size.y)};
    }
    // A title bar has room above and below: some desktops push the window down by it, others lift it.
    constexpr float kTitleBars = 100, kSharp = 2; // pictures have so many pixels for each of reference
    const float height = std::min(0.92F * static_cast<float>(room.h), static_cast<float>(room.h) - kTitleBars);
    const float fit = std::min(static_cast<float>(room.w) / size.x, height / size.y);
    size = size * std::min(fitsDisplay ? kSharp : 1, fit);
    const int width = static_cast<int>(size.x), lines = static_cast<int>(size.y);
    return {room.x + (room.w - width) / 2, room.y + (room.h - lines) / 2, width, lines};
}

} // namespace

std::unique_ptr<Window> Window::Open(const EngineOptions& options) {
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    SDL_SetHint(SDL_HINT_APP_NAME, options.title.c_str()); // who keeps the display awake
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");    // until the window is seen
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"); // else the whole desktop loses its effects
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
    const SDL_Rect place = FindPlace(options.size, options.fitsDisplay);
    SDL_Window* const window = SDL_CreateWindow(options.title.c_str(), place.x, place.y, place.w, place.h,
                                                SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (window == nullptr) {
        log::Error("window", "the display shows no window: {}", SDL_GetError());
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        return nullptr;
    }
    if (!options.icon.empty()) {
        SetIcon(window, Bundles::Get().GetPicture(options.icon));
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

// The display stays awake as long as the game is seen.
void Window::SetAway(bool away) {
    Engine::Get().SetAway(away);
    if (away) {
        SDL_EnableScreenSaver();
    } else {
        SDL_DisableScreenSaver();
    }
}

// A window has only one at a time.
void Window::RenewRenderer() {
    renderer_.reset();
    renderer_ = MakeWindowRenderer(window_);
    lost_ = true;
}

void Window::TakeEvents(double wait) {
    SDL_Event event;
    const int milliseconds = static_cast<int>(std::ceil(wait * 1000)); // a part of one would be spent asking
    bool some = milliseconds > 0 ? SDL_WaitEventTimeout(&event, milliseconds) != 0 : SDL_PollEvent(&event) != 0;
    while (some) {
        Take(event);
        some = SDL_PollEvent(&event) != 0;
    }
    // Some drivers lose their textures then, and say nothing. Our own drawing has none.
    if (sleepWatch_.HasSlept() && SDL_GetRenderer(window_) != nullptr) {
        RenewRenderer();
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
        SetAway(true);
        break;
    case SDL_APP_DIDENTERFOREGROUND:
        SetAway(false);
        break;
    case SDL_WINDOWEVENT: // one that comes back maximised isn't told to be restored
        SetAway((SDL_GetWindowFlags(window_) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN)) != 0);
        renderer_->ShowAgain();
        lost_ = true;
        break;
    case SDL_RENDER_DEVICE_RESET: // its textures are gone
        RenewRenderer();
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
