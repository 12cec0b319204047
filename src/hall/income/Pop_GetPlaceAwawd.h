#pragma once

#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "hall/income/PlaceAward.h"
#include "ui/PopBase.h"

namespace cafe {

struct OnPlaceAwardChangedArgs;

// Takes what a room has earned by itself: as it is, or twice as much for a film.
class BasePlaceAwardPop : public PopBase {
public:
    using AwardType = PlaceAwardType;

    // `claimCallbackOnce` hears whether a film was seen, once.
    void Set(AwardType style, std::int64_t bonusAmount, Callback<bool> claimCallbackOnce);
    engine::Button* GetButton() const { return GetButton_.Get(); } // takes it as it is

    void Created() override;
    void Shown() override;
    void Hidden() override;

protected:
    void Opened() override;
    void Closed() override;
    virtual void WriteTexts() = 0;

    std::int64_t CurrentAmount_ = 0;
    AwardType m_Style = AwardType::Hall;

private:
    void OnPlaceAwardChanged(const OnPlaceAwardChangedArgs&) { WriteTexts(); }
    void GetDouble();
    void Claim(bool isWatchAds, const Callback<bool>& claim);

    Ref<engine::Button> GetButton_, DoubleGetButton_;
    Callback<bool> ClaimCallBack_;

    FIELDS(BasePlaceAwardPop, PopBase, GetButton_, DoubleGetButton_)
};

// The pop for the hall's income.
class Pop_GetPlaceAwawd final : public BasePlaceAwardPop {
    void WriteTexts() override;

    Ref<engine::Text> AmountTxt_, m_HintText;

    FIELDS(Pop_GetPlaceAwawd, BasePlaceAwardPop, AmountTxt_, m_HintText)
};

} // namespace cafe
