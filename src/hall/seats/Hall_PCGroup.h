#pragma once

#include "engine/anim/Animator.h"
#include "hall/scene/BaseDecorateNode.h"
#include "hall/seats/Hall_PC_Site.h"

namespace cafe {

// Wears the look of the chairs that come with a desk.
class Hall_Chair final : public GameBase {
public:
    void SetChair(engine::Node& chair);

private:
    Ref<engine::Node> m_Instance, m_InstanceParent;

    FIELDS(Hall_Chair, GameBase, m_InstanceParent)
};

class Hall_Desk final : public HallSimpleDecorateNode {
protected:
    void OnAfterUpdateConfig() override;

private:
    Ref<Hall_Chair> m_Chair_Front, m_Chair_Back;

    FIELDS(Hall_Desk, HallSimpleDecorateNode, m_Chair_Front, m_Chair_Back)
};

class Hall_PC final : public BaseDecorateNode {
public:
    // Only the screen of the bottom seat is seen.
    void PlayTurnEffect(const Hall_PC_Site& site, bool isOn);
    bool IsPcScreenOpen() const { return isPcScreenOpen; }

protected:
    void OnAfterUpdateConfig() override;

private:
    Ref<engine::Animator> m_Animator;
    bool isPcScreenOpen = false;

    FIELDS(Hall_PC, BaseDecorateNode)
};

// A desk, its computers and the two seats.
class Hall_PCGroup final : public GameBase {
public:
    int Order() const { return m_OrderOfPCGroup; } // 1 to 6
    Hall_PC_Site* TopSite() const { return m_TopSite.Get(); }
    Hall_PC_Site* BottomSite() const { return m_BottomSite.Get(); }
    engine::Node* TopUI() const { return m_TopUI.Get(); } // where hands and marks point at
    engine::Node* BottomUI() const { return m_BottomUI.Get(); }

    void Validate() override;

private:
    int m_OrderOfPCGroup = 0;
    Ref<BaseDecorateNode> m_Desk, m_PC;
    Ref<Hall_PC_Site> m_TopSite, m_BottomSite;
    Ref<engine::Node> m_TopUI, m_BottomUI;

    FIELDS(Hall_PCGroup, GameBase, m_OrderOfPCGroup, m_Desk, m_TopSite, m_PC, m_BottomSite, m_TopUI, m_BottomUI)
};

class Hall_PC_Groups final : public GameBase {
public:
    Hall_PC_Site* GetPC(int order) const; // counted from 1
    const std::vector<Ref<Hall_PC_Site>>& GetAllPC() const { return m_PC_Sites; }

    void Validate() override;

private:
    std::vector<Ref<Hall_PC_Site>> m_PC_Sites;

    FIELDS(Hall_PC_Groups, GameBase, m_PC_Sites)
};

} // namespace cafe
