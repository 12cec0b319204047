#pragma once

#include "startup/saves/BaseUserData.h"

namespace cafe {

// An errand that somebody is away on.
struct ExpatriatesUserDataArgs {
    std::string ID;
    std::int64_t EndStamp = 0; // unix seconds

    RECORD(ExpatriatesUserDataArgs, ID, EndStamp)
};

// Errands: the one that runs, and all that were ever run.
struct ExpatriatesUserData final : BaseUserData<ExpatriatesUserData> {
    const std::vector<ExpatriatesUserDataArgs>& GetList() const { return Expatriates; }
    // Null when it isn't running, or no table has it. Good until the list changes; nothing is saved.
    ExpatriatesUserDataArgs* Find(std::string_view id, bool createNew = false);
    // Nobody is away for longer than his errand takes: when the clock was put back, its end moves closer.
    void SetEndsRight();
    // The first running one, when its time is over; else null. It is asked for each second.
    const ExpatriatesUserDataArgs* FindDue();
    // False before its time, and while the time isn't agreed on. The caller saves.
    bool CompleteMission(const std::string& id);
    bool IsCompeted(std::string_view id) const;

    void FitToTables(TableFit& fit) override;

    std::vector<ExpatriatesUserDataArgs> Expatriates;
    std::vector<std::string> CompleteExpatriates; // each once

    RECORD(ExpatriatesUserData, Expatriates, CompleteExpatriates)
};

} // namespace cafe
