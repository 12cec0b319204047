#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Math.h"
#include "engine/base/Service.h"

#include <string>
#include <vector>

namespace engine {

// The one finger, the back key, the mouse wheel and typed text, as they are during this frame.
// Events are put in by the window or by a script; each frame takes what has come since the last one.
class Input : public Service<Input> {
public:
    struct Key {
        // `All` marks everything, like Ctrl+A.
        enum class Kind { Text, Composing, Erase, Delete, Left, Right, Home, End, All, Enter } kind;
        std::string text;
    };

    // ---- put in, in pixels of the window from its upper left
    void PutDown(Vec2 screen);
    void PutMove(Vec2 screen);
    void PutUp(Vec2 screen);
    void PutWheel(float notches);     // towards the player, as for reading on
    void PutBack();                   // the back key was released
    void PutText(std::string text);   // typed or chosen in an input method
    void PutComposing(std::string t); // what an input method shows before it is chosen
    void PutKey(Key::Kind kind);      // one without a text
    void PutErase() { PutKey(Key::Kind::Erase); }
    void PutEnter() { PutKey(Key::Kind::Enter); }

    // ---- read
    bool WentDown() const { return wentDown_; }
    bool WentUp() const { return wentUp_; } // both may be true in one frame: a short tap
    bool IsDown() const { return isDown_; }
    Vec2 Screen() const { return screen_; }
    Vec2 DownScreen() const { return downScreen_; } // where the last touch began
    Vec2 World() const;                             // through the main camera
    float Wheel() const { return wheel_; }
    bool WentBack() const { return wentBack_; }

    const std::vector<Key>& Keys() const { return keys_; }

    // Takes the events of this frame; by the engine.
    void BeginFrame();

private:
    struct Event {
        enum class Kind { Down, Move, Up, Back } kind;
        Vec2 screen;
    };
    std::vector<Event> events_;
    std::vector<Key> newKeys_, keys_;
    Vec2 screen_, downScreen_;
    float newWheel_ = 0, wheel_ = 0;
    bool wentDown_ = false, wentUp_ = false, isDown_ = false, wentBack_ = false;
};

} // namespace engine
