#pragma once

#include "core/GameBase.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"

namespace cafe {

// The head of who trains in an area, and how long he still will.
class TrainMemberHeadIcon final : public GameBase {
public:
    void SetID(std::string_view memberID);

    // His training is over. Said once a second, for as long as he is on show.
    Listeners<> onTimeRemainZero;

    void Step() override;

private:
    void ShowTime();

    Ref<engine::Image> _MemberHeadIcon;
    Ref<engine::Text> _TimeRemain;
    std::string _UsingMemberID;
    std::int64_t shownAt_ = 0;

    FIELDS(TrainMemberHeadIcon, GameBase, _MemberHeadIcon, _TimeRemain)
};

} // namespace cafe
