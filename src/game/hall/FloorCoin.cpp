/*
 * Keeps a growing pile of coins in step with its picture, and hands its value to the counter once.
 */
#include "game/hall/FloorCoin.h"

#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"
#include "game/Book.h"
#include "game/screens/GoodsCounter.h"

#include <algorithm>

namespace cafe {

COMPONENT(FloorCoin);

using namespace engine;

void FloorCoin::Add(std::int64_t value) {
    value_ += value;
    // Needs from_ in rising order: with 1, 50 and 200, a value of 60 reaches two and shows
    // pictures_[1].
    const std::size_t reached = static_cast<std::size_t>(
        std::count_if(from_.begin(), from_.end(), [&](std::int64_t from) { return value_ >= from; }));
    if (reached > 0 && reached <= pictures_.size()) {
        GetNode().Get<Sprite>()->SetPicture(pictures_[reached - 1]);
    }
    CompleteTweens(GetNode());
    Punch(this, 0.25F, 0.4F, 4);
}

void FloorCoin::Collect() {
    // A tap and the cleaner may both come here; the value must be brought only once.
    if (GetNode().IsGone()) {
        return;
    }
    Book::Get().Tell(Format("coins {}", value_));
    GoodsCounter::Bring("coin", value_, GetNode().WorldPosition());
    GetNode().Destroy();
}

} // namespace cafe
