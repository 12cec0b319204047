#pragma once

#include "hall/scene/IUseableDec.h"
#include "hall/scene/RandPoint.h"
#include "hall/seats/Hall_PC_Site_Damaged.h"

class HallDecorateCfg;

namespace cafe {

class BaseDecorateNode;

// One of the two seats at a desk. The bar gives it to a guest, who sits here, plays, pays, and gets up again. The top
// one looks at us from behind the desk, the bottom one shows us its back.
class Hall_PC_Site final : public GameBase, public IUseableDec {
public:
    // ---- a visit, in this order
    // Keeps the seat, and sends the user here. `useResult` hears whether he sits; if not, the seat is free again.
    void UseDec(IDecUser& user, Callback<bool> useResult) override;
    // The computer's record; null, with a line in the log, when it has none.
    const HallDecorateCfg* GetConfig() const;
    Vec2 GetDropCoinsPosition() const;
    void SetTurnScreenLight(bool isOn);
    // Gets up. The seat wears, and may break.
    void FinishUse(IDecUser& user);

    // Nobody has it, it is whole, and desk and computer stand there.
    bool GetIsUseableSiteNow() const override;
    engine::Node& GetGameObject() const override { return GetNode(); }

    // Nobody else gets the seat while `visitor` is busy at it. Null: he is done; so he is when he is gone.
    void KeepFor(engine::Node* visitor) { keptFor_ = visitor; }

    // Only shows him there; the seat stays free. For the night in which everybody plays.
    void PlaceUserOnPC(IDecUser& user);
    void RemoveUserOnPC();

    // ---- questions
    IDecUser* GetUseDecUser() const { return m_UsingPerson.Get(); }
    bool PersonInSite() const { return personInSite_ && m_UsingPerson; }
    HallPCOrientationEnum Orientation() const { return m_Orientation; }
    BaseDecorateNode* GetPC() const { return m_PCNode.Get(); }
    Hall_PC_Site_Damaged* GetRepareDamage() const { return m_Damage.Get(); }
    engine::Node& GetUseDecSlot() const { return *m_UseDecSlot; }
    Vec3 GetArriveDecPosition() const;
    Vec3 GetIteractivePos() const; // for others who have to do with it
    Vec2 GetReparingPos() const;

    void UpdateState();
    void SetAccelAffect(bool isOn);

    void Validate() override;
    void Started() override;
    void Shown() override;
    void Hidden() override;

private:
    void Arrived(const DecUserRef& user, const Callback<bool>& useResult);
    void Failed(const DecUserRef& user, const Callback<bool>& useResult);
    void UpdateAccelAffectByAceelTime();
    void OnDamaged(HallDecorateTypeEnum type, HallPCOrientationEnum orientation, bool isDamaged);

    Ref<engine::Node> m_UseDecSlot; // where the feet of whoever sits there are
    Ref<engine::Node> m_ArrivePos;  // where the floor ends and the chair begins
    Ref<engine::Node> m_ReparingPos;
    Ref<BaseDecorateNode> m_DeskNode, m_PCNode;
    Ref<RandPoint> m_DropCoinsPosition;
    HallPCOrientationEnum m_Orientation = HallPCOrientationEnum::Bottom;
    Ref<Hall_PC_Site_Damaged> m_Damage;
    Ref<engine::Node> m_PCAccelAffect;
    Ref<engine::Node> m_InteractivePos;
    DecUserRef m_UsingPerson;
    Ref<engine::Node> keptFor_;
    bool personInSite_ = false;
    Ref<engine::Node> m_CusOriParent;

    FIELDS(Hall_PC_Site, GameBase, m_UseDecSlot, m_ArrivePos, m_ReparingPos, m_DeskNode, m_PCNode, m_DropCoinsPosition,
           m_Orientation, m_Damage, m_PCAccelAffect, m_InteractivePos)
};

} // namespace cafe
