/*
 * Decides at every tick of a repeating task whether somebody with an errand comes in. With an
 * errand on record, Persecond only waits for it to fall due and brings its runner back. With none,
 * createFlag_ is raised by the tick itself or by a timer, and spent once the main view is open.
 * The factory's count is checked before each arrival, to keep it to one runner at a time.
 */
#include "characters/errands/ExpatriateObserver.h"

#include "characters/errands/ExpatriateController.h"
#include "characters/errands/ExpatriatesFactory.h"
#include "characters/errands/ExpatriatesUserData.h"
#include "core/MEventCentre.h"
#include "core/TimerManager.h"
#include "core/events/GoalEvents.h"
#include "platform/EventCenter.h"
#include "platform/TimeMgr.h"
#include "startup/GameDataManager.h"
#include "startup/GameObserverManager.h"
#include "ui/GameViewManager.h"
#include "ui/names/GameViewName.h"

namespace cafe {

GAME_OBSERVER(ExpatriateObserver, 11);

namespace {

ExpatriatesFactory& Runners() {
    return *GameFactoryManager::Find<ExpatriatesFactory>();
}

bool IsErrandRunning() {
    return !GameDataManager::Record<ExpatriatesUserData>().GetList().empty();
}

} // namespace

ExpatriateObserver::ExpatriateObserver() {
    MEventCentre::AddListener<OnExpatriatesCompleteArgs>(this, MEventType::OnExpatriatesComplete,
                                                         {this, [this](const auto&) { OnExpatriatesComplete(); }});
    TimeMgr::Instance().AddTask(1, true, {this, &ExpatriateObserver::Persecond});
    EventCenter::AddEvent(this, "GameViewMainOpen", {this, [this](const std::any&) { FirstCheck(); }});
}

void ExpatriateObserver::Clear() {
    EventCenter::RemoveEvent(this);
    MEventCentre::RemoveListener(this);
    TimeMgr::Instance().RemoveTask({this, &ExpatriateObserver::Persecond});
    // The key has to match the one in CreateAfter, or a pending timer would outlast the observer's
    // other callbacks.
    TimerManager::Instance().Destroy(HashKey::Create(this, "Create"));
}

// ---- the latest times at which the next one comes

void ExpatriateObserver::FirstCheck() {
    // While an errand runs, its due time brings somebody, not this timer.
    if (!IsErrandRunning()) {
        CreateAfter(30);
    }
}

// The award may have been taken from the list of errands while he is still in the hall.
void ExpatriateObserver::OnExpatriatesComplete() {
    if (ExpatriatesNode* const runner = Runners().First()) {
        runner->SetBehaviourTransition_Bool(ExpatriatesBehaviorCondition::Exit);
    }
    CreateAfter(180);
}

void ExpatriateObserver::SetCancel() {
    CreateAfter(300);
}

// The three delays share one key and only raise the flag; Persecond still decides whether anybody
// comes.
void ExpatriateObserver::CreateAfter(double seconds) {
    TimerManager::Instance().AddTimer(HashKey::Create(this, "Create"), seconds,
                                      {this, &ExpatriateObserver::SetCreateExpatriateSoon});
}

// ---- who comes

// A running errand is asked about first: the flag may be set meanwhile, and must not keep its runner from coming back.
void ExpatriateObserver::Persecond() {
    if (IsErrandRunning()) {
        CheckExpatriateTimeOk();
    } else if (!createFlag_) {
        // Raised in one tick and acted on in a later one: if an errand's conditions are met now,
        // he comes at the next tick that finds the main view open.
        createFlag_ = Runners().SpawnCusAmount() < 1 && !ExpatriateController::GetAllMeetConditionExpatriate().empty();
    } else if (GameViewManager::IsOpen(GameViewName::GameView_Main)) {
        // Spent even when somebody is there already or no errand fits; a later tick can raise it
        // again.
        createFlag_ = false;
        if (Runners().SpawnCusAmount() < 1) {
            ExpatriateController::CreateExpatriateNode();
        }
    }
}

void ExpatriateObserver::CheckExpatriateTimeOk() {
    const ExpatriatesUserDataArgs* const due = GameDataManager::Record<ExpatriatesUserData>().FindDue();
    if (due != nullptr && Runners().SpawnCusAmount() < 1 && GameViewManager::IsOpen(GameViewName::GameView_Main)) {
        // Takes the id of the errand that is due, not a random one. Expatriates_Born then finds it
        // due and opens Pop_ExpatriatesGet.
        Runners().SpawnExpatriates(due->ID);
    }
}

} // namespace cafe
