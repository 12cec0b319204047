/*
 * Keeps the team's saved progress: the running series, its coming step, the break and the history
 * of wins. SetEnroll starts a series, SetCompleteStep moves it on, and SetCompleteAllMatch or
 * ResetMatch ends it; each of these saves. Steps are clamped against the table through Running,
 * which finds nothing when no series runs or the table lacks it. FitToTables brings a record back
 * in line with the tables.
 */
#include "esports/series/ESportsMatchUserData.h"

#include "config/tables/ESportsMatchCfgs.h"
#include "core/DeviceClock.h"
#include "core/KeyValueTools.h"
#include "core/MEventCentre.h"
#include "esports/series/ESportsMatchSteps.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SaveRecord.h"

#include <limits>

namespace cafe {

SAVE_RECORD(ESportsMatchUserData);

void ESportsMatchCD::SaveData() {
    GameDataManager::Record<ESportsMatchUserData>().SaveData();
}

void ESportsMatchUserDataHistoryArgs::RecordTimeIfNeed() {
    // The first known time stays for good. Without a server time the field remains 0, and the next
    // completion tries again.
    if (std::int64_t now = 0; FirstCompleteTime == 0 && GameDataManager::GetServerTimeStamp(now)) {
        FirstCompleteTime = now;
    }
}

void ESportsMatchUserDataHistoryArgs::AddCompleteTimes() {
    RecordTimeIfNeed();
    ++CompleteTimes;
}

// ---- the series that runs

const ESportsMatchCfg* ESportsMatchUserData::Running() const {
    return IsMatching() ? GameDataManager::ESportsMatchCfgs().FindConfig(_ExcutingMatcheID) : nullptr;
}

int ESportsMatchUserData::GetOrderTimes() {
    if (const ESportsMatchCfg* const series = Running()) {
        // The clamped step is written back to the record, but not saved here.
        _OrderTimes = ESportsMatchSteps::Clamp(*series, _OrderTimes);
    }
    return _OrderTimes;
}

void ESportsMatchUserData::SetOrderTimes(int times) {
    const ESportsMatchCfg* const series = Running();
    _OrderTimes = series != nullptr ? ESportsMatchSteps::Clamp(*series, times) : times;
}

void ESportsMatchUserData::SetEnroll(std::string_view newMatch, int step) {
    // Goes first, since SetOrderTimes finds the series by this id to clamp the step.
    _ExcutingMatcheID = newMatch;
    SetOrderTimes(step);
    SaveData();
}

void ESportsMatchUserData::SetCompleteStep() {
    // Takes the step just won, so it must come before the next line moves on.
    WinMaxIndex = std::max(WinMaxIndex, _OrderTimes);
    // After the last step the clamp holds it in place: 5 of 5 asks for 6 and gets 5. Only
    // SetCompleteAllMatch then ends the series.
    SetOrderTimes(_OrderTimes + 1);
    // It was paid for, so it counts, even when the time was lost since the match began.
    if (std::int64_t now = 0; GameDataManager::GetServerTimeStamp(now)) {
        // The time itself is not used here; a break simply starts only when the server time is
        // known.
        UserDataCDExtendMethod::SetIntoCD(&_NextMatchCD, kBreak);
    }
    SaveData();
}

void ESportsMatchUserData::SetCompleteAllMatch() {
    // Called for its side effect: it brings a record from the preferences into the map. Without it
    // the next line would add a blank one, and the count of earlier wins would start again from 0.
    FindHistory(_ExcutingMatcheID);
    ESportsMatchUserDataHistoryArgs& history = _MatchHistoryDic[_ExcutingMatcheID];
    history.ID = _ExcutingMatcheID;
    history.AddCompleteTimes();
    // Cleared only now, because the id served as key and as the history's ID above.
    _ExcutingMatcheID.clear();
    _OrderTimes = 0;
    WinMaxIndex = 0;
    SaveData();
}

void ESportsMatchUserData::ResetMatch() {
    // WinMaxIndex stays, unlike after a completed series. The save comes before the broadcast, so
    // listeners already find no series running.
    _ExcutingMatcheID.clear();
    _OrderTimes = 0;
    SaveData();
    MEventCentre::Broadcast(MEventType::OnESportsMatchComplete1);
}

void ESportsMatchUserData::CheckOutIndex() {
    const ESportsMatchCfg* const series = Running();
    if (series == nullptr || _OrderTimes <= ESportsMatchSteps::MatchesCount(*series)) {
        return;
    }
    if (FindHistory(_ExcutingMatcheID) != nullptr) {
        SetCompleteAllMatch();
    } else {
        _OrderTimes = ESportsMatchSteps::MatchesCount(*series);
        SaveData();
    }
}

// ---- those that were won

const ESportsMatchUserDataHistoryArgs* ESportsMatchUserData::FindHistory(std::string_view matchID) {
    if (const auto found = _MatchHistoryDic.find(matchID); found != _MatchHistoryDic.end()) {
        return &found->second;
    }
    // Older games kept each of them among the preferences.
    const auto old = KeyValueTools::GetString<ESportsMatchUserDataHistoryArgs>(matchID);
    // A record found there joins the map, so later calls need no second read; it reaches the save
    // with the next SaveData. The pointer stays valid while the entry exists, as std::map does not
    // move its elements.
    return old ? &_MatchHistoryDic.emplace(matchID, *old).first->second : nullptr;
}

std::string ESportsMatchUserData::GetMaxMatchID() {
    for (const ESportsMatchCfg& series : GameDataManager::ESportsMatchCfgs().DesList()) {
        // Brings in records still among the preferences, so that the map is complete before its
        // last key, the greatest in text order, is taken.
        FindHistory(series.id());
    }
    return _MatchHistoryDic.empty() ? "" : _MatchHistoryDic.rbegin()->first;
}

// ---- reading

void ESportsMatchUserData::FitToTables(TableFit& fit) {
    fit.SetAsideUnknown(&ESportsMatchUserData::_MatchHistoryDic, GameDataManager::ESportsMatchCfgs());
    for (auto& [id, history] : _MatchHistoryDic) {
        if (history.FirstCompleteTime < 0 || !DeviceClock::IsBelievable(history.FirstCompleteTime)) {
            // 0 counts as unknown, so RecordTimeIfNeed can fill in a new time at the next
            // completion.
            fit.Change(history.FirstCompleteTime, 0, "the day of " + id); // no calendar may have it
        }
    }
    if (IsMatching() && Running() == nullptr) {
        fit.Change(_ExcutingMatcheID, "", "the running series");
        _OrderTimes = 0;
    }
    // The lower bound depends on the check above having dropped an unknown series. There is no
    // real upper bound, so that a step past the end reaches CheckOutIndex unchanged.
    fit.Clamp(_OrderTimes, IsMatching() ? 1 : 0, std::numeric_limits<int>::max(), "the step of the series");
    fit.Clamp(practiceFeeOwed, 0, std::numeric_limits<std::int64_t>::max(), "the fee for practice");
    fit.Clamp(WinMaxIndex, 0, std::numeric_limits<int>::max(), "the furthest step won");
    CheckOutIndex();
}

ESportsMatchDataGroup::ESportsMatchDataGroup(std::string_view id)
    : readID(id), config(GameDataManager::ESportsMatchCfgs().FindConfig(id)),
      userData(&GameDataManager::Record<ESportsMatchUserData>()) {}

} // namespace cafe
