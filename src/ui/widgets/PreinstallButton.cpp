/*
 * Fills one of four looks of a button with text and has DiffStyle display it. The price look does
 * more: it fits its line to the button's width and gives the ground behind it a condition that
 * decides its picture. All setters start from a cleared "missing" text, so nothing of an earlier
 * look is left there. Taps of the inner button are passed on through onClick whatever the look.
 */
#include "ui/widgets/PreinstallButton.h"

#include "api/Goods.h"
#include "config/LanguageManager.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(PreinstallButton);

void PreinstallButton::Created() {
    GameBase::Created();
    Button->onClick.Add(this, &PreinstallButton::OnClickButton);
}

// ---- a price

std::string PreinstallButton::Number(std::int64_t number) const {
    // Used for the price and for what is missing, so that both are written alike.
    return showByBigNum ? ExtendMethods::ToBigNumStr(number) : std::to_string(number);
}

void PreinstallButton::SetNeed(const std::string& text) {
    if (NeedPriceImageText) {
        NeedPriceImageText->SetText(text);
    }
}

void PreinstallButton::SetPrice(std::int64_t price, std::string_view stateLanID, std::string_view spriteResName) {
    const std::string amount = price == 0 ? ExtendMethods::ToLanguage("UI_Button_Free") : Number(price);
    Price->SetText(GameExtends::ToSpriteText(spriteResName) + " " + amount);
    SetNeed("");
    Show(PreinstallButtonStyle::Purchase, State, stateLanID);
    // Measures both labels, so it has to come after Price and State have their new texts.
    FitPrice();
    // Drops the condition of an earlier price. Whoever wants one sets it after this call.
    SetWouldBuy({});
}

// Long words make the whole line smaller, so that it stays on the button.
void PreinstallButton::FitPrice() {
    constexpr float kBorder = 14, kBetween = 12;
    const float room = GetNode().Size().x - 2 * kBorder;
    engine::Node& line = *Price->GetNode().Parent();
    const bool isInLine = State->GetNode().Parent() == &line; // a narrow button has the word above it
    const float wanted = (isInLine ? State->PreferredSize().x + kBetween : 0) + Price->PreferredSize().x;
    // With a width of 200 the room is 172. A word of 120 and a price of 83 want 120 + 12 + 83 =
    // 215, so the line is scaled to 0.8. A line that fits goes back to 1, and a button without a
    // usable width isn't scaled to zero or below.
    line.SetScale(wanted > room && room > 0 ? room / wanted : 1.0F);
}

void PreinstallButton::SetPriceWithFix(const Currency& currency, std::int64_t price, std::string_view stateLanID,
                                       float fixCoinRate, const CanFix& canFix) {
    SetPrice(price, stateLanID, currency.sprite);
    // Must follow SetPrice, which clears the ground's condition and the missing text; the other
    // way round both would be lost.
    ground_->SetPrice(currency.goodsID, price);
    const std::int64_t has = api::Goods::Get().GetGoodsCount(currency.goodsID);
    if (has < price) {
        SetNeed(ExtendMethods::ToLanguage(currency.notEnoughFormat1, Number(price - has)));
    }
    const auto reduced = static_cast<std::int64_t>(static_cast<float>(price) * fixCoinRate);
    // Called in every case, so the caller also hears when there is nothing to offer. For a price
    // of 1000 and a rate of 0.75, reduced is 750: 800 coins give true with 200 missing, 700 give
    // false, and so do 1000.
    canFix(has < price && has >= reduced);
}

// This and its siblings differ only in the goods counted, the sprite before the price and the text
// for what is missing. Currency holds views, which is fine for literals as they last as long as
// the program.
void PreinstallButton::SetPriceWithFix_Coin(std::int64_t price, std::string_view state, float rate, CanFix canFix) {
    SetPriceWithFix({"goods_gold", "cash_icon", "UI_NeedGold_Format1"}, price, state, rate, canFix);
}
void PreinstallButton::SetPriceWithFix_Exp(std::int64_t price, std::string_view state, float rate, CanFix canFix) {
    SetPriceWithFix({"goods_exp", "exp_icon", "UI_NeedExp_Format1"}, price, state, rate, canFix);
}
void PreinstallButton::SetPriceWithFix_Debris(std::int64_t price, std::string_view state, float rate, CanFix canFix) {
    SetPriceWithFix({"goods_mobadebris", "Debris_Icon", "UI_NeedMOBADebris_Format1"}, price, state, rate, canFix);
}
void PreinstallButton::SetPriceWithFix_Chip(std::int64_t price, std::string_view state, float rate, CanFix canFix) {
    SetPriceWithFix({"goods_chip", "chip_icon", "UI_NeedChip_Format1"}, price, state, rate, canFix);
}
void PreinstallButton::SetPriceWithFix_Diamond(std::int64_t price, std::string_view state, float rate, CanFix canFix) {
    SetPriceWithFix({"goods_diamond", "Diamond_Icon", "UI_NeedDiamond_Format1"}, price, state, rate, canFix);
}

// ---- other looks

void PreinstallButton::Show(PreinstallButtonStyle style, const Ref<CustomImageText>& label, std::string_view textID) {
    label->SetText(ExtendMethods::ToLanguage(textID));
    DiffStyle->Display(style);
}

void PreinstallButton::SetNormalText(std::string_view normalTextID) {
    SetNeed("");
    Show(PreinstallButtonStyle::Normal, NormalText, normalTextID);
}
void PreinstallButton::SetRewardText(std::string_view textID, bool isFilm) {
    SetNeed("");
    camera_->SetActive(isFilm);
    engine::Node& words = RewardText->GetNode();
    // The place from the template is kept at the first call, before the next line can overwrite
    // it. If it is 40, a call without a film moves the words to 0, and a later one with a film
    // finds 40 again.
    besideCamera_ = besideCamera_.value_or(words.Anchored().x);
    words.SetAnchored({isFilm ? *besideCamera_ : 0, words.Anchored().y});
    Show(PreinstallButtonStyle::Reward, RewardText, textID);
}
void PreinstallButton::SetDisableText(std::string_view disablelTextID) {
    SetNeed("");
    Show(PreinstallButtonStyle::Disable, DisableText, disablelTextID);
}

} // namespace cafe
