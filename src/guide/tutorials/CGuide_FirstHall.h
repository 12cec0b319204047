#pragma once

#include "characters/customers/CustomerNode.h"
#include "guide/tutorials/BaseGuidePoint.h"
#include "mainview/street/GameView_Outside.h"

namespace cafe {

// The first visit: a name, a desk and its computer, the first guest and his coins, flyers, the missions. Cut short, it
// begins again at the top, and leaves out what is done or can't be done any more.
class CGuide_FirstHall final : public BaseGuidePoint {
public:
    bool IsNeedless() const override;
    void OnLeaveForNextGuide() override;

private:
    Routine OnStartGuide_Loop() override;
    Routine ISetName();

    // ---- in the shop
    static bool IsInPlace(GuideID guideID);
    Routine IPurchase(GuideID guideID, int firstHint);
    Routine IWaitUntilClickItem(std::string itemID, std::string hint);
    Routine IWaitUntilClickUse(std::string hint);

    // ---- the first guest
    Routine IWaitCusEnter();
    Routine IWaitClickBubble();
    void RaiseGuestsWords();
    Routine IClickAccelUntilCompleteGame();
    Routine IWaitUntilPickMoney();

    // ---- in the street
    Routine IWaitUntilClickGamePub();
    Routine IWinPassersBy(int count);
    void PointAtPasserBy();

    static void ShowRedPoint();

    Ref<CustomerNode> guest_;
    Ref<GameView_Outside> street_;
    Ref<Agent_OutsideChar> passerBy_; // under the hand
    int won_ = 0;

    FIELDS(CGuide_FirstHall, BaseGuidePoint)
};

} // namespace cafe
