/*
 * Serves guests at the bar and passes them on to a seat. The base class brings a guest to the
 * counter point; IUseDec then lets the preparing time pass and asks for a seat in each frame until
 * one is free, the guest has gone or the smell drives him out. As the base frees the bar only when
 * IUseDec ends, a full hall holds up the line.
 */
#include "hall/scene/HallCounterNode.h"

#include "api/Customers.h"
#include "config/tables/HallDecoratCfgs.h"
#include "core/LLog.h"
#include "engine/templates/ComponentType.h"
#include "hall/decorations/AffectHelper.h"
#include "hall/decorations/HallDecController.h"
#include "hall/seats/HallPCController.h"

namespace cafe {

COMPONENT(HallCounterNode);

void HallCounterNode::OnAfterUpdateConfig() {
    BaseUseableDecorateNode::OnAfterUpdateConfig();
    prepareTime_ = AffectHelper::GetValueTotal(Config()->affects(), AffectTypeEnum::barCounterWorkInterval);
    if (QueueUp_) {
        QueueUp_->SetMaxQueue(HallDecController::GetBarCounterQueueCountMax());
    }
    if (m_Counter_Point) {
        m_Counter_Point->SetWorldPosition(GetSyncDeepPos(m_Counter_Point->WorldPosition()));
    }
}

void HallCounterNode::OnBeforeStartUseDec(IDecUser& user) {
    user.GetTransform().SetWorldPosition(Target().WorldPosition());
}

// The guest stands at the bar until there is a seat for him.
engine::Routine HallCounterNode::IUseDec(DecUserRef user) {
    co_await engine::Seconds{prepareTime_};
    for (; user; co_await engine::NextFrame{}) {
        if (HallDecController::IsSmelly()) {
            co_await api::Customers::Get().OutBecauseBeg(user->GetTransform());
            co_return;
        }
        Hall_PC_Site* const seat = HallPCController::Instance().GetUseablePC(true);
        if (seat == nullptr || seat->IsPause()) {
            // This still goes through the wait in the loop's head, so the next look is a frame
            // later.
            continue;
        }
        // The seat isn't waited for: the guest is handed over and the bar is done with him. His
        // name is copied because he may be gone when the answer comes.
        seat->UseDec(*user, {this, [who = user->GetTransform().Name()](bool isSeated) {
                                 if (!isSeated) {
                                     LLog::e("顾客", who + "无法使用装饰");
                                 }
                             }});
        co_return;
    }
}

} // namespace cafe
