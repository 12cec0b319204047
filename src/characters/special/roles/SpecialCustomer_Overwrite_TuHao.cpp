/*
 * Brings the rich man to his place in the hall, then runs two routines side by side: IRandMove
 * keeps him strolling while ILoop counts down his time and answers taps. The click handler does no
 * more than set isTapped_; ILoop reads it once per step and waits for IThrowMoney to finish before
 * counting on.
 */
#include "characters/special/roles/SpecialCustomer_Overwrite_TuHao.h"

#include "characters/special/SpecialCustomerNode.h"
#include "config/tables/GameSettings.h"
#include "core/ReflectTools.h"
#include "engine/anim/Particles.h"
#include "engine/time/Clock.h"
#include "goods/GoodsFactory.h"
#include "hall/scene/HallSceneNode.h"
#include "startup/GameDataManager.h"

namespace cafe {

INHERIT(SpecialCustomer_Overwrite_Template, SpecialCustomer_Overwrite_TuHao);

using engine::Routine;

void SpecialCustomer_Overwrite_TuHao::OnBorn() {
    emmitEffect_ = SpCustomer().RoleInstance()->Find("MoneyDrop");
    SpCustomer().ToggleClickHint(true);
    SpCustomer().onClick.Add(this, [this] { isTapped_ = true; });
    Run(ILoop());
}

// His time runs neither on his way in nor while he throws, and taps count only while it does.
Routine SpecialCustomer_Overwrite_TuHao::ILoop() {
    if (const HallSceneNode* const hall = HallSceneNode::GetInstance()) {
        co_await SpCustomer().IWaitForMove(hall->ExpatriatesIdle());
    }
    isInitiativeExit_ = true;
    KeepPatience();
    // Started as a routine of its own, because awaiting it here would hold up the countdown for as
    // long as the hall exists.
    Run(IRandMove());
    for (float time = ExtendMethods::ToFloat(GameDataManager::GameSetting().spcusrichmanparams(0)); time >= 0;) {
        // Drops a tap left over from the walk in or from the last throw. A tap that arrives during
        // the two waits below is still seen.
        isTapped_ = false;
        co_await IWaitUntilWatched(0.2F);
        // Each turn takes off one fixed step and then waits for the next one. If the step were
        // 0.02, a second would last about 50 turns.
        time -= engine::Clock::kFixedStep;
        co_await engine::NextFixedStep{};
        if (isTapped_) {
            // One throw is enough to clear what was set before the loop; nothing later in this
            // routine sets it again.
            isInitiativeExit_ = false;
            co_await IThrowMoney();
        }
    }
    SetExit();
}

Routine SpecialCustomer_Overwrite_TuHao::IRandMove() {
    while (HallSceneNode::GetInstance() != nullptr) {
        co_await SpCustomer().IWaitForMoveWanderPos();
    }
}

Routine SpecialCustomer_Overwrite_TuHao::IThrowMoney() {
    SetShakeEffect();
    SpCustomer().PlayAnim("Hurt"); // his is a throw
    if (emmitEffect_) {
        emmitEffect_->Get<engine::Particles>()->Play();
    }
    const auto& params = GameDataManager::GameSetting().spcusrichmanparams();
    const int coins = ExtendMethods::ToInt(params[2]);
    // The second setting is the number of heaps, the third the coins in each: 5 and 20 make 100
    // coins in about half a second. His position is read for every heap, so they form a trail if
    // he is walking.
    for (int drops = ExtendMethods::ToInt(params[1]); drops > 0; --drops) {
        GoodsFactory::CreateDropAwardInstance(DropAbleAwardType::Coins, coins, SpCustomer().GetNode().WorldPosition());
        co_await engine::Seconds(0.1F);
    }
}

} // namespace cafe
