#pragma once

#include "characters/staff/StaffNode.h"
#include "startup/GameFactoryManager.h"

#include <map>

namespace cafe {

// Brings the staff into the hall: one of each at most.
class StaffFactory final : public GameFactory {
public:
    // A new one begins outside the door. Null while there is no hall, and for somebody whom no table knows.
    StaffNode* GetOrCreateStaff(std::string_view staffID);
    // Null, with a line in the log, when no class does that work.
    static std::unique_ptr<IStaffBehaviour> NewBehaviour(std::string_view id);

    // The repairman goes there, works, and leaves. One who is on a job already is only returned.
    StaffNode* CreateStaffRepareMan(Vec2 reparePosition, Callback<> onPcRepareStart, Callback<> onPcRepareComplete);

    // The portrait of a kind of guest, or the shape of somebody unknown.
    static const engine::Picture* LoadItemIcon(std::string_view id);

private:
    std::map<std::string, Ref<StaffNode>, std::less<>> instances_;
};

} // namespace cafe
