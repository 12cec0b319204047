#pragma once

#include "core/GameBase.h"
#include "hall/seats/HallPCDamagedUserData.h"

namespace cafe {

class Hall_PC_Site;

// What is seen of a broken seat, and the tap on it that has it repaired.
class Hall_PC_Site_Damaged final : public GameBase {
public:
    void Init(Hall_PC_Site& site);
    bool IsInited() const { return isInited_; }
    const HallPCDamagedInfo& GetDamagedInfo() const { return getDamagedInfo_; }
    bool Is(HallDecorateTypeEnum type, HallPCOrientationEnum orientation) const {
        return getDamagedInfo_.type == type && getDamagedInfo_.orientation == orientation;
    }
    Hall_PC_Site* Site() const { return m_Site.Get(); }

    void UpdateState();
    void Toggle_ShowOnDamaged(bool isOn);
    void Toggle_RepareSelect(bool isOn);
    void ToggleReparingEffect(bool isOn);
    // The repairman will come here.
    void SetRepareSelected();

    void OnClickButton(); // by each of its marks

private:
    std::vector<Ref<engine::Node>> m_ShowOnDamaged, m_ShowWhenRepareSelected, m_ShowOnReparing;
    HallPCDamagedInfo getDamagedInfo_;
    Ref<Hall_PC_Site> m_Site;
    bool isInited_ = false;
    bool isWaiting_ = false; // for the repairman, who is on his way

    FIELDS(Hall_PC_Site_Damaged, GameBase, m_ShowOnDamaged, m_ShowWhenRepareSelected, m_ShowOnReparing, OnClickButton)
};

} // namespace cafe
