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
        total += entry.weight() + 1;
    }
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
    return {{shown->maygetgoods(), shown->randomcount_size() == 2 ? shown->randomcount(0) : "10"}};
}

} // namespace cafe
