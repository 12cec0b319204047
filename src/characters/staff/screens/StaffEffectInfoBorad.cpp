#include "characters/staff/screens/StaffEffectInfoBorad.h"

#include "characters/staff/StaffDataGroup.h"
#include "config/LanguageManager.h"
#include "config/tables/StaffCfgs.h"
#include "engine/templates/ComponentType.h"
#include "goods/AwardHelper.h"
#include "goods/GoodsID.h"
#include "goods/conditions/ConditionHelper.h"

namespace cafe {
namespace {

// A line has room for four values.
template <class List>
std::string StaffEffectLine(const std::string& description, const List& values) {
    using ExtendMethods::ToLanguage;
    const auto value = [&](int place) { return place < values.size() ? ToLanguage(values[place]) : ""; };
    return description.empty() ? "" : ToLanguage(description, value(0), value(1), value(2), value(3));
}

std::string StaffEffectText(const StaffCfg_StaffLV* level) {
    if (level == nullptr) {
        return ExtendMethods::ToLanguage("UI_Null");
    }
    return StaffEffectLine(level->skillvalue1_description(), level->skillvalue1()) + "\n" +
           StaffEffectLine(level->skillvalue2_description(), level->skillvalue2());
}

std::string StaffAwardText(const StaffCfg_StaffLV* level) {
    if (level == nullptr) {
        return "";
    }
    return AwardHelper::GetAwardsString({DefaultGoods(GoodsID::ID_VIP, level->levelupawardmembers())}, "\n", " +");
}

} // namespace

COMPONENT(StaffEffectInfoBorad);

void StaffEffectInfoBorad::SetID(std::string_view targetID) {
    const StaffDataGroup data(targetID);
    const bool isDouble = data.userData->IsPurchased && data.configNextLv != nullptr;
    DiffStyle_->Display(isDouble ? StaffEffectInfoBoradUIStyle::Double : StaffEffectInfoBoradUIStyle::Single);
    if (isDouble) {
        CurAffect_->SetText(StaffEffectText(data.configLv));
        CurAward_->SetText(StaffAwardText(data.configLv));
        NextAffect_->SetText(StaffEffectText(data.configNextLv));
        NextAward_->SetText(StaffAwardText(data.configNextLv));
    } else {
        SingleEffects_->SetText(std::vector{StaffAwardText(data.configLv), StaffEffectText(data.configLv)});
    }

    m_DesLine->GetNode().SetActive(data.configNextLv != nullptr);
    if (data.configNextLv != nullptr) {
        const UIDescriptionLinesInfo line = ConditionHelper::ToLine(data.GetLevelUpCondition());
        m_DesLine->SetText(line.textID, line.displayStyle);
    }
}

} // namespace cafe
