/*
 * Shows the count of one kind of goods and lets new goods fly to it. Bring books the goods at
 * once, while Fly spreads them over pieces whose sum waits in coming_. Refresh subtracts coming_
 * from the Book's count, and each landing piece takes its part off again, so the number climbs
 * piece by piece.
 */
#include "game/screens/GoodsCounter.h"

#include "engine/anim/Moves.h"
#include "engine/draw/Image.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"
#include "game/Book.h"
#include "game/Words.h"
#include "game/screens/HallScreen.h"

namespace cafe {

COMPONENT(GoodsCounter);

using namespace engine;

namespace {

std::vector<Ref<GoodsCounter>> counters; // all that were ever shown; those that are gone are skipped

} // namespace

void GoodsCounter::Created() {
    std::erase_if(counters, [](const auto& old) { return !old; });
    counters.emplace_back(this);
    Book::Get().changed.Add(this, &GoodsCounter::Refresh);
    Refresh();
}

GoodsCounter* GoodsCounter::Find(std::string_view goods) {
    for (const Ref<GoodsCounter>& each : counters) {
        if (each && each->goods_ == goods) {
            return each.Get();
        }
    }
    return nullptr;
}

void GoodsCounter::Bring(std::string_view goods, std::int64_t count, Vec2 from) {
    // Fly comes before Add, so that a Refresh set off by the Add already finds the new goods in
    // coming_.
    GoodsCounter* const counter = Find(goods);
    if (counter != nullptr) {
        counter->Fly(count, from);
    }
    Book::Get().Add(goods, count);
}

void GoodsCounter::Fly(std::int64_t count, Vec2 from) {
    Node* const sky = HallScreen::Current() != nullptr ? HallScreen::Current()->Sky() : nullptr;
    // Nothing has been added to coming_ yet, so without a sky the number simply shows the full
    // count.
    if (sky == nullptr) {
        return;
    }
    constexpr int kMost = 5;
    // A count of 3 gives one piece, 25 gives three, and 40 or more gives five.
    const int pieces = static_cast<int>(std::min<std::int64_t>(kMost, 1 + count / 10));
    for (int i = 0; i < pieces; ++i) {
        Node& piece = Templates::Get().Show("FlyingGoods", sky);
        piece.Get<Image>()->SetPicture(icon_->Get<Image>()->GetPicture());
        piece.SetWorldPosition(from + Vec2{0.07F * static_cast<float>(i % 3 - 1), 0.05F * static_cast<float>(i / 2)});
        // The first piece also takes the remainder, so that the parts add up to count: 47 in five
        // pieces is 11 and four times 9.
        const std::int64_t part = i == 0 ? count - count / pieces * (pieces - 1) : count / pieces;
        coming_ += part;
        MoveWorldTo(piece, icon_->WorldPosition(), 0.6F)
            .Eased(Ease::InOutQuad)
            .Delayed(0.06F * static_cast<float>(i))
            .OnDone(this, [this, part, node = Ref<Node>(piece)] {
                node->Destroy();
                Land(part);
            });
    }
}

void GoodsCounter::Land(std::int64_t count) {
    coming_ -= count;
    Refresh();
    CompleteTweens(icon_);
    Punch(icon_, 0.2F, 0.25F, 4);
}

void GoodsCounter::Refresh() {
    // Stays at 0 when more is in the air than the Book holds, as between Fly and Add.
    number_->SetText(ShortNumber(std::max<std::int64_t>(0, Book::Get().Count(goods_).value_or(0) - coming_)));
}

} // namespace cafe
