/*
 * Fills the boards that tell about one computer model: what it requires, what it costs besides
 * coins, and the button that buys it. SetData stores the group and redraws through the virtual
 * UpdateItem; the first two boards hide unless the model is for sale. On the button board a tap
 * leads to Buy, directly or after a film, and then to the check panel, whose closing leads back to
 * UpdateItem.
 */
#include "hall/computers/PCComonentInfoBorads.h"

#include "config/LanguageManager.h"
#include "config/tables/PcComponentCfgs.h"
#include "engine/templates/ComponentType.h"
#include "goods/GoodsFactory.h"
#include "goods/conditions/ConditionHelper.h"
#include "hall/computers/PCComponentLevelUpPurchaseOperation.h"
#include "hall/computers/StackPop_GetNewPcComponent.h"
#include "hall/computers/StackPop_HasGetNewComponentPanel.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/analytics/TKAnalytics.h"
#include "ui/StackPopManager.h"
#include "ui/names/StackPopEnum.h"

#include <boost/algorithm/string/join.hpp>

namespace cafe {

COMPONENT(PCComonentConditionAreaInfoBorad);
COMPONENT(PCComonentConsumeAreaInfoBorad);
COMPONENT(PCComonentButtonAreaInfoBorad);

void PCComonentInfoBorad::SetData(const PcComponentDataGroup& dataGroup) {
    data_ = dataGroup;
    UpdateItem();
}

void PCComonentConditionAreaInfoBorad::UpdateItem() {
    GetNode().SetActive(IsForSale());
    if (!IsForSale()) {
        return;
    }
    std::vector<UIDescriptionLinesInfo> lines;
    for (const ConditionView condition : data_.config->unlocks()) {
        lines.push_back(ConditionHelper::ToLine(condition));
    }
    _Affect->SetClearTexts();
    _Affect->SetText(lines);
}

void PCComonentConsumeAreaInfoBorad::UpdateItem() {
    GetNode().SetActive(IsForSale());
    if (IsForSale()) {
        _AbleConsumes->SetGoods(GoodsFactory::Convert(data_.config->levelupconsume()));
    }
}

// ---- the buttons

void PCComonentButtonAreaInfoBorad::Created() {
    PCComonentInfoBorad::Created();
    _PurchaseButton->onClick.Add(this, &PCComonentButtonAreaInfoBorad::OnClickButton);
    m_FixCoinButton->onClick.Add(this, &PCComonentButtonAreaInfoBorad::OnClick_FixCoinButton);
}

void PCComonentButtonAreaInfoBorad::Shown() {
    PCComonentInfoBorad::Shown();
    TKAnalytics::show_button("硬件信息");
}

void PCComonentButtonAreaInfoBorad::UpdateItem() {
    if (!data_.IsEnable()) {
        return;
    }
    // The group is a snapshot: _State and configNextLevel were worked out when it was built. It is
    // built again from the same id, since a purchase may have raised the installed level
    // meanwhile; without this a model just bought would still be offered.
    data_ = PcComponentDataGroup(data_.config->id());
    _DiffStyle->Display(IsForSale() ? "Able" : "Disable");
    if (IsForSale()) {
        // The table gives a percentage, so a videofixcoin of 30 is handed over as 0.3.
        _PurchaseButton->SetPriceWithFix_Coin(data_.config->levelupneedcoins(), "UI_Pop_PCCompInfo_PurchaseButton",
                                              static_cast<float>(data_.config->videofixcoin()) * 0.01F,
                                              {this, &PCComonentButtonAreaInfoBorad::OfferFilm});
        // Only the type is captured and the operation is built at each call, so the answer fits
        // the level installed at that moment.
        _PurchaseButton->SetWouldBuy(
            [type = data_._Type] { return PCComponentLevelUpPurchaseOperation(type, false).IsPossible(); });
    } else {
        const bool isInUse = data_._State == PCComponentUIStateEnum::Using;
        _DisableText->SetText(ExtendMethods::ToLanguage(isInUse ? "UI_PCComp_Using" : "UI_PCComp_Obsolete"));
        // A range of 120 and 150 reads "120–150"; a single entry stands alone.
        score_->SetText(
            ExtendMethods::ToLanguage("UI_PCComp_Score_Format1", boost::join(data_.config->scorerange(), "–")));
    }
}

// A film makes up for coins, and for nothing else.
void PCComonentButtonAreaInfoBorad::OfferFilm(bool hasShare) {
    PCComponentLevelUpPurchaseOperation rest(data_._Type, true);
    rest.showMessage = false;
    m_FixCoinButton->GetNode().SetActive(hasShare && rest.IsMeetConditions());
    m_FixCoinButton->SetRewardText("UI_Common_VideoFixCoin");
}

void PCComonentButtonAreaInfoBorad::OnClickButton() {
    if (data_.IsEnable()) {
        Buy(data_.config->id(), false);
    }
}

// The film is for the model that was shown when it began.
void PCComonentButtonAreaInfoBorad::OnClick_FixCoinButton() {
    AdsPlayManager::Reward().Play({this, [this, id = data_.config->id()] { Buy(id, true); }},
                                  "Ads_Reward_PurchaseHardware");
}

void PCComonentButtonAreaInfoBorad::Buy(const std::string& rowID, bool withFilm) {
    // Read anew, as the level may have risen since the board was drawn. With level 3 installed,
    // the level 4 model is the next one; once it is bought, the same id finds level 5 in
    // configNextLevel and the call ends here.
    const PcComponentDataGroup model(rowID);
    const bool isNext = model.config == model.configNextLevel; // a second tap mustn't buy the one after it
    if (!isNext || !PCComponentLevelUpPurchaseOperation(model._Type, withFilm).IsMeetConditions()) {
        return;
    }
    // Built with the coins in its cost either way; only the check above leaves them out, and only
    // after a film.
    PCComponentLevelUpPurchaseOperation purchase(model._Type, false);
    if (!(withFilm ? purchase.PurchaseWithFilm() : purchase.Purchase())) {
        return;
    }
    if (_BasePop->IsOpen()) {
        _BasePop->Close();
    }
    OpenCheckPannel(rowID);
}

void PCComonentButtonAreaInfoBorad::OpenCheckPannel(const std::string& rowID) {
    if (auto* const panel = StackPopManager::Instance().Open<StackPop_HasGetNewComponentPanel>(
            StackPopEnum::StackPop_HasGetNewComponentPanel)) {
        panel->Show(rowID);
        panel->SetOnCloseCallback({this, &PCComonentButtonAreaInfoBorad::OnCheckPanel});
    }
}

void PCComonentButtonAreaInfoBorad::OnCheckPanel() {
    // Must come first: it replaces data_, and only then does configNextLevel name the model after
    // the one just bought. That is null once the last one is installed, and the list gets an empty
    // id.
    UpdateItem();
    if (auto* const list = StackPopManager::Instance().GetInstance<StackPop_GetNewPcComponent>(
            StackPopEnum::StackPop_GetNewPcComponent)) {
        list->UpdateScollView(data_.configNextLevel != nullptr ? data_.configNextLevel->id() : "");
    }
}

} // namespace cafe
