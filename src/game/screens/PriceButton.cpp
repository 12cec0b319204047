/*
 * Dresses a button in a look, a text and an optional icon, and picks the look for a price by the
 * coins in the Book.
 */
#include "game/screens/PriceButton.h"

#include "engine/templates/ComponentType.h"
#include "game/Book.h"
#include "game/Words.h"

namespace cafe {

COMPONENT(PriceButton);

using namespace engine;

void PriceButton::Show(ButtonLook look, std::string_view text, const Picture* icon) {
    // A look without a picture in looks_ keeps the background it had.
    if (const auto index = static_cast<std::size_t>(look); index < looks_.size()) {
        back_->SetPicture(looks_[index]);
    }
    label_->SetText(text);
    icon_->GetNode().SetActive(icon != nullptr);
    icon_->SetPicture(icon);
    Node& words = label_->GetNode();
    // With the default 14 and 38, an icon gives a left edge of 52, a size delta of -66 and a shift
    // of 19; without one it's -28 and 0.
    const float left = margin_ + (icon != nullptr ? iconRoom_ : 0);
    words.SetSizeDelta({-left - margin_, words.SizeDelta().y});
    words.SetAnchored({(left - margin_) / 2, words.Anchored().y});
}

void PriceButton::ShowPrice(std::int64_t price) {
    // Having exactly the price is enough. Grey is only a look here and doesn't block the tap.
    Show(Book::Get().Record().coin >= price ? ButtonLook::Go : ButtonLook::Grey, ShortNumber(price), coin_);
}

} // namespace cafe
