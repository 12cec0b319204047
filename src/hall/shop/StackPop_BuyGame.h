#pragma once

#include "hall/games/PCGameDataGroup.h"
#include "hall/shop/InfoBorads.h"
#include "ui/StackPopBase.h"
#include "ui/names/PopName.h"
#include "ui/widgets/DoubleEffects.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// A game: what a turn lasts and pays, now and on the next level, and the price of that.
//
//     StackPopManager::Instance().Open<StackPop_BuyGame>(StackPopEnum::StackPop_BuyGame)->SetID(id);
class StackPop_BuyGame final : public StackPopBase {
public:
    Ref<PreinstallButton> _PurchaseButton, _AdsPurchaseButton;

    PopName ParentPop() const override { return PopName::Any; }
    void SetID(std::string_view id);

    void Created() override;

protected:
    void Opened() override;

private:
    using Lines = std::vector<UIDescriptionLinesInfo>;

    void UpdateRender();
    void SetDesc();
    static Lines GetDesc(const GameLVs* row, bool removeLines);
    static UIDescriptionLinesInfo Requirement(const GameLVs& row);
    UIDescriptionLinesInfo RequirementWithWay(const GameLVs& row);
    void LeadToMembers();
    void LeadToComputers();
    void UpdateButtonView();
    void SetNeedCoinCallback(bool isAllowFixCoin);
    void OnClick();
    void OnRewardClick();

    Ref<DisplayObjectGroup> _ButtonFieldDiff; // by PCGameStateEnum
    Ref<PCGameInfoBorad> _PCGameInfoBorad;
    Ref<DisplayObjectGroup> m_DiffLevelUp; // "Single", or "Double": with the next level
    Ref<UIDescriptionLines> m_SingleDescripion, _Desc2;
    Ref<DoubleEffects> m_DoubleDesc;
    Ref<engine::Text> level_; // on a label, which is hidden until the game is bought
    PCGameDataGroup _DataGroup;
    PCGameStateEnum _State = PCGameStateEnum::Null;

    FIELDS(StackPop_BuyGame, StackPopBase, _ButtonFieldDiff, _PCGameInfoBorad, m_SingleDescripion, m_DoubleDesc,
           m_DiffLevelUp, _Desc2, _PurchaseButton, _AdsPurchaseButton, level_)
};

} // namespace cafe
