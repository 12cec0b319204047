#pragma once

#include "core/GameBase.h"
#include "goods/Goods.h"

namespace cafe {

enum class DropAbleAwardType { Coins = 0, VIP = 1 };
BOOST_DESCRIBE_ENUM(DropAbleAwardType, Coins, VIP)

// A payment that lies on the floor until somebody takes it. How it is taken, the hall's own class says.
class DropAward : public GameBase {
public:
    void Init(DropAbleAwardType type, DefaultGoods award);
    DropAbleAwardType AwardType() const { return _awardType; }
    const DefaultGoods& GoodsAward() const { return _goodsAward; }

    // Adds another payment to this one. False when it is of another kind, or when this one is on its way already.
    bool AppendGoods(const DefaultGoods& newAward);

    // Somebody has it: from now on nothing may be added, and nobody else can take it.
    void SetPicked() { _hasPicked = true; }
    bool HasPicked() const { return _hasPicked; }

    // All drops in the hall, in the order in which they fell.
    static std::vector<DropAward*> All();

    void Shown() override;
    void Hidden() override;

protected:
    virtual void OnGoodsChanged() {}

private:
    DropAbleAwardType _awardType = DropAbleAwardType::Coins;
    DefaultGoods _goodsAward;
    bool _hasPicked = false;

    FIELDS(DropAward, GameBase)
};

} // namespace cafe
