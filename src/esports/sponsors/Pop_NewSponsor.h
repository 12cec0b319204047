#pragma once

#include "esports/sponsors/ESportsSponsorAnimation.h"
#include "esports/sponsors/Sponsor_MagnifyingGlass.h"
#include "ui/PopBase.h"
#include "ui/TapPause.h"
#include "ui/widgets/FuncButton.h"
#include "ui/widgets/PreinstallButton.h"
#include "ui/widgets/UITimerTraceInfo.h"

namespace cafe {

// One of the two offers.
class NewSponsor_Item final : public GameBase {
public:
    Ref<PreinstallButton> _MainButton;
    Ref<UITimerTraceInfo> _ItemCD; // until the next one comes

    FIELDS(NewSponsor_Item, GameBase, _MainButton, _ItemCD)
};

// Those who would like to pay the club: ordinary sponsors, and an exclusive one.
class Pop_NewSponsor final : public PopBase {
public:
    const NewSponsor_Item& NormalSponsor() const { return *_NormalSponsor; }

    void Created() override;
    void Shown() override;
    void Hidden() override;

protected:
    void Opened() override;

private:
    using Goods = std::vector<DefaultGoods>;
    void UpdateItem();
    void UpdateNormalSponsor();
    void UpdateSpecialSponsor();

    void OnClickNormalSponsorButton();
    void OnClickSpecialSponsorButton();
    void ClaimSponsor(bool isFree);
    void ClaimSpesialSponsor();
    void Welcome(ESportsSponsorType type, const Goods& goods, bool isFree);
    // Answers what tells the player; nothing when the sponsor may not come now.
    static Callback<> SetClaimSponsor(const Goods& goods, ESportsSponsorType type, bool isFree);

    Ref<NewSponsor_Item> _NormalSponsor, _SpecialSponsor;
    Ref<ESportsSponsorAnimation> _ESportsSponsorAnimation;
    Ref<engine::Node> m_ShowIfFreeTimes0;
    TapPause sinceVisit_; // the tap that ends one is where the offers are

    FIELDS(Pop_NewSponsor, PopBase, _NormalSponsor, _SpecialSponsor, _ESportsSponsorAnimation, m_ShowIfFreeTimes0)
};

// The club's button that leads to the sponsors.
class FuncButton_Sponsor final : public FuncButton<FuncButton_Sponsor> {
    void OnClickButton() override;
    FIELDS(FuncButton_Sponsor, BaseFuncButton)
};

} // namespace cafe
