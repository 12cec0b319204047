#pragma once

#include "goods/Goods.h"

#include <vector>

class ESportsMatchCfg;
class ESportsMatchCfg_Practice;

namespace cafe {

// Draws from what practice for a series may bring.
struct PracticeAwards {
    // All that practice may bring, shuffled; what weighs more tends to come first.
    static std::vector<const ESportsMatchCfg_Practice*> GetRandomList(const ESportsMatchCfg& series);
    // What a practice match brings, or a step that was won before: one of each slot, in the order of the slots, and no
    // more than the series allows.
    static std::vector<DefaultGoods> GetPracticeAwards(const ESportsMatchCfg& series);
    // A streamer's gift: one of those that are shown, twice as much as practice brings at best.
    static std::vector<DefaultGoods> ZhuBoDaiHuoGetPracticeAwards(const ESportsMatchCfg& series);
    // What a hunt hides: also one of those that are shown, but as little of it as practice brings.
    static std::vector<DefaultGoods> HardwareGetPracticeAwards(const ESportsMatchCfg& series);
};

} // namespace cafe
