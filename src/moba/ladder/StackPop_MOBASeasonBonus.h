#pragma once

#include "moba/ladder/MOBASeasonModel.h"
#include "ui/StackPopBase.h"
#include "ui/names/PopName.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// What a season brings, rank by rank.
class StackPop_MOBASeasonBonus : public StackPopBase {
public:
    void SetView(const std::vector<MOBASeasonBonusRectModel>& models);
    // The button calls `action` once. Without `isEnable` it is grey, and only shows `text`.
    void SetButton(std::string_view text, bool isEnable, Callback<> action);

    PopName ParentPop() const override { return PopName::Any; }
    void Created() override;

private:
    Ref<PreinstallButton> m_Button;
    Ref<engine::Node> m_ScrollContent;
    Callback<> onClick;
    std::vector<Ref<engine::Node>> m_ShowingRect;

    FIELDS(StackPop_MOBASeasonBonus, StackPopBase, m_Button, m_ScrollContent)
};

// The same for a season that is over, to be claimed.
class StackPop_MOBASeasonBonusClaim final : public StackPop_MOBASeasonBonus {
public:
    void SetView(std::vector<MOBASeasonBonusRectModel> models); // the last ranks first

    FIELDS(StackPop_MOBASeasonBonusClaim, StackPop_MOBASeasonBonus)
};

} // namespace cafe
