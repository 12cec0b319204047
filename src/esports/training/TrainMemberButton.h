#pragma once

#include "core/GameBase.h"
#include "engine/text/Text.h"
#include "esports/areas/ESportsAreaDataGroup.h"
#include "ui/widgets/DisplayObjectGroup.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

// AnPai: he can be sent. XiuXiZhong: he rests. YiAnPai: he is at it, here or elsewhere.
enum class TrainMemberButton_UIState { Nil = 0, AnPai = 1, XiuXiZhong = 2, YiAnPai = 3 };
BOOST_DESCRIBE_ENUM(TrainMemberButton_UIState, Nil, AnPai, XiuXiZhong, YiAnPai)

// Sends a member to train. While he rests it shows for how long, and a film ends that.
class TrainMemberButton final : public GameBase, public IESportsArea {
public:
    void SetID(std::string_view memberID);
    void SetAreaType(ESportsAreaTypeEnum areaType) override { _AreaType = areaType; }
    void RefreshUI();

    void Created() override;
    void Step() override;

private:
    TrainMemberButton_UIState GetState() const;
    void OnClickTrain();
    void OnClickAds();

    Ref<DisplayObjectGroup> _ButtonDiffStyle; // a child for each state
    Ref<UIButton> _TrainButton, _TrainAdsButton;
    Ref<engine::Text> _CDText;
    std::string _MemberID;
    ESportsAreaTypeEnum _AreaType = ESportsAreaTypeEnum::Nil;
    std::int64_t shownAt_ = 0;

    FIELDS(TrainMemberButton, GameBase, _ButtonDiffStyle, _TrainButton, _TrainAdsButton, _CDText)
};

} // namespace cafe
