/*
 * Shows what the street's shop front gives now and at its next level, and sells the step between
 * them. Each refresh in UpdateInfo reads one HallOutsideDataGroup and hands it to the pictures,
 * the button zone and the effect texts, so all of them speak of the same two levels. A missing
 * next level means the top, which has its own style and size. The tap builds a purchase operation
 * of its own and closes the pop when that succeeds.
 */
#include "hall/street/Pop_OutsideLevelUp.h"

#include "config/LanguageManager.h"
#include "config/tables/HallOutsideCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/templates/ComponentType.h"
#include "hall/street/HallOutSideUserData.h"
#include "hall/street/OutsideLevelupPurchaseOperation.h"
#include "startup/GameFactoryManager.h"

namespace cafe {

COMPONENT(OutsideLevelUp_Illusion);
COMPONENT(OutsideLevelUp_ButtonZone);
COMPONENT(Pop_OutsideLevelUp);

namespace {

// The pictures lie beside their words, or larger above them.
std::vector<std::string> EffectLinesOf(const HallOutsideCfg* level, bool isBeside) {
    // At the top there is no next level, so its column simply gets no lines.
    if (level == nullptr) {
        return {};
    }
    constexpr std::string_view kPictures[] = {"flyer", "members"}; // what comes, who comes
    std::vector<std::string> lines;
    for (const std::string& id : level->descriptioncurrent()) {
        const std::string_view picture = kPictures[std::min(lines.size(), std::size(kPictures) - 1)];
        const std::string icon = GameExtends::ToSpriteText(picture), words = ExtendMethods::ToLanguage(id);
        lines.push_back(isBeside ? Format("{} {}", icon, words) : Format("<size=27>{}</size>\n{}", icon, words));
    }
    return lines;
}

} // namespace

void Pop_OutsideLevelUp::Shown() {
    PopBase::Shown();
    // The need for members may be met while the pop is in sight, so a change in the bag refreshes
    // everything. Hidden takes this listener off again.
    MEventCentre::AddListener<OnBagGoodsItemCountChangedArgs>(
        this, MEventType::OnBagGoodsItemCountChanged, {this, [this](const auto&) { UpdateInfo(); }}); // members come
}

void Pop_OutsideLevelUp::Hidden() {
    PopBase::Hidden();
    MEventCentre::RemoveListener(this);
}

void Pop_OutsideLevelUp::UpdateInfo() {
    constexpr int kRowsALine = 3;
    const HallOutsideDataGroup levels;
    Illusion_->UpdateItem(levels);
    ButtonZone_->UpdateItem(*this, levels);
    const bool isTop = levels.configLvNext == nullptr;
    DiffStyle_->Display(isTop ? OutsideLevelUp_UIStyle::LevelMax : OutsideLevelUp_UIStyle::CanLevelUp);
    if (isTop) {
        panel_->SetHeight(topSize_.y);
        Effects_->GetNode().SetWidth(topSize_.x);
    }
    // At the top the current effects stand beside their pictures; below it both columns use the
    // large form.
    Effects_->SetTexts(EffectLinesOf(levels.configLv, isTop), EffectLinesOf(levels.configLvNext, false), kRowsALine);
}

void OutsideLevelUp_Illusion::UpdateItem(const HallOutsideDataGroup& levels) {
    // Each side is checked on its own, as the next level is null at the top; a picture without a
    // level stays as it was.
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
    // Kept before the early return, since the click handler needs it to ask for the pop's state
    // and to close it.
    pop_ = &pop;
    if (levels.configLv == nullptr || levels.configLvNext == nullptr) {
        return;
    }
    LevelUpButton_->SetPrice(levels.configLv->consumecoin(), "UI_OutsideLevelUpButton", "cash_icon");
    // A function and not a result: each call builds a new operation, and so judges by the level,
    // coins and members of that moment.
    LevelUpButton_->SetWouldBuy([] { return OutsideLevelupPurchaseOperation().IsPossible(); });
    // The same condition that the purchase uses decides how the line looks, while {0} takes the
    // member icon and {1} the number, so a need of 20 reads "需要", icon, 20.
    const UIDescriptionLinesInfo need = UIDescriptionLines::Convert(
        BasePurchaseOperation::IsMeetCondition(OutsideLevelupPurchaseOperation().GetPurchaseCondition(), false),
        ExtendMethods::ToLanguage("需要 {0} {1}", GameExtends::ToSpriteText("vip_icon"), levels.configLv->needvip()));
    NeedVip_->SetText(need.textID, need.displayStyle);
}

void OutsideLevelUp_ButtonZone::OnClickLevelUpButton() {
    // Tested from left to right, so nothing is bought unless the pop is known and reports
    // IsOpening. A purchase that fails leaves the pop where it is.
    if (pop_ && pop_->IsOpening() && OutsideLevelupPurchaseOperation().Purchase()) {
        pop_->Close();
    }
}

} // namespace cafe
