/*
 * Finds seats at the hall's computers and looks after their wear and repair. Searches go through
 * the seats of the hall's groups, while uses and damage live in the saved record, under the
 * computer's place and side. SetSimulateDamage turns the uses into a chance and may break the
 * seat. CallRepairman sends the man there, and when he is done RepairmanIsDone takes a point and
 * calls SetRepare, which clears both uses and damage.
 */
#include "hall/seats/HallPCController.h"

#include "api/Staff.h"
#include "core/ExtendMethods.h"
#include "core/MathTools.h"
#include "core/kinds/HallDecorateTypeEnum.h"
#include "cvgame/GameSetting.pb.h"
#include "engine/base/Random.h"
#include "hall/scene/HallSceneNode.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"

namespace cafe {

// ---- finding a seat

Hall_PC_Groups* HallPCController::HallPCGroups() {
    // The groups are looked up again when the reference is empty, so a call made before the hall
    // exists doesn't spoil later ones.
    if (!hallPCGroups_) {
        const HallSceneNode* const hall = HallSceneNode::GetInstance();
        hallPCGroups_ = hall != nullptr ? hall->PCGroups() : nullptr;
    }
    return hallPCGroups_.Get();
}

Hall_PC_Site* HallPCController::GetPC(int order) {
    const Hall_PC_Groups* const groups = HallPCGroups();
    return groups != nullptr ? groups->GetPC(order) : nullptr;
}

// Asked every frame while somebody waits at the bar, so nothing is collected on the way.
template <class F>
Hall_PC_Site* HallPCController::Choose(const F& condition, bool rand) {
    const Hall_PC_Groups* const groups = HallPCGroups();
    if (groups == nullptr) {
        return nullptr;
    }
    const auto& all = groups->GetAllPC();
    const auto fits = [&](const Ref<Hall_PC_Site>& seat) { return seat && condition(*seat); };
    // The first pass counts the seats that fit, the second passes over as many of them as were
    // drawn. If seats 1, 4 and 6 fit and skip is 2, seat 6 is returned. Only a fitting seat lowers
    // skip, and without rand the first one is taken. The condition runs more than once for a seat,
    // so it must not change anything.
    int skip = rand ? engine::Random::Get().Int(0, static_cast<int>(std::count_if(all.begin(), all.end(), fits))) : 0;
    for (const Ref<Hall_PC_Site>& seat : all) {
        if (fits(seat) && skip-- == 0) {
            return seat.Get();
        }
    }
    return nullptr;
}

Hall_PC_Site* HallPCController::GetPC(const std::function<bool(const Hall_PC_Site&)>& condition, bool rand) {
    return Choose([&](const Hall_PC_Site& seat) { return !condition || condition(seat); }, rand);
}

Hall_PC_Site* HallPCController::GetUseablePC(bool rand) {
    return Choose([](const Hall_PC_Site& seat) { return seat.GetIsUseableSiteNow(); }, rand);
}

std::vector<Hall_PC_Site*> HallPCController::GetUseablePCs() {
    std::vector<Hall_PC_Site*> free;
    if (const Hall_PC_Groups* const groups = HallPCGroups()) {
        for (const Ref<Hall_PC_Site>& seat : groups->GetAllPC()) {
            if (seat && seat->GetIsUseableSiteNow()) {
                free.push_back(seat.Get());
            }
        }
    }
    return free;
}

// ---- wear

namespace {

HallPCDamagedUserData& Record() {
    return GameDataManager::Record<HallPCDamagedUserData>();
}

} // namespace

int HallPCController::GetDamagedCount() const {
    const auto& seats = Record().damageStates;
    return static_cast<int>(std::count_if(seats.begin(), seats.end(), [](const auto& seat) { return seat.isDamaged; }));
}

bool HallPCController::GetIsDamaged(HallDecorateTypeEnum type, HallPCOrientationEnum orientation) const {
    return Record().GetOrNew(type, orientation).isDamaged;
}
int HallPCController::GetUseTimes(HallDecorateTypeEnum type, HallPCOrientationEnum orientation) const {
    return Record().GetOrNew(type, orientation).useTimes;
}

void HallPCController::SetIsDamaged(HallDecorateTypeEnum type, HallPCOrientationEnum orientation, bool isDamaged) {
    Record().GetOrNew(type, orientation).isDamaged = isDamaged;
    // Listeners already read the new state from the record, but it is saved only after them. They
    // are called even if the state is the same as before.
    onDamagedChanged(type, orientation, isDamaged);
    Record().SaveData();
}
void HallPCController::SetUseTimes(HallDecorateTypeEnum type, HallPCOrientationEnum orientation, int useTimes) {
    Record().GetOrNew(type, orientation).useTimes = useTimes;
    Record().SaveData();
}

// With 10 and 30, 15 uses give 5 / 20 = 0.25. The result isn't held between 0 and 1: 5 uses give
// -0.25 and 40 give 1.5. Equal bounds would divide by zero, so there the chance jumps from 0 to 1
// with the first use beyond them.
float HallPCController::DamageChance(int useTimes, int from, int to) {
    const int over = useTimes - from;
    return to == from ? static_cast<float>(over > 0) : static_cast<float>(over) / static_cast<float>(to - from);
}

bool HallPCController::SetSimulateDamage(HallDecorateTypeEnum type, HallPCOrientationEnum orientation) {
    const auto& range = GameDataManager::GameSetting().pcdamagedneedusetimesrange();
    const int from = range.size() > 0 ? ExtendMethods::ToInt(range[0]) : 0;
    const int to = range.size() > 1 ? ExtendMethods::ToInt(range[1]) : 0;
    // A seat that is broken already ends the test here, so its listeners aren't told a second
    // time.
    if (GetIsDamaged(type, orientation) ||
        !MathTools::Simulation(DamageChance(GetUseTimes(type, orientation), from, to))) {
        return false;
    }
    SetIsDamaged(type, orientation, true);
    return true;
}

// ---- repair

void HallPCController::SetRepare(HallDecorateTypeEnum type, HallPCOrientationEnum orientation) {
    // The job is dropped only if it is for this very seat; a repair chosen elsewhere goes on.
    if (reparingPC_ && reparingPC_->Is(type, orientation)) {
        reparingPC_->ToggleReparingEffect(false);
        reparingPC_->Toggle_RepareSelect(false);
        reparingPC_ = nullptr;
    }
    // The uses go back to zero first, so those who hear of the repair find the count reset.
    SetUseTimes(type, orientation, 0);
    SetIsDamaged(type, orientation, false);
}

void HallPCController::CallRepairman(Hall_PC_Site_Damaged& seat) {
    seat.SetRepareSelected();
    const Ref<Hall_PC_Site_Damaged> job = seat;
    reparingStaff_ = api::Staff::Get().CallRepairman(seat.Site()->GetReparingPos(),
                                                     {this,
                                                      [this, job] {
                                                          // By the time he starts, the seat may be gone or no
                                                          // longer the chosen one, and then no effect is
                                                          // shown.
                                                          if (job && reparingPC_ == job) {
                                                              job->ToggleReparingEffect(true);
                                                          }
                                                      }},
                                                     {this, [this, job] { RepairmanIsDone(job); }});
    // Nobody could come, so the selection is undone and the seat shows its own state again.
    if (!reparingStaff_) {
        seat.Toggle_RepareSelect(false);
        reparingPC_ = nullptr;
        seat.UpdateState();
    }
}

// Somebody may have repaired it before him; then he was here for nothing, and it costs nothing.
void HallPCController::RepairmanIsDone(const Ref<Hall_PC_Site_Damaged>& job) {
    reparingStaff_ = nullptr;
    if (!job || !job->GetDamagedInfo().GetIfDamageState()) {
        return;
    }
    UIManager::ShowMessageCenter("Msg_Repare_Start");
    if (IUserDataRecoverPointByTime* const points = api::Staff::Get().RepairPoints()) {
        UserDataRecoverPointByTimeExtendMethods::ReleasePoint(*points, 1);
    }
    SetRepare(job->GetDamagedInfo().type, job->GetDamagedInfo().orientation);
}

} // namespace cafe
