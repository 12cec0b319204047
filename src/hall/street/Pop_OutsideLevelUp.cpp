#include "hall/street/Pop_OutsideLevelUp.h"

#include "config/LanguageManager.h"
#include "config/tables/HallOutsideCfgs.h"
#include "engine/templates/ComponentType.h"
#include "hall/street/HallOutSideUserData.h"
#include "hall/street/OutsideLevelupPurchaseOperation.h"
#include "startup/GameFactoryManager.h"

namespace cafe {

COMPONENT(OutsideLevelUp_Illusion);
COMPONENT(OutsideLevelUp_ButtonZone);
COMPONENT(Pop_OutsideLevelUp);

namespace {

std::vector<std::string> EffectLinesOf(const HallOutsideCfg* level) {
    if (level == nullptr) {
        return {};
    }
    return {level->descriptioncurrent().begin(), level->descriptioncurrent().end()};
}

} // namespace

void Pop_OutsideLevelUp::UpdateInfo() {
    constexpr int kRowsALine = 3;
    const HallOutsideDataGroup levels;
    Illusion_->UpdateItem(levels);
    ButtonZone_->UpdateItem(*this, levels);
    DiffStyle_->Display(levels.configLvNext != nullptr ? OutsideLevelUp_UIStyle::CanLevelUp
                                                       : OutsideLevelUp_UIStyle::LevelMax);
    Effects_->SetTexts(EffectLinesOf(levels.configLv), EffectLinesOf(levels.configLvNext), kRowsALine);
}

void OutsideLevelUp_Illusion::UpdateItem(const HallOutsideDataGroup& levels) {
    if (levels.configLv != nullptr) {
        CurrentLevel_->SetPicture(GameFactoryManager::LoadIcon(levels.configLv->itemicon()));
    }
    if (levels.configLvNext != nullptr) {
        NextLevel_->SetPicture(GameFactoryManager::LoadIcon(levels.configLvNext->itemicon()));
    }
}

// ---- the purchase

void OutsideLevelUp_ButtonZone::Created() {
    GameBase::Created();
    LevelUpButton_->onClick.Add(this, &OutsideLevelUp_ButtonZone::OnClickLevelUpButton);
}

void OutsideLevelUp_ButtonZone::UpdateItem(PopBase& pop, const HallOutsideDataGroup& levels) {
    pop_ = &pop;
    if (levels.configLv == nullptr || levels.configLvNext == nullptr) {
        return;
    }
    LevelUpButton_->SetPrice(levels.configLv->consumecoin(), "UI_OutsideLevelUpButton", "cash_icon");
    NeedVip_->SetText(
        ExtendMethods::ToLanguage("需要 {0} {1}", GameExtends::ToSpriteText("vip_icon"), levels.configLv->needvip()));
}

void OutsideLevelUp_ButtonZone::OnClickLevelUpButton() {
    if (pop_ && pop_->IsOpening() && OutsideLevelupPurchaseOperation().Purchase()) {
        pop_->Close();
    }
}

} // namespace cafe
