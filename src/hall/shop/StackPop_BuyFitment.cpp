/*
 * Runs the pop in which a decoration is bought, awaited or put in its place. InitData stores the
 * id and its record, then UpdateItem derives _State and sets the lines and buttons from it.
 * Purchases with or without a film both pass through Welcome, which uses the piece and grants its
 * awards, and then return to UpdateItem so that the buttons offer the next step. Deliveries and
 * bag changes lead to the same redraw while the pop is shown. Virtual methods let a derived pop
 * change lines and buttons.
 */
#include "hall/shop/StackPop_BuyFitment.h"

#include "api/Guide.h"
#include "config/tables/HallDecoratCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/templates/ComponentType.h"
#include "goods/AwardHelper.h"
#include "goods/GoodsID.h"
#include "goods/HallDecExtends.h"
#include "goods/conditions/ConditionHelper.h"
#include "goods/use/UseGoodsOperation.h"
#include "hall/decorations/AffectHelper.h"
#include "hall/decorations/HallDecPurchaseOperation.h"
#include "platform/EventCenter.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/analytics/TKAnalytics.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"

namespace cafe {

COMPONENT(StackPop_BuyFitment);

namespace {

// What has just been bought goes to its place if it can, and brings its new members.
void Welcome(const HallDecorateCfg& piece) {
    UseHallDecOperation(piece.id()).Use();
    AwardHelper::GetAwardsByGoods(GoodsFactory::Convert(piece.buyawards()));
}

} // namespace

void StackPop_BuyFitment::Created() {
    StackPopBase::Created();
    _PurchaseButton->onClick.Add(this, &StackPop_BuyFitment::Btn_OnClick);
    _AdsPurchaseButton->onClick.Add(this, &StackPop_BuyFitment::Btn_OnRewardClick_BuyFitment);
    _UseButton->onClick.Add(this, &StackPop_BuyFitment::UseDec);
}

void StackPop_BuyFitment::Shown() {
    StackPopBase::Shown();
    // Both listeners are added under this as their key at each showing, and Hidden drops them by
    // that key. Without that pairing a second showing would add them again and a hidden pop would
    // go on redrawing.
    MEventCentre::AddListener<OnDeliverCompleteArgs>(this, MEventType::OnDeliverComplete,
                                                     {this, &StackPop_BuyFitment::OnDeliverComplete});
    MEventCentre::AddListener<OnBagGoodsItemCountChangedArgs>(this, MEventType::OnBagGoodsItemCountChanged,
                                                              {this, &StackPop_BuyFitment::OnGoodsChanged});
    if (!api::Guide::Get().IsGuiding()) {
        api::Guide::Get().HideHandTip();
    }
}

void StackPop_BuyFitment::Hidden() {
    StackPopBase::Hidden();
    MEventCentre::RemoveListener(this);
}

void StackPop_BuyFitment::Opened() {
    TKAnalytics::show_button("设施详情弹框");
}

// He has seen it, also when he didn't come by its card.
void StackPop_BuyFitment::Closed() {
    RedPointManager::Instance().Boradcast(RedPointGroup::NewDecFind, _ReadID, false);
    RedPointManager::Instance().Boradcast(RedPointGroup::DeliverComplete, _ReadID, false);
    // The reference is given up before the card redraws, so the pop holds no card once it is
    // closed. A pop that was opened without a card skips this.
    if (const Ref<HallDecElement> card = std::exchange(m_ClickFrom, nullptr)) {
        card->UpdateItem();
    }
}

// ---- what it shows

void StackPop_BuyFitment::InitData(std::string_view targetID, HallDecElement* clickFrom) {
    m_ClickFrom = clickFrom;
    _ReadID = targetID;
    _Config = GameDataManager::HallDecoratCfgs().FindConfig(targetID);
    _DeliverText->SetID(targetID);
    _HalldecInfoBorad->SetID(targetID);
    // Comes last because it reads both _ReadID and _Config, which have to belong to the same piece
    // by then.
    UpdateItem();
}

void StackPop_BuyFitment::UpdateItem() {
    _State = HallDecorationUserData::CheckState(_ReadID);
    if (_Config == nullptr) {
        LLog::e("", "Stack pop Null Data");
        return;
    }
    _AffectDes->SetClearTexts();
    _AffectDes->SetText(GetHallDecAffectDescrition());
    _ButtonFieldDiff->Display(_State);
    _DeliverText->UpdateItem();
    UpdateButton();
}

void StackPop_BuyFitment::OnDeliverComplete(const OnDeliverCompleteArgs& args) {
    if (args.ID == _ReadID) {
        UpdateItem();
    }
}

// The hall goes on earning behind the pop.
void StackPop_BuyFitment::OnGoodsChanged(const OnBagGoodsItemCountChangedArgs&) {
    // Of the states, this is the one with a price on show, so a change in the bag matters only
    // here.
    if (_State == HallDecStateEnum::NeedBuy) {
        UpdateItem();
    }
}

StackPop_BuyFitment::Lines StackPop_BuyFitment::GetHallDecAffectDescrition() {
    Lines lines;
    if (!_Config->buyawards().empty()) {
        // Only the first award is put into words, and an empty text adds no line.
        if (std::string award = AwardHelper::ConvertToString(GoodsFactory::Convert(_Config->buyawards(0)));
            !award.empty()) {
            lines.push_back({std::move(award)});
        }
    }
    AddEffects(lines);
    if (!_Config->unlocks().empty()) {
        AddRequirement(lines);
    }
    return lines;
}

void StackPop_BuyFitment::AddEffects(Lines& lines) const {
    constexpr std::size_t kMostLines = 4;
    // Outside the VIP room the loop ends after the first effect, even if that one has no text.
    // Inside it, effects are added until there are four lines, and the award line counts: with an
    // award and five effects, three effects are shown. The requirement is added later and isn't
    // held to this limit.
    const bool showsAll = HallDecExtends::IsVipRoom(HallDecExtends::DecType(*_Config));
    for (const CfgCondition& effect : _Config->affects()) {
        if (std::string text = AffectHelper::ConvertToString(effect); !text.empty() && lines.size() < kMostLines) {
            lines.push_back({std::move(text)});
        }
        if (!showsAll) {
            return;
        }
    }
}

void StackPop_BuyFitment::AddRequirement(Lines& lines) {
    if (!GameDataManager::Record<HallDecorationUserData>().HasDecoration(_ReadID)) {
        lines.push_back(Requirement());
    }
}

const CfgCondition& StackPop_BuyFitment::NextCondition() const {
    const CfgCondition* const missing = ConditionHelper::GetNotMeetCondition(_Config->unlocks());
    // unlocks(0) needs at least one entry. GetHallDecAffectDescrition sees to that by calling
    // AddRequirement only when unlocks isn't empty.
    return missing != nullptr ? *missing : _Config->unlocks(0);
}

UIDescriptionLinesInfo StackPop_BuyFitment::Requirement() const {
    return ConditionHelper::ToLine(ConditionView(NextCondition()));
}

void StackPop_BuyFitment::UpdateButton() {
    _DeliverText->ToggleTrace(_State == HallDecStateEnum::Deliver);
    switch (_State) {
    case HallDecStateEnum::NeedBuy:
        // Returns without the OfferFilm(false) below, because ShowPrice settles the film button
        // itself. In the other states that call hides it.
        ShowPrice();
        return;
    case HallDecStateEnum::Deliver:
        _PurchaseButton->SetNormalText("UI_PopBuyFitment_Button_Dliver");
        break;
    case HallDecStateEnum::HasBuy:
        _UseButton->SetNormalText("UI_PopBuyFitment_Button_Use");
        break;
    case HallDecStateEnum::Using:
        _PurchaseButton->SetNormalText("UI_PopBuyFitment_Button_Using");
        break;
    default:
        break;
    }
    OfferFilm(false);
}

// A film makes up for coins only, so there is none for what is paid in the VIP room's gold.
void StackPop_BuyFitment::ShowPrice() {
    // A piece without a listed cost is priced at zero coins. If there are several costs, the
    // button shows the first.
    const DefaultConsume price = _Config->buyconsumes().empty() ? GoodsFactory::GetCoinConsume(0)
                                                                : GoodsFactory::Convert(_Config->buyconsumes(0));
    if (price.GetGoodsID() != GoodsID::ID_GOLD) {
        _PurchaseButton->SetPrice(price.Count(), "购买", PricePlate::SpriteOf(price));
        OfferFilm(false);
    } else {
        // videofixcoin is in hundredths: 25 becomes 0.25. OfferFilm goes along as a callback, and
        // its argument decides whether the film button may appear at all.
        _PurchaseButton->SetPriceWithFix_Coin(price.Count(), "购买",
                                              static_cast<float>(_Config->videofixcoin()) * 0.01F,
                                              {this, &StackPop_BuyFitment::OfferFilm});
    }
    // The id is copied into the check, so it goes on asking about this piece even after the pop
    // has turned to another.
    _PurchaseButton->SetWouldBuy([id = _ReadID] { return HallDecPurchaseOperation(id).IsPossible(); });
}

void StackPop_BuyFitment::OfferFilm(bool isAllowFixCoin) {
    const HallDecPurchaseOperation purchase(_ReadID);
    std::vector<DefaultConsume> materials = purchase.GetPurchaseConsume();
    // Coins are taken out because the film makes up for them; the rest must be at hand. A cost of
    // 500 coins and 2 of another good leaves only the 2 to check.
    std::erase_if(materials, [](const DefaultConsume& cost) { return cost.GetGoodsID() == GoodsID::ID_GOLD; });
    _AdsPurchaseButton->SetRewardText("UI_Common_VideoFixCoin");
    _AdsPurchaseButton->GetNode().SetActive(isAllowFixCoin && ConsumeHelper::CheckConsume(materials) &&
                                            ConditionHelper::IsMeetCondition(purchase.GetPurchaseCondition()));
}

// ---- its buttons

void StackPop_BuyFitment::Btn_OnClick() {
    // The same button also carries the texts for Deliver and Using, and a tap does nothing in
    // those states. The state is tested first, so Purchase isn't even tried then.
    if (_State != HallDecStateEnum::NeedBuy || !HallDecPurchaseOperation(_ReadID).Purchase()) {
        return;
    }
    EventCenter::SendEvent("BuyHallItem", _ReadID);
    UIManager::ShowMessageCenter("Msg_Purchase_Suc");
    Welcome(*_Config); // which may have more to say: a computer still needs its desk
    UpdateItem();
}

// The film is for this piece, whichever one the pop shows when it ends.
void StackPop_BuyFitment::Btn_OnRewardClick_BuyFitment() {
    if (_State == HallDecStateEnum::NeedBuy) {
        AdsPlayManager::Reward().Play({this, [this, piece = _Config] { BuyWithFilm(*piece); }},
                                      "Ads_Reward_HallDec_Purchase");
    }
}

void StackPop_BuyFitment::BuyWithFilm(const HallDecorateCfg& piece) {
    if (!HallDecPurchaseOperation(piece.id()).PurchaseWithFilm()) {
        return;
    }
    Welcome(piece);
    // The pop may have been closed during the film. The purchase and its awards still count then,
    // and only the redraw is left out.
    if (IsOpen()) {
        UpdateItem();
    }
}

void StackPop_BuyFitment::UseDec() {
    // If the piece can't be used, the pop stays open.
    if (_State == HallDecStateEnum::HasBuy && UseHallDecOperation(_ReadID).Use()) {
        Close();
    }
}

} // namespace cafe
