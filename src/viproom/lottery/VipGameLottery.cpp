/*
 * Decides what lies on the lottery wheel and keeps the debts of prizes. Generate gathers
 * candidates from a game's pool and the match awards, fills the places and shuffles them;
 * GenerateAward turns an entry into an amount, and Draw picks the places of the free turns. A
 * prize enters the saved record through Owe and leaves it through TakeNext, first in, first out,
 * either singly in PayNext or with the whole list in Settle. The amounts for the daily limits are
 * counted when a prize leaves, not when it is drawn.
 */
#include "viproom/lottery/VipGameLottery.h"

#include "api/Matches.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "config/tables/GameSettings.h"
#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/VipGameCfgs.h"
#include "config/tables/VipGameLotteryCfgs.h"
#include "core/ExtendLists.h"
#include "core/kinds/AffectTypeEnum.h"
#include "goods/AwardHelper.h"
#include "goods/DecorationNeeds.h"
#include "goods/GoodsID.h"
#include "goods/bag/BagGoodsOperation.h"
#include "hall/decorations/HallDecController.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "startup/GameDataManager.h"
#include "startup/Moments.h"
#include "viproom/lottery/VipGameLotteryGetItemUserData.h"

#include <numeric>

namespace cafe {
namespace {

using Entries = std::vector<VipGameLotteryCfg>;

constexpr int kSpecial = -2; // of these, one a time

VipGameLotteryGetItemUserData& Record() {
    return GameDataManager::Record<VipGameLotteryGetItemUserData>();
}

template <class List>
void Shuffle(List& entries) {
    // From the back, each place swaps with one at or before it: for i = 8, place 7 with one of 0
    // to 7. This relies on Int leaving out its upper end.
    for (int i = static_cast<int>(entries.size()); i > 1; --i) {
        std::swap(entries[static_cast<std::size_t>(i - 1)],
                  entries[static_cast<std::size_t>(engine::Random::Get().Int(0, i))]);
    }
}

bool IsUsedUp(const VipGameLotteryCfg& entry) {
    // A limit of 0 or less is none. It is held against the amount counted in TakeNext, not the
    // number of prizes: two prizes of 5 use up a limit of 10.
    return entry.daylimit() > 0 && Record().GetAlreadyNum(entry.goodsid()) >= entry.daylimit();
}

// The groups of the hall's furniture are numbered: those that come first are looked after first.
int GroupNumber(const VipGameLotteryCfg& entry) {
    std::string digits = entry.unlockvalue();
    // Compared as a number, so that group 12 comes after group 2.
    std::erase_if(digits, [](char letter) { return letter < '0' || letter > '9'; });
    return ExtendMethods::ToInt(digits);
}

Entries GetPool(std::string_view gameID) {
    Entries pool;
    if (const VipGameCfg* const game = GameDataManager::VipGameCfgs().FindConfig(gameID)) {
        for (const std::string& id : game->lotteryids()) {
            if (const VipGameLotteryCfg* const entry = GameDataManager::VipGameLotteryCfgs().FindConfig(id)) {
                pool.push_back(*entry);
            }
        }
    }
    // GetCfg takes the first two hall materials that fit, so this order decides which groups get
    // them.
    return ExtendMethods::OrderBy(pool, GroupNumber);
}

// ---- materials for the hall

bool NeedsGoods(const HallDecorateCfg& decoration, std::string_view goodsID) {
    return std::ranges::any_of(decoration.buyconsumes(),
                               [goodsID](const CfgAwards& price) { return price.goodsid() == goodsID; });
}

// The player has begun with this group of furniture, or may buy the piece that needs the material.
bool IsGroupWanted(const VipGameLotteryCfg& entry) {
    bool isBegun = false, isNeeded = false;
    for (const HallDecorateCfg& each : GameDataManager::HallDecoratCfgs().DesList()) {
        if (each.verticaltype() != entry.unlockvalue()) {
            continue;
        }
        const HallDecStateEnum state = HallDecorationUserData::CheckState(each.id());
        if (state >= HallDecStateEnum::Deliver) {
            isBegun = true;
        } else if (NeedsGoods(each, entry.goodsid())) {
            if (state == HallDecStateEnum::NeedBuy) {
                return true;
            }
            // Needed, but not for sale yet: that counts if another piece of the group has been
            // begun, and that piece may come later in the table.
            isNeeded = true;
        }
    }
    return isBegun && isNeeded;
}

// ---- who may stand on the wheel

struct Candidates {
    Entries all, specials;
};

// The first test that fits decides: a special stays one even if it is gold, and other gold gets in
// without a condition. Materials get in while the VIP room or the hall still needs them.
Candidates GetCfg(const Entries& pool) {
    constexpr std::string_view kVipRoom = "VipRoom";
    constexpr std::size_t kVipMaterials = 3;
    int hallMaterials = 2;
    Candidates found;
    Entries forVipRoom;
    for (const VipGameLotteryCfg& entry : pool) {
        const std::string& goods = entry.goodsid();
        if (entry.priority() == kSpecial) {
            found.specials.push_back(entry);
        } else if (goods == GoodsID::ID_VIPGOLD || goods == GoodsID::ID_GOLD) {
            found.all.push_back(entry);
        } else if (entry.unlockcondition() == kVipRoom) {
            if (HallDecCanNeedGoods(kVipRoom, goods) > 0) {
                forVipRoom.push_back(entry);
            }
        } else if (entry.unlockvalue().empty()) {
            found.all.push_back(entry);
        } else if (hallMaterials > 0 && HallDecCanNeedGoods(entry.unlockvalue(), goods) > 0 && IsGroupWanted(entry) &&
                   !IsUsedUp(entry)) {
            // Counted down just for an entry that has passed the whole test. One that is used up
            // is refused here already, so that it doesn't take one of the two chances.
            --hallMaterials;
            found.all.push_back(entry);
        }
    }
    Shuffle(forVipRoom);
    // After the shuffle this is a random choice of up to three; min keeps resize from adding blank
    // entries.
    forVipRoom.resize(std::min(forVipRoom.size(), kVipMaterials));
    std::ranges::move(forVipRoom, std::back_inserter(found.all));
    return found;
}

// What practice for the greatest series brings that the player has won.
Entries GetMatchAwards() {
    Entries awards;
    const ESportsMatchCfg* const series =
        GameDataManager::ESportsMatchCfgs().FindConfig(api::Matches::Get().GetMaxMatchID());
    if (series == nullptr) {
        return awards;
    }
    for (const ESportsMatchCfg_Practice& practice : series->practice()) {
        const std::string& goods = practice.maygetgoods();
        if (practice.isshow() < 1 || goods == GoodsID::ID_GOLD || goods == GoodsID::ID_VIP ||
            goods == GoodsID::ID_EXP) {
            continue;
        }
        const int least = practice.randomcount().empty() ? 0 : ExtendMethods::ToInt(practice.randomcount(0));
        VipGameLotteryCfg& award = awards.emplace_back();
        award.set_id(Format("MatchesAwards{}1", awards.size() - 1));
        award.set_goodsid(goods);
        // Whole division, but at least 1: at a ratio of 5, a least of 12 gives 2, while 3 gives 0
        // and so becomes 1.
        award.set_awardnum(std::max(1, least / GameDataManager::GameSetting().lotterawardratio()));
        award.set_maxrepet(1);
    }
    Shuffle(awards);
    return awards;
}

Entries FillWheel(const Entries& candidates, std::size_t needTotal) {
    constexpr int kRounds = 100;
    Entries wheel;
    std::vector<int> taken(candidates.size());
    // A round offers each candidate once, so repeats come after the others have had their turn.
    // The limit on rounds ends the loop when no candidate may be taken any more.
    for (int round = 0; round < kRounds && wheel.size() < needTotal; ++round) {
        for (std::size_t i = 0; i < candidates.size() && wheel.size() < needTotal; ++i) {
            const VipGameLotteryCfg& entry = candidates[i];
            // A maxrepet below 1 is no limit. With A limited to 1, B unlimited and 4 places, the
            // wheel becomes A, B, B, B.
            if (!IsUsedUp(entry) && (entry.maxrepet() < 1 || taken[i]++ < entry.maxrepet())) {
                wheel.push_back(entry);
            }
        }
    }
    return wheel;
}

// The caller puts it into the bag in the same frame.
DefaultGoods TakeNext() {
    // A copy, because the erase removes the element. The list must not be empty; both callers
    // check that.
    const LotteryOwed next = Record().owed.front();
    Record().owed.erase(Record().owed.begin());
    Record().AddAlreadyNum(next.ID, next.Count);
    return {next.ID, next.Count};
}

} // namespace

// Debts that were still on record when the game was closed are paid here.
AT_MOMENT(Ready, [] { VipGameLottery::Settle(); });

std::vector<VipGameLotteryCfg> VipGameLottery::Generate(std::string_view gameID, int needTotal) {
    if (needTotal < 0) {
        LLog::e("", Format("生成奖池参数异常 neetTotal={}", needTotal));
        needTotal = 0;
    }
    auto [candidates, specials] = GetCfg(GetPool(gameID));
    Shuffle(specials);
    // After the shuffle, the first special that isn't used up is a random one; the others don't
    // become candidates.
    if (const auto special = std::ranges::find_if_not(specials, IsUsedUp); special != specials.end()) {
        special->set_priority(1);
        candidates.push_back(*special);
    }
    std::ranges::move(GetMatchAwards(), std::back_inserter(candidates));
    ExtendMethods::OrderBy(candidates, [](const VipGameLotteryCfg& entry) { return -entry.priority(); });

    Entries wheel = FillWheel(candidates, static_cast<std::size_t>(needTotal));
    // FillWheel repeats the candidates in the same order; this mixes them.
    Shuffle(wheel);
    if (std::ssize(wheel) != needTotal) {
        LLog::e("包间游戏抽奖",
                Format("vip游戏奖池 奖励生成数量 不符合需要 needTotal={}, result.count={}", needTotal, wheel.size()));
    }
    return wheel;
}

std::optional<DefaultGoods> VipGameLottery::GenerateAward(const VipGameLotteryCfg& entry) {
    const std::string& goods = entry.goodsid();
    if (goods.empty()) {
        return std::nullopt;
    }
    // So much for each unit of what the café brings, up to a limit.
    const auto scaled = [&goods](const std::array<int, 2>& setting, double units) {
        // With a setting of {2, 500}, 12.6 units give 25 and 300 units give 500. The cap comes
        // before the cast, so a huge product can't overflow the integer.
        return DefaultGoods(goods, static_cast<std::int64_t>(std::min<double>(setting[0] * units, setting[1])));
    };
    const auto income = [](AffectTypeEnum affect) {
        return static_cast<double>(HallDecController::GetPurchasedAwardTotal(affect));
    };
    if (goods == GoodsID::ID_VIPGOLD) {
        return scaled(GameSettings::lotterycoin, income(AffectTypeEnum::vipPlaceAward));
    }
    if (goods == GoodsID::ID_GOLD) {
        return scaled(GameSettings::lotterygold, income(AffectTypeEnum::placeAward));
    }
    if (goods == GoodsID::ID_VIP) {
        return scaled(GameSettings::lotteryVIP, 0.01 * static_cast<double>(GoodsBagUtility::VIP().GetGoodsCount()));
    }
    // A negative number in the table gives 1, while 0 stays 0.
    return DefaultGoods(goods, entry.awardnum() < 0 ? 1 : entry.awardnum());
}

LotteryWheel VipGameLottery::Draw(std::vector<DefaultGoods> awards, int turns) {
    // Old debts go first: PayNext takes the front of the list, which has to be the prize of the
    // first new turn.
    Settle();
    std::vector<std::size_t> coming(awards.size());
    std::iota(coming.begin(), coming.end(), 0U);
    Shuffle(coming);
    // Each place is in the list once, so no prize comes twice: of 8 awards, 3 turns keep three
    // places, 10 turns keep all eight, and a negative count keeps none.
    coming.resize(std::min(coming.size(), static_cast<std::size_t>(std::max(turns, 0))));
    for (const std::size_t place : coming) {
        Owe(awards[place]);
    }
    return {std::move(awards), std::move(coming)};
}

LotteryWheel VipGameLottery::GenerateItem(std::string_view gameID, int turns) {
    constexpr int kPlaces = 8;
    std::vector<DefaultGoods> awards;
    for (const VipGameLotteryCfg& entry : Generate(gameID, kPlaces)) {
        // An entry without goods drops out, so the wheel may get fewer than 8 prizes.
        if (const auto award = GenerateAward(entry)) {
            awards.push_back(*award);
        }
    }
    return Draw(std::move(awards), turns);
}

void VipGameLottery::Owe(const DefaultGoods& prize) {
    Record().owed.push_back({prize.GetGoodsID(), prize.Count()});
    // Saved at once, so that the debt outlives the session and Settle can pay it.
    Record().SaveData();
}

void VipGameLottery::PayNext() {
    // Settle may have paid everything in the meantime; then nothing happens.
    if (!Record().owed.empty()) {
        AwardHelper::AddAndShowGetItem({TakeNext()});
    }
}

void VipGameLottery::Settle() {
    while (!Record().owed.empty()) {
        AwardHelper::GetAwardByGoods(TakeNext());
    }
}

} // namespace cafe
