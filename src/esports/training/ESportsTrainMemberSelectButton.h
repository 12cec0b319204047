#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"
#include "esports/areas/ESportsAreaDataGroup.h"
#include "esports/training/TrainMemberHeadIcon.h"
#include "ui/TapPause.h"
#include "ui/widgets/DisplayObjectGroup.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

struct OnUseConsumeGoodsArgs;

// Nil: the area can't train anybody yet.
enum class ESportsTrainHandleZone_UIState { Nil = 0, HandleButton = 1, Member = 2, ClaimButton = 3 };
BOOST_DESCRIBE_ENUM(ESportsTrainHandleZone_UIState, Nil, HandleButton, Member, ClaimButton)

// Sends somebody to the area's training, shows who is there and for how long, and then hands out the award.
class ESportsTrainMemberSelectButton final : public GameBase, public IESportsArea {
public:
    void SetAreaType(ESportsAreaTypeEnum areaType) override;
    void RefreshUI();
    ESportsTrainHandleZone_UIState GetState() const;
    UIButton* SelectTrainButton() const { return _SelectTrainButton.Get(); }
    UIButton* ClaimTrainButton() const { return _ClaimTrainButton.Get(); }

    void Created() override;
    void Shown() override;
    void Hidden() override;

private:
    void OnClickSelect();
    void OnClickClaim();
    void OnUseGoods(const OnUseConsumeGoodsArgs& args);

    Ref<DisplayObjectGroup> _DiffrentStyle; // a child for each state
    Ref<TrainMemberHeadIcon> _HeadIcon;
    Ref<UIButton> _SelectTrainButton, _ClaimTrainButton;
    Ref<engine::Animator> m_LevelUpAnim; // something out of the bag has helped
    ESportsAreaTypeEnum _AreaType = ESportsAreaTypeEnum::Nil;
    TapPause sinceClaim_; // the button that sends the next one is in the same place

    FIELDS(ESportsTrainMemberSelectButton, GameBase, _DiffrentStyle, _HeadIcon, _SelectTrainButton, _ClaimTrainButton,
           m_LevelUpAnim)
};

} // namespace cafe
