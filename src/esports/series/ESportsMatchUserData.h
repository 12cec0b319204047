#pragma once

#include "startup/saves/BaseUserData.h"
#include "startup/saves/UserDataCD.h"

#include <map>

class ESportsMatchCfg;

namespace cafe {

// The break between two steps.
struct ESportsMatchCD final : IUserDataCD {
    std::int64_t completeTimestamp = 0;
    std::int64_t cdRecoverCycle = 0;

    std::int64_t GetCompleteTimestamp() const override { return completeTimestamp; }
    void SetCompleteTimestamp(std::int64_t value) override { completeTimestamp = value; }
    std::int64_t GetCDRecoverCycle() const override { return cdRecoverCycle; }
    void SetCDRecoverCycle(std::int64_t value) override { cdRecoverCycle = value; }
    void SaveData() override;

    RECORD(ESportsMatchCD, completeTimestamp, cdRecoverCycle)
};

// A series that was won to its end.
struct ESportsMatchUserDataHistoryArgs {
    std::string ID;
    int CompleteTimes = 0;
    std::int64_t FirstCompleteTime = 0; // unix seconds; 0 while nobody knew the time

    void AddCompleteTimes();
    void RecordTimeIfNeed();

    RECORD(ESportsMatchUserDataHistoryArgs, ID, CompleteTimes, FirstCompleteTime)
};

// The team's way through a series, and all series it has won.
struct ESportsMatchUserData final : BaseUserData<ESportsMatchUserData> {
    static constexpr std::int64_t kBreak = 600; // seconds between two steps

    // ---- the series that runs
    const std::string& GetExcutingMatcheID() const { return _ExcutingMatcheID; } // empty: none
    bool IsMatching() const { return !_ExcutingMatcheID.empty(); }
    // The step that comes next, from 1; 0 without a series.
    int GetOrderTimes();
    void SetOrderTimes(int times);
    int GetWinMaxIndex() const { return WinMaxIndex; }

    void SetEnroll(std::string_view newMatch, int step = 1);
    void SetCompleteStep();     // a step was won
    void SetCompleteAllMatch(); // and that was the last
    void ResetMatch();          // a lost match ends the series
    // A table that has become shorter since: the series is at its last step, or over when it was won before.
    void CheckOutIndex();

    // ---- those that were won
    const ESportsMatchUserDataHistoryArgs* FindHistory(std::string_view matchID); // null before it was won
    bool MatchIsWin(std::string_view matchID) { return FindHistory(matchID) != nullptr; }
    std::string GetMaxMatchID(); // the greatest; empty before the first

    void FitToTables(TableFit& fit) override;

    std::string _ExcutingMatcheID;
    int _OrderTimes = 0;
    ESportsMatchCD _NextMatchCD;
    int WinMaxIndex = 0; // the furthest step won since a series was last completed
    std::map<std::string, ESportsMatchUserDataHistoryArgs, std::less<>> _MatchHistoryDic;
    std::int64_t practiceFeeOwed = 0; // coins, while a practice match has brought nothing yet

    // ---- the practice match being played; begins anew with each start of the game
    bool isPractice = false;
    std::string _PracticeMatcheID;
    int _PracticeOrderTimes = 0;

    RECORD(ESportsMatchUserData, _ExcutingMatcheID, _OrderTimes, _NextMatchCD, WinMaxIndex, _MatchHistoryDic,
           practiceFeeOwed)

private:
    const ESportsMatchCfg* Running() const;
};

// A series with its record, as match screens pass it on.
struct ESportsMatchDataGroup {
    ESportsMatchDataGroup() = default;
    explicit ESportsMatchDataGroup(std::string_view id);

    bool IsEnable() const { return config != nullptr; }

    std::string readID;
    const ESportsMatchCfg* config = nullptr; // null: no table has it
    ESportsMatchUserData* userData = nullptr;
};

} // namespace cafe
