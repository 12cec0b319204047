#pragma once

#include "core/MonoSingleton.h"

#include <memory>

namespace cafe {

// Something to do after some game time, once or again and again.
struct TimeTask {
    double timeDelay = 0;     // seconds left
    double timeDelayOnly = 0; // between two calls
    bool repeat = false;
    Callback<> timeTaskCallBack;
};

// Counts timed tasks down. A repeated one is called once a frame at most, and doesn't catch up.
class TimeMgr final : public MonoSingleton<TimeMgr> {
public:
    static constexpr bool kOutlivesGame = true;

    static constexpr const char* PathInHierarchy = "Vex_SDK/TimeMgr";

    void AddTask(float timeDelay, bool repeat, Callback<> timeTaskCallback);
    void AddTask(std::shared_ptr<TimeTask> task);
    // The first one that calls this; false when there is none.
    bool RemoveTask(const Callback<>& taskToRemove);
    void RemoveAll();

    void Step() override { Tick(); }

private:
    void Tick();

    std::vector<std::shared_ptr<TimeTask>> taskList_; // a place is empty from the removal to the end of the round
};

} // namespace cafe
