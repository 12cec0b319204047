#pragma once

#include "branches/SubbranchScreen.h"
#include "branches/appointing/lists/ShopMgrItem.h"
#include "config/branch/PKDebrisPoolCfg.h"
#include "goods/screens/GoodsItems.h"
#include "ui/widgets/PreinstallButton.h"
#include "ui/widgets/UITimerTraceInfo.h"

class CustomerCfg;

namespace cafe {

// The gathering of a city: who is there, whose contracts may be won, and how many tries are left.
class Pop_SubbranchEnemyPKDebris final : public GameBase {
public:
    static void Open(int city);

    void Created() override;

private:
    friend class SubbranchEnemyPKDebrisController;

    void SetData(int city);
    void ShowOpponents();
    void ShowPrizes();
    void UpdateUI();
    void OpenMore();
    void Btn_OnStart();

    Ref<engine::Text> m_NameText;
    Ref<GoodsItemsGroup> m_GoodsAwards;
    Ref<engine::Node> m_MoreAwardGo; // opens the list of all prizes
    Ref<PreinstallButton> m_Button;
    std::vector<Ref<ShopMgrItem>> shopmgrGp; // the places of the opponents
    Ref<UITimerTraceInfo2> m_TimerTraceInfo; // to the next try

    int mCity = 0;
    std::vector<const PKDebrisPoolCfg*> debrisPool;   // the best managers first
    std::vector<const ::CustomerCfg*> m_EnemycusList; // who stands in for the opponents

    FIELDS(Pop_SubbranchEnemyPKDebris, GameBase, m_NameText, m_GoodsAwards, m_MoreAwardGo, m_Button, shopmgrGp,
           m_TimerTraceInfo, OpenMore)
};

} // namespace cafe
