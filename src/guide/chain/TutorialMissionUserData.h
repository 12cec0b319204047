#pragma once

#include "startup/saves/BaseUserData.h"

class TutorialMissionCfg;

namespace cafe {

// Where the player stands in the chain of missions.
struct TutorialMissionUserData final : BaseUserData<TutorialMissionUserData> {
    static constexpr std::string_view GUID = "TutorialM";

    const TutorialMissionCfg* Mission() const; // null: the chain is finished
    bool HasMission() const { return Mission() != nullptr; }
    bool HasDone() const;
    static std::int64_t TargetOf(const TutorialMissionCfg& mission);

    // These two don't save the record, but leave a copy in the preferences.
    void SetCurrentMissionOrder(int order);
    void SetActionProgress(std::int64_t progress);
    // False when that was the last one.
    bool NextMission();
    void TellProgress() const;

    bool IsPlausible() const override { return CurrentMissionOrder >= 1 && ActionProgress >= 0; }
    void OnLoadFailAndNew() override;

    int CurrentMissionOrder = 1; // may lie behind the table's end: a later table goes on from there
    std::int64_t ActionProgress = 0;

    RECORD(TutorialMissionUserData, CurrentMissionOrder, ActionProgress)

private:
    static void SetMissionStart(int order);
    static void SetMissionComplete(int order);
};

} // namespace cafe
