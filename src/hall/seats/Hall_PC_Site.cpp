/*
 * Leads a guest through a visit to one seat. UseDec reserves the seat and sends him walking;
 * Arrived sits him down, or Failed frees the seat; FinishUse gets him up, counts the wear and may
 * break the seat. m_UsingPerson says who holds the seat and personInSite_ whether he has arrived,
 * and the speed effect needs both. The damage marks are left to Hall_PC_Site_Damaged.
 */
#include "hall/seats/Hall_PC_Site.h"

#include "core/GameAccel.h"
#include "core/LLog.h"
#include "core/MEventCentre.h"
#include "core/kinds/HallDecorateTypeEnum.h"
#include "engine/templates/ComponentType.h"
#include "hall/seats/HallPCController.h"
#include "hall/seats/Hall_PCGroup.h"
#include "ui/PlaySoundInSight.h"

namespace cafe {

using engine::Node;

COMPONENT(Hall_PC_Site);

void Hall_PC_Site::Validate() {
    GameBase::Validate();
    GetNode().SetName(m_Orientation == HallPCOrientationEnum::Top ? "Top_Side" : "Bottom_Side");
}

void Hall_PC_Site::Started() {
    GameBase::Started();
    // Init comes first, because UpdateState does nothing on marks that haven't been initialised.
    if (m_Damage) {
        m_Damage->Init(*this);
    }
    UpdateState();
}

void Hall_PC_Site::Shown() {
    GameBase::Shown();
    HallPCController::Instance().onDamagedChanged.Add(this, &Hall_PC_Site::OnDamaged);
    MEventCentre::AddListener(MEventType::OnGameAccelChanged_NoArgs,
                              {this, &Hall_PC_Site::UpdateAccelAffectByAceelTime});
}

void Hall_PC_Site::Hidden() {
    GameBase::Hidden();
    HallPCController::Instance().onDamagedChanged.Remove(this, &Hall_PC_Site::OnDamaged);
    MEventCentre::RemoveListener(MEventType::OnGameAccelChanged_NoArgs,
                                 {this, &Hall_PC_Site::UpdateAccelAffectByAceelTime});
}

// ---- is it free?

bool Hall_PC_Site::GetIsUseableSiteNow() const {
    // The IsInited test matters, since before Init the damage info still names the Null type and
    // would ask about the wrong seat. m_UsingPerson is set from UseDec on, so a seat is taken
    // while its guest is still walking.
    return m_Damage && m_Damage->IsInited() && !m_UsingPerson && !keptFor_ && m_DeskNode && m_PCNode &&
           m_DeskNode->IsPurchased() && m_PCNode->IsPurchased() && !m_Damage->GetDamagedInfo().GetIfDamageState();
}

// ---- a visit

void Hall_PC_Site::UseDec(IDecUser& user, Callback<bool> useResult) {
    const DecUserRef guest = RefTo(user);
    m_UsingPerson = guest;
    personInSite_ = false;
    user.GetNav().AddDestination(GetArriveDecPosition(), {this, [=, this] { Arrived(guest, useResult); }},
                                 {this, [=, this] { Failed(guest, useResult); }}, false);
}

void Hall_PC_Site::Arrived(const DecUserRef& user, const Callback<bool>& useResult) {
    if (!user || !m_UsingPerson.Is(*user)) { // he was called away meanwhile
        return;
    }
    user->BeforeStartUseDec(*this);
    // Set before the speed effect is updated, because SetAccelAffect asks PersonInSite() and would
    // otherwise keep it off.
    personInSite_ = true;
    PlaceUserOnPC(*user);
    UpdateAccelAffectByAceelTime();
    user->OnArrivePC();
    useResult(true);
}

// Nobody has to wait for somebody who will never come.
void Hall_PC_Site::Failed(const DecUserRef& user, const Callback<bool>& useResult) {
    // Only his own claim is dropped; if another guest has taken the seat since, that one keeps it.
    if (user && m_UsingPerson.Is(*user)) {
        m_UsingPerson = {};
    }
    useResult(false);
}

void Hall_PC_Site::PlaceUserOnPC(IDecUser& user) {
    user.PlayAnim(m_Orientation == HallPCOrientationEnum::Top ? "Front" : "Back");
    Node& person = user.GetTransform();
    // Remembered before SetParent changes it, so that RemoveUserOnPC can put him back.
    m_CusOriParent = person.Parent();
    person.SetParent(*m_UseDecSlot, Node::Keep::World);
    person.SetWorldPosition(GetSyncDeepPos(m_UseDecSlot->WorldPosition()));
    SetTurnScreenLight(true);
}

void Hall_PC_Site::RemoveUserOnPC() {
    if (m_UsingPerson && m_CusOriParent && m_UsingPerson->GetTransform().IsBelow(*m_UseDecSlot)) {
        m_UsingPerson->GetTransform().SetParent(*m_CusOriParent, Node::Keep::World);
    }
    SetTurnScreenLight(false);
    SetAccelAffect(false);
}

void Hall_PC_Site::FinishUse(IDecUser& user) {
    personInSite_ = false;
    // This still needs m_UsingPerson to move him back to his old parent, so the claim is cleared
    // only afterwards. By the time AfterUseDec runs, he has let go of the seat.
    RemoveUserOnPC();
    m_UsingPerson = {};
    user.GetTransform().SetWorldPosition(GetSyncDeepPos(GetArriveDecPosition()));
    user.AfterUseDec(*this);

    if (!m_Damage) {
        return;
    }
    const HallPCDamagedInfo& wear = m_Damage->GetDamagedInfo();
    wear.AddUseTimes();
    if (wear.SimulateDamage()) {
        PlaySoundInSight(GetNode(), "SoundEffect_PCbroken");
    }
    UpdateState();
}

// ---- what belongs to the seat

const HallDecorateCfg* Hall_PC_Site::GetConfig() const {
    const HallDecorateCfg* const config = m_PCNode ? m_PCNode->Config() : nullptr;
    if (config == nullptr) {
        LLog::e("配置文件", (m_PCNode ? m_PCNode->ReadID() : "") + " 配置读取失败");
    }
    return config;
}

Vec2 Hall_PC_Site::GetDropCoinsPosition() const {
    if (!m_DropCoinsPosition) {
        LLog::e("PC", "丢钱的位置未赋值");
        return GetNode().WorldPosition();
    }
    return m_DropCoinsPosition->GetRandPoint();
}

Vec3 Hall_PC_Site::GetArriveDecPosition() const {
    return (m_ArrivePos ? *m_ArrivePos : GetNode()).WorldPosition();
}
// Falls back twice: first to the arrival place, then, through GetArriveDecPosition, to the seat's
// own node.
Vec3 Hall_PC_Site::GetIteractivePos() const {
    return m_InteractivePos ? m_InteractivePos->WorldPosition() : GetArriveDecPosition();
}
Vec2 Hall_PC_Site::GetReparingPos() const {
    return (m_ReparingPos ? *m_ReparingPos : GetNode()).WorldPosition();
}

// ---- what is seen

void Hall_PC_Site::SetTurnScreenLight(bool isOn) {
    // The cast gives null for a missing computer and for other kinds of node, and both are passed
    // over. Hall_PC in turn ignores the top seat.
    if (auto* const computer = dynamic_cast<Hall_PC*>(m_PCNode.Get())) {
        computer->PlayTurnEffect(*this, isOn);
    }
}

void Hall_PC_Site::SetAccelAffect(bool isOn) {
    if (m_PCAccelAffect) {
        m_PCAccelAffect->SetActive(isOn && PersonInSite());
    }
}

void Hall_PC_Site::UpdateAccelAffectByAceelTime() {
    // The cast cuts off fractions: a scale of 1.5 becomes 1 and the effect stays off, while 2
    // turns it on if somebody sits here.
    SetAccelAffect(static_cast<int>(GameAccel::TimeScale()) > 1);
}

void Hall_PC_Site::UpdateState() {
    if (m_Damage) {
        m_Damage->UpdateState();
    }
}

void Hall_PC_Site::OnDamaged(HallDecorateTypeEnum type, HallPCOrientationEnum orientation, bool) {
    // Reports about other seats are ignored. The new state isn't taken from the argument, as
    // UpdateState reads it afresh.
    if (m_Damage && m_Damage->Is(type, orientation)) {
        UpdateState();
    }
}

} // namespace cafe
