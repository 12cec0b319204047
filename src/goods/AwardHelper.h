#pragma once

#include "api/Branches.h"
#include "goods/GoodsFactory.h"

namespace cafe {

// Gives the player what he has earned, and finds the words for it. Lists may come from tables or from the code:
//
//     AwardHelper::GetAwardsByGoods(GoodsFactory::Convert(cfg->awards()));
struct AwardHelper {
    static void GetAwardByGoods(const DefaultGoods& goods);
    static void GetAwardsByGoods(const std::vector<DefaultGoods>& goods);
    // The same, with a message that names them. Pieces of a shop manager's contract have a scene of their own.
    static void AddAndShowGetItem(const std::vector<DefaultGoods>& awards,
                                  api::PiecesFrom from = api::PiecesFrom::Prize) {
        AddItems(awards, from)();
    }
    // Gives them now, and answers what shows them, for a moment when the player can see it.
    [[nodiscard]] static engine::Callback<> AddItems(const std::vector<DefaultGoods>& awards,
                                                     api::PiecesFrom from = api::PiecesFrom::Prize);

    // "100 coins"; each goods has its own words. `vipAchv`: members as achievements speak of them.
    static std::string ConvertToString(const DefaultGoods& goods, bool vipAchv = false);
    static std::vector<std::string> ConvertToString(const std::vector<DefaultGoods>& goods, bool vipAchv = false);

    // The same with their pictures before them.
    static std::vector<std::string> ConvertToPictureText(const std::vector<DefaultGoods>& goods, bool vipAchv = false);

    // Each goods as it is, its picture and its count. Empty ones are left out.
    static std::string GetAwardsString(const std::vector<DefaultGoods>& awards, std::string_view split,
                                       std::string_view beforeCount = " ");
    static std::string GetAwardsMessage(const std::vector<DefaultGoods>& awards) {
        return GetAwardsString(awards, "  ", "\u00a0x"); // a picture stays with its count
    }
    // One line, with all goods of a kind added up.
    static std::string ConvertToMsgListByGoods(const std::vector<DefaultGoods>& goods);
};

// Takes awards, once: what a button "claim" does.
class GetGoodsAwardsOperation {
public:
    explicit GetGoodsAwardsOperation(std::vector<DefaultGoods> goods) : m_Goods(std::move(goods)) {}

    bool ClaimAwards();
    const std::vector<DefaultGoods>& Goods() const { return m_Goods; }

    static std::vector<DefaultGoods> GetMul(const std::vector<DefaultGoods>& goods, int mult);

    bool showMessage = true;
    int mul = 1; // twice as much for a film

private:
    std::vector<DefaultGoods> m_Goods;
};

} // namespace cafe
