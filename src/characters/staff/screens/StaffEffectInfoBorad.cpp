/*
 * Fills the panel of a staff member's skills and level awards, from one StaffDataGroup looked up
 * on each SetID. A hired member with a level still above him gets two columns, each compared with
 * the other so that what differs is bold. For the rest there is one list, awards first and skill
 * lines after. Below stands the condition for the next level, hidden where there is no next level.
 */
#include "characters/staff/screens/StaffEffectInfoBorad.h"

#include "characters/staff/StaffDataGroup.h"
#include "config/LanguageManager.h"
#include "config/tables/StaffCfgs.h"
#include "engine/templates/ComponentType.h"
#include "goods/AwardHelper.h"
#include "goods/GoodsID.h"
#include "goods/conditions/ConditionHelper.h"

#include <boost/algorithm/string/join.hpp>

namespace cafe {
namespace {

// A line has room for four values.
template <class List>
std::string StaffEffectLine(const std::string& description, const List& values) {
    using ExtendMethods::ToLanguage;
    // Places beyond the list give an empty text, so a description may name more places than the
    // level fills: with two values, value(2) and value(3) are "".
    const auto value = [&](int place) { return place < values.size() ? ToLanguage(values[place]) : ""; };
    return description.empty() ? "" : ToLanguage(description, value(0), value(1), value(2), value(3));
}

std::vector<std::string> StaffEffects(const StaffCfg_StaffLV* level) {
    // A missing level gives one line where a real one gives two, so callers can't count on a
    // second line.
    if (level == nullptr) {
        return {ExtendMethods::ToLanguage("UI_Null")};
    }
    return {StaffEffectLine(level->skillvalue1_description(), level->skillvalue1()),
            StaffEffectLine(level->skillvalue2_description(), level->skillvalue2())};
}

// What is another on the other level stands out.
std::string StaffEffectText(const StaffCfg_StaffLV* level, const StaffCfg_StaffLV* other) {
    std::vector<std::string> lines = StaffEffects(level);
    const std::vector<std::string> others = StaffEffects(other);
    // Only lines that both levels have are compared. Against a missing level that is the first
    // alone, and the second stays plain.
    for (std::size_t i = 0; i < std::min(lines.size(), others.size()); ++i) {
        if (lines[i] != others[i]) {
            lines[i] = Format("<b>{}</b>", lines[i]);
        }
    }
    return boost::join(lines, "\n");
}

std::vector<DefaultGoods> StaffAwards(const StaffCfg_StaffLV* level) {
    return level == nullptr ? std::vector<DefaultGoods>{}
                            : std::vector{DefaultGoods(GoodsID::ID_VIP, level->levelupawardmembers())};
}

std::string StaffAwardText(const StaffCfg_StaffLV* level) {
    return AwardHelper::GetAwardsString(StaffAwards(level), "\n", " +");
}

} // namespace

COMPONENT(StaffEffectInfoBorad);

void StaffEffectInfoBorad::SetID(std::string_view targetID) {
    const StaffDataGroup data(targetID);
    // IsPurchased is read with no check on userData, so the id must belong to somebody who has
    // user data.
    const bool isDouble = data.userData->IsPurchased && data.configNextLv != nullptr;
    DiffStyle_->Display(isDouble ? StaffEffectInfoBoradUIStyle::Double : StaffEffectInfoBoradUIStyle::Single);
    if (isDouble) {
        CurAffect_->SetText(StaffEffectText(data.configLv, data.configNextLv));
        CurAward_->SetText(StaffAwardText(data.configLv));
        NextAffect_->SetText(StaffEffectText(data.configNextLv, data.configLv));
        NextAward_->SetText(StaffAwardText(data.configNextLv));
    } else {
        std::vector<std::string> lines = AwardHelper::ConvertToPictureText(StaffAwards(data.configLv));
        std::ranges::copy(StaffEffects(data.configLv), std::back_inserter(lines));
        SingleEffects_->SetText(lines);
    }

    m_DesLine->GetNode().SetActive(data.configNextLv != nullptr);
    // The level-up condition is asked for only when there is a next level; at the top the line is
    // just hidden.
    if (data.configNextLv != nullptr) {
        const UIDescriptionLinesInfo line = ConditionHelper::ToLine(data.GetLevelUpCondition());
        m_DesLine->SetText(line.textID, line.displayStyle);
    }
}

} // namespace cafe
