/*
 * Plays the teacher's script: she waits to be heard, opens the game with a list of suspects and,
 * if it is solved, unmasks a pupil and chases him out. The pupil is spawned only for the catch and
 * wears the look of the first suspect, so the order of the list matters. The pop's callback sets
 * isSolved_, and isChasing_ tells OnExit which farewell to play.
 */
#include "characters/special/roles/SpecialCustomer_Overwrite_BanZhuRen.h"

#include "characters/customers/CustomerController.h"
#include "characters/customers/CustomerFactory.h"
#include "characters/special/student/Pop_FindStudent.h"
#include "characters/walkers/AStarAgentForCharacter.h"
#include "config/tables/CustomerCfgs.h"
#include "core/LLog.h"
#include "core/ReflectTools.h"
#include "core/kinds/AffectTypeEnum.h"
#include "goods/GoodsID.h"
#include "hall/decorations/HallDecController.h"
#include "startup/AssetBundleManager.h"
#include "startup/GameDataManager.h"
#include "ui/names/PopName.h"

namespace cafe {

INHERIT(SpecialCustomer_Overwrite_Template, SpecialCustomer_Overwrite_BanZhuRen);

using engine::Routine;

namespace {

const std::string& LookOf(std::string_view customerID) {
    return GameDataManager::CustomerCfgs().FindConfig(customerID)->itemprefab();
}

} // namespace

// Five minutes of the VIP room's idle income.
DefaultGoods SpecialCustomer_Overwrite_BanZhuRen::GetAward() {
    constexpr std::int64_t kMinutes = 5, kMost = 2000;
    const std::int64_t perMinute = HallDecController::GetPurchasedAwardTotal(AffectTypeEnum::vipPlaceAward);
    // An income of 300 a minute gives 1500; 500 would give 2500 and is cut to 2000; none at all
    // still gives 1.
    return {GoodsID::ID_VIPGOLD, std::clamp<std::int64_t>(perMinute * kMinutes, 1, kMost)};
}

Routine SpecialCustomer_Overwrite_BanZhuRen::IBehaviour() {
    co_await IWaitToBeHeard("bubble_offer_pupil");
    CustomerController::Instance().StartScene(SpCustomer().GetNode());
    const std::vector<std::string> suspects = GameFactoryManager::Find<CustomerFactory>()->GetRandCustomer_FromCanCome(
        FindStudentGame::kSuspects, [](std::string_view id) { return !GameDataManager::CustomerCfgs().IsNullTag(id); });
    // OpenGame reads the list by index, so a short one must not get there.
    if (suspects.size() < FindStudentGame::kSuspects) {
        LLog::e("", Format("无法开始,ids count ={0}", suspects.size()));
        LeaveByHimself();
        co_return;
    }
    OpenGame(suspects);
    co_await IWaitUntilGone(PopName::Pop_FindStudent);
    // Ends at once when there is no such pop.
    co_await IWaitUntilGone(PopName::Pop_FindStudentClaimAward);
    if (isSolved_) {
        // Picks the parting words of one who leaves by herself. An unsolved game leaves it false.
        isInitiativeExit_ = true;
        co_await ICatch(LookOf(suspects.front()));
    }
    SetExit();
}

void SpecialCustomer_Overwrite_BanZhuRen::OpenGame(const std::vector<std::string>& suspects) {
    Offer<Pop_FindStudent>(PopName::Pop_FindStudent, [this, suspects](Pop_FindStudent& pop) {
        // Runs when the pop's turn comes: the suspects are therefore captured by copy, and the
        // award follows the income of that moment.
        pop.SetData(suspects[0], suspects[1], suspects[2], {GetAward()},
                    {this, [this](bool isSolved) { isSolved_ = isSolved; }});
    });
}

// ---- the catch

Routine SpecialCustomer_Overwrite_BanZhuRen::ICatch(std::string disguise) {
    constexpr engine::Seconds kBetweenLines{1};
    SpecialCustomerNode& teacher = SpCustomer();
    teacher.PlayAnim("WorkLoop");
    // He may be gone after any of the waits below, so he is held by a Ref and checked again before
    // each further use.
    const Ref<SpecialCustomerNode> pupil = GameFactoryManager::Find<CustomerFactory>()->SpawnStudent();
    co_await IReplaceSkin(std::move(disguise), pupil);
    co_await engine::Seconds(5);
    if (pupil) {
        // From the disguise back to the look that belongs to his own id.
        co_await IReplaceSkin(LookOf(pupil->ReadID()), pupil);
    }
    // Without a role he can't be sent out. isChasing_ stays false, and she leaves with her plain
    // farewell.
    if (!pupil || pupil->BehaviourImplement() == nullptr) {
        co_return;
    }
    Unmask(*pupil);
    co_await kBetweenLines;

    teacher.Bubble().ShowBubble_Chat("站到，看我不把你屁股打开花！");
    co_await kBetweenLines;

    if (pupil) {
        // SetExit hides his bubble and may show his own parting words, so the line below has to
        // follow it to be seen.
        pupil->BehaviourImplement()->SetExit();
        pupil->Bubble().ShowBubble_Chat("风紧扯呼！");
        pupil->Hurry(2);
    }
    co_await kBetweenLines;

    // Set before this ends, because IBehaviour calls SetExit next and OnExit reads it.
    isChasing_ = true;
    teacher.Hurry(2);
}

// Takes its arguments by value, as it goes on over many frames. It ends early if the student
// vanishes while his skin loads.
Routine SpecialCustomer_Overwrite_BanZhuRen::IReplaceSkin(std::string skin, Ref<SpecialCustomerNode> student) {
    if (student) {
        student->LoadSkin(skin);
    }
    while (student && student->IsWaitingForSkin()) {
        co_await engine::NextFrame{};
    }
}

void SpecialCustomer_Overwrite_BanZhuRen::Unmask(SpecialCustomerNode& pupil) const {
    for (const SpecialCustomerNode* const each : {&pupil, &SpCustomer()}) {
        if (engine::Node* const cloud =
                AssetBundleManager::Instance().MakeNode("particles", "StudentApearBoom", &each->GetNode())) {
            cloud->SetActive(true);
        }
    }
    SpCustomer().PlayAnim("Idle");
    pupil.NavAgent()->SetNavEnable(false);
    pupil.Bubble().ShowBubble_Chat("Chat_PupilStartled");
    if (engine::Animator* const figure = pupil.RoleTransAnimator()) {
        figure->GetNode().SetScale(Vec3(-1, 1, 1));
        figure->SetFloat("velocityX", 1);
        figure->SetFloat("moveSpeed", 0);
    }
}

// She shouts after him first: her parting words would take that line's place at once.
void SpecialCustomer_Overwrite_BanZhuRen::OnExit() {
    constexpr float kShout = 1;
    // An exit before the chase, such as by hits, goes straight to the parting words.
    if (!isChasing_) {
        ShowExitBubble();
        return;
    }
    SpCustomer().Bubble().ShowBubble_Chat("你莫跑，站到！");
    engine::Hold(&SpCustomer(), kShout).OnDone(this, [this] { ShowExitBubble(); });
}

} // namespace cafe
