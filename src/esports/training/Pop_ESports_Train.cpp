/*
 * Runs the training popup of one area: the zone where a member is sent or an award claimed, the
 * area's texts, and a bag of goods that shorten the training. Show opens it and hands over the
 * area; RefreshUI then fills all parts from that area's present level. It runs again when a
 * training starts there. The bag is made at the first filling and given up when the popup closes.
 */
#include "esports/training/Pop_ESports_Train.h"

#include "config/LanguageManager.h"
#include "config/tables/ESportsAreaCfgs.h"
#include "core/ExtendScene.h"
#include "core/MEventCentre.h"
#include "core/events/ClubEvents.h"
#include "engine/templates/ComponentType.h"
#include "esports/areas/ESportsAreaLevelUpInfoBorad.h"
#include "esports/areas/StackPop_ESports_AreaBuild.h"
#include "esports/training/UseGoodsRealize_ReleaseTrainTime.h"
#include "goods/screens/CurrencyButtons.h"
#include "ui/PopManager.h"
#include "ui/UIManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(Pop_ESports_Train);

void Pop_ESports_Train::Show(ESportsAreaTypeEnum areaType) {
    PopManager& pops = PopManager::Instance();
    // A second call while the popup is open or waits its turn does nothing, and the area it was
    // opened for stays.
    if (pops.IsOpeningOrWaiting(PopName::Pop_ESports_Train)) {
        return;
    }
    if (auto* const pop = pops.Open<Pop_ESports_Train>(PopName::Pop_ESports_Train)) {
        pop->SetAreaType(areaType);
    }
}

Pop_ESports_Train* Pop_ESports_Train::GetOpen() {
    return PopManager::Instance().GetOpen<Pop_ESports_Train>(PopName::Pop_ESports_Train);
}

void Pop_ESports_Train::Created() {
    PopBase::Created();
    m_GotoLevelUp->onClick.Add(this, &Pop_ESports_Train::GotoLevelUp);
}

void Pop_ESports_Train::Shown() {
    PopBase::Shown();
    MEventCentre::AddListener<OnESportsMemberTrainStartArgs>(this, MEventType::OnESportsMemberTrainStart,
                                                             {this, &Pop_ESports_Train::OnTrainStart});
}

void Pop_ESports_Train::Hidden() {
    PopBase::Hidden();
    MEventCentre::RemoveListener(this);
}

void Pop_ESports_Train::Opened() {
    PopBase::Opened();
    // Has its counterpart in Closed; the two must stay paired, or the button would remain on top
    // after the popup is gone.
    FuncButton_Exp::SetFloatTop(true);
    RefreshUI();
}

void Pop_ESports_Train::Closed() {
    PopBase::Closed();
    FuncButton_Exp::SetFloatTop(false);
    if (_Bag) {
        _Bag->Close();
        // Emptied so that FillBag makes a new bag at the next opening and doesn't fill a closed
        // one.
        _Bag = nullptr;
    }
}

// ---- what it shows

void Pop_ESports_Train::SetAreaType(ESportsAreaTypeEnum areaType) {
    m_AreaType = areaType;
    // Before that the area is only noted, and Opened draws it.
    if (IsOpening()) {
        RefreshUI();
    }
}

void Pop_ESports_Train::RefreshUI() {
    const ESportsAreaDataGroup area(m_AreaType);
    // Without a level there is nothing to show, and the parts stay as they are.
    if (area._Intensify == nullptr) {
        return;
    }
    FillBag();
    _HandleZone->SetAreaType(m_AreaType);
    _ESportsAreaTopicBorad->SetAreaType(m_AreaType, area);
    m_Topic->SetText(ExtendMethods::ToLanguage(area._Config->popname()));
    _AwardImageText->SetText(ESportsAreaLevelUpInfoBorad::Effect(m_AreaType, *area._Intensify));
    m_GotoLevelUp->SetNormalText("UI_ESportsArea_PurchaseLevelUp_Button");
}

void Pop_ESports_Train::FillBag() {
    // Gathered anew at each refresh, because the goods that can be used depend on the area.
    std::vector<std::string> goods = UseGoodsRealize_ReleaseTrainTime::GetUseableGoodsWithType(m_AreaType);
    if (!_Bag) {
        _Bag = Bottom_Bag::Create(std::move(goods), bagPlace_.Get());
        _Bag->SetTopic("UI_BottomBag_ESports");
    } else {
        _Bag->SetDatas(std::move(goods));
    }
}

void Pop_ESports_Train::FlyOutOfBag(std::string_view goodsID, engine::Node& target) const {
    // No bag, or no such goods in it, means no flight. What flies is a copy, so the item's own
    // picture keeps its place.
    const InBagItem* const item = _Bag ? _Bag->FindItem(goodsID) : nullptr;
    if (item != nullptr) {
        ExtendMethods::CopyFlyToTarget(item->Picture(), &target, UIManager::StackPopParent(), 1);
    }
}

void Pop_ESports_Train::OnTrainStart(const OnESportsMemberTrainStartArgs& args) {
    // Trainings that start in other areas change nothing here.
    if (args.AreaType == m_AreaType) {
        RefreshUI();
    }
}

void Pop_ESports_Train::GotoLevelUp() {
    Close();
    StackPop_ESports_AreaBuild::Show(m_AreaType);
}

} // namespace cafe
