/*
 * Draws prizes from the practice entries of a series. GetRandomList puts them into a weighted
 * random order, and the other draws take what comes first in it: practice the first entry of each
 * slot, the gift and the hunt the first one that is shown. They differ in how they turn the
 * entry's range into a count.
 */
#include "goods/PracticeAwards.h"

#include "config/tables/ESportsMatchCfgs.h"
#include "engine/base/Random.h"

#include <map>

namespace cafe {
namespace {

// Null when none is shown.
const ESportsMatchCfg_Practice* DrawShown(const ESportsMatchCfg& series) {
    const auto list = PracticeAwards::GetRandomList(series);
    const auto shown = std::ranges::find_if(list, [](const auto* entry) { return entry->isshow() > 0; });
    return shown != list.end() ? *shown : nullptr;
}

} // namespace

std::vector<const ESportsMatchCfg_Practice*> PracticeAwards::GetRandomList(const ESportsMatchCfg& series) {
    int total = 0;
    for (const ESportsMatchCfg_Practice& entry : series.practice()) {
        // The extra 1 keeps the total above 0 even when all weights are 0. Weights of 9 and 0 give
        // 11; the second entry can still come first, with a key of 10 against 9.
        total += entry.weight() + 1;
    }
    // Two entries may draw the same key; a plain map would lose one of them.
    std::multimap<int, const ESportsMatchCfg_Practice*, std::greater<>> drawn;
    for (const ESportsMatchCfg_Practice& entry : series.practice()) {
        drawn.emplace(entry.weight() + engine::Random::Get().Int(0, total), &entry);
    }
    std::vector<const ESportsMatchCfg_Practice*> list;
    for (const auto& [key, entry] : drawn) {
        list.push_back(entry);
    }
    return list;
}

std::vector<DefaultGoods> PracticeAwards::GetPracticeAwards(const ESportsMatchCfg& series) {
    const auto most = static_cast<std::size_t>(std::max(1, series.practicemaxgetitem()));
    std::map<int, const ESportsMatchCfg_Practice*> drawn; // by slot
    for (const ESportsMatchCfg_Practice* const entry : GetRandomList(series)) {
        if (drawn.size() < most) {
            // The first entry drawn for a slot keeps it. With room for two, slots drawn as 3, 1,
            // 3, 2 leave 3 and 1, which are then given out as 1 and 3.
            drawn.try_emplace(entry->awardindex(), entry);
        }
    }
    std::vector<DefaultGoods> awards;
    for (const auto& [slot, entry] : drawn) {
        const auto& range = entry->randomcount();
        const int least = range.size() == 2 ? ExtendMethods::ToInt(range[0]) : 1;
        const int greatest = range.size() == 2 ? ExtendMethods::ToInt(range[1]) : 2;
        // The upper bound is raised by 1 so that the greatest count can be drawn too. Without a
        // range it is 1 or 2.
        const DefaultGoods award(entry->maygetgoods(), engine::Random::Get().Int(least, greatest + 1));
        // A slot that comes to nothing is dropped, and no other entry takes its place.
        if (!award.GetGoodsID().empty() && !award.IsEmptyGoods()) {
            awards.push_back(award);
        }
    }
    return awards;
}

std::vector<DefaultGoods> PracticeAwards::ZhuBoDaiHuoGetPracticeAwards(const ESportsMatchCfg& series) {
    constexpr std::int64_t kWithoutRange = 10;
    const ESportsMatchCfg_Practice* const shown = DrawShown(series);
    if (shown == nullptr) {
        return {};
    }
    const auto& range = shown->randomcount();
    const DefaultGoods gift(shown->maygetgoods(),
                            range.size() == 2 ? 2 * ExtendMethods::ToLong(range[1]) : kWithoutRange);
    return gift.GetGoodsID().empty() || gift.IsEmptyGoods() ? std::vector<DefaultGoods>() : std::vector{gift};
}

std::vector<DefaultGoods> PracticeAwards::HardwareGetPracticeAwards(const ESportsMatchCfg& series) {
    const ESportsMatchCfg_Practice* const shown = DrawShown(series);
    if (shown == nullptr) {
        return {};
    }
    // Takes the lower end as the table writes it: 3 to 8 gives "3".
    return {{shown->maygetgoods(), shown->randomcount_size() == 2 ? shown->randomcount(0) : "10"}};
}

} // namespace cafe
