#pragma once

#include "core/MonoSingleton.h"
#include "engine/time/Routine.h"

#include <map>

namespace cafe {

using engine::NextFrame;
using engine::Routine;
using engine::Seconds;

// Runs routines by name, for whoever has no component of his own to run them on. Starting one under a name stops the
// one that ran under it before.
class CoroutineManager final : public MonoSingleton<CoroutineManager> {
public:
    static constexpr bool kOutlivesGame = true;

    static constexpr const char* PathInHierarchy = "GameManager";

    void AddCoroutine(std::string_view name, Routine action);
    void RemoveCoroutine(std::string_view name);
    // Unnamed ones go on.
    void RemoveAll();

    // Calls the action after some seconds of game time; it can't be taken back.
    void DelayStart(float time, Callback<> action);
    // The same under a name, so that it can.
    void DelayStart(std::string_view keyName, float time, Callback<> action);
    void DelayStartFrame(int frame, Callback<> action);
    // Calls with the nominal interval, for the first time after it. An interval above the fixed step is real time;
    // any other one means every fixed step.
    void AddUpdate(std::string_view key, Callback<float> onUpdate, float hopeDeltaTime);

private:
    static Routine Delay(float time, Callback<> action);
    Routine DelayNamed(std::string keyName, float time, Callback<> action);
    static Routine DelayFrame(int frame, Callback<> action);
    static Routine MUpdateCall(Callback<float> onUpdate, float hopeDeltaTime);

    std::map<std::string, Ref<engine::RoutineRun>, std::less<>> m_Coroutines;
};

// A wait that passes faster while the player speeds the hall up: `co_await WaitForSecondsGameAccelable(3)`.
Routine WaitForSecondsGameAccelable(float waitTime);

} // namespace cafe
