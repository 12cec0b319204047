#pragma once

#include "core/events/HallEvents.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "hall/income/PlaceAward.h"
#include "ui/PopBase.h"
#include "ui/widgets/DisplayObjectGroup.h"

namespace cafe {

// Takes the income of the hall or of the VIP room: as it is, or twice as much for a film.
class Pop_GetPlaceAwawd final : public PopBase {
public:
    using AwardType = PlaceAwardType;

    // `claimCallbackOnce` hears whether a film was seen, once.
    void Set(AwardType style, std::int64_t bonusAmount, Callback<bool> claimCallbackOnce);

    void Created() override;
    void Shown() override;
    void Hidden() override;

protected:
    void Opened() override;
    void Closed() override;

private:
    void WriteTexts();
    void OnPlaceAwardChanged(const OnPlaceAwardChangedArgs&) { WriteTexts(); }
    void GetDouble();
    void Claim(bool isWatchAds, const Callback<bool>& claim);

    Ref<engine::Button> GetButton_, DoubleGetButton_;
    Ref<engine::Text> AmountTxt_, m_HintText;
    Ref<DisplayObjectGroup> DisplayTool_;
    Callback<bool> ClaimCallBack_;
    std::int64_t CurrentAmount_ = 0;
    AwardType m_Style = AwardType::Hall;

    FIELDS(Pop_GetPlaceAwawd, PopBase, GetButton_, DoubleGetButton_, AmountTxt_, m_HintText, DisplayTool_)
};

} // namespace cafe
