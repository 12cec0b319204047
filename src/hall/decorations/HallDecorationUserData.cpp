/*
 * Keeps the player's decorations and which one stands in each place, and takes a piece from the
 * shop to its place. AddDec appends a bought piece, marked kWaits if it takes time to arrive;
 * StartDeliveries turns that mark into an arrival time once the server's time is known, and
 * UseDecoration accepts a piece that has arrived. The map of places holds ids, and an id there
 * counts only while decorationsData has the piece too. FitToTables brings both in line with the
 * tables, and AfterLoaded merges double entries and takes up waiting deliveries.
 */
#include "hall/decorations/HallDecorationUserData.h"

#include "config/tables/HallDecoratCfgs.h"
#include "core/MEventCentre.h"
#include "core/TimerManager.h"
#include "core/events/HallEvents.h"
#include "core/kinds/HallDecorateTypeEnum.h"
#include "cvgame/GameSetting.pb.h"
#include "goods/HallDecExtends.h"
#include "goods/conditions/ConditionHelper.h"
#include "hall/decorations/HallDecController.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SaveRecord.h"

namespace cafe {

SAVE_RECORD(HallDecorationUserData);

namespace {

const HallDecorateCfg* ConfigOf(std::string_view id) {
    return GameDataManager::HallDecoratCfgs().FindConfig(id);
}

HallDecorationUserData& Record() {
    return GameDataManager::Record<HallDecorationUserData>();
}

} // namespace

void HallDecorationUserDataArgs_DeliverCD::SaveData() {
    Record().SaveData();
}

HallDecorateTypeEnum HallDecorationUserDataArgs::DecType() const {
    const HallDecorateCfg* const config = ConfigOf(ID);
    return config != nullptr ? HallDecExtends::DecType(*config) : HallDecorateTypeEnum::Null;
}

bool HallDecorationUserDataArgs::IsEquiping() const {
    return Record().IsUsed(ID);
}

// What a film has brought is here, whatever the time is.
int HallDecorationUserDataArgs::TimeRemain() const {
    // The mark has to be caught before the countdown, which would take -1 for a moment long past.
    // With kUnknownTime the piece counts as being delivered, so it can't be used yet.
    if (DeliverCD.CompleteTimestamp == HallDecorationUserDataArgs_DeliverCD::kWaits) {
        return kUnknownTime;
    }
    return DeliverCD.CompleteTimestamp != 0 ? UserDataCDExtendMethod::GetCDTimeRemain(&DeliverCD) : 0;
}

// ---- on sale

bool HallDecorationUserData::CheckFind(std::string_view id) {
    const HallDecorateCfg* const config = ConfigOf(id);
    return config != nullptr && ConditionHelper::IsMeetCondition(config->finds());
}

HallDecStateEnum HallDecorationUserData::CheckState(std::string_view goodsID) {
    if (ConfigOf(goodsID) == nullptr) {
        return HallDecStateEnum::Null;
    }
    const Args* const owned = Record().FindDec(goodsID);
    if (owned == nullptr) {
        return CheckFind(goodsID) ? HallDecStateEnum::NeedBuy : HallDecStateEnum::Unfind;
    }
    // This is asked before the delivery, so a piece that stands in its place is Using even if its
    // time hasn't run out.
    if (owned->IsEquiping()) {
        return HallDecStateEnum::Using;
    }
    return owned->IsDelivering() ? HallDecStateEnum::Deliver : HallDecStateEnum::HasBuy;
}

// ---- owned

const HallDecorationUserDataArgs* HallDecorationUserData::FindDec(std::string_view decID) const {
    const auto found = std::find_if(decorationsData.begin(), decorationsData.end(),
                                    [&](const Args& each) { return each.ID == decID; });
    return found == decorationsData.end() ? nullptr : &*found;
}

HallDecorationUserDataArgs* HallDecorationUserData::FindDec(std::string_view decID) {
    return const_cast<Args*>(std::as_const(*this).FindDec(decID));
}

bool HallDecorationUserData::Append(const std::string& decID, bool hasDeliverCD) {
    const HallDecorateCfg* const config = ConfigOf(decID);
    if (config == nullptr || HasDecoration(decID)) {
        return false;
    }
    // The list may move its entries to new memory here, so a pointer from FindDec doesn't outlive
    // an Append. Saving and broadcasting are left to the caller, which lets the defaults be added
    // quietly.
    Args& added = decorationsData.emplace_back();
    added.ID = decID;
    // Without a delivery both numbers stay 0, and TimeRemain takes that as arrived.
    if (hasDeliverCD && config->deliversecond() > 0) {
        added.DeliverCD.CDRecoverCycle = config->deliversecond();
        added.DeliverCD.CompleteTimestamp = HallDecorationUserDataArgs_DeliverCD::kWaits;
    }
    return true;
}

bool HallDecorationUserData::AddDec(const std::string& decID, bool hasDeliverCD) {
    if (!Append(decID, hasDeliverCD)) {
        return false;
    }
    // The piece is in the list and, if the time is known, has its arrival time before it is saved
    // and announced; listeners look it up by its ID. The save below is still needed when
    // StartDeliveries has nothing to send or doesn't know the time.
    StartDeliveries();
    SaveData(); // it is paid for
    MEventCentre::Broadcast(MEventType::OnAddDecoratSuc, OnAddDecoratSucArgs{decID});
    return true;
}

void HallDecorationUserData::StartDeliveries() {
    std::int64_t now = 0;
    const bool isTimeKnown = GameDataManager::GetServerTimeStamp(now);
    bool hasWaiting = false;
    for (Args& each : decorationsData) {
        if (each.DeliverCD.CompleteTimestamp == HallDecorationUserDataArgs_DeliverCD::kWaits) {
            hasWaiting = true;
            // A piece with a way of 600 seconds, sent when now is 1000, gets 1600. While the time
            // is unknown it keeps kWaits and so is found again by the next call.
            each.DeliverCD.CompleteTimestamp =
                isTimeKnown ? now + each.DeliverCD.CDRecoverCycle : each.DeliverCD.CompleteTimestamp;
        }
    }
    if (!hasWaiting) {
        return;
    }
    if (isTimeKnown) {
        SaveData();
    } else {
        // Nothing has changed that needs saving, so the timer just tries again. It looks the
        // record up anew when it runs instead of holding on to this one.
        TimerManager::Instance().AddTimer("StartDeliveries", 1,
                                          {&HallDecController::Instance(), [] { Record().StartDeliveries(); }});
    }
}

bool HallDecorationUserData::EndDelivery(std::string_view id) {
    Args* const owned = FindDec(id);
    if (owned != nullptr) {
        UserDataCDExtendMethod::SetClearnCD(&owned->DeliverCD);
    }
    // True says that the piece is owned, not that it was still on its way.
    return owned != nullptr;
}

// ---- used

bool HallDecorationUserData::UseDecoration(const std::string& id) {
    const HallDecorateCfg* const config = ConfigOf(id);
    if (config == nullptr) {
        return false;
    }
    const Args* const owned = FindDec(id);
    if (owned == nullptr) {
        LLog::e("", "尝试使用物品，但是尚未拥有该物品ID=" + id);
        return false;
    }
    // A piece that stands there already is refused as well, so OnUseDecoratSuc isn't sent for a
    // change that didn't happen.
    if (IsUsed(id) || owned->IsDelivering()) {
        return false;
    }
    // There is one id for a place: this pushes out the piece that stood there, which stays owned
    // in decorationsData.
    usingDecorations[config->dectype()] = id;
    MEventCentre::Broadcast(MEventType::OnUseDecoratSuc, OnUseDecoratSucArgs{id, HallDecExtends::DecType(*config)});
    return true;
}

bool HallDecorationUserData::IsUsed(std::string_view id) const {
    const HallDecorateCfg* const config = ConfigOf(id);
    if (config == nullptr || !HasDecoration(id)) {
        return false;
    }
    const auto used = usingDecorations.find(config->dectype());
    return used != usingDecorations.end() && used->second == id;
}

std::string HallDecorationUserData::GetUsedDecoration(HallDecorateTypeEnum decType) const {
    // The map's keys come from dectype() in the table, so the enum's names must be spelled exactly
    // like the table's.
    const auto used = usingDecorations.find(std::string(engine::EnumName(decType)));
    return used != usingDecorations.end() && HasDecoration(used->second) ? used->second : "";
}

// ---- loading

// A new café is furnished already.
void HallDecorationUserData::OnLoadFailAndNew() {
    for (const std::string& id : GameDataManager::GameSetting().defaultdecorationsids()) {
        // Append succeeds just for an id that has a row, so ConfigOf(id) can be followed here. If
        // two defaults share a place, the later one stands in it.
        if (Append(id, false)) {
            usingDecorations[ConfigOf(id)->dectype()] = id;
        }
    }
}

void HallDecorationUserData::FitToTables(TableFit& fit) {
    // This has to come first: CanStandIn follows the table row of an owned piece without asking
    // whether there is one.
    fit.SetAsideUnknown(&HallDecorationUserData::decorationsData, GameDataManager::HallDecoratCfgs());
    for (auto& [place, id] : usingDecorations) {
        if (!CanStandIn(id, place)) {
            fit.Change(id, StandIn(place), place);
        }
    }
    // StandIn gives an empty id when nothing fits. Such a place must be gone from the map before
    // the loop below, which fills only places without an entry.
    std::erase_if(usingDecorations, [](const auto& used) { return used.second.empty(); });

    // No café works with less than a new one has.
    for (const std::string& id : GameDataManager::GameSetting().defaultdecorationsids()) {
        const HallDecorateCfg* const config = ConfigOf(id);
        if (config != nullptr && !usingDecorations.contains(config->dectype())) {
            // The result doesn't matter: if the player owns the default already, Append adds
            // nothing and the piece is just put in its place.
            Append(id, false);
            usingDecorations[config->dectype()] = id;
            fit.Warn(Format("{} is now {}, as in a new café", config->dectype(), id));
        }
    }
}

bool HallDecorationUserData::CanStandIn(std::string_view id, std::string_view place) const {
    return HasDecoration(id) && ConfigOf(id)->dectype() == place;
}

// The latest piece for the place that has arrived; empty when there is none.
std::string HallDecorationUserData::StandIn(std::string_view place) const {
    // The list is in the order of coming, so the search runs from its end. With A, B and C for one
    // place and C still on its way, B is taken.
    const auto found = std::find_if(decorationsData.rbegin(), decorationsData.rend(), [&](const Args& each) {
        return CanStandIn(each.ID, place) && !each.IsDelivering();
    });
    return found != decorationsData.rend() ? found->ID : "";
}

// Each decoration counts once; of two entries the later one is right.
bool HallDecorationUserData::AfterLoaded() {
    std::vector<Args> once;
    for (Args& each : decorationsData) {
        const auto earlier =
            std::find_if(once.begin(), once.end(), [&](const Args& other) { return other.ID == each.ID; });
        // The later entry takes over the earlier one's position: A with 0, B, A with 1600 becomes
        // A with 1600, B. The order of the list stays that of the first arrivals.
        if (earlier == once.end()) {
            once.push_back(std::move(each));
        } else {
            *earlier = std::move(each);
        }
    }
    // The sizes must be compared before the list is replaced, as they are equal afterwards.
    const bool hadTwins = once.size() != decorationsData.size();
    decorationsData = std::move(once);
    if (hadTwins) {
        SaveData();
    }
    StartDeliveries();
    return true;
}

} // namespace cafe
