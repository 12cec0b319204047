#pragma once

#include "hall/seats/Hall_PC_Site.h"
#include "ui/PopBase.h"
#include "ui/widgets/PreinstallButton.h"
#include "ui/widgets/UITimerTraceInfo.h"

namespace cafe {

// How a broken seat becomes whole: the repairman comes, or a film does it at once.
class Pop_ReparePC final : public PopBase {
public:
    void SetSite(Hall_PC_Site& site) { m_Site = site; }

    void Opened() override;

private:
    // Opens his page when he has to be hired first.
    bool CheckIfStaffUnlock(bool openPop) const;
    void ShowTime();
    void OnClickRepairman();
    void OnClickAds();

    Ref<PreinstallButton> ButtonAds_;
    Ref<engine::Text> m_RemainTimesText;
    Ref<UITimerTraceInfo> m_CDTimer;
    Ref<Hall_PC_Site> m_Site;

    FIELDS(Pop_ReparePC, PopBase, ButtonAds_, m_RemainTimesText, m_CDTimer, OnClickRepairman)
};

} // namespace cafe
