#pragma once

#include "goods/screens/GoodsItems.h"
#include "ui/PopBase.h"
#include "ui/widgets/UIDescriptionLines.h"

class TutorialMissionCfg;

namespace cafe {

// The chain's current mission. Its one button takes the award, or leads to where the mission is done.
class Pop_TutorialMission final : public PopBase {
public:
    void SetID(std::string_view targetID) override;
    UIButton* Button() const { return _Button.Get(); }

    void Created() override;

private:
    void Opened() override;
    void Closed() override;
    void UpdateData();
    void OnClickButton();
    void Claim();
    void GoDo();

    Ref<engine::Text> _Name, _ButtonText;
    Ref<UIDescriptionLines> _Description;
    Ref<GoodsItemsGroup> _GoodsAward;
    Ref<UIButton> _Button;
    Ref<engine::Image> picture_;
    Ref<engine::Node> showIfDone_;
    const TutorialMissionCfg* missionCfg_ = nullptr;
    bool canClaim_ = false;

    FIELDS(Pop_TutorialMission, PopBase, _Name, _ButtonText, _Description, _GoodsAward, _Button, picture_, showIfDone_)
};

} // namespace cafe
