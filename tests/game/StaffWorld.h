/*
 * Gives the staff tests one way to hire people, to end or renew their shifts and to see where they
 * are and what they do. Shifts are changed in the saved record, and the staff react only as the
 * engine runs, so a change is usually followed by Within or a step.
 */
#pragma once

#include "HallPlayer.h"

#include "characters/customers/CustomerFactory.h"
#include "characters/staff/StaffController.h"
#include "characters/staff/StaffFactory.h"
#include "characters/staff/roles/StaffBehaviour_Overwrite_Template.h"
#include "characters/walkers/AStarAgentForCharacter.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/seats/HallPCController.h"
#include "mainview/GameView_Main.h"
#include "startup/GameDataManager.h"
#include "ui/GameViewManager.h"
#include "ui/names/GameViewName.h"

namespace cafe {

// The open hall, in which no guest introduces himself, and what it takes to look at its staff.
struct StaffWorld : HallPlayer {
    inline static const std::string kAdmin = "staff_1001", kCleaner = "staff_1002", kAttendant = "staff_1003",
                                    kSalesperson = "staff_1004", kGuard = "staff_1005", kRepairman = "staff_1006",
                                    kCashier = "staff_1007";

    StaffWorld() { Do("cause regulars"); }

    void Hire(const std::string& id) const {
        Do("cause " + id);
        Do("step 1");
    }
    static StaffUserDataArgs& Entry(const std::string& id) { return *StaffModel::FindStaffUserData(id); }
    // Creates the node if there is none, so it can be asked about somebody who is outside;
    // IsInside tells whether he is in the hall.
    static StaffNode& Staff(const std::string& id) {
        return *GameFactoryManager::Find<StaffFactory>()->GetOrCreateStaff(id);
    }
    // Reads the state of his behaviour, not the record, so it can still say work after SendToRest.
    static bool IsOnShift(const std::string& id) {
        using Role = StaffBehaviour_Overwrite_Template;
        return dynamic_cast<Role&>(*Staff(id).Behaviour()).SkillState() == Role::WorkState::Work;
    }
    static bool IsDoing(const std::string& id, std::string_view state) {
        return Staff(id).IsInside() && Staff(id).RoleTransAnimator()->IsPlaying(state);
    }
    // His shift is over, and his rest is long.
    static void SendToRest(const std::string& id) {
        // Everything is cleared first, so that no end of a shift is left beside the rest.
        Entry(id).Skill = {};
        Entry(id).Skill.benefitEndCD = 450;
    }
    // With neither shift nor rest on record, the game starts a new shift.
    static void SendToWork(const std::string& id) { Entry(id).Skill = {}; }

    static StaffUserData_Xiuligong& Points() { return GameDataManager::Record<StaffUserData>().xiuligong; }
    static CustomerFactory& Customers() { return *GameFactoryManager::Find<CustomerFactory>(); }
    static HallPCController& Seats() { return HallPCController::Instance(); }
    static bool IsBroken(const Hall_PC_Site& seat) {
        return seat.GetRepareDamage()->GetDamagedInfo().GetIfDamageState();
    }
    static GameView_Main& View() {
        return *GameViewManager::Instance().GetActive<GameView_Main>(GameViewName::GameView_Main);
    }
    static void Own(const std::string& decoration) {
        auto& owned = GameDataManager::Record<HallDecorationUserData>();
        // The piece is added to the owned ones before it is put to use.
        owned.AddDec(decoration, false);
        owned.UseDecoration(decoration);
    }

    template <class F>
    static bool Within(double seconds, F condition) {
        constexpr double kLook = 0.1;
        // Looks before each tenth of a second and once more after the last, and stops early on
        // success. A false result has therefore played the full time, which tests use to show that
        // something stays away.
        for (double passed = 0; passed < seconds && !condition(); passed += kLook) {
            engine::Engine::Get().Run(kLook);
        }
        return condition();
    }
};

} // namespace cafe
