#pragma once

#include "startup/saves/BaseUserData.h"

namespace cafe {

struct PopupEventUserDataArgs {
    std::string ID;
    std::int64_t Current = 0;
    std::int64_t Max = 0; // as the table had it when the counting began

    bool IsComplete() const { return Current >= Max; }

    RECORD(PopupEventUserDataArgs, ID, Current, Max)
};

// How near each piece of news has come.
struct PopupEventUserData final : BaseUserData<PopupEventUserData> {
    using Args = PopupEventUserDataArgs;

    Args* Find(std::string_view id); // null: there is none yet. A new entry may move it
    Args& Add(std::string_view id, std::int64_t max);

    void FitToTables(TableFit& fit) override;

    std::vector<Args> Progress;
    std::vector<std::string> Waiting; // has happened, and isn't told yet; the oldest first

    RECORD(PopupEventUserData, Progress, Waiting)
};

} // namespace cafe
