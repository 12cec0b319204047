/*
 * Ties the rules of the staff to the running game through two repeating timers and two kinds of
 * event. One timer moves shifts and rests forward, the other lets the repair points catch up while
 * the flag is on. A level-up makes sure that those who are hired have a figure, and a new
 * decoration starts a search for people whose conditions are now met. Clear undoes what Init has
 * registered.
 */
#include "characters/staff/HallStaffObserver.h"

#include "characters/staff/StaffController.h"
#include "characters/staff/StaffFactory.h"
#include "config/LanguageManager.h"
#include "config/tables/StaffCfgs.h"
#include "core/MEventCentre.h"
#include "core/TimerManager.h"
#include "core/events/HallEvents.h"
#include "engine/time/Clock.h"
#include "goods/conditions/ConditionHelper.h"
#include "startup/GameDataManager.h"
#include "startup/GameObserverManager.h"
#include "startup/saves/TempUserData.h"
#include "ui/UIManager.h"
#include "ui/widgets/UINotification.h"

namespace cafe {

GAME_OBSERVER(HallStaffObserver, 4);

void HallStaffObserver::Init() {
    constexpr double kShiftTick = 0.3;
    StaffController::Instance().onStaffLevelUp.Add(this, [](const std::string&) { CheckStaffEnable(); });
    TimerManager& timers = TimerManager::Instance();
    // The keys of both timers are made from this observer, so Clear can remove them by that
    // prefix.
    timers.AddTimerRepeat(HashKey::Create(this, "UpdateAllStaffState"), kShiftTick,
                          {this, [] { StaffController::Instance().UpdateAllStaffState(); }});
    timers.AddTimerRepeat(HashKey::Create(this, "UpdateSkillTime"), engine::Clock::kFixedStep,
                          {this, &HallStaffObserver::UpdateSkillTime});
    MEventCentre::AddListener<OnAddDecoratSucArgs>(this, MEventType::OnAddDecoratSuc,
                                                   {this, [](const auto&) { CheckFinds(); }});
}

void HallStaffObserver::Clear() {
    UpdateSkillTimer = false;
    // The controller may be gone by now, so it is asked for only if it still exists.
    if (StaffController::Exists()) {
        StaffController::Instance().onStaffLevelUp.RemoveOwner(this);
    }
    TimerManager::Instance().ClearTimerWithPrefix(HashKey::Create(this));
    MEventCentre::RemoveListener(this);
}

void HallStaffObserver::CheckStaffEnable() {
    // Runs through everybody hired after any level-up. Who has a figure keeps it, because the
    // factory hands back the one that it holds.
    for (const StaffUserDataArgs* const staff : StaffModel::GetAllPurchasedStaffUserData()) {
        GameFactoryManager::Find<StaffFactory>()->GetOrCreateStaff(staff->ID);
    }
}

void HallStaffObserver::UpdateSkillTime() {
    if (!UpdateSkillTimer) {
        return;
    }
    StaffUserData_Xiuligong& repairs = GameDataManager::Record<StaffUserData>().xiuligong;
    const std::int64_t before = repairs.LastRecoverTimestamp;
    UserDataRecoverPointByTimeExtendMethods::UpdateInfo(repairs);
    // The timestamp moves only when points have come back, so the ticks between write nothing.
    if (repairs.LastRecoverTimestamp != before) {
        repairs.SaveData(); // the next one is on its way, also while the game is closed
    }
}

// ---- somebody new

void HallStaffObserver::CheckFinds() {
    auto& flags = GameDataManager::Record<TempUserData>();
    for (const StaffCfg& staff : GameDataManager::StaffCfgs().DesList()) {
        const std::string flag = staff.id() + "unlock";
        if (flags.Get(flag) != "1" && ConditionHelper::IsMeetCondition(staff.finds())) {
            // Set before the look at hiring, so that somebody already hired is marked too and
            // isn't tested again with the next decoration.
            flags.Set(flag, "1");
            if (StaffModel::GetIfPurchased(staff.id())) {
                continue; // he was hired before anybody looked
            }
            MEventCentre::Broadcast(MEventType::OnStaffIsFinded, OnStaffIsFindedArgs{staff.id()});
            OnStaffFinded(staff);
        }
    }
}

void HallStaffObserver::OnStaffFinded(const StaffCfg& staff) {
    using ExtendMethods::ToLanguage;
    const UIManager* const screens = UIManager::Instance();
    // The notice needs the screens to be up; the event sent before it doesn't.
    if (screens != nullptr && screens->UINotification) {
        // `isOld` holds its own copy of the id, since it is asked after this call has returned.
        // Hiring him makes the notice old.
        screens->UINotification->Add({
            .id = "SFFF_" + staff.id(),
            .topic = ToLanguage("UINotify_FindNewStaff_Topic_Format1", ToLanguage(staff.nameid())),
            .content = ToLanguage("UINotify_FindNewStaff_Content"),
            .awardID = staff.id(),
            .awardCount = 1,
            .isOld = [id = staff.id()] { return StaffModel::GetIfPurchased(id); },
        });
    }
}

} // namespace cafe
