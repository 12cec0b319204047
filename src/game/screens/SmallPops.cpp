/*
 * Holds three pops: one gives goods for watching a film, one shows progress towards a number of
 * members, and one lists what the player has. The film pop runs from Watch through Play to either
 * Finish, which gives the goods, or Leave, which doesn't; both close it. The other two read the
 * Book once when they start.
 */
#include "game/screens/SmallPops.h"

#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"
#include "game/Book.h"
#include "game/Words.h"
#include "game/screens/GoodsCounter.h"
#include "game/screens/HallScreen.h"

namespace cafe {

COMPONENT(FilmPop);
COMPONENT(GoalPop);
COMPONENT(BagPop);

using namespace engine;

// ---- films

void FilmPop::Watch() {
    // An unset scriptedEnd is not equal to None, so the film plays then.
    if (scriptedEnd == FilmEnd::None) {
        HallScreen::Say(Words("UI_No_Film"));
        return;
    }
    // An active film node means that Play is already running, so more taps don't start a second
    // one.
    if (!film_->IsActiveSelf()) {
        StartRoutine(Play());
    }
}

Routine FilmPop::Play() {
    constexpr float kLength = 3;
    film_->SetActive(true);
    finish_->SetActive(false);
    co_await EndOf(
        Animate(this, 0.0F, 1.0F, kLength, [this](float part) { bar_->SetValue(part); }).Eased(Ease::Linear));
    finish_->SetActive(true);
    // With no scripted end the routine stops here, and the pop stays open until Finish or Leave is
    // called.
    if (scriptedEnd == FilmEnd::Watch) {
        Finish();
    } else if (scriptedEnd == FilmEnd::Skip) {
        Leave();
    }
}

void FilmPop::Finish() {
    Book::Get().Tell(Format("film {}", goods_));
    // Has to come before Close, which destroys the node that the position is read from.
    GoodsCounter::Bring(goods_, count_, finish_->WorldPosition());
    Close();
}

void FilmPop::Leave() {
    Book::Get().Tell("film left");
    Close();
}

// ---- the club's door

void GoalPop::Started() {
    const std::int64_t now = Book::Get().Record().member;
    // The bar stops at full while the text keeps the real number: 60 of 50 members fills it and
    // reads "60 / 50".
    bar_->SetValue(static_cast<float>(std::min<std::int64_t>(now, members_)) / static_cast<float>(members_));
    number_->SetText(Format("{} / {}", now, members_));
    words_->SetText(now < members_ ? Format(Words("UI_Need_Members"), members_) : Words("UI_Club_Soon"));
}

// ---- the bag

void BagPop::Started() {
    for (const Entry& entry : entries_) {
        // The level counts only where the Book has no count at all; a count of 0 leaves the entry
        // out.
        if (Book::Get().Count(entry.id).value_or(Book::Get().Level(entry.id)) > 0) {
            // Points into entries_, which therefore mustn't change while the list is in use.
            held_.push_back(&entry);
        }
    }
    list_->Bind(this, &BagPop::FillCell);
    list_->SetCount(static_cast<int>(held_.size()));
}

void BagPop::FillCell(int index, Node& cell) {
    const Entry& entry = *held_[static_cast<std::size_t>(index)];
    cell.Find("Icon")->Get<Image>()->SetPicture(entry.picture);
    const auto count = Book::Get().Count(entry.id);
    cell.Find("Count")->Get<Text>()->SetText(count ? ShortNumber(*count)
                                                   : Format("Lv.{}", Book::Get().Level(entry.id)));
}

} // namespace cafe
