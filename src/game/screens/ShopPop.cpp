/*
 * Lists wares and sells them level by level. ShopPop owns the wares, and the recycled rows only
 * display one and pass its index back to Buy. Levels, coins, members and the chosen style are read
 * from the Book each time, so a row is right only after a refresh, which comes every second and
 * after each Buy.
 */
#include "game/screens/ShopPop.h"

#include "engine/templates/ComponentType.h"
#include "engine/time/Clock.h"
#include "game/Book.h"
#include "game/Words.h"
#include "game/hall/Shift.h"
#include "game/screens/HallScreen.h"

#include <cmath>

namespace cafe {

COMPONENT(ShopRow);
COMPONENT(ShopPop);

using namespace engine;

namespace {

bool IsSecret(const Ware& ware) {
    // Exactly the required number of members already reveals the ware.
    return Book::Get().Record().member < ware.members;
}

} // namespace

std::int64_t Ware::PriceAt(int level) const {
    // Starts from the base price every time, so rounding to tens doesn't build up: 100 at 1.7
    // costs 100, 170, 290, then 490.
    const double exact = static_cast<double>(price) * std::pow(dearer, level);
    return std::llround(exact / 10) * 10;
}

int Ware::Level() const {
    // A free ware counts as fully raised, so it never shows a price and can't be paid for.
    return price == 0 ? most : Book::Get().Level(id);
}

// ---- a row

void ShopRow::Show(const Ware& ware, int index) {
    // Rows are reused for other wares, so the index is renewed with each Show; Buy sends it on.
    index_ = index;
    const int level = ware.Level();
    const bool isSecret = IsSecret(ware);
    ground_->SetColor(ware.ground);
    picture_->SetPicture(ware.picture);
    picture_->SetSilhouette(isSecret);
    picture_->SetColor(isSecret ? secret_ : Color{});
    title_->SetText(isSecret ? "???" : Words(ware.title));
    level_->SetText(Format("Lv.{}", level));
    level_->GetNode().Parent()->SetActive(ware.most > 1);
    note_->SetText(isSecret ? Format(Words("UI_Need_Members"), ware.members) : Words(ware.note));
    ShowBar(ware, level);
    ShowButton(ware, level);
}

void ShopRow::ShowBar(const Ware& ware, int level) {
    bar_->GetNode().SetActive(level > 0 && ware.most > 1);
    if (ware.shifts) {
        const Shift shift = Shift::Of(ware.id);
        fill_->SetColor(shift.isWorking ? working_ : resting_);
        // The bar runs empty as the shift goes on: a part of 0.25 leaves it at 0.75.
        bar_->SetValue(1 - shift.part);
        barText_->SetText(Format("{} {}", Words(shift.isWorking ? "UI_Working" : "UI_Resting"), ShortTime(shift.left)));
    } else {
        fill_->SetColor(working_);
        bar_->SetValue(static_cast<float>(level) / static_cast<float>(ware.most));
        barText_->SetText(Format("{} / {}", level, ware.most));
    }
}

void ShopRow::ShowButton(const Ware& ware, int level) {
    const bool isFull = level >= ware.most;
    const bool isUsed = ware.style >= 0 && Book::Get().Record().style == ware.style;
    // A style that is bought but not in use keeps its button, now for choosing. The style in use
    // and full wares without a style show the done text instead, and everything else shows the
    // price.
    const bool isChoice = isFull && ware.style >= 0 && !isUsed;
    button_->GetNode().SetActive(!isUsed && (!isFull || isChoice));
    done_->GetNode().SetActive(isUsed || (isFull && !isChoice));
    done_->SetText(Words(isUsed ? "UI_In_Use" : "UI_Full_Level"));
    if (isChoice) {
        button_->Show(ButtonLook::Blue, Words("UI_Use"));
    } else {
        button_->ShowPrice(ware.PriceAt(level));
    }
}

void ShopRow::Buy() {
    // Works only for a row that sits somewhere below a ShopPop.
    GetNode().GetAbove<ShopPop>()->Buy(index_);
}

// ---- the list

void ShopPop::Started() {
    list_->Bind(this, &ShopPop::FillRow);
    list_->SetCount(static_cast<int>(wares_.size()));
}

void ShopPop::FillRow(int index, Node& row) {
    row.Get<ShopRow>()->Show(wares_[static_cast<std::size_t>(index)], index);
}

void ShopPop::Step() {
    // Compares whole seconds, so the list is refilled about once a second and not in every frame.
    const int now = static_cast<int>(Clock::Get().Now());
    if (now != second_) { // coins come in and shifts go on while the list is open
        second_ = now;
        list_->Refresh();
    }
}

void ShopPop::Buy(int index) {
    const Ware& ware = wares_[static_cast<std::size_t>(index)];
    Book& book = Book::Get();
    // Level and price are worked out anew, so the tap is judged by the Book and not by what the
    // row last showed.
    const int level = ware.Level();
    if (IsSecret(ware)) {
        HallScreen::Say(Format(Words("UI_Need_Members"), ware.members));
    } else if (level >= ware.most) {
        // Choosing a style that is already bought costs nothing.
        if (ware.style >= 0) {
            book.SetStyle(ware.style);
        }
    } else if (book.Pay("coin", ware.PriceAt(level))) {
        book.Raise(ware.id);
        // The level was read before Raise, so one more is the level just bought.
        book.Tell(Format("buy {} {}", ware.id, level + 1));
        if (ware.style >= 0) {
            book.SetStyle(ware.style);
        }
    } else {
        HallScreen::Say(Words("UI_Too_Dear"));
    }
    list_->Refresh();
}

} // namespace cafe
