#pragma once

#include "core/kinds/TeamMemberRankEnum.h"
#include "esports/members/TeamMemberDataGroup.h"
#include "goods/purchases/BasePurchaseOperation.h"

namespace cafe {

// Lifts a member by a level, for experience and now and then for coins. Some levels bring a new rank, all of them a
// wait before the next.
class ESportsMemberLevelUpPurchaseOperation final : public BasePurchaseOperation {
public:
    explicit ESportsMemberLevelUpPurchaseOperation(std::string_view teamMemberID) : m_Data(teamMemberID) {}

    std::vector<ICondition> GetPurchaseCondition() const override;
    std::vector<DefaultConsume> GetPurchaseConsume() const override;
    bool SetClaimGoods() override;

    bool IsLevelMax() const;
    bool IsRankUp() const; // will the next level bring one?
    std::int64_t GetExpPrice() const;
    // A film could make up for what is missing. Otherwise the player is told what stands in the way, if wanted.
    bool IsOnlyExpMissing(bool tell) const;

    // His ranks before and after the level-up; Nil before there was one.
    TeamMemberRankEnum prevRank = TeamMemberRankEnum::Nil;
    TeamMemberRankEnum newRank = TeamMemberRankEnum::Nil;

private:
    bool GetCanClaim(bool tell) const;

    TeamMemberDataGroup m_Data; // with his rows as they were before
};

} // namespace cafe
