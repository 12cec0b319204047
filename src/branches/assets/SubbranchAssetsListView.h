#pragma once

#include "branches/SubbranchScreen.h"
#include "branches/assets/SubbranchAssetsView.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Toggle.h"
#include "goods/Goods.h"
#include "ui/TapPause.h"
#include "ui/widgets/FuncButton.h"

namespace cafe {

struct OnBagGoodsItemCountChangedArgs;

// Fine things to own, on three pages. They earn nothing but reputation, which opens floors.
class SubbranchAssetsListView final : public GameBase {
public:
    void TurnToggle(int index);

    void Created() override;

private:
    void RefreshScrollView();
    void FillCell(int index, engine::Node& cell);
    void Buy(const SubbranchAssetsCfg& asset);

    std::vector<const SubbranchAssetsCfg*> cacheModel; // those of the page that is shown
    TapPause sinceBought_;                             // the next one has come under the finger

    Ref<engine::RecyclingList> m_SubbranchAssetsScrollView;
    Ref<engine::Toggle> m_Page1, m_Page2, m_Page3;
    Ref<engine::Image> banner;
    Ref<engine::Text> m_TotalReputation;

    FIELDS(SubbranchAssetsListView, GameBase, m_SubbranchAssetsScrollView, m_Page1, m_Page2, m_Page3, banner,
           m_TotalReputation)
};

class SubbranchAssetsListViewController final
    : public SubbranchScreen<SubbranchAssetsListViewController, SubbranchAssetsListView> {
public:
    void Open() {
        Show(SubbranchScreenKind::Pop, Subbranch::ab_assetslist, [this] { View->TurnToggle(0); });
    }
};

// On the screen of a flagship store: to the assets, for who has a name already.
class FuncButton_Subbranch_Assets final : public FuncButton<FuncButton_Subbranch_Assets> {
public:
    void Shown() override;
    void Hidden() override;

private:
    void OnClickButton() override;
    void OnReputionChanged(const OnBagGoodsItemCountChangedArgs& args);
    void SetState();
    static bool IsOpen();

    Ref<engine::Node> m_LockObj;

    FIELDS(FuncButton_Subbranch_Assets, BaseFuncButton, m_LockObj)
};

} // namespace cafe
