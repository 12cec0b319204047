/*
 * Plays the guide's script: with guests still owed she walks straight in, otherwise she waits for
 * a tap and offers the film. The count in TempUserData links the parts: the pop writes it, the
 * script reads it to see whether there is a group, and IGuideAction counts it down.
 */
#include "characters/special/roles/SpecialCustomer_Overwrite_DaoYou.h"

#include "characters/customers/CustomerFactory.h"
#include "characters/special/SpecialCustomerNode.h"
#include "characters/special/pops/Pop_SpCus_TourGuide.h"
#include "core/ReflectTools.h"
#include "hall/scene/HallSceneNode.h"
#include "startup/GameDataManager.h"
#include "startup/saves/TempUserData.h"
#include "ui/names/PopName.h"

namespace cafe {

INHERIT(SpecialCustomer_Overwrite_Template, SpecialCustomer_Overwrite_DaoYou);

namespace {
constexpr std::string_view kGroupLeft = "tourGroupLeft";
} // namespace

int SpecialCustomer_Overwrite_DaoYou::GroupLeft() {
    return GameDataManager::Record<TempUserData>().SetInt(kGroupLeft);
}

void SpecialCustomer_Overwrite_DaoYou::SetGroupLeft(int count) {
    GameDataManager::Record<TempUserData>().Set(kGroupLeft, count);
}

engine::Routine SpecialCustomer_Overwrite_DaoYou::IGuiderEnter() {
    if (GroupLeft() > 0) {
        KeepPatience();
        // Without a hall she skips the walk and waves them in from where she stands.
        if (const HallSceneNode* const hall = HallSceneNode::GetInstance()) {
            co_await SpCustomer().IWaitForMove(hall->SpCusIdlePos());
        }
    } else {
        co_await IWaitToBeHeard("bubble_offer_tour");
        Offer<Pop_SpCus_TourGuide>(PopName::Pop_SpCus_TourGuide, [](Pop_SpCus_TourGuide&) {});
        co_await IWaitUntilGone(PopName::Pop_SpCus_TourGuide);
    }
    // Read again, since the pop sets it only after a film: still 0 means that there is no group.
    if (GroupLeft() > 0) {
        co_await IGuideAction();
        isInitiativeExit_ = true;
    }
    SetExit();
}

// The player has paid for her group with a film, and a full line at the bar would turn them away: she waves each one in
// when there is room. Not for ever, as the line may never move.
engine::Routine SpecialCustomer_Overwrite_DaoYou::IGuideAction() {
    constexpr float kApart = 0.5F;
    float waited = 0;
    SpCustomer().PlayAnim("WorkLoop");
    auto& customers = *GameFactoryManager::Find<CustomerFactory>();
    customers.SetGroup(&SpCustomer().GetNode());
    for (int left = GroupLeft(); left > 0; --left) {
        // The wait is shared by the whole group, not granted to each guest. After 240 waits of
        // half a second the rest come in even if the line is full.
        for (; waited < kPatience && customers.IsCustomerQueueFull(false); waited += kApart) {
            co_await engine::Seconds(kApart);
        }
        // Saved for each guest, so an interrupted visit leaves just the rest: of 5 owed, 3 remain
        // after two.
        SetGroupLeft(left - 1);
        customers.SpawnCustom(customers.GetRandCustomer_FromCanCome(), CustomerBehaviorCondition::EnterByPublicity);
        co_await engine::Seconds(kApart);
    }
    customers.SetGroup(nullptr);
}

} // namespace cafe
