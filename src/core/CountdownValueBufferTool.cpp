/*
 * Bridges the time between two costly questions by counting locally. Two repeating timers share
 * the prefix `keyBase`: one asks for the value and sets the local count back to 0, the other adds
 * a tick and calls the owner if the result differs from what was last shown. Pausing clears by
 * that prefix, so tools that run together need different keys.
 */
#include "core/CountdownValueBufferTool.h"

#include "core/TimerManager.h"

namespace cafe {
namespace {

constexpr float kTick = 0.1F;

} // namespace

std::unique_ptr<CountdownValueBufferTool> CountdownValueBufferTool::Create(std::string key,
                                                                           std::function<float()> getValue,
                                                                           Callback<CountdownValueBufferTool&> onUpdate,
                                                                           float syncDelay) {
    std::unique_ptr<CountdownValueBufferTool> tool(new CountdownValueBufferTool);
    tool->keyBase = key.empty() ? HashKey::Create(tool.get()) : std::move(key);
    tool->m_getValue = std::move(getValue);
    tool->m_onUpdate = std::move(onUpdate);
    if (syncDelay > 0) {
        tool->StartRecord(syncDelay);
        // Calls the owner before `Create` has returned, so the callback must use the tool it is
        // handed and not the pointer the owner is about to store.
        tool->ForceUpdate();
    }
    return tool;
}

CountdownValueBufferTool::~CountdownValueBufferTool() {
    PauseRecord();
}

void CountdownValueBufferTool::StartRecord(float syncDelay) {
    if (isRecording) {
        return;
    }
    // Has to come before `UpdateTimer`, which clears the timers and returns while this is false.
    isRecording = true;
    SyncValue();
    UpdateTimer();
    TimerManager& timers = TimerManager::Instance();
    timers.AddTimerRepeat(keyBase + "TimerSync", syncDelay, {this, &CountdownValueBufferTool::SyncValue});
    timers.AddTimerRepeat(keyBase + "TimerUpdaet", kTick, {this, &CountdownValueBufferTool::UpdateTimer});
}

void CountdownValueBufferTool::PauseRecord() {
    // The tool may outlive the timer manager; then there is nothing to clear.
    if (isRecording && TimerManager::Exists()) {
        TimerManager::Instance().ClearTimerWithPrefix(keyBase);
    }
    isRecording = false;
}

void CountdownValueBufferTool::ForceUpdate() {
    SyncValue();
    CallUpdate();
}

float CountdownValueBufferTool::GetValue() const {
    // Not held at 0: a countdown runs on below it until the next question.
    return isGrowthValue ? m_currentSyncedValue + m_appendTimer : m_currentSyncedValue - m_appendTimer;
}

void CountdownValueBufferTool::SyncValue() {
    m_currentSyncedValue = m_getValue();
    m_appendTimer = 0;
}

void CountdownValueBufferTool::UpdateTimer() {
    if (!isRecording) { // paused in the frame in which the timers were added
        TimerManager::Instance().ClearTimerWithPrefix(keyBase);
        return;
    }
    m_appendTimer += kTick;
    const float value = GetValue();
    // With whole seconds, 10 and one tick make 9.9, whose 9 differs from the 10 shown, so the
    // owner is called; 9.8 is then passed over.
    if (onlyCallUpdateOnChangedOfInt ? std::trunc(value) != std::trunc(m_shown) : value != m_shown) {
        CallUpdate();
    }
}

void CountdownValueBufferTool::CallUpdate() {
    m_shown = GetValue();
    m_onUpdate(*this);
}

} // namespace cafe
