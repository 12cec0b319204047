/*
 * Builds and ranks the table of one game: invented rivals with random scores, and the player, who
 * starts at 0. CreateNew fills the list and sorts it, and UpdateScore raises the player's best and
 * sorts again. Sort also broadcasts the player's rank, so ranking a table can set off listeners.
 */
#include "viproom/games/VipGameInfoModel.h"

#include "config/tables/GameSettings.h"
#include "config/tables/VipGameCfgs.h"
#include "core/ExtendLists.h"
#include "core/MEventCentre.h"
#include "core/TimeHelper.h"
#include "core/events/HallEvents.h"
#include "startup/GameDataManager.h"
#include "startup/saves/UserDataModel.h"

namespace cafe {
namespace {

constexpr int kRivals = 5;

VipGameInfoItem CreateSelf() {
    // The rank of 1 is provisional; Sort gives the real one.
    return {GameDataManager::Record<UserDataModel>().Name, 1, 0, 1};
}

bool IsSelf(const VipGameInfoItem& row) {
    return row.isSelf == 1;
}

// A block of the table has two ends; anything else is any score at all.
int GetMaxMinScore(const google::protobuf::RepeatedPtrField<std::string>& block, int score) {
    constexpr int kAny = 999'999'998;
    // Without a positive step there is no score, and the division below needs one that isn't zero.
    if (score < 1) {
        return 0;
    }
    const std::int64_t steps =
        block.size() == 2 ? ExtendMethods::RandStr2Int(block) : engine::Random::Get().Int(0, kAny);
    constexpr std::int64_t kMost = std::numeric_limits<int>::max();
    // Limits the steps before multiplying, so the product fits an int. Seven steps of 100 give
    // 700; with a step of 10, 999,999,998 steps are cut to 214,748,364, which gives 2,147,483,640.
    return static_cast<int>(std::min(steps, kMost / score) * score);
}

} // namespace

int VipGameInfoModel::GetMaxMinScore(const VipGameCfg& cfg, int index) {
    constexpr int kWithoutBlocks = 100;
    if (cfg.scorerank().empty()) {
        return kWithoutBlocks;
    }
    const VipGameScoreRank& blocks = cfg.scorerank(0);
    const std::array all{&blocks.scoreblock1(), &blocks.scoreblock2(), &blocks.scoreblock3(), &blocks.scoreblock4(),
                         &blocks.scoreblock5()};
    // The namespace is needed, as the member of the same name hides the free function. An index
    // outside 0 to 4 gets the fixed score.
    return index >= 0 && index < kRivals ? cafe::GetMaxMinScore(*all[static_cast<std::size_t>(index)], blocks.score())
                                         : kWithoutBlocks;
}

VipGameInfoModel VipGameInfoModel::CreateNew(const VipGameCfg& cfg) {
    VipGameInfoModel table;
    table.ID = cfg.id();
    table.Name = cfg.name();
    table.NextRefreshTime = TimeHelper::GetServerTime_Next24();
    const std::vector<std::string> names =
        ExtendMethods::GetRandElement(GameDataManager::GameSetting().cafenames(), kRivals);
    if (std::ssize(names) < kRivals) {
        LLog::e("", Format("==随机名称数量不够,需要5个,当前只有{}", names.size()));
    }
    // Goes by the names received, so too few of them make a shorter table and no read past the
    // end.
    for (int i = 0; i < std::ssize(names); ++i) {
        table.list.push_back({names[static_cast<std::size_t>(i)], 0, GetMaxMinScore(cfg, i), 0});
    }
    table.list.push_back(CreateSelf());
    table.Sort();
    return table;
}

const VipGameInfoItem* VipGameInfoModel::Self() const {
    const auto self = std::ranges::find_if(list, IsSelf);
    return self != list.end() ? &*self : nullptr;
}

void VipGameInfoModel::UpdateScore(int score) {
    PlayerMaxScore = std::max(PlayerMaxScore, score);
    for (VipGameInfoItem& row : list) {
        if (IsSelf(row)) {
            // A worse play leaves the best score as it was.
            row.Score = std::max(row.Score, score);
        }
    }
    Sort();
}

void VipGameInfoModel::Sort() {
    std::ranges::stable_sort(list, [](const VipGameInfoItem& a, const VipGameInfoItem& b) {
        return a.Score != b.Score ? a.Score > b.Score : a.isSelf > b.isSelf;
    });
    for (int i = 0; VipGameInfoItem & row : list) {
        row.Rank = ++i;
    }
    const VipGameInfoItem* const self = Self();
    // Ranks 2 to 5 are told at each sort, the first place once for each table, and rank 6 not at
    // all.
    const bool isNews = self != nullptr && self->Rank <= kRivals && !(self->Rank == 1 && isSendRankingTop);
    if (isNews) {
        // Set before the broadcast, so that a listener that sorts this table again doesn't
        // announce the lead twice.
        isSendRankingTop |= self->Rank == 1;
        MEventCentre::Broadcast(MEventType::VipGameRankingTop, OnVipGameTopArgs{ID, self->Rank});
    }
}

} // namespace cafe
