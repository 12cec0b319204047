/*
 * Declares the page of daily missions and its rows. The crown row is a fixed part of the page and
 * the others come from the scroll view, but both kinds share one way of drawing and claiming.
 */
#pragma once

#include "guide/missions/GoalRow.h"
#include "ui/pages/BaseSubPage.h"

namespace cafe {

struct OnDailyMissionResetArgs;

// Today's missions. The one that counts the others has its own place above the list.
class SubPage_Mission final : public BaseSubPage {
public:
    void Shown() override;
    void Hidden() override;

private:
    const ScrollViewDatas& ProvideDatas() override { return localMissionDatas_; }
    void OnPageSelected() override;
    void OnNewDay(const OnDailyMissionResetArgs& args);

    // Not fed by the scroll view: the page switches it on or off and updates it itself.
    Ref<GoalRow> _MissionItemCompleteAll;
    ScrollViewDatas localMissionDatas_;

    FIELDS(SubPage_Mission, BaseSubPage, _MissionItemCompleteAll)
};

class Mission_Item_Simple : public GoalRow {
public:
    void Shown() override;

private:
    std::optional<Look> GetLook(const std::string& id) const override;
    bool Claim(const std::string& id) const override;

    FIELDS(Mission_Item_Simple, GoalRow)
};

// Inherits all its behaviour; what is special about the crown is decided by id in GetLook.
class Mission_Item_CompleteAll final : public Mission_Item_Simple {
    FIELDS(Mission_Item_CompleteAll, Mission_Item_Simple)
};

} // namespace cafe
