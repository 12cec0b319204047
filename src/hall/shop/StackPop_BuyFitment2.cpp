/*
 * Extends the decoration pop with the materials a piece costs and a way to the floor it needs.
 * InitData fills the material list and then lets the base do the rest, which calls back into the
 * overrides for effects, requirement and buttons. A tap on an unmet floor requirement runs
 * LeadToFloor, which closes this pop and the menu, then leads to the floor or refuses with the
 * name of a match.
 */
#include "hall/shop/StackPop_BuyFitment2.h"

#include "api/Branches.h"
#include "api/Matches.h"
#include "config/LanguageManager.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "config/tables/GameSettings.h"
#include "config/tables/HallDecoratCfgs.h"
#include "core/kinds/ConditionTypeEnum.h"
#include "engine/templates/ComponentType.h"
#include "goods/GoodsFactory.h"
#include "goods/HallDecExtends.h"
#include "hall/decorations/AffectHelper.h"
#include "startup/GameDataManager.h"
#include "ui/PopManager.h"
#include "ui/UIManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(StackPop_BuyFitment2);

namespace {

bool AsksForFloor(const CfgCondition& condition) {
    return condition.type() == engine::EnumName(ConditionTypeEnum::unlcokCityFloorLevel);
}

} // namespace

void StackPop_BuyFitment2::InitData(std::string_view targetID, HallDecElement* clickFrom) {
    std::vector<DefaultGoods> materials;
    if (const HallDecorateCfg* const piece = GameDataManager::HallDecoratCfgs().FindConfig(targetID)) {
        for (const CfgAwards* const cost : HallDecExtends::GetNoHasGoodsGoldConsumes(*piece)) {
            materials.push_back(GoodsFactory::Convert(*cost));
        }
    }
    m_MaterialGo->SetActive(true);
    m_GoodsItem->SetGoods(materials);
    // Has to come last: for a known piece the base ends in UpdateButton, which decides whether the
    // material list stays visible.
    StackPop_BuyFitment::InitData(targetID, clickFrom);
}

// Materials that are paid would look like missing ones.
void StackPop_BuyFitment2::UpdateButton() {
    StackPop_BuyFitment::UpdateButton();
    m_MaterialGo->SetActive(_State == HallDecStateEnum::NeedBuy || _State == HallDecStateEnum::Unfind);
}

void StackPop_BuyFitment2::AddEffects(Lines& lines) const {
    // Unlike the base, this sets no limit of four lines and doesn't stop after the first effect
    // outside the VIP room.
    for (const CfgCondition& effect : _Config->affects()) {
        if (effect.type() != engine::EnumName(AffectTypeEnum::barCounterWorkInterval)) {
            lines.push_back({AffectHelper::ConvertToString(effect)});
        }
    }
}

void StackPop_BuyFitment2::AddRequirement(Lines& lines) {
    // Ownership isn't asked about here, so an owned piece keeps its requirement line, which the
    // base would leave out.
    UIDescriptionLinesInfo line = Requirement();
    if (line.textID.empty()) {
        return;
    }
    // Requirement words the same condition that NextCondition returns, so the button belongs to
    // the condition on show.
    if (line.displayStyle == UIDescriptionLineStyle::Style_NotMeetCondition && AsksForFloor(NextCondition())) {
        line.textID += "<sprite=Add_Button/>";
        line.onClick = {this, &StackPop_BuyFitment2::LeadToFloor};
    }
    lines.push_back(std::move(line));
}

void StackPop_BuyFitment2::LeadToFloor() {
    const CfgCondition& floor = NextCondition();
    // Both values are needed below, so a shorter condition ends here, before anything is closed.
    if (floor.value_size() < 2) {
        return;
    }
    Close();
    PopManager::Instance().Close(PopName::Pop_Menu);
    const std::string& matchID = GameDataManager::GameSetting().unlockbranchcondition();
    if (api::Matches::Get().HasHistory(matchID)) {
        api::Branches::Get().LeadToFloor(ExtendMethods::ToInt(floor.value(0)), ExtendMethods::ToInt(floor.value(1)));
        return;
    }
    const ESportsMatchCfg* const match = GameDataManager::ESportsMatchCfgs().FindConfig(matchID);
    // If the table has no such match, the text gets an empty name.
    UIManager::Refuse(ExtendMethods::ToLanguage("UI_ButtonUnlockBranchStore",
                                                match != nullptr ? ExtendMethods::ToLanguage(match->nameid()) : ""));
}

} // namespace cafe
