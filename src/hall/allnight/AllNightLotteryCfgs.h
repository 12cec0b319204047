#pragma once

#include "config/BaseCfgs.h"
#include "core/MathTools.h"
#include "goods/Goods.h"

namespace cafe {

// A prize for a night through which the café stays open.
struct AllNightLotteryCfg final : IProbChooseable {
    std::string ID;
    std::string ItemType, ItemID;
    std::vector<std::string> ItemValue; // a count; or the least, and one more than the most
    int Pow = 0;
    int LoopTimes = 0; // so often at most is it in one pool

    // None without a count.
    std::optional<DefaultGoods> GenerateAward() const;

    int GetPow() const override { return Pow; }
    const std::string& GetKey() const { return ID; }
    int GetMax() const { return LoopTimes - 1; } // the limited draw takes one more than this says
};

// All such prizes. No file holds them yet, and nobody draws from them.
class AllNightLotteryCfgs final : public BaseCfgs<AllNightLotteryCfg> {
public:
    explicit AllNightLotteryCfgs(std::vector<AllNightLotteryCfg> prizes);

    // By weight; fewer when there aren't so many.
    std::vector<const AllNightLotteryCfg*> Generate(int needTotal) const;
};

} // namespace cafe
