/*
 * Answers what other parts of the program ask about the staff, so that they need to know only the
 * interface. It keeps no state: an answer is fetched from the model, the save, the observer or the
 * factory at the moment of the call.
 */
#include "api/Staff.h"
#include "goods/GoodsID.h"

#include "characters/staff/HallStaffObserver.h"
#include "characters/staff/StaffFactory.h"
#include "characters/staff/StaffModel.h"
#include "characters/staff/roles/StaffBehaviour_Overwrite_XiaoShouYuan.h"
#include "characters/staff/screens/StackPop_StaffInfo.h"
#include "goods/Goods.h"
#include "startup/GameDataManager.h"
#include "startup/GameObserverManager.h"

namespace cafe {
namespace {

struct StaffAnswers final : api::Staff {
    void CheckStaffEnable() const override { HallStaffObserver::CheckStaffEnable(); }
    void SetWorking(bool isOn) const override {
        // Without an observer the switch has no effect and isn't remembered.
        if (auto* const observer = GameObserverManager::Find<HallStaffObserver>()) {
            observer->UpdateSkillTimer = isOn;
        }
    }
    bool IsSalespersonWorking() const override {
        return StaffModel::GetStaffSkillState(StaffBehaviour_Overwrite_XiaoShouYuan::kID) == StaffSkillStateEnum::Using;
    }
    int LongestLevelUpCD() const override {
        int longest = 0;
        // Goes through the entries of people not hired as well. Waits of 30 and 120 give 120; with
        // nobody waiting the answer is 0.
        for (auto& [id, staff] : GameDataManager::Record<StaffUserData>().staffDatas) {
            longest = std::max(longest, UserDataCDExtendMethod::GetCDTimeRemain(&staff.LevelUp));
        }
        return longest;
    }

    bool IsRepairmanPurchased() const override { return StaffModel::GetIfPurchased(GoodsID::ID_STAFF_REPAIRMAN); }
    void ShowRepairmanInfo() const override { StackPop_StaffInfo::Show(GoodsID::ID_STAFF_REPAIRMAN); }
    IUserDataRecoverPointByTime* RepairPoints() const override {
        // Leads to the live record, not a copy. A caller must expect null until he is hired.
        return IsRepairmanPurchased() ? &GameDataManager::Record<StaffUserData>().xiuligong : nullptr;
    }
    engine::Node* CallRepairman(Vec2 place, Callback<> onStart, Callback<> onComplete) const override {
        // A node that comes back doesn't prove that the job was taken: while he is busy with
        // another, these callbacks are dropped and never called.
        const StaffNode* const man = GameFactoryManager::Find<StaffFactory>()->CreateStaffRepareMan(
            place, std::move(onStart), std::move(onComplete));
        return man != nullptr ? &man->GetNode() : nullptr;
    }
};
ANSWERS(Staff, StaffAnswers);

} // namespace
} // namespace cafe
