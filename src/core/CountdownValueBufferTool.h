#pragma once

#include "core/Common.h"

#include <functional>
#include <memory>

namespace cafe {

// Shows a value that is costly to find out and runs with the time: it is asked for once in a while, and moves by itself
// in between. Ends with its owner, who keeps it.
//
//     m_CD = CountdownValueBufferTool::Create(HashKey::Create(this), [this] { return Left(); }, {this, &X::Show}, 1);
class CountdownValueBufferTool final : public Object {
public:
    // Starts at once when `syncDelay`, the seconds between two questions, isn't 0.
    static std::unique_ptr<CountdownValueBufferTool> Create(std::string key, std::function<float()> getValue,
                                                            Callback<CountdownValueBufferTool&> onUpdate,
                                                            float syncDelay = 0);
    ~CountdownValueBufferTool() override;

    void StartRecord(float syncDelay);
    void PauseRecord();
    bool IsRecording() const { return isRecording; }
    void ForceUpdate();

    float GetValue() const;

    bool isGrowthValue = false;                // it counts up
    bool onlyCallUpdateOnChangedOfInt = false; // for those who show whole seconds

private:
    CountdownValueBufferTool() = default;
    void SyncValue();
    void UpdateTimer();
    void CallUpdate();

    std::string keyBase;
    std::function<float()> m_getValue;
    Callback<CountdownValueBufferTool&> m_onUpdate;
    float m_currentSyncedValue = 0;
    float m_appendTimer = 0; // since then
    float m_shown = 0;       // at the last update
    bool isRecording = false;
};

} // namespace cafe
