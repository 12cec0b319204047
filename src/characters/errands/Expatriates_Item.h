#pragma once

#include "goods/screens/AwardButton.h"
#include "goods/screens/GoodsItems.h"
#include "ui/pages/ScrollViewItem.h"
#include "ui/widgets/UIProgressBar.h"

class ExpatriatesCfg;

namespace cafe {

// A running errand: the time that is left, and the button for what it brings.
class Expatriates_Item final : public GameBase, public IScrollViewItem {
public:
    // The data is the errand's id, as a std::string.
    void UpdateItem(int index, const std::any& data) override;
    void SetAwardText(std::string_view textID);

    // One award a slot; slots that are left over are hidden.
    static void ShowAwards(const ExpatriatesCfg& errand, const std::vector<Ref<GoodsItems>>& slots);

    void Created() override;
    void Shown() override;
    void Hidden() override;
    void Step() override;

private:
    void UpdateItem();
    void LookAtClock();
    void UpdateCountdownProgress();
    void OnClickClaim();

    Ref<engine::Text> Topic_, Content_, m_AwardText2;
    Ref<AwardButton> ClaimButton_;
    std::vector<Ref<GoodsItems>> BonusItems_;
    Ref<UIProgressBar> CountdownProgressBar_;

    std::string id_;             // empty: it shows none
    std::int64_t countDown_ = 0; // seconds
    float maxTime_ = 0;

    FIELDS(Expatriates_Item, GameBase, Topic_, Content_, m_AwardText2, ClaimButton_, BonusItems_, CountdownProgressBar_)
};

} // namespace cafe
