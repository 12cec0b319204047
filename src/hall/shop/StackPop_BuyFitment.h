#pragma once

#include "hall/deliveries/UIDeliverInfo.h"
#include "hall/shop/HallDecElement.h"
#include "hall/shop/InfoBorads.h"
#include "ui/StackPopBase.h"
#include "ui/names/PopName.h"
#include "ui/widgets/UIDescriptionLines.h"

namespace cafe {

struct OnBagGoodsItemCountChangedArgs;
struct OnDeliverCompleteArgs;

// A decoration: what it does and needs, and the next step with it. Buy, wait for it, put it in its place.
// `BuyFitmentFactory` opens it.
class StackPop_BuyFitment : public StackPopBase {
public:
    Ref<PreinstallButton> _PurchaseButton, _AdsPurchaseButton, _UseButton;
    Ref<UIDeliverInfo> _DeliverText;

    PopName ParentPop() const override { return PopName::Any; }
    virtual void InitData(std::string_view targetID, HallDecElement* clickFrom);
    void UpdateItem();

    void Created() override;
    void Shown() override;
    void Hidden() override;

protected:
    using Lines = std::vector<UIDescriptionLinesInfo>;

    void Opened() override;
    void Closed() override;

    virtual void UpdateButton();
    // Adds the lines between the award and the requirement.
    virtual void AddEffects(Lines& lines) const;
    virtual void AddRequirement(Lines& lines);
    // The first condition that isn't met yet, or simply the first one.
    const CfgCondition& NextCondition() const;
    // The line for `NextCondition`, in the style that tells whether all conditions are met.
    UIDescriptionLinesInfo Requirement() const;

    const HallDecorateCfg* _Config = nullptr;
    HallDecStateEnum _State = HallDecStateEnum::Null;

private:
    Lines GetHallDecAffectDescrition();
    void ShowPrice();
    void OfferFilm(bool isAllowFixCoin);
    void Btn_OnClick();
    void Btn_OnRewardClick_BuyFitment();
    void BuyWithFilm(const HallDecorateCfg& piece);
    void UseDec();
    void OnDeliverComplete(const OnDeliverCompleteArgs& args);
    void OnGoodsChanged(const OnBagGoodsItemCountChangedArgs& args);

    Ref<HalldecInfoBorad> _HalldecInfoBorad;
    Ref<DisplayObjectGroup> _ButtonFieldDiff; // by HallDecStateEnum
    Ref<UIDescriptionLines> _AffectDes;
    std::string _ReadID;
    Ref<HallDecElement> m_ClickFrom;

    FIELDS(StackPop_BuyFitment, StackPopBase, _HalldecInfoBorad, _ButtonFieldDiff, _AffectDes, _PurchaseButton,
           _AdsPurchaseButton, _UseButton, _DeliverText)
};

} // namespace cafe
