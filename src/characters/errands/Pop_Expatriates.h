#pragma once

#include "goods/screens/GoodsItems.h"
#include "ui/PopBase.h"

namespace cafe {

// An errand on offer: what it is about, how long it takes, what it brings.
class Pop_Expatriates final : public PopBase {
public:
    void SetID(std::string_view targetID) override;

    void Created() override;

protected:
    void Opened() override { isYes_ = false; }
    void Closed() override;

private:
    void OnClickYes();

    std::vector<Ref<GoodsItems>> BonusItems_;
    Ref<engine::Text> Topic_, Content_, Time_;
    Ref<UIButton> YesBtn_;
    std::string readID_;
    bool isYes_ = false;

    FIELDS(Pop_Expatriates, PopBase, BonusItems_, Topic_, Content_, Time_, YesBtn_)
};

} // namespace cafe
