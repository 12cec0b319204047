/*
 * Ties the code of a state to its guest: entering finds him and starts Enter, leaving stops the
 * running routine first and then lets Leave tidy up. Without a guest neither hook is called.
 */
#include "characters/customers/behaviours/CustomerBehaviour_Base.h"

#include "core/LLog.h"

namespace cafe {

void CustomerBehaviour_Base::OnEnter(engine::Animator& animator) {
    Customer_ = animator.GetNode().Get<CustomerNode>();
    if (!Customer_) {
        LLog::e("顾客", "顾客 get customerNode ==null");
        return;
    }
    Enter();
}

void CustomerBehaviour_Base::OnExit(engine::Animator&) {
    if (run_) {
        run_->Stop();
    }
    if (Customer_) {
        Leave();
    }
}

void CustomerBehaviour_Base::Run(engine::Routine routine) {
    if (run_) {
        run_->Stop();
    }
    run_ = engine::Routines::Get().Start(Customer(), std::move(routine));
}

} // namespace cafe
