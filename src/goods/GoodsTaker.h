#pragma once

#include "core/ReflectTools.h"
#include "goods/Goods.h"

namespace cafe {

// Somewhere that goods are spent. A feature that takes some joins in its own .cpp:
//
//     INHERIT(GoodsTaker, StrengthsTaker);
class GoodsTaker {
public:
    virtual ~GoodsTaker() = default;
    // What all costs that the player doesn't have there yet.
    virtual std::vector<DefaultConsume> LeftToPay() const = 0;
};

// Something is left to spend them on that the bag doesn't pay for yet. Ask before a film that brings them. Of contracts
// only the branch stores know that (`SubbranchShopManagerUtility::HasAllPieces`).
bool IsWanted(std::string_view goodsID);

} // namespace cafe
