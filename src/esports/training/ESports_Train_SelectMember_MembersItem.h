/*
 * Declares a row for one member in the training list. It needs both a member and an area: SetID
 * fills the row and the button, while SetAreaType concerns the button alone.
 */
#pragma once

#include "core/GameBase.h"
#include "core/kinds/ESportsAreaTypeEnum.h"
#include "engine/draw/Image.h"
#include "esports/training/TrainMemberButton.h"

namespace cafe {

// One of the team, and whether he is free.
class ESports_Train_SelectMember_MembersItem final : public GameBase, public IESportsArea {
public:
    void SetID(std::string_view memberID);
    void SetAreaType(ESportsAreaTypeEnum areaType) override { _Button->SetAreaType(areaType); }

private:
    Ref<engine::Text> _Name, _Level, _RankImageText;
    Ref<engine::Image> _Icon;
    Ref<TrainMemberButton> _Button;

    FIELDS(ESports_Train_SelectMember_MembersItem, GameBase, _Name, _Level, _RankImageText, _Icon, _Button)
};

} // namespace cafe
