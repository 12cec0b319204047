#pragma once

#include "characters/staff/screens/StaffShiftLabel.h"
#include "engine/draw/Image.h"

namespace cafe {

// Who he is, and what he is doing just now.
class StaffInfoBorad final : public GameBase {
public:
    void SetID(std::string_view targetID);

private:
    Ref<engine::Text> IconName_, IconIntroduce_, LevelTxt_;
    Ref<engine::Image> Icon_;
    Ref<StaffShiftLabel> shift_;

    FIELDS(StaffInfoBorad, GameBase, IconName_, IconIntroduce_, LevelTxt_, Icon_, shift_)
};

} // namespace cafe
