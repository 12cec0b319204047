/*
 * Answers questions about a series straight from its table row and keeps nothing between calls. A
 * step's order is its rank by number, not its position in the table: FindMatch goes from rank to
 * step, and OrderOf goes back. Check is registered for the Prepare moment and only logs bad
 * numbering, while the lookups work with whatever the table holds.
 */
#include "esports/series/ESportsMatchSteps.h"

#include "config/tables/ESportsMatchCfgs.h"
#include "core/ExtendLists.h"
#include "core/LLog.h"
#include "engine/base/Random.h"
#include "goods/conditions/ConditionHelper.h"
#include "startup/GameDataManager.h"
#include "startup/Moments.h"

namespace cafe {
namespace {

int Number(const ESportsMatchCfg_Matches& step) {
    return ExtendMethods::ToInt(step.matchtimes());
}

AT_MOMENT(Prepare, &ESportsMatchSteps::Check);

} // namespace

int ESportsMatchSteps::MatchesCount(const ESportsMatchCfg& series) {
    return series.matches_size();
}

int ESportsMatchSteps::Clamp(const ESportsMatchCfg& series, int times) {
    if (times < 1) {
        LLog::w("电竞", Format("==当前比赛 {} 场次已经小于最小场次,默认使用场次1", series.id()));
        return 1;
    }
    if (times > MatchesCount(series)) {
        LLog::w("电竞", Format("==当前比赛 {} 场次已经超过最大场次,默认使用当前最大场次", series.id()));
        return MatchesCount(series);
    }
    return times;
}

const ESportsMatchCfg_Matches* ESportsMatchSteps::FindMatch(const ESportsMatchCfg& series, int times) {
    // Ruled out first, because for an empty series Clamp turns times 1 into 0, and the index below
    // would wrap round.
    if (MatchesCount(series) == 0) {
        LLog::e("电竞", Format("未找到配置 matchID = {} ,order = {}", series.id(), times));
        return nullptr;
    }
    std::vector<const ESportsMatchCfg_Matches*> steps;
    for (const ESportsMatchCfg_Matches& step : series.matches()) {
        steps.push_back(&step);
    }
    // Sorts pointers, so the table keeps its order and the result still points into the series.
    // With steps numbered 1, 2 and 4, times 3 finds the one numbered 4.
    ExtendMethods::OrderBy(steps, [](const auto* step) { return Number(*step); });
    return steps.at(static_cast<std::size_t>(Clamp(series, times)) - 1);
}

int ESportsMatchSteps::OrderOf(const ESportsMatchCfg& series, const ESportsMatchCfg_Matches& step) {
    // Among steps numbered 1, 2 and 4, the last has two below it, so its order is 1 + 2 = 3.
    return 1 + static_cast<int>(std::ranges::count_if(
                   series.matches(), [&step](const auto& other) { return Number(other) < Number(step); }));
}

bool ESportsMatchSteps::IsLastMatch(const ESportsMatchCfg& series, const ESportsMatchCfg_Matches& step) {
    return OrderOf(series, step) == MatchesCount(series);
}

std::vector<DefaultAward> ESportsMatchSteps::GetAwards(const ESportsMatchCfg_Matches& step) {
    std::vector<DefaultAward> awards;
    const auto add = [&awards](const std::string& id, const std::string& count) {
        // A slot without an id or with empty goods is left out, so the result has at most three
        // awards and may have none.
        if (DefaultAward award(id, count); !id.empty() && !award.IsEmptyGoods()) {
            awards.push_back(std::move(award));
        }
    };
    add(step.goodsid1(), step.goodscount1());
    add(step.goodsid2(), step.goodscount2());
    add(step.goodsid3(), step.goodscount3());
    return awards;
}

std::vector<DefaultConditioin> ESportsMatchSteps::GetEnrollCondition(const ESportsMatchCfg& series) {
    std::vector<DefaultConditioin> conditions;
    const auto add = [&conditions](const std::string& type, const auto& values) {
        DefaultConditioin condition(type, std::vector<std::string>(values.begin(), values.end()));
        if (!ConditionHelper::IsConditionNull(condition)) {
            conditions.push_back(std::move(condition));
        }
    };
    add(series.conditiontype1(), series.conditionvalue1());
    add(series.conditiontype2(), series.conditionvalue2());
    return conditions;
}

int ESportsMatchSteps::FirstOnBoard(int step, int steps) {
    // Of 7 steps, step 1 gives 1, step 4 gives 3 and step 7 gives 5. The inner max matters for
    // series shorter than three: two steps would give an upper bound of 0, and std::clamp must not
    // get one below its lower bound.
    return std::clamp(step - 1, 1, std::max(steps - 2, 1));
}

bool ESportsMatchSteps::FitsBoard(int step, std::size_t circles) {
    // Step 0 means that no series runs, so it is turned down without a log.
    if (step < 1) {
        return false;
    }
    if (circles != 3) {
        LLog::e("电竞", "Circle数量不符");
    }
    return circles == 3;
}

std::vector<DefaultGoods> ESportsMatchSteps::GetPracticePreview(const ESportsMatchCfg& series) {
    constexpr std::size_t kMost = 6;
    std::vector<DefaultGoods> goods;
    for (const ESportsMatchCfg_Practice& practice : series.practice()) {
        // Entries not marked for show do not use up any of the six places.
        if (practice.isshow() > 0 && goods.size() < kMost) {
            goods.emplace_back(practice.maygetgoods(), 1);
        }
    }
    return goods;
}

const ESportsMatchCfg_Matches* ESportsMatchSteps::GetRandomMathcByID(const ESportsMatchCfg& series) {
    // Leaving out the last step rests on Int stopping short of its upper bound: five steps give
    // the bounds 1 and 5. For a single step the max makes them 1 and 2, where they would otherwise
    // both be 1.
    return FindMatch(series, engine::Random::Get().Int(1, std::max(2, MatchesCount(series))));
}

void ESportsMatchSteps::Check() {
    for (const ESportsMatchCfg& series : GameDataManager::ESportsMatchCfgs().DesList()) {
        if (MatchesCount(series) == 0) {
            LLog::e("电竞", Format("配置异常 ID={}", series.id()));
        }
        for (int order = 1; order <= MatchesCount(series); ++order) {
            // Each order must occur exactly once. Numbers 1, 2, 2 are logged twice: for order 2,
            // which occurs two times, and for order 3, which is absent. The logged times belong to
            // the row at that position, which need not be the one that is wrong.
            if (std::ranges::count(series.matches(), order, Number) != 1) {
                LLog::e("电竞", Format("配置异常 ID={} , order={} ,times={}", series.id(), order,
                                       series.matches(order - 1).matchtimes()));
            }
        }
    }
}

} // namespace cafe
