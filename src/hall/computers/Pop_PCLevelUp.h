#pragma once

#include "hall/computers/PCComponentRect.h"
#include "ui/PopBase.h"
#include "ui/widgets/UITimerTraceInfo.h"

namespace cafe {

enum class PCRunStateUIEnum { Safe = 0, Error = 1 };
BOOST_DESCRIBE_ENUM(PCRunStateUIEnum, Safe, Error)

// What the computers are made of, whether that is fast enough, and the ways to the benchmark and the hunt.
class Pop_PCLevelUp final : public PopBase {
public:
    void UpdateItem();
    void SetHardwareButton();
    // The part that is furthest behind; of equals the last.
    PCComponentRect* GetLowerLevelRect() const;

    void Created() override;
    void Shown() override;
    void Hidden() override;

    // Tutorials and missions point at these.
    Ref<PCComponentRect> _cpu, _gpu, _disk, _memory;
    Ref<UIButton> _RunScoreButton, m_HardwareButtonEntry;

private:
    void Opened() override { UpdateItem(); }
    void UpdateRunScore();
    void CheckScoreToDisplay();
    float UpdatePlays(); // answers the seconds until the next one
    void OnClick_RunScoreButton();
    void OnClick_HardwareButtonEntry();

    Ref<DisplayObjectGroup> _RunState;
    Ref<engine::Text> _DisplayMainText;
    Ref<engine::Text> _DropdownText1, _DropdownText2;   // why all is well, and what to do when it isn't
    Ref<engine::Text> m_RunScoreText1, m_RunScoreText2; // the others' score, and ours
    Ref<engine::Text> m_HardwareGameButtonEntryText;
    Ref<UITimerTraceInfo> _GameTimesCD;
    std::pair<int, int> shownPlays_; // left, and at most

    FIELDS(Pop_PCLevelUp, PopBase, _cpu, _gpu, _disk, _memory, _RunScoreButton, m_HardwareButtonEntry, _RunState,
           _DisplayMainText, _DropdownText1, _DropdownText2, m_RunScoreText1, m_RunScoreText2,
           m_HardwareGameButtonEntryText, _GameTimesCD)
};

} // namespace cafe
