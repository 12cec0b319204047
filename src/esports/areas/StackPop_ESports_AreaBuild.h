#pragma once

#include "core/kinds/ESportsAreaTypeEnum.h"
#include "engine/anim/Animator.h"
#include "esports/areas/ESportsAreaConditionInfoBorad.h"
#include "esports/areas/ESportsAreaConsumeInfoBorad.h"
#include "esports/areas/ESportsAreaLevelUpInfoBorad.h"
#include "esports/areas/ESportsAreaTopicBorad.h"
#include "ui/StackPopBase.h"
#include "ui/TapPause.h"
#include "ui/names/PopName.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// An area of the club: what it is, what its next level brings, needs and costs, and the button that builds it.
class StackPop_ESports_AreaBuild final : public StackPopBase, public IESportsArea {
public:
    static void Show(ESportsAreaTypeEnum areaType);

    void SetAreaType(ESportsAreaTypeEnum areaType) override;
    const ESportsAreaDataGroup& Data() const { return m_DataGroup; }
    const PreinstallButton& PurchaseButton() const { return *_PurchaseButton; }

    PopName ParentPop() const override { return PopName::Any; }
    void Created() override;

protected:
    void Opened() override;
    void Closed() override;

private:
    void Refresh();
    void SetButton();
    void OfferFilm(bool isFix);
    void OnClickButton();
    void OnClickButtonReward();
    void LevelUpByFilm(ESportsAreaTypeEnum areaType);
    void OnLevelUp(ESportsAreaTypeEnum areaType);
    void CloseAfterPurchase();

    Ref<ESportsAreaTopicBorad> _ESportsAreaTopicBorad;
    Ref<ESportsAreaLevelUpInfoBorad> _ESportsAreaLevelUpInfoBorad;
    Ref<ESportsAreaConditionInfoBorad> _ESportsAreaConditionInfoBorad;
    Ref<ESportsAreaConsumeInfoBorad> _ESportsAreaConsumeInfoBorad;
    Ref<PreinstallButton> _PurchaseButton, _AdsPurchaseButton;
    Ref<engine::Animator> m_LevelUpAnimation;
    ESportsAreaDataGroup m_DataGroup;
    // The next level costs more, and where the coins don't suffice a film stands under the finger.
    TapPause beforeNextLevel_, beforeFilm_;

    FIELDS(StackPop_ESports_AreaBuild, StackPopBase, _ESportsAreaTopicBorad, _ESportsAreaLevelUpInfoBorad,
           _ESportsAreaConditionInfoBorad, _ESportsAreaConsumeInfoBorad, _PurchaseButton, _AdsPurchaseButton,
           m_LevelUpAnimation)
};

} // namespace cafe
