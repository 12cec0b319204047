/*
 * Counts towards each piece of news and shows it once its count is full. Init gives every table
 * entry a saved progress and an observer if it is still incomplete; a full count moves the id into
 * the saved Waiting list. A routine then takes ids from the front of that list whenever IsDue
 * finds the player free. As both progress and Waiting are saved, news that wasn't told yet
 * survives a restart.
 */
#include "guide/news/PopupEventObserver.h"

#include "api/Branches.h"
#include "api/Guide.h"
#include "api/VipRoom.h"
#include "characters/customers/CustomerController.h"
#include "config/tables/PopupEventCfgs.h"
#include "core/CoroutineManager.h"
#include "core/ExtendMethods.h"
#include "guide/news/PopupEventUserData.h"
#include "guide/tutorials/CGuideHelper.h"
#include "mainview/GameView_Main.h"
#include "startup/GameDataManager.h"
#include "startup/GameObserverManager.h"
#include "ui/GameViewManager.h"
#include "ui/TransitionTool.h"
#include "ui/UIManager.h"
#include "ui/names/GameViewName.h"

namespace cafe {

GAME_OBSERVER(PopupEventObserver, 13);

using PopupEventActionCondition = ThreeValueActionCondition<PopupEventCfg>;

// Counts for one piece of news, until it has happened.
class PopupEventObserver::MObsever final : public BaseActionConditionObsever {
public:
    MObsever(const PopupEventCfg& cfg, PopupEventObserver& owner) : condition_(cfg), owner_(owner) {}

    const std::string& ObserveID() const override { return condition_.cfg.id(); }

private:
    // Looked up anew for each use, since adding an entry to the record can move the others.
    PopupEventUserDataArgs* GetLocalData() const {
        return GameDataManager::Record<PopupEventUserData>().Find(ObserveID());
    }
    bool HasLocalData() const override { return GetLocalData() != nullptr; }
    const ActionCondition& GetConfig() const override { return condition_; }
    void AdProgress(std::int64_t ad) override { SetProgress(Sum(GetLocalData()->Current, ad)); }

    // Reports completion only on the step that reaches the target. With a Max of 3, a count of 2
    // is just saved, 3 is saved and calls OnComp, and a later 4 returns at the first test.
    void SetProgress(std::int64_t count) override {
        PopupEventUserDataArgs& progress = *GetLocalData();
        if (progress.IsComplete()) {
            return; // it happened while it was being armed, before it had a listener to give up
        }
        progress.Current = count;
        GameDataManager::Record<PopupEventUserData>().SaveData();
        if (progress.IsComplete()) {
            owner_.OnComp(*this);
        }
    }

    PopupEventActionCondition condition_;
    PopupEventObserver& owner_;
};

void PopupEventObserver::Init() {
    auto& record = GameDataManager::Record<PopupEventUserData>();
    for (const PopupEventCfg& cfg : GameDataManager::PopupEventCfgs().DesList()) {
        const PopupEventUserDataArgs* progress = record.Find(cfg.id());
        if (progress == nullptr) {
            // The target is copied from the table once, when the news first gets an entry.
            progress = &record.Add(cfg.id(), ExtendMethods::ToLong(cfg.value2()));
        }
        if (!progress->IsComplete()) {
            allEventsLisener_.emplace_back(std::make_unique<MObsever>(cfg, *this))->Init();
        }
    }
    // Takes up news that was already waiting in the save.
    RequestOpenPopup();
}

void PopupEventObserver::Clear() {
    CoroutineManager::Instance().RemoveCoroutine(RequestKey());
    // The member is emptied before the observers are stopped, so the loop runs over a list that
    // nothing else reaches.
    for (const auto& observer : std::exchange(allEventsLisener_, {})) {
        observer->DisInit();
    }
}

// The observer stays in allEventsLisener_ until Clear. Removing it here would destroy it while its
// own SetProgress is still running.
void PopupEventObserver::OnComp(BaseActionConditionObsever& obs) {
    obs.DisInit();
    auto& record = GameDataManager::Record<PopupEventUserData>();
    record.Waiting.push_back(obs.ObserveID());
    record.SaveData();
    RequestOpenPopup();
}

// ---- telling it

std::string PopupEventObserver::RequestKey() const {
    return Format("{}IRequestOpenPopup", Id());
}

void PopupEventObserver::RequestOpenPopup() {
    CoroutineManager::Instance().AddCoroutine(RequestKey(), IRequestOpenPopup());
}

engine::Routine PopupEventObserver::IRequestOpenPopup() {
    // The observer may be destroyed during the wait, so it is tested before IsDue, a member, is
    // called.
    const Ref<PopupEventObserver> self = this;
    while (!GameDataManager::Record<PopupEventUserData>().Waiting.empty()) {
        // Waits before every attempt, so two pieces of news are at least half a second apart, and
        // a busy player is asked about again after the same time.
        co_await Seconds(0.5F);
        if (!self) {
            co_return;
        }
        if (IsDue()) {
            auto& record = GameDataManager::Record<PopupEventUserData>();
            // Shown before it is erased, because front() refers to the element in the list. The
            // save comes last, so that a told piece doesn't return.
            UIManager::ShowPopupEvent(record.Waiting.front());
            record.Waiting.erase(record.Waiting.begin());
            record.SaveData();
        }
    }
}

bool PopupEventObserver::IsDue() const {
    const auto* const view = GameViewManager::Instance().GetActive<GameView_Main>(GameViewName::GameView_Main);
    // The null test must come first, as the later ones use the view.
    const bool isInHall = view != nullptr && view->IsOpen() && view->IsFristOpen() &&
                          !GameViewManager::IsOpen(GameViewName::GameView_Outside) &&
                          !api::VipRoom::Get().IsMiniGameRun() && !api::Branches::Get().IsOnShow();
    const bool isBusy = CGuideHelper::HasPop() || api::Guide::Get().IsGuiding() ||
                        CustomerController::Instance().IsScenePlaying() ||
                        TransitionTool::Instance()->IsCovering(); // what it leads to comes first
    return isInHall && !isBusy && api::Guide::Get().IsFirstGuideOver() &&
           !GameDataManager::Record<PopupEventUserData>().Waiting.empty();
}

} // namespace cafe
