#pragma once

#include "core/kinds/ActionConditionTypeEnum.h"
#include "drive/road/Way.h"
#include "goods/GoodsID.h"
#include "goods/purchases/BasePurchaseOperation.h"

#include <memory>

class ESportsMatchCfg;
class HallDecorateCfg;
class TutorialMissionCfg;

namespace drive {

// Something that a player can do, for a mission or for its own sake.
struct Errand {
    cafe::ActionConditionTypeEnum kind; // as missions call it; Nil: none is about it
    std::string id;                     // of what it is about; empty: of nothing special
    Way there;                          // to where it is done,
    std::vector<Stop> doing;            // and what is tapped there
    bool isPastime = false;             // there is no end to it: he doesn't stay for that

    Way Whole() const;
};

// Buying something, or its next level.
struct Purchase : Errand {
    std::shared_ptr<cafe::BasePurchaseOperation> ware;

    bool IsAllowed() const; // whatever it costs
    bool CanPay() const;
    // It would take a good part of what is still missing for another.
    bool Delays(const Purchase& other) const;
    std::int64_t Price(std::string_view goodsID) const;
    std::int64_t Coins() const { return Price(cafe::GoodsID::ID_GOLD); }
};

// What the player is to do next; null while the award of the last one waits.
const TutorialMissionCfg* Mission();
// The mission wants something of this kind.
bool IsAskedFor(cafe::ActionConditionTypeEnum kind);

// The next cup that he hasn't won; null: he has them all.
const ESportsMatchCfg* NextCup();

// The place of a row in a list of so many, from 0 to 1.
float Part(std::ptrdiff_t row, std::ptrdiff_t rows);
// To the shop's card of a piece, of the hall or of the VIP room.
Way ToPiece(const HallDecorateCfg& piece);

// All that is on sale, each with its next level only.
std::vector<Purchase> Purchases();

// None: there is nothing to mend, or nobody who does it.
std::optional<Errand> Repair();
// All that is waiting for him now: work, income, presents and games, as long as their prizes buy something. What
// matters most comes first.
std::vector<Errand> Chores(const std::vector<Purchase>& wares);

} // namespace drive
