/*
 * Shows one page of assets, sells them for diamonds and gives reputation in return; a button
 * elsewhere leads here once there is enough reputation. TurnToggle loads a page into cacheModel,
 * RefreshScrollView sorts it, and FillCell reads it by row, so a row number holds only until the
 * next sort. A tap on a card ends in Buy, which sorts the page anew after a purchase. The button
 * listens for changes of goods only while it is shown.
 */
#include "branches/assets/SubbranchAssetsListView.h"

#include "config/LanguageManager.h"
#include "config/tables/SubbranchAssetsCfgs.h"
#include "core/ExtendScene.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/templates/ComponentType.h"
#include "goods/GoodsID.h"
#include "goods/bag/BagGoodsOperation.h"
#include "goods/conditions/ConditionHelper.h"
#include "goods/screens/CurrencyButtons.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"

namespace cafe {

COMPONENT(SubbranchAssetsListView);
COMPONENT(FuncButton_Subbranch_Assets);

using ExtendMethods::ToBigNumStr;
using ExtendMethods::ToLanguage;

void SubbranchAssetsListView::Created() {
    GameBase::Created();
    for (int page = 0; const Ref<engine::Toggle>& tab : {m_Page1, m_Page2, m_Page3}) {
        // The page is captured by value, so each tab keeps its own number while the loop counts
        // on. A tab that goes off changes nothing.
        tab->onChanged.Add(this, [this, page](bool isOn) {
            if (isOn) {
                TurnToggle(page);
            }
        });
        ++page;
    }
}

void SubbranchAssetsListView::TurnToggle(int index) {
    // Open comes here without a tap on a tab, so the tab is set here as well. The index has to be
    // 0, 1 or 2; at() throws for others.
    std::array{m_Page1, m_Page2, m_Page3}.at(static_cast<std::size_t>(index))->SetOn(true);
    ExtendClass::SetSprite(banner.Get(), Format("assets_page_{}", index), Subbranch::ab_assetslist);
    cacheModel = Subbranch::GetAssetsConfigByPageType(index);
    RefreshScrollView();
    m_SubbranchAssetsScrollView->JumpTo(0);
}

void SubbranchAssetsListView::RefreshScrollView() {
    // Sorts by the order of the enum: OnSale 0, Locked 1, Owned 2. An asset just bought goes from
    // the first group to the last. Being stable, the sort leaves assets of the same state in the
    // order they had.
    std::ranges::stable_sort(cacheModel, {}, [](const auto* asset) { return SubbranchAssetsView::StateOf(*asset); });
    m_SubbranchAssetsScrollView->Bind(this, &SubbranchAssetsListView::FillCell);
    m_SubbranchAssetsScrollView->SetCount(static_cast<int>(cacheModel.size()));
    m_TotalReputation->SetText(ToBigNumStr(GoodsBagUtility::Reputation().GetGoodsCount()));
}

void SubbranchAssetsListView::FillCell(int index, engine::Node& cell) {
    auto* const card = cell.Get<SubbranchAssetsView>();
    card->UpdateContent(*cacheModel.at(static_cast<std::size_t>(index)));
    card->onClick.Add(this, &SubbranchAssetsListView::Buy);
}

void SubbranchAssetsListView::Buy(const SubbranchAssetsCfg& asset) {
    // After a purchase the rows move up, and a second tap would hit another asset. Such a tap is
    // dropped without a message until the pause is over.
    if (!sinceBought_.IsOver()) {
        return;
    }
    // The state is worked out anew at the tap, so what the card showed when it was filled doesn't
    // decide the purchase.
    switch (SubbranchAssetsView::StateOf(asset)) {
    case SubbranchAssetState::Owned:
        return;
    case SubbranchAssetState::Locked:
        UIManager::Refuse(
            ConditionHelper::ConvertToString(DefaultConditioin(asset.UnlockCondition, asset.UnlockNeedProgress)));
        return;
    case SubbranchAssetState::OnSale:
        break;
    }
    // Payment comes before anything is given: if it fails, neither the asset nor the reputation is
    // booked.
    if (!GoodsBagUtility::Diamond().ReleaseItem(asset.ItemPrice)) {
        UIManager::Refuse("钻石不足");
        return;
    }
    Subbranch::User().assets.push_back({asset.ID});
    Subbranch::User().SaveData();
    GoodsBagUtility::Reputation().Add(asset.AwardReputation);
    UIManager::ShowMessageCenter(ToLanguage("UI_MessageAddReputation_Format1", ToBigNumStr(asset.AwardReputation)));
    // Found by address, which works because the card hands back the very object that cacheModel
    // points to. This has to happen before RefreshScrollView, as sorting gives the asset another
    // row.
    const auto place = std::ranges::find(cacheModel, &asset) - cacheModel.begin();
    // Null when the row is out of sight; the purchase counts all the same, only the flight is left
    // out.
    if (const engine::Node* const card = m_SubbranchAssetsScrollView->Row(static_cast<int>(place))) {
        FuncButton_Reputation::FlyReputationToUI(&card->Get<SubbranchAssetsView>()->AwardIcon(), {});
    }
    RefreshScrollView();
    sinceBought_.Begin();
}

// ---- the button

void FuncButton_Subbranch_Assets::Shown() {
    FuncButton::Shown();
    MEventCentre::AddListener<OnBagGoodsItemCountChangedArgs>(MEventType::OnBagGoodsItemCountChanged,
                                                              {this, &FuncButton_Subbranch_Assets::OnReputionChanged});
    // The count may have changed while nobody listened, so the lock is set here once without
    // waiting for an event.
    SetState();
}

void FuncButton_Subbranch_Assets::Hidden() {
    // Names the same object and method as Shown did, so that it is this listener that goes.
    MEventCentre::RemoveListener<OnBagGoodsItemCountChangedArgs>(
        MEventType::OnBagGoodsItemCountChanged, {this, &FuncButton_Subbranch_Assets::OnReputionChanged});
    FuncButton::Hidden();
}

void FuncButton_Subbranch_Assets::OnReputionChanged(const OnBagGoodsItemCountChangedArgs& args) {
    // The event tells of other goods too; only reputation moves the lock.
    if (args.goodsID == GoodsID::ID_Reputation) {
        SetState();
    }
}

bool FuncButton_Subbranch_Assets::IsOpen() {
    // Exactly the required amount is enough: with a limit of 100, 100 opens and 99 doesn't.
    return GoodsBagUtility::Reputation().GetGoodsCount() >= Subbranch::Setting().ReputionUnlockMaket;
}

void FuncButton_Subbranch_Assets::SetState() {
    m_LockObj->SetActive(!IsOpen());
}

void FuncButton_Subbranch_Assets::OnClickButton() {
    // Asks for the count again and doesn't go by the lock in the picture.
    if (IsOpen()) {
        SubbranchAssetsListViewController::Instance().Open();
        return;
    }
    UIManager::Refuse(ToLanguage("UI_ReputionUnlockMaket_Format1", Subbranch::Setting().ReputionUnlockMaket));
}

} // namespace cafe
