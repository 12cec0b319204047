/*
 * Holds the two waits of a visitor with something to say: for the tap on his bubble, and for his
 * pop to go.
 */
#include "characters/special/roles/CallingVisitor.h"

#include "characters/special/SpecialCustomerNode.h"

namespace cafe {

engine::Routine CallingVisitor::IWaitToBeHeard(std::string bubblePicture, std::string playState) {
    SpCustomer().SetExclamationPicture(bubblePicture);
    co_await SpCustomer().IWaitForEnterHallAndClicked(std::move(playState));
    // Only after the tap: until then his patience can still run out.
    KeepPatience();
}

engine::Routine CallingVisitor::IWaitUntilGone(PopName name) {
    const Ref<PopBase> pop = PopManager::Instance().GetActive(name);
    while (pop && (pop->IsOpening() || PopManager::Instance().IsWaiting(*pop))) {
        co_await engine::NextFrame{};
    }
}

} // namespace cafe
