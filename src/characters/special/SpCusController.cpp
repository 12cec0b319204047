/*
 * Answers questions between the hall and its visitors, and sends guests away when a vagrant is
 * about. Whether the player is looking at the hall comes from the open views and the tutorial;
 * whether a vagrant is present comes from the roles of the spawned visitors. The same answers are
 * offered to other modules through the Customers interface, which takes plain nodes and finds the
 * customer on them.
 */
#include "characters/special/SpCusController.h"

#include "api/Customers.h"
#include "api/Guide.h"
#include "characters/customers/CustomerFactory.h"
#include "characters/special/DailySpecialCustomerModel.h"
#include "characters/special/SpecialCustomerNode.h"
#include "characters/special/roles/SpecialCustomer_Overwrite_LiuLangHan.h"
#include "config/tables/GameSettings.h"
#include "core/ExtendLists.h"
#include "startup/GameDataManager.h"
#include "ui/GameViewManager.h"
#include "ui/names/GameViewName.h"

namespace cafe {

bool SpCusController::IsPlayerInHall() {
    const api::Guide& guide = api::Guide::Get(); // behind a tutorial's mask he can't see to them
    return GameViewManager::IsOpen(GameViewName::GameView_Main) && guide.IsFirstGuideOver() && !guide.IsGuiding();
}

bool SpCusController::IsBegInScene() {
    const auto* const customers = GameFactoryManager::Find<CustomerFactory>();
    // No factory means no vagrant. Visitors without a role are passed over too, as they get theirs
    // only once their skin has loaded.
    return customers != nullptr &&
           std::ranges::any_of(customers->SpecialCustomers(), [](const Ref<SpecialCustomerNode>& visitor) {
               const auto* const role = visitor ? visitor->BehaviourImplement() : nullptr;
               return role != nullptr && role->ID() == SpecialCustomer_Overwrite_LiuLangHan::TARGER_ID &&
                      !role->HasExit();
           });
}

engine::Routine SpCusController::IOutBecauseBeg(Ref<CustomerNode> cus) {
    constexpr float kHighestBubble = 5.29F; // further up it would lie under the screen's top row
    co_await engine::Seconds(4);
    // The guest may have gone during the four seconds, so he is checked after the wait and not
    // before it.
    if (!cus) {
        co_return;
    }
    // He is sent out first, whether or not he says anything. At a height of 5.0 he also speaks one
    // random line; from 5.29 upwards he leaves in silence.
    cus->SetBehaviourTransition_Bool(CustomerBehaviorCondition::Exit);
    if (cus->GetNode().WorldPosition().y < kHighestBubble) {
        cus->Bubbles().ShowBubble_Chat(
            ExtendMethods::GetRandElement(GameDataManager::GameSetting().exitbecausebegspeaklanid()));
    }
}

namespace {

struct CustomerAnswers final : api::Customers {
    bool IsBegInScene() const override { return SpCusController::IsBegInScene(); }
    engine::Routine OutBecauseBeg(Ref<engine::Node> guest) const override {
        // The node is used at once, so it must not be null here, while one without a customer on
        // it only ends the routine after its wait.
        return SpCusController::IOutBecauseBeg(guest->Get<CustomerNode>());
    }
    std::optional<std::int64_t> NextSpecialCustomerSeconds() const override {
        return DailySpecialCustomerModel::GetNextCustomerApearTimeRemain();
    }
};
ANSWERS(Customers, CustomerAnswers);

} // namespace
} // namespace cafe
