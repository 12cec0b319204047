/*
 * Keeps the network admin at the counter and lets her start games for guests. SyncPosition puts
 * her on the counter's work point when she is born, after a change of decoration, and in any step
 * that finds the point gone. She doesn't use IYieldWork, so rest only changes her pose.
 */
#include "characters/staff/roles/StaffBehaviour_Overwrite_WangGuan.h"

#include "characters/customers/CustomerFactory.h"
#include "characters/walkers/AStarAgentForCharacter.h"
#include "core/ExtendLists.h"
#include "core/MEventCentre.h"
#include "core/ReflectTools.h"
#include "core/events/HallEvents.h"
#include "core/kinds/HallDecorateTypeEnum.h"
#include "hall/scene/HallAndVIPRoom_DecPrefab.h"
#include "hall/scene/HallSceneNode.h"

namespace cafe {

INHERIT(IStaffBehaviour, StaffBehaviour_Overwrite_WangGuan);

void StaffBehaviour_Overwrite_WangGuan::OnBorn() {
    // She is placed by SetPosition and has no walks here.
    Staff().NavAgent()->RemoveAgentComponent();
    SyncPosition();
    Staff().ComeIn();
    MEventCentre::AddListener<OnUseDecoratSucArgs>(MEventType::OnUseDecoratSuc,
                                                   {&Staff(), [this](const auto&) { SyncPosition(); }});
}

// She stands on the counter's work point but isn't its child, so she outlives the counter.
void StaffBehaviour_Overwrite_WangGuan::SyncPosition() {
    const auto* const counter = HallSceneNode::GetNode<BaseDecorateNode>(HallDecorateTypeEnum::Counter);
    const HallAndVIPRoom_DecPrefab* const bar = counter != nullptr ? counter->FindPrefabDefine() : nullptr;
    // Without a counter or its definition this is null; she stays where she is and the next step
    // tries again.
    workPoint_ = bar != nullptr ? bar->GetStaffWorkTrans() : nullptr;
    if (workPoint_) {
        Staff().NavAgent()->SetPosition(workPoint_->WorldPosition());
    }
}

engine::Routine StaffBehaviour_Overwrite_WangGuan::IDoOnPerLoop() {
    constexpr float kAfterClick = 0.5F;
    if (!workPoint_) { // the hall has another skin
        SyncPosition();
    }
    if (!StaffUsingSkill()) {
        Staff().PlayAnim("Rest");
        co_return;
    }
    Staff().PlayAnim("WorkLoop");
    // Plain pointers will do, since nothing is awaited between collecting and using them.
    std::vector<BubblesNode*> wishes;
    for (const Ref<CustomerNode>& guest : GameFactoryManager::Find<CustomerFactory>()->HallCustoms()) {
        if (guest && guest->Bubbles().IsGameBubble()) {
            wishes.push_back(&guest->Bubbles());
        }
    }
    if (!wishes.empty()) {
        ExtendMethods::GetRandElement(wishes)->WangGuanClick();
        // Together with the half second between steps this makes about one guest a second.
        co_await engine::Seconds(kAfterClick);
    }
}

} // namespace cafe
