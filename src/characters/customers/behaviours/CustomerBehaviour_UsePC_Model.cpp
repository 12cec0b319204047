/*
 * Decides which game a guest wants at his computer, how long a round lasts, what he pays and how
 * likely he is to play again. The wish is settled in the constructor, and the time and the coins
 * are then read from that game's level. A wish may fall on a game that the player doesn't own, but
 * the number of guests waiting for such games is limited.
 */
#include "characters/customers/behaviours/CustomerBehaviour_UsePC_Model.h"

#include "api/Goals.h"
#include "characters/customers/CustomerFactory.h"
#include "config/tables/CustomerCfgs.h"
#include "config/tables/GameSettings.h"
#include "core/ExtendLists.h"
#include "core/LLog.h"
#include "cvgame/GameLVs.pb.h"
#include "cvgame/HallDecorateCfg.pb.h"
#include "goods/bag/BagGoodsOperation.h"
#include "hall/boosts/ExtraCoinsController.h"
#include "hall/computers/PCComponentController.h"
#include "hall/decorations/AffectHelper.h"
#include "hall/games/PcGameUserData.h"
#include "startup/GameDataManager.h"

namespace cafe {
namespace {

constexpr int kMostMissing = 4;  // so many may wait at a time for games that the player doesn't have
constexpr int kFirstGuests = 10; // until so many have come, the café is new

const PcGameUserData& Games() {
    return GameDataManager::Record<PcGameUserData>();
}

// Empty when the player owns no game, so callers have to expect a wish without an id.
std::string AnyOwnedGame() {
    const auto owned = Games().GetAllPurchased();
    if (owned.empty()) {
        LLog::e("", "未配置购买游戏，且当前已购买游戏数量为0");
        return "";
    }
    return ExtendMethods::GetRandElement(owned)->ID;
}

bool HasFewMembers() {
    return GoodsBagUtility::VIP().GetGoodsCount() < GameSettings::Cus1021OnlyPlayPcgame1001_WhenVIPLessThan;
}

// In a new café the student doesn't ask for the first game, unless he likes no other.
std::vector<std::string> LikedGames(const CustomerCfg& cus, bool isNewCafe) {
    const std::vector<std::string> all(cus.likegameids().begin(), cus.likegameids().end());
    std::vector<std::string> liked = all;
    if (isNewCafe && cus.id() == "cus_1021") {
        std::erase(liked, "pcgame_1001");
    }
    // If pcgame_1001 was the one game he liked, the list is empty by now and the full one is used,
    // so a guest with likes always gets something to choose from.
    return liked.empty() ? all : liked;
}

// Counts guests, not games: two who wait for the same missing game make two. References to those
// who have left, the guest himself and guests without a wish are passed over.
int CountOfMissing(const CustomerNode& except) {
    const auto* const customers = GameFactoryManager::Find<CustomerFactory>();
    if (customers == nullptr) {
        return 0;
    }
    const std::vector<Ref<CustomerNode>>& guests = customers->HallCustoms();
    return static_cast<int>(std::count_if(guests.begin(), guests.end(), [&](const Ref<CustomerNode>& guest) {
        return guest && guest != &except && !guest->HopeGameID().empty() && !Games().IsPurchased(guest->HopeGameID());
    }));
}

} // namespace

// The guest must have a config, as it is dereferenced here. The first wish is free; if it falls on
// a missing game while four others already wait for one, it is replaced by a game that the player
// owns, if there is any. With three others waiting it stands, and he becomes the fourth.
CustomerBehaviour_UsePC_Model::CustomerBehaviour_UsePC_Model(const CustomerNode& customer,
                                                             const HallDecorateCfg& computer)
    : cusConfig_(*customer.Config()), usingPCCfg_(computer), curHopeGameID_(GetNewHopeGameID(cusConfig_)) {
    if (!GetIfPlayerOwnGame() && CountOfMissing(customer) >= kMostMissing) {
        curHopeGameID_ = GetBuyGameID(cusConfig_);
    }
}

bool CustomerBehaviour_UsePC_Model::GetIfPlayerOwnGame() const {
    return Games().IsPurchased(curHopeGameID_);
}

// ---- the wish

std::string CustomerBehaviour_UsePC_Model::GetNewHopeGameID(const CustomerCfg& cus) {
    // Either sign is enough: few members, or fewer than ten receptions.
    const bool isNewCafe = HasFewMembers() || api::Goals::Get().ReceptionCount() < kFirstGuests;
    return cus.likegameids().empty() ? AnyOwnedGame() : ExtendMethods::GetRandElement(LikedGames(cus, isNewCafe));
}

std::string CustomerBehaviour_UsePC_Model::GetBuyGameID(const CustomerCfg& cus) {
    // The first liked game in the list's order that the player owns wins, not a random one; if
    // there is none, any owned game will do.
    for (const std::string& liked : LikedGames(cus, HasFewMembers())) {
        if (Games().IsPurchased(liked)) {
            return liked;
        }
    }
    return AnyOwnedGame();
}

// ---- the round

float CustomerBehaviour_UsePC_Model::GetPlayTime() const {
    constexpr float kUsual = 3, kShortest = 0.1F, kPercent = 0.01F;
    const GameLVs* const level = Games().GetCurrentLevel(curHopeGameID_, 0);
    const float base = level != nullptr ? ExtendMethods::ToFloat(level->playtime(), kUsual) : kUsual;
    const float reduce = AffectHelper::GetValueTotal(usingPCCfg_.affects(), AffectTypeEnum::PCUseTimeReduce);
    const auto buff = PCComponentController::Instance().CurrentBuffState();
    const float factor = 1 + (buff.isDebuff ? buff.buffMul : -buff.buffMul) * kPercent;
    return std::max(kShortest, base * (1 - reduce * kPercent) * factor);
}

int CustomerBehaviour_UsePC_Model::GetPayCoins() const {
    const GameLVs* const level = Games().GetCurrentLevel(curHopeGameID_, 0);
    // A game without a level pays nothing, boost or not; otherwise the boost doubles the sum, 30
    // to 60.
    const int coins = level != nullptr ? ExtendMethods::ToInt(level->paycoins()) : 0;
    return ExtraCoinsController::Instance().GetIfBuff() ? 2 * coins : coins;
}

float CustomerBehaviour_UsePC_Model::GetPlayAgainProb() const {
    // The table holds a percentage: 25 becomes 0.25. The cast comes before the division, which
    // would otherwise drop the fraction if the field is a whole number.
    return static_cast<float>(cusConfig_.playagainprob()) / 100;
}

} // namespace cafe
