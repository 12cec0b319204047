/*
 * Declares the page of achievements and its row. The page supplies ids, and the row answers its
 * base class's questions about look and claim for one id.
 */
#pragma once

#include "guide/missions/GoalRow.h"
#include "ui/pages/BaseSubPage.h"

namespace cafe {

// All achievements.
class SubPage_Achievement final : public BaseSubPage {
    // Hands out the member itself, which OnPageSelected refills.
    const ScrollViewDatas& ProvideDatas() override { return achievementData_; }
    void OnPageSelected() override;

    ScrollViewDatas achievementData_;

    FIELDS(SubPage_Achievement, BaseSubPage)
};

class Achievement_Item final : public GoalRow {
public:
    void Shown() override;

private:
    std::optional<Look> GetLook(const std::string& id) const override;
    bool Claim(const std::string& id) const override;

    int noteSize_ = 16; // of the description, below the name
    Color noteColor_;

    FIELDS(Achievement_Item, GoalRow, noteSize_, noteColor_)
};

} // namespace cafe
