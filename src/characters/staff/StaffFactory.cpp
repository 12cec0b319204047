/*
 * Keeps one figure for each id and creates it at the first request. It also finds the behaviour
 * that belongs to an id, gives the repairman his jobs and picks portraits for guests.
 */
#include "characters/staff/StaffFactory.h"

#include "characters/customers/CustomerFactory.h"
#include "characters/staff/StaffModel.h"
#include "config/tables/CustomerCfgs.h"
#include "core/ReflectTools.h"
#include "goods/Goods.h"
#include "goods/GoodsID.h"
#include "startup/GameDataManager.h"

namespace cafe {

GAME_FACTORY(StaffFactory);

StaffNode* StaffFactory::GetOrCreateStaff(std::string_view staffID) {
    // Unknown ids are turned away before the map is touched, so they leave no entry behind.
    if (StaffModel::FindStaffConfig(staffID) == nullptr) {
        return nullptr;
    }
    const std::string id(staffID);
    // A reference into the map, so the assignment below stores the new figure there. If none could
    // be made, the entry stays empty and the next call tries again.
    Ref<StaffNode>& staff = instances_[id];
    if (!staff) {
        staff = CustomerFactory::SpawnCharacter<StaffNode>("Agent_Staff_AStar", "Staffs", id);
    }
    return staff.Get();
}

std::unique_ptr<IStaffBehaviour> StaffFactory::NewBehaviour(std::string_view id) {
    auto behaviour = ReflectTools::CreateByID<IStaffBehaviour>(id);
    // An empty id gives null as well, but without a line in the log.
    if (behaviour == nullptr && !id.empty()) {
        LLog::e("", Format("员工 未找到 {} 的 IStaffBehaviour行为实现类", id));
    }
    return behaviour;
}

StaffNode* StaffFactory::CreateStaffRepareMan(Vec2 reparePosition, Callback<> onPcRepareStart,
                                              Callback<> onPcRepareComplete) {
    constexpr float kWork = 6;
    StaffNode* const man = GetOrCreateStaff(GoodsID::ID_STAFF_REPAIRMAN);
    if (man != nullptr && !man->IsWorking()) {
        man->SetRepaireWork(reparePosition, kWork, std::move(onPcRepareStart), std::move(onPcRepareComplete));
    }
    return man;
}

const engine::Picture* StaffFactory::LoadItemIcon(std::string_view id) {
    const CustomerCfg* const guest = GameDataManager::CustomerCfgs().FindConfig(id);
    const engine::Picture* const icon = guest != nullptr ? GameFactoryManager::LoadIcon(guest->itemicon()) : nullptr;
    // Serves both an id that isn't in the guest table and a guest whose own icon isn't found.
    return icon != nullptr ? icon : GameFactoryManager::LoadIcon("Role_No");
}

} // namespace cafe
