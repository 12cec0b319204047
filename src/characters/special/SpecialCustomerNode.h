#pragma once

#include "characters/base/BubblesNode.h"
#include "characters/base/CharacterNode.h"
#include "characters/special/SpecialCustomer_Overwrite_Template.h"
#include "engine/draw/SortingGroup.h"
#include "ui/widgets/SpriteSliderBar.h"

#include <memory>

namespace cafe {

enum class SpecialCustomerBehaviourCondition {
    Exit = 0,
    Ready = 1, // he has his looks and his role
};
BOOST_DESCRIBE_ENUM(SpecialCustomerBehaviourCondition, Exit, Ready)

// A visitor with a story: what all of them have, and the walks that their scripts are made of. What he does is up to
// his role, which comes with his looks.
class SpecialCustomerNode final : public CharacterNode {
public:
    using Condition = SpecialCustomerBehaviourCondition;

    // Null until his looks are there.
    SpecialCustomer_Overwrite_Template* BehaviourImplement() const { return BehaviourImplement_.get(); }
    void SetBehaviourTransition_Bool(Condition condition, bool value = true);

    BubblesNode& Bubble() const { return *m_Bubble; }
    SpriteSliderBar& SliderBar() const { return *m_SliderBar; }
    void SetExclamationPicture(std::string_view name) { exclamation_->SetPicture(name); }
    // He takes taps only while the hint asks for them: otherwise they are for what lies behind him.
    void ToggleClickHint(bool isVisible);
    Listeners<> onClick;

    // ---- walks. Each ends when he is there, or when there is no way.
    engine::Routine IWaitForMove(Vec2 pos);
    engine::Routine IWaitForMoveWanderPos();        // clear of the screen's buttons
    engine::Routine IWaitForMoveWanderPosByScope(); // anywhere
    engine::Routine IWaitForClickExclamation();
    // To where visitors wait, and on until his bubble is tapped.
    engine::Routine IWaitForEnterHallAndClicked(std::string playState);
    void Hurry(float times); // so many times as fast from now on
    // To the door, whatever he was doing, and out of the game.
    void WalkOut();

    void Created() override;

protected:
    void AfterReadID() override;
    void OnReplacedSkin(engine::Node& newSkin) override;

private:
    void InitNav();
    engine::Routine IWalkOut();

    Ref<engine::Animator> m_BehaviorFSM;
    Ref<SpriteButton> m_Button;
    Ref<BubblesNode> m_Bubble;
    Ref<SpriteSliderBar> m_SliderBar;
    Ref<engine::Node> m_ClickHintAnim;
    Ref<engine::Sprite> exclamation_;
    Ref<engine::AlphaGroup> veil_;

    std::unique_ptr<SpecialCustomer_Overwrite_Template> BehaviourImplement_;
    bool isCalled_ = false; // his exclamation was tapped

    FIELDS(SpecialCustomerNode, CharacterNode, m_BehaviorFSM, m_Button, m_Bubble, m_SliderBar, m_ClickHintAnim,
           exclamation_, veil_)
};

} // namespace cafe
