/*
 * Keeps running routines in a map from name to run and builds delays and repeated calls on top of
 * it. Whatever has a name goes through `AddCoroutine`, which first stops the holder of that name.
 * Unnamed delays are started directly and leave no handle here, so nothing in the map can stop
 * them.
 */
#include "core/CoroutineManager.h"

#include "core/GameAccel.h"
#include "core/LLog.h"
#include "engine/time/Clock.h"

namespace cafe {

using engine::Clock;

void CoroutineManager::AddCoroutine(std::string_view name, Routine action) {
    RemoveCoroutine(name);
    m_Coroutines[std::string(name)] = StartRoutine(std::move(action));
}

void CoroutineManager::RemoveCoroutine(std::string_view name) {
    const auto found = m_Coroutines.find(name);
    if (found == m_Coroutines.end()) {
        return;
    }
    if (found->second) {
        found->second->Stop();
    }
    m_Coroutines.erase(found);
}

void CoroutineManager::RemoveAll() {
    // Begins again at the first entry each round, so no iterator has to outlive an erase.
    while (!m_Coroutines.empty()) {
        RemoveCoroutine(std::string(m_Coroutines.begin()->first));
    }
}

Routine CoroutineManager::Delay(float time, Callback<> action) {
    co_await Seconds(time);
    action();
}

void CoroutineManager::DelayStart(float time, Callback<> action) {
    StartRoutine(Delay(time, std::move(action)));
}

// Its name is free again before the call, which may start the next one under it.
Routine CoroutineManager::DelayNamed(std::string keyName, float time, Callback<> action) {
    co_await Seconds(time);
    m_Coroutines.erase(keyName);
    action();
}

void CoroutineManager::DelayStart(std::string_view keyName, float time, Callback<> action) {
    AddCoroutine(keyName, DelayNamed(std::string(keyName), time, std::move(action)));
}

Routine CoroutineManager::DelayFrame(int frame, Callback<> action) {
    // For 0 or less the loop is skipped, and the action runs without waiting for a frame.
    for (int i = 0; i < frame; ++i) {
        co_await NextFrame{};
    }
    action();
}

void CoroutineManager::DelayStartFrame(int frame, Callback<> action) {
    StartRoutine(DelayFrame(frame, std::move(action)));
}

void CoroutineManager::AddUpdate(std::string_view key, Callback<float> onUpdate, float hopeDeltaTime) {
    AddCoroutine(key, MUpdateCall(std::move(onUpdate), hopeDeltaTime));
}

Routine CoroutineManager::MUpdateCall(Callback<float> onUpdate, float hopeDeltaTime) {
    // An interval equal to the fixed step isn't above it, so it gets the warning below and ticks
    // with the fixed steps; 0 or less does the same without a warning.
    const bool isRealTime = hopeDeltaTime > Clock::kFixedStep;
    if (hopeDeltaTime > 0 && !isRealTime) {
        LLog::w("协程Update", Format("在更新间隔{}时，设定的更新频率{}不会生效，将使用默认更新频率",
                                     Clock::Get().Delta(), hopeDeltaTime));
    }
    while (true) {
        if (isRealTime) {
            co_await engine::RealSeconds(hopeDeltaTime);
        } else {
            co_await engine::NextFixedStep{};
        }
        onUpdate(isRealTime ? hopeDeltaTime : Clock::kFixedStep);
    }
}

Routine WaitForSecondsGameAccelable(float waitTime) {
    float timer = 0;
    do {
        co_await NextFrame{};
        timer += Clock::Get().Delta() * GameAccel::TimeScale();
    } while (timer + 1e-5F < waitTime);
}

} // namespace cafe
