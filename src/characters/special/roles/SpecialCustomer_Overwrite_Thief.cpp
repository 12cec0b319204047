/*
 * Lets a thief walk to the nearest unpicked heap of gold, add it to his tally and make it vanish,
 * until his watched time is up. OnBorn hides the runaway effects and starts IThiefCoins through
 * StartTrouble; OnExit shows the effects again. FindNearestCoins chooses the target afresh in each
 * round, since heaps come and go while he walks.
 */
#include "characters/special/roles/SpecialCustomer_Overwrite_Thief.h"

#include "characters/base/CharacterBone.h"
#include "characters/special/SpecialCustomerNode.h"
#include "characters/walkers/AStarAgentForCharacter.h"
#include "config/tables/GameSettings.h"
#include "core/LLog.h"
#include "core/ReflectTools.h"
#include "goods/GoodsID.h"
#include "hall/floor/DropAwardNode.h"
#include "startup/GameDataManager.h"

namespace cafe {

INHERIT(SpecialCustomer_Overwrite_Template, SpecialCustomer_Overwrite_Thief);

void SpecialCustomer_Overwrite_Thief::OnBorn() {
    runawayEffects_ = FindRunawayEffects();
    if (runawayEffects_) {
        // Hidden from birth until OnExit turns them on.
        runawayEffects_->SetActive(false);
    }
    SpCustomer().NavAgent()->SetMoveSpeed(kMoveSpeed);
    const auto& params = GameDataManager::GameSetting().spcusthiefparams();
    StartTrouble(ExtendMethods::ToInt(params[0]), IThiefCoins(ExtendMethods::ToFloat(params[1])));
}

// He steals just as well without.
engine::Node* SpecialCustomer_Overwrite_Thief::FindRunawayEffects() const {
    // Goes from the role's root node to its bones, then to the bone found under "Root" and "Move",
    // and takes the first thing attached there. A missing link anywhere is logged and gives
    // nullptr, which OnBorn and OnExit check for.
    const engine::Node* const root = SpCustomer().RoleInstance()->Find("Root");
    const auto* const bones = root != nullptr ? root->Get<CharacterBoneRoot>() : nullptr;
    const CharacterBone* const bone = bones != nullptr ? bones->GetBone("Root", "Move") : nullptr;
    if (bone == nullptr || bone->GetContents().empty()) {
        LLog::e("", SpCustomer().GetNode().Name() + " bodyContents lenth = 0");
        return nullptr;
    }
    return bone->GetContents().front().Get();
}

engine::Routine SpecialCustomer_Overwrite_Thief::IThiefCoins(float lifeTime) {
    while (WatchedTime() < lifeTime) {
        co_await IWaitUntilWatched(0.3F);
        const Ref<DropAwardNode> coins = FindNearestCoins();
        // With nothing to steal he pauses, wanders and looks again; his time limit is what ends
        // this.
        if (!coins) {
            co_await engine::Seconds(1);
            co_await SpCustomer().IWaitForMoveWanderPosByScope();
            continue;
        }
        co_await SpCustomer().IWaitForMove(coins->GetNode().WorldPosition());
        if (coins && !coins->HasPicked()) { // the player or the cashier may have been quicker
            // The count is read before the heap is told to vanish.
            hasThiefAmount_ += coins->GoodsAward().Count();
            coins->LoseDestroy(0.5F);
            SpCustomer().PlayAnim("Work");
        }
        // The pause follows a wasted walk as well as a theft, so he doesn't dash on at once.
        co_await engine::Seconds(1);
    }
    LeaveByHimself();
}

DropAwardNode* SpecialCustomer_Overwrite_Thief::FindNearestCoins() const {
    const Vec2 here = SpCustomer().GetNode().WorldPosition();
    DropAward* nearest = nullptr;
    // Starting from the largest float lets the first suitable heap win. Because of the <=, the
    // later of two equally near heaps is taken: with distances 3, 2 and 2 it is the third.
    float least = std::numeric_limits<float>::max();
    for (DropAward* const drop : DropAward::All()) {
        const float distance = (Vec2(drop->GetNode().WorldPosition()) - here).Length();
        if (drop->GoodsAward().GetGoodsID() == GoodsID::ID_GOLD && !drop->HasPicked() && distance <= least) {
            nearest = drop;
            least = distance;
        }
    }
    // Gives nullptr when no heap qualified, which the loop takes as nothing to steal.
    return dynamic_cast<DropAwardNode*>(nearest);
}

void SpecialCustomer_Overwrite_Thief::OnExit() {
    if (runawayEffects_) {
        runawayEffects_->SetActive(true);
    }
    SpCustomer().Hurry(3);
    ShowExitBubble();
}

} // namespace cafe
