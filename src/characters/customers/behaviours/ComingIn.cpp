/*
 * Takes a guest from the door to the bar and on to his seat. Each state ends by setting a
 * condition, which lets the graph choose the next one; a refusal at the bar or a failed walk turns
 * him to a snack instead.
 */
#include "characters/customers/behaviours/ComingIn.h"

#include "core/kinds/HallDecorateTypeEnum.h"
#include "engine/base/Random.h"
#include "hall/scene/HallCounterNode.h"
#include "hall/scene/HallSceneNode.h"

namespace cafe {

STATE_BEHAVIOUR(CustomerBehaviour_AutoEnterConside);
STATE_BEHAVIOUR(CustomerBehaviour_GotoBarCounter);
STATE_BEHAVIOUR(CustomerBehaviour_GotoPC);

using Condition = CustomerBehaviorCondition;

void CustomerBehaviour_GotoBarCounter::Enter() {
    Run(Chat());
    auto* const counter = HallSceneNode::GetNode<HallCounterNode>(HallDecorateTypeEnum::Counter);
    if (counter != nullptr) {
        counter->UseDec(Customer(), {&Customer(), [this](bool isServed) { Served(isServed); }});
    } else {
        // No counter is treated like a refusal, or he would wait here for an answer that nobody
        // gives.
        Served(false);
    }
}

void CustomerBehaviour_GotoBarCounter::Served(bool isServed) {
    if (!isServed) {
        constexpr float kCross = 1.5F;
        Customer().Bubbles().ShowBubble_Dispoint(kCross);
    }
    Want(isServed ? Condition::BarCounterHandler : Condition::WantSimpleConsume);
}

engine::Routine CustomerBehaviour_GotoBarCounter::Chat() {
    co_await Seconds(static_cast<float>(engine::Random::Get().Int(3, 6)));
    Customer().Speak(CustomerNode::Talk::BarCounterWait);
}

void CustomerBehaviour_GotoPC::OnStep(engine::Animator&) {
    // Standing idle with nothing in use means that he neither walks nor sits, so the seat is out
    // of reach.
    if (Walker().IsIdle() && Customer().GetUsingDec() == nullptr) {
        Want(Condition::WantSimpleConsume);
    }
}

} // namespace cafe
