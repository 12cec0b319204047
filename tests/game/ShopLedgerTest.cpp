/*
 * Buys a piece of furniture and a game in each of five ways and checks that the purse, the level,
 * the number of all goods and the members change by what was paid for. The expected values are
 * worked out before the pop opens; Pay then does the deed and answers what should be left of the
 * coins. What one step buys stays for the next, so the sums always start from the present state.
 */
#include "Shopper.h"

#include "config/tables/HallDecoratCfgs.h"

namespace cafe {
namespace {

// The accountant stands beside a careless player in the real pops.
struct ShopLedgerTest : Shopper {
    // Count isn't a way but their number, so it stays last. The test uses the values as indices
    // into its list of pieces.
    enum class Way { DoubleTap, Film, FilmLeft, FilmWithPopChanged, FilmWithIncome, Count };

    static std::int64_t Members() { return GoodsBagUtility::VIP().GetGoodsCount(); }
    static int Level(const std::string& id) {
        return id.starts_with("pcgame") ? Games().GetBuyLv(id) : Pieces().HasDecoration(id) ? 1 : 0;
    }
    // A piece counts 1 and a game as much as its level, so one purchase of either kind raises the
    // sum by exactly 1, and a second or a wrong one shows.
    static std::size_t Everything() {
        std::size_t count = Pieces().GetList_Purchased().size();
        for (const PcGameUserDataArgs* const game : Games().GetAllPurchased()) {
            count += static_cast<std::size_t>(game->CurrentLevel);
        }
        return count;
    }

    // Answers what should be left of the purse.
    std::int64_t Pay(Way way, std::int64_t price) const {
        // Five times the price leaves plenty for a second purchase, so a double tap that paid
        // twice would be noticed. For the films one coin is missing.
        const std::int64_t purse = way == Way::DoubleTap ? 5 * price : price - 1;
        Hold("goods_gold", purse);
        Do(way == Way::FilmLeft ? "advert skip" : "advert watch");
        const std::string button = way == Way::DoubleTap ? kBuy : kFilm;
        Do("tap " + button);
        Tap(button);
        if (way == Way::DoubleTap) {
            return purse - price;
        }
        // The film still runs here. Another piece is on show when it ends, but the one that was
        // chosen before has to be bought.
        if (way == Way::FilmWithPopChanged) {
            OpenPop("Dec_Wall_2");
        } else if (way == Way::FilmWithIncome) {
            ClosePop();
            // With the income the purse holds price - 1 + 501 = price + 500. The full price is
            // then taken and 500 remain; without it the film takes the price - 1 coins and leaves
            // 0.
            GoodsBagUtility::Coin().Add(501);
        }
        SitThroughFilm();
        return way == Way::FilmLeft ? purse : way == Way::FilmWithIncome ? 500 : 0;
    }
};

TEST_F(ShopLedgerTest, WhatIsPaidIsGotOnceAndNothingElse) {
    Do("visitors off");
    Hold("goods_vip", 5000);
    const char* const pieces[] = {"Dec_Desk2_1", "Dec_Desk1_2", "Dec_PC1_2", "Dec_Snacks_1", "Dec_Sign_2"};
    // Ten steps: an even one buys the way's piece, the odd one after it raises the game.
    for (int step = 0; step < 2 * static_cast<int>(Way::Count); ++step) {
        const auto way = static_cast<Way>(step / 2);
        const std::string id = step % 2 == 0 ? pieces[step / 2] : "pcgame_1002";
        SCOPED_TRACE(Format("{}, way {}", id, step / 2));
        // Is null for the game, which isn't in this table; the game then brings no members and
        // takes its price from its own group.
        const HallDecorateCfg* const piece = GameDataManager::HallDecoratCfgs().FindConfig(id);
        const int bought = way == Way::FilmLeft ? 0 : 1;
        const int level = Level(id) + bought;
        const std::size_t everything = Everything() + static_cast<std::size_t>(bought);
        const std::int64_t members = Members() + (piece != nullptr ? bought * piece->buyawards(0).goodscount() : 0);

        OpenPop(id);
        const std::int64_t coins = Pay(way, piece != nullptr ? piece->buyconsumes(0).goodscount()
                                                             : PCGameDataGroup(id).GetCurrentLevelUpNeedCoins());
        // True for steps 2 and 7: a piece bought with a film, and a game whose pop was changed
        // during the film.
        if (step % 5 == 2) {
            Open(); // he quits, and comes back
        }
        EXPECT_EQ(Coins(), coins);
        EXPECT_EQ(Level(id), level);
        EXPECT_EQ(Everything(), everything);
        EXPECT_EQ(Members(), members);
    }
}

} // namespace
} // namespace cafe
