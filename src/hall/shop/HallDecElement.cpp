/*
 * Shows one decoration as a card and keeps it up to date. A piece is set through UpdateItem(index,
 * data); after that, events and Shown lead to UpdateItem(), which redraws red dots, name and icon
 * and goes on to UpdateStyle and UpdatePrice. _Style, read from HallDecorationUserData, decides on
 * the look, the price and what a tap does.
 */
#include "hall/shop/HallDecElement.h"

#include "config/LanguageManager.h"
#include "config/tables/HallDecoratCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/templates/ComponentType.h"
#include "goods/GoodsFactory.h"
#include "goods/HallDecExtends.h"
#include "hall/decorations/HallDecPurchaseOperation.h"
#include "hall/shop/BuyFitmentFactory.h"

namespace cafe {

COMPONENT(DecElement);
COMPONENT(HallDecElement);

void HallDecElement::Created() {
    GameBase::Created();
    for (BaseRedPointReceiver* const dot : GetNode().GetAllBelow<BaseRedPointReceiver>()) {
        redpoints.emplace_back(dot);
    }
    _DecElement->_Button->onClick.Add(this, &HallDecElement::OnClick);
    Listen();
}

void HallDecElement::Listen() {
    // Takes the event's ID field as a pointer to member, so one lambda serves events whose
    // arguments name it differently. The ID is compared when the event comes, so a card given
    // another piece needs no new listeners.
    const auto onOwn = [this]<class Args>(MEventType type, std::string Args::*id) {
        MEventCentre::AddListener<Args>(type, {this, [this, id](const Args& args) {
                                                   if (args.*id == _ReadID) {
                                                       UpdateItem();
                                                   }
                                               }});
    };
    onOwn(MEventType::OnDecIsFinded, &OnDecIsFindedArgs::Id);
    onOwn(MEventType::OnAddDecoratSuc, &OnAddDecoratSucArgs::ID);
    onOwn(MEventType::OnDeliverComplete, &OnDeliverCompleteArgs::ID);
    onOwn(MEventType::OnClearDeliverCDByAdsInMenu, &OnClearDeliverCDByAdsInMenuArgs::ID);

    const auto onUse = [this](const OnUseDecoratSucArgs& args) {
        // Compared by type, not by ID: when one desk is put to use, the cards of the other desks
        // for that place must redraw too, as the one used before no longer is.
        if (_Config != nullptr && args._HallDecorateType == HallDecExtends::DecType(*_Config)) {
            UpdateItem();
        }
    };
    MEventCentre::AddListener<OnUseDecoratSucArgs>(MEventType::OnUseDecoratSuc, {this, onUse});
    // A changed stock alters just what can be paid, so the rest of the card isn't redrawn.
    MEventCentre::AddListener<OnBagGoodsItemCountChangedArgs>(MEventType::OnBagGoodsItemCountChanged,
                                                              {this, [this](const auto&) { UpdatePrice(); }});
}

void HallDecElement::Shown() {
    GameBase::Shown();
    UpdateItem();
}

void HallDecElement::UpdateItem(int, const HallDecorateCfg* data) {
    // Null leaves the card looking as it did, but makes UpdateItem() and a tap do nothing.
    _Config = data;
    if (data != nullptr) {
        _ReadID = data->id();
        UpdateItem();
    }
}

void HallDecElement::UpdateItem() {
    if (_Config == nullptr || !GetNode().IsActive()) {
        return;
    }
    // Each dot has to know the piece before UpdateRedPoints has it work out its state.
    for (const Ref<BaseRedPointReceiver>& dot : redpoints) {
        dot->SetCondition(_ReadID);
    }
    UpdateRedPoints();
    _DecElement->_Name->SetText(ExtendMethods::ToLanguage(_Config->nameid()));
    _DecElement->_Icon->SetPicture(GameFactoryManager::LoadIcon(_Config->itemicon()));
    UpdateStyle();
}

void HallDecElement::UpdateRedPoints() {
    for (const Ref<BaseRedPointReceiver>& dot : redpoints) {
        dot->UpdateState();
    }
}

void HallDecElement::UpdateStyle() {
    _Style = HallDecorationUserData::CheckState(_ReadID);
    const DecElement& card = *_DecElement;
    card._Group->Display(_Style);
    const bool isUnknown = _Style == HallDecStateEnum::Unfind;
    card._Icon->SetSilhouette(isUnknown);
    card._Icon->SetColor(isUnknown ? unknownColor_ : Color::Hex(0xFFFFFF));
    card._Info->SetText(_Style == HallDecStateEnum::Using    ? ExtendMethods::ToLanguage("UI_HallDec_Element1_Using")
                        : _Style == HallDecStateEnum::HasBuy ? ExtendMethods::ToLanguage("UI_HallDec_Element1_HasBuy")
                                                             : "");
    // Only the first cost is written out. A count below 1 gives an empty text, which clears the
    // price of a piece shown before.
    const bool isOnSale = _Style == HallDecStateEnum::NeedBuy && !_Config->buyconsumes().empty();
    const DefaultConsume price = isOnSale ? GoodsFactory::Convert(_Config->buyconsumes(0)) : DefaultConsume();
    card._Price->SetText(price.Count() >= 1
                             ? Format("{0} {1}", GameExtends::ToSpriteText(PricePlate::SpriteOf(price)), price.Count())
                             : "");
    UpdatePrice();
}

// Whether it can be paid changes with every coin.
void HallDecElement::UpdatePrice() {
    if (_Style == HallDecStateEnum::NeedBuy && GetNode().IsActive()) {
        _DecElement->plate->Show(HallDecPurchaseOperation(_ReadID));
    }
}

void HallDecElement::OnClick() {
    if (_Config == nullptr) {
        return;
    }
    // The state is read again, so that the tap doesn't act on an old one. An unfound piece goes to
    // its find condition, Null does nothing, and the other states open the pop.
    UpdateStyle();
    if (_Style == HallDecStateEnum::Unfind) {
        HallDecPurchaseOperation(_ReadID).IsMeetFindCondition(true);
    } else if (_Style != HallDecStateEnum::Null) {
        BuyFitmentFactory::OpenBuyFitment(_ReadID, this);
    }
}

} // namespace cafe
