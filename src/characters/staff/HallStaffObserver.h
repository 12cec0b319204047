#pragma once

#include "core/GameBase.h"

class StaffCfg;

namespace cafe {

// Sees to it that who is hired is in the hall and keeps his hours, and announces who can be hired.
class HallStaffObserver final : public BaseObserver {
public:
    void Init() override;
    void Clear() override;

    static void CheckStaffEnable();
    // Announces who has come into the shop, each once in a player's game.
    static void CheckFinds();

    bool UpdateSkillTimer = false; // while the hall is open; the repairman's points catch up then

private:
    static void OnStaffFinded(const StaffCfg& staff);
    void UpdateSkillTime();
};

} // namespace cafe
