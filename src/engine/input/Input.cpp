/*
 * Collects finger and back events in one queue, and the wheel and keys apart from it, until
 * BeginFrame turns them into the state that is read during the frame. Finger events behind a
 * release may stay queued, while wheel and keys are taken whole.
 */
#include "engine/input/Input.h"

#include "engine/draw/Camera.h"

#include <utility>

namespace engine {

void Input::PutDown(Vec2 screen) {
    events_.push_back({Event::Kind::Down, screen});
}
void Input::PutMove(Vec2 screen) {
    events_.push_back({Event::Kind::Move, screen});
}
void Input::PutUp(Vec2 screen) {
    events_.push_back({Event::Kind::Up, screen});
}
void Input::PutWheel(float notches) {
    newWheel_ += notches;
}
void Input::PutBack() {
    events_.push_back({Event::Kind::Back, {}});
}

void Input::PutText(std::string text) {
    newKeys_.push_back({Key::Kind::Text, std::move(text)});
}
void Input::PutComposing(std::string text) {
    newKeys_.push_back({Key::Kind::Composing, std::move(text)});
}
void Input::PutKey(Key::Kind kind) {
    newKeys_.push_back({kind, {}});
}

Vec2 Input::World() const {
    return Camera::Main().ToWorld(screen_);
}

void Input::BeginFrame() {
    wentDown_ = wentUp_ = wentBack_ = false;
    std::size_t taken = 0;
    for (; taken < events_.size(); ++taken) {
        const Event& event = events_[taken];
        // Doesn't end the frame's share: of Down, Up, Back, Down the first three are taken and the
        // last stays queued.
        if (event.kind == Event::Kind::Back) {
            wentBack_ = true;
            continue;
        }
        if (wentUp_) {
            break; // a frame holds one touch; what comes after its end waits for the next frame
        }
        screen_ = event.screen;
        // A second Down during a touch only moves the finger and keeps `downScreen_`; an Up
        // without a touch sets no flag.
        if (event.kind == Event::Kind::Down && !isDown_) {
            wentDown_ = isDown_ = true;
            downScreen_ = screen_;
        } else if (event.kind == Event::Kind::Up && isDown_) {
            wentUp_ = true;
            isDown_ = false;
        }
    }
    events_.erase(events_.begin(), events_.begin() + static_cast<std::ptrdiff_t>(taken));
    wheel_ = std::exchange(newWheel_, 0);
    keys_.clear();
    keys_.swap(newKeys_);
}

} // namespace engine
