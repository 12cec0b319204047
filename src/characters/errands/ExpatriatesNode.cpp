/*
 * Brings a character on stage for an errand id and takes him off again. The id is looked up first:
 * without a table entry he removes himself, otherwise he stays invisible while his skin loads and
 * fades in when it arrives. From then on callers drive him, through the animator's flags, the
 * awaited walk and tap, and a leave that fades him out before the node goes.
 */
#include "characters/errands/ExpatriatesNode.h"

#include "characters/errands/ExpatriatesFactory.h"
#include "characters/walkers/AStarAgentForCharacter.h"
#include "config/tables/ExpatriatesCfgs.h"
#include "config/tables/GameSettings.h"
#include "core/ExtendMethods.h"
#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"
#include "hall/scene/HallSceneNode.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(ExpatriatesNode);

namespace {

constexpr float kDoorwayFade = 0.25F;

} // namespace

void ExpatriatesNode::AfterReadID() {
    const ExpatriatesCfg* const config = GameDataManager::ExpatriatesCfgs().FindConfig(ReadID());
    if (config == nullptr) {
        if (!ReadID().empty()) {
            LLog::e("", "外派人员读取配置失败，ID=" + ReadID());
        }
        DestroyNode();
        return;
    }
    veil_->SetAlpha(0);
    NavAgent()->SetMoveSpeed(ExtendMethods::ToFloat(GameDataManager::GameSetting().charmovespeed()));
    LoadSkin(config->personprefab());
}

void ExpatriatesNode::OnReplacedSkin(engine::Node&) {
    engine::FadeTo(veil_, 1, kDoorwayFade);
}

void ExpatriatesNode::SetBehaviourTransition_Bool(ExpatriatesBehaviorCondition condition, bool value) {
    BehaviorFSM_->SetBool(engine::EnumName(condition), value);
}

engine::Routine ExpatriatesNode::IWaitForEnterHallAndClicked() {
    constexpr Vec2 kStepAside{-0.125F, -0.1F};
    if (const HallSceneNode* const hall = HallSceneNode::GetInstance()) {
        const engine::Until atHisPlace = NavAgent()->GoTo(hall->ExpatriatesIdle());
        co_await atHisPlace;
    }
    // The step is measured from wherever he stands now, so without a hall he still moves a little:
    // from (2, 1) to (1.875, 0.9).
    const engine::Until aside = NavAgent()->GoTo(Vec2(GetNode().WorldPosition()) + kStepAside);
    co_await aside;
    NavAgent()->Face(AStarAgentForCharacter::Facing::Here);
    PlayAnim("Idle");
    co_await IWaitForClickExclamation();
}

engine::Routine ExpatriatesNode::IWaitForClickExclamation() {
    m_Bubble->ShowBubble_Exclamation();
    // The listener and the wait each hold the flag by shared pointer, so it lives until the later
    // of the two lets go.
    const auto isTapped = std::make_shared<bool>(false);
    m_Bubble->onClickExclamation.Add(this, [isTapped] { *isTapped = true; });
    const engine::Until tap([isTapped] { return *isTapped; });
    co_await tap;
}

void ExpatriatesNode::Leave() {
    engine::FadeTo(veil_, 0, kDoorwayFade).OnDone(this, &ExpatriatesNode::DestroyNode);
}

void ExpatriatesNode::DestroyNode() {
    // The factory has to drop him while the node still exists, as it is handed a reference to him.
    GameFactoryManager::Find<ExpatriatesFactory>()->RemoveNode(*this);
    GetNode().Destroy();
}

} // namespace cafe
