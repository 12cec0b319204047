/*
 * Carries one guest from his arrival to his fading out. He starts invisible; once his id is read
 * he finds his record and asks for a look, and when the skin is on he fades in and is noted as
 * having come. From then on the bar, the seats and the lines move him through his nav agent, and
 * named conditions push his behaviour graph on. While he uses something, m_UsingDec and
 * usingPlace_ remember what it is and where he steps from, so BeforeStartUseDec, SitDown and
 * AfterUseDec have to come in that order.
 */
#include "characters/customers/CustomerNode.h"

#include "characters/customers/CustomerController.h"
#include "characters/customers/CustomerFactory.h"
#include "characters/walkers/AStarAgentForCharacter.h"
#include "config/tables/CustomerCfgs.h"
#include "config/tables/GameSettings.h"
#include "core/ExtendLists.h"
#include "core/GameAccel.h"
#include "core/LLog.h"
#include "core/MEventCentre.h"
#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"
#include "hall/decorations/HallDecController.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(CustomerNode);

using engine::Node;

namespace {
// Shared by fading in and fading out.
constexpr float kFade = 0.25F;
} // namespace

void CustomerNode::Created() {
    CharacterNode::Created();
    MEventCentre::AddListener(MEventType::OnGameAccelChanged_NoArgs, {this, &CustomerNode::UpdateCharacterMoveSpeed});
    Bubbles().onBubbleShow.Add(this, &CustomerNode::PlaceBubble);
    // He stays invisible until OnReplacedSkin fades him in, so nobody sees him without his figure.
    veil_->SetAlpha(0);
}

void CustomerNode::AfterReadID() {
    CustomerCfg_ = GameDataManager::CustomerCfgs().FindConfig(ReadID());
    if (CustomerCfg_ == nullptr) {
        LLog::e("", "顾客配置异常，ID=" + ReadID());
        // CustomerCfg_ stays null and no look is asked for here; Speak checks for that null.
        return;
    }
    // Too few weights are reported, but he comes in all the same.
    if (CustomerCfg_->consumeweightsrange_size() < 2) {
        LLog::e("顾客", "想要消费的概率 配置异常，ID = " + ReadID());
    }
    if (NavAgent() == nullptr) {
        LLog::e("", "未能正确获取Nav组件, ID = " + ReadID());
    }
    auto* const customers = GameFactoryManager::Find<CustomerFactory>();
    // Frequent guests change their look from visit to visit; without the factory he wears the
    // plain one.
    LoadSkin(customers != nullptr ? customers->NextLook(CustomerCfg_->itemprefab()) : CustomerCfg_->itemprefab());
}

void CustomerNode::OnReplacedSkin(Node&) {
    // The figure has just been put on, so it has to be given the hall's current speed before it is
    // seen.
    UpdateCharacterMoveSpeed();
    engine::FadeTo(veil_, 1, kFade);
    CustomerController::Instance().SetCusCome(ReadID());
}

// The player may speed the hall up.
void CustomerNode::UpdateCharacterMoveSpeed() {
    const float speed = ExtendMethods::ToFloat(GameDataManager::GameSetting().charmovespeed());
    if (RoleTransAnimator() != nullptr) {
        RoleTransAnimator()->SetSpeed(GameAccel::TimeScale());
    }
    if (AStarAgentForCharacter* const agent = NavAgent()) {
        agent->SetMoveSpeed(speed * GameAccel::TimeScale());
    }
}

void CustomerNode::PlaceBubble() {
    // The height is chosen anew whenever a bubble appears: lowered while the "Front" animation
    // plays, otherwise back to 0.
    if (const engine::Animator* const figure = RoleTransAnimator()) {
        Bubbles().GetNode().SetPosition(Vec2{0, figure->IsPlaying("Front") ? frontBubbleY_ : 0});
    }
}

void CustomerNode::SetBehaviourTransition_Bool(Condition condition, bool value) {
    // The graph's parameter is found by the spelling of the enumerator, so renaming one here
    // breaks its link to the graph.
    BehaviorFSM_->SetBool(engine::EnumName(condition), value);
}

void CustomerNode::Speak(Talk about) {
    // A bubble about a game must not be replaced by small talk. The chance is rolled last, when
    // nothing else keeps him silent.
    if (CustomerCfg_ == nullptr || Bubbles().IsGameBubble() || !HallDecController::CheckCustomerWillChat()) {
        return;
    }
    const GameSetting& setting = GameDataManager::GameSetting();
    // His own lines come first; the common ones from the settings serve guests who have none for
    // this occasion.
    const auto say = [this](const auto& own, const auto& anybodys) {
        Bubbles().ShowBubble_Chat(ExtendMethods::GetRandElement(own.empty() ? anybodys : own));
    };
    switch (about) {
    case Talk::BarCounterWait:
        return say(CustomerCfg_->chatids_barcounterwait(), setting.defaultchatids_barcounterwait());
    case Talk::Wander:
        return say(CustomerCfg_->chatids_wander(), setting.defaultchatids_wander());
    case Talk::Playing:
        return say(CustomerCfg_->chatids_playing(), setting.defaultchatids_playing());
    }
}

// ---- what he uses

INavCharacterBridge& CustomerNode::GetNav() {
    return *NavAgent();
}

IUseableDec* CustomerNode::GetUsingDec() const {
    return m_UsingDec.Get();
}

void CustomerNode::BeforeStartUseDec(IUseableDec& dec) {
    m_UsingDec = {dec, dec.GetGameObject()};
    // This has to be read before he is moved into the seat, because SitDown walks him from here.
    usingPlace_ = GetNode().WorldPosition();
    NavAgent()->Face(AStarAgentForCharacter::Facing::Away);
    // Navigation stays off while he uses it, and AfterUseDec turns it on again.
    NavAgent()->SetNavEnable(false);
}

void CustomerNode::SitDown() {
    // The exchange hands the old place to StepFrom and stores the present one for getting up. If
    // he stood at (1, 0) and was put at (2, 1), he steps from (1, 0), and usingPlace_ becomes (2,
    // 1).
    NavAgent()->StepFrom(std::exchange(usingPlace_, GetNode().WorldPosition()));
}

void CustomerNode::OnArrivePC() {
    SitDown();
    SetBehaviourTransition_Bool(Condition::IsArrivePC);
}

void CustomerNode::AfterUseDec(IUseableDec&) {
    m_UsingDec = {};
    PlayAnim("Idle");
    // By now usingPlace_ holds the seat if SitDown was called, so he is seen stepping out of it.
    NavAgent()->StepFrom(usingPlace_);
    NavAgent()->SetNavEnable(true);
}

// ---- in a line

void CustomerNode::QueueMove(Vec3 newQueuePos, Callback<> moveArriveCallback) {
    NavAgent()->AddDestination(newQueuePos,
                               {this,
                                [this, moveArriveCallback] {
                                    // He turns round before the line hears that he has arrived.
                                    NavAgent()->Face(AStarAgentForCharacter::Facing::Away);
                                    moveArriveCallback();
                                }},
                               true);
}

// Takes the first of up to 20 random floor points that lies within the room's bounds: (5, 0) will
// do, (5, 3) won't because y must be below 2.4. If none fits, or there is no grid, he goes to the
// fixed point, which lies within the same bounds.
engine::Until CustomerNode::VipRoomWander() {
    constexpr int kTries = 20;
    Vec2 target{6.73F, -0.79F};
    const engine::PathGrid* const floor = GetNode().Get<engine::PathAgent>()->Grid();
    for (int i = 0; floor != nullptr && i < kTries; ++i) {
        if (const Vec2 point = floor->RandomPoint(false); point.x > 3.8F && point.y > -4 && point.y < 2.4F) {
            target = point;
            break;
        }
    }
    return NavAgent()->GoTo(target);
}

void CustomerNode::FadeAway() {
    // The node is destroyed when the fade is over; doing it at once would cut the fade off.
    engine::FadeTo(veil_, 0, kFade).OnDone(this, [this] { GetNode().Destroy(); });
}

} // namespace cafe
