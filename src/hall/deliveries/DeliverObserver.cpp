/*
 * Follows the decorations that are on their way and announces their arrival. The constructor picks
 * up what the saved record holds, and OnAddDecoratSuc adds what is bought later; both start a
 * repeating timer. TraceDeliever then updates the followed pieces, tells the rows, and notes the
 * one that arrives next, until a tick finds them all complete. An arrival goes out as
 * OnDeliverComplete, which this observer itself turns into a notification.
 */
#include "hall/deliveries/DeliverObserver.h"

#include "config/LanguageManager.h"
#include "config/tables/HallDecoratCfgs.h"
#include "core/ExtendMethods.h"
#include "core/MEventCentre.h"
#include "core/TimerManager.h"
#include "core/events/HallEvents.h"
#include "goods/HallDecExtends.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "startup/GameDataManager.h"
#include "startup/GameObserverManager.h"
#include "ui/UIManager.h"
#include "ui/widgets/UINotification.h"

namespace cafe {

GAME_OBSERVER(DeliverObserver, 5);

using ExtendMethods::ToLanguage;

namespace {

// That is 50 ticks a second while TimeRemain counts whole seconds, so listeners get the same value
// many times over.
constexpr double kTickSeconds = 0.02; // one fixed step
constexpr std::string_view kTickTimer = "TraceDeliver";

const std::vector<HallDecorationUserDataArgs>& OwnedPieces() {
    return GameDataManager::Record<HallDecorationUserData>().GetList_Purchased();
}

// What has arrived stays, also when the clock is put back or taken away later. True when that is news.
bool KeepArrived(const HallDecorationUserDataArgs& piece) {
    // A timestamp of 0 means there is nothing to end. One that still waits has -1, but it counts
    // as being delivered, so it isn't taken for an arrival.
    const bool isNews = piece.DeliverCD.CompleteTimestamp != 0 && !piece.IsDelivering();
    if (isNews) {
        GameDataManager::Record<HallDecorationUserData>().EndDelivery(piece.ID);
    }
    return isNews;
}

} // namespace

// ---- one

DeliverObserveInfo::DeliverObserveInfo(std::string id) : ID(std::move(id)) {
    const auto& owned = OwnedPieces();
    if (const auto found = std::ranges::find(owned, ID, &HallDecorationUserDataArgs::ID); found != owned.end()) {
        // An index is kept because a pointer into the list would dangle once a new piece makes it
        // grow. It relies on owned pieces keeping their positions.
        entry_ = static_cast<std::size_t>(found - owned.begin());
    }
}

void DeliverObserveInfo::UpdateRemain() {
    if (_IsComplete) {
        return;
    }
    if (entry_) {
        const HallDecorationUserDataArgs& piece = OwnedPieces().at(*entry_);
        _TimeRemain = piece.TimeRemain();
        KeepArrived(piece);
    }
    if (_TimeRemain < 1) {
        // This is set before the broadcast, so a listener that asks for GetNotComplete doesn't get
        // this piece any more, and a later tick doesn't announce it again.
        _IsComplete = true;
        MEventCentre::Broadcast(MEventType::OnDeliverComplete, OnDeliverCompleteArgs{ID});
    }
}

// ---- all

DeliverObserver::DeliverObserver() {
    CheckFromUserDataDelivers();
    MEventCentre::AddListener<OnAddDecoratSucArgs>(this, MEventType::OnAddDecoratSuc,
                                                   {this, &DeliverObserver::OnAddDecoratSuc});
    MEventCentre::AddListener<OnDeliverCompleteArgs>(this, MEventType::OnDeliverComplete,
                                                     {this, &DeliverObserver::OnDeliverComplete});
}

void DeliverObserver::Clear() {
    _ObserveInfosDic.clear();
    _ObserverClosestInfo = nullptr;
    onUpdateDeliverInfo.Clear();
    onUpdateClosestDeliverInfo.Clear();
    MEventCentre::RemoveListener(this);
}

void DeliverObserver::CheckFromUserDataDelivers() {
    // KeepArrived changes an entry but not the list's length. A listener of the broadcast mustn't
    // add a decoration while this loop runs, as that could move the entries under it.
    for (const HallDecorationUserDataArgs& piece : OwnedPieces()) {
        if (KeepArrived(piece)) { // while the game was closed
            MEventCentre::Broadcast(MEventType::OnDeliverComplete, OnDeliverCompleteArgs{piece.ID});
        } else if (piece.IsDelivering()) {
            _ObserveInfosDic.push_back(std::make_shared<DeliverObserveInfo>(piece.ID));
        }
    }
    if (!_ObserveInfosDic.empty()) {
        StartTraceDeliver();
    }
}

// Also one that needs no delivery: it arrives with the next tick.
void DeliverObserver::OnAddDecoratSuc(const OnAddDecoratSucArgs& args) {
    // An older entry for the same ID is dropped, so a piece isn't followed twice.
    std::erase_if(_ObserveInfosDic, [&](const Info& each) { return each->ID == args.ID; });
    _ObserveInfosDic.push_back(std::make_shared<DeliverObserveInfo>(args.ID));
    StartTraceDeliver();
}

void DeliverObserver::StartTraceDeliver() {
    TimerManager::Instance().AddTimerRepeat(HashKey::Create(this, kTickTimer), kTickSeconds,
                                            {this, &DeliverObserver::TraceDeliever});
}

void DeliverObserver::FinishTraceDeliver() {
    // The key must be built just as in StartTraceDeliver, or the timer isn't found.
    TimerManager::Instance().BreakTimer(HashKey::Create(this, kTickTimer));
}

void DeliverObserver::TraceDeliever() {
    // This looks at the state the last tick left, so the timer ends one tick after the last
    // arrival, when rows have already been told of it. With an empty list it is true as well.
    if (std::ranges::all_of(_ObserveInfosDic, &DeliverObserveInfo::_IsComplete)) {
        FinishTraceDeliver();
        return;
    }
    // Listeners called in the loop may add pieces or remove finished ones through GetNotComplete.
    // The loop therefore runs over a copy, whose shared pointers keep the entries alive.
    ticking_ = _ObserveInfosDic;
    Info closest;
    for (const Info& info : ticking_) {
        info->UpdateRemain();
        onUpdateDeliverInfo(info->ID);
        // Of 40, 12 and 0 seconds the 12 wins, as 0 has arrived. On a tie the earlier one stays,
        // and with nothing on its way closest is null.
        if (info->_TimeRemain >= 1 && (!closest || info->_TimeRemain < closest->_TimeRemain)) {
            closest = info;
        }
    }
    _ObserverClosestInfo = std::move(closest);
    onUpdateClosestDeliverInfo();
}

void DeliverObserver::OnDeliverComplete(const OnDeliverCompleteArgs& args) {
    const HallDecorateCfg* const piece = GameDataManager::HallDecoratCfgs().FindConfig(args.ID);
    const UIManager* const root = UIManager::Instance();
    // Pieces without a way also complete through the tick, but they were there at once and get no
    // notification.
    if (piece == nullptr || piece->deliversecond() < 1 || root == nullptr || !root->UINotification) {
        return;
    }
    root->UINotification->Add(
        {.id = "DELR" + args.ID,
         .topic = ToLanguage("UINotify_DeliverComp_Topic_Format1", HallDecExtends::NameWithDesk(*piece)),
         .content = ToLanguage("UINotify_DeliverComp_Content"),
         .awardID = args.ID,
         .awardCount = 1,
         .isOld = [id = args.ID] { return GameDataManager::Record<HallDecorationUserData>().IsUsed(id); }});
}

std::vector<DeliverObserver::Info> DeliverObserver::GetNotComplete() {
    // Finished entries leave the followed list itself here, not just the result.
    std::erase_if(_ObserveInfosDic, [](const Info& each) { return each->_IsComplete; });
    return _ObserveInfosDic;
}

bool DeliverObserver::TryGetDeliverTimeRemain(std::string_view id, int& timeRemain) {
    const HallDecorationUserDataArgs* const owned = GameDataManager::Record<HallDecorationUserData>().FindDec(id);
    // An owned piece that has arrived gives true with no time left; one that isn't owned gives
    // false and 0. While the time is unknown a waiting piece gives kUnknownTime, which isn't a
    // number to show.
    timeRemain = owned != nullptr ? owned->TimeRemain() : 0;
    return owned != nullptr;
}

} // namespace cafe
