/*
 * Keeps a register of the drops now shown: showing a drop appends it, hiding it takes it out, and
 * All hands out plain pointers to those still there.
 */
#include "goods/drops/DropAward.h"

#include "core/Singleton.h"

namespace cafe {
namespace {

struct DropsOnFloor final : Singleton<DropsOnFloor> {
    std::vector<Ref<DropAward>> drops;
};

} // namespace

std::vector<DropAward*> DropAward::All() {
    std::vector<DropAward*> all;
    for (const Ref<DropAward>& drop : DropsOnFloor::Instance().drops) {
        if (drop) {
            all.push_back(drop.Get());
        }
    }
    return all;
}

void DropAward::Shown() {
    GameBase::Shown();
    DropsOnFloor::Instance().drops.emplace_back(this);
}

void DropAward::Hidden() {
    // A drop may be hidden when the register no longer exists, so this asks before it touches
    // Instance.
    if (DropsOnFloor::Exists()) {
        std::erase_if(DropsOnFloor::Instance().drops, [this](const auto& drop) { return !drop || drop == this; });
    }
    GameBase::Hidden();
}

void DropAward::Init(DropAbleAwardType type, DefaultGoods award) {
    _awardType = type;
    _goodsAward = std::move(award);
    OnGoodsChanged();
}

bool DropAward::AppendGoods(const DefaultGoods& newAward) {
    std::int64_t sum = 0;
    // The sum is made before anything is stored, so a refusal, also on overflow, leaves the award
    // as it was. 100 and 50 of one ID become 150.
    if (_hasPicked || newAward.GetGoodsID() != _goodsAward.GetGoodsID() ||
        __builtin_add_overflow(_goodsAward.Count(), newAward.Count(), &sum)) {
        return false;
    }
    _goodsAward = DefaultGoods(newAward.GetGoodsID(), sum);
    OnGoodsChanged();
    return true;
}

} // namespace cafe
