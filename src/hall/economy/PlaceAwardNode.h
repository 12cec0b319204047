#pragma once

#include "engine/anim/Animator.h"
#include "engine/text/Text.h"
#include "hall/economy/PlaceAward.h"
#include "ui/PopBase.h"
#include "ui/widgets/DisplayObjectGroup.h"
#include "ui/widgets/SpriteButton.h"

#include <any>

namespace cafe {

// A bubble over the bar: so much has the hall earned by itself. A tap takes it.
class PlaceAwardNode final : public GameBase {
public:
    void CheckAward();

    void Created() override;
    void Shown() override;
    void Hidden() override;
    void Destroyed() override;

private:
    void OnAppPause(const std::any& isPaused);
    void OnClick();
    void OnMakesureAwardCallback(bool isAds);

    Ref<SpriteButton> ClickRange_;
    Ref<engine::Node> VisibleBubble_;
    Ref<engine::Animator> PlaceAwardAnimator_;
    Ref<engine::Text> PlaceAwardAmountText_;
    std::string timer_;

    FIELDS(PlaceAwardNode, GameBase, ClickRange_, VisibleBubble_, PlaceAwardAnimator_, PlaceAwardAmountText_)
};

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

private:
    void WriteTexts();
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
