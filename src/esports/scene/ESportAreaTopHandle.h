#pragma once

#include "core/kinds/ESportsAreaTypeEnum.h"
#include "esports/scene/ESports_ClickToHandle.h"
#include "esports/training/TrainMemberHeadIcon.h"
#include "ui/widgets/DisplayObjectGroup.h"

namespace cafe {

struct OnESportsMemberTrainStartArgs;
struct OnESportsMemberTrainCompleteArgs;

// What the bubble over an area says.
enum class ESportAreaTopHandleState {
    Nil = 0,           // nobody can train there
    ClickToHandle = 1, // the area is free
    Training = 2,      // somebody trains
    ClickToClaim = 3,  // he has finished, and his experience waits
};
BOOST_DESCRIBE_ENUM(ESportAreaTopHandleState, Nil, ClickToHandle, Training, ClickToClaim)

// Stands over an area where the team trains.
class ESportAreaTopHandle final : public GameBase {
public:
    void Created() override;
    void Shown() override;
    void Hidden() override;

private:
    void RefreshUI();
    void OnTrainComplete(const OnESportsMemberTrainCompleteArgs& args);

    ESportsAreaTypeEnum _AreaType = ESportsAreaTypeEnum::Nil;
    Ref<ESports_ClickToHandle> _ClickToHandle, _ClickToTrain, _ClickToClaim;
    Ref<TrainMemberHeadIcon> _HeadIcon;
    Ref<DisplayObjectGroup> _DiffStyles; // a child for each state

    FIELDS(ESportAreaTopHandle, GameBase, _AreaType, _ClickToHandle, _ClickToTrain, _ClickToClaim, _HeadIcon,
           _DiffStyles)
};

} // namespace cafe
