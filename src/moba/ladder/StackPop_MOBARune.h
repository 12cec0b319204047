#pragma once

#include "core/kinds/MOBARuneEnum.h"
#include "engine/anim/Animator.h"
#include "engine/draw/Image.h"
#include "goods/screens/GoodsItems.h"
#include "ui/StackPopBase.h"
#include "ui/TapPause.h"
#include "ui/names/PopName.h"
#include "ui/widgets/DisplayObjectGroup.h"
#include "ui/widgets/PreinstallButton.h"

class NewMOBARuneLevelUpCfg;

namespace cafe {

// One of the team's four strengths, and its next level.
class StackPop_MOBARune final : public StackPopBase {
public:
    void SetRune(MOBARuneEnum type);
    static std::vector<DefaultGoods> GetCosts(const NewMOBARuneLevelUpCfg& level); // all that the next one takes
    static std::vector<DefaultGoods> GetCostsToCome(); // of all levels that the strengths can still reach
    UIButton& PurchaseButton() const { return *m_LvupButton->GetNode().Get<UIButton>(); }

    PopName ParentPop() const override { return PopName::Any; }
    void Created() override;

private:
    void SetText(int level, bool isLevelMax, std::string_view desc, const std::vector<DefaultGoods>& needs);
    void LevelUp();
    void PlayLevelUp();

    Ref<engine::Text> m_NameText, m_LevelText, m_DescText;
    Ref<PreinstallButton> m_LvupButton;
    Ref<GoodsItemsGroup> m_Consume; // what it takes besides debris
    Ref<engine::Node> m_ConsumeArea, m_LevelMaxArea;
    Ref<engine::Image> m_Illustraction;
    Ref<DisplayObjectGroup> colours_; // of each strength
    Ref<engine::Animator> m_LevelUpEffect;
    MOBARuneEnum type_{};
    TapPause sinceLevelUp_; // the next level costs more

    FIELDS(StackPop_MOBARune, StackPopBase, m_NameText, m_LevelText, m_DescText, m_LvupButton, m_Consume, m_ConsumeArea,
           m_LevelMaxArea, m_Illustraction, colours_, m_LevelUpEffect)
};

} // namespace cafe
