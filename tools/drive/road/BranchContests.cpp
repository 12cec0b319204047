#include "drive/road/BranchContests.h"

#include "branches/Subbranch.h"
#include "branches/managers/SubbranchShopManagerUtility.h"
#include "branches/rivals/DebrisPool.h"
#include "core/ExtendMethods.h"
#include "core/kinds/ActionConditionTypeEnum.h"
#include "drive/road/Errands.h"

#include <algorithm>
#include <cmath>

namespace drive {
namespace {

using namespace cafe;
using Member = SubbranchPKViewModel::Member;

// What a round is about may show only when it begins; then he likes to be the better one in two of three.
bool IsBetter(const PKShopMemberInfo& mine, const PKShopMemberInfo& rival, PKEventType kind) {
    if (kind != PKEventType::PKEventUnknown) {
        return mine.Strength(kind) > rival.Strength(kind);
    }
    int better = 0;
    for (const PKEventType each :
         {PKEventType::PKEventBusiness, PKEventType::PKEventNegotiation, PKEventType::PKEventManage}) {
        better += mine.Strength(each) > rival.Strength(each) ? 1 : 0;
    }
    return better >= 2;
}

// Who wins which round. Somebody who could win two gives way where another can take one of them.
class Line {
public:
    Line(const SubbranchPKViewModel& rival, const std::vector<Member>& mine)
        : rival_(rival), rounds_(rival.Rounds()), mine_(mine), winners_(rounds_.size(), kNobody) {
        for (std::size_t round = 0; round < rounds_.size(); ++round) {
            std::vector<bool> asked(mine_.size());
            Find(round, asked);
        }
    }

    int Wins() const {
        return static_cast<int>(std::ranges::count_if(winners_, [](int who) { return who != kNobody; }));
    }
    // The rounds that nobody wins are for the weakest.
    std::vector<std::string> Team() const {
        std::vector<std::string> team;
        std::size_t spare = mine_.size();
        for (const int winner : winners_) {
            int who = winner;
            while (who == kNobody && spare > 0) {
                const int next = static_cast<int>(--spare);
                who = std::ranges::find(winners_, next) == winners_.end() ? next : kNobody;
            }
            if (who != kNobody) {
                team.push_back(mine_[static_cast<std::size_t>(who)]->ID);
            }
        }
        return team;
    }

private:
    static constexpr int kNobody = -1;

    // The weakest first.
    bool Find(std::size_t round, std::vector<bool>& asked) {
        for (std::size_t who = mine_.size(); who-- > 0;) {
            if (asked[who] || round >= rival_.enemyShopMemberList.size() ||
                !IsBetter(*mine_[who], rival_.enemyShopMemberList[round], rounds_[round])) {
                continue;
            }
            asked[who] = true;
            const auto busy = std::ranges::find(winners_, static_cast<int>(who));
            if (busy == winners_.end() || Find(static_cast<std::size_t>(busy - winners_.begin()), asked)) {
                winners_[round] = static_cast<int>(who);
                return true;
            }
        }
        return false;
    }

    const SubbranchPKViewModel& rival_;
    std::vector<PKEventType> rounds_;
    const std::vector<Member>& mine_; // the best first
    std::vector<int> winners_;        // by round
};

// What a win is worth to him there: each rank is rarer than the one below it.
double WorthOf(const DebrisPool::List& contracts) {
    double worth = 0, weight = 0;
    for (const PKDebrisPoolCfg* const contract : contracts) {
        const int rank = SubbranchShopManagerUtility::GetRankByDebrisGoodsID(contract->DebrisID);
        const bool hasAll = SubbranchShopManagerUtility::HasAllPieces(contract->DebrisID);
        worth += hasAll ? 0 : contract->Pow * std::pow(4, rank);
        weight += contract->Pow;
    }
    return weight > 0 ? worth / weight : 0;
}

} // namespace

void BranchContest::ChooseTeam() {
    const std::vector<Member> mine = rival.GetUnLockShopMember(PKEventType::PKEventBusiness);
    const Line line(rival, mine);
    team = line.Team();
    isWinnable = line.Wins() * 2 > static_cast<int>(rival.Rounds().size()) && team.size() == rival.Rounds().size();
}

std::optional<BranchContest> BranchContest::NextRival(int city) {
    const int next = Subbranch::GetEnemyStoreHasBuyCount(city);
    const SubbranchCfg_EnemyCfgs* const store = Subbranch::GetEnemyStore(city, next);
    if (store == nullptr || Subbranch::GetEnemyStoreHasBeatSuccCount(city) > next ||
        !Subbranch::User().IsForntBuy(city, 0)) {
        return std::nullopt;
    }
    BranchContest contest{SubbranchPKViewModel::AgainstRival(city, next), 0, {store->Name, "Start"}, {}, false};
    contest.stamina = contest.rival.branchPkCfg.HPPrice;
    contest.ChooseTeam();
    return contest;
}

std::optional<BranchContest> BranchContest::Gathering() {
    std::optional<BranchContest> best;
    // A mission may ask for it when he has all contracts.
    double most = IsAskedFor(ActionConditionTypeEnum::PKDebrisEnemyStore) ? -1 : 0;
    for (int city = static_cast<int>(Subbranch::User().cities.size()); city-- > 0;) {
        const PkDebrisCfgs& place = *Subbranch::GetGathering(city);
        SubbranchUserData_City& own = *Subbranch::GetCityUserData(city);
        own.RecoverTimeRemain(); // with the tries that are back by now
        const double worth = WorthOf(DebrisPool::Of(place.DebrisPool));
        if (!Subbranch::User().IsEnemyBuy(city, place.UnLockIndex) || own.PkSurplusNum < 1 || worth <= most) {
            continue;
        }
        BranchContest contest{SubbranchPKViewModel::AgainstRival(city, own.GetLastUnlockEnemyIndex()),
                              place.HPPrice,
                              {"SpecialPlace", "Start"},
                              {},
                              false};
        const int stronger = ExtendMethods::ToInt(place.RandomValue.back()) / 2; // as a rule
        for (PKShopMemberInfo& each : contest.rival.enemyShopMemberList) {
            each.Business += stronger;
            each.Negotiate += stronger;
            each.Management += stronger;
        }
        contest.ChooseTeam();
        if (contest.isWinnable) {
            best = std::move(contest);
            most = worth;
        }
    }
    return best;
}

} // namespace drive
