/*
 * Switches the three sets of marks on a seat: damaged, chosen for repair, and under repair.
 * UpdateState settles the first set from the stored damage and from the seat that HallPCController
 * names as the one to be repaired, while a tap answers with a message or opens Pop_ReparePC. Both
 * do nothing until Init has fixed which seat this is.
 */
#include "hall/seats/Hall_PC_Site_Damaged.h"

#include "engine/templates/ComponentType.h"
#include "hall/scene/BaseDecorateNode.h"
#include "hall/seats/HallPCController.h"
#include "hall/seats/Pop_ReparePC.h"
#include "ui/PopManager.h"
#include "ui/UIManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(Hall_PC_Site_Damaged);

namespace {

void Show(const std::vector<Ref<engine::Node>>& marks, bool isOn) {
    for (const Ref<engine::Node>& mark : marks) {
        if (mark) {
            mark->SetActive(isOn);
        }
    }
}

} // namespace

void Hall_PC_Site_Damaged::Init(Hall_PC_Site& site) {
    if (isInited_) {
        return;
    }
    m_Site = site;
    isInited_ = true;
    const BaseDecorateNode* const computer = site.GetPC();
    getDamagedInfo_ = {computer != nullptr ? computer->CultivateType() : HallDecorateTypeEnum::Null,
                       site.Orientation()};
}

// ---- what is seen

void Hall_PC_Site_Damaged::UpdateState() {
    if (!isInited_) {
        return;
    }
    const bool isDamaged = getDamagedInfo_.GetIfDamageState();
    const bool isSelected = HallPCController::Instance().ReparingPC() == this;
    // A chosen seat hides its damage marks, since those of the chosen state stand in for them.
    // Once it is whole, the chosen marks go as well, even if the controller still names it.
    Toggle_ShowOnDamaged(isDamaged && !isSelected);
    if (!isDamaged && isSelected) {
        Toggle_RepareSelect(false);
    }
}

void Hall_PC_Site_Damaged::Toggle_ShowOnDamaged(bool isOn) {
    Show(m_ShowOnDamaged, isOn);
}

void Hall_PC_Site_Damaged::Toggle_RepareSelect(bool isOn) {
    if (isOn) {
        Toggle_ShowOnDamaged(false);
    }
    isWaiting_ = isOn;
    Show(m_ShowWhenRepareSelected, isOn);
}

void Hall_PC_Site_Damaged::ToggleReparingEffect(bool isOn) {
    if (isOn) {
        Toggle_RepareSelect(false);
    }
    Show(m_ShowOnReparing, isOn);
}

void Hall_PC_Site_Damaged::SetRepareSelected() {
    HallPCController& seats = HallPCController::Instance();
    Hall_PC_Site_Damaged* const before = seats.ReparingPC();
    // Has to come before the old seat's UpdateState, which compares itself with ReparingPC(); the
    // other way round it would still count as chosen and keep its damage marks hidden.
    seats.SetReparingPC(this);
    if (before != nullptr && before != this) {
        before->Toggle_RepareSelect(false);
        before->UpdateState();
    }
    Toggle_RepareSelect(true);
}

// ---- the tap

void Hall_PC_Site_Damaged::OnClickButton() {
    if (!isInited_ || !getDamagedInfo_.GetIfDamageState()) {
        return;
    }
    if (isWaiting_) {
        UIManager::ShowMessageCenter("UI_Pop_ReparePC_IsComing");
    } else if (HallPCController::Instance().ReparingStaff() != nullptr) {
        UIManager::ShowMessageCenter("UI_Pop_ReparePC_IsReparing");
    } else if (PopManager& pops = PopManager::Instance(); !pops.IsOpeningOrWaiting(PopName::Pop_ReparePC)) {
        if (auto* const pop = pops.Open<Pop_ReparePC>(PopName::Pop_ReparePC)) {
            pop->SetSite(*m_Site);
        }
    }
}

} // namespace cafe
