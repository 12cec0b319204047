/*
 * Dresses the desks and computers of the hall and numbers them. When a desk gets a new look,
 * Hall_Desk hands the chairs inside it to its Hall_Chair parts, which show copies of them; Hall_PC
 * carries its screen state over to a new computer. The Validate methods derive types and names
 * from a group's number, and gather the seats into the list that GetPC reads.
 */
#include "hall/seats/Hall_PCGroup.h"

#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"

namespace cafe {

using engine::Node;

COMPONENT(Hall_Chair);
COMPONENT(Hall_Desk);
COMPONENT(Hall_PC);
COMPONENT(Hall_PCGroup);
COMPONENT(Hall_PC_Groups);

// ---- chairs

void Hall_Chair::SetChair(Node& chair) {
    if (m_Instance) {
        m_Instance->SetActive(false);
        m_Instance->Destroy();
    }
    m_Instance = engine::Templates::Get().Copy(chair, m_InstanceParent ? m_InstanceParent.Get() : &GetNode());
    m_Instance->SetActive(true);
    // The desk's own chair is hidden once it is copied, or two would be seen. The copy is switched
    // on explicitly, so it shows even when its model was off.
    chair.SetActive(false);
}

void Hall_Desk::OnAfterUpdateConfig() {
    HallSimpleDecorateNode::OnAfterUpdateConfig();
    if (Instance() == nullptr) {
        return;
    }
    if (Node* const front = Instance()->FindDeep("Hall_Chair_Sprite"); front != nullptr && m_Chair_Front) {
        m_Chair_Front->SetChair(*front);
    }
    if (Node* const back = Instance()->FindDeep("Hall_Chair_Back_Sprite"); back != nullptr && m_Chair_Back) {
        m_Chair_Back->SetChair(*back);
    }
}

// ---- the computer

void Hall_PC::PlayTurnEffect(const Hall_PC_Site& site, bool isOn) {
    if (site.Orientation() != HallPCOrientationEnum::Bottom) {
        return;
    }
    // Kept even without an animator, so that OnAfterUpdateConfig can open the screen of a computer
    // that comes later.
    isPcScreenOpen = isOn;
    if (m_Animator) {
        m_Animator->Play(isOn ? "OpenPC" : "ClosePC");
    }
}

// A new one goes on with what the old one showed.
void Hall_PC::OnAfterUpdateConfig() {
    BaseDecorateNode::OnAfterUpdateConfig();
    m_Animator = Instance() != nullptr ? Instance()->GetBelow<engine::Animator>(true) : nullptr;
    if (m_Animator && isPcScreenOpen) {
        m_Animator->Play("OpenPC");
    }
}

// ---- groups

void Hall_PCGroup::Validate() {
    GameBase::Validate();
    if (m_OrderOfPCGroup == 0) {
        m_OrderOfPCGroup = static_cast<int>(GetNode().SiblingIndex()) + 1;
    }
    if (!m_PC || !m_Desk) {
        return;
    }
    m_OrderOfPCGroup = std::clamp(m_OrderOfPCGroup, 1, 6);
    const int number = m_OrderOfPCGroup;
    // Desk and computer types alternate: group 3 gets desk 5 and computer 6. The clamp above keeps
    // them all within 1 to 12.
    m_PC->SetCultivateType(static_cast<HallDecorateTypeEnum>(2 * number));
    m_Desk->SetCultivateType(static_cast<HallDecorateTypeEnum>(2 * number - 1));
    GetNode().SetName(Format("Hall_PC_Group_{}", number));
    m_Desk->GetNode().SetName(Format("Desk_{}", number));
    m_PC->GetNode().SetName(Format("PC_{}", number));
}

void Hall_PC_Groups::Validate() {
    GameBase::Validate();
    m_PC_Sites.clear();
    for (Hall_PC_Site* const seat : GetNode().GetAllBelow<Hall_PC_Site>(true)) {
        m_PC_Sites.emplace_back(seat);
    }
}

Hall_PC_Site* Hall_PC_Groups::GetPC(int order) const {
    return order >= 1 && order <= static_cast<int>(m_PC_Sites.size())
               ? m_PC_Sites[static_cast<std::size_t>(order) - 1].Get()
               : nullptr;
}

} // namespace cafe
