/*
 * Counts a list of tasks down by the frame's time and calls those that are due. Removal just
 * empties a place in the list; Tick erases the empty places after its loop, so that indices hold
 * while callbacks add and remove tasks.
 */
#include "platform/TimeMgr.h"

#include "engine/time/Clock.h"

namespace cafe {

void TimeMgr::AddTask(float timeDelay, bool repeat, Callback<> timeTaskCallback) {
    const double delay = timeDelay;
    AddTask(std::make_shared<TimeTask>(TimeTask{delay, delay, repeat, std::move(timeTaskCallback)}));
}

void TimeMgr::AddTask(std::shared_ptr<TimeTask> task) {
    if (task && std::find(taskList_.begin(), taskList_.end(), task) == taskList_.end()) {
        taskList_.push_back(std::move(task));
    }
}

bool TimeMgr::RemoveTask(const Callback<>& taskToRemove) {
    for (std::shared_ptr<TimeTask>& task : taskList_) {
        if (task && !taskToRemove.IsEmpty() && task->timeTaskCallBack == taskToRemove) {
            task.reset();
            return true;
        }
    }
    return false;
}

void TimeMgr::RemoveAll() {
    std::fill(taskList_.begin(), taskList_.end(), nullptr);
}

void TimeMgr::Tick() {
    const double passed = engine::Clock::Get().Delta();
    // The size is read anew at each step: a task added by a callback is reached in this round and
    // already loses this frame's time.
    for (std::size_t i = 0; i < taskList_.size(); ++i) {
        const std::shared_ptr<TimeTask> task = taskList_[i]; // a call may remove any of them, and add others
        // The margin makes a task due when rounding leaves a tiny rest, such as 1e-7 seconds.
        if (!task || (task->timeDelay -= passed) > 1e-6) {
            continue;
        }
        if (task->repeat) {
            task->timeDelay = task->timeDelayOnly;
        } else {
            // Emptied before the call, so a callback that removes itself by RemoveTask no longer
            // finds this task.
            taskList_[i].reset();
        }
        task->timeTaskCallBack();
    }
    std::erase(taskList_, nullptr);
}

} // namespace cafe
