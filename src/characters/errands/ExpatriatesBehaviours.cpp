#include "characters/errands/ExpatriatesNode.h"
#include "characters/errands/ExpatriatesUserData.h"
#include "characters/errands/Pop_Expatriates.h"
#include "characters/walkers/AStarAgentForCharacter.h"
#include "engine/anim/StateBehaviour.h"
#include "hall/scene/HallSceneNode.h"
#include "startup/GameDataManager.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

// The two states of somebody with an errand. Only his controller names them.
namespace cafe {

// He comes in, calls, and has his say. However the player answers, he leaves afterwards.
class Expatriates_Born final : public engine::StateBehaviour {
public:
    void OnEnter(engine::Animator& animator) override {
        expatriates_ = animator.GetNode().Get<ExpatriatesNode>();
        work_ = expatriates_->StartRoutine(Work());
    }

    // He may be sent away before he was tapped.
    void OnExit(engine::Animator&) override {
        if (work_) {
            work_->Stop();
        }
        if (expatriates_) {
            expatriates_->Bubble().HideBubble();
        }
    }

private:
    engine::Routine Work() {
        co_await expatriates_->IWaitForEnterHallAndClicked();
        OpenPop();
    }

    void OpenPop() {
        auto& errands = GameDataManager::Record<ExpatriatesUserData>();
        const Callback<> leave(this, &Expatriates_Born::SetExit);
        if (errands.FindDue() != nullptr) {
            if (PopBase* const pop = PopManager::Instance().Open(PopName::Pop_ExpatriatesGet)) {
                pop->SetOnCloseCallback(leave);
            }
        } else if (!errands.GetList().empty()) {
            SetExit(); // the clock went back since he came: he isn't done after all
        } else if (auto* const pop = PopManager::Instance().Open<Pop_Expatriates>(PopName::Pop_Expatriates)) {
            pop->SetID(expatriates_->ReadID());
            pop->SetOnCloseCallback(leave);
        }
    }

    void SetExit() {
        if (expatriates_) {
            expatriates_->SetBehaviourTransition_Bool(ExpatriatesBehaviorCondition::Exit);
        }
    }

    Ref<ExpatriatesNode> expatriates_;
    Ref<engine::RoutineRun> work_;

    FIELDS(Expatriates_Born, StateBehaviour)
};
STATE_BEHAVIOUR(Expatriates_Born);

// He goes, also when there is no way to the door: as long as he is in the hall, nobody else comes.
class Expatriates_Exit final : public engine::StateBehaviour {
public:
    void OnEnter(engine::Animator& animator) override {
        auto* const runner = animator.GetNode().Get<ExpatriatesNode>();
        const HallSceneNode* const hall = HallSceneNode::GetInstance();
        const Callback<> leave(runner, &ExpatriatesNode::Leave);
        if (hall != nullptr) {
            runner->NavAgent()->AddDestination(hall->GetHallEnterExitPos(), leave, leave, false);
        } else {
            leave();
        }
    }

    FIELDS(Expatriates_Exit, StateBehaviour)
};
STATE_BEHAVIOUR(Expatriates_Exit);

} // namespace cafe
