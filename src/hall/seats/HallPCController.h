#pragma once

#include "core/Singleton.h"
#include "hall/seats/Hall_PC_Site.h"

#include <functional>

namespace cafe {

class Hall_PC_Groups;

// The one door to the seats of the hall: who looks for one, who wears or breaks it, who repairs it.
class HallPCController final : public Singleton<HallPCController> {
public:
    // ---- finding a seat; null when there is none
    Hall_PC_Groups* HallPCGroups();
    Hall_PC_Site* GetPC(int order); // counted from 1
    Hall_PC_Site* GetPC(const std::function<bool(const Hall_PC_Site&)>& condition, bool rand);
    Hall_PC_Site* GetUseablePC(bool rand);
    std::vector<Hall_PC_Site*> GetUseablePCs();

    // ---- wear; a seat is named by the place of its computer and its side. Every change is saved.
    Listeners<HallDecorateTypeEnum, HallPCOrientationEnum, bool> onDamagedChanged;

    int GetDamagedCount() const;
    bool GetIsDamaged(HallDecorateTypeEnum type, HallPCOrientationEnum orientation) const;
    int GetUseTimes(HallDecorateTypeEnum type, HallPCOrientationEnum orientation) const;
    void SetIsDamaged(HallDecorateTypeEnum type, HallPCOrientationEnum orientation, bool isDamaged);
    void SetUseTimes(HallDecorateTypeEnum type, HallPCOrientationEnum orientation, int useTimes);
    // None up to the first number of uses, certain beyond the second, rising between them.
    static float DamageChance(int useTimes, int from, int to);
    // Does it break now?
    bool SetSimulateDamage(HallDecorateTypeEnum type, HallPCOrientationEnum orientation);
    // As new.
    void SetRepare(HallDecorateTypeEnum type, HallPCOrientationEnum orientation);

    // ---- the repair under way; there is one repairman
    Hall_PC_Site_Damaged* ReparingPC() const { return reparingPC_.Get(); }
    void SetReparingPC(Hall_PC_Site_Damaged* seat) { reparingPC_ = seat; }
    engine::Node* ReparingStaff() const { return reparingStaff_.Get(); }
    void CallRepairman(Hall_PC_Site_Damaged& seat);

private:
    friend class Singleton<HallPCController>;
    HallPCController() = default;

    template <class F>
    Hall_PC_Site* Choose(const F& condition, bool rand);
    void RepairmanIsDone(const Ref<Hall_PC_Site_Damaged>& job);

    Ref<Hall_PC_Groups> hallPCGroups_;
    Ref<Hall_PC_Site_Damaged> reparingPC_;
    Ref<engine::Node> reparingStaff_;
};

} // namespace cafe
