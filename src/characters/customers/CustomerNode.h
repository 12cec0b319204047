#pragma once

#include "characters/base/BubblesNode.h"
#include "characters/base/CharacterNode.h"
#include "engine/draw/SortingGroup.h"
#include "hall/scene/IUseableDec.h"
#include "hall/scene/QueueUpNode.h"

class CustomerCfg;

namespace cafe {

// What moves a guest on in the graph of his behaviour (content/animations/characters/customer.yaml), whose parameters
// bear these names. One that is set stays set until somebody takes it back.
enum class CustomerBehaviorCondition {
    BarCounterHandler = 10,    // the bar has a seat for him
    ExitUseSimpleConsume = 30, // has had his snack, or wants none
    Exit = 40,                 // goes home, wherever he is
    AutoEnter = 50,            // came by himself
    EnterByPublicity = 60,     // came to play
    WantPc = 70,
    WantSimpleConsume = 80,
    WantVIPRoom = 90, // came for the VIP room
    IsArrivePC = 100, // sits
    UseVipConsume = 110,
    SimpleConsumeToVipConsume = 120, // goes on to the VIP room
};
BOOST_DESCRIBE_ENUM(CustomerBehaviorCondition, BarCounterHandler, ExitUseSimpleConsume, Exit, AutoEnter,
                    EnterByPublicity, WantPc, WantSimpleConsume, WantVIPRoom, IsArrivePC, UseVipConsume,
                    SimpleConsumeToVipConsume)

// One visit of one guest. His behaviour is a graph of states with code (behaviours/); the bar, the seats and the VIP
// room lead him through `IDecUser` and the conditions.
class CustomerNode final : public CharacterNode, public IDecUser, public IQueueAbleCharacter {
public:
    using Condition = CustomerBehaviorCondition;

    void SetBehaviourTransition_Bool(Condition condition, bool value = true);
    engine::Animator* BehaviorState() const { return BehaviorFSM_.Get(); }
    const CustomerCfg* Config() const { return CustomerCfg_; } // null: no table knows him
    BubblesNode& Bubbles() const { return *CustomerBubblesNode_; }

    // Half of the time he says one of these, in a bubble.
    enum class Talk { BarCounterWait, Wander, Playing };
    void Speak(Talk about);

    // The game that he wants to play or plays, from sitting down to getting up; empty otherwise.
    const std::string& HopeGameID() const { return hopeGameID_; }
    void SetHopeGameID(std::string id) { hopeGameID_ = std::move(id); }

    // ---- for what he uses
    INavCharacterBridge& GetNav() override;
    void PlayAnim(std::string_view animStateName) override { CharacterNode::PlayAnim(animStateName); }
    engine::Node& GetTransform() const override { return GetNode(); }
    void BeforeStartUseDec(IUseableDec& dec) override;
    void AfterUseDec(IUseableDec& dec) override;
    IUseableDec* GetUsingDec() const override;
    void OnArrivePC() override;
    void SitDown(); // he was put into a seat, and walks to it as one does

    // ---- in a line
    engine::Node& Trans() const override { return GetNode(); }
    void QueueMove(Vec3 newQueuePos, Callback<> moveArriveCallback) override;

    // Strolls to some place in the VIP room: there, or there is no way.
    engine::Until VipRoomWander();

    // Out of sight, and out of the game.
    void FadeAway();

    void Created() override;

protected:
    void AfterReadID() override;
    void OnReplacedSkin(engine::Node& newSkin) override;

private:
    void UpdateCharacterMoveSpeed();
    void PlaceBubble();

    Ref<engine::Animator> BehaviorFSM_;
    Ref<BubblesNode> CustomerBubblesNode_;
    Ref<engine::AlphaGroup> veil_; // people don't appear from nowhere
    float frontBubbleY_ = -0.75F;  // of the bubble, while he sits behind a desk and looks at us

    const CustomerCfg* CustomerCfg_ = nullptr;
    PartRef<IUseableDec> m_UsingDec;
    Vec2 usingPlace_; // where he was before, and then while he used it
    std::string hopeGameID_;

    FIELDS(CustomerNode, CharacterNode, BehaviorFSM_, CustomerBubblesNode_, veil_, frontBubbleY_)
};

} // namespace cafe
