#pragma once

#include "hall/income/Pop_GetPlaceAwawd.h"

namespace cafe {

// Takes the VIP gold that the room has earned.
class Pop_GetPlaceAwawdVip final : public BasePlaceAwardPop {
    void WriteTexts() override;

    Ref<engine::Text> AmountTxt_, m_AmountSpeedTxt, m_HintText;

    FIELDS(Pop_GetPlaceAwawdVip, BasePlaceAwardPop, AmountTxt_, m_AmountSpeedTxt, m_HintText)
};

} // namespace cafe
